import type { SwipeDirection } from '@engine/elements/pan'
import { usePage } from '@flight/mixins'
import GrowingIOService from '@flight/services/growingIO/service'
import { setIndex } from '@flight/services/webLocalstorage/flightsIndex'
import { tripTypes, type EditedSearch } from './edited-search'

// All in the order of the trip types.
export const tripTitles = ['one_way', 'round_trip', 'multiple_city'] as const
const events = ['flight_oneway_button', 'flight_roundtrip_button', 'flight_multicity_button'] as const

/** The trip type changes with a tap on its tab or with a swipe over the form. */
export function useTripType(search: EditedSearch) {
  const { isWeb } = usePage()

  function changeTripType(index: number) {
    search.index = index
    GrowingIOService.mobEventClick(events[index]!)
    if (isWeb) setIndex(index)
  }

  function onswipe(direction: SwipeDirection) {
    if (direction === 'left') search.index = Math.min(search.index + 1, tripTypes.length - 1)
    if (direction === 'right') search.index = Math.max(search.index - 1, 0)
  }

  return { changeTripType, onswipe }
}
