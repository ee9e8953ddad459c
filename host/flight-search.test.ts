// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest'
import { renewFlightSearch } from './flight-search'

// The clock, the zone and the stored list outlive a case, so each has to be put back before the
// next one.
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
  localStorage.clear()
})

const stored = () => JSON.parse(localStorage.getItem('searchHistory') ?? '[]')

/**
 * Zone and clock must stand before the renewal, which compares today on the phone with the day in
 * China.
 */
function renewAt(zone: string, time: string) {
  vi.stubEnv('TZ', zone)
  vi.useFakeTimers({ now: new Date(time) })
  renewFlightSearch()
}

// Undefined means that nothing was stored. 09:00 in Los Angeles is 01:00 on the 6th in Shanghai,
// so the search moves; 00:30 is 16:30, and six hours later it is still the 5th.
it.each([
  ['Asia/Shanghai', '2030-03-05T12:00+08:00', undefined],
  ['Asia/Shanghai', '2030-03-05T23:00+08:00', '2030-03-06'],
  ['Europe/Berlin', '2030-03-05T09:00+01:00', undefined],
  ['Europe/Berlin', '2030-03-05T19:00+01:00', '2030-03-06'],
  ['America/Los_Angeles', '2030-03-05T00:30-08:00', undefined],
  ['America/Los_Angeles', '2030-03-05T09:00-08:00', '2030-03-06'],
  ['Pacific/Auckland', '2030-03-05T02:00+13:00', undefined],
])('in %s at %s the first search leaves on %s', (zone, time, depDate) => {
  renewAt(zone, time)
  expect(stored()[0]?.depDate).toBe(depDate)
})

// The first search moves four days in its id, depDate and segment alike. The second is late enough
// and stays. The other entry keeps its place behind it.
it.each([
  ['2030-03-02', '2030-03-06'],
  ['2030-03-09', '2030-03-09'],
])("the member's own search for %s leaves on %s", (depDate, expected) => {
  const leg = { date: depDate }
  const own = { id: `ZH/BJS-TYO_${depDate}*OW*First`, lang: 'ZH', depDate, segments: [leg] }
  localStorage.setItem('searchHistory', JSON.stringify([own, { id: 'other' }]))
  renewAt('America/Los_Angeles', '2030-03-05T09:00-08:00')
  const moved = { id: `ZH/BJS-TYO_${expected}*OW*First`, lang: 'ZH', depDate: expected }
  expect(stored()).toEqual([{ ...moved, segments: [{ date: expected }] }, { id: 'other' }])
})
