/*
 * Builds the phone, serves it on the local machine and hands the tests its address and a Chromium
 * through `provide`, where `inject` finds them. The function it returns is the teardown, which
 * Vitest calls after the run.
 */
import { rmSync } from 'node:fs'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { build, preview } from 'vite'
import type { TestProject } from 'vitest/node'
import { provideChromium } from '../../scripts/prepare.mjs'

declare module 'vitest' {
  interface ProvidedContext {
    address: string
    chromium: string
  }
}

/** Builds the phone into a folder of its own and serves it while the browser tests run. */
export default async function serve(project: TestProject) {
  process.env.TEST_PAGES = '1'
  // The process id keeps runs at the same time out of each other's folder.
  const outDir = join('node_modules/.cache/phone', String(process.pid))
  await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
  const server = await preview({
    logLevel: 'warn',
    build: { outDir },
    preview: { port: 0, strictPort: false, host: '127.0.0.1' },
  })
  project.provide('chromium', await provideChromium())
  // Port 0 lets the system pick a free port, so the real one is known only once the server
  // listens.
  const { port } = server.httpServer.address() as AddressInfo
  project.provide('address', `http://127.0.0.1:${port}`)
  return async () => {
    await server.close()
    rmSync(outDir, { recursive: true, force: true })
  }
}
