import { randomUUID } from 'node:crypto'
import { homeToday, readDay, today } from './clock'
import { readCabin, type SearchedCabin } from './fares'
import { durationOf, itinerariesOf, layoversOf, startOf, type Itinerary, type Leg } from './itineraries'
import { createMemory } from './memory'
import { airportsOf, readPlace, type PlaceCode } from './places'
import { areSoldTogether, isPossibleAfter, offersOf, priceOf, type Offer, type Trip } from './trips'

export type TripType = 'OW' | 'RT' | 'CT'

export interface Search {
  tripType: TripType
  /** For each leg its ways. One way is usual, several come from a choice of cities. */
  legs: Leg[][]
  cabin: SearchedCabin
  /** Whether people want to hear of a better cabin for little more. */
  wantsUpgrades: boolean
}

/** One row of a result list: a choice for a leg, or for a whole round trip. */
export interface Result {
  shown: Itinerary[]
  /** With the earlier choices and the cheapest ones for the legs to come. */
  trip: Trip
  /** Yuan for the whole trip. */
  price: number
  offers: Offer[]
  /** From 0 to 10. */
  score: number
  minutes: number
}

const MOST_LEGS = 3

interface RequestedLeg {
  from?: Partial<PlaceCode>
  to?: Partial<PlaceCode>
  date?: string
}

function readLeg({ from, to, date }: RequestedLeg): Leg | undefined {
  const leg = { from: readPlace(from?.c, from?.t), to: readPlace(to?.c, to?.t), day: readDay(date) ?? 0 }
  const [origin] = airportsOf(leg.from)
  if (!origin || !airportsOf(leg.to).length) return undefined
  // The traveller's own calendar can be a day behind.
  return leg.day >= today(origin.city.timeZone) - 1 ? leg : undefined
}

function groupLegs(tripType: TripType, legs: Leg[]) {
  if (tripType === 'OW') return [legs]
  if (tripType === 'CT') return legs.map((leg) => [leg])
  return [legs.filter((_, index) => index % 2 === 0), legs.filter((_, index) => index % 2 === 1)]
}

/** Nothing for a request that no flight could answer. */
export function readSearch(query: unknown): Search | undefined {
  const { tripType, item, cabinType, cabinAlert } = (query ?? {}) as Record<string, unknown>
  if (tripType !== 'OW' && tripType !== 'RT' && tripType !== 'CT') return undefined
  const legs = (Array.isArray(item) ? item : []).map((leg) => readLeg(leg ?? {}))
  if (!legs.length || !legs.every((leg) => leg !== undefined)) return undefined
  const groups = groupLegs(tripType, legs)
  if (groups.length > MOST_LEGS || groups.some((group) => group.length !== groups[0]!.length))
    return undefined
  return { tripType, legs: groups, cabin: readCabin(cabinType), wantsUpgrades: cabinAlert === true }
}

const choicesOf = ({ legs, cabin }: Search, voyage: number) =>
  (legs[voyage] ?? []).flatMap((leg) => itinerariesOf(leg, cabin))

const byFare = (one: Itinerary, other: Itinerary) => one.fare - other.fare

/** A round trip comes back to where it began. */
const leadsBack = ({ tripType }: Search, before: Itinerary, next: Itinerary) =>
  tripType !== 'RT' || (before.leg.from.c === next.leg.to.c && before.leg.to.c === next.leg.from.c)

/** The trip that begins with these choices and goes on as cheaply as it can; nothing where it can't go on. */
function completeTrip(search: Search, chosen: Itinerary[], later: Itinerary[][]): Trip | undefined {
  const itineraries = [...chosen]
  for (const choices of later) {
    const before = itineraries.at(-1)!
    const isPossible = (next: Itinerary) => isPossibleAfter(before, next) && leadsBack(search, before, next)
    const cheapest = choices.find(isPossible)
    if (!cheapest) return undefined
    const partner = choices.find((next) => areSoldTogether([before, next]) && isPossible(next)) ?? cheapest
    const priceWith = (next: Itinerary) => priceOf({ itineraries: [...itineraries, next] })
    itineraries.push(priceWith(partner) < priceWith(cheapest) ? partner : cheapest)
  }
  return { itineraries, cabin: search.cabin }
}

const hasLongWait = (itinerary: Itinerary) => layoversOf(itinerary).some((minutes) => minutes > 8 * 60)

