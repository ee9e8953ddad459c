import { average } from './numbers'
import type { Flight } from './schedule'
import { isWorkday, dayOff } from './holidays'
import { isMainland } from './places'
import { chance } from './random'
import { dateText, homeToday, weekdayOf } from './clock'

export type Cabin = 'Economy' | 'PremiumEconomy' | 'Business' | 'First'

/** Inside the Chinese mainland the two upper cabins are searched as one. */
export type SearchedCabin = Cabin | 'BusinessAndFirst'

const CABINS: readonly string[] = ['Economy', 'PremiumEconomy', 'Business', 'First']

export function readCabin(value: unknown): SearchedCabin {
  const text = String(value)
  if (text === 'Business/First' || text === 'BusinessAndFirst') return 'BusinessAndFirst'
  return CABINS.includes(text) ? (text as Cabin) : 'Economy'
}

const hasCabin: Record<Cabin, (flight: Flight) => boolean> = {
  Economy: () => true,
  PremiumEconomy: ({ plane, airline }) => plane.size === 'L' && !airline.isBudget,
  Business: ({ plane, airline }) => plane.size !== 'S' && !airline.isBudget,
  First: ({ plane, airline }) => plane.size === 'L' && airline.price >= 1.06,
}

/** The cabin that somebody flies in who has asked for another one that may be missing on this flight. */
export function cabinOn(flight: Flight, searched: SearchedCabin): Cabin {
  const wanted = searched === 'BusinessAndFirst' ? 'Business' : searched
  return hasCabin[wanted](flight) ? wanted : 'Economy'
}

const CABIN_PRICES: Record<Cabin, number> = { Economy: 1, PremiumEconomy: 1.65, Business: 3.1, First: 5.4 }

const isHome = ({ from, to }: Flight) => isMainland(from.city) && isMainland(to.city)

function priceByDistance(flights: Flight[]) {
  const kilometres = flights.reduce((sum, flight) => sum + flight.kilometres, 0)
  return flights.every(isHome) ? 210 + 0.52 * kilometres : 480 + 0.42 * kilometres
}

/** How full a flight tends to be, from 0 to 1; it moves the price of a seat. */
const popularity = new WeakMap<Flight, number>()

function popularityOf(flight: Flight) {
  let value = popularity.get(flight)
  if (value === undefined) popularity.set(flight, (value = chance('full', flight.no)))
  return value
}

const THROUGH_TICKET = 0.82
const SHARED_SEAT = 1.07

/** Yuan for one adult on an ordinary day, in Economy, taxes included, with one ticket for all flights. */
export function ordinaryFare(flights: Flight[]) {
  const level = average(flights.map(({ airline, operator }) => airline.price * (operator ? SHARED_SEAT : 1)))
  const fullness = (flights.reduce((sum, flight) => sum + popularityOf(flight), 0) * 3.7) % 1
  const crowd = flights.length === 1 ? popularityOf(flights[0]!) : fullness
  const ticket = flights.length === 1 ? 1 : THROUGH_TICKET
  return priceByDistance(flights) * level * ticket * (0.78 + 0.6 * crowd)
}

/** What the chosen cabins cost against Economy. */
export function cabinFactor(flights: Flight[], cabins: Cabin[]) {
  const total = flights.reduce((sum, flight) => sum + flight.kilometres, 0)
  return flights.reduce(
    (sum, { kilometres }, index) => sum + (CABIN_PRICES[cabins[index]!] * kilometres) / total,
    0,
  )
}

const WEEKDAY_PRICES = [1.08, 0.96, 0.9, 0.91, 0.98, 1.1, 1.04]
const SUMMER_MONTHS = ['07', '08']

function bookingFactor(daysAhead: number) {
  if (daysAhead < 3) return 1.32
  if (daysAhead < 7) return 1.18
  return daysAhead < 15 ? 1.06 : 1
}

/** How dear flying is on a day: before holidays, at weekends, in summer and at short notice. */
export function dayFactor(day: number, route: string) {
  const isPeak = dayOff(day) || (isWorkday(day) && dayOff(day + 1))
  const season = SUMMER_MONTHS.includes(dateText(day).slice(5, 7)) ? 1.14 : 1
  const holiday = isPeak ? 1.22 + 0.2 * chance('peak', route, day) : 1
  const mood = 0.95 + 0.12 * chance('mood', route, day)
  const notice = bookingFactor(day - homeToday())
  return WEEKDAY_PRICES[weekdayOf(day)]! * season * holiday * mood * notice
}
