import { t } from '@flight/plugins/i18n'
import type { FlightLeg, TripType } from '@flight/services/flight/records'
import type { SegmentList } from '@flight/services/localstorage'
import { flightsOf, type FlightEntry, type Leg } from '../segments'

/** What a result row says about one leg. "ZH" has words of its own, every other language the English ones. */

interface Carrier {
  name: string
  isBudgetAir: boolean
}

const GOOD_ON_TIME_RATE = 80
const NEW_PLANE_YEARS = 3
const planeSizeName: Readonly<Record<string, string>> = { L: '大', M: '中', S: '小' }

export function routeTexts({ segments, isOvernight }: Leg & Pick<FlightLeg, 'isOvernight'>, lang: string) {
  const flights = flightsOf(segments)
  const [first] = flights
  const last = flights.at(-1)
  return {
    departure: airportText(first?.orgAirportName, first?.orgAirportCode, lang),
    arrival: airportText(last?.dstAirportName, last?.dstAirportCode, lang),
    mark: pauseMark(segments),
    warning: connectionWarning(segments, isOvernight, lang),
    pause: pauseText(segments, lang),
  }
}

/** The mark on the line between the times. A connection counts more than a landing on the way. */
export function pauseMark(segments: SegmentList): 'transfer' | 'stopover' | undefined {
  if (segments.length > 1) return 'transfer'
  return flightsOf(segments).some(({ stop }) => stop) ? 'stopover' : undefined
}

/** Over the line: what makes the connection uncomfortable. */
export function connectionWarning(segments: SegmentList, isOvernight: boolean, lang: string) {
  if (segments.some((entry) => entry.type === 'stop' && entry.changeAirport)) return t('change_airport')
  return isOvernight && lang === 'ZH' ? '中转过夜' : ''
}

/** Under the line: where or how often the journey pauses. */
export function pauseText(segments: SegmentList, lang: string) {
  const flights = flightsOf(segments)
  const [first] = flights
  if (!first) return ''
  if (flights.length === 1) return getLayover(first, lang)
  if (flights.length === 2) return lang === 'ZH' ? first.dstCityName : first.dstAirportCode
  return getStopText(flights.length - 1, lang)
}

const getStopText = (connections: number, lang: string) =>
  lang === 'ZH' ? `${t('stops')}${connections}${t('sec')}` : `${connections}${t('stops')}`

function getLayover({ stop, stopUnits }: FlightEntry, lang: string) {
  const unit = stopUnits?.[0]
  if (!stop || !unit) return ''
  if (stopUnits.length === 1) return lang === 'ZH' ? unit.cityName : unit.airport
  return lang === 'ZH' ? `${t('flight_detail_layover')}${stopUnits.length}${t('sec')}` : ''
}

/** The place as the row names it: Chinese names end in the word for airport. */
const airportText = (name: string | undefined, code: string | undefined, lang: string) =>
  (lang === 'ZH' ? name?.replace(/机场$/, '') : code) ?? ''

/** The first flight of each airline. */
function airlineSegment(segments: SegmentList) {
  const byCode = new Map<string, FlightEntry>()
  for (const flight of flightsOf(segments)) {
    const { airlineCode } = flight
    if (airlineCode && !byCode.has(airlineCode)) byCode.set(airlineCode, flight)
  }
  return [...byCode.values()]
}

export const isShareFlight = (segments: SegmentList) => flightsOf(segments).some(({ codeShare }) => codeShare)

export const isBudgetAir = (segments: SegmentList) => flightsOf(segments).some((flight) => flight.isBudgetAir)

/** Who flies the leg. Up to two airlines have their names, more of them are only called many. */
export function airlineTexts(segments: SegmentList, lang: string) {
  const airlines = airlineSegment(segments)
  const isOne = airlines.length === 1
  const codes = airlines.map(({ airlineCode }) => airlineCode)
  if (airlines.length === 2) return { codes, carriers: airlines.map(carrierOf), plane: '', isShared: false }

  const name = isOne ? flightsOf(segments)[0]!.airlineName : t('multiple_airline')
  return {
    codes,
    carriers: airlines.length ? [{ name: name ?? '', isBudgetAir: isBudgetAir(segments) }] : [],
    plane: isOne && segments.length === 1 ? planeText(airlines[0]!, lang) : '',
    isShared: airlines.length > 0 && isShareFlight(segments),
  }
}

const carrierOf = ({ airlineName, isBudgetAir }: FlightEntry): Carrier => ({
  name: airlineName ?? '',
  isBudgetAir,
})

function planeText({ planeStyle, planeSize, flightYear }: FlightEntry, lang: string) {
  const size = lang === 'ZH' ? planeSizeName[planeSize] : undefined
  if (!size) return planeStyle ?? ''
  const isNew = parseFloat(String(flightYear)) <= NEW_PLANE_YEARS
  return `${planeStyle ?? ''}(${isNew ? `${t('new')}/` : ''}${size})`
}

/** Only direct flights inside the mainland have a rate that says something. */
export function flightOnTimeRate(segments: SegmentList, isDomestic: boolean) {
  const [flight] = flightsOf(segments)
  return isDomestic && segments.length === 1 && parseInt(flight?.onTimeRate ?? '') >= GOOD_ON_TIME_RATE
}

/** A favourite is a whole trip: one way, or the way back that completes a round trip. */
export const canCollect = (tripType?: TripType, stepNum?: number | string) =>
  tripType === 'OW' || (tripType === 'RT' && Number(stepNum) === 2)

export function scoreIconName(score: number) {
  if (score >= 8) return 'icon-flights-smile1'
  if (score >= 6) return 'icon-flights-smile2'
  if (score >= 4) return 'icon-flights-smile3'
  return 'icon-flights-smile4'
}
