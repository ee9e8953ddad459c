import { completeSearch } from '@flight/components/flights/flightTimeline/leg-rules'
import {
  removeFlightContact,
  removeFlightPassengers,
  removePriceVerification,
  removeSelectedCoupon,
  type SearchCondition,
} from '@flight/services/localstorage'
import { shallowRef } from 'vue'

/** Whoever chooses flights begins a new booking. */
export function forgetBooking() {
  removeFlightContact()
  removeFlightPassengers()
  removeSelectedCoupon()
  removePriceVerification()
}

/** The search of a list of whole trips, once it is there. */
export function useListSearch(load: () => Promise<SearchCondition | null>) {
  const search = shallowRef<SearchCondition>()
  forgetBooking()
  void load().then((query) => query?.type && (search.value = completeSearch(query)))
  return search
}
