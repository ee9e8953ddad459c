/*
 * Keeps the state of a form that leads from a sub-order over its passengers to the reason of a
 * refund. The chosen sub-order is the key under which the ticked passenger ids are stored, so
 * choosing another one and coming back does not lose them. The way to the reason passes a check of
 * the ticked passengers, and a fault found there is shown as a toast.
 */
import { t } from '@flight/plugins/i18n'
import type { RefundableSubOrder, RefundPassenger } from '@flight/services/refund/records'
import { recordsOf } from '@flight/utils/records'
import type { ShowToast } from '@toolkit/toast'
import { computed, readonly, ref, shallowReactive, shallowReadonly, shallowRef, watch, type Ref } from 'vue'
import { passengerFault } from './application-rules'

export type RefundStep = 'leg' | 'passenger' | 'reason'

/** The way from the sub-order over its passengers to the reason. */
export function useRefundSteps(subOrders: Readonly<Ref<RefundableSubOrder[]>>, showToast: ShowToast) {
  const step = ref<RefundStep>('leg')
  const subOrder = shallowRef<RefundableSubOrder>()
  /** Each sub-order keeps its passengers, in the order in which they were ticked. */
  const selections = shallowReactive(new Map<RefundableSubOrder | undefined, string[]>())

  const steps = computed<RefundStep[]>(() =>
    subOrders.value.length === 1 ? ['passenger', 'reason'] : ['leg', 'passenger', 'reason'],
  )
  const passengerIds = computed(() => selections.get(subOrder.value) ?? [])
  const passengers = () => recordsOf(subOrder.value?.passengerVoList)

  // A sole sub-order leaves nothing to pick, so it is chosen as soon as the list changes to it.
  watch(subOrders, ([only, ...others]) => only && !others.length && chooseSubOrder(only))

  return {
    steps,
    step: readonly(step),
    subOrder: shallowReadonly(subOrder),
    passengerIds,
    chooseSubOrder,
    selectPassenger,
    goNext,
    goBack,
  }

  function chooseSubOrder(chosen: RefundableSubOrder) {
    subOrder.value = chosen
    const refundable = passengers().flatMap(({ canRefund, passengerId }) => (canRefund ? passengerId : []))
    // The sub-order has to be set first, since passengers() and passengerIds both read it. A sole
    // refundable passenger is ticked at once; otherwise earlier ticks stay if they can still be
    // refunded.
    selections.set(
      chosen,
      refundable.length === 1 ? refundable : refundable.filter((id) => passengerIds.value.includes(id)),
    )
    step.value = 'passenger'
  }

  function selectPassenger({ canRefund, passengerId, reason }: RefundPassenger) {
    if (!canRefund) return showToast(reason)
    const ids = passengerIds.value
    // The map is shallow, so a new array has to be set: changing the old one in place would go
    // unnoticed.
    selections.set(
      subOrder.value,
      ids.includes(passengerId) ? ids.filter((id) => id !== passengerId) : [...ids, passengerId],
    )
  }

  function goNext() {
    const fault = passengerFault(passengers(), passengerIds.value)
    if (fault) showToast(t(fault))
    else step.value = 'reason'
  }

  /** Tells whether there was a step to go back to. */
  function goBack() {
    // With a sole sub-order, 'passenger' has index 0, so index -1 gives undefined and the answer
    // is false.
    const previous = steps.value[steps.value.indexOf(step.value) - 1]
    if (previous) step.value = previous
    return !!previous
  }
}
