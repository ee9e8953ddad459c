import { aircraft, type Aircraft } from './aircraft'
import { airlineByCode, airlines, arePartners, isFamily, type Airline } from './airlines'
import { DAY_MINUTES, localTime } from './clock'
import { homeBases, networks } from './networks'
import { cities, distance, findAirport, isMainland, type Airport, type City } from './places'
import { between, chance, pick } from './random'

export interface Flight {
  no: string
  airline: Airline
  from: Airport
  to: Airport
  /** Minutes after midnight on the clocks of its departure. */
  departs: number
  /** Minutes from gate to gate. */
  takes: number
  /** Whether it flies on each day of the week, Sunday first. */
  days: boolean[]
  kilometres: number
  plane: Aircraft
  /** Years since the aircraft was new. */
  age: number
  /** Out of a hundred flights. */
  onTime: number
  /** Where it lands on the way. */
  stop?: { airport: Airport; minutes: number }
  /** The flight of another airline whose seats are sold under this number. */
  operator?: Flight
}

/** The flights of one airline from one airport to another. */
interface Route {
  airline: Airline
  from: Airport
  to: Airport
  kilometres: number
  /** Of the first flight; the next ones go up by two. */
  number: number
  flightsADay: number
}

/** Flights are worked out when somebody first asks for them. */
interface Connection {
  routes: Route[]
  flights?: Flight[]
}

const timetable = new Map<Airport, Map<City, Connection>>()

function connectionsFrom(airport: Airport) {
  if (!timetable.size) {
    addHomeRoutes()
    addNetworks()
  }
  return timetable.get(airport) ?? new Map<City, Connection>()
}

/** The cities that have flights from that airport. */
export const citiesFrom = (airport: Airport) => [...connectionsFrom(airport).keys()]

export const reaches = (airport: Airport, city: City) => connectionsFrom(airport).has(city)

export function flightsBetween(airport: Airport, city: City) {
  const connection = connectionsFrom(airport).get(city)
  if (!connection) return []
  return (connection.flights ??= connection.routes.flatMap(flightsOf))
}

function addToTimetable(route: Route) {
  let byCity = timetable.get(route.from)
  if (!byCity) timetable.set(route.from, (byCity = new Map()))
  const connection = byCity.get(route.to.city)
  if (connection) connection.routes.push(route)
  else byCity.set(route.to.city, { routes: [route] })
}

const FIRST_HOME_NUMBERS: Record<string, number> = {
  CA: 1201,
  MU: 5101,
  CZ: 3101,
  HU: 7101,
  FM: 9101,
  MF: 8001,
  ZH: 8501,
  '3U': 8601,
  SC: 4601,
  '9C': 8501,
}

const nextNumbers = new Map<string, number>()

/** Airlines number a way out and its way back one after the other. */
function takeNumbers({ code }: Airline, isHome: boolean, flights: number) {
  const series = isHome ? code : `${code} abroad`
  const number = nextNumbers.get(series) ?? (isHome ? (FIRST_HOME_NUMBERS[code] ?? 1001) : 101)
  nextNumbers.set(series, number + 2 * flights)
  return number
}

const toFive = (minutes: number) => Math.round(minutes / 5) * 5

/** Winds blow from the west, which costs or saves up to some 5 in 100 on long ways. */
function flyingTime(from: Airport, to: Airport) {
  const kilometres = distance(from, to)
  const east = ((to.longitude - from.longitude + 540) % 360) - 180
  const wind = kilometres > 2000 ? 1 - (0.05 * Math.max(-60, Math.min(60, east))) / 60 : 1
  return toFive(42 + (kilometres / (kilometres < 2000 ? 780 : 850)) * 60 * wind)
}

const WINTER = Date.UTC(2027, 0, 15) / 60_000

const clockDifference = (from: Airport, to: Airport) =>
  localTime(WINTER, to.city.timeZone) - localTime(WINTER, from.city.timeZone)

const LONG_HAUL_KM = 4500
const FIRST_DEPARTURE = 6 * 60 + 40
const LAST_DEPARTURE = 22 * 60 + 30

const isNight = (minutes: number, from: number, to: number) => {
  const time = ((minutes % DAY_MINUTES) + DAY_MINUTES) % DAY_MINUTES
  return time > from && time < to
}

