/*
 * Checks the calendar grid: `getWeekRows` for the shape of a month, `generateDateCell` for titles,
 * marks and selection. The cases vary one shared request for a round trip whose present day and
 * first selectable day are both 14 March 2030. `month` builds the price records that go in, and
 * `cell` picks a single day out of the finished calendar.
 */
import { describe, expect, it } from 'vitest'
import { generateDateCell, getWeekRows, type DateCell, type GridRequest, type MonthRecord } from './format'

const request: GridRequest = {
  today: '2030-03-14',
  beginDate: '2030/03/14',
  tripType: 'RT',
  departDate: '',
  arriveDate: '',
  multipleDate: '',
  descList: [],
  showAll: false,
  subLang: 'ZH',
  symbol: '¥',
}

const noMarks = { price: 0, lowest: false, holiday: false, note: '', work: true }

/** A month whose days have what the table gives by the day of the month. */
function month(year: number, number: number, days: Record<number, object>): MonthRecord {
  // March 2030 begins on a Friday, so five places stay blank and place 18 holds day 18 + 1 - 5 =
  // 14.
  const padding = new Date(year, number - 1, 1).getDay()
  return { days: Array.from({ length: 42 }, (_, place) => ({ ...noMarks, ...days[place + 1 - padding] })) }
}

/**
 * Titles and blank places have no `date` and so never match. The date must lie in the months
 * drawn, March to May unless a case changes `today` or `showAll`.
 */
function cell(date: string, changes: Partial<GridRequest>) {
  const cells = generateDateCell({ ...request, ...changes }).flat() as DateCell[]
  return cells.find((candidate) => candidate.date === date)!
}

describe('the weeks of a month', () => {
  // The numbers are year, month, weeks, blanks before the 1st and days. March 2030 has 5 + 31 = 36
  // places, which takes six rows; February 2015 starts on a Sunday and fills exactly four.
  it.each([
    ['a February of four full weeks', 2015, 2, 4, 0, 28],
    ['a leap year', 2032, 2, 5, 0, 29],
    ['a century without a leap day', 2100, 2, 5, 1, 28],
    ['a century with one', 2000, 2, 5, 2, 29],
    ['a month that needs six', 2030, 3, 6, 5, 31],
  ])('%s', (_, year, number, weeks, blanks, days) => {
    const rows = getWeekRows(year, number, request)
    expect(rows).toHaveLength(weeks)
    expect(rows.every((row) => row.length === 7)).toBe(true)
    expect(rows.flat().findIndex(({ isEmpty }) => !isEmpty)).toBe(blanks)
    expect(rows.flat().filter(({ isEmpty }) => !isEmpty)).toHaveLength(days)
  })

  it('go on into the next year, thirteen months in all', () => {
    const titles = (showAll: boolean, subLang: string) =>
      generateDateCell({ ...request, today: '2030-11-30', showAll, subLang }).flatMap((entry) =>
        'title' in entry ? entry.title : [],
      )
    // November gives a month count of 10, so the third month counts 12: one year on, and 12 % 12 +
    // 1 = 1 for January.
    expect(titles(false, 'ZH')).toEqual(['11月', '12月', '1月'])
    expect(titles(true, 'EN')).toHaveLength(13)
    expect(titles(true, 'EN').slice(0, 3)).toEqual(['November', 'December', 'January'])
  })
})

describe('the marks of a day', () => {
  // This record names no year or month, so it is matched by its place: index 0 is the month of
  // `today`.
  const descList = [
    month(2030, 3, {
      13: { price: 900 },
      14: { holiday: true, note: '节日' },
      15: { price: 1280, lowest: true },
      16: { work: false },
      17: { holiday: true },
    }),
  ]

  // The 13th has a price of 900 but shows none, because an expired day skips its record. On the
  // 14th the holiday's name replaces the word for today, since the day's marks are spread after
  // today's.
  it.each([
    [
      'the day before the first',
      '2030-03-13',
      { expired: true, ext: '', cls: 'daytxt-dateType-unAvailabledate' },
    ],
    ['a holiday today', '2030-03-14', { expired: false, note: '节日', cls: 'daytxt-date-holiday' }],
    ['the lowest price', '2030-03-15', { ext: '¥1280', cls: '', priceCls: ['daytxt-date-holiday'] }],
    ['a day off', '2030-03-16', { note: '', ext: '', cls: 'daytxt-date-holiday' }],
    ['a holiday without a name', '2030-03-17', { note: '休', cls: 'daytxt-date-holiday' }],
  ])('%s', (_, date, marks) => {
    expect(cell(date, { descList })).toMatchObject(marks)
  })

  // Expiry overrides only `cls`, so the note set for today remains.
  it('names today, also where it can no longer be chosen', () => {
    const marks = { note: 'today', expired: true, cls: 'daytxt-dateType-unAvailabledate' }
    expect(cell('2030-03-14', { subLang: 'EN', beginDate: '2030-03-20' })).toMatchObject(marks)
  })

  // February stands first, where March would be looked up by place, so only the name can find the
  // right record; its year and month may be strings. April's place holds the record named March,
  // which must not lend its price.
  it('come from the month of that name, wherever it stands in the list', () => {
    const february = { ...month(2030, 2, { 20: { price: 2 } }), year: 2030, month: 2 }
    const march = { ...month(2030, 3, { 20: { price: 3 } }), year: '2030', month: '3' }
    const stored = [february, march]
    expect(cell('2030-03-20', { descList: stored }).ext).toBe('¥3')
    expect(cell('2030-04-20', { descList: stored }).ext).toBe('')
  })
})

describe('the selection', () => {
  const trip = { departDate: '2030-03-20', arriveDate: '2030-03-22' }
  const selected = { cls: 'daytxt-txt-active', cellClass: 'daytxt-bg-active' }

  // `trip` keeps the type RT of the shared request unless a case overrides it. For CT the
  // departure and return dates are ignored: a chosen leg date is highlighted, while a leg without
  // one only gets the `ref` on its first possible day.
  it.each<[string, Partial<GridRequest>, string, object]>([
    ['departure', trip, '2030-03-20', { ...selected, ref: 'departDate', isSameDay: false }],
    ['between', trip, '2030-03-21', { cls: '', cellClass: 'daytxt-bg-between', ref: '' }],
    ['return', trip, '2030-03-22', { ...selected, ref: 'arriveDate' }],
    ['after', trip, '2030-03-23', { cellClass: '' }],
    [
      'there and back in a day',
      { ...trip, arriveDate: trip.departDate },
      '2030-03-20',
      { ...selected, isSameDay: true },
    ],
    ['no return on a one-way trip', { ...trip, tripType: 'OW' }, '2030-03-22', { cellClass: '' }],
    [
      'the date of a leg',
      { ...trip, tripType: 'CT', multipleDate: '2030-03-25' },
      '2030-03-25',
      { ...selected, ref: 'departDate' },
    ],
    [
      'the first possible day of a leg without a date',
      { ...trip, tripType: 'CT', beginDate: '2030-03-20' },
      '2030-03-20',
      { cls: '', cellClass: '', ref: 'departDate' },
    ],
  ])('%s', (_, changes, date, marks) => {
    expect(cell(date, changes)).toMatchObject(marks)
  })
})
