import type { SearchCondition } from '@flight/services/localstorage'
import { getStepListTimelineC } from '@flight/utils/service/timeline_handle'

/** The one step of a list of round trips, with the order and the stops of the search marked in its options. */
export function prepareCombinations(query: SearchCondition) {
  query.voyage = 0
  // The step list may have left its limit on the way back.
  for (const filter of query.filters)
    if (filter.key === 'stops' && String(filter.values[0]) === '0') filter.voyage = 0

  const step = getStepListTimelineC(query)[0]!
  const [asked] = query.sorters
  const chosen = step.sortType.find(
    ({ sorter }) => sorter.sortType === asked?.sortType && sorter.sortOrder === asked.sortOrder,
  )
  if (asked && chosen) {
    asked.voyage = 0
    for (const option of step.sortType) option.selected = option === chosen
  }
  return step
}
