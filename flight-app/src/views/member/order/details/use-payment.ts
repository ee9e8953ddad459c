import { hostModule } from '@engine/host-module'
import { config } from '@flight/constants/config'
import { usePage } from '@flight/mixins'
import { topay } from '@flight/services/booking/services'
import { openPayment } from '@flight/services/native/services'
import type { Order } from '@flight/services/order/records'
import { useTapLock } from '@toolkit/tap-lock'
import { watch, type Ref } from 'vue'

/** Pays an order through the host, one payment at a time. */
export function usePayment(
  comboOrderId: string,
  order: Readonly<Ref<Order | undefined>>,
  reload: () => unknown,
) {
  const { lang, platform, router, routerPage, toFlightHome, validNetwork } = usePage()
  const lock = useTapLock()
  let isPaymentPageClosed = false

  if (platform === 'ios') watch(order, checkOrderStatus)

  return { pay, isPaymentOpen: () => lock.isLocked.value && !isPaymentPageClosed }

  async function pay() {
    if (await validNetwork(true)) await lock.run(toPayOrder)
  }

  async function toPayOrder() {
    const request = { comboOrderId, lang: lang.value, currency: config.currency, clientIp: '' }
    const answer = await topay(request).catch(() => undefined)
    if (answer?.status === 401) return toFlightHome()
    // The order may have been paid or have run out.
    if (!answer?.result) return void reload()

    isPaymentPageClosed = false
    const outcome = await openPayment(answer.result)
    // A host without payments has opened no page.
    if (platform === 'ios' && hostModule('nativeModule').openPayment) closePaymentPage()
    // Other answers than "success" don't rule out that the order is paid.
    void reload()
    if (outcome === 'success') router.push({ page: routerPage.paymentSuccess, query: { comboOrderId } })
  }

  /** The member can pay in another app and come back to a payment page that knows nothing of it. */
  async function checkOrderStatus(loaded: Order | undefined) {
    const route = await router.getCurrentRoute()?.catch(() => undefined)
    if (route === 'paymentPage' && loaded?.comboOrderStatus !== 'NOT_PAID') closePaymentPage()
  }

  /** On iOS the host leaves that to us. A second step back would close this screen. */
  function closePaymentPage() {
    if (isPaymentPageClosed) return
    isPaymentPageClosed = true
    router.pop()
  }
}
