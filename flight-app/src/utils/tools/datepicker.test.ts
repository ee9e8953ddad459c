/*
 * Checks which month getMonthData picks, with overflowing month numbers and without arguments, and
 * how it fills the days around that month.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { getMonthData } from './datepicker'

// The 31st is the awkward day for a present month: moved to a shorter month, it would spill into
// the one after.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2030, 4, 31) }))
afterEach(() => void vi.useRealTimers())

it.each([
  ['a month of the next year', [2029, 14], 2030, 2],
  ['December of the year before', [2030, 0], 2029, 12],
  ['the present month', [], 2030, 5],
])('takes %s', (_, [year, month], expectedYear, expectedMonth) => {
  expect(getMonthData(year, month)).toMatchObject({ year: expectedYear, month: expectedMonth })
})

it('fills six weeks from a Sunday on with days of the neighbouring months', () => {
  // January 1, 2030 is a Tuesday, so the first place has the interval 0 + 1 - 2 = -1, December 30.
  // The last has 41 + 1 - 2 = 40, nine days past January 31.
  const { days } = getMonthData(2030, 1)
  const places = days.map(({ month, interval, date }) => [month, interval, date])
  expect(places).toHaveLength(42)
  expect(places.slice(0, 3)).toEqual([
    [12, -1, 30],
    [12, 0, 31],
    [1, 1, 1],
  ])
  expect(places.at(-1)).toEqual([2, 40, 9])
})
