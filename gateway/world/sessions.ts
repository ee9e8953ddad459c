import { randomUUID } from 'node:crypto'
import { expiredLogin, type GatewayRequest, type Handler } from '../service'
import { findMember, type Member } from './members'

const SECONDS = 7200
const HOST_TOKEN = /^host-session-(.+)-\d+$/

interface Login {
  member: Member
  /** The newest one, which alone still works. */
  refreshToken: string
  isOver?: boolean
}

const loginsByToken = new Map<string, { login: Login; expiresAt: number }>()
const loginsByRefreshToken = new Map<string, Login>()

function issue(login: Login) {
  const token = randomUUID()
  login.refreshToken = randomUUID()
  loginsByToken.set(token, { login, expiresAt: Date.now() + SECONDS * 1000 })
  loginsByRefreshToken.set(login.refreshToken, login)
  return { token, guid: login.member.guid, expires_in: SECONDS, refresh_token: login.refreshToken }
}

export const openSession = (member: Member) => issue({ member, refreshToken: '' })

/** A refresh token works once. Who sends it again may have stolen it, so that ends the login altogether. */
export function renewSession(refreshToken: string) {
  const login = loginsByRefreshToken.get(refreshToken)
  if (!login || login.isOver) return undefined
  if (login.refreshToken === refreshToken) return issue(login)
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
