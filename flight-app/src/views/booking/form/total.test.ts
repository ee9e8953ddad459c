/*
 * Checks how the amount to pay is built up and how it is then worded. `bill` runs `billOf` on a
 * plain purchase of 1000 yuan for one passenger, and a case overrides only what it is about. The
 * detail rows draw on two inputs, the verified price for the fares and a bill for the extras and
 * deductions. The last tables feed totals, passenger counts and price rises straight to the text
 * functions, which need no bill.
 */
import { describe, expect, it } from 'vitest'
import { coupon, verifiedPrice } from '../../../../../tests/support/booking-records'
import { priceRows } from './price-detail'
import { convertedTotal, mixText, priceRiseText } from './price-texts'
import { billOf, type ChosenParcel, type Purchase } from './total'

const bill = (purchase: Partial<Purchase>) =>
  billOf({ tickets: 1000, baggage: 0, insurance: 0, parcels: [], passengerCount: 1, ...purchase })

/**
 * The percentage counts the tenths that are still to be paid, so 9 takes off a tenth and 9.9 a
 * hundredth.
 */
const percent = (discountPercentage: number, more = {}) =>
  coupon('P', { discountType: 'PERCENTAGE_COUPON', discountPercentage, ...more })

const parcel = (type: string, salePrice: number, selected = true) =>
  ({ type, salePrice, selected }) as ChosenParcel

const mix = (adultCount: number, childCount = 0, infantCount = 0) => ({ adultCount, childCount, infantCount })

// The expected objects name only the fields that matter to a case. With 9.9 the share is 1000 x
// (10 - 9.9) / 10, which binary fractions put just below 10, and cutting it without rounding first
// would give 9. With 30.5 yuan and a large balance 29.5 could be spent, so 29 is, and 1.5 remains.
it.each<[string, Partial<Purchase>, object]>([
  ['a share is cut to whole yuan', { tickets: 123.45, coupon: percent(9) }, { discount: 12, total: 111.45 }],
  ['a share is not cut below its value', { coupon: percent(9.9) }, { discount: 10, total: 990 }],
  ['a share includes the baggage', { baggage: 200, coupon: percent(9) }, { discount: 120, total: 1080 }],
  [
    'a share has its cap',
    { tickets: 123.45, coupon: percent(9, { limitedDiscount: true, highestDiscountValue: 10 }) },
    { discount: 10, total: 113.45 },
  ],
  ['a share without a cap has none', { coupon: percent(9, { highestDiscountValue: 10 }) }, { discount: 100 }],
  [
    'a coupon leaves a yuan and the extras',
    { tickets: 30, insurance: 30, coupon: coupon('C') },
    { discount: 50, total: 31 },
  ],
  ['a small balance is spent whole', { cashbackBalance: 86.5 }, { cashback: 86.5, total: 913.5 }],
  ['a large one in whole yuan', { tickets: 30.5, cashbackBalance: 100 }, { cashback: 29, total: 1.5 }],
  ['nothing is spent on the last yuan', { tickets: 1.5, cashbackBalance: 100 }, { cashback: 0, total: 1.5 }],
  [
    'cashback comes after the coupon',
    { tickets: 100, coupon: coupon('C'), cashbackBalance: 80 },
    { cashback: 49, total: 1 },
  ],
  [
    'lounges count for each passenger, packs once',
    { passengerCount: 3, parcels: [parcel('LOUNGE', 88), parcel('COUPON', 9.9), parcel('COUPON', 5, false)] },
    { lounges: 264, couponPacks: 9.9, total: 1273.9 },
  ],
  ['cents add up exactly', { tickets: 0.1, receiptTax: 0.2, postage: 19.99 }, { total: 20.29 }],
])('%s', (_, purchase, expected) => {
  expect(bill(purchase)).toMatchObject(expected)
})

