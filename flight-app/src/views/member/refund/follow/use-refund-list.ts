/*
 * Loads the refund applications of an order, opens the details of one, and has the host hide its
 * red dot when no news is left. useRefreshes calls load and turns its boolean into the phase.
 */
import { hostModule } from '@engine/host-module'
import { usePage } from '@flight/mixins'
import { useOpenPage } from '@flight/mixins/open-page'
import { sendEitherWay } from '@flight/services/common/host-proxy'
import type { RefundTicket } from '@flight/services/refund/records'
import { queryRefundList } from '@flight/services/refund/services'
import { recordsOf } from '@flight/utils/records'
import { shallowReadonly, shallowRef } from 'vue'
import { useRefreshes } from './use-refreshes'

/** The applications of an order, and the host's red dot for their news. */
export function useRefundList(orderNo: string) {
  const { currency } = usePage()
  const openPage = useOpenPage()
  const refunds = shallowRef<RefundTicket[]>([])
  const { hostLang, phase, refresh } = useRefreshes(load)

  const unread = () => refunds.value.filter((refund) => refund.unread)
  const hideRedDot = () => hostModule('nativeModule').hideRefundRedDot?.(orderNo)

  return { refunds: shallowReadonly(refunds), phase, hostLang, refresh, toRefundDetails }

  async function load(lang: string) {
    const request = { orderNo, lang, currency: currency.value }
    const answer = await sendEitherWay('scriptRefundQueryTicketList', queryRefundList, request).catch(
      () => undefined,
    )
    // A failed or refused load keeps the refunds shown before and leaves the red dot alone.
    if (answer?.resultCode !== 200) return false
    refunds.value = recordsOf(answer.refundTicketList)
    if (!unread().length) hideRedDot()
    return true
  }

  function toRefundDetails(refundTicketNo: string) {
    // The dot goes when the last unread refund is opened. With two unread ones, others holds one
    // and the dot stays. The opened ticket is not compared with the unread one.
    const [only, ...others] = unread()
    // A fee that waits for the member stays news until it is confirmed.
    if (only && !others.length && only.workingStatusCode !== 'WAITUSERCONFIRM') hideRedDot()
    void openPage('refundDetails', { refundTicketNo })
  }
}
