/*
 * Finds the ways to fly one leg on a day and prices them for a cabin. Paths of single flights are
 * joined at hubs into candidates with one change, and those are joined once more behind a gateway
 * for two changes. Candidates compete by cost, which is the fare plus a price for the time spent.
 * The survivors get a key, their cabins and the fare of the day, and the result is remembered
 * until newer questions push it out. Moments are absolute, while days belong to the local time of
 * the airport of departure.
 */
import { sellTogether } from './airlines'
import {
  compactDate,
  DAY_MINUTES,
  dayOf,
  homeToday,
  hoursText,
  localTime,
  momentOf,
  weekdayOf,
} from './clock'
import { cabinFactor, cabinOn, dayFactor, ordinaryFare, type Cabin, type SearchedCabin } from './fares'
import { createMemory } from './memory'
import { airportsOf, distance, type Airport, type City, type PlaceCode } from './places'
import { citiesFrom, flightsBetween, reaches, type Flight } from './schedule'

/** One way between two places on a day. */
export interface Leg {
  from: PlaceCode
  to: PlaceCode
  day: number
}

/** Flights one after the other, with the moments at which they leave and arrive. */
interface Path {
  flights: Flight[]
  starts: number[]
  ends: number[]
}

export interface Itinerary extends Path {
  /** The flight key, the same in every search. */
  key: string
  leg: Leg
  cabins: Cabin[]
  /** Yuan for one adult with taxes. */
  fare: number
  /** Its flights have tickets of their own. */
  isSelfConnected: boolean
}

export const startOf = ({ starts }: Path) => starts[0]!

export const endOf = ({ ends }: Path) => ends.at(-1)!

export const durationOf = (path: Path) => endOf(path) - startOf(path)

/** Minutes on the ground between the flights. */
export const layoversOf = ({ starts, ends }: Path) =>
  starts.slice(1).map((start, index) => start - ends[index]!)

/** The flight that takes most of the way. */
export const mainFlight = ({ flights }: Path) =>
  flights.reduce((longest, flight) => (flight.kilometres > longest.kilometres ? flight : longest))

/**
 * Gives one path for each flight that runs on that weekday. The time of departure is local to the
 * airport, and the arrival follows from the minutes in the air, so the time zone of the
 * destination plays no part.
 */
function pathsOn(day: number, flights: Flight[]): Path[] {
  const weekday = weekdayOf(day)
  return flights
    .filter(({ days }) => days[weekday])
    .map((flight) => {
      const start = momentOf(day * DAY_MINUTES + flight.departs, flight.from.city.timeZone)
      return { flights: [flight], starts: [start], ends: [start + flight.takes] }
    })
}

/**
 * The airports must be of one city and at least one. If they are all that the city has, there is
 * nothing to filter.
 */
const flightsTo = (from: Airport, airports: Airport[]) => {
  const flights = flightsBetween(from, airports[0]!.city)
  return airports.length === airports[0]!.city.airports.length
    ? flights
    : flights.filter(({ to }) => airports.includes(to))
}

/**
 * Minutes, like the limits below it.
 */
const SAME_COUNTRY_CHANGE = 70
const BORDER_CHANGE = 90
const AIRPORT_CHANGE = 240
const SELF_CONNECTED_CHANGE = 180
const LONGEST_CHANGE = 20 * 60

function shortestChange(before: Flight, after: Flight) {
  if (before.to !== after.from) return AIRPORT_CHANGE
  // Compares the country where the first flight began with the one where the second ends, not the
  // country of the airport in between.
  return before.from.city.country === after.to.city.country ? SAME_COUNTRY_CHANGE : BORDER_CHANGE
}

/** Seats under another airline's number only go with flights of that airline. */
const isSoldTogether = (before: Flight, after: Flight) =>
  before.operator || after.operator
    ? before.airline === after.airline
    : sellTogether(before.airline, after.airline)

/** Whether people would put two tickets together themselves. */
type SelfConnection = (before: Flight, after: Flight) => boolean

/**
 * Budget airlines draw people into buying two tickets, so one of the two flights must be theirs.
 * Flights under another airline's number are left out.
 */
const ofBudgetAirlines: SelfConnection = (before, after) =>
  !before.operator && !after.operator && (before.airline.isBudget || after.airline.isBudget)

const fromAnywhere: SelfConnection = (before, after) => !before.operator && !after.operator

interface Candidate {
  path: Path
  fare: number
  isSelfConnected: boolean
  /** Yuan, with the travellers' time at a price. */
  cost: number
}

/**
 * Yuan for a minute of travel: a path that takes 300 minutes longer must be 480 yuan cheaper to
 * rank the same.
 */
const MINUTE_PRICE = 1.6

