import type { Coupon, Parcel } from '@flight/services/booking/records'

export type ChosenParcel = Parcel & { selected: boolean; firstSelected?: boolean }

/** All that the total depends on. Amounts are yuan. */
export interface Purchase {
  /** Fares and taxes as they were verified. */
  tickets: number
  baggage: number
  insurance: number
  coupon?: Coupon | null
  /** The balance that the member wants to spend; nothing while the switch is off. */
  cashbackBalance?: number
  parcels: ChosenParcel[]
  passengerCount: number
  /** Nothing where they don't apply. */
  receiptTax?: number
  postage?: number
}

/** The parts of the total; a part without a value has no row in the price detail. */
export interface Bill extends Pick<Purchase, 'baggage' | 'insurance' | 'receiptTax' | 'postage'> {
  discount?: number
  cashback?: number
  lounges: number
  couponPacks: number
  total: number
}

/** Coupons and cashback always leave this much of the flight to pay. */
const LEAST_TO_PAY = 1

/** Without the tiny errors of binary fractions, which would cost a cent or a yuan where amounts are cut. */
const exact = (amount: number) => Number(amount.toPrecision(12))

export const sum = (amounts: number[]) => exact(amounts.reduce((total, amount) => total + amount, 0))

function discountOf(coupon: Coupon, price: number) {
  if (coupon.discountType !== 'PERCENTAGE_COUPON') return Number(coupon.discountValue) || 0
  const share = Math.floor(exact((price * (10 - coupon.discountPercentage)) / 10)) || 0
  return coupon.limitedDiscount && share > coupon.highestDiscountValue ? coupon.highestDiscountValue : share
}

function cashbackOf(balance: number, price: number) {
  const spendable = exact(price - LEAST_TO_PAY)
  return balance > spendable ? Math.max(0, Math.floor(spendable)) : balance
}

export function billOf(purchase: Purchase): Bill {
  const { tickets, baggage, insurance, coupon, cashbackBalance, receiptTax, postage } = purchase
  const packages = (type: Parcel['type']) =>
    sum(purchase.parcels.filter((one) => one.selected && one.type === type).map(({ salePrice }) => salePrice))

  const flight = sum([tickets, baggage])
  const discount = coupon?.couponId ? discountOf(coupon, flight) : undefined
  const discounted = discount === undefined ? flight : Math.max(LEAST_TO_PAY, exact(flight - discount))
  const cashback = cashbackBalance === undefined ? undefined : cashbackOf(cashbackBalance, discounted)
  const lounges = exact(packages('LOUNGE') * purchase.passengerCount)
  const couponPacks = packages('COUPON')

  const total = sum([
    discounted,
    -(cashback ?? 0),
    lounges,
    couponPacks,
    receiptTax ?? 0,
    postage ?? 0,
    insurance,
  ])
  return { baggage, insurance, receiptTax, postage, discount, cashback, lounges, couponPacks, total }
}
