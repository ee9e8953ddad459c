import { usePage } from '@flight/mixins'
import { sendEitherWay } from '@flight/services/common/host-proxy'
import type { RefundableOrder } from '@flight/services/refund/records'
import { queryRefundSubOrder } from '@flight/services/refund/services'
import type { LoadPhase } from '@flight/utils/load-phase'
import { useTimer } from '@toolkit/timers'
import type { ShowToast } from '@toolkit/toast'
import { readonly, ref, shallowReadonly, shallowRef } from 'vue'

/** By then the host has told its language and currency. */
const START_MILLISECONDS = 300

/** What can be refunded of an order. Once known it is not asked again: the member's choices rest on it. */
export function useRefundableOrder(orderNo: string, showToast: ShowToast) {
  const { currency, lang, t } = usePage()
  const order = shallowRef<Partial<RefundableOrder>>()
  const phase = ref<LoadPhase>('loading')

  useTimer().start(START_MILLISECONDS, load)

  return { order: shallowReadonly(order), phase: readonly(phase), load }

  async function load() {
    phase.value = 'loading'
    const request = { orderNo, lang: lang.value, currency: currency.value.toUpperCase() }
    const answer = await sendEitherWay('scriptRefundQuerySubOrder', queryRefundSubOrder, request).catch(
      () => undefined,
    )
    const isAnswered = answer?.resultCode === 200 && answer.canRefund !== undefined
    phase.value = isAnswered ? 'done' : 'failed'
    if (isAnswered) order.value = answer
    else showToast(answer?.errorDescription || t('server_error'))
  }
}
