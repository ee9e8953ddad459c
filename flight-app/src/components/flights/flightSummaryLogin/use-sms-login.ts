/*
 * Keeps the state of a login form with two fields, phone and code, and runs its two requests.
 * `type` and `commit` judge the texts, `requestCode` needs a valid phone and an idle countdown,
 * and `logIn` needs both fields valid. A rejected call lands in `errQuick`, whose `obj` can name
 * the field at fault.
 */
import {
  mobileAuthenticate,
  mobileVerifyAuthenticatePost,
  type RejectedCall,
} from '@flight/services/member/services'
import UmengService from '@flight/services/umeng/service'
import { checkCodeNum, checkPhoneNum } from '@flight/utils/tools/validationTool'
import { computed, reactive, ref } from 'vue'
import { useResendCountdown } from '@flight/components/member/form/use-resend-countdown'

const checks = { phone: checkPhoneNum, code: checkCodeNum }

type Field = keyof typeof checks

/** `isWrong` marks a text that was left as it is, `isValid` allows to go on with it. */
const emptyField = () => ({ text: '', isValid: false, isWrong: false })

/** Logs a visitor in with a phone number and the code that is sent to it. */
export function useSmsLogin(loggedIn: (guid: string) => void) {
  const fields = reactive({ phone: emptyField(), code: emptyField() })
  const errQuick = ref<RejectedCall>()
  const isLoggingIn = ref(false)
  const canLogIn = computed(() => fields.phone.isValid && fields.code.isValid && !isLoggingIn.value)
  const { canGetCode, wait, ...countdown } = useResendCountdown({ inBackground: true, underPages: true })

  function type(field: Field, text: string) {
    // Typing puts a new object in place of the field. An object taken from `fields` before a
    // request therefore no longer stands for what is typed while it runs.
    fields[field] = { text, isValid: checks[field](text), isWrong: false }
    if (errQuick.value?.obj === field) errQuick.value = undefined
  }

  function commit(field: Field) {
    // A text is marked wrong only here, so a half-typed number is not marked until it is
    // committed.
    fields[field].isWrong = !checks[field](fields[field].text)
  }

  /** Whether a code is on its way. */
  async function requestCode() {
    const { phone, code } = fields
    if (!phone.isValid || !canGetCode.value) return false
    UmengService.mobEventClick('send_dyn_popup_btn')
    // Leaves the idle phase before the request goes out, so that a second tap stops at the guard
    // above.
    countdown.hold()
    Object.assign(code, { text: '', isWrong: false })
    errQuick.value = undefined
    try {
      await mobileAuthenticate({ phone: phone.text })
      countdown.start()
      return true
    } catch (failure) {
      errQuick.value = failure as RejectedCall
      countdown.end()
      // The countdown is free again, but the refused number is not: it has to be typed anew before
      // another code can be requested.
      phone.isValid = false
      return false
    }
  }

  async function logIn() {
    if (!canLogIn.value) return
    UmengService.mobEventClick('login_popup_btn')
    errQuick.value = undefined
    isLoggingIn.value = true
    const { phone, code } = fields
    try {
      const { guid } = await mobileVerifyAuthenticatePost({ mobile: phone.text, code: code.text })
      loggedIn(guid)
    } catch (failure) {
      const { obj } = (errQuick.value = failure as RejectedCall)
      // The rejected field blocks `canLogIn` until it is typed again; after any other failure the
      // same texts can be sent once more.
      if (obj === 'phone') phone.isValid = false
      if (obj === 'code') code.isValid = false
    } finally {
      isLoggingIn.value = false
    }
  }

  return { fields, type, commit, errQuick, canGetCode, wait, requestCode, canLogIn, logIn }
}
