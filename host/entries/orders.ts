/*
 * Opens refund and lounge order pages. For the refunds it first settles who is logged in, then
 * asks the gateway for the member's latest booking or refund, and opens the page with the number
 * found. Without a number it shows a message instead.
 */
import { shareLogin } from '../account'
import { askGateway } from '../ask-gateway'
import { login } from '../modules/login'
import type { HostEntry } from '../more-pages'
import { tell } from '../panel'
import { settings } from '../settings'

/** Stands for the host's own order pages, which only members see. */
export const forMembers = (label: string, open: HostEntry['open']): HostEntry => ({
  label,
  async open(phone) {
    // First for a login that the pages have made themselves, then for the one that the host asks for.
    shareLogin()
    // Without a member or a successful login the entry ends here, and its own open is never
    // called.
    if (!settings.member && !(await login())) return
    shareLogin()
    await open(phone)
  },
})

const latestBooking = forMembers('退最新的订单 · Refund the latest booking', async (phone) => {
  const request = { filter: 'NOT_SERVICED_YET', size: 1 }
  // A refused or failed request gives undefined, which the next line treats like an empty list.
  // Both end in the same message.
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

/**
 * The lounge orders aren't wrapped in forMembers, so this entry asks for no login itself.
 */
export const entries: HostEntry[] = [
  latestBooking,
  latestRefund,
  { label: '休息室订单 · Lounge orders', open: (phone) => phone.open('views/member/order/lounge') },
]
