import { singlePolling, singlePollingByFuk } from '@flight/services/flight/services'
import type { SearchCondition } from '@flight/services/localstorage'
import { getSingleFlightsByFukRequest, getSingleFlightsRequest } from '@flight/utils/service/request_adapter'
import { segmentAdapter } from '@flight/utils/service/timeline_handle'
import { computed } from 'vue'
import { legDate } from './leg-rules'
import type { LegRecords } from './state'

/** Asks the gateway for the flights of one leg. */
export function useLegRequests({ stepNum, query, stepList }: LegRecords) {
  const isFirstLeg = stepNum === 1

  function requestOf(condition: SearchCondition) {
    if (isFirstLeg) return getSingleFlightsRequest(condition)
    const picks = stepList
      .slice(0, stepNum - 1)
      .flatMap(({ selectedItem }, voyage) => (selectedItem ? [{ fuk: selectedItem.fuk, voyage }] : []))
    return getSingleFlightsByFukRequest(condition, picks)
  }

  /** What the list has to answer now. The search can change at any moment, and answers to the old one come late. */
  const question = computed(() => JSON.stringify([legDate(query, stepNum), requestOf(query)]))

  /** Gives nothing, and no failure either, when the answer no longer belongs to the list. */
  async function ask(condition = query) {
    const asked = question.value
    try {
      const send = isFirstLeg ? singlePolling : singlePollingByFuk
      const answer = await send(requestOf(condition))
      const { resultCode, symbol, steps } = answer
      // What fails again after an expired login comes as an answer.
      if (!resultCode && !steps) throw answer
      const [step] = segmentAdapter(steps)
      if (step && !isFirstLeg) step.hiddenFlightList = []
      const hasFlights = Boolean(step && step.flightList.length + step.hiddenFlightList.length)
      const day = step?.depEarliestTime?.slice(0, 10)
      const isOfOtherDay = hasFlights && Boolean(day) && day !== legDate(query, stepNum)
      if (asked !== question.value || isOfOtherDay) return undefined
      return { resultCode, symbol, step, hasFlights }
    } catch (failure) {
      if (asked === question.value) throw failure
      return undefined
    }
  }

  return { ask, question }
}
