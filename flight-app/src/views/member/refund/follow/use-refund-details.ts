/*
 * Loads one refund application and counts down the time to confirm its fee. useRefreshes decides
 * when load runs, and the refresh it returns is also what the countdown calls at its end.
 */
import { sendEitherWay } from '@flight/services/common/host-proxy'
import type { RefundDetails } from '@flight/services/refund/records'
import { refundDetails } from '@flight/services/refund/services'
import { shallowReadonly, shallowRef } from 'vue'
import { useFeeCountdown } from './use-fee-countdown'
import { useRefreshes } from './use-refreshes'

/** One application, as the gateway last told of it. */
export function useRefundDetails(refundTicketNo: string) {
  const refund = shallowRef<Partial<RefundDetails>>()
  const { hostLang, phase, refresh } = useRefreshes(load)
  const { count, countTime } = useFeeCountdown(refresh)

  return { refund: shallowReadonly(refund), phase, count, hostLang, refresh }

  async function load(lang: string) {
    const request = { refundTicketNo, lang }
    const answer = await sendEitherWay('scriptRefundQueryTicketDetail', refundDetails, request).catch(
      () => undefined,
    )
    if (!answer?.resultCode) return false
    // A refusal still counts as an answer: the refund shown before stays, and the phase becomes
    // done.
    if (answer.resultCode !== 200) return true
    // A success with neither status nor details has nothing to show and counts as no answer.
    if (!answer.refundStatusCode && !answer.ticketDetailResponse) return false
    refund.value = answer
    if (answer.refundStatusCode === 'WAITUSERCONFIRM') countTime(answer.expired)
    return true
  }
}
