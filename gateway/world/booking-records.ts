import { baggageOf, POSTAGE, pricesOf, seatsFor, supplierReceipt, type Party } from './bookings'
import { insurancesFor, type Insurance } from './insurances'
import { inLanguage } from './order-rules'
import type { Language } from './places'
import { documentsFor, isDomestic, takesInfants, ticketLimitOf, type Product } from './products'
import type { Telling } from './records'

type Address = (path: string) => string

function insuranceRecord(insurance: Insurance, language: Language, addressOf: Address) {
  const { name, coverage, page, youngest, variants, ...rest } = insurance
  const total = rest.price * rest.pieces
  return {
    ...rest,
    insuranceName: name[language],
    coverage: coverage[language],
    url: addressOf(page),
    childPrice: rest.price,
    totalPrice: total,
    totalChildPrice: total,
    insured: { start: { year: 0, month: 0, day: youngest }, end: { year: 80, month: 0, day: 0 } },
    cards: [],
    bookingSubProducts: variants?.map((variant) => ({ ...variant, childPrice: variant.price })),
  }
}

export const formRecord = (product: Product, sessionId: string, language: Language, addressOf: Address) => ({
  resultCode: 200,
  majorProduct: {
    sessionId,
    supportCards: documentsFor(product.trip),
    supportAdult: true,
    supportChild: true,
    supportInfant: takesInfants(product),
  },
  minorProducts: {
    insurances: insurancesFor(product.trip).map((insurance) =>
      insuranceRecord(insurance, language, addressOf),
    ),
  },
})

const POINT = 100_000_000
const YUAN_PER_POINT = 500

export const expectedCashback = ({ cashback }: Product, { adults, children }: Party) =>
  cashback * (adults + children)

export const expectedPoints = (product: Product, party: Party) =>
  Math.ceil(pricesOf(product, party).asked.total / YUAN_PER_POINT)

export function verifiedRecord(product: Product, party: Party, { language, currency }: Telling) {
  const remainSeat = seatsFor(product, party)
  if (!remainSeat) return { resultCode: 200, remainSeat }
  const { listed, asked } = pricesOf(product, party)
  const { adult, child, infant } = asked
  const riseOf = (age: 'adult' | 'child') =>
    asked[age].fare + asked[age].tax - listed[age].fare - listed[age].tax
  const limit = ticketLimitOf(product)
  return {
    resultCode: 200,
    remainSeat,
    symbol: currency.symbol,
    currencyRate: currency.rate,
    domestic: isDomestic(product.trip),
    totalPrice: asked.total,
    totalFare: asked.fare,
    totalTax: asked.tax,
    price: adult.fare,
    civilAviationDevelopment: adult.airportFee,
    fuelSurcharge: adult.fuel,
    childPrice: child.fare,
    childTax: child.tax,
    childCivilAviationDevelopment: 0,
    childFuelSurcharge: child.fuel,
    infantPrice: infant.fare,
    infantTax: infant.tax,
    priceChangedAmount: asked.total - listed.total,
    adtPriceChangedAmount: riseOf('adult'),
    chdPriceChangedAmount: party.children ? riseOf('child') : 0,
    ruleList: [
      {
        ticketLimit: !!limit,
        specialTicket: limit && { type: limit.type[language], ticketLimitNote: limit.note[language] },
      },
    ],
    baggageInfos: baggageOf(product, language),
    expectedCashBack: expectedCashback(product, party),
    routineRice: expectedPoints(product, party) * POINT,
    firstPayRice: 0,
    invoiceTotalFlag: !product.isMagic,
    supplierInvoiceMsg: supplierReceipt(product.isDirect, language),
    insuranceInvoiceMsgs: insurancesFor(product.trip).map(({ insuranceCode }) => ({
      type: insuranceCode,
      name: inLanguage(language)('保险发票', 'Insurance invoice'),
    })),
    invoiceExpressFee: POSTAGE.flights,
    insuranceInvoiceExpressFee: POSTAGE.insurance,
  }
}
