/*
 * Fills a price calendar of 13 months, each a grid of six weeks. priceByDay builds a function from
 * day to price out of one or two calls of pricesOf, and the route applies it to each day of the
 * grid, converts the currency and marks the lowest price of the month. Days are whole numbers
 * counted from the start of 1970, so they can be added and compared directly. A price of 0 stands
 * for no price throughout.
 */
import type { Routes } from '../service'
import { dateText, homeToday, readDay, weekdayOf } from '../world/clock'
import { findCurrency } from '../world/currencies'
import { dayFactor, readCabin, type SearchedCabin } from '../world/fares'
import { dayOff, isWorkday } from '../world/holidays'
import { itinerariesOf } from '../world/itineraries'
import { readLanguage, readPlace, type Language, type PlaceCode } from '../world/places'
import { refuse } from '../world/refusals'

const MONTHS = 13
const WEEKS = 6
const USUAL_STAY = 5

/** A day in the near future that stands for all others. */
const REFERENCE_DAYS_AHEAD = 21

/** What the cheapest flights of a way cost on each day. */
function pricesOf(from: PlaceCode, to: PlaceCode, cabin: SearchedCabin) {
  const day = homeToday() + REFERENCE_DAYS_AHEAD
  const route = from.c + to.c
  const cheapest = Math.min(...itinerariesOf({ from, to, day }, cabin).map(({ fare }) => fare))
  // Dividing by the factor of the reference day leaves a price without season, so one search
  // serves the whole calendar. If the cheapest is 600 at a factor of 1.2, the ordinary price is
  // 500, and a day with 0.9 costs 450. Without flights the minimum is Infinity, which becomes 0.
  const ordinary = Number.isFinite(cheapest) ? cheapest / dayFactor(day, route) : 0
  return (date: number) => ordinary * dayFactor(date, route)
}

interface CalendarBody {
  currency?: string
  lang?: string
  from?: string
  to?: string
  fromType?: string
  toType?: string
  tripType?: string
  seatClass?: string
  current?: string
  depDate?: string | null
}

/** The price for each day: of the way there, or of the round trip with the departure or the usual stay. */
function priceByDay({ from, to, fromType, toType, tripType, seatClass, depDate }: CalendarBody) {
  const [origin, target] = [readPlace(from, fromType), readPlace(to, toType)]
  const cabin = readCabin(seatClass)
  const out = pricesOf(origin, target, cabin)
  if (tripType !== 'RT') return out
  const back = pricesOf(target, origin, cabin)
  const departure = readDay(depDate)
  return (day: number) => {
    // Without a departure the day is itself the departure, and the way back is five days later.
    const other = departure ?? day + USUAL_STAY
    // The earlier day is flown out and the later one back. With a departure on day 100, a price
    // asked for day 97 means out on 97 and back on 100.
    const [first, last] = [Math.min(day, other), Math.max(day, other)]
    // If either way has no price the result is 0, not the price of half a trip.
    return back(last) && out(first) && out(first) + back(last)
  }
}

/** Clients send the date of UTC, which can lie in another month than their own. */
function presentDay(current: unknown) {
  const here = homeToday()
  const told = readDay(current) ?? here
  // If today is day 100 here, a client's 99 or 101 is read as 100, while 90 is taken at its word.
  return Math.abs(told - here) <= 1 ? here : told
}

/**
 * Months count from 0 and may run past 11: Date.UTC carries month 12 over into January of the next
 * year.
 */
const firstOfMonth = (year: number, month: number) => Math.round(Date.UTC(year, month, 1) / 86_400_000)

function dayRecord(day: number, price: number, lowest: number, language: Language) {
  const holiday = dayOff(day)
  return {
    price,
    lowest: price > 0 && price === lowest,
    holiday: Boolean(holiday),
    note: holiday?.name?.[language] ?? '',
    work: isWorkday(day),
  }
}

export const routes: Routes = {
  'POST /api-flight-inspire-data-hub/calendar': ({ body }: { body: CalendarBody }) => {
    const language = readLanguage(body.lang)
    const currency = findCurrency(body.currency)
    if (!currency) return refuse('currency', language)
    const present = presentDay(body.current)
    const [year, month] = dateText(present).split('-').map(Number) as [number, number]
    const priceOf = priceByDay(body)
    // Past days cost 0. Others are rounded to tens after conversion, so 447 becomes 450.
    const priceFrom = (day: number) =>
      day < present ? 0 : Math.round((priceOf(day) * currency.rate) / 10) * 10

    const months = Array.from({ length: MONTHS }, (_, index) => {
      const first = firstOfMonth(year, month - 1 + index)
      const next = firstOfMonth(year, month + index)
      // Goes back to the start of the week. At most 6 days come before the first, and 6 + 31 = 37
      // fits into the 42 places.
      const start = first - weekdayOf(first)
      const days = Array.from({ length: WEEKS * 7 }, (_, position) => start + position)
      const prices = new Map(days.map((day) => [day, priceFrom(day)]))
      const ofMonth = days.filter((day) => day >= first && day < next).map((day) => prices.get(day)!)
      // Days without a price are dropped, or 0 would be the lowest. If none remain the minimum is
      // Infinity, which equals no price, and no day is marked.
      const lowest = Math.min(...ofMonth.filter(Boolean))
      return { days: days.map((day) => dayRecord(day, prices.get(day)!, lowest, language)) }
    })
    return { resultCode: 200, symbol: currency.symbol, months }
  },
}
