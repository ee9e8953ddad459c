/*
 * Checks the price calendar: which dates can be chosen, when prices are asked for, and what is
 * stored on confirming. A page gets its trip from the query and may find prices in storage, while
 * the gateway helper answers price requests and keeps them for counting. Stored and answered
 * prices differ in amount, so the amount on the screen tells where it came from. Confirmed dates
 * are read back from storage under one key, which stays null as long as nothing is confirmed.
 */
import type { PriceCalendar, PriceCalendarRequest } from '@flight/services/flight/records'
import type { Frame, Route } from 'playwright-core'
import { expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { openPhone } from './support/phone'

const SCREEN = 'flightCalendar'

/**
 * Turns 2030-01-05 into 2030年01月05日, with the leading zeros kept, to match the chosen dates on the
 * screen.
 */
const inWords = (date: string) => date.replace(/(.*)-(.*)-(.*)/, '$1年$2月$3日')

const depCity = JSON.stringify({ c: 'BJS', t: 'C', d: '北京', i: false })
const returnCity = JSON.stringify({ c: 'SIN', t: 'C', d: '新加坡', i: true })
const roundTrip = {
  tripType: 'RT',
  index: '0',
  depDate: dateIn(10),
  returnDate: dateIn(14),
  cabinType: 'BusinessAndFirst',
  depCity,
  returnCity,
}

/**
 * Thirteen months of 42 cells, six full weeks each. Every cell is an object of its own, so a test
 * can change cells one by one.
 */
const samePrice = (price: number): PriceCalendar => ({
  symbol: '¥',
  months: Array.from({ length: 13 }, () => ({
    days: Array.from({ length: 42 }, () => ({ price, lowest: false, holiday: false, note: '', work: true })),
  })),
})

/** Answers the price requests and keeps them. */
function priceGateway(answer: (route: Route, count: number) => unknown) {
  const requests: PriceCalendarRequest[] = []
  return {
    requests,
    prepare: (page: { route: (url: string, handler: (route: Route) => unknown) => Promise<unknown> }) =>
      page.route('**/api-flight-inspire-data-hub/calendar', (route) => {
        // The request is kept before the answer is chosen, so the count is 1 for the first one.
        requests.push(route.request().postDataJSON())
        return answer(route, requests.length)
      }),
  }
}

const day = (frame: Frame, date: string) => frame.locator(`time[datetime="${date}"]`)

it('changes a round trip: a new departure clears the return and asks for its prices once', async () => {
  const gateway = priceGateway((route) => route.fulfill({ json: samePrice(999) }))
  const phone = await openPhone({
    page: 'calendar',
    query: roundTrip,
    storage: { calendarMessage: samePrice(1280) },
    prepare: gateway.prepare,
  })
  const frame = await phone.shows(SCREEN)
  const chosen = frame.locator('.dates')
  await frame.getByText('¥1280').first().waitFor()
  expect(await chosen.innerText()).toContain(inWords(dateIn(14)))

  await day(frame, dateIn(20)).click()
  await frame.getByText('¥999').first().waitFor()
  expect(await chosen.innerText()).toContain(inWords(dateIn(20)))
  expect(await chosen.innerText()).not.toContain(inWords(dateIn(14)))
  // Seen after the new prices are drawn: choosing the departure asked once, and the opening asked
  // nothing because prices were stored.
  expect(gateway.requests).toHaveLength(1)
  // The query's cabin value becomes the gateway's own spelling, and the date loses its dashes, as
  // in 20300105.
  expect(gateway.requests[0]).toMatchObject({
    from: 'BJS',
    to: 'SIN',
    seatClass: 'Business/First',
    tripType: 'RT',
    depDate: dateIn(20).replaceAll('-', ''),
  })

  // A round trip without a return can not be confirmed, so the page stays open and nothing is
  // stored.
  await frame.getByText('确定').click()
  expect(await phone.stack()).toHaveLength(1)
  expect(await phone.stored('checkdate')).toBeNull()

  await day(frame, dateIn(25)).click()
  await frame.getByText('确定').click()
  await expect.poll(() => phone.stack()).toEqual([])
  expect(await phone.stored('checkdate')).toEqual({
    depDate: dateIn(20),
    returnDate: dateIn(25),
    sDate: '',
    tDate: '',
    index: '0',
    needUpdate: true,
  })
  // Choosing the return date asks for no further prices.
  expect(gateway.requests).toHaveLength(1)
})

it('asks for the prices of a later leg, as the stored ones are those of the first', async () => {
  const gateway = priceGateway((route) => route.fulfill({ json: samePrice(777) }))
  // The later leg flies back, so its cities are the first leg's in reverse, and it has its own
  // date in sDate.
  const [sDate, leg] = [dateIn(20), { depCity: returnCity, returnCity: depCity }]
  const phone = await openPhone({
    page: 'calendar',
    query: { ...roundTrip, ...leg, tripType: 'CT', index: '2', sDate },
    storage: { calendarMessage: samePrice(1280) },
    prepare: gateway.prepare,
  })
  const frame = await phone.shows(SCREEN)
  await frame.getByText('¥777').first().waitFor()
  // The date sent is the query's depDate, ten days ahead, and not the leg's own date twenty days
  // ahead.
  expect(gateway.requests).toMatchObject([
    { from: 'SIN', to: 'BJS', depDate: roundTrip.depDate.replaceAll('-', '') },
  ])
})

it('names the holidays for a later leg whose cities are still open, without the prices of the first', async () => {
  const calendar = samePrice(1280)
  for (const { days } of calendar.months)
    days.forEach((day) => Object.assign(day, { holiday: true, note: '春节' }))
  const phone = await openPhone({
    page: 'calendar',
    query: { ...roundTrip, depCity: '', returnCity: '', tripType: 'CT', index: '2' },
    storage: { calendarMessage: calendar },
  })
  const frame = await phone.shows(SCREEN)
  await frame.getByText('春节').first().waitFor()
  // Counted once the holiday names are drawn, so the stored calendar has been read and its prices
  // were left out on purpose of the leg.
  expect(await frame.getByText('1280').count()).toBe(0)
})

it('keeps the prices of the newest departure when an earlier answer comes later', async () => {
  const late: Route[] = []
  const gateway = priceGateway((route, count) => {
    // The first route is kept unanswered, so its request hangs until the test fulfils it.
    if (count === 1) late.push(route)
    else return route.fulfill({ json: samePrice(222) })
  })
  const phone = await openPhone({ page: 'calendar', query: roundTrip, prepare: gateway.prepare })
  const frame = await phone.shows(SCREEN)
  await day(frame, dateIn(20)).click()
  // The second departure lies before the first, which starts the choice again and sends a second
  // request that is answered at once with 222.
  await day(frame, dateIn(18)).click()
  await frame.getByText('¥222').first().waitFor()
  await late[0]!.fulfill({ json: samePrice(111) })
  // The late answer needs time to arrive and be drawn, or its absence would prove nothing.
  await phone.settled()
  expect(await frame.getByText('¥111').count()).toBe(0)
})

it('shows prices in the currencies that have them only', async () => {
  const storage = { calendarMessage: samePrice(1280) }
  const phone = await openPhone({ page: 'calendar', query: roundTrip, storage })
  const prices = (await phone.shows(SCREEN)).getByText('¥1280')
  await prices.first().waitFor()
  await phone.emit('currencyChange', { code: 'usd' })
  await expect.poll(() => prices.count()).toBe(0)
  // The prices return with a currency that has them, so hiding them did not throw them away.
  await phone.emit('currencyChange', { code: 'nzd' })
  await prices.first().waitFor()
})

it('scrolls to the date of the leg, and dates no leg before the one that it follows', async () => {
  const phone = await openPhone({
    page: 'calendar',
    query: { ...roundTrip, tripType: 'CT', index: '2', depDate: dateIn(200), sDate: dateIn(210) },
    storage: { calendarMessage: samePrice(1280) },
  })
  const frame = await phone.shows(SCREEN)
  const distance = () =>
    day(frame, dateIn(210)).evaluate((date) => {
      const list = date.closest('.months')!
      // Measures how far the week of the date lies below the top of the scrolling list.
      return date.closest('.week')!.getBoundingClientRect().top - list.getBoundingClientRect().top
    })
  // A precision of -1 allows a difference of less than 5, so any distance between 95 and 105
  // passes.
  await expect.poll(distance).toBeCloseTo(100, -1)

  // One day before the earlier leg: the tap changes nothing, and day 210 stays chosen. Day 200,
  // the same day as that leg, is allowed below.
  await day(frame, dateIn(199)).click()
  expect(await frame.locator('.dates').innerText()).toContain(inWords(dateIn(210)))
  await day(frame, dateIn(200)).click()
  await frame.getByText('确定').click()
  await expect
    .poll(() => phone.stored('checkdate'))
    .toMatchObject({
      depDate: dateIn(200),
      sDate: dateIn(200),
      index: '2',
    })
})

it('forgets the dates when they are cleared, and stores nothing when it is closed', async () => {
  const gateway = priceGateway((route) => route.fulfill({ json: samePrice(500) }))
  const phone = await openPhone({ page: 'calendar', query: roundTrip, prepare: gateway.prepare })
  const frame = await phone.shows(SCREEN)
  await frame.getByText('清除').click()
  await expect.poll(() => frame.locator('.dates').innerText()).not.toContain('年')
  // Clearing asks for prices without a departure. The exact list also shows that opening the page
  // had asked for none.
  await expect.poll(() => gateway.requests.map(({ depDate }) => depDate)).toEqual([''])

  await phone.back()
  await expect.poll(() => phone.stack()).toEqual([])
  expect(await phone.stored('checkdate')).toBeNull()
})
