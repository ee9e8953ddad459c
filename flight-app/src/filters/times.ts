import { addDateNoUTC, twoDigits } from '@flight/utils/tools/dateTool'

type Text = string | null | undefined
type Amount = number | null | undefined

const HOURS_AND_MINUTES = /^(\d+):(\d+)/

function duration(minutes: number) {
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60]
  if (hours === 0) return `${rest}m`
  if (rest === 0) return `${hours}h`
  return `${hours}h${rest}m`
}

/** The time of "YYYY-MM-DD HH:mm". */
export const dateStrToHHMM = (datetime: Text) => (typeof datetime === 'string' ? datetime.split(' ')[1] : '')

/** Minutes after midnight of a time "HH:mm". */
export function HHMMToMin(time: Text) {
  const [, hours, minutes] = HOURS_AND_MINUTES.exec(time ?? '') ?? []
  return minutes === undefined ? undefined : Number(hours) * 60 + Number(minutes)
}

/** A duration "02:05" as "2h5m". */
export function mkFormatXhXm(time: Text) {
  const minutes = HHMMToMin(time)
  return minutes === undefined ? '' : duration(minutes)
}

/** The same for a number of minutes; none and 0 give no text. */
export const minToHHMM = (minutes: Amount) => (minutes ? duration(minutes) : undefined)

/** A count in sixties and the rest, "14:05": minutes and seconds, or hours and minutes. */
export const secondFormat = (count: Amount) =>
  typeof count === 'number' ? `${twoDigits(Math.floor(count / 60))}:${twoDigits(count % 60)}` : ''

/** The date and the time of day on this phone. */
export function timestampFormat(timestamp: Amount | Text) {
  if (!timestamp) return ''
  const moment = new Date(Number(timestamp) || timestamp)
  if (Number.isNaN(moment.getTime())) return ''
  return `${addDateNoUTC(moment, 0)} ${twoDigits(moment.getHours())}:${twoDigits(moment.getMinutes())}`
}

export const timestampToTime = timestampFormat
