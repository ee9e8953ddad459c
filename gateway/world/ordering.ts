/*
 * Turns a member's request into an unpaid order, or throws a `Refusal` that carries a code and
 * texts for the screens. The request is first read and priced against the product, then compared
 * with the member's unpaid orders, and last its coupon and cashback are checked. Only after these
 * checks is the order placed, and coupon and cashback are spent on it, since both need its id. An
 * unpaid order that is being replaced is expired just before the savings are checked, and restored
 * if that check throws.
 */
import { expectedCashback, expectedPoints } from './booking-records'
import { baggageOf, POSTAGE, pricesOf, seatsFor, supplierReceipt, type Party } from './bookings'
import { balanceOf, spendCashback } from './cashback'
import { dateText, readDay } from './clock'
import { insurancesFor } from './insurances'
import { discountOf, readyCouponsOf, reasonsAgainst, spendCoupon } from './member-coupons'
import { sum } from './numbers'
import { findOrder, ordersOf, placeOrder, type Order, type OrderedPassenger } from './orders'
import { parcelsFor } from './parcels'
import type { Name } from './places'
import { documentsFor, isDomestic, orderedLegs, takesInfants, tripTypeOf, type Product } from './products'
import type { Purchase } from './purchases'
import { listOf } from './request'
import type { DocumentCategory } from './travellers'

/**
 * A passenger as the client sends it; the types promise nothing until `readParty` and
 * `readPassenger` have checked the values.
 */
export interface RequestedPassenger {
  pid?: string
  /** Adult, child, infant. */
  type?: 0 | 1 | 2
  lastName?: string
  firstName?: string
  middleName?: string
  gender?: string
  nationality?: string
  birthday?: string
  cardType: DocumentCategory
  cardNum?: string
  cardExpired?: string
  baggageOptions?: { subOrderId?: string; baggage?: { code?: string } }[] | null
  insurances?: { insuranceCode?: string; insuranceSubCode?: string }[]
}

export interface OrderRequest {
  lang?: string
  sessionId?: string
  /**
   * Only 'CANCEL_AND_CREATE' has an effect here: it agrees to the replacement of a clashing unpaid
   * order.
   */
  orderAction?: string
  passengers?: RequestedPassenger[]
  contact?: { lastName?: string; firstName?: string; mobileNum?: string; email?: string }
  couponId?: string
  cashBackUsed?: number
  parcels?: { id?: string }[]
  invoiceInfo?: { invoiceChosen?: string[] } | null
}

/** The screens tell the reasons apart by their codes. */
const reasons = {
  soldOut: { code: '11', ZH: '该价格的机票已售完', EN: 'This fare is sold out.' },
  duplicate: {
    code: '20',
    ZH: '已有相同航班的待支付订单',
    EN: 'An order for this flight waits for its payment.',
  },
  replaceable: {
    code: '30',
    ZH: '已有相同航班的待支付订单',
    EN: 'An order for this flight waits for its payment.',
  },
  party: { code: '36', ZH: '乘机人组合不符合购票要求', EN: "These passengers can't be booked together." },
  passenger: {
    code: '37',
    ZH: '乘机人姓名或证件有误',
    EN: "Please check the passengers' names and documents.",
  },
  contact: { code: '38', ZH: '请填写联系人手机号', EN: 'Please give the mobile number of your contact.' },
  coupon: { code: '39', ZH: '该优惠券不可用于此订单', EN: "This coupon can't be used for this order." },
  cashback: { code: '40', ZH: '返现余额不足', EN: 'Your cashback balance is too low.' },
  extra: { code: '41', ZH: '所选的行李、保险或礼包已不可售', EN: 'One of your extras is no longer offered.' },
} satisfies Record<string, { code: string } & Name>

/**
 * The error's message is the key of the reason, while `reason` holds the entry with its code and
 * texts.
 */
export class Refusal extends Error {
  readonly reason

  constructor(
    reason: keyof typeof reasons,
    /** The unpaid order that is in the way, and who is in both. */
    readonly clash?: { order: Order; passengers: OrderedPassenger[] },
  ) {
    super(reason)
    this.reason = reasons[reason]
  }
}

/**
 * Returning `never` lets a call stand after `??` or `||` in an expression, and narrows the types
 * after a check.
 */
