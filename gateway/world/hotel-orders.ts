/*
 * Turns a verified offer and a member's request into a hotel order that waits for payment. The
 * calls belong in this order: openOffer finds the offer, faultOf checks the request against it,
 * and placeHotelOrder records the order, withdraws the offer and spends coupon and cashback. Both
 * later steps take the amount from savingsOf, so the sum checked is worked out like the sum
 * charged. Orders live in an array in memory.
 */
import { balanceOf, spendCashback } from './cashback'
import { dateText } from './clock'
import { verifiedOffers, type VerifiedOffer } from './hotel-offers'
import { discountOf, readyCouponsOf, reasonsAgainst, spendCoupon } from './member-coupons'
import { PAYMENT_TIME } from './orders'
import type { Purchase } from './purchases'
import { listOf } from './request'

interface Guest {
  firstName?: string
  lastName?: string
}

export interface HotelOrderRequest {
  sessionId?: string
  userId?: string
  hotelId?: string
  rateCode?: string
  checkInDate?: string
  checkOutDate?: string
  roomCount?: number
  roomRegisters?: { guestInfos?: Guest[] }[]
  contactPerson?: string
  contactNumber?: string
  contactMail?: string
  guestRemarksCn?: string
  invoiceInfo?: { taxpayer?: string; email?: string } | ''
  couponId?: string
  cashBackUsed?: number
}

export interface HotelOrder {
  comboOrderId: string
  guid: string
  offer: VerifiedOffer
  request: HotelOrderRequest
  /** Yuan, after coupon and cashback. */
  toPay: number
  /** In milliseconds. */
  payUntil: number
  isPaid: boolean
}

/** A little longer than the screens allow, so that an order of the last second still arrives in time. */
export const OFFER_TIME = 16 * 60_000

/**
 * Only ever appended to: the next order's number comes from the length, so removing an entry would
 * hand out an id twice.
 */
const orders: HotelOrder[] = []

export const findHotelOrder = (id: unknown) => orders.find(({ comboOrderId }) => comboOrderId === id)

export function stateOf({ isPaid, payUntil }: HotelOrder): ReturnType<Purchase['state']> {
  // Payment is looked at first, so a paid order stays paid after its deadline. No timer is
  // involved; an unpaid order turns void simply by being asked later.
  if (isPaid) return 'paid'
  return payUntil < Date.now() ? 'void' : 'unpaid'
}

/** Nothing once its time is up, or it has been ordered. */
export function openOffer(sessionId: unknown) {
  const offer = verifiedOffers.get(String(sessionId))
  return offer && Date.now() - offer.verifiedAt <= OFFER_TIME ? offer : undefined
}

export const guestsByRoom = ({ roomRegisters }: HotelOrderRequest) =>
  listOf(roomRegisters).map((room) => listOf(room?.guestInfos))

/**
 * Nights are named by the day they begin, so check-out is the day after the last one: nights 100,
 * 101 and 102 mean leaving on 103. The list must not be empty.
 */
export const datesOf = ({ stay: { nights } }: VerifiedOffer) => ({
  checkInDate: dateText(nights[0]!),
  checkOutDate: dateText(nights.at(-1)! + 1),
})

function savingsOf(guid: string, { rate }: VerifiedOffer, { couponId, cashBackUsed }: HotelOrderRequest) {
  const use = { kind: 'HOTEL', price: rate.total } as const
  // A coupon that is unknown, not ready or unfit for this price comes out as undefined, the same
  // as none requested.
  const coupon = readyCouponsOf(guid).find((own) => own.id === couponId && !reasonsAgainst(own, use).length)
  const cashback = Number(cashBackUsed ?? 0)
  const rest = rate.total - (coupon ? discountOf(coupon, rate.total) : 0)
  // The discount is taken on the full total, then cashback comes off: 500 less 50 less 12.5 leaves
  // 437.5. Rounding to cents removes floating-point residue.
  return { coupon, cashback, toPay: Math.round((rest - cashback) * 100) / 100 }
}

/** Why an order can't be made of this request; nothing when it can. */
export function faultOf(guid: string, offer: VerifiedOffer, request: HotelOrderRequest) {
  const { stay, rate } = offer
  const offered = {
    hotelId: stay.hotel.id,
    rateCode: rate.code,
    roomCount: stay.roomCount,
    ...datesOf(offer),
  }
  const rooms = guestsByRoom(request)
  const isFilled = (guests: Guest[]) =>
    guests.length > 0 &&
    guests.length <= stay.adult &&
    guests.every((guest) => guest?.firstName && guest.lastName)
  const { invoiceInfo } = request
  const { coupon, cashback, toPay } = savingsOf(guid, offer, request)

  if (request.userId !== guid) return '订单不属于该会员'
  // Compared strictly, so a room count sent as the text "2" doesn't match the number 2.
  if (Object.entries(offered).some(([name, value]) => request[name as keyof typeof offered] !== value))
    return '订单与验价的房型不符'
  if (rooms.length !== stay.roomCount || !rooms.every(isFilled)) return '请为每间房填写入住人'
  if (!/^.+\/.+$/.test(request.contactPerson ?? '') || !request.contactNumber || !request.contactMail)
    return '联系人信息不完整'
  if (invoiceInfo && !(invoiceInfo.taxpayer && invoiceInfo.email)) return '报销凭证信息不完整'
  // Refuses instead of quietly charging the price without the coupon.
  if (request.couponId && !coupon) return '该优惠券不可用'
  // Written as a negation so that NaN fails too: cashback of "abc" makes every comparison false.
  // At least 1 yuan must remain to be paid.
  if (!(cashback >= 0 && cashback <= balanceOf(guid) && toPay >= 1)) return '返现抵扣金额有误'
}

/** The request must be without a fault. */
export function placeHotelOrder(guid: string, offer: VerifiedOffer, request: HotelOrderRequest) {
  const { coupon, cashback, toPay } = savingsOf(guid, offer, request)
  // The first order is H20020001, the third H20020003.
  const comboOrderId = `H${20020001 + orders.length}`
  const order = {
    comboOrderId,
    guid,
    offer,
    request,
    toPay,
    payUntil: Date.now() + PAYMENT_TIME,
    isPaid: false,
  }
  // The state is a function, so whoever holds the purchase sees the order's current state, not the
  // one at placing.
  const purchase: Purchase = { orderId: comboOrderId, source: 'hotel', state: () => stateOf(order) }
  orders.push(order)
  // From here on openOffer finds nothing for this session, so it can't be ordered twice.
  verifiedOffers.delete(String(request.sessionId))
  if (coupon) spendCoupon(guid, coupon.id, purchase)
  if (cashback) spendCashback(guid, cashback, purchase)
  return order
}
