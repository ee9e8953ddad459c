/*
 * Answers a request to the sample gateway in a fixed order: a GET may be met by a file from the
 * content folder, and otherwise the body is read and the routes are tried. The route table is
 * built once, when the module loads, from the routes that the service modules export. Handlers
 * with a matching method and path are asked in table order until one answers with something other
 * than NOT_MINE. Returned values and thrown HttpAnswers both leave through send.
 */
import { createReadStream, statSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname, join, normalize, resolve, sep } from 'node:path'
import { HttpAnswer, NOT_MINE, type GatewayRequest, type Handler, type Routes } from './service'

const services = import.meta.glob<Routes>(['./services/*.ts', '!./services/*.test.ts'], {
  eager: true,
  import: 'routes',
})

interface Route {
  method: string
  pattern: RegExp
  names: string[]
  handler: Handler
}

/**
 * Braces are left out on purpose, because the parameter names in them must still be found after
 * escaping.
 */
const escape = (text: string) => text.replace(/[.*+?^$()|[\]\\]/g, '\\$&')

const routes: Route[] = Object.values(services)
  .flatMap((service) => Object.entries(service ?? {}))
  .map(([route, handler]) => {
    // A key such as "GET /orders/{orderId}" splits at its space and gives the pattern
    // ^/orders/([^/]+)$ with the names ["orderId"]. A parameter therefore spans one path segment
    // and is never empty.
    const [method = '', path = ''] = route.split(' ')
    return {
      method,
      pattern: new RegExp(`^${escape(path).replace(/\{\w+\}/g, '([^/]+)')}$`),
      names: [...path.matchAll(/\{(\w+)\}/g)].map(([, name]) => name!),
      handler,
    }
  })

const CONTENT = resolve(import.meta.dirname, 'content')
const CONTENT_TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.jpg': 'image/jpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
}

function sendFile(path: string, response: ServerResponse) {
  // Dots in the path are resolved before the folder check below. The separator in that check keeps
  // out a sibling folder whose name merely begins with "content".
  const file = normalize(join(CONTENT, path))
  const type = CONTENT_TYPES[extname(file)]
  // The zero character is ruled out first because statSync throws on it, even when told not to
  // throw for a missing file. A false result lets the request go on to the routes.
  if (
    file.includes('\0') ||
    !file.startsWith(CONTENT + sep) ||
    !type ||
    !statSync(file, { throwIfNoEntry: false })?.isFile()
  )
    return false
  response.writeHead(200, { 'Content-Type': type, 'Cache-Control': 'max-age=3600' })
  createReadStream(file).pipe(response)
  return true
}

const MOST_BODY_BYTES = 2_000_000

async function readBody(request: IncomingMessage) {
  const parts: Buffer[] = []
  let size = 0
  // What is too much is still read, and dropped: a sender that is cut off would never see the answer.
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length
    if (size <= MOST_BODY_BYTES) parts.push(part)
  }
  if (size > MOST_BODY_BYTES) return new HttpAnswer(413, { message: 'The body is too large.' })
  const data = Buffer.concat(parts)
  if (request.headers['content-type']?.startsWith('image/')) return data
  if (!data.length) return {}
  try {
    // A body of null parses without an error, so it is turned into a 400 here; handlers read
    // fields from the body at once.
    return JSON.parse(data.toString()) ?? new HttpAnswer(400, { message: 'The body is no record.' })
  } catch {
    return new HttpAnswer(400, { message: 'The body is not JSON.' })
  }
}

function send(response: ServerResponse, answer: unknown) {
  const { status, body, contentType } = answer instanceof HttpAnswer ? answer : new HttpAnswer(200, answer)
  response.writeHead(status, { 'Content-Type': contentType })
  response.end(contentType === 'application/json' ? JSON.stringify(body ?? {}) : body)
}

async function answer(method: string, path: string, details: Omit<GatewayRequest, 'params'>) {
  for (const route of routes) {
    // This is false for another method and null for another path, and both skip the route.
    const values = route.method === method && route.pattern.exec(path)
    if (!values) continue
    const params = Object.fromEntries(
      route.names.map((name, index) => [name, decodeURIComponent(values[index + 1]!)]),
    )
    const answered = await route.handler({ ...details, params })
    if (answered !== NOT_MINE) return answered
  }
  return new HttpAnswer(404, { message: `No service of the sample gateway answers ${method} ${path}` })
}

/** A handler can throw its answer from deep within. */
function refusalOf(failure: unknown) {
  if (failure instanceof HttpAnswer) return failure
  throw failure
}

export async function answerRequest(request: IncomingMessage, response: ServerResponse) {
  const { pathname: address, searchParams } = new URL(request.url!, 'http://gateway')
  const pathname = address.replace(/^\/gateway/, '')
  // Files come before the body is read, and a GET that matches no file falls through to the
  // handlers.
  if (request.method === 'GET' && sendFile(decodeURIComponent(pathname), response)) return

  const body = await readBody(request)
  if (body instanceof HttpAnswer) return send(response, body)
  const headers = request.headers as GatewayRequest['headers']
  const details = { query: searchParams, headers, body }
  // An HttpAnswer thrown by a handler is sent like a returned one, while other errors reject this
  // call and are left to the caller.
  send(response, await answer(request.method!, pathname, details).catch(refusalOf))
}
