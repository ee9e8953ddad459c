/** Days are counted from the start of 1970, moments in minutes from there, both as numbers. */
export const DAY_MINUTES = 24 * 60

const DAY_MS = DAY_MINUTES * 60_000

const formats = new Map<string, Intl.DateTimeFormat>()

function formatOf(timeZone: string) {
  const known = formats.get(timeZone)
  if (known) return known
  const format = new Intl.DateTimeFormat('en', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
  })
  formats.set(timeZone, format)
  return format
}

function offsetOf(timeZone: string, moment: number) {
  const [month, day, year, hour, minute] = formatOf(timeZone)
    .format(moment * 60_000)
    .match(/\d+/g)!
    .map(Number) as [number, number, number, number, number]
  return Date.UTC(year, month - 1, day, hour, minute) / 60_000 - moment
}

const offsets = new Map<string, Map<number, number>>()

/** Minutes that the clocks of a time zone are ahead of UTC. */
function offsetAt(timeZone: string, moment: number) {
  let known = offsets.get(timeZone)
  if (!known) offsets.set(timeZone, (known = new Map()))
  // Clocks only change at full hours of UTC.
  const hour = Math.floor(moment / 60)
  let offset = known.get(hour)
  if (offset === undefined) known.set(hour, (offset = offsetOf(timeZone, hour * 60)))
  return offset
}

/** Minutes from the start of 1970 on the clocks of that time zone. */
export const localTime = (moment: number, timeZone: string) => moment + offsetAt(timeZone, moment)

/** The moment at which the clocks of a time zone show that time. */
export function momentOf(local: number, timeZone: string) {
  const guess = local - offsetAt(timeZone, local)
  return local - offsetAt(timeZone, guess)
}

export const dayOf = (local: number) => Math.floor(local / DAY_MINUTES)

const two = (value: number) => String(value).padStart(2, '0')

export const hoursText = (minutes: number) => `${two(Math.floor(minutes / 60))}:${two(minutes % 60)}`

/** "YYYY-MM-DD" */
export const dateText = (day: number) => new Date(day * DAY_MS).toISOString().slice(0, 10)

/** "20310510" */
export const compactDate = (day: number) => dateText(day).replaceAll('-', '')

/** "YYYY-MM-DD HH:MM" */
export const timeText = (local: number) =>
  `${dateText(dayOf(local))} ${hoursText(local - dayOf(local) * DAY_MINUTES)}`

/** Reads "YYYY-MM-DD" and "YYYYMMDD"; anything else gives nothing. */
export function readDay(text: unknown) {
  const [, year, month, day] = /^(\d{4})-?(\d{2})-?(\d{2})$/.exec(String(text ?? '')) ?? []
  if (!year) return undefined
  const date = new Date(`${year}-${month}-${day}T00:00Z`)
  return date.getUTCDate() === Number(day) ? date.getTime() / DAY_MS : undefined
}

export const weekdayOf = (day: number) => new Date(day * DAY_MS).getUTCDay()

export const today = (timeZone: string) => dayOf(localTime(Math.floor(Date.now() / 60_000), timeZone))

/** The gateway keeps its books by this clock. */
export const HOME_ZONE = 'Asia/Shanghai'

export const homeToday = () => today(HOME_ZONE)

export const homeTimeText = (milliseconds: number) =>
  timeText(localTime(Math.floor(milliseconds / 60_000), HOME_ZONE))
