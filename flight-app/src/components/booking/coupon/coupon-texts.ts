/*
 * Puts a coupon's value and conditions into words for the current locale, which is read at each
 * call. `couponConditions` joins the scope, the least purchase and, for a limited discount, its
 * ceiling.
 */
import { i18n, t } from '@flight/plugins/i18n'
import type { Coupon } from '@flight/services/booking/records'
import { recordsOf } from '@flight/utils/records'

/**
 * Converting back to a number drops idle zeros: 12.50 becomes `12.5`. What isn't a finite number
 * gives an empty text.
 */
const rounded = (amount: number, decimals: number) =>
  Number.isFinite(amount) ? String(Number(amount.toFixed(decimals))) : ''

export const cashValue = ({ discountValue }: Partial<Coupon>) => rounded(Number(discountValue), 2)

/** Chinese tells how many tenths are left to pay, English how many percent are taken off. */
export const percentageValue = ({ discountPercentage }: Partial<Coupon>) =>
  i18n.locale === 'ZH' ? `${discountPercentage ?? ''}` : rounded((10 - Number(discountPercentage)) * 10, 1)

function scopeKey({ businessType, couponConstraints }: Partial<Coupon>) {
  if (businessType === 'ANY') return 'coupon_business_type_any'
  if (businessType === 'HOTEL') return 'coupon_business_type_hotel'
  if (businessType !== 'FLIGHTS') return ''
  // If several constraints name territories, the last one counts.
  const territories =
    recordsOf(couponConstraints).findLast(({ constraintKey }) => constraintKey === 'TERRITORY_TYPE')
      ?.constraintValues ?? []
  // Two entries mean flights of both kinds, judged by their number alone. A single one is compared
  // with `INTERNATIONAL`, and none or more than two give no scope.
  if (territories.length === 2) return 'coupon_business_type_flight'
  if (territories.length !== 1) return ''
  return territories[0] === 'INTERNATIONAL'
    ? 'coupon_business_type_international_flight'
    : 'coupon_business_type_specified_flight'
}

function purchaseLimit({ minimalPurchase }: Partial<Coupon>) {
  // A missing, zero or unreadable amount counts as no limit.
  if (Number(minimalPurchase)) return t('coupon_purchase_least', { num: minimalPurchase })
  return i18n.locale === 'ZH' ? '无限制' : 'No limits'
}

export function couponConditions(coupon: Partial<Coupon>) {
  const ceiling = coupon.limitedDiscount
    ? [t('coupon_heighest_deduct', { num: coupon.highestDiscountValue })]
    : []
  return [t(scopeKey(coupon)), purchaseLimit(coupon), ...ceiling].join(' | ')
}
