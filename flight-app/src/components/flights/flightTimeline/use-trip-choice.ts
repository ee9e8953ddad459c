import { usePage } from '@flight/mixins'
import type { SearchCondition, Step } from '@flight/services/localstorage'
import { ref } from 'vue'
import { storePick } from '../store-pick'
import { stepsWith, summaryOf, tripKey, type Trip } from './trips'

/** Takes a whole trip and goes on to its fares. */
export function useTripChoice(query: SearchCondition, stepList: Step[], fromPage?: string) {
  const { router } = usePage()
  const hasSelectedFuk = ref<string>()

  /** Answers whether there is room for the pick, so that the next page has opened. */
  async function selectFlight(trip: Trip) {
    hasSelectedFuk.value = tripKey(trip)
    const isStored = await storePick(stepsWith(trip, stepList, query), query)
    if (isStored) router.push(summaryOf(trip, query, fromPage))
    return isStored
  }

  return {
    selectFlight,
    isPicked: (trip: Trip) => hasSelectedFuk.value !== undefined && tripKey(trip) === hasSelectedFuk.value,
    hasPicked: () => hasSelectedFuk.value !== undefined,
  }
}