function refuse(reason: keyof typeof reasons): never {
  throw new Refusal(reason)
}

/**
 * Drops empty entries such as null, so that the readers below can destructure what is left.
 */
const entriesOf = <Item>(value: Item[] | null | undefined) => listOf(value).filter(Boolean)

/**
 * Two adults may bring up to four children, and up to two infants if the product takes infants. A
 * missing or unknown type makes the counts fall short of the list, which refuses the party; later
 * steps rely on this when they use the type as an index.
 */
function readParty(product: Product, passengers: RequestedPassenger[]): Party {
  const count = (wanted: number) => passengers.filter(({ type }) => type === wanted).length
  const [adults, children, infants] = [count(0), count(1), count(2)]
  const isEverybody = adults + children + infants === passengers.length
  const mostInfants = takesInfants(product) ? adults : 0
  if (!isEverybody || !adults || children > 2 * adults || infants > mostInfants) refuse('party')
  return { adults, children, infants }
}

/**
 * Gives an empty string for a date that can't be read, which callers can test as false.
 */
function dashed(date: unknown) {
  const day = readDay(date)
  return day === undefined ? '' : dateText(day)
}

/**
 * The birthday is required, so its empty string leads to a refusal, whereas a missing or
 * unreadable expiry date is stored as an empty string.
 */
function readPassenger({ trip }: Product, passenger: RequestedPassenger): OrderedPassenger {
  const {
    pid = '',
    lastName,
    firstName,
    middleName = '',
    gender = '',
    nationality = '',
    cardType,
    cardNum,
  } = passenger
  if (!lastName || !firstName || !cardNum || !documentsFor(trip).includes(cardType)) refuse('passenger')
  return {
    guid: pid,
    familyName: lastName,
    givenName: firstName,
    middleName,
    gender,
    nationality,
    birthday: dashed(passenger.birthday) || refuse('passenger'),
    document: { category: cardType, number: cardNum, expiredAt: dashed(passenger.cardExpired) },
  }
}

/**
 * Sums the chosen baggage of one passenger. The language doesn't matter, as only ids, codes and
 * fees are used.
 */
function baggageFeeOf(product: Product, { baggageOptions }: RequestedPassenger) {
  const offered = baggageOf(product, 'ZH').flatMap(({ baggageOptions }) => baggageOptions)
  const fees = entriesOf(baggageOptions)
    .filter(({ baggage }) => baggage?.code)
    .map(({ subOrderId, baggage }) => {
      // Both the suborder and the code must match, because a code alone doesn't say which part of
      // the trip it is for.
      const option = offered.find(
        (option) => option.subOrderId === subOrderId && option.code === baggage!.code,
      )
      // With `??` a fee of 0 still counts as an offer; only a missing option is refused.
      return option?.fee ?? refuse('extra')
    })
  return sum(fees)
}

/**
 * Flattens the choices of all passengers into one list, keeping each passenger's place in the
 * request so that the order can tell who is insured.
 */
function insuranceFields({ trip }: Product, passengers: RequestedPassenger[]) {
  const offered = insurancesFor(trip)
  const chosen = passengers.flatMap(({ insurances }, place) =>
    entriesOf(insurances).map((insurance) => ({ ...insurance, place })),
  )
  // Prices are per passenger and choice: without variants, a price of 3 for 10 pieces adds 30 for
  // each passenger who chose it. With variants, the sub-code must name one of them.
  const prices = chosen.map(({ insuranceCode, insuranceSubCode }) => {
    const { price, pieces, variants } =
      offered.find((one) => one.insuranceCode === insuranceCode) ?? refuse('extra')
    if (!variants) return price * pieces
    return variants.find(({ subProductId }) => subProductId === insuranceSubCode)?.price || refuse('extra')
  })
  const placesOf = (code: unknown) =>
    chosen.filter(({ insuranceCode }) => insuranceCode === code).map(({ place }) => place)
  // If passengers 0 and 1 choose the same code, it becomes one key with [0, 1]; the repeated
  // entries carry equal lists, so overwriting loses nothing.
  return {
    insurance: sum(prices),
    insured: Object.fromEntries(chosen.map(({ insuranceCode: code }) => [code!, placesOf(code)])),
  }
}

