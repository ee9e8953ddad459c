/*
 * Checks how answers of the city page and deep links are read: each form of an answer must give
 * the same city, and an unusable link must give undefined instead of an error.
 */
import { expect, it } from 'vitest'
import { readDeepLink, readDestination } from './handed-searches'

const city = { code: '7', name: '东京', international: true }
const place = {
  regionId: 7,
  nameCn: '东京',
  international: true,
  keyword: '银座',
  keywordId: 9,
  lat: 1,
  lng: 2,
}

it.each([
  [
    { countryName: '日本', code: '7', name: '东京', isInternational: true },
    { keyword: '', coordinate: '' },
  ],
  ['{"code":"7","city":"东京","i":true}', { keyword: '', coordinate: '' }],
  [
    { ...place, type: 'metro' },
    { keyword: '银座::9::landmarks', coordinate: { lat: 1, lng: 2 } },
  ],
  [
    { ...place, type: 'neighbor' },
    { keyword: '银座::9::neighborhoods', coordinate: '' },
  ],
  [
    { ...place, type: 'Hotel' },
    { keyword: '银座', coordinate: '' },
  ],
])("reads the city page's answer %j", (answer, poiData) => {
  expect(readDestination(answer)).toEqual({ city, poiData })
})

// In turn: no value at all, broken JSON, a record without `bookingInfo`, and an escape sequence
// that breaks off.
it.each(['?value', '?value={', '?value={"destination":"list"}', '?value=%E4'])(
  'finds no link in %s',
  (address) => {
    expect(readDeepLink(address)).toBeUndefined()
  },
)
