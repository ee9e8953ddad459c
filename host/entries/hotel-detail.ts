/*
 * Opens the details of one hotel in two ways, with flat fields as from a shared link or with a
 * booking record as from a promotion.
 */
import type { HostEntry } from '../more-pages'
import { inDays } from '../storage'

const PROMOTED_HOTEL = 'hotel/views/HotelResultDetail2'

export const entries: HostEntry[] = [
  {
    label: '分享的酒店 · A shared hotel',
    // The dates are worked out at each tap, so the stay doesn't age while the host is open.
    open: (phone) =>
      phone.open('hotel/hotelResultDetail', {
        cityId: '3168',
        international: '1',
        hotelId: '31681001',
        checkin: inDays(14),
        checkout: inDays(16),
        cn: 1,
        ca: '5',
      }),
  },
  {
    label: '活动推荐酒店 · A promoted hotel',
    open(phone) {
      const bookingInfo = {
        city: '3157',
        cityName: '三亚',
        international: false,
        checkIn: inDays(7),
        checkOut: inDays(10),
      }
      phone.open(PROMOTED_HOTEL, { value: { bookingInfo, hotelId: '31571001' } })
    },
  },
]
