import { dateText, readDay, weekdayOf } from './clock'
import type { Name } from './places'

/** Holidays of the Chinese mainland. */
export interface DayOff {
  /** Of the holiday itself; the days around it have none. */
  name?: Name
}

interface Break {
  first: number
  length: number
  /** Holidays by law, by the day of the break from 0. All other working days of it are worked on weekends nearby. */
  holidays: { day: number; name: Name }[]
}

const names = {
  newYear: { ZH: '元旦', EN: 'New Year' },
  eve: { ZH: '除夕', EN: 'Eve' },
  spring: { ZH: '春节', EN: 'Spring' },
  tombs: { ZH: '清明', EN: 'Qingming' },
  labour: { ZH: '劳动节', EN: 'Labour' },
  dragonBoat: { ZH: '端午', EN: 'Duanwu' },
  midAutumn: { ZH: '中秋', EN: 'Moon' },
  national: { ZH: '国庆', EN: 'National' },
}

const lunarFormat = new Intl.DateTimeFormat('en-u-ca-chinese', {
  month: 'numeric',
  day: 'numeric',
  timeZone: 'UTC',
})

const lunarDate = (day: number) => lunarFormat.format(new Date(dateText(day)))

const dayAt = (year: number, month: number, date: number) =>
  readDay(`${year}-${String(month).padStart(2, '0')}-${String(date).padStart(2, '0')}`)!

function findLunar(year: number, date: string, fromMonth: number) {
  let day = dayAt(year, fromMonth, 1)
  while (lunarDate(day) !== date) day++
  return day
}

/** The new moon came minutes from midnight, and Intl has put it on the wrong side. */
const SPRING_CORRECTIONS: Record<number, string> = { 2027: '2027-02-06', 2030: '2030-02-03' }

const springDay = (year: number) => readDay(SPRING_CORRECTIONS[year]) ?? findLunar(year, '1/1', 1)

/** The sun's fifteenth degree, in this century. */
const tombSweepingDay = (year: number) => {
  const years = year % 100
  return dayAt(year, 4, Math.floor(years * 0.2422 + 4.81) - Math.floor(years / 4))
}

const SUNDAY = 0
const WEDNESDAY = 3
const SATURDAY = 6

const isWeekend = (day: number) => weekdayOf(day) === SUNDAY || weekdayOf(day) === SATURDAY

/** A holiday of one day makes three with the weekend, except on a Wednesday. */
function shortBreak(day: number, name: Name): Break {
  const firstDays = [-1, -2, -2, 0, 0, 0, 0]
  const offset = firstDays[weekdayOf(day)]!
  return {
    first: day + offset,
    length: weekdayOf(day) === WEDNESDAY ? 1 : 3,
    holidays: [{ day: -offset, name }],
  }
}

const named = (name: Name, ...days: number[]) => days.map((day) => ({ day, name }))

function breaksOf(year: number): Break[] {
  const spring = springDay(year)
  const midAutumn = findLunar(year, '8/15', 9)
  const national = dayAt(year, 10, 1)
  const isJoined = midAutumn >= national - 1 && midAutumn < national + 8
  return [
    shortBreak(dayAt(year, 1, 1), names.newYear),
    {
      first: spring - 1,
      length: 8,
      holidays: [...named(names.eve, 0), ...named(names.spring, 1, 2, 3)],
    },
    shortBreak(tombSweepingDay(year), names.tombs),
    { first: dayAt(year, 5, 1), length: 5, holidays: named(names.labour, 0, 1) },
    shortBreak(findLunar(year, '5/5', 5), names.dragonBoat),
    ...(isJoined ? [] : [shortBreak(midAutumn, names.midAutumn)]),
    {
      first: national,
      length: isJoined ? 8 : 7,
      holidays: [
        ...named(names.national, 0, 1, 2),
        ...(isJoined ? named(names.midAutumn, midAutumn - national) : []),
      ],
    },
  ]
}

/** The weekend days nearest to a break on which people work for its additional free days. */
function workedWeekends({ first, length, holidays }: Break, isFree: (day: number) => boolean) {
  const days = Array.from({ length }, (_, index) => first + index)
  const owed = days.filter((day) => !isWeekend(day)).length - holidays.length
  const distance = (day: number) => (day < first ? first - day : day - first - length + 1)
  const isNextTo = (day: number) => length > 3 && distance(day) === 1
  const nearby = Array.from({ length: 16 }, (_, index) => index + 1)
  const before = nearby.map((step) => first - step)
  const after = nearby.map((step) => first + length - 1 + step)
  return [before, after]
    .flatMap((side) => side.find((day) => isWeekend(day) && !isFree(day) && !isNextTo(day)) ?? [])
    .sort((one, other) => distance(one) - distance(other))
    .slice(0, Math.max(0, owed))
}

interface Year {
  free: Map<number, DayOff>
  worked: Set<number>
}

const years = new Map<number, Year>()

function yearOf(year: number): Year {
  const known = years.get(year)
  if (known) return known
  const free = new Map<number, DayOff>()
  const breaks = breaksOf(year)
  for (const { first, length, holidays } of breaks) {
    for (let day = 0; day < length; day++) {
      free.set(first + day, { name: holidays.find((holiday) => holiday.day === day)?.name })
    }
  }
  const worked = new Set(breaks.flatMap((days) => workedWeekends(days, (day) => free.has(day))))
  years.set(year, { free, worked })
  return { free, worked }
}

/** A break can begin or be made up for in the year before or after. */
const yearsAround = (day: number) => {
  const year = Number(dateText(day).slice(0, 4))
  return [year, year - 1, year + 1].map(yearOf)
}

/** What a public holiday makes of a day, if anything. */
export const dayOff = (day: number) =>
  yearsAround(day)
    .map(({ free }) => free.get(day))
    .find(Boolean)

export const isWorkday = (day: number) =>
  !dayOff(day) && (!isWeekend(day) || yearsAround(day).some(({ worked }) => worked.has(day)))
