import { randomUUID } from 'node:crypto'
import { expiredLogin, type GatewayRequest, type Handler } from '../service'
import { findMember, type Member } from './members'

const SECONDS = 7200
const HOST_TOKEN = /^host-session-(.+)-\d+$/

interface Login {
  member: Member
  /** The newest ones. */
  token: string
  refreshToken: string
  /** What they were given for. */
  usedRefreshToken?: string
  isOver?: boolean
}

const loginsByToken = new Map<string, { login: Login; expiresAt: number }>()
const loginsByRefreshToken = new Map<string, Login>()

function issue(login: Login) {
  const { member, token, refreshToken } = login
  loginsByToken.set(token, { login, expiresAt: Date.now() + SECONDS * 1000 })
  loginsByRefreshToken.set(refreshToken, login)
  return { token, guid: member.guid, expires_in: SECONDS, refresh_token: refreshToken }
}

const newTokens = () => ({ token: randomUUID(), refreshToken: randomUUID() })

export const openSession = (member: Member) => issue({ member, ...newTokens() })

/**
 * A refresh token that comes again brings the same session again: the first answer may be lost, and a late request
 * can even find the session in use. Once that has been renewed in turn, the old token may have been stolen, so it
 * ends the login altogether.
 */
export function renewSession(refreshToken: string) {
  const login = loginsByRefreshToken.get(refreshToken)
  if (!login || login.isOver) return undefined
  if (refreshToken === login.usedRefreshToken) return issue(login)
  if (refreshToken === login.refreshToken)
    return issue(Object.assign(login, newTokens(), { usedRefreshToken: refreshToken }))
  login.isOver = true
  return undefined
}

/** The member who sends a request, unless the login has expired. */
export function memberOf({ headers }: Pick<GatewayRequest, 'headers'>): Member | undefined {
  const token = headers.authorization?.replace(/^token /, '') ?? ''
  const hostGuid = HOST_TOKEN.exec(token)?.[1]
  if (hostGuid) return findMember(hostGuid)
  const known = loginsByToken.get(token)
  return known && !known.login.isOver && Date.now() < known.expiresAt ? known.login.member : undefined
}

/** Answers members who are logged in. A `{guid}` in the path must be their own. */
export const forMember =
  <Body = Record<string, unknown>>(
    answer: (member: Member, request: GatewayRequest<Body>) => unknown,
  ): Handler =>
  (request) => {
    const member = memberOf(request)
    const { guid = member?.guid } = request.params
    return member && guid === member.guid ? answer(member, request) : expiredLogin()
  }
