import { askGateway } from '../ask-gateway'
import { addressOf } from '../bundles'
import type { PageStack } from '../page-stack'
import { ask, askToWait, tell } from '../panel'

const STATES = { unpaid: '待支付 · Not paid', paid: '已支付 · Paid', void: '已过期 · Expired' }

const TEXTS = ['hotelName', 'roomName', 'checkInDate', 'checkOutDate'] as const

/** What the host shows of an order. */
interface HotelOrder extends Record<(typeof TEXTS)[number], string> {
  state: keyof typeof STATES
  guests: unknown[]
  toPay: number
}

function isOrder(answer: unknown): answer is HotelOrder {
  const order = (answer ?? {}) as Record<string, unknown>
  return (
    TEXTS.every((name) => typeof order[name] === 'string') &&
    Object.hasOwn(STATES, String(order.state)) &&
    Array.isArray(order.guests) &&
    typeof order.toPay === 'number'
  )
}

/** "POST" pays it. Nothing when the gateway doesn't answer with the order. */
async function askOrder(orderId: string, method: 'GET' | 'POST') {
  const answer = await askGateway(`sample-hotel-order/${encodeURIComponent(orderId)}`, method)
  return isOrder(answer) ? answer : undefined
}

const lookUp = (orderId: string) => askToWait('正在查询订单 · Looking up the order', askOrder(orderId, 'GET'))

function summaryOf(order: HotelOrder | undefined, orderId: string) {
  if (!order) return orderId
  const { hotelName, roomName, guests, checkInDate, checkOutDate, toPay } = order
  return [
    orderId,
    hotelName,
    `${roomName} × ${guests.length}`,
    `${checkInDate} – ${checkOutDate}`,
    `¥${toPay}`,
  ].join('\n')
}

export async function showHotelOrder(orderId: string) {
  const order = await lookUp(orderId)
  const state = order ? `\n${STATES[order.state]}` : ''
  await tell('酒店订单 · Hotel order', summaryOf(order, orderId) + state)
}

/** The answer to a payment can get lost, and then the order itself tells. */
async function pay(orderId: string) {
  const order = (await askOrder(orderId, 'POST')) ?? (await askOrder(orderId, 'GET'))
  return order?.state === 'paid'
}

/** The host's page "topay". Paid or not, the order exists: the pages that made it must not come back. */
export async function payHotelOrder(stack: PageStack, parameters: unknown) {
  const orderId = String((parameters as { orderId?: unknown } | null)?.orderId ?? '')
  const opener = stack.top
  const text = summaryOf(await lookUp(orderId), orderId)
  const buttons = [
    { label: '支付 · Pay', value: 'pay' },
    { label: '取消 · Cancel', value: 'cancel' },
  ]
  const { button } = await ask({ title: '支付 · Payment', text, buttons })
  if (stack.top !== opener) return
  if (button !== 'pay') await tell('未支付 · Not paid', text)
  else if (await askToWait('正在支付 · Paying', pay(orderId))) await tell('支付成功 · Paid', text)
  else await tell('支付失败 · The payment has failed', text)
  if (stack.top === opener) stack.resetTo([addressOf('hotel/hotel')])
}
