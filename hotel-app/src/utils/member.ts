import { usePage } from '@hotel/mixins'
import { isExpiredLogin, readRecord, type ResultAnswer } from '@hotel/services/hotel-data'
import { isAccepted } from '@hotel/services/hotel-data/booking-readers'
import { askHost } from '@toolkit/ask-host'
import { useTimer } from '@toolkit/timers'
import { toastFailure } from './failure-toast'

/** Until the host's login page covers the button that has asked for it. */
const LOGIN_PAUSE = 500

/** Nothing for a visitor, and on a host that has no members. */
export async function askMember() {
  const login = await askHost('memberModule', 'isLogin')
  return login?.guid ? login : undefined
}

/** The empty text for a visitor. */
export const askMemberId = async () => (await askHost('memberModule', 'isLogin'))?.guid ?? ''

/** Opens the host's login page, and tells whether the user has logged in there. */
export async function askToLogIn(mobileNum = '') {
  return Boolean(readRecord(await askHost('pageModule', 'openPage', '', 'login', { mobileNum }))?.login)
}

/** `askToLogIn` for a button: a double tap opens one login page. */
export function useLoginPage() {
  const pause = useTimer()
  return async (mobileNum?: string) => {
    if (pause.isRunning()) return false
    pause.start(LOGIN_PAUSE)
    const isLoggedIn = await askToLogIn(mobileNum)
    pause.stop()
    return isLoggedIn
  }
}

export const askToken = async () => (await askHost('memberModule', 'getToken'))?.token ?? ''

/** The answer to a call in the member's name, or nothing when it fails. An expired login leads to the front page. */
export const answerOf = <Answer>(call: Promise<Answer>) =>
  call.catch((failure) => void (isExpiredLogin(failure) && usePage().resetLogin()))

/** For a screen that would otherwise look as if the member had saved nothing: every failure is told. */
export async function loadedResult(call: Promise<ResultAnswer<{ result: unknown }>>) {
  try {
    const answer = await call
    if (isAccepted(answer) && answer.result) return answer.result
  } catch (failure) {
    if (isExpiredLogin(failure)) return void usePage().resetLogin()
  }
  toastFailure()
}
