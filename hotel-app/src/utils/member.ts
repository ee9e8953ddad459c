import { usePage } from '@hotel/mixins'
import { isExpiredLogin, readRecord } from '@hotel/services/hotel-data'
import { askHost } from '@toolkit/ask-host'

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

export const askToken = async () => (await askHost('memberModule', 'getToken'))?.token ?? ''

/** The answer to a call in the member's name, or nothing when it fails. An expired login leads to the front page. */
export const answerOf = <Answer>(call: Promise<Answer>) =>
  call.catch((failure) => void (isExpiredLogin(failure) && usePage().resetLogin()))
