/*
 * Pins the rounding to three decimals before the cut to two: 1.23756789 becomes 1.238, then 1.23.
 */
import { expect, it } from 'vitest'
import { bonusPoints } from './bonus-points'

it.each([
  [300_000_000, '3'],
  [150_000_000, '1.5'],
  [123_756_789, '1.23'],
  [199_960_000, '2.00'],
])('a bonus of %i reads %s', (amount, text) => {
  expect(bonusPoints(amount)).toBe(text)
})
