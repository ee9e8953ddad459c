/*
 * Compares the flight results list with a handwritten page: the main-thread time to list and to
 * sort the rows, and the frames dropped while scrolling. `benchResults` first collects real
 * flights and makes two answers of them, one for each order. Both pages then get these answers
 * through intercepted requests and are measured with the same functions, so a difference comes
 * from the pages and not from the data. The table shows medians over the rounds.
 */
import { fileURLToPath } from 'node:url'
import { median } from './median.mjs'
import { searchCondition } from './pages.mjs'

const ROWS = 500
const ROUNDS = 5
const SCROLLS = 300
/**
 * Found from this module's own place, whatever directory the script is started in.
 */
const PLAIN = fileURLToPath(new URL('plain-results.html', import.meta.url))

async function openPhone(browser, address) {
  // A context of its own gives each measure an empty storage and cache. Closing the context also
  // closes the page.
  const context = await browser.newContext({ viewport: { width: 375, height: 812 } })
  const page = await context.newPage()
  await page.goto(address)
  await page.evaluate(
    (record) => localStorage.setItem('searchCondition', JSON.stringify(record)),
    searchCondition,
  )
  return page
}

/** Real flights of the sample gateway, repeated until there are enough, in two orders. */
async function collectAnswers(browser, address) {
  const page = await openPhone(browser, address)
  // Answers without flights are passed over, and the wait goes on to the next poll.
  const hasFlights = async (response) =>
    response.url().endsWith('/singlePolling') && !!(await response.json()).steps?.[0]?.flightList.length
  // The wait begins before the start of the page, or a quick answer could be missed.
  const [response] = await Promise.all([
    page.waitForResponse(hasFlights),
    page.evaluate(() => window.host.start('timelineStepOne', { from: 'scriptFlightsIndex' })),
  ])
  const answer = await response.json()
  await page.context().close()

  const [step] = answer.steps
  const priceOf = (flight) => flight.cheapestPrices[0].price
  // With 30 flights, row 31 repeats flight 1 under ids of its own and at a price 31 higher. The
  // ids keep the copies apart, and the added index helps to tell the first rows of the two orders
  // from each other.
  const flights = Array.from({ length: ROWS }, (_, index) => {
    const flight = step.flightList[index % step.flightList.length]
    const offer = { ...flight.cheapestPrices[0], fsk: `fare-${index}`, price: priceOf(flight) + index }
    return { ...flight, id: `flight-${index}`, fuk: `flight-${index}`, cheapestPrices: [offer] }
  })
  // The total and the hidden list are overwritten too, so that the answer agrees with its 500
  // rows.
  const answerWith = (flightList) =>
    JSON.stringify({
      ...answer,
      steps: [{ ...step, totalCount: ROWS, flightList, hiddenFlightList: [] }],
    })
  // The last flight comes first, so that both lists see every row move.
  return { score: answerWith(flights), price: answerWith(flights.toReversed()) }
}

/** Main-thread time from the answer to the last drawn row, in milliseconds. */
async function measure(page, frame, act, firstPrice) {
  const session = await page.context().newCDPSession(page)
  // `threadTicks` counts the time the thread has worked, so waiting for an answer or a frame adds
  // nothing.
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const taskTime = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    // `TaskDuration` is a running total in seconds; hence the factor, and the difference of two
    // readings.
    return metrics.find(({ name }) => name === 'TaskDuration').value * 1000
  }
  const start = await taskTime()
  await act()
  // After a sort the 500 cards are there already, so their count proves nothing. The price on the
  // first card shows that the new order has arrived.
  await frame.waitForFunction(
    ([rows, price]) => {
      const cards = document.querySelectorAll('article')
      return cards.length === rows && cards[0].textContent.includes(price)
    },
    [ROWS, firstPrice],
  )
  // Waits for a frame and then for an idle moment, so that layout and painting of the rows are
  // counted too.
  await frame.evaluate(
    () => new Promise((resolve) => requestAnimationFrame(() => requestIdleCallback(resolve))),
  )
  return (await taskTime()) - start
}

