import type { FetchRequest, FetchResponse } from '@engine/stream'
import { exchange, requestToken, within, type HeaderRecord } from '@flight/utils/modules/stream'
import { clientKind, withHostHeaders } from './headers'

const ANSWER_LIMIT = 15_000
/** A late answer can still tell of a new session. */
const ENGINE_LIMIT = 30_000

interface DirectRequest extends Pick<FetchRequest, 'url' | 'body'> {
  method?: 'GET' | 'POST'
  headers: HeaderRecord
  /** What the host makes the request token over, if not the body's text. */
  tokenSubject?: unknown
}

/** For the clients that judge status and result codes themselves. The host's headers win over theirs. */
async function prepare({ method = 'POST', url, body, headers, tokenSubject = body }: DirectRequest) {
  const wToken = (await requestToken(tokenSubject)) ?? ''
  return {
    method,
    url,
    body,
    headers: withHostHeaders({ ...headers, 'zyvra-client': clientKind, wToken }),
    type: 'json',
    timeout: ENGINE_LIMIT,
  } satisfies FetchRequest
}

export const sendDirectly = async (request: DirectRequest) => exchange(await prepare(request))

/** Fails when no answer comes in time. What is made of it still happens, so that a late login counts. */
export async function sendInTime<Result>(
  request: DirectRequest,
  take: (response: FetchResponse) => Result | Promise<Result>,
): Promise<Result> {
  const prepared = await prepare(request)
  return within(ANSWER_LIMIT, { obj: '', msg: 'member_timeout' }, async () => take(await exchange(prepared)))
}
