import { hotelData, type SearchForm } from '@hotel/services/hotel-data'
import type { ListOptions } from './use-list-options'
import type { MapRecordKeeper } from './use-map-record'

interface Neighbours {
  map: MapRecordKeeper
  offered: ListOptions
  getCoupon(): unknown
}

/** Asks for what belongs to the city, at each call until it has come, and tells whether it has. */
export function useListCity(formData: SearchForm, { map, offered, getCoupon }: Neighbours) {
  let isKnown = false

  return async function learnCity() {
    if (isKnown) return true
    void offered.getCityTags()
    await offered.getHotZones()
    const city = await hotelData.getCityDetail(formData.city.code).catch(() => undefined)
    // Another call may have been faster.
    if (!city || isKnown) return isKnown
    isKnown = true
    map.setCity(city)
    void getCoupon()
    void offered.getPOI()
    return true
  }
}
