import { getMonthData } from '@flight/utils/tools/datepicker'

const MONTHS = 12

/** The months from the present one on, for as long as no prices are known. */
export function getLocalCalendar() {
  const now = new Date()
  return Array.from({ length: MONTHS }, (_, index) =>
    getMonthData(now.getFullYear(), now.getMonth() + 1 + index),
  )
}
