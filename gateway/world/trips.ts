import { sellTogether } from './airlines'
import { compactDate, readDay } from './clock'
import { readCabin, type SearchedCabin } from './fares'
import { endOf, itinerariesOf, mainFlight, startOf, type Itinerary, type Leg } from './itineraries'
import type { Name, PlaceCode } from './places'
import { between, chance, hashOf } from './random'

/** A choice for each leg of a journey, sold for one price. */
export interface Trip {
  itineraries: Itinerary[]
  cabin: SearchedCabin
}

const LEAST_STAY = 120

/** Two self-connected ways would be too many tickets for any supplier. */
export const isPossibleAfter = (before: Itinerary, next: Itinerary) =>
  startOf(next) >= endOf(before) + LEAST_STAY && !(before.isSelfConnected && next.isSelfConnected)

const JOINT_FARE = 0.9

const airlineOf = (itinerary: Itinerary) => mainFlight(itinerary).airline

/** Whether the main airlines of all legs have a joint fare for them. */
export function areSoldTogether([first, ...others]: Itinerary[]) {
  return (
    others.length > 0 && others.every((itinerary) => sellTogether(airlineOf(first!), airlineOf(itinerary)))
  )
}

/** Yuan for one adult, all legs and taxes included. */
export function priceOf({ itineraries }: Pick<Trip, 'itineraries'>) {
  const sum = itineraries.reduce((total, { fare }) => total + fare, 0)
  return Math.round(areSoldTogether(itineraries) ? sum * JOINT_FARE : sum)
}

/** Whether its flights have tickets of their own, in the eyes of the traveller. */
export const isSelfConnected = ({ itineraries }: Trip) =>
  itineraries.some((itinerary) => itinerary.isSelfConnected)

export interface Supplier {
  code: string
  name: Name
}

const zyvra: Supplier = { code: 'zyvra', name: { ZH: '智能拼接', EN: 'Smart combination' } }

const agencies: Supplier[] = [
  { code: 'tailwind', name: { ZH: '顺风旅行', EN: 'Tailwind' } },
  { code: 'skybridge', name: { ZH: '天桥旅行', EN: 'Skybridge' } },
  { code: 'bluefare', name: { ZH: '蓝价网', EN: 'Bluefare' } },
  { code: 'kumotrip', name: { ZH: '云途旅行', EN: 'Kumotrip' } },
  { code: 'meridian', name: { ZH: '子午旅行', EN: 'Meridian' } },
  { code: 'gotravel', name: { ZH: '走吧旅行', EN: 'Gotravel' } },
]

export const findAgency = (code: string) => agencies.find((agency) => agency.code === code)

/** Airlines that sell for themselves. */
const SELLING_AIRLINES = '3U 9C CA CX CZ HO HU JL KE MF MU NH SQ ZH'.split(' ')

export interface Offer {
  supplier: Supplier
  /** Yuan for one adult with taxes. */
  price: number
  cashback: number
  seats: number
  /** Seconds after the start of a search at which the supplier has answered. */
  delay: number
}

const SLOWEST_ANSWER = 55

/** Its flight keys say all about a trip but the cabin. */
const identityOf = ({ itineraries, cabin }: Trip) => [...itineraries.map(({ key }) => key), cabin].join()

/** What the suppliers ask for a trip, the cheapest first. */
export function offersOf(trip: Trip): Offer[] {
  const identity = identityOf(trip)
  const price = priceOf(trip)
  const airline = airlineOf(trip.itineraries[0]!)
  const start = hashOf('agency', identity)
  const sellers = Array.from(
    { length: 2 + (start % 4) },
    (_, index) => agencies[(start + index) % agencies.length]!,
  )
  if (SELLING_AIRLINES.includes(airline.code)) {
    sellers.splice(start % 3, 0, { code: airline.code.toLowerCase(), name: airline.name })
  }
  if (isSelfConnected(trip)) sellers.splice(0, sellers.length, zyvra, agencies[start % agencies.length]!)
  const isQuick = chance('quick', identity) < 0.4
  const latecomers = isSelfConnected(trip) ? [] : agencies.filter((agency) => !sellers.includes(agency))
  function delayOf(index: number) {
    if (index >= sellers.length) return SLOWEST_ANSWER
    return index === sellers.length - 1 && isQuick ? 0 : between(1, SLOWEST_ANSWER, 'delay', identity, index)
  }
  const offers = [...sellers, ...latecomers].map((supplier, index) => ({
    supplier,
    price: Math.round(price * (1 + index * (0.008 + 0.02 * chance('margin', identity, index)))),
    cashback: chance('cashback', identity, index) < 0.2 ? between(5, 40, 'amount', identity, index) : 0,
    seats: between(4, 16, 'seats', identity, index),
    delay: delayOf(index),
  }))
  return offers.sort((one, other) => one.price - other.price)
}

