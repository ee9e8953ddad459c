/*
 * Sends raw HTTP requests to the server whose address Vitest injects, and checks how it answers
 * unusual paths, hosts and bodies. After each refusal the start page is requested again, to prove
 * that the process survived.
 */
import { request, type RequestOptions } from 'node:http'
import { expect, inject, it } from 'vitest'

/** Sends the path as it stands, which `fetch` would not. */
const send = (options: RequestOptions, body?: string) =>
  new Promise<{ status?: number; text: string }>((resolve, reject) => {
    const { hostname, port } = new URL(inject('address'))
    request({ hostname, port, ...options }, async (response) => {
      // Resolves only once the whole body has been read.
      resolve({ status: response.statusCode, text: (await response.toArray()).join('') })
    })
      .on('error', reject)
      .end(body)
  })

const post = { method: 'POST', path: '/gateway/api-data-service/data/find-hot' }

// The address counts towards Node's limit for headers, 16 KB by default, so the server must allow
// far more.
it('takes addresses with the records of a large party', async () => {
  expect((await send({ path: `/?passengers=${'x'.repeat(1_000_000)}` })).status).toBe(200)
})

it.each([
  ['an address that is none', 400, { path: 'http://[/x' }, undefined],
  ['a broken percent code', 400, { path: '/gateway/%' }, undefined],
  ['a broken percent code in a page', 400, { path: '/flight-app/%E0' }, undefined],
  ['a service without a name', 404, { path: '/gateway//' }, undefined],
  ['the name of another server', 403, { path: '/gateway/', headers: { host: 'evil.example' } }, undefined],
  ['a body that is no record', 400, post, 'null'],
  ['a body of 3 MB', 413, post, JSON.stringify({ text: 'x'.repeat(3_000_000) })],
])('refuses %s with %i, without a trace, and goes on', async (_, status, options, body) => {
  const answer = await send(options, body)
  expect(answer.status).toBe(status)
  // Matches the paths and line numbers of a stack trace.
  expect(answer.text).not.toMatch(/node_modules|\.ts:\d/)
  expect((await send({ path: '/' })).status).toBe(200)
})
