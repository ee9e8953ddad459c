/*
 * Asks for the hotel gift each time the order total changes and keeps the latest answer in one
 * ref.
 */
import type { Answer } from '@flight/services/common/services'
import type { HotelGift } from '@flight/services/flight/records'
import { getBookingShow } from '@flight/services/flight/services'
import { tripCodes } from '@flight/utils/service/booking-road'
import { useNewest } from '@toolkit/newest'
import { shallowRef, watch } from 'vue'
import type { Trip } from './use-trip'

/** The hotel coupons that come with an order of this total. */
export function useHotelGift(trip: Trip, total: () => number | undefined) {
  const requests = useNewest()
  const gift = shallowRef<Answer<HotelGift>>({})

  watch(total, async (price) => {
    const trips = tripCodes(trip.search)
    if (!price || !trips.length) return
    const isNewest = requests.begin()
    const answer = await getBookingShow({ trips, price }).catch(() => undefined)
    // Spreading undefined adds nothing, so after a failed request the former gift stays, as do
    // fields that a new answer leaves out.
    if (isNewest()) gift.value = { ...gift.value, ...answer }
  })

  return gift
}
