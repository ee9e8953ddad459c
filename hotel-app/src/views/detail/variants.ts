import {
  extraOtaCodes,
  type HotelDetail,
  type RatePlanFilter,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { nightsBetween } from '@hotel/utils/dateTool'
import { withAddressAndClass, withNoticeFeesAndArea } from '@hotel/utils/hotel-facts'
import { filterChips } from '@hotel/utils/rate-filter'
import type { ShapingRules } from '@hotel/utils/rate-shaping'
import { getDetailFormData, getFormData, type DetailVisit } from './visit'

/** What the two detail screens do differently. */
export interface DetailVariant extends ShapingRules {
  findVisit(lastSearch: SearchForm): DetailVisit
  completeFacts(hotel: HotelDetail): HotelDetail
  /** The suffix of the message for "no rooms". */
  errorType(form: SearchForm, filter: RatePlanFilter): string
  /** The supplier as the booking form is told it. */
  bookedSupplier(otaCode: string): string
  extraOtaCodes: string[]
  /** It belongs to a search: it stores the search at once, reports it, and tells the list its lowest price. */
  followsSearch: boolean
  /** What the description screen finds stored: the hotel's special notice, or the notes that come with the rates. */
  storedNotes: 'notice' | 'check-in'
  /** Every refusal shows while the poll goes on; otherwise only the failures of its last requests count. */
  showsEarlyFailures: boolean
  /** A tap on a chip of "no rooms" removes its filter; otherwise it marks it for a confirmation. */
  removesFiltersAtOnce: boolean
  /** The wait sign of the rates follows a refresh, too. */
  refreshEndsFirstLoading: boolean
  filterEmptiesList: boolean
  reloadsFactsWithDates: boolean
  reportsPageEnd: boolean
  pausesSwipeBack: boolean
  /** Milliseconds from "don't tell me again" until the strip for flyers is gone. */
  xsellDelay: number
}

const LONG_STAY = 10

const isLongStay = (form: SearchForm) => nightsBetween(form.checkInDate, form.checkOutDate) >= LONG_STAY

export const mainDetail: DetailVariant = {
  findVisit: getDetailFormData,
  completeFacts: withNoticeFeesAndArea,
  errorType(form, filter) {
    if (filterChips(filter).length) return '_filter_limit'
    if (isLongStay(form)) return '_days_limit'
    if (form.adult + form.child > 3) return '_person_limit'
    return form.room === 1 ? '_rooms_limit' : ''
  },
  bookedSupplier: (otaCode) => otaCode,
  extraOtaCodes,
  MAX_RATE_PRICE: Infinity,
  showsSoldOutSuppliers: false,
  followsSearch: true,
  storedNotes: 'notice',
  showsEarlyFailures: false,
  removesFiltersAtOnce: false,
  refreshEndsFirstLoading: true,
  filterEmptiesList: true,
  reloadsFactsWithDates: false,
  reportsPageEnd: false,
  pausesSwipeBack: true,
  xsellDelay: 0,
}

/** For the host's promotion pages. */
export const alternateDetail: DetailVariant = {
  findVisit: getFormData,
  completeFacts: withAddressAndClass,
  errorType(form) {
    if (isLongStay(form)) return '_days_limit'
    if (form.room >= 4) return '_rooms_limit'
    return form.adult + form.child >= 5 ? '_person_limit' : ''
  },
  bookedSupplier: (otaCode) => (otaCode === 'rerav' ? 'dida' : otaCode),
  extraOtaCodes: ['agoda', 'ctrip-domestic'],
  MAX_RATE_PRICE: 99_999,
  showsSoldOutSuppliers: true,
  followsSearch: false,
  storedNotes: 'check-in',
  showsEarlyFailures: true,
  removesFiltersAtOnce: true,
  refreshEndsFirstLoading: false,
  filterEmptiesList: false,
  reloadsFactsWithDates: true,
  reportsPageEnd: true,
  pausesSwipeBack: false,
  xsellDelay: 100,
}
