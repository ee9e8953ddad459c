/*
 * Checks the small helpers of the hotel screens by their exact results: formatting, query texts,
 * translations, validation, keywords and visits. Most one-line conversions share a single table of
 * actual and expected text, while rules that need several inputs or a prepared history have tests
 * of their own.
 */
import * as filters from '@hotel/filters'
import { t, tc } from '@hotel/plugins/i18n'
import { i18n } from '@hotel/plugins/i18n/locales'
import { isDay } from '@toolkit/shapes'
import { expect, it } from 'vitest'
import { adaptTime, addDate, format, formatUTC } from './dateTool'
import { withKeyword } from './keywords'
import { scoreWordKey } from './score'
import { initUuid, setQueryConfig, urlEncode } from './string'
import { checkID, checkPhoneNum, checkTaxId } from './validationTool'
import { withVisit } from './visits'

it.each([
  [filters.currencyInt(1234567.99), '1,234,567'],
  [filters.currencyInt(0), '0'],
  [filters.currencyInt(null), ''],
  [filters.currencyPointOne('1249.96', '¥'), '¥ 1,249.9'],
  [filters.currencyPointOne(0.1 + 0.7), '0.8'],
  [filters.currencyPointNoOne(1249.01), '1250.0'],
  [filters.formatDate('2018-03-05') + filters.formatDateToWeek('2018-03-04'), '03月05日周日'],
  [filters.adaptDate('2018-09-05', 'm', 'EN'), 'Sept'],
  [filters.host('https://www.example.com/a.b'), 'example.com'],
  [filters.unescape('<P>&amp;amp;&amp;lt;'), '\n&<'],
  [addDate('2016-02-28', 1), '2016-02-29'],
  [format(new Date(2018, 2, 5, 8, 9, 4, 423), 'yy-MM-d hh:m:ss.S'), '18-03-5 08:9:04.423'],
  [formatUTC('2018-03-05T23:30Z', 'yyyy.M.d'), '2018.3.5'],
  [adaptTime('2018-03-05'), '2018年03月05日 23:59:59'],
  [urlEncode({ name: 'a b', list: [{ id: 1 }], none: null }), '&name=a%20b&list[0].id=1'],
  [setQueryConfig({ a: 1, b: -1, c: { d: -1, e: { f: 2 } } }), 'a=1&c.d=-1&c.e.f=2'],
  [tc('distance_by', 2, { distance: 1.2, destination: 'A|B' }), '1.2公里距离A|B'],
  [tc('Search', 2) + t('star_0') + t('行政区') + t('constructor'), ' 搜索酒店行政区constructor'],
  [[38, 39, 78, 79, 99].map((score) => t(scoreWordKey(score))).join(), ',一般,不错,很棒,极好'],
])('writes %j', (text, expected) => {
  expect(text).toBe(expected)
})

it('fills the same placeholders in both catalogues', () => {
  const { ZH, EN } = i18n as Record<'ZH' | 'EN', Record<string, string>>
  // Sorted, because the two languages may place the same placeholders in a different order. A key
  // that lacks a text counts as having none.
  const names = (text = '') => (text.match(/\{\w+\}/g) ?? []).sort().join()
  expect(Object.keys(EN).filter((key) => names(EN[key]) !== names(ZH[key]))).toEqual([])
})

it('checks by the rules of the hotel screens', () => {
  expect(['19900000000', '12900000000'].map(checkPhoneNum)).toEqual([true, false])
  // Of the lengths tried, 15, 18 and 20 pass.
  expect([15, 16, 18, 19, 20].filter((length) => checkTaxId('A'.repeat(length)))).toEqual([15, 18, 20])
  expect(checkID('11010519491231002X')).toEqual({ city: '北京', birthday: '1949/12/31', gender: 'FEMALE' })
  // The check character X has to be a capital.
  expect(checkID('11010519491231002x')).toBe(false)
  // A day must exist in the calendar and be written with two-digit month and day.
  expect(['2030-02-28', '2030-02-30', '2030-2-3', ''].map(isDay)).toEqual([true, false, false, false])
  expect(initUuid()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/)
})

// A known keyword moves to the front, a new one pushes out the last of the six, and an empty one
// changes nothing.
it.each([
  ['B', 'BACDEF'],
  ['G', 'GABCDE'],
  ['', 'ABCDEF'],
])('files the keyword "%s"', (keyword, expected) => {
  const history = [...'ABCDEF'].map((keyword) => ({ keyword }))
  expect(
    withKeyword(history, { keyword })
      .map(({ keyword }) => keyword)
      .join(''),
  ).toBe(expected)
})

// The list is already full with ids 0 to 19, so a new hotel in front drops 19 and leaves 18 as the
// last.
it('keeps the latest twenty visits', () => {
  const visits = Array.from({ length: 20 }, (_, index) => ({
    hotel: { hotelID: String(index) },
    date: 0,
    guid: '',
  }))
  const ids = withVisit(visits, { hotelID: 'new' }).map(({ hotel }) => hotel.hotelID)
  expect([ids.length, ids[0], ids.at(-1)]).toEqual([20, 'new', '18'])
})
