/*
 * Runs flight searches as sessions that clients poll. One route checks a request and opens a
 * session; the other three go through poll, which finds the session, settles language and currency
 * and hands them on to an answer function. Results are worked out anew for each poll from the
 * search and its age in seconds, then filtered, sorted and cut into pages. Beside them go the
 * lowest prices for each filter choice, computed from the unfiltered results and the filters
 * together.
 */
import type { GatewayRequest, Routes } from '../service'
import { isCheckValue } from '../world/check-value'
import { findCurrency, type Currency } from '../world/currencies'
import { dateText } from '../world/clock'
import { readLanguage, type Airport, type Language } from '../world/places'
import { averagesOf, combinationRecord, departureText, flightRecord, inCurrency } from '../world/records'
import { refuse } from '../world/refusals'
import { listOf, soundList } from '../world/request'
import {
  airlinePrices,
  airportPrices,
  alliancesOf,
  blockedPrices,
  filterResults,
  planePrices,
  pricedByStops,
  sortResults,
  transferPrices,
  windowPrices,
  type Filter,
  type Sorter,
} from '../world/results'
import {
  combinations,
  findSession,
  legResults,
  pricedAfter,
  readSearch,
  startSession,
  type Priced,
  type Result,
  type Search,
} from '../world/searches'

interface PollingBody {
  currency?: string
  lang?: string
  sessionId?: string
  sorters?: Sorter[]
  filters?: Filter[]
  pageNumber?: number
  pageSize?: number
  needHiding?: boolean
  voyageInfo?: { fuk: string; voyage: number }[]
}

/** After so many seconds a search that has found nothing is over. */
const SECONDS_WITHOUT_RESULT = 8

const PAGE_SIZE = 15

const filtersOf = ({ filters }: PollingBody) =>
  soundList(filters).map((filter) => ({ ...filter, values: listOf(filter.values) }))

function pageOf(results: Priced[], { pageNumber, pageSize }: PollingBody) {
  // A missing, zero or unreadable size becomes 15, and a negative one becomes 1. Page 2 of 15
  // gives indexes 15 to 29; a page past the end is empty.
  const size = Math.max(1, Number(pageSize) || PAGE_SIZE)
  const start = (Math.max(1, Number(pageNumber) || 1) - 1) * size
  return results.slice(start, start + size)
}

const airlineRecords = (results: Priced[], language: Language) =>
  airlinePrices(results).map(({ value: { code, name, alliance, isBudget }, lowestPrice }) => ({
    code,
    name: name[language],
    alliance,
    isBudgetAir: isBudget,
    lowestPrice,
  }))

const airportRecords = (prices: { value: Airport; lowestPrice: number }[], language: Language) =>
  prices.map(({ value: { code, name, city }, lowestPrice }) => ({
    id: code,
    code,
    name: name[language],
    cityName: city.name[language],
    lowestPrice,
  }))

/** The second number of a flight that its own airline sells as well. */
const isHeldBack = ({ shown: [itinerary] }: Priced) =>
  itinerary!.flights.length === 1 && Boolean(itinerary!.flights[0]!.operator)

/**
 * What one poll needs, gathered once: search and seconds come from the session, the rest from the
 * request.
 */
interface Asked {
  search: Search
  seconds: number
  body: PollingBody
  language: Language
  currency: Currency
}

/**
 * The list must not be empty, as reduce has no starting value and would throw.
 */
const earliestOf = (results: Priced[]) =>
  results
    .map(({ shown }) => departureText(shown[0]!))
    .reduce((earliest, time) => (time < earliest ? time : earliest))

function stepRecord(results: Priced[], voyage: number, asked: Asked) {
  const { search, body, language } = asked
  const filters = filtersOf(body)
  const matching = sortResults(filterResults(results, filters, voyage), listOf(body.sorters))
  // Starts from all results and not from the matching ones, so that choices which the current
  // filters exclude can still be priced.
  const choices = pricedByStops(results, filters, voyage)
  const page = pageOf(matching, body)
  // Taken from the page after it was cut, so a page of 15 with 4 held back shows 11 flights and
  // lists 4 as hidden.
  const hidden = body.needHiding ? page.filter(isHeldBack) : []
  // Averages cover all results, so a flight is measured against the same figures whatever filters
  // are set.
  const averages = averagesOf(results)
  const toRecord = (result: Priced) => flightRecord(result, search, averages, asked)
  // With no match, the first day of the leg at 00:00 stands in for the earliest departure, which
  // also keeps earliestOf from an empty list.
  return {
    depEarliestTime: matching.length
      ? earliestOf(matching)
      : `${dateText(search.legs[voyage]![0]!.day)} 00:00`,
    totalCount: matching.length,
    flightList: page.filter((result) => !hidden.includes(result)).map(toRecord),
    hiddenFlightList: hidden.map(toRecord),
    depTimeInfo: windowPrices(choices, 'depTime'),
    arrTimeInfo: windowPrices(choices, 'arrTime'),
    transferTimeInfo: transferPrices(choices),
    airlines: airlineRecords(choices, language),
    airport: {
      org: airportRecords(airportPrices.departure(choices), language),
      dst: airportRecords(airportPrices.arrival(choices), language),
      transfer: airportRecords(airportPrices.transfer(choices), language),
    },
    ...commonPrices(choices),
  }
}

