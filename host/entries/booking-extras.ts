import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { settings } from '../settings'

/** As the host's order detail opens it, which only members see. */
const receiptsOf =
  (page: string, order: Record<string, unknown>): HostEntry['open'] =>
  async (phone) => {
    if (!settings.member && !(await login())) return
    phone.open(page, {
      nativeQueryData: JSON.stringify({ fromPage: 'nativeOrderDetail', operator: 'app', ...order }),
    })
  }

const baggages = ['北京-新加坡', '新加坡-北京'].map((route, place) => ({
  flightNo: `CA${975 + place}`,
  langCities: [route],
  baggageOptions: [
    { code: 'NONE', pieces: 0, weight: 0, fee: 0, selected: true },
    { code: 'B20', pieces: 1, weight: 20, fee: 150 },
    { code: 'B40', pieces: 2, weight: 40, fee: 280 },
  ],
}))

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
  {
    label: '电子发票 · Electronic invoice',
    open: (phone) =>
      phone.open('bookingInvoice', { invoiceInfo: JSON.stringify({ email: 'traveller@example.com' }) }),
  },
  {
    label: '托运行李 · Checked baggage',
    open: (phone) =>
      phone.open('baggage', {
        passenger: JSON.stringify({ familyName: 'ZHANG', givenName: 'WEI', baggageOptions: baggages }),
        baggages: JSON.stringify(baggages),
      }),
  },
]