/**
 * A lounge parcel is charged for each passenger, any other once per order: for three people, a
 * lounge at 100 adds 300.
 */
function parcelsFeeOf({ trip }: Product, { parcels }: OrderRequest, people: number) {
  const offered = parcelsFor(trip, 'ZH')
  const prices = entriesOf(parcels).map(({ id }) => {
    // A parcel without a `parcelId` is matched by its `extra` instead.
    const parcel = offered.find(({ parcelId, extra }) => id === (parcelId || extra)) ?? refuse('extra')
    return parcel.salePrice * (parcel.type === 'LOUNGE' ? people : 1)
  })
  return sum(prices)
}

/**
 * The receipt for flights costs its tax, plus postage only if it is sent by express; the one for
 * insurance costs postage alone.
 */
function receiptFeeOf({ isDirect }: Product, chosen: string[]) {
  const { transportType, invoiceMsg } = supplierReceipt(isDirect, 'ZH')
  const flights = invoiceMsg.taxPrice + (transportType === 'Express' ? POSTAGE.flights : 0)
  return (chosen.includes('FLIGHTS') ? flights : 0) + (chosen.includes('INSURANCE') ? POSTAGE.insurance : 0)
}

/** Coupon and cashback count against fare and baggage only, of which a yuan is left to pay. */
function savingsOf(
  guid: string,
  { trip }: Product,
  { couponId, cashBackUsed = 0 }: OrderRequest,
  price: number,
) {
  // The coupon is looked up among those the member can use now, which is why a replaced order has
  // to release its coupon before this runs.
  const coupon = readyCouponsOf(guid).find(({ id }) => id === couponId)
  const kind = isDomestic(trip) ? 'DOMESTIC' : 'INTERNATIONAL'
  if (couponId && (!coupon || reasonsAgainst(coupon, { kind, price }).length)) refuse('coupon')
  const couponDiscount = coupon ? discountOf(coupon, price) : 0
  // With a price of 842 and a discount of 50, at most 791 of cashback can be used, or the whole
  // balance if that is lower.
  const most = Math.min(balanceOf(guid), price - couponDiscount - 1)
  if (typeof cashBackUsed !== 'number' || cashBackUsed < 0 || cashBackUsed > most) refuse('cashback')
  return { couponDiscount, cashBackUsed }
}

/**
 * The departure time includes the date, so the same flight number on another day is a different
 * flight. Legs are flattened, so it doesn't matter in which leg a flight occurs.
 */
const flightKeys = ({ legs }: Pick<Order, 'legs'>) =>
  legs.flat().map((flight) => flight.flightNo + flight.departTime)

/** An unpaid order with one of these flights for one of these people. */
function findClash(guid: string, wanted: Pick<Order, 'legs' | 'passengers'>) {
  // People are recognised by document number alone. `ordersOf` expires overdue orders and sorts by
  // newest, so the result is the newest clash still open, with those of its own passengers who are
  // also in the request.
  const flights = flightKeys(wanted)
  const isWanted = ({ document }: OrderedPassenger) =>
    wanted.passengers.some((passenger) => passenger.document.number === document.number)
  return ordersOf(guid)
    .filter((order) => order.status === 'NOT_PAID' && flightKeys(order).some((key) => flights.includes(key)))
    .map((order) => ({ order, passengers: order.passengers.filter(isWanted) }))
    .find(({ passengers }) => passengers.length)
}

/**
 * The state is looked up afresh at each call, so a coupon or cashback tied to this purchase
 * follows the order when it is paid, cancelled or expires.
 */
function purchaseOf({ comboOrderId }: Order): Purchase {
  function state() {
    const { status } = findOrder(comboOrderId)!
    if (status === 'CANCELLED' || status === 'EXPIRED') return 'void'
    return status === 'NOT_PAID' ? 'unpaid' : 'paid'
  }
  return { orderId: comboOrderId, source: 'flights', state }
}

/** By the type of a requested passenger. */
const AGES = ['adult', 'child', 'infant'] as const

/**
 * In yuan, added once to the fare of the whole order, not per passenger.
 */
const RISE_WHEN_ORDERED = 120

/**
 * Reads and prices everything but coupon and cashback, without changing any order. The order of
 * the checks decides which reason is reported when several apply: party, passengers, contact,
 * seats, then extras.
 */
