import { TripTypeEnum } from '@flight/constants/enum_types_constant'
import { parseStored, type SearchCondition } from '@flight/services/localstorage'
import { addDateNoUTC } from '@flight/utils/tools/dateTool'

/** To the next day or to the one before. */
export type DayStep = 1 | -1

const DAY = 86_400_000

/** Flights can be searched for from today on, for a year. */
export function bookableDays(now = new Date()) {
  const inOneYear = new Date(now).setFullYear(now.getFullYear() + 1)
  return { first: addDateNoUTC(now, 0), last: addDateNoUTC(inOneYear, -1) }
}

/** The catalogue key of what speaks against the new date of a leg: legs may share a day, but they keep their order. */
export function orderObjection(
  { tripType, segments }: Pick<SearchCondition, 'tripType' | 'segments'>,
  stepNum: number,
  date: string,
  step: DayStep,
) {
  const neighbour = tripType === TripTypeEnum.MultiCity && segments[stepNum - 1 + step]
  if (!neighbour || !neighbour.date) return undefined
  if (step > 0) return date > neighbour.date ? `date_later_${stepNum + 1}` : undefined
  return date < neighbour.date ? `date_earlier_${stepNum - 1}` : undefined
}

/** How long a round trip takes, its first and its last day included. */
export const countDays = (from: string, to: string) =>
  Math.round((Date.parse(to) - Date.parse(from)) / DAY) + 1

/** What the host's date picker answers: JSON text on Android, a record elsewhere, and no dates without a choice. */
export function pickedDates(answer: unknown): string[] {
  const record = typeof answer === 'string' ? parseStored<unknown>(answer) : answer
  const dates = (record as { selectDate?: unknown } | null | undefined)?.selectDate
  return Array.isArray(dates) ? dates.filter((date) => /^\d{4}-\d\d-\d\d$/.test(date)) : []
}
