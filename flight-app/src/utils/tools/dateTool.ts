type Instant = Date | number
type Absent = null | undefined

export const twoDigits = (value: number) => String(value).padStart(2, '0')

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

/** Minutes since 1970 of a wall-clock time "YYYY-MM-DD HH:mm": the difference of two is the time between them. */
export function dateStrToMin(datetime: string): number
export function dateStrToMin(datetime: string | Absent): number | undefined
export function dateStrToMin(datetime: string | Absent) {
  if (!datetime) return undefined
  const [year, month, day, hours = 0, minutes = 0] = datetime.split(/\D+/).map(Number)
  return Math.floor(new Date(year!, month! - 1, day, hours, minutes).getTime() / 60_000)
}

/**
 * Writes the UTC fields of a date into a pattern such as "yyyy-MM-dd hh:mm:ss", with q for the quarter and S for
 * the milliseconds. A single letter gives the number without a leading zero. Each field is written once.
 */
export function format(date: Instant, pattern: string): string
export function format(date: string | Instant | Absent, pattern: string): string | undefined
export function format(date: string | Instant | Absent, pattern: string) {
  const instant = readInstant(date)
  if (!instant) return undefined
  const fields: [RegExp, number][] = [
    [/M+/, instant.getUTCMonth() + 1],
    [/d+/, instant.getUTCDate()],
    [/h+/, instant.getUTCHours()],
    [/m+/, instant.getUTCMinutes()],
    [/s+/, instant.getUTCSeconds()],
    [/q+/, Math.ceil((instant.getUTCMonth() + 1) / 3)],
  ]
  const withYear = pattern.replace(/y{1,4}/, (run) => String(instant.getUTCFullYear()).slice(-run.length))
  return fields
    .reduce(
      (text, [letters, value]) =>
        text.replace(letters, (run) => (run.length === 1 ? String(value) : twoDigits(value))),
      withYear,
    )
    .replace('S', String(instant.getUTCMilliseconds()))
}

/** "YYYYMMDD" of the UTC date. */
export const getYYYYMMDDFormat = (date: Instant) => format(date, 'yyyyMMdd')

/** "YYYYMMDD" with hyphens. */
export const dateStrFormat = (date: string) => `${date.slice(0, 4)}-${date.slice(4, 6)}-${date.slice(6, 8)}`
