import { fillDatePattern, twoDigits } from '@toolkit/dates'

type Instant = Date | number
type Absent = null | undefined

export { dateStrToMin, twoDigits } from '@toolkit/dates'

/** The instant of a date text, which begins at midnight UTC; nothing when there is no readable date. */
function readInstant(date: string | Instant | Absent) {
  const instant = new Date(date ?? NaN)
  return Number.isNaN(instant.getTime()) ? undefined : instant
}

/** "YYYY-MM-DD" of the date moved by whole days. Everything here happens in UTC. */
export function addDate(date: Instant, days: number): string
export function addDate(date: string | Instant | Absent, days: number): string | undefined
export function addDate(date: string | Instant | Absent, days: number) {
  const moved = readInstant(date)
  moved?.setUTCDate(moved.getUTCDate() + days)
  return moved?.toISOString().slice(0, 10)
}

/** As `addDate`, in the time zone of the phone. */
export function addDateNoUTC(date: Instant, days: number): string
export function addDateNoUTC(date: string | Instant | Absent, days: number): string | undefined
export function addDateNoUTC(date: string | Instant | Absent, days: number) {
  const moved = readInstant(date)
  if (!moved) return undefined
  moved.setDate(moved.getDate() + days)
  return [moved.getFullYear(), moved.getMonth() + 1, moved.getDate()].map(twoDigits).join('-')
}

/** The UTC fields of a date in a pattern such as "yyyy-MM-dd hh:mm:ss". */
export function format(date: Instant, pattern: string): string
export function format(date: string | Instant | Absent, pattern: string): string | undefined
export function format(date: string | Instant | Absent, pattern: string) {
  const instant = readInstant(date)
  return instant && fillDatePattern(instant, pattern)
}

/** "YYYYMMDD" of the UTC date. */
export const getYYYYMMDDFormat = (date: Instant) => format(date, 'yyyyMMdd')

/** "YYYYMMDD" with hyphens. */
export const dateStrFormat = (date: string) => `${date.slice(0, 4)}-${date.slice(4, 6)}-${date.slice(6, 8)}`
