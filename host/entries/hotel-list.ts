/*
 * Opens the hotel list in two ways: for a given city and stay, or with an order by price and dates
 * but no city.
 */
import type { HostEntry } from '../more-pages'
import { inDays } from '../storage'

export const entries: HostEntry[] = [
  {
    label: '酒店地图 · Hotels on the map',
    open(phone) {
      const bookingInfo = {
        city: '3168',
        cityName: '新加坡',
        international: true,
        checkIn: inDays(7),
        checkOut: inDays(9),
      }
      // Here the whole search is one JSON text, while the entry below passes separate fields.
      phone.open('hotel/hotelResult', { value: JSON.stringify({ bookingInfo }) })
    },
  },
  {
    label: '低价酒店 · Cheapest hotels first',
    open: (phone) =>
      phone.open('hotel/hotelResult', {
        by: 'price',
        order: 'asc',
        checkInDate: inDays(7),
        checkOutDate: inDays(9),
      }),
  },
]
