/*
 * Makes the stored records reactive and joins requests, results and session around them, so all
 * three parts work on the same query and steps.
 */
import { reactive } from 'vue'
import type { LegRecords } from './state'
import { useLegRequests } from './use-leg-requests'
import { useResults } from './use-results'
import { useSearchSession } from './use-search-session'

/** Searches for the flights of one leg. */
export function useTimeline({ stepNum, ...records }: Omit<LegRecords, 'leg'>) {
  const query = reactive(records.query)
  const stepList = reactive(records.stepList)
  // Read from the reactive list, so that changes to the leg are tracked.
  const search: LegRecords = { stepNum, query, stepList, leg: stepList[stepNum - 1]! }

  const results = useResults(query, useLegRequests(search), { pollsWaitForPage: stepNum === 1 })
  return { search, results, session: useSearchSession(search, results) }
}
