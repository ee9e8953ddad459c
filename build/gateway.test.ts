/*
 * Starts a development server on a free port and checks over real HTTP that a broken query still
 * gets the page, and that the gateway answers on the same port.
 */
import { createServer } from 'vite'
import { expect, it, onTestFinished } from 'vitest'

it('serves the phone and the gateway during development, whatever the query', async () => {
  const server = await createServer({
    logLevel: 'silent',
    optimizeDeps: { noDiscovery: true, include: [] },
    cacheDir: 'node_modules/.cache/development-test',
    server: { port: 0, strictPort: false, watch: null, ws: false, preTransformRequests: false },
  })
  onTestFinished(() => server.close())
  const address = (await server.listen()).resolvedUrls!.local[0]
  // `%zz` is no valid percent escape, so decoding the whole address would throw.
  expect((await fetch(`${address}?q=%zz`)).status).toBe(200)
  const cities = await fetch(`${address}gateway/api-hotel-management/getHotCitys`)
  expect(await cities.text()).toContain('广州')
}, 60_000)