/** Flights are spread over the day and land when people can still get home. */
function departureTime({ airline, from, to, kilometres, flightsADay }: Route, takes: number, index: number) {
  const key = [airline.code, from.code, to.code, index]
  const arrival = (departs: number) => departs + takes + clockDifference(from, to)
  if (kilometres < LONG_HAUL_KM) {
    const share = (index + 0.15 + 0.7 * chance('time', ...key)) / countOf(flightsADay)
    let departs = toFive(FIRST_DEPARTURE + share * (LAST_DEPARTURE - FIRST_DEPARTURE))
    while (isNight(arrival(departs), 60, 330) && departs > FIRST_DEPARTURE) departs -= 35
    return departs
  }
  const disturbance = (departs: number) =>
    Number(isNight(departs, 130, 420)) + Number(isNight(arrival(departs), 20, 290)) * 1.5
  const options = Array.from({ length: 10 }, (_, option) =>
    toFive(between(0, DAY_MINUTES - 5, option, ...key)),
  )
  return options.reduce((best, departs) => (disturbance(departs) < disturbance(best) ? departs : best))
}

function choosePlane({ airline, from, to, kilometres }: Route, key: string) {
  const able = airline.fleet.map((code) => aircraft.get(code)!).filter(({ range }) => range >= kilometres)
  const size = (from.city.size + to.city.size) / 2
  const wanted =
    kilometres > LONG_HAUL_KM ||
    (kilometres > 3200 ? chance('wide', key) < 0.75 : size > 7.5 && chance('wide', key) < 0.3)
      ? 'L'
      : size < 4.5 && chance('small', key) < 0.5
        ? 'S'
        : 'M'
  const matching = able.filter((plane) => plane.size === wanted)
  return pick(matching.length ? matching : able, 'plane', key) as Aircraft | undefined
}

const STOP_MINUTES = [40, 45, 50, 55]

/** Some flights inside the Chinese mainland land in a smaller city on the way. */
function chooseStop({ from, to, kilometres }: Route, no: string): Flight['stop'] {
  if (kilometres < 1500 || !isMainland(from.city) || !isMainland(to.city) || chance('stop', no) > 0.1)
    return undefined
  const onTheWay = (airport: Airport) => {
    const [before, after] = [distance(from, airport), distance(airport, to)]
    return before > 400 && after > 400 && before + after < kilometres * 1.08
  }
  const options = cities.filter(({ size }) => size >= 3 && size <= 6).flatMap(({ airports }) => airports)
  const airport = pick(options.filter(onTheWay), 'stop at', no) as Airport | undefined
  return airport && { airport, minutes: pick(STOP_MINUTES, 'stop for', no) }
}

const countOf = (flightsADay: number) => Math.max(1, Math.round(flightsADay))

/** Below one flight a day it flies on some days of the week only, and back on the same days. */
function flyingDays({ airline, from, to, flightsADay }: Route) {
  const rhythm = flightsADay > 0.8 ? 1 : flightsADay > 0.45 ? 2 : 3
  const start = between(0, 6, 'days', airline.code, ...[from.code, to.code].sort())
  return Array.from({ length: 7 }, (_, day) => (day + start) % rhythm === 0)
}

function flightsOf(route: Route): Flight[] {
  const { airline, from, to, kilometres, number, flightsADay } = route
  const days = flyingDays(route)
  return Array.from({ length: countOf(flightsADay) }, (_, index) => {
    const no = `${airline.code}${number + 2 * index}`
    const plane = choosePlane(route, no)
    if (!plane) return []
    const stop = chooseStop(route, no)
    const takes = stop
      ? flyingTime(from, stop.airport) + stop.minutes + flyingTime(stop.airport, to)
      : flyingTime(from, to)
    const flight: Flight = {
      no,
      airline,
      from,
      to,
      departs: departureTime(route, takes, index),
      takes,
      days,
      kilometres,
      plane,
      age: between(1, 14, 'age', no),
      onTime: between(66, 97, 'on time', no),
      stop,
    }
    return [flight, ...codeShares(flight)]
  }).flat()
}

/** Partners sell seats on each other's flights from and to their own countries. */
function codeShares(operator: Flight): Flight[] {
  const { airline, from, to, no } = operator
  const countries = [from.city.country, to.city.country]
  return airlines
    .filter((seller) => seller !== airline && !seller.isBudget && countries.includes(seller.country))
    .filter((seller) => arePartners(seller, airline))
    .filter((seller) => chance('shared', seller.code, no) < (isFamily(seller, airline) ? 0.3 : 0.2))
    .map((seller) => ({ ...operator, no: sharedNumber(seller, no), airline: seller, operator }))
}

