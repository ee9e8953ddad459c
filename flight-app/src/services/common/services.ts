import { stream } from '@engine/stream'
import { Stream, type HeaderRecord } from '@flight/utils/modules/stream'
import { parseStored } from '@toolkit/stored-record'
import { getMemberGuid } from '../localstorage/session'
import { clientKind, isWeb, withHostHeaders } from './headers'
import { joined } from './joined'
import { validNetwork } from './network'
import { isMainApp, memberSession, NO_TOKEN } from './session'

export { stream }

/** What every answer can carry beside its data. */
export interface Outcome {
  /** 401 for an expired login. */
  status?: number
  resultCode?: number
  promptMessage?: string
  errorDescription?: string
  generalDescription?: string
  message?: string
  msg?: string
}

/**
 * What a request completes with. After an expired login that can also be the failure of its second attempt, so
 * all data may be missing: look at `status` and `resultCode` before you read it.
 */
export type Answer<Data> = Data extends readonly unknown[]
  ? Data | (Outcome & { length?: undefined })
  : Partial<Data> & Outcome

export type ExtraHeaders = Record<string, string | number | boolean | null | undefined>

type AddressBuilder = (guid: string, ...ids: (string | number)[]) => string

interface Call {
  method: 'get' | 'post' | 'delete'
  url: string
  /** JSON text. */
  body?: string
  needsToken?: boolean
  headers?: ExtraHeaders
  /** Where the caller knows it already. */
  guid?: string
}

const contentTypes = {
  get: 'application/json',
  post: 'application/json',
  delete: 'text/plain; charset=UTF-8',
}

const transport = new Stream()

/** How often this page has renewed the member's session. */
let renewals = 0

const renewSession = joined(async () => {
  await memberSession().renew()
  renewals += 1
})

async function buildHeaders({ method, needsToken, headers: extra = {}, guid }: Call): Promise<HeaderRecord> {
  const headers = withHostHeaders({
    'Content-Type': contentTypes[method],
    'zyvra-client': isWeb ? 'ios_native' : clientKind,
    ...Object.fromEntries(Object.entries(extra).map(([name, value]) => [name, value ? String(value) : ''])),
  })
  if (!needsToken) return headers
  const session = memberSession()
  headers.authorization = `token ${await session.token()}`
  headers.guid = guid ?? (await session.guid())
  return headers
}

/** Nothing may come between the two steps, or the request takes another one's headers. */
function transmit({ method, url, body }: Call, headers: HeaderRecord) {
  transport.setHeaders(headers)
  return method === 'post' ? transport.post(url, body!) : transport[method](url)
}

const isExpiredLogin = (failure: unknown) => (failure as Outcome | undefined)?.status === 401

async function send<Data>(call: Call): Promise<Answer<Data>> {
  if (!(await validNetwork(true))) throw 'network_err'
  const renewalsBefore = renewals
  const headers = await buildHeaders(call).catch(() => {
    throw `${call.method}_error`
  })
  const answer = await transmit(call, headers).catch((failure) => {
    if (!isExpiredLogin(failure)) throw failure
    return sendAgain(call, failure, renewalsBefore)
  })
  return answer as Answer<Data>
}

/** Completes also when it is refused again: callers learn from the answer whether the login is still expired. */
async function sendAgain(call: Call, firstFailure: unknown, renewalsBefore: number): Promise<unknown> {
  let headers: HeaderRecord
  try {
    // Another request may have renewed the session since this one went out.
    if (renewals === renewalsBefore) await renewSession()
    headers = await buildHeaders(call)
  } catch (failure) {
    if (failure === NO_TOKEN) return firstFailure
    // Nobody answers the renewal, which ends no login.
    throw 'network_err'
  }
  return transmit(call, headers).catch((failure) => failure)
}

export const get = <Data>(url: string, needsToken = false, headers?: ExtraHeaders) =>
  send<Data>({ method: 'get', url, needsToken, headers })

export const post = <Data>(url: string, request: unknown, needsToken = false, headers?: ExtraHeaders) =>
  send<Data>({ method: 'post', url, body: JSON.stringify(request), needsToken, headers })

export const delet = <Data>(url: string, needsToken = false) =>
  send<Data>({ method: 'delete', url, needsToken })

/** The member's guid as JSON text. In the flight edition a visitor has the empty text. */
export async function getGuid(): Promise<string> {
  if (!isMainApp()) {
    const text = await getMemberGuid()
    return parseStored(text) ? text : ''
  }
  const guid = await memberSession()
    .guid()
    .catch(() => '')
  if (!guid) throw 'get_guid_error'
  return JSON.stringify(guid)
}

/** Calls below the member's own path, which a visitor does not have. */
async function sendForMember<Data>(
  call: Pick<Call, 'method' | 'body'>,
  failure: string,
  buildAddress: AddressBuilder,
  ids: (string | number)[],
) {
  const guid = parseStored<string>(await getGuid().catch(() => ''))
  if (!guid) throw failure
  return send<Data>({ ...call, url: buildAddress(guid, ...ids), needsToken: true, guid })
}

export const getNeedGuid = <Data>(buildAddress: AddressBuilder, ...ids: (string | number)[]) =>
  sendForMember<Data>({ method: 'get' }, 'get_guid_error', buildAddress, ids)

export const postNeedGuid = <Data>(
  buildAddress: AddressBuilder,
  request: unknown,
  ...ids: (string | number)[]
) => sendForMember<Data>({ method: 'post', body: JSON.stringify(request) }, 'post_error', buildAddress, ids)

export const deletNeedGuid = <Data>(buildAddress: AddressBuilder, ...ids: (string | number)[]) =>
  sendForMember<Data>({ method: 'delete' }, 'delete_error', buildAddress, ids)

/** For services outside the gateway, which must not see the headers of the member's calls. */
export async function rapApiProxy({ type, url, req }: { type: string; url: string; req?: unknown }) {
  transport.setHeaders({})
  if (type === 'GET') return transport.get(url)
  if (type === 'POST') return transport.post(url, JSON.stringify(req))
  throw '暂未支持该请求类型'
}
