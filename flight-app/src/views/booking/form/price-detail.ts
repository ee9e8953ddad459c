import { t } from '@flight/plugins/i18n'
import type { VerifiedPrice } from '@flight/services/booking/records'
import type { Mix } from './party'
import { sum, type Bill } from './total'

export interface PriceRow {
  label: string
  /** For whom, where adults and children pay differently. */
  who?: string
  amount: number
  isDeducted?: boolean
  /** How the amount comes about, for each kind of passenger. */
  shares?: { amounts: number[]; who: string }[]
}

const text = (key: string) => t(key) ?? ''

function domesticRow(price: VerifiedPrice, { adultCount, childCount }: Mix): PriceRow {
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

function fareRows(fare: number, tax: number, who?: string): PriceRow[] {
  if (tax === 0) return [{ label: text('fares') + text('taxInclusive'), who, amount: fare }]
  return [
    { label: text('fares'), who, amount: fare },
    { label: text('taxes'), who, amount: tax },
  ]
}

/** Infants count in the total only. */
function ticketRows(price: VerifiedPrice, mix: Mix): PriceRow[] {
  if (price.domestic) return [domesticRow(price, mix)]
  if (price.price === 0) return fareRows(price.totalFare, price.totalTax)

  const [childFare, childTax] = [price.childPrice * mix.childCount, price.childTax * mix.childCount]
  const adultFare = sum([price.totalFare, -childFare, -price.infantPrice * mix.infantCount])
  const adultTax = sum([price.totalTax, -childTax, -price.infantTax * mix.infantCount])
  if (childFare === 0) return fareRows(adultFare, adultTax)
  return [
    ...fareRows(adultFare, adultTax, `${text('adults')} x ${mix.adultCount}`),
    ...fareRows(childFare, childTax, adultFare ? `${text('children')} x ${mix.childCount}` : undefined),
  ]
}

export function priceRows(price: VerifiedPrice, mix: Mix, bill: Bill): PriceRow[] {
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
