/*
 * Checks the coupon texts in Chinese and, for the percentage, in English.
 */
import { i18n } from '@flight/plugins/i18n'
import { expect, it, onTestFinished } from 'vitest'
import { couponConditions, percentageValue } from './coupon-texts'

/**
 * Each argument becomes a constraint of its own, which lets the second case show that the last one
 * decides.
 */
const forFlights = (...territories: string[][]) => ({
  businessType: 'FLIGHTS',
  couponConstraints: territories.map((constraintValues) => ({
    constraintKey: 'TERRITORY_TYPE',
    constraintValues,
  })),
})

// The last case has no territory, so its scope is empty and the text starts with the separator.
it.each([
  [forFlights(['DOMESTIC', 'INTERNATIONAL']), '仅机票可用 | 无限制'],
  [forFlights(['DOMESTIC'], ['INTERNATIONAL']), '仅国际机票可用 | 无限制'],
  [{ ...forFlights(['DOMESTIC']), minimalPurchase: 500 }, '指定机票可用 | 满500元即可用'],
  [{ businessType: 'FLIGHTS', limitedDiscount: true, highestDiscountValue: 80 }, ' | 无限制 | 最高优惠80元'],
])('tells the conditions of %j', (coupon, expected) => {
  expect(couponConditions(coupon)).toBe(expected)
})

// In floating point (10 - 8.8) * 10 falls just short of 12. The locale is shared, so it is set
// back even if the test fails.
it('tells in English what is taken off, without the noise of the sum', () => {
  i18n.locale = 'EN'
  onTestFinished(() => void (i18n.locale = 'ZH'))
  expect(percentageValue({ discountPercentage: 8.8 })).toBe('12')
})
