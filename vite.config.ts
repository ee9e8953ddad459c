import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vitest/config'
import { sampleGateway } from './build/gateway.ts'
import { pageBundles } from './build/pages.ts'
import { requestGuard } from './build/request-guard.ts'

// The sample tokens log in as anyone, so only this machine is served unless LISTEN names another address.
const server = {
  host: process.env.LISTEN || 'localhost',
  port: Number(process.env.PORT || 8080),
  strictPort: true,
}

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  appType: 'mpa',
  plugins: [vue(), pageBundles(), sampleGateway(), requestGuard()],
  resolve: {
    alias: {
      '@engine': folder('engine'),
      '@toolkit': folder('toolkit'),
      '@flight': folder('flight-app/src'),
      '@hotel': folder('hotel-app/src'),
    },
  },
  optimizeDeps: { include: ['vue', 'pinia', 'leaflet'] },
  server,
  preview: server,
  build: {
    outDir: process.env.OUT_DIR || 'dist',
    emptyOutDir: true,
    target: 'es2022',
    modulePreload: { polyfill: false },
    reportCompressedSize: false,
    chunkSizeWarningLimit: 1000,
    rolldownOptions: { checks: { pluginTimings: false } },
  },
  test: {
    silent: 'passed-only',
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          // The first search of a gateway test works out a whole timetable, on a machine that may be busy.
          testTimeout: 20_000,
          // Newer releases of Node.js have a `localStorage` of their own, which takes the place of the test page's.
          execArgv: 'localStorage' in globalThis ? ['--no-experimental-webstorage'] : [],
          include: ['{engine,toolkit,host,gateway,build,flight-app,hotel-app,artwork}/**/*.test.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          globalSetup: 'tests/support/serve.ts',
          testTimeout: 30_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 10_000 } },
          // After the quick tests, which use all workers.
          sequence: { groupOrder: 1 },
          maxWorkers: Number(process.env.BROWSERS || 4),
        },
      },
    ],
  },
})
