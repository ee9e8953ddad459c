/*
 * Tests flight search, recommendations, favourites and the price calendar over HTTP, against one
 * gateway that is started for all tests. A typical test opens a session, moves a fake Date on by a
 * minute so that the results are complete, and then compares a narrower poll with the full list.
 * The gateway reads the same fake Date, so moving it ages the sessions as well. The date goes back
 * to the same start before each test, but what the gateway stores stays from one test to the next.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { startGateway } from '../testing'
import { checkMultipliers } from '../world/check-value'
import { dateText, today } from '../world/clock'
import { SESSION_SECONDS } from '../world/searches'

interface Segment {
  flightNo: string
  airlineCode: string
  orgAirportCode: string
  dstAirportCode: string
  startTime: string
  endTime: string
  flightTime: string
  planeSize: string
  codeShare: boolean
  isBudgetAir: boolean
  cabinType: string
}

interface Leg {
  /**
   * Sent back in voyageInfo to pick this leg before the next one is polled.
   */
  fuk: string
  segments: Segment[]
  departTime: string
  arriveTime: string
  duration: string
  /**
   * Days from the local date of departure to the local date of arrival, as text.
   */
  crossDay: string
}

interface Price {
  /**
   * Names the legs up to and including this one with their dates, then the cabin, as in
   * "BJS-TYO-20270310/TYO-HNL-20270313/…/Economy--".
   */
  fsk: string
  price: number
}

interface Flight extends Leg {
  cheapestPrices: [Price]
  score: string
}

/**
 * A whole round trip in one record. Inbound is the first way and outbound the second, as the test
 * of packaged polling shows by their dates.
 */
interface Combination {
  inbound: Leg
  outbound: Leg
  cheapestPrices: [Price]
}

interface Step {
  depEarliestTime: string
  /**
   * Counts the matches on all pages, those held back included, so it can be larger than
   * flightList.
   */
  totalCount: number
  flightList: Flight[]
  hiddenFlightList: Flight[]
  /**
   * A lowestPrice of 0 stands for a window without a flight.
   */
  depTimeInfo: { timeValue: string; lowestPrice: number }[]
  airlines: { code: string; lowestPrice: number }[]
}

/**
 * One type serves several replies: create-session fills sessionId, polls of a single leg fill
 * steps, and packaged polls fill flights with the two counts. A refusal has none of these, so
 * check resultCode before relying on the rest.
 */
interface Answer {
  resultCode: number
  sessionId: string
  symbol: string
  steps: Step[]
  flights: Combination[]
  resultsCount: number
  filterCount: number
}

const POLLING = '/api-flight-polling-data-hub'

/**
 * 03:00 UTC on 12 January 2027, which is 11:00 in Beijing. The dates searched below, the first
 * month of the calendar and its first priced day all depend on it.
 */
const start = Date.UTC(2027, 0, 12, 3)

let gateway: Awaited<ReturnType<typeof startGateway>>

beforeAll(async () => {
  gateway = await startGateway()
})

beforeEach(() => {
  // Only Date is faked. Real timers keep running, which the HTTP requests between test and gateway
  // may need.
  vi.useFakeTimers({ toFake: ['Date'], now: start })
})

afterEach(() => {
  vi.useRealTimers()
})

afterAll(() => gateway.stop())

async function post<Reply = Answer>(path: string, body: object, headers = {}): Promise<Reply> {
  const address = `${gateway.origin}/gateway${path}`
  return (await fetch(address, { method: 'POST', body: JSON.stringify(body), headers })).json()
}

/**
 * The last three digits are computed from the seconds before them. Were the multiplier 7, second
 * 1700000001 would give 11900000007 % 1000 = 7, and so "1700000001007".
 */
function checkValue() {
  const seconds = Math.floor(Date.now() / 1000)
  return String(seconds * 1000 + ((seconds * checkMultipliers.app) % 1000))
}

/** A way such as "BJS-SIN 20270310". */
function legOf(text: string) {
  // "BJS-SIN 20270310" gives the city codes BJS and SIN and the date "20270310". Text of another
  // shape makes exec return null, and the test throws here.
  const [, from, to, date] = /^(\w+)-(\w+) (\d+)$/.exec(text)!
  return { from: { c: from, t: 'C' }, to: { c: to, t: 'C' }, date }
}

/**
 * The default timestamp is computed at each call, so it follows the fake clock. An empty list of
 * ways is passed on as it is, which the test of refusals uses.
 */
