import { computed, ref, watchEffect } from 'vue'
import { usePage } from '../../../mixins'
import GrowingIOService from '../../../services/growingIO/service'
import { setCabinType } from '../../../services/webLocalstorage/flightsIndex'
import { cabinChoices, cabinOnMainland } from './cabins'
import { hasMainlandCabins, MULTI_CITY, type EditedSearch } from './edited-search'
import type { GetCalendar } from './use-price-calendar'

/** The cabin of the chosen kind of trip, and the sheet that offers the others. */
export function useCabin(search: EditedSearch, getCalendar: GetCalendar) {
  const { isWeb } = usePage()
  const showBar = ref(false)

  const cabinType = computed({
    get: () => (search.index === MULTI_CITY ? search.multipleCabinType : search.cabinType),
    set(cabin) {
      if (search.index === MULTI_CITY) search.multipleCabinType = cabin
      else search.cabinType = cabin
    },
  })
  const cabinTypeData = computed(() => cabinChoices(hasMainlandCabins(search), cabinType.value))

  // A route can come to the mainland without a new choice: with another tab or a search of the history.
  watchEffect(() => {
    if (hasMainlandCabins(search)) search.cabinType = cabinOnMainland(search.cabinType)
  })

  function openActionsheet() {
    showBar.value = true
    GrowingIOService.mobEventClick('flight_cabin_button')
  }

  function changeCabinType(position: number) {
    const choice = cabinTypeData.value[position]
    if (!choice) return
    cabinType.value = choice.content
    if (isWeb) setCabinType(position)
    void getCalendar(search.currency, choice.content)
  }

  return { cabinType, cabinTypeData, showBar, openActionsheet, changeCabinType }
}
