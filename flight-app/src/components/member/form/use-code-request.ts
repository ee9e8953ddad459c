/*
 * Joins a form, the field of its account and the countdown. A tap holds the button, sends the
 * request, then starts the countdown or frees the button again.
 */
import { computed, reactive, ref } from 'vue'
import type { Field, MemberForm } from './use-member-form'
import { useResendCountdown, type CatchingUp } from './use-resend-countdown'

/** The button that has a code sent to `account`. `send` completes with nothing when no code is on its way. */
export function useCodeRequest(
  form: MemberForm<'code'>,
  account: Field,
  send: (account: string) => Promise<unknown>,
  catchingUp?: CatchingUp,
) {
  const { canGetCode, wait, ...countdown } = useResendCountdown(catchingUp)
  const isReady = computed(() => account.isValid && canGetCode.value)
  const codesSent = ref(0)

  async function sendCode() {
    countdown.hold()
    form.fields.code.text = ''
    let isSent = false
    try {
      isSent = Boolean(await send(account.text))
    } finally {
      // Also reached when `send` throws; the error then goes on to `submit`, which shows it.
      if (!isSent) countdown.end()
    }
    if (!isSent) return
    codesSent.value += 1
    countdown.start()
  }

  // Replaces the form's own check, which would demand a valid code before one was sent.
  const ask = () => form.submit(sendCode, () => isReady.value)

  return reactive({ canGetCode, wait, isReady, codesSent, ask })
}

export type CodeRequest = ReturnType<typeof useCodeRequest>
