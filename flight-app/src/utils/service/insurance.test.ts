/*
 * Fixes the rules by which a traveller may be insured and how cover is chosen and described. The
 * first group covers the age window, the traveller's details and the day on which age counts; the
 * tests after it cover the grid of delays and payouts and the text for the days of cover. The
 * language is shared state, so it is set back to Chinese after each test.
 */
import { afterEach, describe, expect, it } from 'vitest'
import { i18n } from '@flight/plugins/i18n'
import type { SearchCondition } from '@flight/services/localstorage'
import { insurancesIsLimited } from './insurance'
import { cellOfDelay, insuranceLimitDate, textInsuranceDate } from './insurance-choice'

const offset = (year: number, month: number, day: number) => ({ year, month, day })
const insured = { start: offset(0, 0, 30), end: offset(80, 0, 0) }
const born = (birthday: string) => ({ birthday, nationality: 'CN' })

afterEach(() => void (i18n.locale = 'ZH'))

describe('who can be insured', () => {
  // Both ends of the window count as inside: born on 1 March, day 30 is 31 March, and the 80th
  // birthday still passes. Days missing from a month roll over, so 31 January plus one month is 3
  // March in 2001. An unknown birthday or date refuses nobody.
  it.each([
    ['2000-03-01', '2000-03-30', insured, false],
    ['2000-03-01', '2000-03-31', insured, true],
    ['2000-03-01', '2080-03-01', insured, true],
    ['2000-03-01', '2080-03-02', insured, false],
    ['2001-01-31', '2001-03-02', { ...insured, start: offset(0, 1, 0) }, false],
    ['2001-01-31', '2001-03-03', { ...insured, start: offset(0, 1, 0) }, true],
    ['2000-02-29', '2001-03-01', { ...insured, end: offset(1, 0, 0) }, true],
    ['', '2030-01-01', insured, true],
    ['1900-01-01', '', insured, true],
  ])('born %s, on %s', (birthday, date, insured, isAdmitted) => {
    expect(insurancesIsLimited(date, { insured }, born(birthday))).toBe(isAdmitted ? '' : '不符合投保要求')
  })

  it('believes a valid identity number more than the saved birthday and nationality', () => {
    const holder = (number: string) => ({
      birthday: '1900-01-01',
      nationality: 'HK',
      credential: { category: 'ID' as const, number },
    })
    const terms = { insured, nationalities: ['CN'] }
    // Digits 7 to 14 give 1949-12-31, so the holder is 70; the saved birthday would make him 120
    // and too old. The next number differs in its check digit alone, and the saved data count
    // again.
    expect(insurancesIsLimited('2020-01-01', terms, holder('11010519491231002X'))).toBe('')
    expect(insurancesIsLimited('2020-01-01', terms, holder('110105194912310021'))).not.toBe('')
  })

  it('asks for nationality and document only where there is an age limit', () => {
    const visitor = { birthday: '1990-01-01', nationality: 'HK', credential: { category: 'HX' as const } }
    // The empty date passes the age check, so the refusals here come from nationality and
    // document.
    expect(insurancesIsLimited('', { insured, nationalities: ['CN'] }, visitor)).not.toBe('')
    expect(insurancesIsLimited('', { insured, cards: ['ID', 'PP'] }, visitor)).not.toBe('')
    expect(insurancesIsLimited('', { nationalities: ['CN'], cards: ['ID'] }, visitor)).toBe('')
  })

  it.each([
    ['OW', '2030-01-01'],
    ['RT', '2030-01-09'],
    ['CT', '2030-01-05'],
  ])('counts the age on the last flight of a trip of type %s', (tripType, expected) => {
    // The last segment has no date yet, so a CT trip falls back to the one before it.
    const segments = ['20300101', '20300105', ''].map((date) => ({ date }))
    const condition = { tripType, depDate: '2030-01-01', returnDate: '2030-01-09', segments }
    expect(insuranceLimitDate(condition as SearchCondition)).toBe(expected)
  })
})

it('keeps the payout at another delay where it is offered, and else takes the lowest', () => {
  // Three payouts to a row, so delay 1 is 12, 0, 58. Payout 2 stays at index 5; payout 1 costs 0,
  // which means not offered, and gives way to index 3.
  const grid = [0, 8, 9, 12, 0, 58, 5, 20, 39].map((price) => ({ price }))
  expect([cellOfDelay(grid, 1, 2), cellOfDelay(grid, 1, 1), cellOfDelay(grid, 0, 0)]).toEqual([5, 3, 1])
})

it.each([
  ['ZH', 'OW', 1, 3, '1-3天'],
  ['EN', 'OW', 1, 1, '1 day'],
  ['EN', 'RT', 1, 1, '6 days'],
  ['EN', 'CT', 1, 3, ''],
] as const)(
  'tells the days of cover in %s for a trip of type %s',
  (language, tripType, begin, end, expected) => {
    i18n.locale = language
    // The duration of 6 shows up only for RT, which ignores the begin and end days.
    expect(textInsuranceDate(tripType, begin, end, 6)).toBe(expected)
  },
)
