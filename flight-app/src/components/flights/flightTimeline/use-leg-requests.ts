/*
 * Builds the function that `useResults` calls for its rows. The first leg sends the search
 * condition alone, a later one adds the flights chosen before it, and either answer is reshaped
 * into a finding.
 */
import { singlePolling, singlePollingByFuk } from '@flight/services/flight/services'
import type { SearchCondition } from '@flight/services/localstorage'
import { getSingleFlightsByFukRequest, getSingleFlightsRequest } from '@flight/utils/service/request_adapter'
import { segmentAdapter, segmentFilter } from '@flight/utils/service/timeline_handle'
import { legDate } from './leg-rules'
import type { LegRecords, ResultFlight } from './state'
import type { AskForRows } from './use-results'

/** Asks the gateway for the flights of one leg. */
export function useLegRequests({ stepNum, query, stepList, leg }: LegRecords): AskForRows<ResultFlight> {
  const isFirstLeg = stepNum === 1

  function send(condition: SearchCondition) {
    if (isFirstLeg) return singlePolling(getSingleFlightsRequest(condition))
    // Step 3 sends the choices of the first two steps as voyages 0 and 1.
    const picks = stepList
      .slice(0, stepNum - 1)
      .flatMap(({ selectedItem }, voyage) => (selectedItem ? [{ fuk: selectedItem.fuk, voyage }] : []))
    return singlePollingByFuk(getSingleFlightsByFukRequest(condition, picks))
  }

  return async (condition) => {
    const answer = await send(condition)
    const { resultCode, symbol, steps } = answer
    // What fails again after an expired login comes as an answer.
    if (!resultCode && !steps) throw answer
    const [step] = segmentAdapter(steps)
    // With a 200 and no page, the list goes on waiting.
    if (!step) return { resultCode }
    if (!isFirstLeg) step.hiddenFlightList = []
    const day = step.depEarliestTime?.slice(0, 10)
    // Compares with `query` as it is after the wait, so a date changed meanwhile counts. An answer
    // without a departure time passes as the same day.
    const isOfOtherDay = Boolean(day) && day !== legDate(query, stepNum)
    return { resultCode, symbol, page: step, isOfOtherDay, mergeOptions: () => segmentFilter(leg, step) }
  }
}