const CABIN_SEPARATOR = '--'

const hex = (value: number, digits: number) => value.toString(16).padStart(digits, '0')

/** For each leg whether its ends are cities or airports, since some codes stand for both. */
const kindsOf = (legs: Leg[]) =>
  legs.reduce((bits, { from, to }) => bits * 4 + Number(from.t === 'A') * 2 + Number(to.t === 'A'), 0)

const DIGITS_PER_LEG = 8
const MOST_LEGS = 3

/** Both keys name the whole trip in themselves, so that they outlive a search and the gateway. */
function keyOf(trip: Trip, offer: number) {
  const legs = trip.itineraries.map(({ leg }) => leg)
  const routes = legs.map(({ from, to, day }) => `${from.c}-${to.c}-${compactDate(day)}`)
  const choices = trip.itineraries.map(({ key }) => hex(hashOf(key), DIGITS_PER_LEG)).join('')
  const digits = choices.padEnd(DIGITS_PER_LEG * MOST_LEGS, '0') + hex(kindsOf(legs), 2) + hex(offer, 6)
  return `${routes.join('/')}/${trip.cabin}${CABIN_SEPARATOR}${digits}`
}

export const fareKey = (trip: Trip) => `${keyOf(trip, 0)}::${trip.cabin}`

export const productKey = (trip: Trip, offer: number) => keyOf(trip, offer + 1)

const KEY = /^((?:[A-Z]{3}-[A-Z]{3}-\d{8}\/){1,3})(\w+)--([0-9a-f]{32})(?:::\w+)?$/

function readLegs(routes: string, kinds: number): Leg[] {
  const parts = routes.split('/').filter(Boolean)
  return parts.map((route, index) => {
    const [from = '', to = '', date] = route.split('-')
    const bits = Math.floor(kinds / 4 ** (parts.length - 1 - index)) % 4
    const place = (c: string, isAirport: boolean): PlaceCode => ({ c, t: isAirport ? 'A' : 'C' })
    return { from: place(from, bits >= 2), to: place(to, bits % 2 === 1), day: readDay(date) ?? 0 }
  })
}

interface KeyParts {
  legs: Leg[]
  cabin: SearchedCabin
  choices: number[]
  offer: number
}

function readKey(key: unknown): KeyParts | undefined {
  const [, routes, cabin, digits] = KEY.exec(String(key)) ?? []
  if (!routes || !digits) return undefined
  const end = DIGITS_PER_LEG * MOST_LEGS
  const legs = readLegs(routes, parseInt(digits.slice(end, end + 2), 16))
  const choices = legs.map((_, index) =>
    parseInt(digits.slice(index * DIGITS_PER_LEG, (index + 1) * DIGITS_PER_LEG), 16),
  )
  return { legs, cabin: readCabin(cabin), choices, offer: parseInt(digits.slice(end + 2), 16) }
}

/** The day on which a fare or product key leaves. */
export const departureDay = (key: unknown) => readKey(key)?.legs[0]!.day

/** The trip of a fare or product key, and the offer that a product key names. */
export function findTrip(key: unknown): { trip: Trip; offer?: Offer } | undefined {
  const parts = readKey(key)
  const itineraries = parts?.legs.map((leg, index) =>
    itinerariesOf(leg, parts.cabin).find((itinerary) => hashOf(itinerary.key) === parts.choices[index]),
  )
  if (!parts || !itineraries!.every((itinerary) => itinerary !== undefined)) return undefined
  const trip = { itineraries: itineraries!, cabin: parts.cabin }
  return { trip, offer: offersOf(trip)[parts.offer - 1] }
}
