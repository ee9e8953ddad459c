/*
 * Turns the home's form into a search: it stores the form, reports it and opens the list. The list
 * works on the stored records, so all writing comes before the change of route. The answer tells
 * the caller whether a search has started.
 */
import { router } from '@hotel/mixins/router'
import { routerPage } from '@hotel/router/page'
import { hotelData, type SearchForm } from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { withKeyword } from '@hotel/utils/keywords'
import type { HomeForm } from './use-home-form'

function reportSearch({ city, checkInDate, checkOutDate, poiData, room, adult, child }: SearchForm) {
  umengService.mobEventClick(umengKey.hotel_home_search_click)
  umengService.mobEventMapClick(umengKey.hotel_search_city_wd, 'city', `${city.name} ${city.code}`)
  umengService.mobEventMapClick(umengKey.hotel_search_date_wd, 'date', `${checkInDate}-${checkOutDate}`)
  umengService.mobEventMapClick(umengKey.hotel_search_keywd_wd, 'keyword', poiData.keyword)
  umengService.mobEventMapClick(umengKey.hotel_search_roomnumber_wd, 'roomnumber', String(room))
  umengService.mobEventMapClick(umengKey.hotel_search_guestnumber_ad_wd, 'adult', String(adult))
  umengService.mobEventMapClick(umengKey.hotel_search_guestnumber_child_wd, 'child', String(child))
}

/** Stores the form and opens the hotel list on it. Without a city nothing happens, and the answer is false. */
export function toHotelResult(form: HomeForm, view: 'list' | 'map', way: 'push' | 'replace' = 'push') {
  const { formData } = form
  // The name decides, not the code: a search handed over with a code but no name opens nothing.
  if (!formData.value.city.name) return false
  form.change({ mapShow: view === 'map' })
  hotelData.setFormData(formData.value)
  // `change` makes a new object, so `setFormData` was given the form without this addition, and
  // `addHotelHistory` gets it with the longer keyword history.
  form.change({ poiHistory: withKeyword(formData.value.poiHistory, formData.value.poiData) })
  hotelData.addHotelHistory(formData.value)
  reportSearch(formData.value)
  form.handOver()
  router[way]({ page: routerPage.hotelResult })
  return true
}
