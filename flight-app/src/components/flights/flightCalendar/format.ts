import type { PriceCalendarDay, TripType } from '@flight/services/flight/records'
import { twoDigits } from '@toolkit/dates'

/** A month of a price calendar. Where it does not name its year and month, its place in the list does. */
export interface MonthRecord {
  year?: number | string
  month?: number | string
  /** Six weeks from a Sunday on. */
  days?: Partial<PriceCalendarDay>[]
}

/** Dates are "YYYY-MM-DD" or empty. */
export interface GridRequest {
  /** The present day of the phone; the first month shown is its month. */
  today: string
  /** The first day that can be chosen; slashes may stand in place of the hyphens. */
  beginDate: string
  tripType: TripType
  departDate: string
  arriveDate: string
  /** The date of the leg, for a multi-city trip. */
  multipleDate: string
  descList: readonly MonthRecord[]
  showAll: boolean
  subLang: string
  symbol: string
}

type TextMark =
  '' | 'calendar-today' | 'daytxt-dateType-unAvailabledate' | 'daytxt-date-holiday' | 'daytxt-txt-active'
type PriceMark = 'daytxt-date-holiday' | 'daytxt-txt-active' | 'daytxt-txt-between-active'

export interface DateCell {
  isEmpty: false
  date: string
  text: number
  /** Stands above the number: the holiday or "today". */
  note: string
  /** The price with its currency. */
  ext: string
  expired: boolean
  cls: TextMark
  priceCls: PriceMark[]
  cellClass: '' | 'daytxt-bg-active' | 'daytxt-bg-between'
  ref: '' | 'departDate' | 'arriveDate'
  isSameDay: boolean
}

export type WeekRow = (DateCell | { isEmpty: true })[]
export interface MonthTitle {
  title: string
}

const MONTHS_AT_FIRST = 3
const MONTHS = 13
const DAYS_OF_WEEK = 7

const isLeapYear = (year: number) => (year % 100 === 0 ? year % 400 === 0 : year % 4 === 0)

export const _getMonthDays = (year: number) => [
  31,
  isLeapYear(year) ? 29 : 28,
  ...[31, 30, 31, 30, 31, 31, 30, 31, 30, 31],
]

/** How many days of its first week lie before the month. */
export const _getPadding = (year: number, month: number) => new Date(year, month - 1, 1).getDay()

/** Equal for all ways to write one day. */
export function getTime(date: string) {
  const [year = NaN, month = NaN, day = NaN] = date.split(/[-/]/).map(Number)
  return Date.UTC(year, month - 1, day)
}

export const _isToday = (date: string, today: string) => getTime(date) === getTime(today)

export const _isInSelectRange = (date: string, from: string, to: string) =>
  getTime(date) > getTime(from) && getTime(date) < getTime(to)

export const _isInExpiredRange = (date: string, beginDate: string) => getTime(date) < getTime(beginDate)

export const _fixNum = twoDigits

const englishMonth = new Intl.DateTimeFormat('en-US', { month: 'long', timeZone: 'UTC' })

/** The calendar from top to bottom: each month with its title and its weeks. */
export function generateDateCell(request: GridRequest): (MonthTitle | WeekRow)[] {
  const { today, showAll, subLang, descList } = request
  const [startYear = NaN, startMonth = NaN] = today.split('-').map(Number)

  return Array.from({ length: showAll ? MONTHS : MONTHS_AT_FIRST }, (_, index) => {
    const monthCount = startMonth - 1 + index
    const year = startYear + Math.floor(monthCount / 12)
    const month = (monthCount % 12) + 1
    const title = subLang === 'ZH' ? `${month}月` : englishMonth.format(Date.UTC(year, month - 1))
    return [{ title }, ...getWeekRows(year, month, request, findMonth(descList, year, month, index))]
  }).flat()
}

/** A stored calendar can be some months old, so its place in the list counts only for a month without a name. */
function findMonth(records: readonly MonthRecord[], year: number, month: number, index: number) {
  const named = records.find((record) => Number(record.year) === year && Number(record.month) === month)
  const placed = records[index]
  return named ?? (placed?.year && placed.month ? undefined : placed)
}

export function getWeekRows(year: number, month: number, request: GridRequest, record?: MonthRecord) {
  const padding = _getPadding(year, month)
  const length = _getMonthDays(year)[month - 1]!
  const days = Array.isArray(record?.days) ? record.days : []

  return Array.from({ length: Math.ceil((padding + length) / DAYS_OF_WEEK) }, (_, week): WeekRow =>
    Array.from({ length: DAYS_OF_WEEK }, (_, weekday) => {
      const place = week * DAYS_OF_WEEK + weekday
      const day = place + 1 - padding
      if (day < 1 || day > length) return { isEmpty: true }
      return dateCell([year, _fixNum(month), _fixNum(day)].join('-'), day, request, days[place])
    }),
  )
}

function dateCell(
  date: string,
  text: number,
  request: GridRequest,
  day?: Partial<PriceCalendarDay>,
): DateCell {
  const { today, beginDate, subLang } = request
  const expired = _isInExpiredRange(date, beginDate)
  const todayMarks: Partial<DateCell> = _isToday(date, today)
    ? { cls: 'calendar-today', note: subLang === 'ZH' ? '今天' : 'today' }
    : {}
  return {
    isEmpty: false,
    date,
    text,
    note: '',
    ext: '',
    expired,
    cls: '',
    priceCls: [],
    cellClass: '',
    ref: '',
    isSameDay: false,
    ...todayMarks,
    ...(expired ? { cls: 'daytxt-dateType-unAvailabledate' } : dayMarks(day, request)),
    ...selectionMarks(date, request),
  }
}

function dayMarks(day: Partial<PriceCalendarDay> | undefined, { subLang, symbol }: GridRequest) {
  const marks: Partial<DateCell> = {}
  if (day?.holiday) marks.note = day.note || (subLang === 'ZH' ? '休' : 'xiu')
  if (day?.holiday || day?.work === false) marks.cls = 'daytxt-date-holiday'
  if (day?.price) marks.ext = `${symbol}${day.price}`
  if (day?.price && day.lowest) marks.priceCls = ['daytxt-date-holiday']
  return marks
}

function selectionMarks(date: string, request: GridRequest): Partial<DateCell> {
  const { tripType, departDate, arriveDate, multipleDate, beginDate } = request
  const selected: Partial<DateCell> = {
    cls: 'daytxt-txt-active',
    cellClass: 'daytxt-bg-active',
    priceCls: ['daytxt-txt-active'],
  }
  if (tripType === 'CT') {
    if (date === multipleDate) return { ...selected, ref: 'departDate' }
    return !multipleDate && date === beginDate ? { ref: 'departDate' } : {}
  }
  const isReturn = tripType === 'RT' && date === arriveDate
  if (date === departDate) return { ...selected, ref: 'departDate', isSameDay: isReturn }
  if (isReturn) return { ...selected, ref: 'arriveDate' }
  if (tripType === 'RT' && _isInSelectRange(date, departDate, arriveDate))
    return { cls: '', cellClass: 'daytxt-bg-between', priceCls: ['daytxt-txt-between-active'] }
  return {}
}