/** The same digits, with one more before them where there are only three. */
const sharedNumber = (seller: Airline, no: string) => seller.code + no.slice(2).padStart(4, '4')

/** Flights both ways. */
function addRoute(airline: Airline, from: Airport, to: Airport, flightsADay: number) {
  const kilometres = distance(from, to)
  const number = takeNumbers(airline, from.city.country === to.city.country, countOf(flightsADay))
  addToTimetable({ airline, from, to, kilometres, number, flightsADay })
  addToTimetable({ airline, from: to, to: from, kilometres, number: number + 1, flightsADay })
}

const HOME_WEIGHTS: Record<string, number> = {
  CA: 3,
  MU: 3,
  CZ: 3,
  HU: 1.6,
  MF: 1.5,
  ZH: 1.5,
  '3U': 1.4,
  SC: 1.2,
}

const homeAirlines = Object.entries(homeBases).map(([code, bases]) => ({
  airline: airlineByCode.get(code)!,
  bases: bases.split(' ').map((base) => findAirport(base)!),
}))

const DAXING_AIRLINES = 'MU FM CZ MF KN HO 9C JD'.split(' ')

function homeAirport(airline: Airline, bases: Airport[], city: City, key: string) {
  const own = bases.filter((base) => base.city === city)
  if (own.length) return pick(own, 'airport', airline.code, key)
  if (city.code === 'BJS') return findAirport(DAXING_AIRLINES.includes(airline.code) ? 'PKX' : 'PEK')!
  return pick(city.airports, 'airport', airline.code, key)
}

/** Flights a day between two cities of the Chinese mainland. Trains serve the short ways. */
function homeDemand(one: City, other: City) {
  const kilometres = distance(one.airports[0]!, other.airports[0]!)
  if (kilometres < 280) return 0
  const ease = kilometres < 500 ? 0.25 : kilometres < 700 ? 0.7 : 1
  // Small cities are linked to the larger ones of their own region.
  const reach = 300 * Math.min(one.size, other.size) + 400
  return 42 * 2.45 ** ((one.size + other.size) / 2 - 9) * ease * Math.min(1, reach / kilometres) ** 2
}

function addHomeRoutes() {
  const homeCities = cities.filter(isMainland)
  const airlinesAt = new Map(
    homeCities.map((city) => [
      city,
      homeAirlines.filter(({ bases }) => bases.some((base) => base.city === city)),
    ]),
  )
  homeCities.forEach((one, index) => {
    for (const other of homeCities.slice(index + 1)) {
      const demand = homeDemand(one, other)
      if (demand < 0.35) continue
      const serving = [...new Set([...airlinesAt.get(one)!, ...airlinesAt.get(other)!])]
      const weightOf = ({ airline }: (typeof serving)[number]) => HOME_WEIGHTS[airline.code] ?? 0.7
      const total = serving.reduce((sum, each) => sum + weightOf(each), 0)
      const shares = serving.map((each) => ({ ...each, flights: (demand * weightOf(each)) / total }))
      // What is too little for a route of its own goes to some airlines whole and to others not at all.
      const flying = shares.filter(
        ({ airline, flights }) => chance('route', airline.code, one.code, other.code) < flights / 0.9,
      )
      if (!flying.length && demand > 0.6) flying.push(...shares.slice(0, 1))
      for (const { airline, bases, flights } of flying) {
        const key = one.code + other.code
        const from = homeAirport(airline, bases, one, key)
        addRoute(airline, from, homeAirport(airline, bases, other, key), Math.max(0.7, flights))
      }
    }
  })
}

/** More is flown inside a country and on short ways. */
function frequencyOf(from: Airport, to: Airport) {
  const kilometres = distance(from, to)
  if (from.city.country === to.city.country) return 4
  if (kilometres < 1500) return 2.2
  if (kilometres < LONG_HAUL_KM) return 1.3
  return kilometres < 9000 ? 0.85 : 0.7
}

function addNetworks() {
  for (const [code, bases] of Object.entries(networks)) {
    const airline = airlineByCode.get(code)!
    const known = new Set<string>()
    for (const [base, destinations] of Object.entries(bases)) {
      for (const destination of destinations.trim().split(/\s+/)) {
        if (known.has(destination + base)) continue
        known.add(base + destination)
        const [from, to] = [findAirport(base)!, findAirport(destination)!]
        const size = (from.city.size + to.city.size) / 2
        addRoute(airline, from, to, frequencyOf(from, to) * 1.55 ** (size - 7.5))
      }
    }
  }
}