const requestSession = (tripType: string, ways: string[], cabinType = 'Economy', timestamp = checkValue()) =>
  post(
    `${POLLING}/create-session`,
    { lang: 'ZH', queryObj: { tripType, item: ways.map(legOf), cabinType } },
    { timestamp },
  )

/**
 * The fields of request come last and replace the defaults. The page size of 1000 is meant to hold
 * every result, so tests may compare the length of a list with its total; a search with more
 * results would break them.
 */
const poll = (sessionId: string, request: object = {}, path = 'singlePolling') =>
  post(`${POLLING}/${path}`, {
    currency: 'CNY',
    lang: 'ZH',
    sorters: [],
    filters: [],
    pageNumber: 1,
    pageSize: 1000,
    voyage: 0,
    sessionId,
    ...request,
  })

/** All flights of the first leg once every supplier has answered. */
async function searchAll(tripType: string, ways: string[], cabinType?: string) {
  const { sessionId } = await requestSession(tripType, ways, cabinType)
  // Moves the shared clock from where it stands, so a second call in the same test adds another
  // minute and ages the earlier sessions too.
  vi.setSystemTime(Date.now() + 60_000)
  const [step] = (await poll(sessionId)).steps
  expect(step!.flightList).not.toHaveLength(0)
  return { sessionId, step: step!, flights: step!.flightList }
}

const priceOf = ({ cheapestPrices: [{ price }] }: { cheapestPrices: [Price] }) => price

/**
 * An empty list gives Infinity, not 0, so callers check first that there are flights.
 */
const lowest = (flights: { cheapestPrices: [Price] }[]) => Math.min(...flights.map(priceOf))

/**
 * Takes the last two characters as minutes and what stands before the separator as hours: "13:05"
 * gives 13 * 60 + 5 = 785.
 */
const minutesOf = (duration: string) => Number(duration.slice(0, -3)) * 60 + Number(duration.slice(-2))

/**
 * Reads both local times as if they were UTC, so the time zone of the machine has no effect. The
 * result is the difference between two clock faces, and equals the time flown only where both ends
 * share a zone.
 */
const minutesBetween = (from: string, to: string) => (Date.parse(`${to}Z`) - Date.parse(`${from}Z`)) / 60_000

it('finds more and cheaper flights in the first minute, then the same for everybody, until the search expires', async () => {
  const { sessionId } = await requestSession('OW', ['BJS-SIN 20270310'])
  const steps: Step[] = []
  for (const seconds of [0, 8, 30, 60, SESSION_SECONDS - 1]) {
    vi.setSystemTime(start + seconds * 1000)
    steps.push((await poll(sessionId)).steps[0]!)
  }
  // The poll at 30 seconds is skipped, as nothing is claimed about it.
  const [first, second, , full, last] = steps as [Step, Step, Step, Step, Step]
  expect(first.totalCount).toBeGreaterThan(0)
  expect(second.totalCount).toBeGreaterThan(first.totalCount)
  expect(full.totalCount).toBeGreaterThan(200)
  expect(lowest(full.flightList)).toBeLessThanOrEqual(lowest(first.flightList))
  // From the sixtieth second on the results stay as they are, up to the last second of the
  // session. The search on the next line opens a new session and must find the same, prices
  // included.
  expect(last).toEqual(full)
  expect((await searchAll('OW', ['BJS-SIN 20270310'])).step).toEqual(full)

  // Set from the start and not from the current time, because searchAll has just moved the clock.
  // The session asked about is the first one, now a second past its end.
  vi.setSystemTime(start + (SESSION_SECONDS + 1) * 1000)
  expect(await poll(sessionId)).toMatchObject({ resultCode: 418 })
})

// Each value is negated where the order is descending, so that one ascending comparison fits all
// four rows.
it.each([
  { sortType: 'price', sortOrder: 'asc', value: priceOf },
  { sortType: 'score', sortOrder: 'des', value: ({ score }: Flight) => -Number(score) },
  { sortType: 'flightTime', sortOrder: 'asc', value: ({ duration }: Flight) => minutesOf(duration) },
  { sortType: 'departureTime', sortOrder: 'des', value: ({ departTime }: Flight) => -Date.parse(departTime) },
])('sorts by $sortType and pages in that order', async ({ value, ...sorter }) => {
  const { sessionId, flights } = await searchAll('OW', ['SHA-TYO 20270310'])
  const sorters = [{ ...sorter, voyage: 0 }]
  const sorted = (await poll(sessionId, { sorters })).steps[0]!.flightList
  expect(sorted).toHaveLength(flights.length)
  // Compares the sorted values and not the flights, so flights with equal values may stand in any
  // order here.
  expect(sorted.map(value)).toEqual(sorted.map(value).toSorted((one, other) => one - other))
  const page = (await poll(sessionId, { sorters, pageNumber: 2, pageSize: 15 })).steps[0]!
  // Page 2 of 15 covers indexes 15 to 29. Comparing whole flights also requires that ties come in
  // the same order in both polls.
  expect(page.flightList).toEqual(sorted.slice(15, 30))
  expect(page.totalCount).toBe(flights.length)
})

