import { beijing, beijingEN, singapore, singaporeEN } from '@flight/constants/default-cities'
import { CabinTypeEnum, TripTypeEnum } from '@flight/constants/enum_types_constant'
import type { City } from '@flight/services/flight/records'
import type { SearchCondition, SearchSegment } from '@flight/services/localstorage'
import { addDateNoUTC } from '@flight/utils/tools/dateTool'
import { daysLater } from './leg-dates'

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
    origin: {},
  }
}

/** Nobody flies to where they are: the arrival gives way. */
export function keepCitiesApart({ segments: [leg] }: EditedSearch, lang: string) {
  const { depCity: beijing, arrCity: singapore } = defaultRoute(lang)
  if (leg.depCity.c === leg.arrCity.c) leg.arrCity = leg.depCity.c === singapore.c ? beijing : singapore
}

export function exchangeCities({ segments }: EditedSearch, position: number) {
  const leg = segments[position]!
  const { depCity, arrCity } = leg
  if (depCity && arrCity) Object.assign(leg, { depCity: arrCity, arrCity: depCity })
}

/** The legs that the trip has on the form. */
export function shownLegs({ index, segments, showStepThree }: EditedSearch): SearchSegment[] {
  if (index !== MULTI_CITY) return segments.slice(0, 1)
  return segments.slice(0, showStepThree ? 3 : 2)
}