function orderFields(guid: string, product: Product, request: OrderRequest) {
  const { trip, supplier, isDirect } = product
  const requested = entriesOf(request.passengers)
  const party = readParty(product, requested)
  const passengers = requested.map((passenger) => readPassenger(product, passenger))
  // A document number given twice makes the set smaller than the list, so one person can't be
  // booked twice in an order.
  if (new Set(passengers.map(({ document }) => document.number)).size < passengers.length) refuse('passenger')
  const { lastName = '', firstName = '', email = '', mobileNum } = request.contact ?? {}
  if (!mobileNum) refuse('contact')
  if (!seatsFor(product, party)) refuse('soldOut')

  const prices = pricesOf(product, party).asked
  const baggageFees = requested.map((passenger) => baggageFeeOf(product, passenger))
  const invoiceChosen = entriesOf(request.invoiceInfo?.invoiceChosen)
  return {
    guid,
    tripType: tripTypeOf(trip),
    cabin: trip.itineraries[0]!.cabins[0]!,
    legs: orderedLegs(trip),
    passengers: passengers.map((passenger, place) => {
      // `prices` is keyed by age group and `requested` has the same order as `passengers`, so
      // `place` finds both the type and the baggage fee of the same person.
      const { fare, tax } = prices[AGES[requested[place]!.type!]]
      return { ...passenger, paid: { fare, total: fare + tax + baggageFees[place]! } }
    }),
    contact: { lastName, firstName, email, mobile: mobileNum },
    supplier: product.isMagic ? undefined : isDirect ? supplier.code.toUpperCase() : supplier.code,
    fare: prices.fare,
    tax: prices.tax,
    baggageFee: sum(baggageFees),
    ...insuranceFields(product, requested),
    extrasFee: parcelsFeeOf(product, request, passengers.length) + receiptFeeOf(product, invoiceChosen),
    invoiceInfo: invoiceChosen.length ? { ...request.invoiceInfo, invoiceChosen } : undefined,
    expectedCashBack: expectedCashback(product, party),
    expectedPoints: expectedPoints(product, party),
  } as const
}

/** A replaced order gives its coupon and cashback back first, and stands again if the new one is refused. */
function inPlaceOf<Result>(replaced: Order | undefined, check: () => Result) {
  // The status is changed on the stored order itself, so code that looks the order up during
  // `check` finds it void. If `check` succeeds, the old order stays expired.
  if (!replaced) return check()
  const { status } = replaced
  replaced.status = 'EXPIRED'
  try {
    return check()
  } catch (refusal) {
    replaced.status = status
    throw refusal
  }
}

/** Throws a `Refusal`, after which everything is as it was. `rise` is what the member has not seen yet. */
export function orderProduct(guid: string, product: Product, request: OrderRequest) {
  // The clash search needs the legs and document numbers from these fields, so an invalid request
  // is refused before any clash is reported.
  const fields = orderFields(guid, product, request)
  const clash = findClash(guid, fields)
  if (clash) {
    // Nobody may lose a seat when an order is replaced.
    if (clash.passengers.length < clash.order.passengers.length) throw new Refusal('duplicate', clash)
    // The first attempt is refused with the clash attached, so the member can agree and send the
    // request again with the action set. An order for two can't be replaced by one for only one of
    // them; that was refused above.
    if (request.orderAction !== 'CANCEL_AND_CREATE') throw new Refusal('replaceable', clash)
  }
  // Coupon and cashback are measured against the price without the rise, and without insurance,
  // parcels and receipts.
  const savings = inPlaceOf(clash?.order, () =>
    savingsOf(guid, product, request, fields.fare + fields.tax + fields.baggageFee),
  )

  const rise = product.trouble === 'dearer when ordered' ? RISE_WHEN_ORDERED : 0
  // Must come before the spending below, because a purchase is tied to the id that is assigned
  // here.
  const order = placeOrder({ ...fields, ...savings, fare: fields.fare + rise })
  if (request.couponId) spendCoupon(guid, request.couponId, purchaseOf(order))
  if (savings.cashBackUsed) spendCashback(guid, savings.cashBackUsed, purchaseOf(order))
  return { order, rise }
}
