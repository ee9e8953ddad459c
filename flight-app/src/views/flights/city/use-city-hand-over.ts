/*
 * Delivers one chosen city and then closes the picker. The query decides the receiver: the host
 * gets the city as JSON, the flight home through its stored slot.
 */
import { hostModule } from '@engine/host-module'
import { citySlots, isCitySlot } from '@flight/components/flights/flightCity/city-slots'
import { usePage } from '@flight/mixins'
import type { City } from '@flight/services/flight/records'
import { setCityHistory, storageName } from '@flight/services/localstorage'
import { useLeaveOnce } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'

const CLOSE_DELAY = 300

/** Hands the chosen city to whoever opened the picker, the host or the flight home, and closes the page. */
export function useCityHandOver(slot: string) {
  const { getQuery, router } = usePage()
  const { isLeaving: isClosing, leave } = useLeaveOnce()
  const closing = useTimer()

  const selectCity = (city: City) =>
    leave(() => {
      // A slot that `isCitySlot` does not accept stores nothing, yet the page still closes.
      if (getQuery('isFromNative')) giveToHost(city)
      else if (isCitySlot(slot)) citySlots[slot].set({ ...city, needUpdate: true })
      closing.start(CLOSE_DELAY, router.pop)
    })

  return { selectCity, isClosing }
}

function giveToHost(city: City) {
  // The history is split by the city's `i` mark.
  setCityHistory(city, city.i ? storageName.INTERNATIONALCITYHISTORY : storageName.MAINLANDCITYHISTORY)
  // A host without this method is passed over silently.
  hostModule('nativeModule').onCitySelected?.(JSON.stringify(city))
}