function candidateOf(path: Path, isSelfConnected: boolean): Candidate {
  // Separate tickets are priced flight by flight and then reduced by 6 percent; a common ticket is
  // priced as a whole. The flag holds for the whole path, so a path can't mix both kinds.
  const fare = isSelfConnected
    ? path.flights.reduce((sum, flight) => sum + ordinaryFare([flight]), 0) * 0.94
    : ordinaryFare(path.flights)
  return { path, fare, isSelfConnected, cost: fare + durationOf(path) * MINUTE_PRICE }
}

const byCost = (one: Candidate, other: Candidate) => one.cost - other.cost

const join = (before: Path, after: Path): Path => ({
  flights: [...before.flights, ...after.flights],
  starts: [...before.starts, ...after.starts],
  ends: [...before.ends, ...after.ends],
})

/** Who has missed so many good connections looks no further. */
const MOST_OPTIONS = 6

/** The best ways on for each arrival. `onward` goes by departure. */
function connect(arrivals: Path[], onward: Path[], count: number, isWorthwhile: SelfConnection): Candidate[] {
  // Each arrival keeps its own best `count`, so a late arrival is not pushed out by the cheaper
  // connections of an early one.
  return arrivals.flatMap((arrival) => {
    const landed = arrival.flights.at(-1)!
    const options: Candidate[] = []
    for (const next of onward) {
      const change = startOf(next) - endOf(arrival)
      // Stopping here is right only because `onward` is sorted by departure: what follows leaves
      // later still. The limit of options counts the earliest possible connections, and the
      // cheapest are chosen among those afterwards.
      if (change > LONGEST_CHANGE || options.length === MOST_OPTIONS) break
      const flight = next.flights[0]!
      // Also skips what left before the landing, where the change is negative.
      if (change < shortestChange(landed, flight)) continue
      // A common ticket comes first. Without one the change must last 180 minutes, so 150 minutes
      // between airlines that don't sell together gives no option.
      if (isSoldTogether(landed, flight)) options.push(candidateOf(join(arrival, next), false))
      else if (change >= SELF_CONNECTED_CHANGE && isWorthwhile(landed, flight)) {
        options.push(candidateOf(join(arrival, next), true))
      }
    }
    return options.sort(byCost).slice(0, count)
  })
}

const byStart = (one: Path, other: Path) => startOf(one) - startOf(other)

/** What leaves on the days on which somebody arrives or still waits, in the order of departure. */
function pathsAfter(arrivals: Path[], flights: Flight[]) {
  // The flights must leave from one city and neither list may be empty; `viaHub` checks that
  // before it calls.
  const { timeZone } = flights[0]!.from.city
  const ends = arrivals.map(endOf)
  const first = dayOf(localTime(Math.min(...ends), timeZone))
  // The longest wait can reach into the next day: after a last landing at 10:00 on day 5 it ends
  // at 06:00 on day 6, so both days are searched.
  const last = dayOf(localTime(Math.max(...ends) + LONGEST_CHANGE, timeZone))
  return Array.from({ length: last - first + 1 }, (_, index) => pathsOn(first + index, flights))
    .flat()
    .sort(byStart)
}

/**
 * With the extra kilometres, 1000 km straight allow a way of less than 1750 km. The fixed part
 * leaves room for hubs on short routes.
 */
const DETOUR = 1.5
const DETOUR_KM = 250

/** Cities on the way where people can change. */
function hubsBetween(origins: Airport[], target: Airport[]) {
  // The first airport of each end stands for its whole city when distances are measured.
  const [origin, end] = [origins[0]!, target[0]!]
  const longest = distance(origin, end) * DETOUR + DETOUR_KM
  const reached = new Set(origins.flatMap(citiesFrom))
  return [...reached].filter((city) => {
    if (city === origin.city || city === end.city || city.size < 4) return false
    // A trip within one country doesn't change abroad.
    if (origin.city.country === end.city.country && city.country !== end.city.country) return false
    const hub = city.airports[0]!
    return (
      distance(origin, hub) + distance(hub, end) < longest &&
      city.airports.some((airport) => reaches(airport, end.city))
    )
  })
}

function viaHub(origins: Airport[], hub: City, target: Airport[], day: number) {
  const arrivals = pathsOn(
    day,
    origins.flatMap((airport) => flightsBetween(airport, hub)),
  )
  const flights = hub.airports.flatMap((airport) => flightsTo(airport, target))
  // Without this, `pathsAfter` would read the time zone of a missing flight or take the minimum of
  // no arrivals.
  if (!arrivals.length || !flights.length) return []
  return connect(arrivals, pathsAfter(arrivals, flights), 3, ofBudgetAirlines)
}

const oneStop = (origins: Airport[], target: Airport[], day: number) =>
  hubsBetween(origins, target).flatMap((hub) => viaHub(origins, hub, target, day))

const GATEWAYS = 4
/** People put up with a long way back to the large airports of their own country. */
const GATEWAY_DETOUR = 2.1
const PATHS_PER_GATEWAY = 30

