import type { FlightOrder, Order } from '@flight/services/order/records'
import { recordsOf } from '@flight/utils/records'

const CHANGE_WINDOW = 365 * 24 * 60 * 60 * 1000
const UNPAID_INSURANCE = ['CANCELLED', 'NONE', 'REFUNDED']

export interface PriceRow {
  /** Catalogue keys, shown one behind the other. */
  label: string[]
  amount: string | number | undefined
  isDeduction?: boolean
}

/** The gateway writes "none" differently for each amount: 0, "0" or "0.00". */
export function priceRows({ majorProduct, minorProducts, couponDiscount, cashBackUsed, discount }: Order) {
  const { totalFare, totalTax, totalBaggageFee } = majorProduct
  const insurances = minorProducts?.insurances
  const hasTax = totalTax !== 0
  const hasCoupon = couponDiscount !== '0.00'
  const hasCashback = cashBackUsed !== '0'
  const charge = (key: string, amount: PriceRow['amount']): PriceRow => ({ label: [key], amount })
  const deduction = (key: string, amount: string): PriceRow => ({ label: [key], amount, isDeduction: true })

  const rows: (PriceRow | false | undefined)[] = [
    { label: hasTax ? ['order_details_price'] : ['order_details_price', 'taxInclusive'], amount: totalFare },
    hasTax && charge('order_details_tax', totalTax),
    !['0.00', 0].includes(totalBaggageFee) && charge('order_details_baggage', totalBaggageFee),
    insurances &&
      !UNPAID_INSURANCE.includes(insurances.summaryStatus) &&
      charge('order_details_insurances', insurances.insuranceTotalPaymentFee),
    hasCoupon && deduction('order_details_couponDiscount', couponDiscount),
    hasCashback && deduction('order_details_cashBackUsed', cashBackUsed),
    discount !== '0.00' && !hasCoupon && !hasCashback && deduction('order_details_discount', discount),
  ]
  return rows.filter((row) => !!row)
}

export const bookingReferences = ({ supplierOrderDetails }: FlightOrder) =>
  recordsOf(supplierOrderDetails)
    .map(({ pnr }) => pnr)
    .filter(Boolean)
    .join(', ')

/** The rules page takes a list as well as a record. */
export function fareRules({ internationalRule, domesticRule, supplierRule }: FlightOrder) {
  if (!internationalRule?.domestic) return internationalRule?.rules
  return domesticRule?.rules ? domesticRule : supplierRule
}

export const isTooOldToChange = (orderDate: string) => Date.parse(orderDate) + CHANGE_WINDOW < Date.now()

export const earnsCashback = ({ expectedCashBack }: Pick<Order, 'expectedCashBack'>) =>
  !!Number(expectedCashBack)
