/*
 * Turns itineraries and priced search results into the records that the screens show, in one
 * language and currency. `legRecord` describes one way with its flights, and `flightRecord` and
 * `combinationRecord` add price, score and comment to one or two of them. Moments are kept on a
 * common clock and become local time only here, each in the time zone of its own airport. Prices
 * and averages are compared with each other, so both must be in the same currency: `inCurrency`
 * comes before `averagesOf`.
 */
import type { Currency } from './currencies'
import { dayOf, hoursText, localTime, timeText } from './clock'
import { cabinFactor, cabinOn } from './fares'
import { durationText, endOf, layoversOf, startOf, type Itinerary } from './itineraries'
import { average } from './numbers'
import type { Airport, Language } from './places'
import type { Priced, Search } from './searches'
import { terminalOf } from './terminals'
import { fareKey } from './trips'

/** How things are told: in which language and at which rate. */
export interface Telling {
  language: Language
  currency: Currency
}

/**
 * Rounds to whole units of the currency: 1000 yuan at a rate of 0.14 give 140.
 */
export const toCurrency = (yuan: number, { rate }: Currency) => Math.round(yuan * rate)

/**
 * Gives '+1' for the next day and an empty text for the same day. A negative number brings its own
 * sign, as when a flight crosses the date line eastwards and lands on the day before.
 */
const crossDay = (days: number) => (days ? `${days > 0 ? '+' : ''}${days}` : '')

/**
 * The hour at which one night's day ends and the next begins, for counting nights.
 */
const NIGHT_HOUR = 3

const SHORTEST_NIGHT = 5 * 60

/** Whether somebody who waits there from one moment to the other spends the night. */
function spansNight(from: number, to: number, { city }: Airport) {
  // Moves the change of day from midnight to three o'clock. A wait from 20:00 to 02:30 is long
  // enough but stays within one such day, so it is no night; one from 23:00 to 04:30 is.
  const asNight = (moment: number) => dayOf(localTime(moment, city.timeZone) - NIGHT_HOUR * 60)
  return to - from >= SHORTEST_NIGHT && asNight(from) !== asNight(to)
}

/**
 * Each entry tells of the wait before that flight, from the arrival of the one before, so the
 * first is false.
 */
const nightsOf = ({ flights, starts, ends }: Itinerary) =>
  flights.map(({ from }, index) => index > 0 && spansNight(ends[index - 1]!, starts[index]!, from))

function airportFields<End extends 'org' | 'dst'>(
  end: End,
  airport: Airport,
  terminal: string,
  language: Language,
) {
  const fields = {
    AirportCode: airport.code,
    AirportName: airport.name[language],
    CityCode: airport.city.code,
    CityName: airport.city.name[language],
    CountryName: airport.city.countryName[language],
    Terminal: terminal,
  }
  // Puts the end before each name, so `AirportCode` becomes `orgAirportCode` or `dstAirportCode`
  // and both airports fit into one flat record.
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [end + name, value]))
}

function segmentRecord(itinerary: Itinerary, index: number, isOvernight: boolean, language: Language) {
  const flight = itinerary.flights[index]!
  const { airline, from, to, operator, plane, stop } = flight
  const start = localTime(itinerary.starts[index]!, from.city.timeZone)
  const end = localTime(itinerary.ends[index]!, to.city.timeZone)
  // Departures and arrivals are counted from the day of the leg, not from the flight before. If
  // the first flight lands after midnight, the second one also leaves with '+1'.
  const { day } = itinerary.leg
  return {
    no: index + 1,
    flightNo: flight.no,
    airlineCode: airline.code,
    airlineName: airline.name[language],
    alliance: airline.alliance || null,
    ...airportFields('org', from, terminalOf(from, airline, to), language),
    ...airportFields('dst', to, terminalOf(to, airline, from), language),
    startTime: timeText(start),
    endTime: timeText(end),
    flightTime: hoursText(flight.takes),
    depCrossDay: crossDay(dayOf(start) - day),
    arrCrossDay: crossDay(dayOf(end) - day),
    isOvernight,
    codeShare: Boolean(operator),
    isCodeshare: Boolean(operator),
    carrierCode: operator?.airline.code ?? null,
    carrierNo: operator?.no ?? null,
    carrierName: operator?.airline.name[language] ?? null,
    isBudgetAir: airline.isBudget,
    cabinType: itinerary.cabins[index],
    planeStyle: plane.code,
    planeSize: plane.size,
    flightYear: flight.age,
    onTimeRate: `${flight.onTime}%`,
    stop: Boolean(stop),
    stopUnits: stop
      ? [{ cityName: stop.airport.city.name[language], airport: stop.airport.code, duration: stop.minutes }]
      : [],
  }
}

export const departureText = (itinerary: Itinerary) =>
  timeText(localTime(startOf(itinerary), itinerary.flights[0]!.from.city.timeZone))

