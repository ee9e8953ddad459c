import { dateText, homeToday } from './world/clock'
import { allRatesOf, type HotelStay, type Rate } from './world/hotel-rates'
import { findHotel, isSoldOut } from './world/hotels'

interface StayWish {
  hotelId?: string
  /** Without it the cheapest one. */
  rate?: (rate: Rate) => boolean
  rooms?: number
  nights?: number
  /** The stay begins on the first day from then on which the hotel has rooms. */
  daysAhead?: number
}

/** A stay that can be booked on any day on which a test runs, and the request that verifies one of its rates. */
export function sampleStay(wish: StayWish = {}) {
  const { hotelId = '32873461001', rate: fits = () => true, rooms = 1, nights = 1, daysAhead = 10 } = wish
  const hotel = findHotel(hotelId)!
  let firstDay = homeToday() + daysAhead
  while (isSoldOut(hotel, [firstDay])) firstDay += 1

  const days = Array.from({ length: nights }, (_, index) => firstDay + index)
  const stay: HotelStay = { hotel, nights: days, roomCount: rooms, adult: 2 }
  const rate = allRatesOf(stay).find(fits)!
  const request = {
    userId: null as string | null,
    cityId: hotel.city.code,
    hotelId,
    checkInDate: dateText(firstDay),
    checkOutDate: dateText(firstDay + nights),
    roomCount: rooms,
    occupancyDetails: Array.from({ length: rooms }, (_, index) => ({
      roomNum: index + 1,
      adult: 2,
      children: 0,
      childrenAge: '',
    })),
    cashback: rate.cashback,
    rateCode: rate.code,
    otaCode: rate.otaCode,
    nationality: 'CN',
    comboCode: 'HOTEL-DEFAULT',
    currency: 'CNY',
    lang: 'ZH',
  }
  return { stay, rate, request }
}