/**
 * Airlines priced 0 are dropped before their alliances are collected, so an alliance is listed
 * only if one of its airlines has a price.
 */
const commonPrices = (results: Priced[]) => ({
  allianceInfo: alliancesOf(
    airlinePrices(results).flatMap(({ value, lowestPrice }) => (lowestPrice ? [value] : [])),
  ),
  planeSizes: planePrices(results),
  ...blockedPrices(results),
})

/** Answers a poll of a search that still runs in a currency that is served. */
const poll =
  (answer: (asked: Asked) => object) =>
  ({ body }: GatewayRequest<PollingBody>) => {
    const language = readLanguage(body.lang)
    const session = findSession(body.sessionId)
    // A lost session is reported before a bad currency when both apply.
    if (!session) return refuse('expired', language)
    const currency = findCurrency(body.currency)
    if (!currency) return refuse('currency', language)
    return { resultCode: 200, symbol: currency.symbol, ...answer({ ...session, body, language, currency }) }
  }

const resultsNow = (results: Result[], { seconds, currency }: Asked) =>
  inCurrency(pricedAfter(results, seconds), currency)

function answerLeg(asked: Asked) {
  // The picks may arrive in any order, so they are sorted by leg. Their number is the leg to
  // answer: two picks lead to index 2, the third leg. The voyage in the body is not used for this.
  const picked = soundList(asked.body.voyageInfo)
    .toSorted((one, other) => one.voyage - other.voyage)
    .map(({ fuk }) => fuk)
  const voyage = picked.length
  if (voyage >= asked.search.legs.length) return { steps: [] }
  const results = resultsNow(legResults(asked.search, voyage, picked), asked)
  // An empty list of steps tells the client to poll again; from 8 seconds on it gets a step with
  // no flights instead.
  const isSearching = !results.length && asked.seconds < SECONDS_WITHOUT_RESULT
  return { steps: isSearching ? [] : [stepRecord(results, voyage, asked)] }
}

function answerCombinations(asked: Asked) {
  const { search, body, language } = asked
  // Only round trips are combined; other trip types get no results here.
  const results = search.tripType === 'RT' ? resultsNow(combinations(search), asked) : []
  const filters = filtersOf(body)
  const matching = sortResults(filterResults(results, filters, 0), listOf(body.sorters))
  const choices = pricedByStops(results, filters, 0)
  const averages = averagesOf(results)
  // Gives the price of the flight that comes first in that order, so the entry for flightTime is
  // what the quickest flight costs and not how long it takes. It is 0 when nothing matches.
  const lowest = (sortType: string, sortOrder: string) =>
    sortResults(matching, [{ sortType, sortOrder }])[0]?.price ?? 0
  // Both counts then become 1, so that their difference is still the 0 flights shown.
  const isOver = !results.length && asked.seconds >= SECONDS_WITHOUT_RESULT
  return {
    flights: pageOf(matching, body).map((result) => combinationRecord(result, averages, asked)),
    // Above 0 without a flight tells the screens that the search is over.
    resultsCount: isOver ? 1 : results.length,
    filterCount: isOver ? 1 : results.length - matching.length,
    sorterLowest: {
      price: lowest('price', 'asc'),
      flightTime: lowest('flightTime', 'asc'),
      score: lowest('score', 'des'),
    },
    outDepTimeInfo: windowPrices(choices, 'outboundDepTime'),
    outArrTimeInfo: windowPrices(choices, 'outboundArrTime'),
    inDepTimeInfo: windowPrices(choices, 'inboundDepTime'),
    inArrTimeInfo: windowPrices(choices, 'inboundArrTime'),
    airlineInfo: airlineRecords(choices, language),
    transferAirports: airportRecords(airportPrices.transfer(choices), language),
    ...commonPrices(choices),
  }
}

export const routes: Routes = {
  'POST /api-flight-polling-data-hub/create-session': ({ headers, body }) => {
    const language = readLanguage(body.lang)
    // Checked before the query is read, so a request with a bad timestamp is refused for that even
    // if its search is faulty too.
    if (!isCheckValue(headers.timestamp)) return refuse('check', language)
    const search = readSearch(body.queryObj)
    if (!search) return refuse('search', language)
    return { resultCode: 200, sessionId: startSession(search) }
  },
  'POST /api-flight-polling-data-hub/singlePolling': poll((asked) =>
    answerLeg({ ...asked, body: { ...asked.body, voyageInfo: [] } }),
  ),
  'POST /api-flight-polling-data-hub/singleByFuk': poll(answerLeg),
  'POST /api-flight-polling-data-hub/packagedPolling': poll(answerCombinations),
}
