export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** Minutes since 1970 of a wall-clock time "YYYY-MM-DD HH:mm": the difference of two is the time between them. */
export function dateStrToMin(datetime: string): number
export function dateStrToMin(datetime: string | null | undefined): number | undefined
export function dateStrToMin(datetime: string | null | undefined) {
  if (!datetime) return undefined
  const [year, month, day, hours = 0, minutes = 0] = datetime.split(/\D+/).map(Number)
  return Date.UTC(year!, month! - 1, day, hours, minutes) / 60_000
}

/**
 * Writes the UTC fields of a date into a pattern such as "yyyy-MM-dd hh:mm:ss", with q for the quarter and S for
 * the milliseconds. A single letter gives the number without a leading zero. Each field is written once.
 */
export function fillDatePattern(instant: Date, pattern: string) {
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
