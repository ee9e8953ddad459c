import { fillDatePattern } from '@toolkit/dates'

export { dateStrToMin } from '@toolkit/dates'

type Absent = null | undefined
type AnyDate = Date | string | number

export const DAY_MILLISECONDS = 86_400_000

export const MONTH_NAMES = [
  'Jan',
  'Feb',
  'Mar',
  'Apr',
  'May',
  'Jun',
  'Jul',
  'Aug',
  'Sept',
  'Oct',
  'Nov',
  'Dec',
]

const CALENDAR_DATE = /^\d{4}-\d\d-\d\d$/

/** A calendar date begins at the phone's own midnight. */
const readLocal = (date: AnyDate) =>
  new Date(typeof date === 'string' && CALENDAR_DATE.test(date) ? `${date}T00:00` : date)

/** The UTC fields of a date in a pattern such as "yyyy-MM-dd hh:mm:ss"; the empty text for what is no date. */
export function formatUTC(date: AnyDate | Absent, pattern: string) {
  const instant = new Date(date ?? NaN)
  return Number.isNaN(instant.getTime()) ? '' : fillDatePattern(instant, pattern)
}

/** The same in the time zone of the phone. */
export function format(date: AnyDate | Absent, pattern: string) {
  const instant = readLocal(date ?? NaN)
  return formatUTC(instant.getTime() - instant.getTimezoneOffset() * 60_000, pattern)
}

export const getYYYYMMDDFormat = (date: Date) => formatUTC(date, 'yyyyMMdd')

/** "YYYY-MM-DD" of the date moved by whole days. */
export function addDate(date: AnyDate, days: number): string
export function addDate(date: AnyDate | Absent, days: number): string | undefined
export function addDate(date: AnyDate | Absent, days: number) {
  if (!date) return undefined
  const moved = readLocal(date)
  moved.setDate(moved.getDate() + days)
  return format(moved, 'yyyy-MM-dd')
}

/** The nights between two dates "YYYY-MM-DD"; 0 while one of them is missing. */
export const nightsBetween = (checkInDate: string, checkOutDate: string) =>
  Math.floor((Date.parse(checkOutDate) - Date.parse(checkInDate)) / DAY_MILLISECONDS) || 0

/** A deadline "YYYY-MM-DD" with or without a time, in words. Without one, the day counts to its end. */
export function adaptTime(deadline: string, lang?: string): string
export function adaptTime(deadline: string | Absent, lang?: string): string | undefined
export function adaptTime(deadline: string | Absent, lang = 'ZH') {
  if (!deadline) return undefined
  const [date = '', time = '23:59:59'] = deadline.split(' ')
  const [year, month, day] = date.split('-')
  if (lang === 'ZH') return `${year}年${month}月${day}日 ${time}`
  return `${time} ${MONTH_NAMES[Number(month) - 1]} ${day}, ${year}`
}
