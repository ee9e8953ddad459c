import { usePage } from '@flight/mixins'
import { getMemberGuid, parseStored } from '@flight/services/localstorage'
import type { Order } from '@flight/services/order/records'
import { getOrderDetails } from '@flight/services/order/services'
import { readonly, ref, shallowReadonly, shallowRef } from 'vue'

/** The order that the page's query names. A visitor is sent to log in, and without an order the page closes. */
export function useMemberOrder() {
  const { alertToLogin, checkLogin, getQuery, jumpBack, lang, toFlightHome } = usePage()
  const orderId = getQuery('comboOrderId') ?? ''
  const guid = ref('')
  const order = shallowRef<Order>()
  const hasFailed = ref(false)

  void checkLogin()
  void start()

  return {
    orderId,
    guid: readonly(guid),
    order: shallowReadonly(order),
    hasFailed: readonly(hasFailed),
    loadOrder,
  }

  async function start() {
    guid.value = parseStored(await getMemberGuid()) ?? ''
    if (!guid.value) return alertToLogin()
    if (!orderId) return jumpBack()
    await loadOrder()
  }

  /** A failed request leaves the order as it was. */
  async function loadOrder() {
    if (!orderId || !guid.value) return
    hasFailed.value = false
    const request = { lang: lang.value, memberId: guid.value, comboOrderId: orderId }
    const answer = await getOrderDetails(request).catch(() => undefined)
    hasFailed.value = !answer?.result
    if (answer?.status === 401) return toFlightHome()
    const losesFlights = order.value?.majorProduct && !answer?.result?.majorProduct
    if (answer?.result && !losesFlights) order.value = answer.result
  }
}
