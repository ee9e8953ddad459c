/*
 * Pins the texts that the filters write for dates, durations and amounts, mostly in tables of an
 * input and its expected results. The clock is faked before each test, because the words for today
 * and tomorrow depend on it, and is real again afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import * as filters from '.'

// Months count from 0, so this is 21 March 2030, 23:30 local time. In zones behind UTC, such as
// UTC-5, the UTC date is already the 22nd, which would show up a "today" taken from UTC.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2030, 2, 21, 23, 30) }))
afterEach(() => void vi.useRealTimers())

describe('dates', () => {
  it.each([
    [filters.dateToWeek, '2019-05-01', '周三', 'Wed'],
    [filters.dateToWeek2, '2019-05-05', '星期日', 'Sun'],
    [filters.dateStrToWeek, '20190501', '周三', 'Wed'],
    [filters.dateToWeekOfToday, '2030-03-21', '今天', 'Thu'],
    [filters.dateToWeekOfToday, '2030-03-22', '明天', 'Fri'],
    [filters.dateToWeekOfToday, '2030-03-23', '周六', 'Sat'],
    [filters.datetimeStrToFormatStr, '2019-05-01 08:30', '2019-05-01 周三 08:30', '2019-05-01 Wed 08:30'],
    [filters.dateToMMDDAndWeek, '2019-05-01 08:30', '05-01 周三', 'Wed, May 01'],
    [filters.dateToMMDDAndWeek2, '2019-05-01', '05-01 (周三)', 'Wed, May 01'],
    [filters.dateToMMDD, '2019-05-01 08:30', '05月01日', '05-01'],
  ])('%o writes %s', (filter, date, chinese, english) => {
    expect(filter(date, 'ZH')).toBe(chinese)
    expect(filter(date, 'EN')).toBe(english)
    // An empty text gives undefined and not ''; `datetimeStrToFormatStr` passes on the missing
    // weekday.
    expect(filter('', 'ZH')).toBeUndefined()
  })

  it.each([
    ['m', '05月', 'May'],
    ['d', '01', '01'],
    ['md', '05月01日', 'May 01'],
    ['ymd', '2019年05月01日', '2019-5-1'],
  ] as const)('adapts a date to "%s"', (type, chinese, english) => {
    // The parts are padded to two digits, but "ymd" in English returns the text as it came.
    expect(filters.adaptDate('2019-5-1', type, 'ZH')).toBe(chinese)
    expect(filters.adaptDate('2019-5-1', type, 'EN')).toBe(english)
  })

  it('writes dates and times by figures', () => {
    expect(filters.dateToHHDD('2019-05-01 08:30')).toBe('05-01')
    expect(filters.dateStrToDot('20190501')).toBe('2019.05.01')
    expect(filters.dateStrToSplit('19900131')).toBe('1990-01-31')
    expect(filters.dateStrWipeYear('2019-05-01')).toBe('05-01')
    // The text is cut after 16 characters, so the offset is dropped and the time not converted.
    expect(filters.dateFormat('2019-05-01T08:30:59.000+08:00')).toBe('2019-05-01 08:30')
    expect(filters.dateStrToHHMM('2019-05-01 08:30')).toBe('08:30')
    expect(filters.timestampFormat(String(new Date(2019, 4, 1, 8, 5).getTime()))).toBe('2019-05-01 08:05')
    // Number('soon') is NaN, so the text itself goes to Date, which yields an invalid moment.
    expect(filters.timestampFormat('soon')).toBe('')
    expect(filters.timestampFormat(new Date(2019, 4, 1, 8, 5).getTime())).toBe('2019-05-01 08:05')
  })
})

it.each([
  ['00:00', '0m', undefined],
  ['00:45', '45m', '45m'],
  ['03:00', '3h', '3h'],
  ['26:05', '26h5m', '26h5m'],
])('writes the duration %s', (time, text, ofMinutes) => {
  // "00:00" is 0 minutes: "0m" here, but no text from `minToHHMM`, which takes 0 for none. "26:05"
  // is 1565 minutes, and hours don't wrap at 24.
  expect(filters.mkFormatXhXm(time)).toBe(text)
  expect(filters.minToHHMM(filters.HHMMToMin(time))).toBe(ofMinutes)
  expect(filters.secondFormat(filters.HHMMToMin(time))).toBe(time)
})

describe('amounts', () => {
  it.each([
    [0, '0.00', '0'],
    [999, '999.00', '999'],
    [1234567, '1,234,567.00', '1,234,567'],
    [12.5, '12.50', '12.50'],
    [12.345, '12.34', '12.34'],
    ['12.00', '12.00', '12'],
    ['516.84', '516.84', '516.84'],
    [undefined, '', ''],
    [null, '', ''],
    ['', '', ''],
    // Computed prices that miss a cent by a hair.
    [3 * 19.9, '59.70', '59.70'],
    [0.1 + 0.2 - 0.3, '0.00', '0'],
  ])('writes %s', (amount, withDecimals, short) => {
    // Numbers pass through six decimals first: 59.699999999999996 becomes 59.7 and then "59.70",
    // while 12.345 keeps its third decimal and is cut to "12.34".
    expect(filters.currencyInt(amount)).toBe(withDecimals)
    expect(filters.currencyFormator(amount)).toBe(short)
  })

  it('puts the symbol in front and leaves decimals out without rounding', () => {
    expect(filters.currencyInt(1234.5, null)).toBe('1,234.50')
    expect(filters.currencyInt('1234.5', '¥')).toBe('¥ 1,234.50')
    expect(filters.currencyInt(1012.9, 'CNY', true)).toBe('CNY 1,012')
  })

  it.each([
    [0, ''],
    [undefined, ''],
    [300000000, '3.0'],
    [-300000000, '-3.0'],
    [125600000, '1.25'],
    [50000000, '0.5'],
    [5, '0.00'],
  ])('writes %s hundred-millionths of a point', (amount, text) => {
    // 125600000 is "1.25600000", loses its closing zeros and is cut to "1.25". At most seven zeros
    // go, which leaves "3.0". Only a true 0 gives no text; 5 is too small to show but still writes
    // "0.00".
    expect(filters.glimoFormat(amount)).toBe(text)
  })
})
