import type { City, PriceCalendarRequest, TripType } from '@flight/services/flight/records'
import { getYYYYMMDDFormat } from '@flight/utils/tools/dateTool'

/** What the calendar is opened with. Dates are "YYYY-MM-DD" or empty. */
export interface CalendarQuery {
  tripType: TripType
  /** The leg of a multi-city trip that gets its date, from 1; 0 for any other trip. */
  index: string | number
  depDate: string
  returnDate: string
  /** The dates of the second and the third leg. */
  sDate: string
  tDate: string
  /** The route whose prices show, that of the leg, as JSON texts of its cities. */
  depCity: string
  returnCity: string
  cabinType: string
  lang: string
}

export interface PriceCalendarTrip {
  depCity: City
  arrCity: City
  tripType: TripType
  seatClass: string
  /** "YYYY-MM-DD"; empty for the cheapest of all days. */
  depDate: string | null
  currency: string
  lang: string
}

/** The request for the prices of each day, as the flight home and the calendar both send it. */
export const priceCalendarRequest = ({
  depCity,
  arrCity,
  tripType,
  seatClass,
  depDate,
  currency,
  lang,
}: PriceCalendarTrip): PriceCalendarRequest => ({
  currency,
  from: depCity.c,
  to: arrCity.c,
  seatClass,
  isDirectOnly: false,
  tripType,
  fromType: depCity.t,
  toType: arrCity.t,
  current: getYYYYMMDDFormat(Date.now()),
  depDate: depDate && depDate.replaceAll('-', ''),
  showPrice: true,
  lang,
})
