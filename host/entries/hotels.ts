/*
 * Leads into the hotel pages with a stay in Shanghai, either through the query or through storage.
 */
import type { HostEntry } from '../more-pages'
import { inDays } from '../storage'

/**
 * A function, so that the dates count from the day of the tap.
 */
const stayInShanghai = () => ({ city: '3147', cityName: '上海', checkIn: inDays(7), checkOut: inDays(9) })

export const entries: HostEntry[] = [
  {
    label: '酒店链接 · Link to a hotel',
    open: (phone) =>
      phone.open('hotel/hotel', {
        value: { bookingInfo: stayInShanghai(), destination: 'detail', hotelId: '31471001' },
      }),
  },
  {
    label: '机票专享酒店 · Hotels after a flight',
    open(phone) {
      const { city, cityName, checkIn, checkOut } = stayInShanghai()
      const search = { checkInDate: checkIn, checkOutDate: checkOut, city: { code: city, cityName } }
      // The page is opened without a query, so the search must be stored first.
      localStorage.setItem('xsell', JSON.stringify(search))
      phone.open('hotel/hotel')
    },
  },
]
