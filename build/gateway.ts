/*
 * Gives the development and the preview server the same request handler, which differs only in how
 * it loads the gateway: through Vite's module graph for each request, or once at the start. Other
 * addresses pass on, and a failed load or answer becomes a JSON error.
 */
import { join, resolve } from 'node:path'
import { runnerImport, type Connect, type Plugin } from 'vite'
import type { answerRequest } from '../gateway'

type Gateway = { answerRequest: typeof answerRequest }

const ENTRY = join(resolve(import.meta.dirname, '..'), 'gateway/index.ts')

/** Answers below /gateway on the server's own port. */
export function sampleGateway(): Plugin {
  const serve =
    (load: () => Promise<Gateway>): Connect.NextHandleFunction =>
    async (request, response, next) => {
      if (!request.url?.startsWith('/gateway/')) return next()
      try {
        const { answerRequest } = await load()
        await answerRequest(request, response)
      } catch (failure) {
        console.error(failure)
        // Once headers are sent the status is fixed, and a second `writeHead` would throw.
        if (!response.headersSent) response.writeHead(500, { 'Content-Type': 'application/json' })
        response.end(JSON.stringify({ message: 'The sample gateway failed; its console says why.' }))
      }
    }

  return {
    name: 'sample-gateway',
    configureServer(server) {
      // Asking Vite at each request picks up edited gateway code without a restart.
      server.middlewares.use(serve(() => server.ssrLoadModule(ENTRY) as Promise<Gateway>))
    },
    configurePreviewServer(server) {
      const gateway = runnerImport<Gateway>(ENTRY)
      // Whoever asks first sees a failure of the start; until then it must not stop the server.
      gateway.catch(() => undefined)
      server.middlewares.use(serve(async () => (await gateway).module))
    },
  }
}
