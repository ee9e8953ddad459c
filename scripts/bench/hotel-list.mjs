import { median } from './median.mjs'
import { droppedFrames } from './results.mjs'

const HOTELS = 200
const ROUNDS = 3
/** No real answer holds 200 hotels, so none may arrive during the measure. */
const REST_OF_POLLS = 7500

async function measure(browser, address) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
  const page = await context.newPage()
  await page.goto(address)
  // One long page in place of ten: the rows are the same, and nobody waits for their polls.
  await page.route('**/referPrice', (route, request) =>
    route.continue({
      postData: JSON.stringify({ ...request.postDataJSON(), pag: { from: 0, size: HOTELS } }),
    }),
  )
  await page.evaluate(() => window.host.start('hotel/hotelResult'))
  await page.waitForTimeout(1000)
  const frame = page.frames().find((candidate) => candidate.url().includes('HotelResult'))
  await frame.waitForFunction((count) => document.querySelectorAll('article').length === count, HOTELS)
  await page.waitForTimeout(REST_OF_POLLS)
  const dropped = await droppedFrames(frame, '.scroll-view', 180)
  await context.close()
  return dropped
}

/** Scrolls through the hotel list while its pictures load. */
export async function benchHotelList(browser, address) {
  const rounds = []
  for (let round = 0; round < ROUNDS; round += 1) rounds.push(await measure(browser, address))
  return [
    {
      [`${HOTELS} hotels`]: 'frames dropped while scrolling',
      ours: `${median(rounds).toFixed(1)} %`,
      'at most': '1.0 %',
    },
  ]
}
