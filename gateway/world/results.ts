import { allianceNames, type Airline, type Alliance } from './airlines'
import { DAY_MINUTES, localTime } from './clock'
import { endOf, layoversOf, mainFlight, startOf, type Itinerary } from './itineraries'
import type { Airport } from './places'
import { chosenFrom } from './request'
import type { Priced } from './searches'

export interface Sorter {
  sortType?: string
  sortOrder?: string
}

export interface Filter {
  key: string
  values: unknown[]
  voyage?: number
}

const sortKeys: Record<string, (result: Priced) => number> = {
  price: ({ price }) => price,
  score: ({ score }) => score,
  flightTime: ({ minutes }) => minutes,
  departureTime: ({ shown }) => startOf(shown[0]!),
}

/** By price unless something else is asked for; what is equal goes by price, too. */
export function sortResults(results: Priced[], [sorter]: Sorter[]) {
  const keyOf = chosenFrom(sortKeys, sorter?.sortType) ?? sortKeys.price!
  const direction = sorter?.sortOrder === 'des' ? -1 : 1
  return results.toSorted(
    (one, other) =>
      direction * (keyOf(one) - keyOf(other)) || one.price - other.price || one.minutes - other.minutes,
  )
}

const WINDOWS = ['00:00-06:00', '06:00-12:00', '12:00-18:00', '18:00-24:00']

function windowOf(moment: number, { city }: Airport) {
  const minutes = localTime(moment, city.timeZone) % DAY_MINUTES
  return WINDOWS[Math.floor(minutes / (DAY_MINUTES / WINDOWS.length))]!
}

const departureWindow = (itinerary: Itinerary) => windowOf(startOf(itinerary), itinerary.flights[0]!.from)

const arrivalWindow = (itinerary: Itinerary) => windowOf(endOf(itinerary), itinerary.flights.at(-1)!.to)

const TRANSFER_CLASSES = [0, 1, 2, 3]

/** By the longest wait: up to 4, 8 and 12 hours, and more. Without a change nobody waits. */
const transferClass = (itinerary: Itinerary) =>
  Math.min(3, Math.floor(Math.max(0, ...layoversOf(itinerary)) / (4 * 60)))

const transferAirports = ({ flights }: Itinerary) =>
  flights.slice(1).flatMap(({ from }, index) => [...new Set([flights[index]!.to, from])])

const flightsOf = ({ shown }: Priced) => shown.flatMap(({ flights }) => flights)

const hasBudgetAirline = (result: Priced) => flightsOf(result).some(({ airline }) => airline.isBudget)

const hasCodeShare = (result: Priced) => flightsOf(result).some(({ operator }) => operator)

const mixesCabins = ({ shown }: Priced) => new Set(shown.flatMap(({ cabins }) => cabins)).size > 1

type Values = (result: Priced) => (string | number)[]

const ofEach =
  (value: (itinerary: Itinerary) => string | number): Values =>
  ({ shown }) =>
    shown.map(value)

/** What a result has for each filter. One of the chosen values must be among it. */
const valuesByFilter: Record<string, Values> = {
  depTime: ofEach(departureWindow),
  arrTime: ofEach(arrivalWindow),
  outboundDepTime: ({ shown }) => [departureWindow(shown[0]!)],
  outboundArrTime: ({ shown }) => [arrivalWindow(shown[0]!)],
  inboundDepTime: ({ shown }) => [departureWindow(shown.at(-1)!)],
  inboundArrTime: ({ shown }) => [arrivalWindow(shown.at(-1)!)],
  airline: (result) => flightsOf(result).map(({ airline }) => airline.code),
  departureAirport: ofEach(({ flights }) => flights[0]!.from.code),
  arrivalAirport: ofEach(({ flights }) => flights.at(-1)!.to.code),
  transferAirport: ({ shown }) => shown.flatMap(transferAirports).map(({ code }) => code),
  transferTime: ofEach(transferClass),
  planeSize: ofEach((itinerary) => mainFlight(itinerary).plane.size),
}

const blockedByFilter: Record<string, (result: Priced) => boolean> = {
  blockBudgetAir: hasBudgetAirline,
  blockCodeShare: hasCodeShare,
  blockMultiCabin: mixesCabins,
}

function passes(result: Priced, { key, values }: Filter) {
  if (!values.length) return true
  const wanted = values.map(String)
  if (key === 'stops') return result.shown.every(({ flights }) => wanted.includes(String(flights.length - 1)))
  const isBlocked = chosenFrom(blockedByFilter, key)
  if (isBlocked) return !wanted.includes('true') || !isBlocked(result)
  return chosenFrom(valuesByFilter, key)?.(result).some((value) => wanted.includes(String(value))) ?? true
}

