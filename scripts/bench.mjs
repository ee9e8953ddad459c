import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { build, preview } from 'vite'
import { benchResults } from './bench/results.mjs'
import { installPackages, provideChromium } from './prepare.mjs'

installPackages()
process.env.TEST_PAGES = '1'
const outDir = 'node_modules/.cache/bench'
await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
const server = await preview({
  logLevel: 'warn',
  build: { outDir },
  preview: { port: 0, strictPort: false, host: '127.0.0.1' },
})
const address = `http://127.0.0.1:${server.httpServer.address().port}`
const browser = await chromium.launch({ executablePath: provideChromium() })

const ROUNDS = 15
const median = (numbers) => [...numbers].sort((a, b) => a - b)[Math.floor(numbers.length / 2)]

/** Milliseconds from the call to the first drawn content of the page. */
const timeToOpen = (phone, page) =>
  phone.evaluate(
    (page) =>
      new Promise((resolve) => {
        const start = performance.now()
        window.host.start(page)
        const deadline = start + 10_000
        const look = () => {
          const frame = [...document.querySelectorAll('iframe.page')].at(-1)
          const isDrawn = frame?.contentDocument?.getElementById('root')?.firstElementChild
          if (isDrawn && frame.src === window.host.stack().at(-1)) resolve(performance.now() - start)
          else if (performance.now() > deadline) resolve(NaN)
          else requestAnimationFrame(look)
        }
        look()
      }),
    page,
  )

const phone = await browser.newPage({ viewport: { width: 375, height: 812 } })
await phone.goto(address)
const pages = process.argv.slice(2)
if (!pages.length) pages.push('flights', 'city', 'calendar', 'timelineStepOne', 'webview')

/** The plain Vue page is opened in turn with the others, so that both meet the same machine. */
const EMPTY = 'tests/empty'
const times = Object.fromEntries([EMPTY, ...pages].map((page) => [page, []]))
for (let round = 0; round <= ROUNDS; round += 1)
  for (const page of Object.keys(times)) {
    const milliseconds = await timeToOpen(phone, page)
    await phone.waitForTimeout(350)
    if (round > 0) times[page].push(milliseconds)
  }

/** Compressed bytes of the scripts and styles that the page's HTML names, with all that they import. */
async function loadedSize(page) {
  const loaded = new Set()
  const listen = (request) =>
    /\.(js|css)(\?|$)/.test(request.url()) && loaded.add(new URL(request.url()).pathname)
  const fresh = await (await browser.newContext()).newPage()
  await fresh.goto(address)
  fresh.on('request', listen)
  await timeToOpen(fresh, page)
  await fresh.waitForTimeout(200)
  await fresh.context().close()
  return [...loaded].reduce((sum, path) => sum + gzipSync(readFileSync(outDir + decodeURI(path))).length, 0)
}

const empty = median(times[EMPTY])
const rows = []
for (const page of Object.keys(times)) {
  const time = median(times[page])
  rows.push({
    page,
    'opens in ms': Math.round(time),
    'times the empty page': (time / empty).toFixed(2),
    'kB compressed': Math.round((await loadedSize(page)) / 1000),
  })
}
console.table(rows)
if (!process.argv[2]) console.table(await benchResults(browser, address))
await browser.close()
await server.close()
