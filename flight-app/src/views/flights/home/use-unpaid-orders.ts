/*
 * Asks the order service for at most one payable order of the member and turns the total count
 * into a flag for a red point. Each check takes its turn from `checks` first, so an answer that a
 * newer check has overtaken is dropped.
 */
import { usePage } from '@flight/mixins'
import { getMemberGuid, parseStored } from '@flight/services/localstorage'
import { getOrderList } from '@flight/services/order/services'
import { useNewest } from '@toolkit/newest'
import { ref } from 'vue'

/** Whether a flight order of the member waits for its payment. */
export function useUnpaidOrders() {
  const { getLogined, getToken, lang } = usePage()
  const needRedPoint = ref(false)
  const checks = useNewest()

  async function checkRedPoint() {
    const isNewest = checks.begin()
    try {
      const hasUnpaid = await hasUnpaidOrder()
      // Undefined, as without a token, leaves the flag as it was. A member who isn't logged in
      // gives false, which clears it.
      if (isNewest() && hasUnpaid !== undefined) needRedPoint.value = hasUnpaid
    } catch (failure) {
      console.log('unpaid orders', failure)
    }
  }

  /** Nothing when there is no telling. */
  async function hasUnpaidOrder() {
    if (parseStored(await getLogined()) !== 'true') return false
    const memberId = parseStored(await getMemberGuid())
    const token = memberId && (await getToken())
    if (!token) return undefined
    const { totalRows } = await getOrderList({
      token,
      lang: lang.value,
      memberId,
      filter: 'CAN_PAY',
      page: 1,
      size: 1,
      comboCodes: ['FLIGHTS-DEFAULT'],
    })
    return Number(totalRows) > 0
  }

  return { needRedPoint, checkRedPoint }
}