/**
 * After slice(1) the index lags by one, so segments[index] is the flight before. Three segments A,
 * B and C give the waits from A to B and from B to C. Both times belong to the airport of the
 * change, so they can be subtracted directly.
 */
const layovers = ({ segments }: Flight) =>
  segments.slice(1).map(({ startTime }, index) => minutesBetween(segments[index]!.endTime, startTime))

// Each row gives a filter and the rule that every flight left must pass. Rows whose rule is always
// true expect the filter to take nothing away: the only destination, a block set to "false", and
// an empty list of values. Windows exclude their end, so 06:00 does not belong to "00:00-06:00". A
// nonstop flight has no layovers, and the 0 in Math.max stands in for them.
it.each<[key: string, values: unknown[], passes: (flight: Flight) => boolean]>([
  ['stops', [0], ({ segments }) => segments.length === 1],
  ['stops', [0, 1], ({ segments }) => segments.length <= 2],
  [
    'depTime',
    ['00:00-06:00', '18:00-24:00'],
    ({ departTime }) => /(0[0-5]|18|19|2\d):\d\d$/.test(departTime),
  ],
  ['arrTime', ['06:00-12:00'], ({ arriveTime }) => /(0[6-9]|1[01]):\d\d$/.test(arriveTime)],
  ['airline', ['SQ', 'CZ'], ({ segments }) => segments.some(({ airlineCode }) => /SQ|CZ/.test(airlineCode))],
  ['departureAirport', ['PKX'], ({ segments }) => segments[0]!.orgAirportCode === 'PKX'],
  ['arrivalAirport', ['SIN'], () => true],
  [
    'transferAirport',
    ['CAN', 'HKG'],
    ({ segments }) => segments.slice(1).some(({ orgAirportCode }) => /CAN|HKG/.test(orgAirportCode)),
  ],
  ['transferTime', [3], (flight) => Math.max(0, ...layovers(flight)) >= 12 * 60],
  ['planeSize', ['L'], ({ segments }) => segments.some(({ planeSize }) => planeSize === 'L')],
  ['blockBudgetAir', ['true'], ({ segments }) => !segments.some(({ isBudgetAir }) => isBudgetAir)],
  ['blockCodeShare', ['true'], ({ segments }) => !segments.some(({ codeShare }) => codeShare)],
  ['blockCodeShare', ['false'], () => true],
  ['airline', [], () => true],
])('filters by %s %j', async (key, values, passes) => {
  const { sessionId, flights } = await searchAll('OW', ['BJS-SIN 20270310'])
  const [step] = (await poll(sessionId, { filters: [{ key, values, voyage: 0 }] })).steps
  // Without this check the next one would pass on an empty list.
  expect(step!.flightList.length).toBeGreaterThan(0)
  expect(step!.flightList.every(passes)).toBe(true)
  // Planes go by the longest flight, so that another one of that size does not count.
  if (key !== 'planeSize') expect(step!.totalCount).toBe(flights.filter(passes).length)
})

// The outer brackets are the arguments of one run: values is [] in the first, which filters
// nothing, and [0] in the second.
it.each([[[]], [[0]]])(
  'tells the lowest price that each choice leaves beside the stops %j',
  async (values) => {
    const { sessionId } = await searchAll('OW', ['SHA-LON 20270310'])
    const stops = { key: 'stops', values, voyage: 0 }
    const ask = async (...filters: object[]) =>
      (await poll(sessionId, { filters: [stops, ...filters] })).steps[0]!
    // Polls with the choice really applied and returns 0 when nothing is left, which is how the
    // gateway marks a choice without flights.
    const lowestWith = async (key: string, value: string) => {
      const { flightList } = await ask({ key, values: [value], voyage: 0 })
      return flightList.length && lowest(flightList)
    }
    const { airlines, depTimeInfo } = await ask()
    expect(airlines).not.toHaveLength(0)
    expect(depTimeInfo).toHaveLength(4)
    // Each airline costs a poll, so only the first four and the last two are tried. With fewer
    // than six airlines some are tried twice.
    for (const { code, lowestPrice } of [...airlines.slice(0, 4), ...airlines.slice(-2)]) {
      expect(await lowestWith('airline', code)).toBe(lowestPrice)
    }
    for (const { timeValue, lowestPrice } of depTimeInfo) {
      expect(await lowestWith('depTime', timeValue)).toBe(lowestPrice)
    }
  },
)

