/*
 * Breaks a verified price down into the labelled rows of the price detail. The tickets come first,
 * in one of three forms: a single domestic row, fare and tax for everybody, or fare and tax by age
 * group. Extras and then deductions from the bill follow.
 */
import { t } from '@flight/plugins/i18n'
import type { VerifiedPrice } from '@flight/services/booking/records'
import type { Mix } from './party'
import { sum, type Bill } from './total'

export interface PriceRow {
  label: string
  /** For whom, where not all are of one age. */
  who?: string
  amount: number
  isDeducted?: boolean
  /** How the amount comes about, for each kind of passenger. */
  shares?: { amounts: number[]; who: string }[]
}

const text = (key: string) => t(key) ?? ''

function domesticRow(price: VerifiedPrice, { adultCount, childCount }: Mix): PriceRow {
  // The amounts are for one passenger, with the count in the text beside them. The row's own
  // amount is the total as the price gives it, not a sum of these shares.
  const shares = [
    {
      count: adultCount,
      name: 'AdultSpecialText',
      amounts: [price.price, price.civilAviationDevelopment, price.fuelSurcharge],
    },
    {
      count: childCount,
      name: 'ChildSpecialText',
      amounts: [price.childPrice, price.childCivilAviationDevelopment, price.childFuelSurcharge],
    },
  ]
  return {
    label: text('booking_fare_fuelSurcharge_civilAviationDevelopmentFund'),
    amount: price.totalPrice,
    shares: shares
      .filter(({ count }) => count > 0)
      .map(({ count, name, amounts }) => ({ amounts, who: ` x ${count}${text(name)}` })),
  }
}

/**
 * A tax of 0.004 rounds to no cents and gives one tax-inclusive row; 0.01 gives two rows.
 */
function fareRows(fare: number, tax: number, who?: string): PriceRow[] {
  // Shares taken off a total can leave a fraction of a cent.
  if (Math.round(tax * 100) === 0) return [{ label: text('fares') + text('taxInclusive'), who, amount: fare }]
  return [
    { label: text('fares'), who, amount: fare },
    { label: text('taxes'), who, amount: tax },
  ]
}

function ticketRows(price: VerifiedPrice, mix: Mix): PriceRow[] {
  if (price.domestic) return [domesticRow(price, mix)]
  // Without a price for one adult there is nothing to split by age, so the totals stand for the
  // whole party.
  if (price.price === 0) return fareRows(price.totalFare, price.totalTax)

  // The adults get what is left of the totals, so the groups add up to them again. With a total
  // fare of 3000 and two children at 800, the children's row says 1600 and the adults' 1400.
  const [childFare, childTax] = [price.childPrice * mix.childCount, price.childTax * mix.childCount]
  const [infantFare, infantTax] = [price.infantPrice * mix.infantCount, price.infantTax * mix.infantCount]
  const groups = [
    {
      fare: sum([price.totalFare, -childFare, -infantFare]),
      tax: sum([price.totalTax, -childTax, -infantTax]),
      who: `${text('adults')} x ${mix.adultCount}`,
    },
    { fare: childFare, tax: childTax, who: `${text('children')} x ${mix.childCount}` },
    { fare: infantFare, tax: infantTax, who: `${text('infants')} x ${mix.infantCount}` },
  ].filter(({ fare, tax }) => fare || tax)
  // A group without fare and tax is already gone here, so a party of adults alone gets no "who".
  return groups.flatMap(({ fare, tax, who }) => fareRows(fare, tax, groups.length > 1 ? who : undefined))
}

export function priceRows(price: VerifiedPrice, mix: Mix, bill: Bill): PriceRow[] {
  // Only undefined leaves a row out; a zero is shown. That is why baggage, insurance, lounges and
  // packs turn 0 into undefined below, while receipt tax and postage are passed as they are.
  const rowsOf = (amounts: Record<string, number | undefined>, isDeducted: boolean) =>
    Object.entries(amounts).flatMap(([key, amount]) =>
      amount === undefined ? [] : { label: text(key), amount, isDeducted },
    )
  const extras = {
    reimbursementVoucher_ReceiptTaxFee: bill.receiptTax,
    reimbursementVoucher_Mailexpense: bill.postage,
    booking_totalBaggageFee: bill.baggage || undefined,
    order_details_insurances: bill.insurance || undefined,
    lounge_parcels: bill.lounges || undefined,
    hotel_package: bill.couponPacks || undefined,
  }
  const savings = { booking_coupon_title: bill.discount, booking_cash_deduction: bill.cashback }
  return [...ticketRows(price, mix), ...rowsOf(extras, false), ...rowsOf(savings, true)]
}
