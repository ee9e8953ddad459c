/*
 * Logs in with a phone number and a code sent to it. `codeRequest` asks for the code using the
 * form's phone field, and `logIn` then submits the phone and the code together. Both share one
 * form, and with it one message.
 */
import { useCodeRequest } from '@flight/components/member/form/use-code-request'
import type { FormEnd } from '@flight/components/member/form/use-form-end'
import { useMemberForm } from '@flight/components/member/form/use-member-form'
import { mobileAuthenticate, mobileVerifyAuthenticatePost } from '@flight/services/member/services'
import UmengService from '@flight/services/umeng/service'
import { checkCodeNum, checkPhoneNum } from '@flight/utils/tools/validationTool'
import { reactive } from 'vue'

export function useQuickLogin(end: FormEnd, loggedIn: (member: { guid: string; newFlag?: boolean }) => void) {
  const form = useMemberForm({ phone: checkPhoneNum, code: checkCodeNum }, end)
  const { phone, code } = form.fields

  const codeRequest = useCodeRequest(form, phone, (number) => {
    UmengService.mobEventClick('send_dyn_btn')
    // What was typed before belongs to an earlier code, so the box is emptied before the new
    // request.
    code.type('')
    return mobileAuthenticate({ phone: number })
  })

  const logIn = () =>
    form.submit(async () => {
      UmengService.mobEventClick('login_dyn_btn')
      // `loggedIn` returns nothing to wait for, so the submission covers only the request.
      loggedIn(await mobileVerifyAuthenticatePost({ mobile: phone.text, code: code.text }))
    })

  return reactive({ phone, code, codeRequest, isValid: form.isValid, message: form.message, logIn })
}
