/*
 * Puts a question to the member and, after a yes, cancels a refund application or confirms its
 * fee. The opened question carries the kind and the ticket number; answer picks cancel or
 * confirmFee from them, and both build a request and hand it to send. The phase leaves idle while
 * a decision is under way, which makes answer ignore further taps.
 */
import { hostModule } from '@engine/host-module'
import type { QuestionKind } from '@flight/components/member/refund/refund-question.vue'
import { hasProxy, sendEitherWay, type ProxyMethod } from '@flight/services/common/host-proxy'
import type { Outcome } from '@flight/services/common/services'
import { cancelRefund, comfirmRefund } from '@flight/services/refund/services'
import { useSheet } from '@toolkit/sheet'
import { useToast } from '@toolkit/toast'
import { computed, ref, type Ref } from 'vue'
import { refundMember } from '../refund-member'

const CANCEL_FAILED = '取消退票申请失败'
const CONFIRM_FAILED = '退票费用确认失败,联系客服协助处理'

/** Asks the member before an application is cancelled or its fee confirmed, and sends the decision. */
export function useRefundDecision(lang: Readonly<Ref<string>>, refresh: () => unknown) {
  const question = useSheet<{ kind: QuestionKind; refundTicketNo: string }>()
  const phase = ref<'idle' | 'cancelling' | 'confirming'>('idle')
  const { toast, showToast } = useToast(1500)

  return { question, isConfirming: computed(() => phase.value === 'confirming'), toast, answer }

  async function answer(isYes: boolean) {
    if (phase.value !== 'idle' || !question.content) return
    question.close()
    if (!isYes) return
    // Read after the sheet was closed, so this relies on closing to leave the content in place.
    const { kind, refundTicketNo } = question.content
    await (kind === 'cancel' ? cancel(refundTicketNo) : confirmFee(refundTicketNo))
  }

  async function cancel(refundTicketNo: string) {
    phase.value = 'cancelling'
    const { guid } = await refundMember()
    const request = { refundTicketNo, lang: lang.value, userId: guid }
    return send('scriptRefundCancelTicket', cancelRefund, request, () => CANCEL_FAILED)
  }

  async function confirmFee(refundTicketNo: string) {
    phase.value = 'confirming'
    const { guid } = await refundMember()
    // The guid goes under operator here, but under userId when an application is cancelled.
    const request = { refundTicketNo, lang: lang.value, operator: guid }
    return send(
      'scriptRefundConfirmFee',
      comfirmRefund,
      request,
      (failure) => failure?.promptMessage || CONFIRM_FAILED,
    )
  }

  // A result code other than 200 calls failureText without an argument and gives the fixed text. A
  // thrown failure is passed along, and confirmFee then prefers its promptMessage.
  async function send<Request extends object>(
    method: ProxyMethod,
    client: (request: Request) => Promise<Outcome>,
    request: Request,
    failureText: (failure?: Outcome) => string,
  ) {
    const isThroughHost = hasProxy(method)
    try {
      const { resultCode } = await sendEitherWay(method, client, request)
      if (resultCode === 200) refresh()
      else showToast(failureText())
    } catch (failure) {
      showToast(failureText(failure as Outcome))
    } finally {
      // Without this reset answer would return early for every later question.
      phase.value = 'idle'
    }
    // Reached after success and failure alike, where the host offers the proxy method.
    if (isThroughHost) hostModule('nativeModule').onOrderStatusChange?.()
  }
}
