import { member } from '@flight/api'
import { parseStored } from '@toolkit/stored-record'
import { getMemberRefreshToken, getMemberToken } from '../localstorage/session'
import { judge, rejected, transmit } from './request'
import { beginRefresh, type RenewedSession } from './session'

type Refresh = Promise<Partial<RenewedSession> & { status?: number }>

const running = new Map<string, Refresh>()

/** Pages share the session, so only one of them renews it at a time, where the browser can tell them apart. */
async function inTurn(work: () => Refresh): Refresh {
  const locks = globalThis.navigator?.locks
  return locks ? locks.request('member-session', work) : Promise.resolve().then(work)
}

/**
 * Exchanges a refresh token for a new session. It works once, and the gateway may log out whoever sends it again:
 * so all who ask at the same moment share one exchange.
 */
export function refreshToken(token: string): Refresh {
  let refresh = running.get(token)
  if (!refresh) {
    refresh = inTurn(() => renew(token)).finally(() => running.delete(token))
    running.set(token, refresh)
  }
  return refresh
}

async function renew(token: string): Refresh {
  const stored = await getMemberRefreshToken()
  const current = parseStored(stored)
  // The member has logged out.
  if (current === '') return { status: 401 }
  // Another page was faster.
  if (current && current !== token) return { token: parseStored(await getMemberToken()) ?? undefined }

  const refresh = beginRefresh(stored)
  const request = { url: member.refreshToken, body: { refreshToken: token } }
  return transmit('refreshToken', request, async (response) => {
    try {
      const { data } = judge<{ data?: RenewedSession }>('refreshToken', response)
      if (!data?.token) throw rejected('network_err')
      await refresh.succeed(data)
      return data
    } catch (failure) {
      // Without an answer nobody has refused the session.
      if (response.status) await refresh.fail()
      if (response.status === 401) return response
      throw failure
    }
  })
}
