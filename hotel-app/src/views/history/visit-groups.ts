import type { HotelSummary, Visit } from '@hotel/services/hotel-data'
import { DAY_MILLISECONDS } from '@hotel/utils/dateTool'

export interface VisitGroup {
  label: string
  hotels: HotelSummary[]
}

const LABELS = ['今天', '昨天', '两天前', '一周前'] as const

/** Days are periods of 24 hours. A time in the future, or none, counts as long ago. */
function labelOf({ date }: Visit, now: number) {
  const days = Math.floor((now - date) / DAY_MILLISECONDS)
  return days >= 0 && days < 7 ? LABELS[Math.min(days, 2)] : LABELS[3]
}

export const groupVisits = (visits: Visit[], now = Date.now()): VisitGroup[] =>
  LABELS.map((label) => ({
    label,
    hotels: visits.filter((visit) => labelOf(visit, now) === label).map(({ hotel }) => hotel),
  })).filter(({ hotels }) => hotels.length)
