import { usePage } from '@flight/mixins'
import { sendEitherWay } from '@flight/services/common/host-proxy'
import type { RefundableOrder } from '@flight/services/refund/records'
import { queryRefundSubOrder } from '@flight/services/refund/services'
import { useTimer } from '@toolkit/timers'
import type { ShowToast } from '@toolkit/toast'
import { shallowReadonly, shallowRef } from 'vue'

/** By then the host has told its language and currency. */
const START_MILLISECONDS = 300

/** What can be refunded of an order. It is asked once. */
export function useRefundableOrder(orderNo: string, showToast: ShowToast) {
  const { currency, lang, t } = usePage()
  const order = shallowRef<Partial<RefundableOrder>>()

  useTimer().start(START_MILLISECONDS, async () => {
    const request = { orderNo, lang: lang.value, currency: currency.value.toUpperCase() }
    const answer = await sendEitherWay('scriptRefundQuerySubOrder', queryRefundSubOrder, request).catch(
      () => undefined,
    )
    if (answer?.resultCode === 200) order.value = answer
    else showToast(answer?.errorDescription || t('server_error'))
  })

  return shallowReadonly(order)
}
