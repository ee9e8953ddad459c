import { beijing, beijingEN, singapore, singaporeEN } from '../../../constants/default-cities'
import { CabinTypeEnum, TripTypeEnum } from '../../../constants/enum_types_constant'
import type { Banner, City } from '../../../services/flight/records'
import type { PassengerCounts, SearchCondition, SearchSegment } from '../../../services/localstorage'
import { addDateNoUTC } from '../../../utils/tools/dateTool'
import { cabinOnMainland } from './cabins'
import { daysLater, keepOrder } from './leg-dates'

/** The trips of the three tabs. */
export const tripTypes = [TripTypeEnum.OneWay, TripTypeEnum.RoundTrip, TripTypeEnum.MultiCity] as const
export const ROUND_TRIP = 1
export const MULTI_CITY = 2

interface FirstLeg extends SearchSegment {
  depCity: City
  arrCity: City
}

/** The search as the home edits it. */
export interface EditedSearch {
  /** The chosen tab. */
  index: number
  /** Every trip begins with the first leg; the others are for several cities only. */
  segments: [FirstLeg, SearchSegment, SearchSegment]
  showStepThree: boolean
  returnDate: string
  cabinType: string
  /** A trip to several cities has a cabin of its own. */
  multipleCabinType: string
  currency: string
  /** The search that this one began as. What the home does not edit goes along with the next one. */
  origin: Partial<SearchCondition>
}

type Advert = NonNullable<Banner['reDirect']>

export const emptyLeg = (): SearchSegment => ({ depCity: '', arrCity: '', date: '' })

export const isComplete = ({ depCity, arrCity, date }: SearchSegment) => !!(depCity && arrCity && date)

/** The route of someone who has not chosen any. */
export const defaultRoute = (lang: string) =>
  lang === 'ZH' ? { depCity: beijing, arrCity: singapore } : { depCity: beijingEN, arrCity: singaporeEN }

export function newSearch(today: Date): EditedSearch {
  const depDate = addDateNoUTC(today, 0)
  return {
    index: ROUND_TRIP,
    segments: [{ ...defaultRoute('ZH'), date: depDate }, emptyLeg(), emptyLeg()],
    showStepThree: false,
    returnDate: daysLater(depDate),
    cabinType: CabinTypeEnum.Economy,
    multipleCabinType: CabinTypeEnum.Economy,
    currency: 'CNY',
    origin: { type: '1', cabinAlert: false, tryAgainFindFlight: true },
  }
}

/** Nobody flies to where they are: the arrival gives way. */
export function keepCitiesApart({ segments: [leg] }: EditedSearch, lang: string) {
  const { depCity: beijing, arrCity: singapore } = defaultRoute(lang)
  if (leg.depCity.c === leg.arrCity.c) leg.arrCity = leg.depCity.c === singapore.c ? beijing : singapore
}

/** Takes over a search of the history as it was launched. */
export function repeatSearch(search: EditedSearch, entry: SearchCondition) {
  const { tripType, depCity, arrCity, depDate, returnDate, cabinType } = entry
  search.origin = entry
  search.index = tripTypes.indexOf(tripType)
  search.segments[0] = { depCity, arrCity, date: depDate }
  search.returnDate = returnDate || daysLater(depDate)
  if (search.index === MULTI_CITY) {
    const [, second, third] = entry.segments
    search.segments[1] = { ...emptyLeg(), ...second }
    search.segments[2] = { ...emptyLeg(), ...third }
    search.showStepThree = !!third
    search.multipleCabinType = cabinType
  } else search.cabinType = cabinType
  keepOrder(search)
}

/** Takes over a search of some days ago for a departure from today on. */
export function renewSearch(search: EditedSearch, entry: SearchCondition, today: Date) {
  repeatSearch(search, entry)
  if (entry.isDomesticCabinType === 1) search.cabinType = cabinOnMainland(search.cabinType)

  const [first, second, third] = search.segments
  const earliest = addDateNoUTC(today, 0)
  if (first.date > earliest) return
  first.date = earliest
  search.returnDate = daysLater(earliest)
  if (search.index !== MULTI_CITY) return
  second.date = daysLater(earliest)
  if (search.showStepThree) third.date = daysLater(second.date)
}

/** Takes over the route of a banner. */
export function takeAdvert(search: EditedSearch, advert: Advert, depCity: City, arrCity: City) {
  const { tripType, seatType, departureDate, returnDate } = advert
  if (tripTypes.includes(tripType)) search.index = tripTypes.indexOf(tripType)
  search.segments[0] = { depCity, arrCity, date: departureDate }
  search.returnDate = returnDate || daysLater(departureDate)
  search.cabinType = seatType
  keepOrder(search)
}

/** The legs that the trip has on the form. */
export function shownLegs({ index, segments, showStepThree }: EditedSearch): SearchSegment[] {
  if (index !== MULTI_CITY) return segments.slice(0, 1)
  return segments.slice(0, showStepThree ? 3 : 2)
}

/** Only between two cities of the mainland, and never on a trip to several cities. */
export const hasMainlandCabins = ({ index, segments: [{ depCity, arrCity }] }: EditedSearch) =>
  index !== MULTI_CITY && !depCity.i && !arrCity.i

/** Two places can share a name, so their codes tell whether the second leg leads back. */
const leadsBack = ([first, second]: SearchSegment[]) =>
  isSamePlace(first!.depCity, second!.arrCity) && isSamePlace(first!.arrCity, second!.depCity)

const isSamePlace = (one: City | '', other: City | '') => !!one && !!other && one.c === other.c

interface Launch {
  lang: string
  timestamp: number
  passengers: PassengerCounts
}

/** What the results screens read. There and back again is a round trip, however it was entered. */
export function searchCondition(
  search: EditedSearch,
  { lang, timestamp, passengers }: Launch,
): SearchCondition {
  const { index, origin, returnDate, segments } = search
  const isMultiCity = index === MULTI_CITY
  const legs = isMultiCity ? shownLegs(search).filter(isComplete) : segments
  const isRoundTrip = isMultiCity && legs.length === 2 && leadsBack(legs)
  return {
    pageNumber: 1,
    pageSize: 15,
    ...origin,
    currency: search.currency,
    tripType: isRoundTrip ? TripTypeEnum.RoundTrip : tripTypes[index]!,
    cabinType: isMultiCity ? search.multipleCabinType : search.cabinType,
    isDomesticCabinType: hasMainlandCabins(search) ? 1 : 0,
    depCity: segments[0].depCity,
    arrCity: segments[0].arrCity,
    depDate: segments[0].date,
    returnDate: isRoundTrip ? legs[1]!.date : returnDate,
    segments: legs,
    timestamp,
    lang,
    sorters: [],
    filters: [],
    adultCount: passengers.Adult,
    childCount: passengers.Child,
    infantCount: passengers.Infant,
  }
}
