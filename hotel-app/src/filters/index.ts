/*
 * Formats addresses, dates, amounts and escaped texts for display. The functions keep no state,
 * and most give an empty text for input they can't read. Amounts pass `isAmount` first; the two
 * that cut then share `digitsOf`, while `currencyPointNoOne` rounds up by itself.
 */
import { format, MONTH_NAMES } from '@hotel/utils/dateTool'
import { isIOS } from '@hotel/utils/instance'

type Text = string | null | undefined
type Amount = number | Text

/**
 * Starts with Sunday, as `getUTCDay` does.
 */
const WEEKDAYS = '日一二三四五六'

/** In the order of their replacing: an escaped reference ends as its character too. */
const REFERENCES: [RegExp, string][] = [
  [/<p>/gi, '\n'],
  [/&amp;/gi, '&'],
  [/&amp;/gi, '&'],
  [/&apos;|&#x27;|&#39;/gi, "'"],
  [/&#x2F;|&#47;/gi, '/'],
  [/&lt;/gi, '<'],
  [/&gt;/gi, '>'],
  [/&nbsp;/gi, ' '],
  [/&quot;/gi, '"'],
]

export function host(address: Text) {
  const name = (address ?? '').replace(/^https?:\/\//, '').replace(/\/.*$/, '')
  const labels = name.split('.').slice(-3)
  return (labels[0] === 'www' ? labels.slice(1) : labels).join('.')
}

/** iOS refuses to load anything unencrypted. */
export const https = <Address>(address: Address) =>
  typeof address === 'string' && isIOS() ? address.replace(/^http:/, 'https:') : address

/** "03月05日" */
export function formatDate(date: Text) {
  const [, month, day] = (date ?? '').split('-')
  return day ? `${month}月${day}日` : ''
}

/** "周一" */
export function formatDateToWeek(date: Text) {
  // Read and asked in UTC, so the phone's time zone can't shift the day. An invalid date gives
  // NaN, which finds no character.
  const weekday = WEEKDAYS[new Date(`${date}T00:00Z`).getUTCDay()]
  return weekday ? `周${weekday}` : ''
}

/** The month, the day or the weekday of a date. */
export function adaptDate(date: Text, kind: string, lang?: string) {
  const [, month, day] = (date ?? '').split('-')
  if (!day) return ''
  // The month loses its leading zero, "03" becoming "3月"; the day below keeps it.
  if (kind === 'm') return lang === 'EN' ? (MONTH_NAMES[Number(month) - 1] ?? '') : `${Number(month)}月`
  if (kind === 'd') return day
  return kind === 'week' ? formatDateToWeek(date) : ''
}

/**
 * `Number` turns null and the empty text into 0, so both are ruled out by name.
 */
const isAmount = (amount: Amount) => amount !== null && amount !== '' && Number.isFinite(Number(amount))

/** Amounts are cut as text and never rounded. Only the tiny errors of a sum must not cost a digit. */
function digitsOf(amount: Amount) {
  // 0.7 + 0.1 gives 0.7999999999999999, which would be cut to 0.7; six decimals bring back 0.8.
  const text = typeof amount === 'number' ? String(Number(amount.toFixed(6))) : String(amount)
  const [whole = '', fraction = ''] = text.split('.')
  return { whole: whole.replace(/\B(?=(\d{3})+$)/g, ','), tenths: fraction[0] ?? '0' }
}

const withSymbol = (text: string, symbol?: string) => (symbol ? `${symbol} ${text}` : text)

/** "1,249" */
export const currencyInt = (amount: Amount) => (isAmount(amount) ? digitsOf(amount).whole : '')

/** "¥ 1,249.1" */
export function currencyPointOne(amount: Amount, symbol?: string) {
  if (!isAmount(amount)) return ''
  const { whole, tenths } = digitsOf(amount)
  return withSymbol(`${whole}.${tenths}`, symbol)
}

/** "¥ 1250.0", raised to a whole amount. */
export const currencyPointNoOne = (amount: Amount, symbol?: string) =>
  isAmount(amount) ? withSymbol(`${Math.ceil(Number(amount))}.0`, symbol) : ''

export function timeAgo(seconds: number) {
  const elapsed = Date.now() / 1000 - seconds
  const inUnits = (length: number, unit: string) => {
    // Whole units only: 5400 seconds are "1 hour", and less than a minute is "0 minutes".
    const count = Math.trunc(elapsed / length)
    return `${count} ${unit}${count === 1 ? '' : 's'}`
  }
  if (elapsed < 3600) return inUnits(60, 'minute')
  if (elapsed < 86_400) return inUnits(3600, 'hour')
  return inUnits(86_400, 'day')
}

/**
 * Each replacement works on the result of the one before, so "&amp;lt;" becomes "&lt;" and then
 * "<".
 */
export const unescape = (text: Text) =>
  REFERENCES.reduce((plain, [reference, character]) => plain.replace(reference, character), text ?? '')

export const timestampFormat = (milliseconds: number | null | undefined) =>
  format(milliseconds, 'yyyy-MM-dd hh:mm')
