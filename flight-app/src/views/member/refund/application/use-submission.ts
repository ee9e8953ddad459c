/*
 * Sends a refund application and moves on to the screen that fits the answer. The grounds are
 * checked before the tap lock is taken; under the lock handIn adds the member's guid and token and
 * sends, and goOn reads the channel of a successful answer. A refused or failed sending ends in a
 * toast and leaves the member on the form.
 */
import { hostModule } from '@engine/host-module'
import { usePage } from '@flight/mixins'
import { hasProxy, sendEitherWay } from '@flight/services/common/host-proxy'
import type { Answer } from '@flight/services/common/services'
import type { RefundApplication, RefundSubmission } from '@flight/services/refund/records'
import { submitTicket } from '@flight/services/refund/services'
import { useTapLock } from '@toolkit/tap-lock'
import type { ShowToast } from '@toolkit/toast'
import { refundMember } from '../refund-member'
import { groundsFault, type Grounds } from './application-rules'

const REFUSED_WITH_PROMPT = 510
const PROMPT_MILLISECONDS = 5000

/** Hands the application in, and gives way to the screen that follows it. */
export function useSubmission(orderId: string, showToast: ShowToast) {
  const { currency, lang, router, routerPage, t } = usePage()
  const lock = useTapLock()

  return { isSubmitting: lock.isLocked, submit }

  async function submit(subOrderId: string, passengerVoList: string[], grounds: Grounds) {
    const fault = groundsFault(grounds)
    if (fault) return showToast(t(fault))
    const request = {
      orderId,
      subOrderId,
      passengerVoList,
      refundReasonTypeCode: grounds.reason!.key,
      refundReasonDes: grounds.description,
      attachmentUrlList: grounds.attachments,
      currency: currency.value,
      lang: lang.value,
    }
    await lock.run(async () => {
      const isThroughHost = hasProxy('scriptRefundSubmitTicket')
      // A failure to read the member or to send becomes undefined, which matches neither code
      // below and ends in the general error text.
      const answer = await handIn(request).catch(() => undefined)
      // This has to come before the check for 200, which would catch the code as well and show
      // errorDescription for the usual time.
      if (answer?.resultCode === REFUSED_WITH_PROMPT)
        return showToast(answer.promptMessage || t('server_error'), PROMPT_MILLISECONDS)
      if (answer?.resultCode !== 200) return showToast(answer?.errorDescription || t('server_error'))
      // The host is told after a success, and only where it offers the proxy method.
      if (isThroughHost) hostModule('nativeModule').onOrderStatusChange?.()
      goOn(answer)
    })
  }

  /** The member's token can end while the form is open. */
  async function handIn(request: Omit<RefundApplication, 'userId' | 'token'>) {
    const { guid, token } = await refundMember()
    const application = { ...request, userId: guid, token: await token() }
    return sendEitherWay('scriptRefundSubmitTicket', submitTicket, application)
  }

  // Both ways replace the form, so going back does not return to an application already sent. AUTO
  // without a fee to confirm shares the success page with NORMAL.
  function goOn({ channel, canConfirmFee, refundTicketNo, promptMessage }: Answer<RefundSubmission>) {
    if (channel === 'AUTO' && canConfirmFee)
      return router.replace({ page: routerPage.refundDetails, query: { refundTicketNo } })
    if (channel !== 'AUTO' && channel !== 'NORMAL') return
    const query = { promptMessage: encodeURIComponent(promptMessage ?? ''), refundTicketNo, orderId }
    router.replace({ page: routerPage.refundTicketsSuccess, query })
  }
}
