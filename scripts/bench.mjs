/*
 * Measures how long the pages take to open and how much script and style they load, with a page of
 * Vue alone as the yardstick. It builds both, serves them from a local preview, opens them in
 * Chromium and prints tables. Page keys on the command line limit the run to those pages; without
 * them the comparison of the results lists is run too. A page above its size limit makes the
 * process fail.
 */
import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { gzipSync } from 'node:zlib'
import { chromium } from 'playwright-core'
import { build, preview } from 'vite'
import { benchHotelList } from './bench/hotel-list.mjs'
import { benchPassengerTap } from './bench/booking.mjs'
import { median } from './bench/median.mjs'
import { pages } from './bench/pages.mjs'
import { benchResults } from './bench/results.mjs'
import { installPackages, provideChromium } from './prepare.mjs'

/**
 * The warm-up comes on top: 15 rounds open a page 16 times.
 */
const ROUNDS = Number(process.env.ROUNDS || 15)
const MOST_KILOBYTES = 180
/** The measure for all others. It has a build of its own, so that it gets no more of Vue than it uses. */
const YARDSTICK = 'yardstick/index'

installPackages()
const outDir = 'node_modules/.cache/bench'
// Comes before the yardstick's build, because `emptyOutDir` clears the folder that the yardstick
// is then put into.
await build({ logLevel: 'warn', build: { outDir, emptyOutDir: true } })
await build({
  configFile: false,
  logLevel: 'warn',
  root: 'scripts/bench/yardstick',
  base: './',
  build: { outDir: resolve(outDir, 'flight-app/pages/yardstick'), emptyOutDir: true },
})
/**
 * Port 0 lets the system pick a free port, which is read back for the address.
 */
const server = await preview({
  logLevel: 'warn',
  build: { outDir },
  preview: { port: 0, strictPort: false, host: '127.0.0.1' },
})
const address = `http://127.0.0.1:${server.httpServer.address().port}/?member=1`
const browser = await chromium.launch({ executablePath: await provideChromium() })

/** Milliseconds from the call to the first drawn content of the page. */
const timeToOpen = (phone, page) =>
  phone.evaluate(
    ([page, { query, storage = {} }]) =>
      new Promise((resolve, reject) => {
        for (const [key, record] of Object.entries(storage)) localStorage.setItem(key, JSON.stringify(record))
        const start = performance.now()
        window.host.start(page, query)
        const deadline = start + 10_000
        const look = () => {
          const frame = [...document.querySelectorAll('iframe.page')].at(-1)
          const isDrawn = frame?.contentDocument?.getElementById('root')?.firstElementChild
          // The frame must also be the top of the host's stack, or the page before it, long drawn,
          // would end the measure at once.
          if (isDrawn && frame.src === window.host.stack().at(-1)) resolve(performance.now() - start)
          else if (performance.now() > deadline) reject(new Error(`The page ${page} draws nothing.`))
          else requestAnimationFrame(look)
        }
        look()
      }),
    [page, pages[page] ?? {}],
  )

async function openPhone() {
  const phone = await browser.newPage({ viewport: { width: 375, height: 812 } })
  await phone.goto(address)
  return phone
}

/** The pages are opened in turn, so that all meet the same machine. */
async function timesToOpen(keys) {
  const phone = await openPhone()
  const times = keys.map(() => [])
  // Round 0 only warms up and is not counted, hence `<=`.
  for (let round = 0; round <= ROUNDS; round += 1)
    for (const [index, page] of keys.entries()) {
      const milliseconds = await timeToOpen(phone, page)
      await phone.waitForTimeout(350)
      if (round > 0) times[index].push(milliseconds)
    }
  await phone.close()
  return times.map(median)
}

/** Compressed kilobytes of the scripts and styles that the page loads, also those that the host has loaded before. */
async function loadedSize(page) {
  const phone = await openPhone()
  await timeToOpen(phone, page)
  await phone.waitForTimeout(200)
  // Each frame keeps its own list of resources, so the list is read inside the page's frame and
  // not in the host's.
  const addresses = await phone
    .mainFrame()
    .childFrames()
    .at(-1)
    .evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name))
  await phone.close()
  const paths = addresses
    .map((url) => new URL(url).pathname)
    .filter((path) => /\/assets\/.*\.(js|css)$/.test(path))
  // Compresses the built file itself, so the size does not depend on how the preview server sends
  // it.
  const sizeOf = (path) => gzipSync(readFileSync(outDir + decodeURI(path))).length
  // The set counts a file once, however often it was requested.
  return [...new Set(paths)].reduce((sum, path) => sum + sizeOf(path), 0) / 1000
}

try {
  const named = process.argv.slice(2)
  const keys = [YARDSTICK, ...(named.length ? named : Object.keys(pages))]
  // Replaces functions by the records they return. This has to be done before the pages are timed,
  // since a function can't be handed to the browser.
  for (const page of keys)
    if (typeof pages[page] === 'function') pages[page] = await pages[page](browser, address)
  const times = await timesToOpen(keys)
  const rows = []
  // The yardstick is the first key, so `times[0]` is the divisor: 300 ms against 100 ms reads
  // 3.00.
  for (const [index, page] of keys.entries()) {
    const size = await loadedSize(page)
    // The yardstick has no entry in `pages` and falls under the general limit.
    const limit = pages[page]?.mostKilobytes ?? MOST_KILOBYTES
    // Sets the exit code and goes on, so that the table still shows every measured page.
    if (size > limit) {
      console.error(`The page ${page} loads more than ${limit} kB.`)
      process.exitCode = 1
    }
    rows.push({
      page: page === YARDSTICK ? 'Vue alone' : page,
      'opens in ms': Math.round(times[index]),
      'times Vue alone': (times[index] / times[0]).toFixed(2),
      'kB compressed': Math.round(size),
    })
  }
  console.table(rows)
  // By now `pages.booking` is a record with its storage, as its key was among those replaced
  // above.
  if (keys.includes('booking'))
    console.table(await benchPassengerTap(browser, address, pages.booking.storage))
  if (!named.length) console.table(await benchResults(browser, address))
  if (keys.includes('hotel/hotelResult')) console.table(await benchHotelList(browser, address))
} finally {
  await browser.close()
  await server.close()
}
