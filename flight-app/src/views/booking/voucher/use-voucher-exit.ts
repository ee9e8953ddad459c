/*
 * Decides when the receipt form may close. Saving checks the draft, hands it to `actions.submit`
 * and closes on an empty answer; a fault or a refusal becomes a toast and the form stays. Going
 * back closes at once only while the draft is unchanged, and otherwise opens the question whose
 * consent is `discard`.
 */
import { onViewAppear } from '@engine/page'
import { usePage } from '@flight/mixins'
import { useBackKey } from '@toolkit/back-key'
import { endTyping } from '@toolkit/field-text'
import { keepSwipeBackOff } from '@toolkit/overlay'
import { useSheet } from '@toolkit/sheet'
import { useTapLock } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'
import { useToast } from '@toolkit/toast'
import { ref } from 'vue'
import { useExit } from '../extras/use-exit'
import { checkForm, isWrongEmail, type Sections } from './checks'
import type { VoucherDraft } from './use-voucher-draft'

export interface VoucherActions {
  /** Hands the request on. It answers with a text when the screen must stay. */
  submit(): Promise<string> | string
  /** The member has given the changes up. */
  discard(): void
}

const CHECK_TOAST_MS = 500
const ANDROID_MARK_MS = 1000

/** Saving a request after its checks, and leaving without it. */
export function useVoucherExit(draft: VoucherDraft, sections: () => Sections, actions: VoucherActions) {
  const { platform } = usePage()
  const { close, closeAfter, isClosing } = useExit()
  const { toast, showToast } = useToast()
  const saving = useTapLock()
  const markTimer = useTimer()
  const question = useSheet()
  const isEmailMarked = ref(false)

  const goBack = useBackKey(() => (draft.isChanged() ? question.open() : close()))
  onViewAppear(keepSwipeBackOff)

  function unmarkEmail() {
    // On Android the mark stays for another second; elsewhere it goes at once.
    if (platform === 'android') markTimer.start(ANDROID_MARK_MS, () => (isEmailMarked.value = false))
    else isEmailMarked.value = false
  }

  async function save() {
    // A tap during the closing would otherwise submit the request again.
    if (isClosing.value) return
    endTyping()
    const request = draft.request.value
    // A pending unmarking would wipe the mark that the next line may set.
    markTimer.stop()
    // An address in a section that is not shown gets no mark.
    isEmailMarked.value = Boolean(sections().email) && isWrongEmail(request.email)
    const fault = checkForm(request, sections())
    if (fault) return showToast(fault, CHECK_TOAST_MS)
    const refusal = await actions.submit()
    if (refusal) showToast(refusal)
    else close()
  }

  function discard() {
    question.close()
    closeAfter(actions.discard)
  }

  return { toast, question, isEmailMarked, unmarkEmail, goBack, discard, save: () => saving.run(save) }
}
