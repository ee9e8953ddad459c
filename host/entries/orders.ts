import { shareLogin } from '../account'
import { askGateway } from '../ask-gateway'
import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { tell } from '../panel'
import { settings } from '../settings'

/** Stands for the host's own order pages, which only members see. */
const forMembers = (label: string, open: HostEntry['open']): HostEntry => ({
  label,
  async open(phone) {
    // First for a login that the pages have made themselves, then for the one that the host asks for.
    shareLogin()
    if (!settings.member && !(await login())) return
    shareLogin()
    await open(phone)
  },
})

/** The numbers are those of the sample member. */
const entry = (label: string, page: string, query: Record<string, string>) =>
  forMembers(label, (phone) => phone.open(page, query))

const latestBooking = forMembers('退最新的订单 · Refund the latest booking', async (phone) => {
  const request = { filter: 'NOT_SERVICED_YET', size: 1 }
  const answer = await askGateway('api-meta-booker-auth/order/orderList', 'POST', request)
  const { result } = (answer ?? {}) as { result?: { comboOrderId: string }[] }
  const orderNo = result?.[0]?.comboOrderId
  if (orderNo) phone.open('refundTickets', { orderNo })
  else void tell('退票 · Refund', '没有找到待出行的订单 · No upcoming trip was found')
})

const latestRefund = forMembers('跟进最新的退票 · Follow the latest refund', async (phone) => {
  const answer = await askGateway('sample-latest-refund', 'GET')
  const { refundTicketNo } = (answer ?? {}) as { refundTicketNo?: string }
  if (refundTicketNo) phone.open('refundDetails', { refundTicketNo })
  else void tell('退票 · Refund', '没有找到退票申请 · No refund was found')
})

export const entries: HostEntry[] = [
  latestBooking,
  latestRefund,
  entry('申请退票 · Apply for a refund', 'refundTickets', { orderNo: '30010006' }),
  entry('申请病退 · Apply for a sick refund', 'refundTickets', { orderNo: '30010002' }),
  entry('退票申请列表 · Refunds of an order', 'refundList', { orderNo: '30010010' }),
  entry('已完成的退票 · A finished refund', 'refundDetails', { refundTicketNo: 'TP300100111' }),
  entry('改签记录 · Changes under way', 'changeTickets', { comboOrderId: '30010006' }),
  entry('历史改签 · Past changes', 'changeTickets', { comboOrderId: '30010012' }),
  { label: '休息室订单 · Lounge orders', open: (phone) => phone.open('views/member/order/lounge') },
]
