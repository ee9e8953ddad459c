/*
 * Loads the name and the places of a city for the keyword screen. `load` sends both requests under
 * one `isNewest` check, so answers for a city that has been replaced change nothing.
 */
import { LANGUAGE } from '@hotel/plugins/i18n'
import { hotelData } from '@hotel/services/hotel-data'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { computed, readonly, ref, shallowRef } from 'vue'
import { blocksOf, type PlaceBlock } from './place-blocks'

const WAIT_AFTER_FAILURE = 30_000

/** The searched city's full name, and its places in blocks. */
export function useCityPlaces() {
  const requests = useNewest()
  const wait = useTimer()
  const cityName = ref('')
  const blocks = shallowRef<PlaceBlock[]>([])
  const isLoading = ref(true)

  async function loadName(cityCode: string, isNewest: () => boolean) {
    const city = await hotelData.getCityDetail(cityCode).catch(() => undefined)
    if (city && isNewest()) cityName.value = city.fullNameZh ?? ''
  }

  async function load(cityCode: string) {
    const isNewest = requests.begin()
    // Not awaited, so that a slow name does not hold up the places.
    void loadName(cityCode, isNewest)
    const answer = await hotelData.getPOI(cityCode, LANGUAGE).catch(() => undefined)
    if (!isNewest()) return
    // A lost answer ends the loading state only after 30 seconds. A refused one ends it at once
    // and leaves the blocks as they were.
    if (!answer) return wait.start(WAIT_AFTER_FAILURE, () => (isLoading.value = false))
    isLoading.value = false
    if (answer.code === 200) blocks.value = blocksOf(answer.data ?? {})
  }

  return {
    cityName: readonly(cityName),
    blocks: computed(() => blocks.value),
    isLoading: readonly(isLoading),
    load,
  }
}
