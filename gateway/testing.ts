import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { answerRequest } from './index'

type Listener = (request: IncomingMessage, response: ServerResponse) => unknown

declare global {
  /** There in tests that ask for its environment. */
  var happyDOM: { settings: { fetch: { disableSameOriginPolicy: boolean } } } | undefined
}

/** Answers all requests of a test over HTTP until it is stopped: as the sample gateway does, or in its own way. */
export async function startGateway(listener: Listener = answerRequest) {
  const server = createServer(async (request, response) => {
    try {
      await listener(request, response)
    } catch (failure) {
      response.writeHead(500).end(String(failure))
    }
  })
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`

  const { fetch, happyDOM } = globalThis
  if (happyDOM) happyDOM.settings.fetch.disableSameOriginPolicy = true
  globalThis.fetch = (address, options) =>
    fetch(String(address).replace(/^https?:\/\/[^/]+/, origin), options)

  return {
    origin,
    /** Asks as a member who is logged in with the host; with a body it is a POST. */
    async askAs(guid: string, path: string, body?: object) {
      const response = await globalThis.fetch(`${origin}/gateway${path}`, {
        method: body ? 'POST' : 'GET',
        headers: { authorization: `token host-session-${guid}-1` },
        body: JSON.stringify(body),
      })
      return response.json()
    },
    stop() {
      globalThis.fetch = fetch
      server.close()
      server.closeAllConnections()
    },
  }
}
