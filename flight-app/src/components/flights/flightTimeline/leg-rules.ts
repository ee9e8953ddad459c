import { TripTypeEnum } from '@flight/constants/enum_types_constant'
import { t } from '@flight/plugins/i18n'
import type { City, TripType } from '@flight/services/flight/records'
import { withDashes } from '@flight/services/flight/shapes'
import type { SearchCondition, Step } from '@flight/services/localstorage'
import {
  getSorterAndFilter,
  getStepListTimeline,
  syncStepListQuery,
} from '@flight/utils/service/timeline_handle'

export const FIRST_PAGE_SIZE = 15

const STEP_NAMES = ['first_step', 'second_step', 'third_step']

/** The catalogue key of what a leg is called on its trip. */
export function legName(tripType: TripType, stepNum: number) {
  if (tripType === TripTypeEnum.RoundTrip) return stepNum === 1 ? 'departure' : 'return'
  return STEP_NAMES[Math.min(stepNum, STEP_NAMES.length) - 1]
}

/** The day that the flights of a leg depart on. */
export function legDate({ tripType, depDate, returnDate, segments }: SearchCondition, stepNum: number) {
  if (stepNum === 1) return depDate
  return tripType === TripTypeEnum.RoundTrip ? returnDate : (segments[stepNum - 1]?.date ?? '')
}

/** A round trip is given both of its dates. */
export function writeDates(query: SearchCondition, stepNum: number, dates: string | string[]) {
  const [date = '', returnDate] = [dates].flat()
  const leg = query.segments?.[stepNum - 1]
  if (leg && query.tripType === TripTypeEnum.MultiCity) leg.date = date
  if (stepNum > 1) return
  query.depDate = date
  if (returnDate && query.tripType === TripTypeEnum.RoundTrip) query.returnDate = returnDate
  query.pageSize = FIRST_PAGE_SIZE
}

/** The host recommends whole trips between countries, so that its way in lies before the first pick. */
export const hasEntrance = ({ tripType, isDomesticCabinType }: SearchCondition, stepNum: number) =>
  tripType !== TripTypeEnum.MultiCity && !isDomesticCabinType && stepNum === 1

/** The host's own searches can come without a day of return, sorting, filters and paging. */
export function completeSearch(query: SearchCondition) {
  query.returnDate ??= ''
  query.sorters ??= []
  query.filters = (query.filters ?? []).filter(({ values }) => Array.isArray(values))
  query.pageNumber ||= 1
  query.pageSize ||= FIRST_PAGE_SIZE
  // The return ends with this list. Another one can be for a search of the host's own.
  delete query.isReturn
  // The fare summary leaves three legs, whatever the trip has.
  if (query.tripType === TripTypeEnum.MultiCity)
    query.segments = query.segments
      .filter(({ date }) => date)
      .map((leg) => ({ ...leg, date: withDashes(leg.date) }))
  return query
}

/** The records that the list of a step works on; nothing when the trip has no such leg. */
export function prepareLeg(stepNum: number, query: SearchCondition, storedSteps: Step[] | null) {
  completeSearch(query)
  const voyage = stepNum - 1
  const isOneWay = query.tripType === TripTypeEnum.OneWay
  if (isOneWay && stepNum === 1) query.sorters = [{ sortType: 'score', sortOrder: 'des', voyage }]

  const stepList = (stepNum > 1 && storedSteps) || getStepListTimeline(query)
  const leg = stepList[voyage]
  if (!leg) return undefined
  query.voyage = voyage
  if (stepNum === 1) getSorterAndFilter(leg, query, voyage)
  else syncStepListQuery(stepNum, stepList, query)
  return { query, stepList }
}

/** "返程: 新加坡-北京", in English with the codes of the cities: "Return: SIN-BJS". */
export function legTitle(query: SearchCondition, stepNum: number, lang: string) {
  const { tripType, depCity, arrCity, segments } = query
  const isRoundTrip = tripType === TripTypeEnum.RoundTrip
  const isChinese = lang === 'ZH'
  const nameOf = (city?: City | '') => (city && (isChinese ? city.d : city.c)) || ''

  const segment = tripType === TripTypeEnum.MultiCity ? segments[stepNum - 1] : undefined
  const cities = segment ? [segment.depCity, segment.arrCity] : [depCity, arrCity]
  const route = (isRoundTrip && stepNum === 2 ? cities.reverse() : cities).map(nameOf).join('-')
  if (tripType === TripTypeEnum.OneWay) return route
  return isChinese || isRoundTrip ? `${t(legName(tripType, stepNum))}: ${route}` : `${stepNum} ${route}`
}
