// @vitest-environment happy-dom
import { FORMDATA_INIT } from '@hotel/services/hotel-data'
import { afterEach, expect, it } from 'vitest'
import { createQueryConfig, stayOf } from './query-config'
import { recommendation, withAskedStay } from './start-form'

/**
 * Two rooms, a child and a keyword, so that the tests can tell a reset value from one that was
 * kept.
 */
const form = { ...FORMDATA_INIT, room: 2, child: 1, childAge: [5], poiData: { keyword: '白云山' } }
const bookingInfo = {
  checkIn: '2030-03-05',
  checkOut: '2030-03-07',
  city: 3168,
  cityName: '新加坡',
  international: true,
}
// `withAskedStay` and `createQueryConfig` read the page's address, so a query left behind would
// reach the next test.
afterEach(() => history.replaceState(null, '', '/'))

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

// In turn: a broken escape sequence, "value" only as another parameter's text, a record without a
// booking, and a booking whose check-in is no date.
it.each([
  '/HotelResult.html?value=%7B%',
  '/HotelResult.html?keyword=value',
  addressWith({}),
  addressWith({ bookingInfo: { ...bookingInfo, checkIn: 'soon' } }),
])('%s holds no booking', (address) => expect(recommendation(form, address)).toBeUndefined())

// Missing ages are filled up with '<1', and a 0 becomes '<1' too. Ages from the address stay
// texts, while an address that doesn't mention children keeps the form's number 5.
it.each([
  ['children=0', 0, []],
  ['children=2', 2, ['<1', '<1']],
  ['children=2&childrenAge=0,7', 2, ['<1', '7']],
  ['children=2&childrenAge=7', 2, ['7', '<1']],
  ['adult=3', 1, [5]],
])('the address with %s asks for %i children aged %j', (query, child, childAge) => {
  history.replaceState(null, '', `/?${query}`)
  const asked = withAskedStay(form)
  expect(asked).toMatchObject({ child, childAge })
  // The request must carry the ages of the adjusted form: '<1' and '7' give "0,7" both ways.
  expect(createQueryConfig(asked).childrenAge).toBe(stayOf(asked).childrenAge)
})
