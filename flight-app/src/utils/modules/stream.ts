import { stream, type FetchRequest, type FetchResponse } from '@engine/stream'
import { askHost } from '@toolkit/ask-host'
import { deletionAnswer } from '@toolkit/deletion'
import { numberCode } from '@toolkit/result-code'

const TIME_LIMIT = 60_000

export type HeaderRecord = Record<string, string>

/** A request that ran out of time. */
export interface TimeoutFailure {
  obj: ''
  /** No catalogue has a text for it. */
  msg: 'timeout'
}

type Method = FetchRequest['method']

/** Which result codes count as an answer; with any other the gateway refuses. */
const isAccepted: Record<Method, (code: number) => boolean> = {
  GET: (code) => (code >= 200 && code <= 300) || [418, 509].includes(code),
  POST: (code) => (code >= 200 && code <= 300) || [414, 418, 420, 509].includes(code),
  DELETE: (code) => code === 200,
}

/**
 * Sends the requests of a page. They fail with the gateway's answer when it refuses, with the engine's response
 * when the exchange itself went wrong, or with a `TimeoutFailure`.
 */
export class Stream {
  private readonly options = {
    type: 'json' as FetchRequest['type'],
    timeout: TIME_LIMIT,
    headers: {} as HeaderRecord,
  }

  /** For the requests that start from now on. */
  setHeaders(headers: HeaderRecord) {
    this.options.headers = headers
  }

  setResponseType(type: FetchRequest['type']) {
    this.options.type = type
  }

  get = (url: string) => this.send({ method: 'GET', url })
  post = (url: string, data: string) => this.send({ method: 'POST', url, body: data })
  delete = (url: string) => this.send({ method: 'DELETE', url })

  private async send(target: Pick<FetchRequest, 'method' | 'url' | 'body'>): Promise<unknown> {
    const headers = { ...this.options.headers }
    const request = { ...this.options, ...target, headers }
    const token = await requestToken(target.body)
    if (token !== undefined) headers.wToken = token

    const failure: TimeoutFailure = { obj: '', msg: 'timeout' }
    return accept(target.method, await within(TIME_LIMIT, failure, () => exchange(request)))
  }
}

function accept(method: Method, response: FetchResponse) {
  const body = method === 'DELETE' ? deletionAnswer(response) : response.data
  const answer = body as { resultCode?: string | number } | null | undefined
  if (!response.ok || typeof answer !== 'object' || answer === null) throw response
  const code = numberCode(answer)
  if (code !== undefined && !isAccepted[method](code)) throw answer
  return answer
}

/** What the host makes over a request for the gateway to check; nothing from a host that makes none. */
export function requestToken(subject: unknown): Promise<string | undefined> {
  return askHost('nativeModule', 'getWToken', subject)
}

export const exchange = (request: FetchRequest): Promise<FetchResponse> =>
  new Promise((resolve) => stream.fetch(request, resolve))

/** Fails when the work takes longer. The work itself goes on. */
export function within<Result>(
  milliseconds: number,
  failure: unknown,
  work: () => Promise<Result>,
): Promise<Result> {
  let timer: ReturnType<typeof setTimeout>
  const limit = new Promise<never>((_, reject) => (timer = setTimeout(() => reject(failure), milliseconds)))
  return Promise.race([work(), limit]).finally(() => clearTimeout(timer))
}
