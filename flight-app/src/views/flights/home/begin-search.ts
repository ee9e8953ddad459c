import { getHotCitys } from '@flight/services/flight/services'
import GrowingIOService from '@flight/services/growingIO/service'
import {
  removeFlightContact,
  removeFlightPassengers,
  removePriceVerification,
  removeSelectedCoupon,
} from '@flight/services/localstorage'
import { checkValue } from '@flight/utils/check-value'

/** An unfinished booking ends where the next search begins. */
export function beginSearch(lang: string) {
  removeFlightContact()
  removeFlightPassengers()
  removeSelectedCoupon()
  removePriceVerification()
  GrowingIOService.mobEventClick('flight_search_page')
  // Only the city picker reads the list; by then the gateway has it ready.
  getHotCitys({ lang, timestamp: checkValue() }).catch(() => {})
}
