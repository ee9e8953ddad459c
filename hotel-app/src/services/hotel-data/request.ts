import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { stream, type FetchRequest, type FetchResponse } from '@engine/stream'
import { newApiGatewayHost } from '@hotel/constants/constants'
import { askHost } from '@toolkit/ask-host'
import { numberCode } from '@toolkit/result-code'
import { parseStored, storedRecord } from '@toolkit/stored-record'

type HeaderRecord = Record<string, string>

export interface Call {
  /** With its query, and every value in it encoded. */
  path: string
  base?: string
  /** Without one, a call with a body is a POST. */
  method?: FetchRequest['method']
  body?: object
  /** On top of the host's. */
  headers?: HeaderRecord
  /** The header that names the page's member. */
  memberHeader?: 'guid' | 'X-Authenticated-Userid'
  /** Leaves out the kind of client. */
  hidesClient?: boolean
  /** What the host makes the request token over, when not the body; null for no token. */
  tokenOver?: string | null
  isTracked?: boolean
  /** An expired one is refreshed once. */
  memberToken?: string
  type?: FetchRequest['type']
  timeout?: number
}

/** Names what renders the screens. */
const SCRIPT_ENGINE = 'vue'
const PLATFORM_WORDS: Record<string, string> = { Web: 'pc', android: 'android' }

/** Also for calls that name no limit: no screen waits for ever. */
const USUAL_TIMEOUT = 30_000
const UNAUTHORIZED = 401

let hostHeaders: HeaderRecord = {}
let memberId = ''

hostModule('nativeModule').getHeaderInfo?.((headers) => (hostHeaders = headers ?? {}))
hostModule('memberModule').isLogin?.((login) => (memberId ||= login?.guid ?? ''))

/** Empty for a visitor, and until the host has answered. */
export const currentMemberId = () => memberId
export const setMemberId = (guid: string) => (memberId = guid)

/** How the gateway knows the kind of client that calls. */
export const clientKind = () => `${PLATFORM_WORDS[environment().platform] ?? 'ios'}_${SCRIPT_ENGINE}`

/** For addresses: every value that is put in is encoded. */
export const encoded = (texts: TemplateStringsArray, ...values: unknown[]) =>
  String.raw(texts, ...values.map((value) => encodeURIComponent(String(value ?? ''))))

/** A POST that names the visit and the page's member. */
export const tracked = (path: string, body: object): Call => ({
  path,
  body,
  isTracked: true,
  memberHeader: 'guid',
})

/** The empty text when none is stored. */
export async function trackingId() {
  const id = parseStored(await storedRecord<unknown>('uuid').get())
  return typeof id === 'string' ? id : ''
}

export const exchange = (request: FetchRequest) =>
  new Promise<FetchResponse>((resolve) => stream.fetch({ timeout: USUAL_TIMEOUT, ...request }, resolve))

/** Names of headers are equal in any case; the engine would join the values of two spellings. */
function overHostHeaders(own: HeaderRecord) {
  const ownNames = Object.keys(own).map((name) => name.toLowerCase())
  const others = Object.entries(hostHeaders).filter(([name]) => !ownNames.includes(name.toLowerCase()))
  return { ...Object.fromEntries(others), ...own }
}

/** The answer to a call, whatever became of it. */
export async function send(call: Call): Promise<FetchResponse> {
  const body = call.body && JSON.stringify(call.body)
  const { tokenOver = body ?? '', memberToken } = call
  const own: HeaderRecord = body ? { 'Content-Type': 'application/json' } : {}
  if (tokenOver !== null) own.wToken = (await askHost('nativeModule', 'getWToken', tokenOver)) ?? ''
  if (call.isTracked) own.trackingId = await trackingId()
  if (!call.hidesClient) own['zyvra-client'] = clientKind()
  if (call.memberHeader) own[call.memberHeader] = memberId
  if (memberToken !== undefined) own.authorization = `token ${memberToken}`

  const request: FetchRequest = {
    method: call.method ?? (body ? 'POST' : 'GET'),
    url: (call.base ?? newApiGatewayHost) + call.path,
    headers: overHostHeaders({ ...own, ...call.headers }),
    body,
    type: call.type ?? 'json',
    timeout: call.timeout ?? USUAL_TIMEOUT,
  }
  const response = await exchange(request)
  if (response.status !== UNAUTHORIZED || memberToken === undefined) return response

  const refreshed = await askHost('memberModule', 'refreshToken')
  if (!refreshed?.token) return response
  return exchange({ ...request, headers: { ...request.headers, authorization: `token ${refreshed.token}` } })
}

/** The body of a successful answer. Fails with `failure`, or without one with the body of the failed answer. */
export async function ask<Answer extends object>(call: Call, failure?: string): Promise<Answer> {
  const { ok, data } = await send(call)
  if (!ok) throw failure ?? data
  // Not every success has a body; its callers find no code in it then.
  const answer = (data ?? {}) as Answer
  numberCode(answer)
  return answer
}

/** Whether a member's call has failed because the login has expired. */
export const isExpiredLogin = (failure: unknown) =>
  (failure as { error?: unknown } | null | undefined)?.error === 'invalid_token'
