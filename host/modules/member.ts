/*
 * Answers the pages' questions about the login from the host's session. For a member, refreshToken
 * raises the token's number first, so the answer differs from the token before.
 */
import type { MemberModule } from '@engine/host-modules'
import { loginRecord, session } from '../member'

export const memberModule: Required<MemberModule> = {
  getToken: (callback) => callback({ token: session.token }),
  isLogin: (callback) => callback(loginRecord()),
  refreshToken: (callback) => callback({ token: session.refresh() }),
}
