/*
 * Describes a coupon in one line: where it is valid, from which purchase on, and, for a limited
 * discount, the most it takes off. The scope of a flight coupon depends on its territory
 * constraints.
 */
import { t } from '@hotel/plugins/i18n'
import type { Coupon } from '@hotel/services/hotel-data'
import { amountOf, recordsOf } from '@hotel/services/hotel-data/booking-readers'

/**
 * The number of values decides first: two, whatever they are, mean flights in general, and only a
 * single one is looked at. An empty list gives no key.
 */
function territoryKey(values: unknown) {
  if (!Array.isArray(values)) return undefined
  if (values.length === 2) return 'coupon_business_type_flight'
  if (values.length !== 1) return undefined
  return values[0] === 'INTERNATIONAL'
    ? 'coupon_business_type_international_flight'
    : 'coupon_business_type_specified_flight'
}

function scopeKey({ businessType, couponConstraints }: Coupon) {
  if (businessType === 'ANY') return 'coupon_business_type_any'
  if (businessType === 'HOTEL') return 'coupon_business_type_hotel'
  if (businessType !== 'FLIGHTS') return undefined
  return recordsOf(couponConstraints)
    .filter(({ constraintKey }) => constraintKey === 'TERRITORY_TYPE')
    .map(({ constraintValues }) => territoryKey(constraintValues))
    .findLast(Boolean)
}

export function couponDescription(coupon: Coupon) {
  // A minimum of 0 reads as no limit.
  const minimum = amountOf(coupon.minimalPurchase)
  return [
    t(scopeKey(coupon)),
    minimum ? t('coupon_purchase_least', { num: minimum }) : '无限制',
    ...(coupon.limitedDiscount
      ? [t('coupon_heighest_deduct', { num: amountOf(coupon.highestDiscountValue) })]
      : []),
  ].join(' | ')
}
