/*
 * Runs flight searches for a list of city pairs and prints what they cost and return, to be read
 * by eye. Each pair is searched for two consecutive days: the first prints CPU time, counts and
 * sample itineraries, the second only the time. No search result is asserted.
 */
import { expect, it } from 'vitest'
import { itinerariesOf, durationText, layoversOf, startOf, endOf } from './itineraries'
import { readDay, timeText, localTime } from './clock'
it('x', async () => {
  let c = process.cpuUsage()
  // CPU milliseconds used since the previous call. Each call also restarts the count, and cpuUsage
  // reports microseconds, hence the division.
  const ms = () => {
    const d = process.cpuUsage(c)
    c = process.cpuUsage()
    return Math.round((d.user + d.system) / 1000)
  }
  for (const [a, b] of [
    ['BJS', 'SIN'],
    ['BJS', 'SIN'],
    ['SHA', 'LON'],
    ['BJS', 'SHA'],
    ['CAN', 'CTU'],
    ['KHG', 'LON'],
    ['BJS', 'LJG'],
    ['OHE', 'SYX'],
    ['OHE', 'HRB'],
    ['TYO', 'SPK'],
    ['LON', 'NYC'],
    ['SHA', 'TYO'],
    ['BJS', 'TSN'],
    ['CAN', 'BUE'],
    ['PPT', 'OHE'],
  ]) {
    for (const d of ['2027-03-10', '2027-03-11']) {
      // Discards the time spent on sorting and printing before, so that t covers the search alone.
      ms()
      const r = itinerariesOf({ from: { c: a!, t: 'C' }, to: { c: b!, t: 'C' }, day: readDay(d)! }, 'Economy')
      const t = ms()
      if (d.endsWith('11')) {
        console.log(a, b, t, 'ms')
        continue
      }
      const n = [1, 2, 3].map((k) => r.filter((x) => x.flights.length === k).length)
      // Sorts a copy, because r.at(-1) below has to be the last itinerary in the search's own
      // order.
      const s = [...r].sort((x, y) => x.fare - y.fare)
      const show = (i: any) =>
        i &&
        `${i.fare} ${i.key.split('/').pop()} ${timeText(localTime(startOf(i), i.flights[0].from.city.timeZone)).slice(5)} ${durationText(i)} ${i.flights.map((f: any) => f.from.code).join('-')} lay ${layoversOf(i).join()} ${i.isSelfConnected ? 'SELF' : ''}`
      console.log(
        a,
        b,
        t,
        'ms',
        n.join('/'),
        new Set(r.map((x) => x.key)).size,
        '\n  ' +
          [...s.slice(0, 5), s[100], s[200], s.at(-1), r.find((x) => x.flights.length === 1), r.at(-1)]
            .map(show)
            .join('\n  '),
      )
    }
  }
  expect(1).toBe(1)
})