/** One way of a trip with its flights. */
export function legRecord(itinerary: Itinerary, language: Language) {
  const { flights, key, leg } = itinerary
  const nights = nightsOf(itinerary)
  // The arrival is told in the time zone of the last airport, so its distance in days from the
  // leg's day is one of local dates and not of hours travelled.
  const arrival = localTime(endOf(itinerary), flights.at(-1)!.to.city.timeZone)
  return {
    fuk: key,
    segments: flights.map((_, index) => segmentRecord(itinerary, index, nights[index]!, language)),
    departTime: departureText(itinerary),
    arriveTime: timeText(arrival),
    duration: durationText(itinerary),
    crossDay: crossDay(dayOf(arrival) - leg.day),
    isOvernight: nights.includes(true),
  }
}

interface Averages {
  price: number
  minutes: number
}

/** The results with their prices in the currency that is asked for. */
export const inCurrency = (results: Priced[], currency: Currency): Priced[] =>
  currency.rate === 1
    ? results
    : results.map((result) => ({ ...result, price: toCurrency(result.price, currency) }))

/**
 * Works on the prices as they stand in the list, so pass the same converted results that the
 * records are made from.
 */
export const averagesOf = (results: Priced[]): Averages => ({
  price: average(results.map(({ price }) => price)),
  minutes: average(results.map(({ minutes }) => minutes)),
})

/** Time, then price, each as a headline and a remark. */
function scoreComment({ minutes, price }: Priced, averages: Averages, language: Language) {
  // Positive means better than average: 90 minutes against an average of 120 give 25, which reads
  // as 25% faster, and 150 minutes give -25, or 25% slower. A result of 0 takes the favourable
  // wording. The price below works the same way.
  const time = Math.round((1 - minutes / averages.minutes) * 100)
  const cost = Math.round((1 - price / averages.price) * 100)
  // In both languages a semicolon parts time from price and a comma parts headline from remark,
  // but Chinese uses the full-width signs.
  if (language === 'ZH') {
    return [
      `${time >= 0 ? '飞行时间较短' : '飞行时间较长'}，比平均${time >= 0 ? '快' : '慢'}${Math.abs(time)}%`,
      `${cost >= 0 ? '价格较低' : '价格较高'}，比平均${cost >= 0 ? '低' : '高'}${Math.abs(cost)}%`,
    ].join('；')
  }
  return [
    `${time >= 0 ? 'Short journey' : 'Long journey'},${Math.abs(time)}% ${time >= 0 ? 'faster' : 'slower'} than average`,
    `${cost >= 0 ? 'Good price' : 'High price'},${Math.abs(cost)}% ${cost >= 0 ? 'below' : 'above'} average`,
  ].join(';')
}

function pricedRecord(result: Priced, averages: Averages, { language }: Telling) {
  const fsk = fareKey(result.trip)
  return {
    cheapestPrices: [
      {
        fsk,
        price: result.price,
        cashback: result.offer.cashback,
        cabinType: result.trip.cabin,
        from: result.offer.supplier.name[language],
      },
    ],
    score: result.score.toFixed(1),
    scoreComment: scoreComment(result, averages, language),
  }
}

/**
 * How many times the average price of the results Business may cost, not how many times the price
 * of this result.
 */
const UPGRADE_LIMIT = 2.05

/** What Business would cost on the same flights, where that is not out of reach. */
function upgradeOf({ shown, price }: Priced, search: Search, averages: Averages) {
  const { flights } = shown[0]!
  const cabins = flights.map((flight) => cabinOn(flight, 'Business'))
  // Every flight of the way must have Business; a single one without it rules the upgrade out.
  if (!search.wantsUpgrades || !cabins.every((cabin) => cabin === 'Business')) return null
  // With a price of 800 and an average of 1000, the bound is 2050: a factor of 2.5 gives 2000 and
  // is shown, one of 2.6 gives 2080 and is not.
  const businessPrice = Math.round(price * cabinFactor(flights, cabins))
  return businessPrice < averages.price * UPGRADE_LIMIT
    ? { cabinType: 'Business', price: businessPrice }
    : null
}

/**
 * For results with one way: only the first itinerary shown is told, and its key serves as the id.
 */
export const flightRecord = (result: Priced, search: Search, averages: Averages, telling: Telling) => ({
  id: result.shown[0]!.key,
  ...legRecord(result.shown[0]!, telling.language),
  stops: layoversOf(result.shown[0]!).length,
  multiCabinInfo: upgradeOf(result, search, averages),
  ...pricedRecord(result, averages, telling),
})

/** The screens know the way out as "inbound" and the way back as "outbound". */
export const combinationRecord = (result: Priced, averages: Averages, telling: Telling) => ({
  id: result.shown.map(({ key }) => key).join('&'),
  inbound: legRecord(result.shown[0]!, telling.language),
  outbound: legRecord(result.shown[1]!, telling.language),
  ...pricedRecord(result, averages, telling),
})
