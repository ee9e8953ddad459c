/*
 * Puts a rate's cancellation terms into a type, a title and a text for the screen. The first
 * deadline alone decides the type, by whether it is still ahead, while every entry adds a line of
 * its own to the text unless the whole charge is already due.
 */
import { t } from '@hotel/plugins/i18n'
import type { CancelDate, Cancellation, SearchForm } from '@hotel/services/hotel-data'
import { adaptTime } from './dateTool'

export interface CancellationSummary {
  title: string
  type: 'non' | 'non_charge' | 'limit_charge' | 'checkin_free' | 'limit_free'
  text: string
}

/** Yuan by which the charges for all rooms may fall short of the total, from rounding. */
const FULL_CHARGE_TOLERANCE = 2

const deadlineOf = ({ dateTime, date }: CancelDate) => dateTime || date || ''

export const deadlineText = (entry: CancelDate) => adaptTime(deadlineOf(entry)) ?? ''

/** Deadlines are Beijing time wherever the phone is. A date alone has passed from the start of its day. */
function isAhead(entry: CancelDate) {
  // "2030-05-01 18:00:00" is read as 10:00 UTC. A deadline that cannot be parsed gives NaN, and so
  // counts as passed.
  const [date, time = '00:00:00'] = deadlineOf(entry).split(' ')
  return Date.parse(`${date}T${time}+08:00`) > Date.now()
}

export function getCancellation(
  cancellation: Cancellation | null | undefined,
  totalAmount: number,
  { room, checkInDate }: Pick<SearchForm, 'room' | 'checkInDate'>,
): CancellationSummary {
  const entries = cancellation?.cancelDates ?? []
  const [first] = entries
  if (!first) return { type: 'non', title: t('NonRefundable'), text: t('cancellation_non') }

  // The charge is for one room: with a total of 1000 and two rooms at 499.5, the 1 yuan left over
  // is within the tolerance, so the charge is full.
  const isFull = ({ charge = 0 }: CancelDate) => totalAmount - charge * room <= FULL_CHARGE_TOLERANCE
  const charges = entries.map((entry) =>
    t(isFull(entry) ? 'cancellation_non_amount' : 'cancellation_limit_charge', {
      date: deadlineText(entry),
      charge: Math.floor(entry.charge ?? 0),
    }),
  )
  const date = deadlineText(first)
  if (!isAhead(first)) {
    return isFull(first)
      ? { type: 'non_charge', title: t('NonRefundable'), text: t('cancellation_non_charge', { date }) }
      : { type: 'limit_charge', title: '限时收费取消', text: charges.join('\n') }
  }
  const text = [t('cancellation_limit_free', { date }), ...charges].join('\n')
  // Only `date` is compared, so an entry that has just a `dateTime` ends up as `limit_free`.
  return first.date === checkInDate
    ? { type: 'checkin_free', title: '入住前免费取消', text }
    : { type: 'limit_free', title: '限时免费取消', text }
}
