import { usePage } from '@flight/mixins'
import GrowingIOService from '@flight/services/growingIO/service'
import { setCabinType } from '@flight/services/webLocalstorage/flightsIndex'
import { computed, ref, watchEffect } from 'vue'
import {
  cabinOf,
  cabinOnMainland,
  cabinsOf,
  chooseCabin,
  hasMainlandCabins,
  keepCabinOnOffer,
} from './cabins'
import type { EditedSearch } from './edited-search'
import type { GetCalendar } from './use-price-calendar'

/** The sheet with the cabins that the trip can have. */
export function useCabin(search: EditedSearch, getCalendar: GetCalendar) {
  const { isWeb } = usePage()
  const showBar = ref(false)
  const cabinTypeData = computed(() => cabinsOf(search))

  // A trip can get other cabins without a new route: by another tab or out of the history.
  watchEffect(() => {
    if (hasMainlandCabins(search)) search.cabinType = cabinOnMainland(search.cabinType)
    keepCabinOnOffer(search)
  })

  function openActionsheet() {
    showBar.value = true
    GrowingIOService.mobEventClick('flight_cabin_button')
  }

  function changeCabinType(position: number) {
    chooseCabin(search, position)
    if (isWeb) setCabinType(position)
    void getCalendar(search.currency, cabinOf(search))
  }

  return { cabinTypeData, showBar, openActionsheet, changeCabinType }
}
