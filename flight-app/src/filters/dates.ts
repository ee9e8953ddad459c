import { dayEN, dayZH, monthEN } from '@flight/constants/common'
import { addDateNoUTC } from '@flight/utils/tools/dateTool'

type Text = string | null | undefined

const DATE = /^(\d{4})-?(\d{1,2})-?(\d{1,2})/

/** The date at the start of a text, "YYYY-MM-DD" or "YYYYMMDD". Its weekday is the same in every time zone. */
function readDate(text: Text) {
  const [, year, month, day] = DATE.exec(text ?? '') ?? []
  if (!year || !month || !day) return undefined
  const date = new Date(Number(year), Number(month) - 1, Number(day))
  return {
    YYYY: year,
    MM: month.padStart(2, '0'),
    DD: day.padStart(2, '0'),
    month: monthEN[date.getMonth()]!,
    weekday: dayEN[date.getDay()]!,
    weekdayZH: dayZH[date.getDay()]!,
  }
}

type Write = (date: NonNullable<ReturnType<typeof readDate>>) => string

/** A filter that writes a date in Chinese for "ZH" and in English for anything else. No date gives no text. */
const inLanguage = (chinese: Write, english: Write) => (text: Text, lang?: string) => {
  const date = readDate(text)
  return date && (lang === 'ZH' ? chinese(date) : english(date))
}

const inAnyLanguage = (write: Write) => (text: Text) => inLanguage(write, write)(text)

const weekday: Write = (date) => date.weekday
const weekdayAndDay: Write = (date) => `${date.weekday}, ${date.month} ${date.DD}`
const monthAndDay: Write = (date) => `${date.MM}-${date.DD}`
const monthAndDayZH: Write = (date) => `${date.MM}月${date.DD}日`

export const dateToWeek = inLanguage((date) => `周${date.weekdayZH}`, weekday)
export const dateStrToWeek = dateToWeek
export const dateToWeek2 = inLanguage((date) => `星期${date.weekdayZH}`, weekday)

export const dateToMMDD = inLanguage(monthAndDayZH, monthAndDay)
export const dateToMMDDAndWeek = inLanguage(
  (date) => `${monthAndDay(date)} 周${date.weekdayZH}`,
  weekdayAndDay,
)
export const dateToMMDDAndWeek2 = inLanguage(
  (date) => `${monthAndDay(date)} (周${date.weekdayZH})`,
  weekdayAndDay,
)

export const dateToHHDD = inAnyLanguage(monthAndDay)
export const dateStrToDot = inAnyLanguage((date) => `${date.YYYY}.${date.MM}.${date.DD}`)
export const dateStrToSplit = inAnyLanguage((date) => `${date.YYYY}-${date.MM}-${date.DD}`)

/** One part of a date, or all of it, as `type` says. */
export function adaptDate(text: Text, type: 'm' | 'd' | 'md' | 'ymd', lang?: string) {
  const date = readDate(text)
  if (!date) return undefined
  const isChinese = lang === 'ZH'
  switch (type) {
    case 'm':
      return isChinese ? `${date.MM}月` : date.month
    case 'd':
      return date.DD
    case 'md':
      return isChinese ? monthAndDayZH(date) : `${date.month} ${date.DD}`
    case 'ymd':
      return isChinese ? `${date.YYYY}年${monthAndDayZH(date)}` : text!
  }
}

/** As `dateToWeek`, with words of their own for today and tomorrow in Chinese. */
export function dateToWeekOfToday(date: Text, lang?: string) {
  if (lang === 'ZH' && date === addDateNoUTC(Date.now(), 0)) return '今天'
  if (lang === 'ZH' && date === addDateNoUTC(Date.now(), 1)) return '明天'
  return dateToWeek(date, lang)
}

/** "YYYY-MM-DD HH:mm" with the weekday in between. */
export function datetimeStrToFormatStr(datetime: Text, lang?: string) {
  if (typeof datetime !== 'string') return ''
  const [date, ...time] = datetime.split(' ')
  const weekday = dateToWeek(date, lang)
  return weekday && [date, weekday, ...time].join(' ')
}

/** "YYYY-MM-DD HH:mm" of a date-time that the gateway writes with a T. */
export const dateFormat = (datetime: Text) => (datetime ?? '').slice(0, 16).replace('T', ' ')

export const dateStrWipeYear = (date: Text) => (date ?? '').slice('YYYY-'.length)
