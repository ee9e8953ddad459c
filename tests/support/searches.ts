import type { Page, Request, Route } from 'playwright-core'

/** Searches and results for tests that answer the gateway's requests themselves. */

type Fields = Record<string, unknown>

const city = (c: string, d: string, i: boolean) => ({ c, t: 'C', d, ct: d, i })

export const BEIJING = city('BJS', '北京', false)
export const SHANGHAI = city('SHA', '上海', false)
export const SINGAPORE = city('SIN', '新加坡', true)

export const DEPARTURE = '2031-05-10'
export const RETURN = '2031-05-15'

/** As the flight home stores it. */
export const search = (fields: Fields = {}) => ({
  type: '1',
  lang: 'ZH',
  currency: 'CNY',
  tripType: 'OW',
  cabinType: 'Economy',
  isDomesticCabinType: 0,
  depCity: BEIJING,
  arrCity: SINGAPORE,
  depDate: DEPARTURE,
  returnDate: RETURN,
  segments: [],
  adultCount: 1,
  childCount: 0,
  sorters: [],
  filters: [],
  pageNumber: 1,
  pageSize: 15,
  ...fields,
})

const segment = (flightNo: string, from: string, to: string, startTime: string, endTime: string) => ({
  flightNo,
  airlineCode: flightNo.slice(0, 2),
  airlineName: `${flightNo.slice(0, 2)}航空`,
  orgAirportCode: from,
  orgAirportName: `${from}机场`,
  orgCityCode: from,
  orgCityName: from,
  orgTerminal: 'T1',
  dstAirportCode: to,
  dstAirportName: `${to}机场`,
  dstCityCode: to,
  dstCityName: to,
  dstTerminal: 'T2',
  startTime,
  endTime,
  flightTime: '02:00',
  depCrossDay: '',
  arrCrossDay: '',
  isOvernight: false,
  codeShare: false,
  isCodeshare: false,
  isBudgetAir: false,
  planeStyle: '738',
  planeSize: 'M',
  flightYear: 3,
  onTimeRate: '85%',
  stop: false,
  stopUnits: [],
})

/** A result that a row shows by its price. With a stop it changes planes once. */
export function flight(price: number, { date = DEPARTURE, hasStop = false } = {}) {
  const legs = hasStop
    ? [
        segment('MU101', 'PEK', 'PVG', `${date} 08:00`, `${date} 10:00`),
        segment('MU202', 'PVG', 'SIN', `${date} 12:00`, `${date} 17:30`),
      ]
    : [segment('CA303', 'PEK', 'SIN', `${date} 09:00`, `${date} 15:00`)]
  return {
    id: `${date}-${price}`,
    fuk: `FUK-${date}-${price}`,
    segments: legs,
    departTime: legs[0]!.startTime,
    arriveTime: legs.at(-1)!.endTime,
    duration: '06:00',
    crossDay: '',
    isOvernight: false,
    cheapestPrices: [{ fsk: `FSK-${date}-${price}`, price, cashback: 0, from: null }],
    score: '8.2',
    scoreComment: '飞行时间短，比平均少1小时；价格低，比平均少200元',
  }
}

type Flight = ReturnType<typeof flight>

/** An answer about one leg. */
export const results = (flightList: Flight[], fields: Fields = {}) => ({
  resultCode: 200,
  symbol: '¥',
  steps: [
    {
      depEarliestTime: flightList[0]?.departTime ?? '',
      totalCount: flightList.length,
      flightList,
      hiddenFlightList: [],
      depTimeInfo: [],
      arrTimeInfo: [],
      transferTimeInfo: [],
      planeSizes: [],
      airlines: [],
      allianceInfo: [],
      airport: { org: [], dst: [], transfer: [] },
      blockBudgetAirLowest: 0,
      blockCodeShareLowest: 0,
      blockMultiCabinLowest: 0,
      ...fields,
    },
  ],
})

/** A round trip that a row shows by its price. It changes planes on the way back. */
export function combination(price: number, { date = DEPARTURE, returnDate = RETURN } = {}) {
  const { id, cheapestPrices, score, scoreComment, ...inbound } = flight(price, { date })
  const { fuk, segments, departTime, arriveTime } = flight(price, { date: returnDate, hasStop: true })
  const outbound = { ...inbound, fuk, segments, departTime, arriveTime }
  return { id, inbound, outbound, cheapestPrices, score, scoreComment }
}

/** An answer about whole round trips. */
export const combinations = (flights: ReturnType<typeof combination>[], fields: Fields = {}) => ({
  resultCode: 200,
  symbol: '¥',
  flights,
  resultsCount: flights.length,
  filterCount: 0,
  ...fields,
})

export const STILL_SEARCHING = { resultCode: 200, symbol: '¥', steps: [] }
export const SESSION_EXPIRED = { resultCode: 418 }

type PollingBody = {
  sessionId: string
  sorters: { sortType: string; sortOrder: string; voyage: number }[]
  filters: { key: string; values: unknown[]; voyage: number }[]
  pageNumber: number
  pageSize: number
  voyage: number
  voyageInfo?: { fuk: string; voyage: number }[]
}

/** What the gateway answers; nothing leaves the request open for ever. */
export type SearchAnswer = (body: PollingBody, count: number) => unknown

/**
 * Answers a phone's searches. Sessions are numbered "session-1" and so on; `answer` decides about each question for
 * flights, and can take its time.
 */
export function answerSearches(answer: SearchAnswer) {
  const sessions: Fields[] = []
  const polls: PollingBody[] = []
  const json = (route: Route, body: unknown) => route.fulfill({ json: body }).catch(() => undefined)

  return {
    /** The bodies of the requests so far. */
    sessions,
    polls,
    async prepare(page: Page) {
      await page.route('**/create-session', (route: Route, request: Request) => {
        sessions.push(request.postDataJSON())
        return json(route, { resultCode: 200, sessionId: `session-${sessions.length}` })
      })
      await page.route(/\/(singlePolling|singleByFuk|packagedPolling)$/, async (route, request) => {
        const body = request.postDataJSON() as PollingBody
        polls.push(body)
        const reply = await answer(body, polls.length)
        if (reply === 'failure') return route.abort().catch(() => undefined)
        if (reply) await json(route, reply)
      })
    },
  }
}
