/*
 * Builds passengers, prices, coupons, insurances, baggage and trip legs with sensible defaults, so
 * that a test of the booking rules names only the fields it cares about. Passengers and prices go
 * through the app's own class and reader, while coupons, insurances and legs are partial objects
 * cast to their types. Ages follow from the birthdays and the fixed trip dates in `TIMES`.
 */
import { readPrice } from '@flight/services/booking/answers'
import type {
  BaggageInfo,
  Coupon,
  Insurance,
  TravelDocument,
  VerifiedPrice,
} from '@flight/services/booking/records'
import type { Step } from '@flight/services/localstorage'
import { SelectedPassenger } from '@flight/utils/class'

/** Small records for the rules of the booking form. The trip leaves on 10 May 2031 and comes back on the 20th. */

export const TIMES = { firstTripTime: '2031/05/10 09:00', lastTripTime: '2031/05/20 09:00' }

/**
 * The default birthday makes an adult, aged 41 when the trip leaves.
 */
export function traveller(guid: string, birthday = '1990-01-31', document: Partial<TravelDocument> = {}) {
  const passport = { category: 'PP', number: `E-${guid}`, issueAt: 'CN', expiredAt: '2040-01-01' } as const
  // `document` is spread last, so it can replace any field, even the guid. The result serves both
  // as the current credential and as the sole entry of the list.
  const credential = { guid: `D-${guid}`, issueDate: '2030-01-02', ...passport, ...document }
  return new SelectedPassenger({
    guid,
    birthday,
    familyName: 'LIN',
    givenName: guid.toUpperCase(),
    middleName: 'MAY',
    familyNameZh: '林',
    givenNameZh: '梅',
    gender: 'FEMALE',
    nationality: 'CN',
    credential,
    credentials: [credential],
    selected: true,
  })
}

/**
 * Seven years old during the whole trip.
 */
export const child = (guid: string) => traveller(guid, '2024-03-01')
/**
 * Eight months old at departure and still under one on the way back.
 */
export const infant = (guid: string) => traveller(guid, '2030-09-01')

export const verifiedPrice = (fields: Partial<VerifiedPrice> = {}) =>
  readPrice({ remainSeat: 9, symbol: '¥', currencyRate: 1, totalPrice: 1000, ...fields })!

/**
 * The cast hides missing fields: whatever is neither set here nor passed in is undefined at run
 * time.
 */
export const coupon = (couponId: string, fields: Partial<Coupon> = {}) =>
  ({
    couponId,
    couponAssignmentId: `A-${couponId}`,
    discountType: 'CASH_COUPON',
    discountValue: 50,
    ...fields,
  }) as Coupon

/**
 * The total isn't worked out from the price and the pieces. With only `pieces: 2` passed in,
 * `totalPrice` stays 30, so pass both.
 */
export const insurance = (insuranceType: string, fields: Partial<Insurance> = {}) =>
  ({
    insuranceType,
    insuranceCode: `code ${insuranceType}`,
    price: 30,
    totalPrice: 30,
    pieces: 1,
    ...fields,
  }) as Insurance

/** One flight's options, each as its weight and its fee. */
export const baggageInfo = (supplier: string, ...options: [weight: number, fee: number][]): BaggageInfo => ({
  subOrderId: supplier,
  flightNo: 'CA303',
  baggageType: 'ALL',
  langCities: ['北京-新加坡'],
  cities: ['BJS-SIN'],
  baggageOptions: options.map(([weight, fee]) => ({
    subOrderId: supplier,
    code: `${supplier}-${weight}`,
    pieces: 1,
    weight,
    fee,
    selected: false,
  })),
})

/** A leg on this day with these flights, and a stop between any two of them. */
export const step = (date: string, ...flightNos: string[]) =>
  ({
    departCity: '北京',
    arrivalCity: '新加坡',
    date,
    selectedItem: {
      departTime: `${date} 09:00`,
      segments: flightNos.flatMap((flightNo, index) => [
        ...(index ? [{ type: 'stop' }] : []),
        { type: 'flight', flightNo, startTime: `${date} ${10 + index}:00`, cabinType: 'Economy' },
      ]),
    },
  }) as Step
