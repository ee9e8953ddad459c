import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import type { MemberModule } from '@engine/host-modules'
import { parseStored, type StoredText } from '@toolkit/stored-record'
import {
  getMemberExpires,
  getMemberGuid,
  getMemberLogined,
  getMemberRefreshToken,
  getMemberToken,
} from '../localstorage/session'
import { refreshToken } from '../member/refresh'

/** Where a request finds the member. Each value fails when there is none. */
interface MemberSession {
  token(): Promise<string>
  guid(): Promise<string>
  /** Also completes when the gateway refuses; the next request then meets an expired login again. */
  renew(): Promise<unknown>
}

export const NO_TOKEN = 'get_token_error'

const askHost = <Method extends keyof MemberModule>(method: Method) =>
  new Promise<Parameters<Parameters<NonNullable<MemberModule[Method]>>[0]>[0]>((resolve, reject) => {
    const ask = hostModule('memberModule')[method] as ((callback: typeof resolve) => void) | undefined
    if (ask) ask(resolve)
    else reject(NO_TOKEN)
  })

/** The main app keeps the member's session itself. */
const hostSession: MemberSession = {
  token: async () => (await askHost('getToken'))?.token ?? '',
  guid: async () => (await askHost('isLogin'))?.guid ?? '',
  renew: () => askHost('refreshToken'),
}

/** After a logout the stored texts are empty, which is as good as nothing. */
async function stored<Value>(get: () => Promise<StoredText<Value>>): Promise<Value> {
  const value = parseStored(await get())
  if (value === null || value === '') throw NO_TOKEN
  return value
}

/** Empty after a refusal, so that the gateway refuses the request as well: its answer tells of the ended login. */
async function renewedToken(): Promise<string> {
  const refresh = await stored(getMemberRefreshToken)
  try {
    return (await refreshToken(refresh)).token ?? ''
  } catch (failure) {
    if (parseStored(await getMemberLogined()) === 'false') return ''
    throw failure
  }
}

/** In the flight edition the pages keep the session in the phone's storage. */
const storedSession: MemberSession = {
  async token() {
    const expires = Number(await stored(getMemberExpires))
    if (Number.isNaN(expires)) throw NO_TOKEN
    return Date.now() < expires ? stored(getMemberToken) : renewedToken()
  },
  guid: () => stored(getMemberGuid),
  renew: renewedToken,
}

export const isMainApp = () => environment().appName.toLowerCase() === 'zyvra'

export const memberSession = (): MemberSession => (isMainApp() ? hostSession : storedSession)