/** How price and time compare with the best there is. */
function withScores(results: Omit<Result, 'score'>[]): Result[] {
  const cheapest = Math.min(...results.map(({ price }) => price))
  const fastest = Math.min(...results.map(({ minutes }) => minutes))
  return results.map((result) => {
    const changes = result.shown.reduce((sum, { flights }) => sum + flights.length - 1, 0)
    const value = 5.4 * (cheapest / result.price) ** 0.8 + 4.5 * (fastest / result.minutes) ** 0.7
    const trouble = 0.25 * changes + 0.6 * result.shown.filter(hasLongWait).length
    return { ...result, score: Math.max(1, Math.round((value - trouble) * 10) / 10) }
  })
}

const resultOf = (shown: Itinerary[], trip: Trip): Omit<Result, 'score'> => ({
  shown,
  trip,
  price: priceOf(trip),
  offers: offersOf(trip),
  minutes: shown.reduce((sum, itinerary) => sum + durationOf(itinerary), 0),
})

function findLegResults(search: Search, voyage: number, picked: string[]): Result[] {
  const earlier = picked.map((key, index) => choicesOf(search, index).find((choice) => choice.key === key))
  if (earlier.length !== voyage || !earlier.every((itinerary) => itinerary !== undefined)) return []
  const before = earlier.at(-1)
  const later = search.legs
    .slice(voyage + 1)
    .map((_, index) => choicesOf(search, voyage + 1 + index).toSorted(byFare))
  const results = choicesOf(search, voyage)
    .filter((next) => !before || (isPossibleAfter(before, next) && leadsBack(search, before, next)))
    .flatMap((choice) => {
      const trip = completeTrip(search, [...earlier, choice], later)
      return trip ? [resultOf([choice], trip)] : []
    })
  return withScores(results)
}

const MOST_WAYS_OUT = 40
const BACK_OF_EACH_KIND = 5

const byTimeAndFare = (one: Itinerary, other: Itinerary) =>
  one.fare + durationOf(one) * 2 - other.fare - durationOf(other) * 2

/** The best ways back of all, with the same airline, and with as many flights. */
function waysBack(before: Itinerary, back: Itinerary[]) {
  const kinds = [
    () => true,
    (next: Itinerary) => next.flights[0]!.airline === before.flights[0]!.airline,
    (next: Itinerary) => next.flights.length === before.flights.length,
  ]
  return new Set(kinds.flatMap((isOfKind) => back.filter(isOfKind).slice(0, BACK_OF_EACH_KIND)))
}

function findCombinations(search: Search): Result[] {
  const out = choicesOf(search, 0).toSorted(byTimeAndFare).slice(0, MOST_WAYS_OUT)
  const back = choicesOf(search, 1).toSorted(byTimeAndFare)
  const pairs = out.flatMap((before) => {
    const possible = back.filter((next) => isPossibleAfter(before, next) && leadsBack(search, before, next))
    return [...waysBack(before, possible)].map((next) => [before, next])
  })
  return withScores(pairs.map((itineraries) => resultOf(itineraries, { itineraries, cabin: search.cabin })))
}

const remember = createMemory<Result[]>(40)

const stillToLeave = (results: Result[]) =>
  results.filter(({ trip }) => startOf(trip.itineraries[0]!) * 60_000 > Date.now())

/** All that a leg offers after the earlier choices, named by their flight keys. */
export const legResults = (search: Search, voyage: number, picked: string[]) =>
  stillToLeave(
    remember(JSON.stringify([homeToday(), search, voyage, picked]), () =>
      findLegResults(search, voyage, picked),
    ),
  )

/** Whole round trips. */
export const combinations = (search: Search) =>
  stillToLeave(remember(JSON.stringify([homeToday(), search]), () => findCombinations(search)))

/** The offers that have come in so many seconds after the start, the cheapest first. */
const offersAfter = ({ offers }: Result, seconds: number) => offers.filter(({ delay }) => delay <= seconds)

/** A result as it stands that long after the start of its search. */
export interface Priced extends Result {
  offer: Offer
}

export const pricedAfter = (results: Result[], seconds: number): Priced[] =>
  results.flatMap((result) => {
    const [offer] = offersAfter(result, seconds)
    return offer ? [{ ...result, price: offer.price, offer }] : []
  })

/** Seconds after which the results of a search are too old to book. */
export const SESSION_SECONDS = 900

interface Session {
  search: Search
  start: number
}

const sessions = new Map<string, Session>()

const ageOf = ({ start }: Session) => (Date.now() - start) / 1000

export function startSession(search: Search) {
  for (const [id, session] of sessions) if (ageOf(session) > SESSION_SECONDS) sessions.delete(id)
  const id = randomUUID()
  sessions.set(id, { search, start: Date.now() })
  return id
}

/** A search that still runs, with its age in seconds. */
export function findSession(id: unknown) {
  const session = sessions.get(String(id))
  return session && ageOf(session) <= SESSION_SECONDS
    ? { search: session.search, seconds: ageOf(session) }
    : undefined
}
