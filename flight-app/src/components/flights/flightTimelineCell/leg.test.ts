/*
 * Checks the texts and marks that a result row derives from the segments of one leg. Small
 * builders make flights, stops and landings, and each case overrides just the fields it is about.
 * Language reaches the code both as an argument and through the locale of `i18n`, so the two have
 * to be switched together.
 */
import { i18n } from '@flight/plugins/i18n'
import type { SegmentList, Stop } from '@flight/services/localstorage'
import { beforeEach, expect, it } from 'vitest'
import type { FlightEntry } from '../segments'
import { airlineTexts, connectionWarning, flightOnTimeRate, pauseMark, pauseText, scoreIconName } from './leg'

const flight = (fields: Partial<FlightEntry> = {}) =>
  ({
    type: 'flight',
    airlineCode: 'CA',
    airlineName: 'Air China',
    dstCityName: '香港',
    dstAirportCode: 'HKG',
    planeStyle: '738',
    planeSize: 'M',
    flightYear: '',
    ...fields,
  }) as FlightEntry
const stop = (fields: Partial<Stop> = {}) => ({ type: 'stop', changeAirport: false, ...fields }) as Stop
const landing = (...places: string[]) =>
  flight({ stop: true, stopUnits: places.map((cityName) => ({ cityName, airport: 'CGO', duration: 45 })) })

beforeEach(() => {
  i18n.locale = 'ZH'
})

/**
 * Gives the Chinese result first, then the English one. The locale stays at `EN` afterwards, which
 * is why it is set back before each test.
 */
function inBoth<T>(read: (lang: string) => T) {
  return ['ZH', 'EN'].map((lang) => {
    i18n.locale = lang
    return read(lang)
  })
}

// A connection outranks a landing: the fifth case also lands at 郑州, yet the row names 香港, where
// the first flight ends.
it.each<[string, SegmentList, string | undefined, string, string]>([
  ['direct', [flight({ stopUnits: null })], undefined, '', ''],
  ['one landing on the way', [landing('郑州')], 'stopover', '郑州', 'CGO'],
  ['two landings', [landing('郑州', '西安')], 'stopover', '经停2次', ''],
  ['a landing that is not known', [flight({ stop: true })], 'stopover', '', ''],
  ['one connection', [flight(), stop(), landing('郑州')], 'transfer', '香港', 'HKG'],
  ['two connections', [flight(), stop(), flight(), stop(), flight()], 'transfer', '中转2次', '2 Layover '],
  ['nothing at all', [], undefined, '', ''],
])('tells where the journey pauses: %s', (_, segments, mark, chinese, english) => {
  expect(pauseMark(segments)).toBe(mark)
  expect(inBoth((lang) => pauseText(segments, lang))).toEqual([chinese, english])
})

it('warns of another airport before a night on the way, and of the night in Chinese only', () => {
  const changing = [flight(), stop({ changeAirport: true }), flight()]
  const staying = [flight(), stop(), flight()]
  expect(inBoth((lang) => connectionWarning(changing, true, lang))).toEqual(['换机场', 'Change airport'])
  expect(inBoth((lang) => connectionWarning(staying, true, lang))).toEqual(['中转过夜', ''])
  expect(connectionWarning(staying, false, 'ZH')).toBe('')
})

// Three years still count as new, 3.5 do not. An empty year parses to `NaN`, which fails the
// comparison, so only the size is shown.
it.each<[Partial<FlightEntry>, string, string]>([
  [{ flightYear: 3 }, '738(新/中)', '738'],
  [{ flightYear: 3.5 }, '738(中)', '738'],
  [{ flightYear: '', planeSize: 'L' }, '738(大)', '738'],
  [{ planeSize: undefined }, '738', '738'],
  [{ planeStyle: undefined, planeSize: undefined }, '', ''],
])('describes the plane %j', (fields, chinese, english) => {
  expect(inBoth((lang) => airlineTexts([flight(fields)], lang).plane)).toEqual([chinese, english])
})

// Puts a stop between the flights, as in a real leg. With one airline, a single budget flight
// marks the whole leg; with two, each keeps its own mark and sharing is not reported, though
// `budget` has a code share.
it('names up to two airlines, and planes of direct flights only', () => {
  const budget = flight({ airlineCode: '9C', airlineName: 'Spring', isBudgetAir: true, codeShare: true })
  const other = flight({ airlineCode: 'MU', airlineName: 'China Eastern' })
  const texts = (...flights: FlightEntry[]) =>
    airlineTexts(
      flights.flatMap((entry, index) => (index ? [stop(), entry] : [entry])),
      'ZH',
    )

  expect(texts(flight(), flight({ isBudgetAir: true }))).toEqual({
    codes: ['CA'],
    carriers: [{ name: 'Air China', isBudgetAir: true }],
    plane: '',
    isShared: false,
  })
  expect(texts(flight(), budget, flight())).toEqual({
    codes: ['CA', '9C'],
    carriers: [
      { name: 'Air China', isBudgetAir: undefined },
      { name: 'Spring', isBudgetAir: true },
    ],
    plane: '',
    isShared: false,
  })
  expect(texts(flight(), budget, other)).toMatchObject({
    codes: ['CA', '9C', 'MU'],
    carriers: [{ name: '多航空公司', isBudgetAir: true }],
    isShared: true,
  })
  expect(texts(flight({ airlineCode: '' }))).toMatchObject({ codes: [], carriers: [], plane: '' })
})

// An empty rate parses to `NaN` and never reaches 80. With a connection even a good rate is
// ignored.
it.each([
  ['80%', true, true],
  ['79%', true, false],
  ['', true, false],
  ['95%', false, false],
])('finds a flight with the rate "%s" punctual (domestic: %s): %s', (onTimeRate, isDomestic, expected) => {
  expect(flightOnTimeRate([flight({ onTimeRate })], isDomestic)).toBe(expected)
  expect(flightOnTimeRate([flight({ onTimeRate }), stop(), flight()], isDomestic)).toBe(false)
})

// The lower bound belongs to the better face: 8 gets the first, 7.9 the second.
it.each([
  [8, 1],
  [7.9, 2],
  [6, 2],
  [4, 3],
  [3.9, 4],
])('greets the score %f with face %i', (score, face) => {
  expect(scoreIconName(score)).toBe(`icon-flights-smile${face}`)
})
