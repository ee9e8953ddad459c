/*
 * Checks the airport change notice and the test for a transfer on legs that `leg` builds from bare
 * city names.
 */
import { i18n } from '@flight/plugins/i18n'
import type { SegmentList } from '@flight/services/localstorage'
import { expect, it } from 'vitest'
import { changeAirportTips, hasTransfer } from './notices'

/** A leg through these cities. Where two stand at one place, the traveller changes the airport. */
function leg(...places: (string | [string, string])[]): SegmentList {
  // Each place becomes a pair of arrival and departure city, so `leg('A', ['B', 'C'], 'D')` gives
  // a flight A to B, a stop with `changeAirport`, and a flight C to D.
  const ends = places.map((place) => (typeof place === 'string' ? [place, place] : place))
  return ends.slice(1).flatMap(([arrival], index) => {
    const departure = ends[index]![1]
    const flight = {
      type: 'flight',
      orgCityName: departure,
      orgAirportName: `${departure}机场`,
      dstCityName: arrival,
      dstAirportName: `${arrival}机场`,
    }
    const changeAirport = typeof places[index] !== 'string'
    return index ? [{ type: 'stop', changeAirport }, flight] : [flight]
  }) as SegmentList
}

it('names every change of the airport in one notice', () => {
  const legs = [leg('A', ['B', 'C'], 'D'), leg('D', 'A'), leg('A', ['E', 'F'], 'G')]
  expect(changeAirportTips(legs, 'ZH')).toBe(
    '此行需要从B机场到C机场换乘，从E机场到F机场换乘，行李需在中转机场重新托运，请合理安排您的时间和行程。',
  )
  // The `lang` argument only picks the separator; the wording follows the global locale, so both
  // have to change.
  i18n.locale = 'EN'
  expect(changeAirportTips(legs, 'EN')).toContain(
    'This trip needs to transfer from B机场 to C机场, transfer from E机场 to F机场. Baggage',
  )
  expect(changeAirportTips([leg('A', 'B', 'C')], 'EN')).toBe('')
})

// In the third case the leg ends in B but flies on from C, and C alone makes it a transfer.
it.each([
  [[leg('A', 'B'), leg('B', 'A')], false],
  [[leg('A', 'B'), leg('B', 'C', 'A')], true],
  [[leg('A', ['B', 'C'], 'B')], true],
  [[leg('A', 'A', 'B')], false],
])('leg list %#: through another city is %s', (legs, expected) => {
  expect(hasTransfer(legs)).toBe(expected)
})
