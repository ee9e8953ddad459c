import { hostModule } from '@engine/host-module'
import { usePage } from '@flight/mixins'
import { topay } from '@flight/services/booking/services'
import { isMainApp } from '@flight/services/common/session'
import { openPayment } from '@flight/services/native/services'
import { reactive, ref } from 'vue'
import type { Trip } from './use-trip'

export type Payment = ReturnType<typeof usePayment>

/** Hands an order to the host, who takes the money. */
export function usePayment(trip: Trip) {
  const { isWeb, lang, router, routerPage, toFlightHome } = usePage()
  const host = hostModule('nativeModule')
  // On the phone the way home from the order closes the form too; on the web nothing could.
  const goOn = isWeb ? router.replace : router.push

  /** Once the payment has opened in the flight edition, the form is never seen again. */
  const isCovered = ref(false)

  return reactive({ isCovered, pay, showUnpaid })

  function showOrder(comboOrderId: string) {
    goOn({ page: routerPage.orderDetails, query: { comboOrderId, source: 'payRes' } })
  }

  /** Completes when the order is in other hands, not when it is paid. */
  async function pay(comboOrderId: string) {
    if (isMainApp()) return (host.openFlightPayment ?? showOrder)(comboOrderId)
    const request = { comboOrderId, lang: lang.value, currency: trip.currency, clientIp: '' }
    const answer = await topay(request).catch(() => undefined)
    if (answer?.status === 401) return toFlightHome()
    if (!answer?.result) return showOrder(comboOrderId)
    isCovered.value = true
    void openPayment(answer.result).then((outcome) => {
      if (outcome !== 'success') return showOrder(comboOrderId)
      goOn({ page: routerPage.paymentSuccess, query: { comboOrderId, source: 'booking' } })
    })
  }

  function showUnpaid(orderNo: string) {
    if (!isWeb && host.openFlightDetail) host.openFlightDetail(orderNo)
    else router.push({ page: routerPage.orderDetails, query: { comboOrderId: orderNo } })
  }
}
