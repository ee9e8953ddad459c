/*
 * Turns a choice of sorting, stops or filters for one leg into changes of the shared `query`, then
 * calls `pollingData` to list the results anew. The query changes before that call, because the
 * poll reads it as it stands. What is selected in `leg` mirrors the query, and `showAskedFilters`
 * sets it back to what was last asked for.
 */
import type { DirectOption, SearchCondition, SortOption } from '@flight/services/localstorage'
import { legGroups } from './modal/filter-groups'
import { chooseAlliances, chooseFilters, chosenAlliances, chosenFilters } from './modal/filter-rules'
import type { LegRecords } from './state'

type Search = Omit<LegRecords, 'stepList'>

const DIRECT_ONLY = 1

function selectOnly(options: { selected: boolean }[], chosen: number) {
  options.forEach((option, index) => (option.selected = index === chosen))
}

export function chooseSort({ leg, query, stepNum }: Search, index: number) {
  selectOnly(leg.sortType, index)
  const { sorter } = leg.sortType[index] as SortOption
  sorter.voyage = stepNum - 1
  // A copy goes into the query, so later changes to the option's own record don't reach it.
  query.sorters = [{ ...sorter }]
}

export function chooseStops({ leg, query, stepNum }: Search, index: number) {
  const voyage = stepNum - 1
  selectOnly(leg.directType, index)
  const { values } = leg.directType[index] as DirectOption
  // Limits on other legs stay: on step 2 only `stops` filters with voyage 1 are rewritten, and one
  // is added if there are none.
  const limits = query.filters.filter((filter) => filter.key === 'stops' && filter.voyage === voyage)
  for (const limit of limits) limit.values = [...values]
  if (!limits.length) query.filters.push({ key: 'stops', values: [...values], voyage })
}

/** Asks for the results of a leg in another order, or for fewer of them. */
export function useLegOptions(search: Search, pollingData: () => void) {
  const { leg, stepNum } = search
  const query: SearchCondition & { showAll?: boolean } = search.query
  const voyage = stepNum - 1
  /** A request names airlines only. */
  let alliances: string[] = []

  // The search may have been stored with its filters.
  showAskedFilters()

  function changeSortType(index: number) {
    chooseSort(search, index)
    pollingData()
  }

  function changeDirectType(index: number) {
    chooseStops(search, index)
    if (index === DIRECT_ONLY) {
      // Direct flights have no transfers, so an earlier choice of transfer time is emptied, in the
      // query and in the options shown.
      const others = query.filters.filter(({ key }) => key !== 'transferTime')
      query.filters = [...others, { key: 'transferTime', values: [], voyage }]
      showAskedFilters()
    }
    query.showAll = true
    pollingData()
  }

  function goFilter() {
    // The stops are set by `changeDirectType` and not by this choice, so they are carried over
    // while the other filters are replaced.
    const stops = query.filters.filter(({ key }) => key === 'stops')
    const chosen = chosenFilters(leg.filterType, legGroups).map((filter) => ({ ...filter, voyage }))
    query.filters = [...stops, ...chosen]
    alliances = chosenAlliances(leg.filterType)
    pollingData()
  }

  /** Forgets what was chosen without being asked for. */
  function showAskedFilters() {
    // A filter without a voyage counts as one of this leg.
    const asked = query.filters.filter((filter) => (filter.voyage ?? voyage) === voyage)
    chooseFilters(leg.filterType, legGroups, asked)
    chooseAlliances(leg.filterType, alliances)
  }

  return { groups: legGroups, changeSortType, changeDirectType, goFilter, showAskedFilters }
}

export type ListOptions = ReturnType<typeof useLegOptions>
