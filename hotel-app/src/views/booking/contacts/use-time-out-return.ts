/*
 * Returns a function that leads back to the detail page of the hotel in the stored booking.
 */
import { usePage } from '@hotel/mixins'
import { openDetailPage } from '@hotel/router/open-detail'
import { hotelData, readRecord } from '@hotel/services/hotel-data'
import { textOf } from '@toolkit/shapes'
import { useWayOut } from '@toolkit/way-out'

/** Closes all pages of the booking. */
export function useTimeOutReturn() {
  const { router } = usePage()
  const wayOut = useWayOut()

  return () =>
    wayOut(async () => {
      // Neither request depends on the other, so both run at once; the page is left when both have
      // answered.
      const [page, { message }] = await Promise.all([openDetailPage(), hotelData.getHotelBooking()])
      router.popToUrl({ page, query: { hotelId: textOf(readRecord(message)?.hotelId) } })
      return true
    })
}
