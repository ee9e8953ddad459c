import EventService from '@flight/services/event/service'
import type { Filter } from '@flight/services/flight/records'
import { combinationGroups } from '../modal/filter-groups'
import { chooseAlliances, chooseFilters, chosenAlliances, chosenFilters } from '../modal/filter-rules'
import type { LegRecords } from '../state'
import { chooseSort, chooseStops, type ListOptions } from '../use-leg-options'

/** In the order of the sorts. */
const SORT_EVENTS = ['timelinec_sort_cheapest', 'timelinec_sort_quickest', 'timelinec_sort_bestrating']

/** The gateway takes these filters with the number of a leg, and the others without. */
const NUMBERED_FILTERS = ['planeSize', 'blockBudgetAir', 'blockCodeShare', 'blockMultiCabin']

/** Asks for the round trips in another order, or for fewer of them. */
export function useCombinationOptions(
  search: Omit<LegRecords, 'stepList'>,
  pollingData: () => void,
): ListOptions {
  const { leg, query } = search
  const groups = combinationGroups(query.cabinType)
  /** What this list has asked for itself: a stored search can hold the filters of another kind of list. */
  let applied: Filter[] = []
  let alliances: string[] = []

  function changeSortType(index: number) {
    EventService.mobEventClick(SORT_EVENTS[index])
    chooseSort(search, index)
    pollingData()
  }

  function changeDirectType(index: number) {
    chooseStops(search, index)
    pollingData()
  }

  function goFilter() {
    applied = chosenFilters(leg.filterType, groups).map((filter) =>
      NUMBERED_FILTERS.includes(filter.key) ? { ...filter, voyage: 0 } : filter,
    )
    alliances = chosenAlliances(leg.filterType)
    query.filters = [...query.filters.filter(({ key }) => key === 'stops'), ...applied]
    pollingData()
  }

  function showAskedFilters() {
    chooseFilters(leg.filterType, groups, applied)
    chooseAlliances(leg.filterType, alliances)
  }

  return { groups, changeSortType, changeDirectType, goFilter, showAskedFilters }
}
