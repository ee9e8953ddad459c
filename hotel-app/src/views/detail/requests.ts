/*
 * Turns the search form, the filter and a chosen rate into the plain objects that the screen
 * sends, and into a link for sharing. The result of rateRequest is used three times: it goes out
 * with a poll, checkRequest compares a freshly built one with the copy in the answer, and
 * statisticsRecord spreads it into a report. Nothing here keeps state.
 */
import { h5Host } from '@hotel/constants/constants'
import { LANGUAGE } from '@hotel/plugins/i18n'
import type { RatePlanFilter, RatePlanItem, RatePlans, SearchForm } from '@hotel/services/hotel-data'
import { ratesIn } from '@hotel/utils/rate-shaping'
import { getQueryStringByName as getQuery, withQuery } from '@toolkit/addresses'
import { isRecord } from '@toolkit/shapes'

export interface ChosenRate extends Pick<RatePlanItem, 'rateCode' | 'otaCode' | 'cashback' | 'couponId'> {
  roomName: string
}

export type RateRequest = ReturnType<typeof rateRequest>

/**
 * The ages ['<1', '7'] become '0,7' in the requests and '0-7' in a shared link.
 */
const agesOf = ({ childAge }: SearchForm) => childAge.map((age) => (age === '<1' ? '0' : age))

export function rateRequest(
  hotelId: string,
  form: SearchForm,
  filter: RatePlanFilter,
  extraOtaCodes: string[],
) {
  const { breakfast, bedType, price, cancelable, bookable } = filter
  // A choice that is off leaves a falsy value, which the filter drops. The order is fixed because
  // checkRequest compares the joined text.
  const discount = [filter.discountDiscount && 'discount', filter.discountCashback && 'cashback'].filter(
    Boolean,
  )
  return {
    newVersion: true,
    hotelId,
    checkInDate: form.checkInDate,
    checkOutDate: form.checkOutDate,
    adult: form.adult,
    children: form.child,
    childrenAge: agesOf(form).join(),
    roomCount: form.room,
    extraOtaCodes,
    lan: LANGUAGE,
    filter: { breakfast, bedType, price, cancelable, bookable, discount },
  }
}

/**
 * Only the fields in these two lists and the discounts decide whether an answer still fits. A new
 * field that changes the rates has to be added here, or answers to the old value pass.
 */
const STAY_FIELDS = ['checkInDate', 'checkOutDate', 'adult', 'children', 'roomCount', 'childrenAge'] as const
const CHOICE_FIELDS = ['price', 'bedType', 'breakfast', 'cancelable'] as const

/** The gateway may write an empty field as null, or leave it out. */
const isSame = (echoed: unknown, asked: unknown) => echoed === asked || (!echoed && !asked)

/** Whether the request that an answer repeats is what the screen would ask now. */
export function checkRequest(echo: unknown, current: RateRequest) {
  if (!isRecord(echo)) return false
  const filter = isRecord(echo.filter) ? echo.filter : {}
  // An echoed list and a comma-separated text both match, since String(['discount', 'cashback'])
  // gives 'discount,cashback'. A missing discount becomes '', which equals an empty list joined.
  return (
    STAY_FIELDS.every((field) => isSame(echo[field], current[field])) &&
    CHOICE_FIELDS.every((field) => isSame(filter[field], current.filter[field])) &&
    String(filter.discount ?? '') === current.filter.discount.join()
  )
}

export function statisticsRecord(request: RateRequest, rateplans: RatePlans, code: number | undefined) {
  const data = Object.values(rateplans)
    .flatMap(ratesIn)
    .map(({ bedType, breakfastType, cancellation, otaCode, rateCode, rateName, totalAmount }) => ({
      bedType,
      breakfastType,
      cancellation,
      supplier: otaCode,
      rateCode,
      rateName,
      totalAmount,
    }))
  // Without a price in the page's address, neither the price nor its supplier is reported.
  const refPrice = getQuery('price')
  const reference = refPrice ? { supplier: getQuery('hotelOtaCode'), refPrice } : {}
  return { ...request, topic: 'hotel-detail', data, code, ...reference }
}

/**
 * The occupancy of the form is repeated per room: 2 rooms with 2 adults give roomNum 1 and 2, each
 * with 2 adults.
 */
export const verificationRequest = (hotelId: string, form: SearchForm, rate: ChosenRate) => ({
  cityId: form.city.code,
  cashback: rate.cashback,
  hotelId,
  checkInDate: form.checkInDate,
  checkOutDate: form.checkOutDate,
  roomCount: form.room,
  occupancyDetails: Array.from({ length: form.room }, (_, index) => ({
    roomNum: index + 1,
    adult: form.adult,
    children: form.child,
    childrenAge: agesOf(form).join(),
  })),
  nationality: 'CN',
  rateCode: rate.rateCode,
  comboCode: 'HOTEL-DEFAULT',
  otaCode: rate.otaCode,
  currency: 'CNY',
  lang: LANGUAGE,
})

export const shareLink = (hotelId: string, form: SearchForm) =>
  withQuery(`${h5Host}/?#/hotel/detail`, {
    cityId: form.city.code,
    international: form.city.international,
    hotelId,
    checkin: form.checkInDate,
    checkout: form.checkOutDate,
    rn: form.room,
    an: form.adult,
    cn: form.child,
    ca: agesOf(form).join('-'),
  })