it('holds back the second numbers of flights when it may', async () => {
  const { sessionId, flights } = await searchAll('OW', ['BJS-SIN 20270310'])
  const [step] = (await poll(sessionId, { needHiding: true })).steps
  expect(step!.hiddenFlightList.length).toBeGreaterThan(0)
  expect(step!.hiddenFlightList.every(({ segments }) => segments[0]!.codeShare)).toBe(true)
  expect(step!.flightList.length + step!.hiddenFlightList.length).toBe(flights.length)
})

// How far the clocks of the destination are ahead of those of the origin.
it.each([
  ['SHA-LON 20270310', -8],
  ['SHA-LON 20270710', -7],
  ['BJS-NYC 20270310', -13],
  ['SYD-LAX 20270310', -19],
  ['BJS-SIN 20270310', 0],
])('gives times that fit the clocks at both ends of %s', async (way, hours) => {
  const { flights } = await searchAll('OW', [way])
  expect(flights.length).toBeGreaterThan(5)
  for (const { segments, departTime, arriveTime, duration, crossDay } of flights) {
    // Taking off the clock difference leaves the time flown. From Shanghai to London in March,
    // 10:00 to 15:00 is 300 minutes on the clocks, and 300 + 8 * 60 = 780 is 13 hours.
    expect(minutesBetween(departTime, arriveTime) - hours * 60).toBe(minutesOf(duration))
    expect(Number(crossDay) * 24 * 60).toBe(minutesBetween(departTime.slice(0, 10), arriveTime.slice(0, 10)))
    expect([segments[0]!.startTime, segments.at(-1)!.endTime]).toEqual([departTime, arriveTime])
    expect(departTime.slice(0, 10).replaceAll('-', '')).toBe(way.slice(-8))
  }
})

it('goes on from the flight picked on the leg before, for the price that was shown with it', async () => {
  // The way back is only a day after the way out, so a flight out that arrives late rules out some
  // of the flights back.
  const ways = ['SHA-TYO 20270310', 'TYO-SHA 20270311']
  const { sessionId, flights } = await searchAll('RT', ways)
  // The times are texts with the year first and fixed widths, so comparing them as text orders
  // them by time.
  const late = flights.toSorted((one, other) => other.arriveTime.localeCompare(one.arriveTime))[0]!
  for (const picked of [flights[0]!, late]) {
    const request = { voyage: 1, voyageInfo: [{ fuk: picked.fuk, voyage: 0 }] }
    const [step] = (await poll(sessionId, request, 'singleByFuk')).steps
    expect(step!.depEarliestTime).toMatch(/^2027-03-11/)
    expect(step!.flightList.every(({ departTime }) => departTime > picked.arriveTime)).toBe(true)
    // The price shown on the first leg is already that of the cheapest complete trip, so the
    // cheapest flight back must cost exactly that and not come on top.
    expect(lowest(step!.flightList)).toBe(priceOf(picked))
  }
  const all = (await poll(sessionId, { voyageInfo: [{ fuk: flights[0]!.fuk, voyage: 0 }] }, 'singleByFuk'))
    .steps[0]!
  const afterLate = (await poll(sessionId, { voyageInfo: [{ fuk: late.fuk, voyage: 0 }] }, 'singleByFuk'))
    .steps[0]!
  expect(afterLate.totalCount).toBeLessThan(all.totalCount)
})

it('leads through three legs', async () => {
  const { sessionId, flights } = await searchAll('CT', [
    'BJS-TYO 20270310',
    'TYO-HNL 20270313',
    'HNL-BJS 20270318',
  ])
  const picked = [flights[0]!]
  for (const [voyage, date] of [
    [1, '2027-03-13'],
    [2, '2027-03-18'],
  ] as const) {
    // Each round sends all picks so far, numbered from 0: one pick for the second leg, two for the
    // third.
    const voyageInfo = picked.map(({ fuk }, index) => ({ fuk, voyage: index }))
    const [step] = (await poll(sessionId, { voyage, voyageInfo }, 'singleByFuk')).steps
    expect(step!.depEarliestTime.slice(0, 10)).toBe(date)
    picked.push(step!.flightList[0]!)
  }
  expect(picked[2]!.cheapestPrices[0].fsk).toMatch(
    /^BJS-TYO-20270310\/TYO-HNL-20270313\/HNL-BJS-20270318\/Economy--/,
  )
})

