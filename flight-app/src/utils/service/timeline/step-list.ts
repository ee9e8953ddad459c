import { TripTypeEnum } from '@flight/constants/enum_types_constant'
import type { City, Filter, FlightCombination, FlightLeg } from '@flight/services/flight/records'
import type { SearchCondition, Step, WithStops } from '@flight/services/localstorage'
import { plainCopy } from '@toolkit/plain-copy'
import {
  combinationFilters,
  combinationSorts,
  directOptions,
  legFilters,
  legSorts,
  oneWaySorts,
  selectDirect,
  sortOptions,
} from './step-options'

type End = 'depCity' | 'arrCity'
type Place = City | '' | null | undefined
type Places = Pick<Step, 'departCity' | 'arrivalCity' | 'departCityC' | 'arrivalCityC'>

/** A combination that was picked, with the stops between its flights. */
export type PickedCombination = Omit<FlightCombination, 'inbound' | 'outbound'> &
  Record<'inbound' | 'outbound', WithStops<FlightLeg>>

const textOf = (places: readonly Place[], field: 'd' | 'c') =>
  places.map((place) => (place && place[field]) || '--').join(', ')

const placesOf = (departures: readonly Place[], arrivals: readonly Place[]): Places => ({
  departCity: textOf(departures, 'd'),
  arrivalCity: textOf(arrivals, 'd'),
  departCityC: textOf(departures, 'c'),
  arrivalCityC: textOf(arrivals, 'c'),
})

/** One end of the first leg: several airports when the search runs over several. */
function endOf(condition: SearchCondition, end: End): readonly Place[] {
  const several = condition.multiple?.[end] ?? []
  return several.length > 1 ? several : [condition[end]]
}

function legsOf(condition: SearchCondition): (Places & Pick<Step, 'date'>)[] {
  const { tripType, depDate, returnDate, segments } = condition
  if (tripType === TripTypeEnum.MultiCity)
    return segments.map(({ depCity, arrCity, date }) => ({ ...placesOf([depCity], [arrCity]), date }))

  const departures = endOf(condition, 'depCity')
  const arrivals = endOf(condition, 'arrCity')
  const outward = { ...placesOf(departures, arrivals), date: depDate }
  if (tripType === TripTypeEnum.OneWay) return [outward]
  return [outward, { ...placesOf(arrivals, departures), date: returnDate }]
}

const stopsOf = (filters: readonly Filter[], voyage: number) =>
  filters.find((filter) => filter.key === 'stops' && filter.voyage === voyage)

/** One step for each leg of the trip. Its texts keep the language of the search. */
export const getStepListTimeline = (condition: SearchCondition): Step[] =>
  legsOf(condition).map((leg, voyage) => ({
    ...leg,
    sortType: sortOptions(
      condition.tripType === TripTypeEnum.OneWay ? oneWaySorts : legSorts,
      condition.lang,
    ),
    directType: directOptions(condition.lang, stopsOf(condition.filters, voyage)?.values),
    filterType: legFilters(),
    selectedItem: null,
  }))

/** A list of combinations is a single step for the whole round trip. */
export const getStepListTimelineC = (condition: SearchCondition): Step[] => [
  {
    ...placesOf(endOf(condition, 'depCity'), endOf(condition, 'arrCity')),
    date: condition.depDate,
    returnDate: condition.returnDate,
    timelineC: true,
    sortType: sortOptions(combinationSorts, condition.lang),
    directType: directOptions(condition.lang, stopsOf(condition.filters, 0)?.values),
    filterType: combinationFilters(),
    selectedItem: null,
  },
]

/** The two legs of a picked combination, as if they had been picked one after the other. */
export function timelineCstepListAdapter(
  item: Omit<Step, 'selectedItem'> & { selectedItem: PickedCombination },
): [Step, Step] {
  const combination = item.selectedItem
  const outward = { ...item, selectedItem: { ...combination, ...combination.inbound } }
  const back = {
    ...item,
    departCity: item.arrivalCity,
    arrivalCity: item.departCity,
    departCityC: item.arrivalCityC,
    arrivalCityC: item.departCityC,
    date: item.returnDate ?? '',
    selectedItem: { ...combination, ...combination.outbound },
  }
  // What happens to the options of one leg must not happen to the other's.
  return [outward, plainCopy(back)]
}

/** A later leg begins with the sorting and the stops of the leg before it, and with no other filter. */
export function syncStepListQuery(stepNum: number, stepList: Step[], query: SearchCondition) {
  query.filters = query.filters.filter(({ key }) => key === 'stops').slice(0, 1)
  getSorterAndFilter(stepList[stepNum - 1]!, query, stepNum - 1)
  return { stepList, query }
}

/** Lets the options of a leg and its requests say the same: whoever reads "Direct" must not get connections. */
export function getSorterAndFilter({ sortType, directType }: Step, query: SearchCondition, voyage: number) {
  const [asked] = query.sorters
  const chosen =
    sortType.find(
      ({ sorter }) => sorter.sortType === asked?.sortType && sorter.sortOrder === asked.sortOrder,
    ) ?? sortType[0]!
  for (const option of sortType) option.selected = option === chosen
  query.sorters = [{ ...chosen.sorter, voyage }]

  const limit =
    stopsOf(query.filters, voyage) ??
    query.filters.find(({ key, values }) => key === 'stops' && String(values[0]) === '0')
  if (limit) limit.voyage = voyage
  selectDirect(directType, limit?.values ?? [])
}
