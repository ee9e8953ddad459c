import type { Server } from 'node:http'
import type { Plugin, PreviewServer, ViteDevServer } from 'vite'

/** As long as a browser's addresses can be. Pages hand whole records to each other in theirs. */
const LONGEST_HEADERS = 2 * 1024 * 1024

function isReadable(address = '') {
  try {
    decodeURIComponent(new URL(address, 'http://localhost').pathname)
    return true
  } catch {
    return false
  }
}

/** Comes before all middleware, the server's own included, which ends the process on an address it can't read. */
function guard({ httpServer, middlewares }: ViteDevServer | PreviewServer) {
  const server = httpServer as (Server & { maxHeaderSize?: number }) | null
  if (!server) return
  // Node reads it for each connection, so it isn't too late.
  server.maxHeaderSize = LONGEST_HEADERS
  server.off('request', middlewares).on('request', (request, response) => {
    if (isReadable(request.url)) return middlewares(request, response)
    response.writeHead(400, { 'Content-Type': 'text/plain' }).end('The address is malformed.')
  })
}

export const requestGuard = (): Plugin => ({
  name: 'request-guard',
  configureServer: guard,
  configurePreviewServer: guard,
})
