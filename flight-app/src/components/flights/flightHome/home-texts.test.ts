/*
 * Checks the two short texts for cities and past searches, each in Chinese and English.
 */
import type { City } from '@flight/services/flight/records'
import type { SearchCondition } from '@flight/services/localstorage'
import { expect, it } from 'vitest'
import { cityLabel } from '../flightHomeSearch/city-label'
import { historyText } from './history-text'

const city = (c: string, d: string): City => ({ c, d, t: 'C', i: false })
const [beijing, tokyo] = [city('BJS', '北京'), city('TYO', '东京')]

// Six Chinese characters stay whole and a seventh cuts the name to six plus dots; the twelve
// English characters are cut to eight. The last case has an empty `d`, so the name must come from
// `ct`.
it.each([
  ['ZH', city('ABC', '六个字的城市'), '六个字的城市'],
  ['ZH', city('ABC', '七个字的大城市'), '七个字的大城...'],
  ['EN', city('SIN', 'Singapore'), 'Singapore(SIN)'],
  ['EN', city('ABC', 'Twelve chars'), 'Twelve c...(ABC)'],
  ['EN', { ...city('PEK', ''), ct: 'Beijing' }, 'Beijing(PEK)'],
])('names a city in %s as %3$s', (lang, place, expected) => {
  expect(cityLabel(place, lang)).toBe(expected)
})

// One entry serves all three types, as it holds both the single dates and the segments; the type
// alone decides which of them are read.
it.each([
  ['OW', '北京-东京 05-01', 'BJS-TYO May 01'],
  ['RT', '北京-东京 05-01去05-08返', 'BJS-TYO May 01-May 08'],
  ['CT', '北京-东京 05-01/ 东京-北京 05-04', 'BJS-TYO May 01/ TYO-BJS May 04'],
] as const)('tells a search of the type %s', (tripType, chinese, english) => {
  const entry = {
    tripType,
    depCity: beijing,
    arrCity: tokyo,
    depDate: '2030-05-01',
    returnDate: '2030-05-08',
    segments: [
      { depCity: beijing, arrCity: tokyo, date: '2030-05-01' },
      { depCity: tokyo, arrCity: beijing, date: '2030-05-04' },
    ],
  } as SearchCondition
  expect([historyText(entry, 'ZH'), historyText(entry, 'EN')]).toEqual([chinese, english])
})