it('combines ways out and back and counts what the filters take away', async () => {
  const { sessionId } = await searchAll('RT', ['SHA-LON 20270310', 'LON-SHA 20270320'])
  // The key inboundDepTime limits the second way here, while the answer calls that way outbound;
  // the loop below checks both.
  const filters = [
    { key: 'stops', values: [0], voyage: 0 },
    { key: 'inboundDepTime', values: ['12:00-18:00'], voyage: 0 },
  ]
  const all = await poll(sessionId, {}, 'packagedPolling')
  const some = await poll(sessionId, { filters }, 'packagedPolling')
  expect(all.flights).toHaveLength(all.resultsCount)
  // The count of results is taken before filtering, so the flights shown are what is left after
  // filterCount is subtracted.
  expect(some.resultsCount - some.filterCount).toBe(some.flights.length)
  expect(some.flights.length).toBeGreaterThan(0)
  for (const { inbound, outbound } of some.flights) {
    expect([inbound.segments.length, outbound.segments.length]).toEqual([1, 1])
    expect(inbound.departTime).toMatch(/^2027-03-10/)
    expect(outbound.departTime).toMatch(/^2027-03-20 1[2-7]/)
  }
})

it('searches on for a while where nobody flies, then says so', async () => {
  const { sessionId } = await requestSession('OW', ['BJS-TSN 20270310'])
  // An empty list of steps means that the search goes on. After 8 seconds a step without flights
  // takes its place, which ends it.
  expect((await poll(sessionId)).steps).toEqual([])
  vi.setSystemTime(start + 8000)
  expect((await poll(sessionId)).steps).toMatchObject([
    { totalCount: 0, flightList: [], hiddenFlightList: [] },
  ])
})

it('seats people in the cabin that they want at least for most of the way', async () => {
  const { flights } = await searchAll('OW', ['NGB-LON 20270310'], 'Business')
  expect(flights.length).toBeGreaterThan(0)
  expect(flights.every(({ segments }) => segments.some(({ cabinType }) => cabinType === 'Business'))).toBe(
    true,
  )
  // The same way in Economy is the yardstick, so this holds without fixing any price.
  expect(lowest(flights)).toBeGreaterThan(lowest((await searchAll('OW', ['NGB-LON 20270310'])).flights))
})

it('refuses what it cannot search', async () => {
  expect(await requestSession('OW', ['BJS-SIN 20270310'], 'Economy', '1700000000123')).toMatchObject({
    resultCode: 403,
  })
  // In turn: a day before the fake today, a place that is not known, and no way at all.
  for (const ways of [['BJS-SIN 20270101'], ['BJS-XXX 20270310'], []]) {
    expect(await requestSession('OW', ways)).toMatchObject({ resultCode: 400 })
  }
  // A currency is checked when polling and not when the session is opened, so this needs a valid
  // session.
  const { sessionId } = await requestSession('OW', ['BJS-SIN 20270310'])
  expect(await poll(sessionId, { currency: 'XYZ' })).toMatchObject({ resultCode: 411 })
})

it('picks flights by the wishes of people, and others like one of them', async () => {
  const { sessionId } = await searchAll('OW', ['BJS-SIN 20270310'])
  const request = { currency: 'CNY', lang: 'ZH', sessionId, memberID: '' }
  const open = '/api-flight-intelligent-data-hub-open/ai-recommend'
  const { subjects } = await post<{ subjects: { id: string; name: string }[] }>(
    `${open}/get-subjects`,
    request,
  )
  // Found by its Chinese name, meaning nonstop, which depends on the request being made in
  // Chinese.
  const nonstop = subjects.find(({ name }) => name.includes('直飞'))!.id
  const { data } = await post<{ data: Record<string, Flight[] | null> }>(`${open}/get-flights`, {
    ...request,
    version: 'A',
    subjects: [nonstop],
  })
  expect(data.recFlightInfos!.length).toBeGreaterThan(0)
  expect(data.recFlightInfos!.every(({ segments }) => segments.length === 1)).toBe(true)
  expect(data.recPackageFlights).toBeNull()

  const { fsk } = data.recFlightInfos![0]!.cheapestPrices[0]
  const similarTo = (fskList: string[]) =>
    post<{ resultCode: number; results: { flightInfos: Flight[] }[] }>(`${POLLING}/smart-similar`, {
      ...request,
      fskList,
    })
  const keys = (await similarTo([fsk])).results[0]!.flightInfos.map(
    ({ cheapestPrices }) => cheapestPrices[0].fsk,
  )
  expect(keys).toHaveLength(8)
  expect(keys).not.toContain(fsk)
  expect(await similarTo(['gone'])).toMatchObject({ resultCode: 230 })
})

