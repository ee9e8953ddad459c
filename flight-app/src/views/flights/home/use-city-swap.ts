import { ref } from 'vue'
import { usePage } from '../../../mixins'
import type { EditedSearch } from './edited-search'
import { useTimer } from './use-timer'

/** How long the names of the cities take to slide past each other. */
export const SWAP_MILLISECONDS = 500

/** Exchanges the cities of a leg; on iOS their names change places before everyone's eyes first. */
export function useCitySwap(search: EditedSearch) {
  const { platform } = usePage()
  const startTimer = useTimer()
  /** The position of the leg whose names are sliding, or -1. */
  const swappingLeg = ref(-1)

  function citySwap(position: number) {
    const { depCity, arrCity } = search.segments[position]!
    if (swappingLeg.value >= 0 || !depCity || !arrCity) return
    if (platform !== 'ios') return exchangeCities(position)
    swappingLeg.value = position
    startTimer(SWAP_MILLISECONDS, () => {
      exchangeCities(position)
      swappingLeg.value = -1
    })
  }

  function exchangeCities(position: number) {
    const leg = search.segments[position]!
    Object.assign(leg, { depCity: leg.arrCity, arrCity: leg.depCity })
  }

  return { swappingLeg, citySwap }
}
