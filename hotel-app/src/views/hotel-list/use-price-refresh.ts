import { hasId, type ListedHotel, type QueryConfig } from '@hotel/services/hotel-data'
import { useTimers } from '@toolkit/timers'
import type { HotelSearch } from './use-hotel-search'
import { askForHotels } from './use-polling-cycles'

const NEW_PRICE_PAUSE = 300
const OLD_PRICE_PAUSE = 500

/** The detail has found another price for a hotel: one request for all loaded pages tells what the list should say. */
export function usePriceRefresh(
  queryConfig: QueryConfig,
  search: Pick<HotelSearch, 'list' | 'changeHotels'>,
) {
  const timers = useTimers()

  return async function refreshSingleHotelPrice(hotelId: string) {
    const isIt = (hotel: ListedHotel) => hasId(hotel, hotelId)
    const listed = search.list.hotelResult?.data.find(isIt)
    if (!listed || listed.status === 'reload') return
    search.changeHotels((hotel) => (isIt(hotel) ? { ...hotel, status: 'reload' } : hotel))

    const pag = { from: 0, size: queryConfig.pag.from + queryConfig.pag.size }
    const answer = await askForHotels({ ...queryConfig, pag }).catch(() => undefined)
    const fresh = answer?.data.find(isIt)
    const { status, refPriceWithoutTax, tax } = fresh ?? listed
    // A hotel that no longer waits belongs to a newer search.
    const settle = (hotel: ListedHotel) =>
      isIt(hotel) && hotel.status === 'reload' ? { ...hotel, status, refPriceWithoutTax, tax } : hotel
    timers.start(fresh ? NEW_PRICE_PAUSE : OLD_PRICE_PAUSE, () => search.changeHotels(settle))
  }
}
