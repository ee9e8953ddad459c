/*
 * Acts out the payment of a flight order: a panel asks, the gateway takes the payment, and the
 * outcome is "success", "fail" or "cancel". payFlights shows the amount that it is given.
 * payFlightOrder has none, so it opens the same panel and fetches the amount beside it.
 */
import { askGateway } from '../ask-gateway'
import { ask, askToWait, openPanel } from '../panel'

const BUTTONS = [
  { label: '支付 · Pay', value: 'pay' },
  { label: '取消 · Cancel', value: 'cancel' },
]

interface GatewayAnswer {
  resultCode?: unknown
  result?: { priceToPay?: unknown } | null
}

const askAsMember = async (path: string, body?: object) =>
  (await askGateway(path, 'POST', body)) as GatewayAnswer | undefined

/**
 * A missing, zero or unreadable amount fails the comparison and leaves the order's id alone; 1200
 * adds a second line with ¥1200.
 */
const textOf = (comboOrderId: unknown, priceToPay: unknown) =>
  Number(priceToPay) > 0 ? `${comboOrderId}\n¥${priceToPay}` : String(comboOrderId)

/** Takes what the gateway answers to "topay", and tells how the payment has ended. */
export async function payFlights(order: unknown) {
  const { comboOrderId = '', priceToPay } = (order ?? {}) as Record<string, unknown>
  const text = textOf(comboOrderId, priceToPay)
  const { button } = await ask({ title: '支付 · Payment', text, buttons: BUTTONS })
  if (button !== 'pay') return 'cancel'
  const payment = askAsMember(`sample-payment/${encodeURIComponent(String(comboOrderId))}`)
  const answer = await askToWait('正在支付 · Paying', payment)
  // No answer counts as a failure, like every code but the number 200.
  return answer?.resultCode === 200 ? 'success' : 'fail'
}

/** For pages that know only the order. The panel opens at once, and its amount follows. */
export function payFlightOrder(comboOrderId: string) {
  // Not awaited, because addAmount has to note the panel while it is open.
  const outcome = payFlights({ comboOrderId })
  void addAmount(comboOrderId)
  return outcome
}

async function addAmount(comboOrderId: string) {
  const panel = openPanel.value
  const answer = await askAsMember('api-meta-booker-auth/order/topay', { comboOrderId })
  const text = textOf(comboOrderId, answer?.result?.priceToPay)
  // The amount can arrive after the panel has closed or another has opened. It is written only if
  // the panel noted before the request is still the open one.
  if (panel && panel === openPanel.value) openPanel.value = { ...panel, text }
}