/** The choice of stops goes over to the later legs until they have one of their own. */
function filtersOfLeg(filters: Filter[], voyage: number) {
  const isOwn = (filter: Filter) => (filter.voyage ?? voyage) === voyage
  const stops = filters.filter(({ key }) => key === 'stops')
  const stopsHere = stops.find(isOwn) ?? stops.findLast((filter) => filter.voyage! < voyage)
  return [
    ...filters.filter((filter) => filter.key !== 'stops' && isOwn(filter)),
    ...(stopsHere ? [stopsHere] : []),
  ]
}

export function filterResults(results: Priced[], filters: Filter[], voyage: number) {
  const restricting = filtersOfLeg(filters, voyage)
  return results.filter((result) => restricting.every((filter) => passes(result, filter)))
}

/** What the filters can choose from: all results, but without a price where the chosen stops rule them out. */
export function pricedByStops(results: Priced[], filters: Filter[], voyage: number): Priced[] {
  const stops = filters.filter(({ key }) => key === 'stops')
  const possible = new Set(filterResults(results, stops, voyage))
  return results.map((result) => (possible.has(result) ? result : { ...result, price: 0 }))
}

const lower = (price: number, known = 0) => (price && (!known || price < known) ? price : known)

const lowestOf = (results: Priced[]) => results.reduce((lowest, { price }) => lower(price, lowest), 0)

function lowestBy<Value>(results: Priced[], valuesOf: (result: Priced) => Value[]) {
  const lowest = new Map<Value, number>()
  for (const result of results)
    for (const value of valuesOf(result)) lowest.set(value, lower(result.price, lowest.get(value)))
  return lowest
}

/** The lowest price for each choice of a filter; 0 where there is no flight. */
function pricesFor<Value extends string | number>(
  results: Priced[],
  filter: string,
  choices: readonly Value[],
) {
  const lowest = lowestBy(results, valuesByFilter[filter]!)
  return choices.map((choice) => ({ choice, lowestPrice: lowest.get(choice) ?? 0 }))
}

export const windowPrices = (results: Priced[], filter: string) =>
  pricesFor(results, filter, WINDOWS).map(({ choice, lowestPrice }) => ({ timeValue: choice, lowestPrice }))

export const transferPrices = (results: Priced[]) =>
  pricesFor(results, 'transferTime', TRANSFER_CLASSES).map(({ choice, lowestPrice }) => ({
    transfer: choice,
    lowestPrice,
  }))

export const planePrices = (results: Priced[]) =>
  pricesFor(results, 'planeSize', ['L', 'M', 'S']).map(({ choice, lowestPrice }) => ({
    size: choice,
    lowestPrice,
  }))

export const blockedPrices = (results: Priced[]) => ({
  blockBudgetAirLowest: lowestOf(results.filter((result) => !hasBudgetAirline(result))),
  blockCodeShareLowest: lowestOf(results.filter((result) => !hasCodeShare(result))),
  blockMultiCabinLowest: lowestOf(results.filter((result) => !mixesCabins(result))),
})

/** What has no flight at the moment stands last. */
const cheapestFirst = <Value>(lowest: Map<Value, number>) =>
  [...lowest]
    .sort(([, one], [, other]) => Number(!one) - Number(!other) || one - other)
    .map(([value, lowestPrice]) => ({ value, lowestPrice }))

export const airlinePrices = (results: Priced[]) =>
  cheapestFirst(lowestBy(results, (result) => flightsOf(result).map(({ airline }) => airline)))

export const airportPrices = {
  departure: (results: Priced[]) =>
    cheapestFirst(lowestBy(results, ({ shown }) => shown.map(({ flights }) => flights[0]!.from))),
  arrival: (results: Priced[]) =>
    cheapestFirst(lowestBy(results, ({ shown }) => shown.map(({ flights }) => flights.at(-1)!.to))),
  transfer: (results: Priced[]) =>
    cheapestFirst(lowestBy(results, ({ shown }) => shown.flatMap(transferAirports))),
}

/** All alliances, each with its airlines among the results, which can be none. */
export const alliancesOf = (airlines: Airline[]) =>
  (Object.keys(allianceNames) as Alliance[]).map((alliance) => ({
    alliance,
    allianceName: allianceNames[alliance],
    airlines: airlines.filter((airline) => airline.alliance === alliance).map(({ code }) => code),
  }))
