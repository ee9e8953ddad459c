/*
 * Checks the date rules of the search with fixed days: the bookable range, the order of the legs,
 * the length of a trip and the picker's answer.
 */
import type { SearchSegment } from '@flight/services/localstorage'
import { expect, it } from 'vitest'
import { bookableDays, countDays, orderObjection, pickedDates } from './date-steps'

// The range ends a day short of a full year. Times near both midnights show that the local day
// counts.
it.each([
  ['2026-12-20', '2027-12-19'],
  ['2028-02-29', '2029-02-28'],
])('flights from %s to %s can be booked', (first, last) => {
  expect(bookableDays(new Date(`${first}T00:30`))).toEqual({ first, last })
  expect(bookableDays(new Date(`${first}T23:30`))).toEqual({ first, last })
})

// The legs leave on the 8th, 10th and 12th. Sharing a neighbour's day is allowed; passing it in
// the direction of the step is not.
it.each([
  [1, '2030-05-10', 1, undefined],
  [1, '2030-05-11', 1, 'date_later_2'],
  [2, '2030-05-13', 1, 'date_later_3'],
  [2, '2030-05-07', -1, 'date_earlier_1'],
  [3, '2030-05-09', -1, 'date_earlier_2'],
  [3, '2030-06-01', 1, undefined],
  // A picked date can lie beyond the next leg; from there the way back is free.
  [1, '2030-05-20', -1, undefined],
] as const)('leg %s may go to %s (%s) unless %s', (stepNum, date, step, reason) => {
  const segments = ['2030-05-08', '2030-05-10', '2030-05-12'].map((date) => ({ date }) as SearchSegment)
  expect(orderObjection({ tripType: 'CT', segments }, stepNum, date, step)).toBe(reason)
  expect(orderObjection({ tripType: 'OW', segments }, stepNum, date, step)).toBeUndefined()
})

// Both ends count, so 30 March to 2 April makes four days.
it('counts the days of a trip, also over a change of the clocks', () => {
  expect(countDays('2030-03-30', '2030-03-30')).toBe(1)
  expect(countDays('2030-03-30', '2030-04-02')).toBe(4)
})

it.each([
  ['{"selectDate":["2030-05-01","2030-05-04"]}', ['2030-05-01', '2030-05-04']],
  [{ selectDate: ['2030-05-01'] }, ['2030-05-01']],
  ['{"selectDate":[]}', []],
  [{ selectDate: [''] }, []],
  ['', []],
  ['cancel', []],
  [undefined, []],
  [null, []],
])('reads the picked dates of %j', (answer, dates) => {
  expect(pickedDates(answer)).toEqual(dates)
})
