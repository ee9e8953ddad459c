import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { answerRequest } from './index'

/** Serves the sample gateway for a test, on a port of its own. */
export async function startGateway() {
  const server = createServer((request, response) => void answerRequest(request, response))
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  const { port } = server.address() as AddressInfo
  return { address: `http://127.0.0.1:${port}/gateway`, stop: () => server.close() }
}
