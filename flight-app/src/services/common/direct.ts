import type { FetchRequest } from '@engine/stream'
import { exchange, requestToken, type HeaderRecord } from '../../utils/modules/stream'
import { clientKind, withHostHeaders } from './headers'

export const ANSWER_LIMIT = 15_000
/** A late answer can still tell of a new session. */
const ENGINE_LIMIT = 30_000

interface DirectRequest extends Pick<FetchRequest, 'url' | 'body'> {
  method?: 'GET' | 'POST'
  headers: HeaderRecord
  /** What the host makes the request token over. */
  tokenSubject: unknown
}

/** For the clients that judge status and result codes themselves. The host's headers win over theirs. */
export async function sendDirectly({ method = 'POST', url, body, headers, tokenSubject }: DirectRequest) {
  const wToken = (await requestToken(tokenSubject)) ?? ''
  return exchange({
    method,
    url,
    body,
    headers: withHostHeaders({ ...headers, 'zyvra-client': clientKind, wToken }),
    type: 'json',
    timeout: ENGINE_LIMIT,
  })
}
