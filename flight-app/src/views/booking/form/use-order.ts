/*
 * Drives an order from the proposal to the payment as a machine with one `step`. `propose` and
 * `confirm` build the request, `send` lets a dialog go, `create` places the order, and `decide` or
 * `refuse` turns the answer into a payment, a price rise, a duplicate or a failure. Handlers that
 * send, pay or give up an order check the name of the step first, so a tap that comes late does
 * nothing. `edit` leads back to the form from whatever step is current.
 */
import { usePage } from '@flight/mixins'
import { amountOf } from '@flight/services/booking/answers'
import type { CreatedOrder, OrderRefusal, OrderRequest } from '@flight/services/booking/records'
import { abandonOrder, createOrder } from '@flight/services/booking/services'
import type { Answer } from '@flight/services/common/services'
import GrowingIOService from '@flight/services/growingIO/service'
import UmengService from '@flight/services/umeng/service'
import { useTimer } from '@toolkit/timers'
import { reactive, shallowRef } from 'vue'
import { reportOrder } from './order-events'
import { isDuplicate, isPriceChange, orderFailure, type OrderFailure } from './order-failures'
import type { Leaving } from './use-leaving'
import type { Payment } from './use-payment'
import type { Trip } from './use-trip'

/** Each step but "editing" and "waiting" has its dialog. Only the dialog on show can move the order on. */
export type OrderStep =
  | { name: 'editing' | 'confirming' | 'creating' | 'waiting' }
  | { name: 'priceRise'; comboOrderId: string; orderNo: string; rise: number; total: number }
  | { name: 'duplicate'; refusal: OrderRefusal }
  | { name: 'failed'; failure: OrderFailure }

/** One dialog is gone before the next one comes. */
const BEFORE_CREATING = 100
const BEFORE_PRICE_RISE = 300

export type Order = ReturnType<typeof useOrder>

/**
 * From the confirmation of the passengers to the payment: one order for one confirmation. `build` gives the order for
 * the form as it is, if that can be ordered.
 */
export function useOrder(
  trip: Trip,
  payment: Payment,
  leaving: Leaving,
  build: () => OrderRequest | undefined,
) {
  const { toFlightHome } = usePage()
  const pause = useTimer()

  const step = shallowRef<OrderStep>({ name: 'editing' })
  const request = shallowRef<OrderRequest>()
  // Set anew by each `create`; before the first one there is nothing to end.
  let endAnimation: (() => void) | undefined
  let hasPriceChanged = false

  return reactive({
    step,
    request,
    propose,
    edit,
    confirm,
    replaceDuplicate,
    showDuplicate,
    animationFinished: () => endAnimation?.(),
    acceptRise,
    declineRise,
    closeFailure,
  })

  function propose() {
    // Outside 'editing' `build` isn't even run. A form that can't be ordered gives undefined and
    // leaves the step alone.
    const built = step.value.name === 'editing' && build()
    if (!built) return
    request.value = built
    step.value = { name: 'confirming' }
  }

  function edit() {
    step.value = { name: 'editing' }
  }

  /** A list that came late can have changed the price on show since the proposal. */
  function confirm() {
    if (step.value.name !== 'confirming') return
    const built = build()
    if (!built) return edit()
    request.value = built
    send(built)
  }

  function replaceDuplicate() {
    // Sends the request that was refused, with only its action changed; the form isn't built
    // again.
    if (step.value.name === 'duplicate') send({ ...request.value!, orderAction: 'CANCEL_AND_CREATE' })
  }

  function showDuplicate(orderNo: string) {
    edit()
    payment.showUnpaid(orderNo)
  }

  function send(confirmed: OrderRequest) {
    // Leaving 'confirming' or 'duplicate' at once keeps a second tap from sending the order twice
    // during the pause.
    step.value = { name: 'waiting' }
    GrowingIOService.mobEventClick('passengerconfirm_goon_botton')
    pause.start(BEFORE_CREATING, () => void create(confirmed))
  }

  async function create(confirmed: OrderRequest) {
    step.value = { name: 'creating' }
    // The function given to a promise runs immediately, so `endAnimation` is in place before the
    // first await.
    const animation = new Promise<void>((resolve) => (endAnimation = resolve))
    // A truthy result ends the attempt here, before an order has been created or reported.
    if (await leaving.closeIfNext()) return
    const answer = createOrder(confirmed, { ...trip.headers(), 'Timeline-Version': trip.timelineMode })
    reportOrder(confirmed, trip.fromPage)
    // Waits for both, so a quick answer doesn't cut the animation short; the step can't move on
    // until `animationFinished` is called. `allSettled` doesn't throw, which leaves a rejection to
    // the next line.
    await Promise.allSettled([answer, animation])
    // A rejection without a reason is handled as an empty refusal.
    await answer.then(decide, (refusal) => refuse(refusal ?? {}))
  }

  function decide(answer: Answer<CreatedOrder>) {
    if (answer.status === 401) {
      edit()
      return toFlightHome()
    }
    const comboOrderId = answer.result?.comboOrderId
    // An answer of 200 without a `comboOrderId` leaves nothing to pay, so it is refused too.
    if (answer.resultCode !== 200 || !comboOrderId) return refuse(answer)
    const rise = amountOf(answer.priceChangedAmount)
    // A rise of 30 goes on to the dialog; 0 or -30 goes straight to payment.
    if (rise <= 0) return pay(comboOrderId)

    const created = { comboOrderId, orderNo: answer.orderNo ?? comboOrderId }
    step.value = { name: 'waiting' }
    pause.start(BEFORE_PRICE_RISE, () => {
      step.value = { name: 'priceRise', ...created, rise, total: amountOf(answer.totalPrice) }
    })
  }

  async function pay(comboOrderId: string) {
    await payment.pay(comboOrderId)
    edit()
  }

  function refuse(refusal: OrderRefusal) {
    if (isDuplicate(refusal)) return void (step.value = { name: 'duplicate', refusal })
    // The flag is passed as it was before this refusal: the first price change is judged with
    // false, a second one with true. Updating it earlier would make the first look like a repeat.
    const failure = orderFailure(refusal, hasPriceChanged)
    hasPriceChanged ||= isPriceChange(refusal)
    if (failure.event) UmengService.mobEventClick(failure.event)
    step.value = { name: 'failed', failure }
  }

  async function acceptRise() {
    if (step.value.name !== 'priceRise') return
    // Taken before the step is replaced, since 'waiting' carries no order.
    const { comboOrderId } = step.value
    step.value = { name: 'waiting' }
    if (await leaving.closeIfNext()) return
    await pay(comboOrderId)
  }

  async function declineRise() {
    if (step.value.name !== 'priceRise') return
    const { orderNo } = step.value
    step.value = { name: 'waiting' }
    // An order that can't be given up runs out unpaid.
    await abandonOrder({ comboOrderId: orderNo }, trip.headers()).catch(() => undefined)
    leaving.toTimeline()
    // On the web the form stays below the results.
    edit()
  }

  function closeFailure() {
    if (step.value.name !== 'failed') return
    // Only a failure that leads nowhere else returns to 'editing'; the other two leave the form.
    const { leadsTo } = step.value.failure
    if (leadsTo === 'summary') leaving.toSummary()
    else if (leadsTo === 'results') leaving.toResults()
    else edit()
  }
}
