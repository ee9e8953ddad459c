import type { FlightOrder, Order } from '@flight/services/order/records'
import { expect, it } from 'vitest'
import { policyText, summaryText } from './insurance-status'
import { bookingReferences, fareRules, priceRows } from './order-rules'

const order = (fields: object, flights: object = {}) =>
  ({
    couponDiscount: '0.00',
    cashBackUsed: '0',
    discount: '0.00',
    majorProduct: { totalFare: 1280, totalTax: 35, totalBaggageFee: '0.00', ...flights },
    ...fields,
  }) as Order
const insured = (summaryStatus: string) => ({ minorProducts: { insurances: { summaryStatus } } })

it.each([
  [order({}, { totalTax: 0 }), 'price taxInclusive'],
  [order({}, { totalTax: '0' }), 'price tax'],
  [order({}, { totalBaggageFee: 0 }), 'price tax'],
  [order({}, { totalBaggageFee: '150.00' }), 'price tax baggage'],
  [order(insured('INSURED')), 'price tax insurances'],
  [order(insured('REFUNDED')), 'price tax'],
  [order({ discount: '15.00' }), 'price tax discount'],
  [order({ discount: '20.00', couponDiscount: '20.00' }), 'price tax couponDiscount'],
  [order({ discount: '20.00', cashBackUsed: '0.00' }), 'price tax cashBackUsed'],
])('lists the prices of order %#', (order, labels) => {
  const keys = priceRows(order).flatMap(({ label }) => label)
  expect(keys.join(' ').replaceAll('order_details_', '')).toBe(labels)
})

it('joins the booking references that there are', () => {
  const supplierOrderDetails = [{ pnr: 'ABC123' }, {}, { pnr: 'XYZ789' }]
  expect(bookingReferences({ supplierOrderDetails } as FlightOrder)).toBe('ABC123, XYZ789')
  expect(bookingReferences({} as FlightOrder)).toBe('')
})

it.each([
  [false, ['home'], ['abroad']],
  [true, ['home'], { rules: ['home'] }],
  [true, undefined, { rules: ['supplier'] }],
])('picks the rules: domestic %s, with %j', (domestic, rules, picked) => {
  const flights = {
    internationalRule: { domestic, rules: ['abroad'] },
    domesticRule: { rules },
    supplierRule: { rules: ['supplier'] },
  }
  expect(fareRules(flights as FlightOrder)).toEqual(picked)
})

it('names the states of insurances where there are words for them', () => {
  expect(['INSURED', 'NONE', 'AUDIT_FAIL'].map((status) => summaryText(status, '?'))).toEqual([
    '已出保',
    '?',
    '',
  ])
  const texts = ['INSURED', 'NULL', 'ODD', undefined].map((orderStatus) =>
    policyText({ proposalNo: 'P1', orderStatus }),
  )
  expect(texts).toEqual(['P1(已出保)', 'P1', 'P1', 'P1'])
})
