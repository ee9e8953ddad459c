/*
 * Gives each record that the booking's screens pass among themselves its own accessors, made by
 * `handOverRecord` from a key in `storageName`. No shape is passed along, so the type arguments
 * hold only as far as the writers keep to them. A new record needs a key and a type here, and its
 * readers must expect that nothing is stored.
 */
import { handOverRecord } from '@toolkit/stored-record'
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
  /**
   * Belongs to this record, so `setStepList` does not refresh it; the whole detail has to be
   * stored again.
   */
  stepList: Step[]
}

/** Counts what came of a recommended flight. It goes to the event log as the host gave it. */
export type AiPick = Record<string, unknown>

export const {
  set: setBookingItems,
  get: getBookingItems,
  remove: removeBookingItems,
} = handOverRecord<Offer[]>(storageName.BOOKINGITEMS)

export const {
  set: setBookingItem,
  get: getBookingItem,
  remove: removeBookingItem,
  holds: holdsBookingItem,
} = handOverRecord<Offer>(storageName.BOOKINGITEM)

/**
 * When a new id finds no room in the storage, the old one is dropped too, so a reader finds
 * nothing instead of an earlier product.
 */
export const { set: setProductId, get: getProductId } = handOverRecord<string>(storageName.PRODUCTID)

export const {
  set: setNotification,
  get: getNotification,
  remove: removeNotification,
} = handOverRecord<TicketNotice[]>(storageName.TICKETNOTIFICATION)

/**
 * The fields are `unknown`, so a reader has to narrow each one before using it.
 */
export const {
  set: setTempAiPickData,
  get: getTempAiPickData,
  remove: removeTempAiPickData,
} = handOverRecord<AiPick>(storageName.TEMPAIPICKDATA)

/**
 * Readers get the `Answer` around the form, not the bare form. The price verification and the
 * coupon list below are kept the same way.
 */
export const {
  set: setGenerateForm,
  get: getGenerateForm,
  remove: removeGenerateForm,
} = handOverRecord<Answer<BookingForm>>(storageName.GENERATEFORM)

export const {
  set: setPriceVerification,
  get: getPriceVerification,
  remove: removePriceVerification,
} = handOverRecord<Answer<VerifiedPrice>>(storageName.PRICEVERIFICATION)

export const {
  set: setFlightsCouponlist,
  get: getFlightsCouponlist,
  remove: removeFlightsCouponlist,
} = handOverRecord<Answer<Coupons>>(storageName.FLIGHTSCOUPONLIST)

export const {
  set: setBookDetailQueryData,
  get: getBookDetailQueryData,
  remove: removeBookDetailQueryData,
} = handOverRecord<BookingDetail>(storageName.BOOKDETAILQUERYDATA)

/** No screen writes this one, so it may hold anything. */
export const { get: getRuleList } = handOverRecord<unknown>(storageName.RULELIST)
