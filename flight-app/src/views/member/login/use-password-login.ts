/*
 * Logs in with an account, which is a phone number or an email address, and a password. The form
 * checks both fields, `logIn` sends them through `form.submit`, and the answer goes on to
 * `loggedIn`. A watcher on the account lifts the refusal of a password once the account changes.
 */
import type { FormEnd } from '@flight/components/member/form/use-form-end'
import { useMemberForm } from '@flight/components/member/form/use-member-form'
import type { Login } from '@flight/components/member/use-member-login'
import { authenticatePost } from '@flight/services/member/services'
import UmengService from '@flight/services/umeng/service'
import { checkEmailPhone, checkPasswordText } from '@flight/utils/tools/validationTool'
import { reactive, watch } from 'vue'

export function usePasswordLogin(end: FormEnd, loggedIn: (login: Login) => Promise<void>) {
  const form = useMemberForm({ 'phone-email': checkEmailPhone, password: checkPasswordText }, end)
  const { 'phone-email': account, password } = form.fields

  // A refused password may be the right one for another account.
  watch(
    () => account.text,
    () => {
      // A password that fails its own check keeps its mark, since another account can't make it
      // usable.
      if (form.failure.value?.obj !== 'password' || !checkPasswordText(password.text)) return
      form.forget()
      Object.assign(password, { isValid: true, isWrong: false })
    },
  )

  const logIn = () =>
    form.submit(async () => {
      UmengService.mobEventClick('login_pas_btn')
      await loggedIn(await authenticatePost({ accountName: account.text, password: password.text }))
    })

  // `reactive` unwraps the refs, so users read `isValid` without `.value`; destructuring the
  // result would cut that link.
  return reactive({ account, password, isValid: form.isValid, message: form.message, logIn })
}
