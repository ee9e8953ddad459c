/*
 * Checks the verdicts of objectionTo on a stay, with 5 March 2030 as today.
 */
import { expect, it } from 'vitest'
import { objectionTo } from './hotel-pages'

it.each([
  ['2030-03-05', '2030-03-06', undefined],
  ['2030-03-04', '2030-03-06', 'has passed'],
  ['2030-03-06', '2030-03-06', 'must follow'],
  ['2030-03-08', '2030-03-06', 'must follow'],
  ['2030-03-06', '', 'both dates'],
  ['2030-03-06', '2030-04-04', 'At most 28'],
])('the calendar judges %s to %s', (checkInDate, checkOutDate, objection) => {
  // An undefined objection passes through the && and is expected as such. 6 March to 4 April makes
  // 29 nights, one too many.
  expect(objectionTo(checkInDate, checkOutDate, '2030-03-05')).toEqual(
    objection && expect.stringContaining(objection),
  )
})
