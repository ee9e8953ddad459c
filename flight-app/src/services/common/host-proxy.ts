import { hostModule } from '@engine/host-module'
import type { ApiModule } from '@engine/host-modules'
import { settings } from '@flight/constants/settings'
import { askHost } from '@toolkit/ask-host'
import { numberCode } from '@toolkit/result-code'
import { parseStored } from '../localstorage'
import type { Answer, Outcome } from './services'

export type ProxyMethod = keyof ApiModule

/** `status` is the HTTP status, and missing when the host does not offer the method. */
export interface ProxyFailure {
  status?: number
}

/** The host's own status for a request that found no network. */
export const NO_NETWORK = 800

/** Hosts differ in the word that some of the names begin with. */
const nameInHost = (method: ProxyMethod) =>
  method.replace(/^script/, settings.hostMethodPrefix) as ProxyMethod

export const hasProxy = (method: ProxyMethod) => !!hostModule('apiModule')[nameInHost(method)]

/**
 * Lets the host send a request; a text goes out as it is. Completes with the gateway's answer, also with a refusal,
 * and fails with a `ProxyFailure` when there is no answer that could be read.
 */
export async function askProxy<Data>(method: ProxyMethod, request: object | string): Promise<Answer<Data>> {
  const text = typeof request === 'string' ? request : JSON.stringify(request)
  const { status, result = '' } = (await askHost('apiModule', nameInHost(method), text)) ?? {}
  const answer = status === 200 ? parseStored<Outcome>(result) : null
  if (typeof answer !== 'object' || answer === null) throw { status } satisfies ProxyFailure
  numberCode(answer)
  return answer as Answer<Data>
}

/** Through the host where it offers the method, and otherwise through the client. */
export function sendEitherWay<Request extends object, Result>(
  method: ProxyMethod,
  client: (request: Request) => Promise<Result>,
  request: Request,
) {
  return hasProxy(method) ? (askProxy(method, request) as Promise<Result>) : client(request)
}
