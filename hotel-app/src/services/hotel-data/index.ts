import { bookingOperations } from './booking'
import { lastSearch } from './last-search'
import { localRecords } from './local'
import { searchOperations } from './search'

export type * from './booking-records'
export type * from './detail-records'
export * from './list-records'
export type * from './rate-records'
export type * from './records'
export { isExpiredLogin } from './request'
export { extraOtaCodes } from './search'
export {
  BASESETTING_INIT,
  FILTER_INIT,
  FORMDATA_INIT,
  occupancyOf,
  promotedSearch,
  readRecord,
  readSearchForm,
  readStay,
  ROOM_INIT,
  stayBetween,
} from './search-form'

/** Everything that the hotel screens store, and everything that they ask the gateway. */
export const hotelData = { ...localRecords, ...lastSearch, ...searchOperations, ...bookingOperations }
