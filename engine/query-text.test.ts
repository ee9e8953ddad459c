/*
 * Pins down the query text that `stringify` makes of plain, empty, nested and odd values.
 */
import { expect, it } from 'vitest'
import { stringify } from './query-text'

// In the last case the cut leaves one emoji and a half; the half becomes `%EF%BF%BD`.
it.each([
  [{ city: '广 州', note: "a+b&c=(d)*!'~" }, 'city=%E5%B9%BF%20%E5%B7%9E&note=a%2Bb%26c%3D%28d%29%2A%21%27~'],
  [{ count: 0, isOn: false, empty: null, absent: undefined }, 'count=0&isOn=false&empty='],
  [{ trip: { legs: ['a', 'b'] }, none: [] }, 'trip%5Blegs%5D%5B0%5D=a&trip%5Blegs%5D%5B1%5D=b'],
  [{ at: new Date(0) }, 'at=1970-01-01T00%3A00%3A00.000Z'],
  [{ cut: '😀😀'.slice(0, 3) }, 'cut=%F0%9F%98%80%EF%BF%BD'],
])('writes %j', (query, text) => {
  expect(stringify(query)).toBe(text)
})
