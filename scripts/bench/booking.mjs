import { median } from './median.mjs'

const TAPS = 15
const MOST_TAP_MILLISECONDS = 100
const OFFER_KEYS = ['searchCondition', 'stepList', 'bookingItem', 'bookingItems', 'guid', 'memberLogined']

async function start(browser, address, storage, key, query) {
  const phone = await browser.newPage({ viewport: { width: 375, height: 812 } })
  await phone.goto(address)
  await phone.evaluate(
    ([storage, key, query]) => {
      for (const [name, record] of Object.entries(storage)) localStorage.setItem(name, JSON.stringify(record))
      window.host.start(key, query)
    },
    [storage, key, query],
  )
  return phone
}

const frameOf = (phone, bundle) => phone.frameLocator(`iframe[src*="${bundle}"]`)

const priceOn = (form) => form.getByRole('button', { name: '明细' }).waitFor()

async function pickFirstFlight(browser, address, searchCondition) {
  const query = { from: 'scriptFlightsIndex' }
  const phone = await start(browser, address, { searchCondition }, 'timelineStepOne', query)
  const flights = frameOf(phone, 'timelineStepOne').locator('.card:not(:has(.mark)) .pick', {
    hasNotText: '春秋',
  })
  await flights.first().click()
  const offer = frameOf(phone, 'flights/summary').getByRole('button', { name: '帮我买' }).first()
  await offer.waitFor()
  return { phone, offer }
}

/** What the results open the fare summary with, for the first flight of this search. */
export async function summaryQuery(browser, address, searchCondition) {
  const { phone } = await pickFirstFlight(browser, address, searchCondition)
  const summary = await phone.evaluate(() => window.host.stack().at(-1))
  await phone.close()
  return Object.fromEntries(new URL(summary).searchParams)
}

/** What the fare summary leaves for the form, for the first offer of that flight. */
export async function offerRecords(browser, address, searchCondition) {
  const { phone, offer } = await pickFirstFlight(browser, address, searchCondition)
  await offer.click()
  await priceOn(frameOf(phone, 'flightBooking'))
  const records = await phone.evaluate(
    (keys) => keys.map((key) => [key, JSON.parse(localStorage.getItem(key))]),
    OFFER_KEYS,
  )
  await phone.close()
  return Object.fromEntries(records)
}

/** Runs in the form: milliseconds from the tap until the picture with the changed chip is drawn. */
async function timeToShow(chip) {
  const before = chip.ariaPressed
  const start = performance.now()
  chip.click()
  do {
    if (performance.now() - start > 10_000) throw new Error('The passenger does not answer the tap.')
    await new Promise(requestAnimationFrame)
  } while (chip.ariaPressed === before)
  await new Promise((resolve) => setTimeout(resolve))
  return performance.now() - start
}

/** A second adult is added and removed in turn, so that each tap also starts a verification. */
export async function benchPassengerTap(browser, address, storage) {
  const phone = await start(browser, address, storage, 'booking')
  const form = frameOf(phone, 'flightBooking')
  const times = []
  for (const name of ['ZHANG WEI', ...Array(TAPS - 1).fill('LI NA')]) {
    await priceOn(form)
    await phone.waitForTimeout(350)
    times.push(await form.getByRole('button', { name, exact: true }).evaluate(timeToShow))
  }
  await phone.close()
  return [
    {
      'booking form': 'a tap on a passenger shows',
      'median ms': Math.round(median(times)),
      'slowest ms': Math.round(Math.max(...times)),
      'at most ms': MOST_TAP_MILLISECONDS,
    },
  ]
}
