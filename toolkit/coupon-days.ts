import { fillDatePattern } from './dates'

interface Validity {
  effectiveDate?: string | null
  effectiveEnd?: string | null
}

const ZONELESS_TIME = /^(\d{4}-\d\d-\d\d)[ T][\d:.]+$/

/** The day in UTC; a time without a zone names its day itself. */
function dayText(date: string | null | undefined) {
  const instant = new Date(typeof date === 'string' ? date.replace(ZONELESS_TIME, '$1') : (date ?? NaN))
  return Number.isNaN(instant.getTime()) ? '' : fillDatePattern(instant, 'yyyy.M.d')
}

/** The first and the last day of a coupon, such as "2030.1.5-2030.3.31". */
export const couponValidity = ({ effectiveDate, effectiveEnd }: Validity) =>
  [effectiveDate, effectiveEnd].map(dayText).join('-')
