// @vitest-environment happy-dom
import { FORMDATA_INIT } from '@hotel/services/hotel-data'
import { expect, it } from 'vitest'
import { recommendation } from './start-form'

const form = { ...FORMDATA_INIT, room: 2, child: 1, childAge: [5], poiData: { keyword: '白云山' } }
const bookingInfo = {
  checkIn: '2030-03-05',
  checkOut: '2030-03-07',
  city: 3168,
  cityName: '新加坡',
  international: true,
}
const addressWith = (record: unknown) =>
  `/HotelResult.html?value=${encodeURIComponent(JSON.stringify(record))}`

it('a booking in the address gives its city and dates to two adults in one room', () => {
  expect(recommendation(form, addressWith({ bookingInfo }))).toMatchObject({
    city: { code: '3168', name: '新加坡', international: true },
    checkInDate: '2030-03-05',
    checkOutDate: '2030-03-07',
    room: 1,
    childAge: [],
    poiData: { keyword: '' },
  })
})

it.each([
  '/HotelResult.html?value=%7B%',
  '/HotelResult.html?keyword=value',
  addressWith({}),
  addressWith({ bookingInfo: { ...bookingInfo, checkIn: 'soon' } }),
])('%s holds no booking', (address) => expect(recommendation(form, address)).toBeUndefined())
