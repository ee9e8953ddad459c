import { recordsOf, textsOf } from '@flight/utils/records'
import type { BookingForm, VerifiedPrice } from './records'

const AMOUNTS = [
  'remainSeat',
  'totalFare',
  'totalTax',
  'price',
  'civilAviationDevelopment',
  'fuelSurcharge',
  'childPrice',
  'childTax',
  'childCivilAviationDevelopment',
  'childFuelSurcharge',
  'infantPrice',
  'infantTax',
  'priceChangedAmount',
  'adtPriceChangedAmount',
  'chdPriceChangedAmount',
] as const

export const amountOf = (amount: unknown) => Number(amount) || 0

/** Nothing for an answer without a session, with which no booking can go on. */
export function readForm(answer: Partial<BookingForm> | undefined): BookingForm | undefined {
  const product = answer?.majorProduct
  if (!product?.sessionId) return undefined
  return {
    majorProduct: { ...product, supportCards: textsOf(product.supportCards) },
    minorProducts: { insurances: recordsOf(answer?.minorProducts?.insurances) },
  }
}

/** Nothing for an answer without seats or without a total. */
export function readPrice(answer: Partial<VerifiedPrice> | undefined): VerifiedPrice | undefined {
  const totalPrice = Number(answer?.totalPrice ?? NaN)
  if (!answer || amountOf(answer.remainSeat) <= 0 || Number.isNaN(totalPrice)) return undefined
  return {
    ...(answer as VerifiedPrice),
    ...Object.fromEntries(AMOUNTS.map((name) => [name, amountOf(answer[name])])),
    totalPrice,
    symbol: answer.symbol ?? '',
    currencyRate: amountOf(answer.currencyRate) || 1,
    ruleList: recordsOf(answer.ruleList),
    ...(answer.insuranceInvoiceMsgs && { insuranceInvoiceMsgs: recordsOf(answer.insuranceInvoiceMsgs) }),
    baggageInfos: recordsOf(answer.baggageInfos).map((flight) => ({
      ...flight,
      langCities: textsOf(flight.langCities),
      baggageOptions: recordsOf(flight.baggageOptions).map((option) => ({
        ...option,
        fee: amountOf(option.fee),
        weight: amountOf(option.weight),
      })),
    })),
  }
}
