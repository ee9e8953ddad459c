import { reactive, watch } from 'vue'
import { emptyLeg, newSearch } from './edited-search'

/** The search of the home. Until a later leg knows where it leads, it begins where the one before it ends. */
export function useEditedSearch(today: Date) {
  const search = reactive(newSearch(today))

  watch(
    () => search.segments[0].arrCity,
    (arrival) => {
      const second = search.segments[1]
      if (!second.arrCity) second.depCity = arrival
    },
    { immediate: true },
  )

  watch([() => search.showStepThree, () => search.segments[1].arrCity], ([isShown, arrival]) => {
    const third = search.segments[2]
    if (!isShown) Object.assign(third, emptyLeg())
    else if (!third.arrCity) third.depCity = arrival
  })

  return search
}
