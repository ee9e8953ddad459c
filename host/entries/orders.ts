import { shareLogin } from '../account'
import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { settings } from '../settings'

/** As the host's own order pages open it, which only members see. The numbers are those of the sample member. */
const entry = (label: string, page: string, query: Record<string, string>): HostEntry => ({
  label,
  async open(phone) {
    if (!settings.member && !(await login())) return
    shareLogin()
    phone.open(page, query)
  },
})

export const entries: HostEntry[] = [
  entry('申请退票 · Apply for a refund', 'refundTickets', { orderNo: '30010006' }),
  entry('申请病退 · Apply for a sick refund', 'refundTickets', { orderNo: '30010002' }),
  entry('退票申请列表 · Refunds of an order', 'refundList', { orderNo: '30010010' }),
  entry('已完成的退票 · A finished refund', 'refundDetails', { refundTicketNo: 'TP300100111' }),
  entry('改签记录 · Changes under way', 'changeTickets', { comboOrderId: '30010006' }),
  entry('历史改签 · Past changes', 'changeTickets', { comboOrderId: '30010012' }),
  { label: '休息室订单 · Lounge orders', open: (phone) => phone.open('views/member/order/lounge') },
]
