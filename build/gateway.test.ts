import { createServer } from 'vite'
import { expect, it, onTestFinished } from 'vitest'

it('serves the gateway and the host’s sources side by side during development', async () => {
  const server = await createServer({
    logLevel: 'silent',
    optimizeDeps: { noDiscovery: true, include: [] },
    cacheDir: 'node_modules/.cache/development-test',
    server: { port: 0, strictPort: false, watch: null, ws: false, preTransformRequests: false },
  })
  onTestFinished(() => server.close())
  const address = (await server.listen()).resolvedUrls!.local[0]
  for (const path of ['gateway/world/hotel-cities.ts', 'gateway/api-hotel-management/getHotCitys'])
    expect(await (await fetch(address + path)).text()).toContain('广州')
}, 60_000)