/** By the largest cities of the same country. */
function twoStops(origins: Airport[], target: Airport[], day: number) {
  const { city } = origins[0]!
  const longest = distance(origins[0]!, target[0]!) * GATEWAY_DETOUR + DETOUR_KM
  // `hub` can be reached from several origins, so the set keeps each city once. The largest ones
  // go first, and at most four remain.
  const gateways = [...new Set(origins.flatMap(citiesFrom))]
    .filter(({ country, size }) => country === city.country && size >= 6)
    .filter((hub) => hub !== target[0]!.city)
    .filter(({ airports: [hub] }) => distance(origins[0]!, hub!) + distance(hub!, target[0]!) < longest)
    .sort((one, other) => other.size - one.size)
    .slice(0, GATEWAYS)
  return gateways.flatMap((gateway) => {
    const arrivals = pathsOn(
      day,
      origins.flatMap((airport) => flightsBetween(airport, gateway)),
    )
    // The next day counts too, for those who reach the gateway too late to go on. The 30 cheapest
    // of each date are taken before the filters, so fewer may be left. Self-connected ones are
    // dropped because `connect` sets a single flag for the joined path and would lose theirs. Ways
    // back through the city of origin go as well, and the last sort restores the order by
    // departure that `connect` relies on.
    const onward = [day, day + 1]
      .flatMap((date) => oneStop(gateway.airports, target, date).sort(byCost).slice(0, PATHS_PER_GATEWAY))
      .filter(({ isSelfConnected }) => !isSelfConnected)
      .map(({ path }) => path)
      .filter(({ flights }) => flights.every(({ to }) => to.city !== city))
      .sort(byStart)
    return connect(arrivals, onward, 2, fromAnywhere)
  })
}

const MOST_CONNECTIONS = 320
const MANY_DIRECT_FLIGHTS = 40
const MOST_BESIDE_DIRECT_FLIGHTS = 80
const MOST_WITH_TWO_STOPS = 40

function keyOf({ flights, starts }: Path, { from, to, day }: Leg) {
  // The date last written. A flight gets a date in front of its number only when it leaves on
  // another day than the one before: flights on days 5, 6 and 6 of a leg on day 5 put a date
  // before the second number alone.
  let date = day
  const numbers = flights.map(({ no, from: airport }, index) => {
    const departureDay = dayOf(localTime(starts[index]!, airport.city.timeZone))
    if (departureDay === date) return no
    date = departureDay
    return `-${compactDate(departureDay)}${no}`
  })
  return `FUK/${from.c}-${to.c}/${compactDate(day)}/${numbers.join('')}`
}

function findPaths(leg: Leg): Candidate[] {
  const [origins, target] = [airportsOf(leg.from), airportsOf(leg.to)]
  if (!origins.length || !target.length || origins[0]!.city === target[0]!.city) return []
  const direct = pathsOn(
    leg.day,
    origins.flatMap((airport) => flightsTo(airport, target)),
  ).map((path) => candidateOf(path, false))
  const changing = oneStop(origins, target, leg.day).sort(byCost)
  // With 40 direct flights the search for two stops is skipped altogether.
  if (direct.length >= MANY_DIRECT_FLIGHTS)
    return [...direct, ...changing.slice(0, MOST_BESIDE_DIRECT_FLIGHTS)]
  const twice = twoStops(origins, target, leg.day).sort(byCost)
  return [...direct, ...changing.slice(0, MOST_CONNECTIONS), ...twice.slice(0, MOST_WITH_TWO_STOPS)]
}

function findItineraries(leg: Leg, cabin: SearchedCabin): Itinerary[] {
  const factor = dayFactor(leg.day, leg.from.c + leg.to.c)
  const keys = new Set<string>()
  return findPaths(leg).flatMap(({ path, fare, isSelfConnected }) => {
    const key = keyOf(path, leg)
    // The first one found wins, which is a direct flight or the cheaper candidate of its group.
    if (keys.has(key)) return []
    keys.add(key)
    const cabins = path.flights.map((flight) => cabinOn(flight, cabin))
    const longest = path.flights.indexOf(mainFlight(path))
    // `cabinOn` can give a flight another cabin than the one asked for. That is accepted on
    // shorter flights, but not where the longest one is left in Economy.
    if (cabin !== 'Economy' && cabins[longest] === 'Economy') return []
    const price = Math.round(fare * factor * cabinFactor(path.flights, cabins))
    return { ...path, key, leg, cabins, fare: price, isSelfConnected }
  })
}

/**
 * Holds 60 answers. The day is part of the key because fares change with it. Callers share the
 * remembered array, so they must not sort or change it in place.
 */
const remember = createMemory<Itinerary[]>(60)

/** Everything that can be flown, for the fares of today. */
export const itinerariesOf = (leg: Leg, cabin: SearchedCabin) =>
  remember([leg.from.t, leg.from.c, leg.to.t, leg.to.c, leg.day, cabin, homeToday()].join(), () =>
    findItineraries(leg, cabin),
  )

export const durationText = (path: Path) => hoursText(durationOf(path))
