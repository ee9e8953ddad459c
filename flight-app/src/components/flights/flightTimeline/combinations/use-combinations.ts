/*
 * Searches for whole round trips and ties their rows, paging and session together. `useResults`
 * gets its rows from `askForRows`, and `useSearchSession` works on the same search records and
 * results. An answer reaches the filter statistics and `latest` through `mergeOptions`, which is
 * handed back with the rows and not run here.
 */
import type { CombinationResults } from '@flight/services/flight/records'
import { packagedPolling } from '@flight/services/flight/services'
import type { SearchCondition } from '@flight/services/localstorage'
import { getPackagedFlightsRequest } from '@flight/utils/service/request_adapter'
import { segmentFilterC } from '@flight/utils/service/timeline_handle'
import { computed, reactive, shallowRef } from 'vue'
import type { ResultCombination } from '../state'
import { readCombinations, tripKey } from '../trips'
import { useResults, type Finding } from '../use-results'
import { useSearchSession } from '../use-search-session'
import { prepareCombinations } from './combination-search'

/**
 * A missing or unreadable count becomes 0, as NaN would spoil the sums.
 */
const countOf = (value: unknown) => Number(value) || 0

/**
 * Dashes don't matter: '2031-05-11 08:00' leaves on '2031-05-11' and on '20310511'.
 */
const leavesOn = ({ departTime }: { departTime: string }, day: string) =>
  departTime.slice(0, 10).replaceAll('-', '') === day.replaceAll('-', '')

/** Searches for whole round trips. */
export function useCombinations(condition: SearchCondition) {
  const query = reactive(condition)
  const search = { stepNum: 1, query, leg: reactive(prepareCombinations(query)) }
  /** The latest answer that brought rows. */
  const latest = shallowRef<Partial<CombinationResults>>()

  const results = useResults(query, askForRows)
  const session = useSearchSession(search, results, { pollsOutlastPatience: true })

  return {
    search,
    results,
    session,
    /** The price at the top of the list in each order. */
    sorterLowest: computed(() => latest.value?.sorterLowest),
    foundCount: () => countOf(latest.value?.resultsCount) + countOf(latest.value?.filterCount),
  }

  async function askForRows(asked: SearchCondition): Promise<Finding<ResultCombination>> {
    const answer = await packagedPolling(getPackagedFlightsRequest(asked))
    const { resultCode, symbol, resultsCount, filterCount } = answer
    // What fails again after an expired login comes as an answer.
    if (!resultCode && !answer.flights) throw answer
    const flightList = readCombinations(answer.flights).map((trip) => ({
      ...trip,
      id: trip.id || tripKey(trip),
    }))
    const [first] = flightList
    // Without rows and without a count there is no page to show yet, so the list isn't taken for
    // empty. A count whose rows are all filtered does give an empty page.
    if (!first && !countOf(resultsCount)) return { resultCode }

    // The first row speaks for all. In the results `inbound` is the way out, which is why it is
    // held against `depDate`.
    return {
      resultCode,
      symbol,
      page: { flightList, hiddenFlightList: [], totalCount: countOf(resultsCount) - countOf(filterCount) },
      isOfOtherDay:
        first && !(leavesOn(first.inbound, query.depDate) && leavesOn(first.outbound, query.returnDate)),
      mergeOptions() {
        latest.value = answer
        segmentFilterC(search.leg, answer)
      },
    }
  }
}
