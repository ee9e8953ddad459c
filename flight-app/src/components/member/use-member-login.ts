import { onViewAppear } from '@engine/page'
import { usePage } from '@flight/mixins'
import { memberSession } from '@flight/services/common/session'
import { getMemberGuid, getMemberLogined, getMemberToken, parseStored } from '@flight/services/localstorage'
import { useLeaveOnce } from '@toolkit/tap-lock'

export interface Login {
  guid: string
  token: string
}

export const isLoggedIn = async () => parseStored(await getMemberLogined()) === 'true'

export const storedGuid = async () => parseStored(await getMemberGuid()) || ''

/** The stored login. A page may outlive many tokens, so none is kept: each request asks anew. */
export function useMemberLogin() {
  const { alertToLogin, checkLogin, getToken, toFlightHome } = usePage()

  /**
   * Nothing without a login, which also ends here when the gateway refuses to renew it. Fails while a login has no
   * token because nobody answers.
   */
  async function currentToken(): Promise<string | undefined> {
    const wasLoggedIn = await isLoggedIn()
    const token = await getToken().catch(() => undefined)
    if (token) return token
    if (await isLoggedIn()) throw new Error('There is no token for now.')
    if (wasLoggedIn) toFlightHome()
    return undefined
  }

  /** As `currentToken`, with the member's guid. */
  async function currentLogin(): Promise<Login | undefined> {
    const guid = await storedGuid()
    const token = guid && (await isLoggedIn()) && (await currentToken())
    return token ? { guid, token } : undefined
  }

  /** For the start of a page that only members see; it sends everyone else away. */
  async function requireLogin() {
    if (!(await isLoggedIn())) return checkLogin()
    if (!(await storedGuid())) return alertToLogin()
  }

  /** The answer, or nothing when it refuses the token. That ends the login, unless it has a newer token by now. */
  async function unlessExpired<Answer extends { status?: number }>(token: string, request: Promise<Answer>) {
    const answer = await request
    if (answer.status !== 401) return answer
    if (!token || token === parseStored(await getMemberToken())) toFlightHome()
    return undefined
  }

  return { currentToken, currentLogin, requireLogin, unlessExpired }
}

/** The member of the pages, and that of the host where it owns the login. */
const currentGuids = () =>
  Promise.all([
    storedGuid(),
    memberSession()
      .guid()
      .catch(() => ''),
  ])

/**
 * For a page that is its member's alone: it closes when it shows to the next one, or after a logout. Other showings
 * call `listener`. Another window of the browser can have the next member too, so a form calls the returned function
 * before it spends or saves anything: it closes the page for the next member, and tells whether it did.
 */
export function closeForNextMember(close = usePage().jumpBack, listener?: () => unknown) {
  const owner = currentGuids()
  const { leave } = useLeaveOnce()

  async function closeIfNext(isShowing: boolean) {
    const [[stored, host], [storedNow, hostNow]] = [await owner, await currentGuids()]
    // A host without an answer tells of nobody else.
    const isNext = host && hostNow && hostNow !== host
    const isOver = isNext || (isShowing && stored && storedNow !== stored)
    if (isOver) leave(close)
    return Boolean(isOver)
  }

  onViewAppear(async () => (await closeIfNext(true)) || listener?.())
  return () => closeIfNext(false)
}

/**
 * For a form's requests. Without a token they still go out, and the gateway's refusal ends the login, unless the
 * token is only missing because its renewal got no answer.
 */
export function useAsMember() {
  const { getToken } = usePage()
  const { currentToken, unlessExpired } = useMemberLogin()
  // An expired token is renewed while the member types.
  currentToken().catch(() => undefined)
  const closeIfNext = closeForNextMember()

  return async <Answer extends { status?: number }>(request: (token: string) => Promise<Answer>) => {
    if (await closeIfNext()) return undefined
    let failedRenewal: unknown
    const token = (await getToken().catch((failure) => void (failedRenewal = failure))) || ''
    const answer = request(token)
    if (failedRenewal && (await answer).status === 401 && (await isLoggedIn())) throw failedRenewal
    return unlessExpired(token, answer)
  }
}
