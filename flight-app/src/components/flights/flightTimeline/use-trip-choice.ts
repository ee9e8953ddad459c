import { usePage } from '@flight/mixins'
import {
  setSearchCondition,
  setStepList,
  type SearchCondition,
  type Step,
} from '@flight/services/localstorage'
import { ref } from 'vue'
import { stepsWith, summaryOf, tripKey, type Trip } from './trips'

/** Takes a whole trip and goes on to its fares. */
export function useTripChoice(query: SearchCondition, stepList: Step[], fromPage?: string) {
  const { router } = usePage()
  const hasSelectedFuk = ref<string>()

  function selectFlight(trip: Trip) {
    hasSelectedFuk.value = tripKey(trip)
    setStepList(stepsWith(trip, stepList, query))
    setSearchCondition(query)
    router.push(summaryOf(trip, query, fromPage))
  }

  return {
    selectFlight,
    isPicked: (trip: Trip) => hasSelectedFuk.value !== undefined && tripKey(trip) === hasSelectedFuk.value,
    hasPicked: () => hasSelectedFuk.value !== undefined,
  }
}