/** Frames of a steady scroll that came too late, in a hundred. */
export const droppedFrames = (frame, scroller, step = 120) =>
  frame.evaluate(
    async ([selector, scrolls, step]) => {
      const list = document.querySelector(selector)
      const nextFrame = () => new Promise(requestAnimationFrame)
      let last = await nextFrame()
      let dropped = 0
      for (let count = 0; count < scrolls; count += 1) {
        list.scrollTop += step
        const now = await nextFrame()
        // A frame lasts 16.7 ms at 60 a second. A gap of 50 ms spans three, so two were dropped; a
        // gap of 17 ms gives 0, and `Math.max` keeps a very short one from counting as -1.
        dropped += Math.max(0, Math.round((now - last) / (1000 / 60)) - 1)
        last = now
      }
      return (100 * dropped) / scrolls
    },
    [scroller, SCROLLS, step],
  )

/**
 * Written as the card shows it, because `measure` looks for this text: 1234.5 becomes `1,234`.
 */
const firstPrice = (answer) =>
  Math.floor(JSON.parse(answer).steps[0].flightList[0].cheapestPrices[0].price).toLocaleString('en')

async function measureOurs(browser, address, answers) {
  const page = await openPhone(browser, address)
  let release
  // Holds the first answer back until `measure` has taken its start time and calls `release`. The
  // start of the page thus stays out of the figure. When the rows are sorted, the promise is long
  // resolved and the answer goes out at once.
  const released = new Promise((resolve) => (release = resolve))
  await page.route('**/singlePolling', async (route, request) => {
    await released
    // The sort type of the request is the key of the answer, `score` or `price`.
    const order = request.postDataJSON().sorters[0]?.sortType
    await route.fulfill({ body: answers[order], contentType: 'application/json' })
  })
  await page.evaluate(() => window.host.start('timelineStepOne', { from: 'scriptFlightsIndex' }))
  await page.waitForTimeout(1000)
  const frame = page.frames().find((candidate) => candidate.url().includes('timelineStepOne'))

  const listed = await measure(page, frame, release, firstPrice(answers.score))
  await frame.locator('footer button').first().click()
  await page.waitForTimeout(500)
  const sorted = await measure(
    page,
    frame,
    () => frame.getByText('最便宜').click(),
    firstPrice(answers.price),
  )
  await page.waitForTimeout(1000)
  const dropped = await droppedFrames(frame, '.scroll-view')
  await page.context().close()
  return { listed, sorted, dropped }
}

async function measurePlain(browser, address, answers) {
  const page = await openPhone(browser, address)
  // The handwritten page is served in place of a page of the app, so the host opens it in a frame
  // like the others.
  await page.route('**/plain.html', (route) => route.fulfill({ path: PLAIN, contentType: 'text/html' }))
  await page.route('**/results', (route, request) =>
    route.fulfill({ body: answers[request.postDataJSON().order], contentType: 'application/json' }),
  )
  await page.evaluate(() => window.host.start('plain'))
  await page.waitForTimeout(500)
  const frame = page.frames().find((candidate) => candidate.url().includes('plain.html'))
  // Gives back a function, since `measure` has to call it after reading the start time. `void`
  // keeps `evaluate` from waiting for whatever `window.list` returns.
  const list = (order) => () => frame.evaluate((name) => void window.list(name), order)

  const listed = await measure(page, frame, list('score'), firstPrice(answers.score))
  const sorted = await measure(page, frame, list('price'), firstPrice(answers.price))
  const dropped = await droppedFrames(frame, 'main')
  await page.context().close()
  return { listed, sorted, dropped }
}

/** Compares the results list with a page written by hand for the same rows, in turns on the same machine. */
export async function benchResults(browser, address) {
  const answers = await collectAnswers(browser, address)
  const ours = []
  const plain = []
  for (let round = 0; round < ROUNDS; round += 1) {
    plain.push(await measurePlain(browser, address, answers))
    ours.push(await measureOurs(browser, address, answers))
  }
  // Takes the median of one figure for each side. 180 ms against 120 ms gives 1.50 times; for
  // dropped frames the ratio stays empty, as the divisor may well be 0.
  const row = (title, key, unit) => {
    const [own, other] = [ours, plain].map((rounds) => median(rounds.map((round) => round[key])))
    return {
      [`${ROWS} results`]: title,
      ours: `${own.toFixed(unit === 'ms' ? 0 : 1)} ${unit}`,
      'by hand': `${other.toFixed(unit === 'ms' ? 0 : 1)} ${unit}`,
      times: unit === 'ms' ? (own / other).toFixed(2) : '',
    }
  }
  return [
    row('listed', 'listed', 'ms'),
    row('sorted again', 'sorted', 'ms'),
    row('frames dropped while scrolling', 'dropped', '%'),
  ]
}
