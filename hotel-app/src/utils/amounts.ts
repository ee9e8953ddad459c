import type { Coupon } from '@hotel/services/hotel-data'
import { amountOf } from '@hotel/services/hotel-data/booking-readers'
import { textOf } from '@toolkit/shapes'

const LEAST_TO_PAY = 1

/** 800 less 88 percent of it is 95.99999999999989, which must not be cut to 95. */
const cleaned = (amount: number) => Number(amount.toFixed(6))

export function couponDeduction(coupon: Coupon | null, price: number) {
  if (coupon?.discountType === 'CASH_COUPON') return amountOf(coupon.discountValue)
  const tenthsToPay = parseFloat(textOf(coupon?.discountPercentage))
  if (coupon?.discountType !== 'PERCENTAGE_COUPON' || Number.isNaN(tenthsToPay)) return 0
  const deduction = cleaned(price - (price * tenthsToPay) / 10)
  const ceiling = amountOf(coupon.highestDiscountValue)
  return ceiling > 0 ? Math.min(deduction, ceiling) : deduction
}

/** The coupon counts first and in whole yuan, then as much of the cashback as leaves one yuan to pay. */
export function payment(price: number, couponPrice: number, cashback: number) {
  const rest = cleaned(price - Math.floor(couponPrice))
  if (rest <= 0) return { toPay: LEAST_TO_PAY, cashbackUsed: 0 }
  const cashbackUsed = Math.max(0, Math.min(cashback, cleaned(rest - LEAST_TO_PAY)))
  return { toPay: cleaned(rest - cashbackUsed), cashbackUsed }
}

/** "12.0", "12.34" */
export const pointsText = (points: number) =>
  Number.isInteger(points) ? points.toFixed(1) : String(Math.floor(cleaned(points * 100)) / 100)
