/*
 * Pins the arithmetic of a booking's price: the table runs `couponDeduction` into `payment` as one
 * chain, so a wrong deduction shows up as a wrong amount to pay.
 */
import type { Coupon } from '@hotel/services/hotel-data'
import { expect, it } from 'vitest'
import { couponDeduction, payment, pointsText } from './amounts'

const cash = (discountValue: number): Coupon => ({
  couponId: 'c',
  discountType: 'CASH_COUPON',
  discountValue,
})
/**
 * The percentage is in tenths still to pay: 8.5 of 1000 deducts 150, which a ceiling of 100 cuts
 * to 100. A ceiling of 0 sets no limit.
 */
const share = (discountPercentage: number, highestDiscountValue = 0): Coupon => ({
  couponId: 'p',
  discountType: 'PERCENTAGE_COUPON',
  discountPercentage,
  highestDiscountValue,
})

it.each([
  [500, cash(50.8), 0, 450, 0],
  [500, cash(50.8), 1000, 1, 449],
  [500, cash(600), 20, 1, 0],
  [1000, share(8.5, 100), 0, 900, 0],
  [1000, share(8.5), 0, 850, 0],
  [800, share(8.8), 0, 704, 0],
  [800, share(0, 300), 0, 500, 0],
  [800, { ...share(0), discountPercentage: undefined }, 0, 800, 0],
  [300.6, null, 20, 280.6, 20],
  [50.3, null, 100, 1, 49.3],
  [50.6, cash(50), 20, 0.6, 0],
  [500, { couponId: 'of no known type' }, 0, 500, 0],
])('%d with the coupon %j and cashback of %d leaves %d', (price, coupon, cashback, toPay, cashbackUsed) => {
  expect(payment(price, couponDeduction(coupon, price), cashback)).toEqual({ toPay, cashbackUsed })
})

// 0.29 * 100 is 28.999999999999996, which would be cut to 0.28 without the rounding that comes
// first.
it('cuts points after two decimals, whatever their binary form', () => {
  expect([12, 12.345, 0.29].map(pointsText)).toEqual(['12.0', '12.34', '0.29'])
})