it('keeps ten favourites for a member', async () => {
  const { flights } = await searchAll('OW', ['BJS-SIN 20270310'])
  // Ten keys fill the list and the eleventh must be refused.
  const keys = flights.slice(0, 11).map(({ cheapestPrices }) => cheapestPrices[0].fsk)
  const ask = (action: string, fsk?: string) =>
    post<{ resultCode: number; favItems: { fsk: string; expired: boolean }[] }>(
      `/api-member-favorites/flight/${action}`,
      {
        userId: 'G-1',
        fsk,
      },
    )
  // Sent one after the other, because the order of arrival decides the order of the list.
  for (const key of keys.slice(0, 10)) expect(await ask('add', key)).toEqual({ resultCode: 200 })
  expect(await ask('add', keys[10])).toMatchObject({ resultCode: 601 })
  await ask('remove', keys[9])
  // Without keys[9] there remain keys 0 to 8, and the one added last comes first.
  expect((await ask('query')).favItems.map(({ fsk }) => fsk)).toEqual(keys.slice(0, 9).toReversed())
  vi.setSystemTime(Date.UTC(2027, 2, 20))
  expect((await ask('query')).favItems.map(({ expired }) => expired)).toEqual(Array(9).fill(true))
})

const calendar = () =>
  post<{ months: { days: { price: number; lowest: boolean; note: string }[] }[] }>(
    '/api-flight-inspire-data-hub/calendar',
    {
      currency: 'CNY',
      from: 'BJS',
      to: 'SIN',
      fromType: 'C',
      toType: 'C',
      tripType: 'OW',
      seatClass: 'Economy',
      current: dateText(today('UTC')).replaceAll('-', ''),
      depDate: null,
      lang: 'ZH',
    },
  )

it('fills thirteen months with prices near those of a search, also when both change as the day comes near', async () => {
  const { months } = await calendar()
  // Six weeks of seven cells make 42 for each month, whatever its length, and the thirteen months
  // run from January 2027 to January 2028.
  expect(months.map(({ days }) => days.length)).toEqual(Array(13).fill(42))
  // January 2027 begins on a Friday, and March on a Monday.
  expect(months[0]!.days[5 + 10]!.price).toBe(0)
  // Weeks begin on Sunday, so 1 January is cell 5 and day n is cell 5 + n - 1. Cell 5 + 11 is the
  // 12th, the fake today; the 11th just before it is over and has the price 0.
  expect(months[0]!.days[5 + 11]!.price).toBeGreaterThan(0)
  // February 2027 begins on a Monday as well, so cell 1 + 5 is the 6th. toBe compares the objects
  // themselves, so the first day with this note must be that very cell.
  expect(months[1]!.days.find(({ note }) => note === '春节')).toBe(months[1]!.days[1 + 5])
  expect(months.every(({ days }) => days.some(({ lowest: isLowest }) => isLowest))).toBe(true)
  const searched = async () => lowest((await searchAll('OW', ['BJS-SIN 20270310'])).flights)
  expect(Math.abs(months[2]!.days[1 + 9]!.price / (await searched()) - 1)).toBeLessThan(0.1)
  vi.setSystemTime(Date.UTC(2027, 2, 9))
  // On 9 March the calendar begins with March, so the month that was third before is now the
  // first. The 10th is still cell 1 + 9.
  const [march] = (await calendar()).months
  expect(Math.abs(march!.days[1 + 9]!.price / (await searched()) - 1)).toBeLessThan(0.1)
})

it('lists no flight that has left', async () => {
  // It is eleven in the morning in Beijing.
  const { flights } = await searchAll('OW', ['BJS-SHA 20270112'])
  expect(flights.length).toBeGreaterThan(0)
  expect(flights.filter(({ departTime }) => departTime < '2027-01-12 11:00')).toEqual([])
})
