/*
 * Two entries that open the receipt pages for a flight order and a hotel order, each behind a
 * login. The order's fields are spread last into the JSON text, so they would win over a fixed
 * field of the same name.
 */
import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { settings } from '../settings'

/** As the host's order detail opens it, which only members see. */
const receiptsOf =
  (page: string, order: Record<string, unknown>): HostEntry['open'] =>
  async (phone) => {
    // A member skips the login panel. When the panel is closed, login answers false and no page
    // opens.
    if (!settings.member && !(await login())) return
    phone.open(page, {
      nativeQueryData: JSON.stringify({ fromPage: 'nativeOrderDetail', operator: 'app', ...order }),
    })
  }

export const entries: HostEntry[] = [
  {
    label: '补开机票凭证 · Flight receipts',
    open: receiptsOf('reimbursementVoucher', {
      orderId: '30010006',
      insuranceCodes: ['10002156889_51270344'],
    }),
  },
  {
    label: '补开酒店发票 · Hotel receipt',
    open: receiptsOf('reimbursementVoucherForHotel', { orderId: 'H20010001' }),
  },
]
