import { usePage } from '@hotel/mixins'
import { openDetailPage } from '@hotel/router/open-detail'
import { hotelData, readRecord } from '@hotel/services/hotel-data'
import { textOf } from '@hotel/services/hotel-data/booking-readers'
import type { Exit } from '../use-exit'

/** Closes all pages of the booking. */
export function useTimeOutReturn(exit: Exit) {
  const { router } = usePage()

  return async function timeOutToBack() {
    const [page, { message }] = await Promise.all([openDetailPage(), hotelData.getHotelBooking()])
    const query = { hotelId: textOf(readRecord(message)?.hotelId) }
    exit(undefined, () => router.popToUrl({ page, query }))
  }
}
