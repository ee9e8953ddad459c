import { hostModule } from '@engine/host-module'
import { citySlots, isCitySlot } from '@flight/components/flights/flightCity/city-slots'
import { usePage } from '@flight/mixins'
import type { City } from '@flight/services/flight/records'
import { setCityHistory, storageName } from '@flight/services/localstorage'
import { ref } from 'vue'

const CLOSE_DELAY = 300

/** Hands the chosen city to whoever opened the picker, the host or the flight home, and closes the page. */
export function useCityHandOver(slot: string) {
  const { getQuery, router } = usePage()
  const isClosing = ref(false)

  function selectCity(city: City) {
    if (isClosing.value) return
    isClosing.value = true
    if (getQuery('isFromNative')) giveToHost(city)
    else if (isCitySlot(slot)) citySlots[slot].set({ ...city, needUpdate: true })
    setTimeout(router.pop, CLOSE_DELAY)
  }

  return { selectCity, isClosing }
}

function giveToHost(city: City) {
  setCityHistory(city, city.i ? storageName.INTERNATIONALCITYHISTORY : storageName.MAINLANDCITYHISTORY)
  hostModule('nativeModule').onCitySelected?.(JSON.stringify(city))
}
