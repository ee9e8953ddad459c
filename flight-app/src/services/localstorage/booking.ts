import { storedRecord } from '@toolkit/stored-record'
import type { BookingForm, Coupons, VerifiedPrice } from '../booking/records'
import type { Answer } from '../common/services'
import type { ItineraryComment, Offer, TicketNotice } from '../flight/records'
import { storageName } from './keys'
import type { Step } from './steps'

export interface BookingDetail {
  comments: ItineraryComment[]
  detailNotification: TicketNotice[]
  /** All times are Chinese times, which needs no note. */
  isBelongChina: boolean
  stepList: Step[]
}

/** Counts what came of a recommended flight. It goes to the event log as the host gave it. */
export type AiPick = Record<string, unknown>

export const {
  set: setBookingItems,
  get: getBookingItems,
  remove: removeBookingItems,
} = storedRecord<Offer[]>(storageName.BOOKINGITEMS)

export const {
  set: setBookingItem,
  get: getBookingItem,
  remove: removeBookingItem,
} = storedRecord<Offer>(storageName.BOOKINGITEM)

export const { set: setProductId, get: getProductId } = storedRecord<string>(storageName.PRODUCTID)

export const {
  set: setNotification,
  get: getNotification,
  remove: removeNotification,
} = storedRecord<TicketNotice[]>(storageName.TICKETNOTIFICATION)

export const {
  set: setTempAiPickData,
  get: getTempAiPickData,
  remove: removeTempAiPickData,
} = storedRecord<AiPick>(storageName.TEMPAIPICKDATA)

export const {
  set: setGenerateForm,
  get: getGenerateForm,
  remove: removeGenerateForm,
} = storedRecord<Answer<BookingForm>>(storageName.GENERATEFORM)

export const {
  set: setPriceVerification,
  get: getPriceVerification,
  remove: removePriceVerification,
} = storedRecord<Answer<VerifiedPrice>>(storageName.PRICEVERIFICATION)

export const {
  set: setFlightsCouponlist,
  get: getFlightsCouponlist,
  remove: removeFlightsCouponlist,
} = storedRecord<Answer<Coupons>>(storageName.FLIGHTSCOUPONLIST)

export const {
  set: setBookDetailQueryData,
  get: getBookDetailQueryData,
  remove: removeBookDetailQueryData,
} = storedRecord<BookingDetail>(storageName.BOOKDETAILQUERYDATA)

/** No screen writes this one, so it may hold anything. */
export const { get: getRuleList } = storedRecord<unknown>(storageName.RULELIST)