describe('the price detail', () => {
  const lines = (price: object, counts = mix(2, 1), purchase = {}) =>
    priceRows(verifiedPrice(price), counts, bill(purchase)).map(
      ({ label, who, amount, isDeducted }) =>
        `${label}${who ? ` (${who})` : ''} ${isDeducted ? -amount : amount}`,
    )
  // The totals cover the whole party: 2 x 500 + 300.1 + 100.2 makes the fare of 1400.3, and the
  // infant's 10 leaves 140 of the tax to the adults.
  const abroad = {
    price: 500,
    totalFare: 1400.3,
    totalTax: 150,
    childPrice: 300.1,
    infantPrice: 100.2,
    infantTax: 10,
  }

  it('adds up to the total, with rows for each age', () => {
    expect(lines(abroad, mix(2, 1, 1))).toEqual([
      '票价 (成人 x 2) 1000',
      '机票税费 (成人 x 2) 140',
      '票价(含税) (儿童 x 1) 300.1',
      '票价 (婴儿 x 1) 100.2',
      '机票税费 (婴儿 x 1) 10',
    ])
    expect(lines(abroad, mix(2))).toEqual(['票价 1400.3', '机票税费 150'])
    expect(lines({ ...abroad, price: 0, totalTax: 0 })).toEqual(['票价(含税) 1400.3'])
    // Three children at 40.1 use up the tax of 120.3, so nothing is left for the adults and their
    // row must carry the label with tax included, whatever binary fractions leave over.
    const [adultFare] = lines({ ...abroad, totalTax: 120.3, childTax: 40.1 }, mix(2, 3))
    expect(adultFare).toBe('票价(含税) (成人 x 2) 500')
  })

  it('shows how a domestic fare comes about', () => {
    const price = verifiedPrice({
      domestic: true,
      price: 400,
      civilAviationDevelopment: 50,
      fuelSurcharge: 20,
    })
    expect(priceRows(price, mix(2, 0, 1), bill({}))).toEqual([
      { label: '机票+机建+燃油', amount: 1000, shares: [{ amounts: [400, 50, 20], who: ' x 2成人' }] },
    ])
  })

  it('lists the extras, then what is taken off', () => {
    const purchase = {
      receiptTax: 6.5,
      postage: 10,
      baggage: 100,
      insurance: 30,
      coupon: coupon('C'),
      cashbackBalance: 20,
    }
    expect(lines({ totalFare: 1000 }, mix(1), purchase).slice(1)).toEqual([
      '报销凭证税费 6.5',
      '快递费 10',
      '行李费 100',
      '保险费 30',
      '优惠 -50',
      '返现抵扣 -20',
    ])
  })
})

// Longer texts get a smaller size, and the longest also loses the space after the symbol. A total
// of 0 still shows as 1.00.
it.each([
  [19.99, 1, { text: 'Rp 19.99', size: 40 }],
  [0, 2000, { text: 'Rp 1.00', size: 40 }],
  [1234.5, 2000, { text: 'Rp 2,469,000.00', size: 30 }],
  [1234500, 2000, { text: 'Rp2,469,000,000.00', size: 28, isCut: true }],
])('converts %d at %d', (total, currencyRate, expected) => {
  expect(convertedTotal(total, { symbol: 'Rp', currencyRate })).toMatchObject(expected)
})

it('counts the passengers under the total', () => {
  expect([mix(2, 1, 1), mix(0)].map(mixText)).toEqual([' , 2成人 , 1儿童 , 1婴儿', ' , 1成人'])
})

// Rises are converted per person, 50 x 0.5 = 25.00. A child's rise counts only with a child in the
// party, and a fall gives no text.
it.each([
  [50, 30, mix(1), /^[^儿]*成人票价上升了\n¥ 25.00\/人，最新总价为¥ 500.00[^儿]*$/],
  [50, 30, mix(1, 1), /成人票价上升了\n¥ 25.00\/人，儿童票价上升了¥ 15.00/],
  [0, 30, mix(1, 1), /航班儿童票价上升了\n¥ 15.00/],
  [-20, 0, mix(1), /^$/],
  [0, 30, mix(1), /^$/],
  [0, 30, mix(1, 0, 1), /^$/],
])('tells a rise of %d and %d', (adtPriceChangedAmount, chdPriceChangedAmount, counts, expected) => {
  const price = verifiedPrice({ adtPriceChangedAmount, chdPriceChangedAmount, currencyRate: 0.5 })
  expect(priceRiseText(price, counts, counts.childCount > 0) ?? '').toMatch(expected)
})
