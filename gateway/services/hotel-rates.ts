/*
 * Lists the rates of a hotel for a stay, by supplier and room, and verifies the one that a guest
 * picks. The ratePlan route reads the stay and has supplierRecord build rates and room groups for
 * each supplier. The priceVerification route finds the rate again by its code, refuses it or opens
 * a booking session that holds stay, rate and flight order. The two share the set of refusals:
 * verification adds to it and the rate list reads it. Both recognise a visit by the trackingid
 * header.
 */
import { forCombo, type GatewayRequest, type Routes } from '../service'
import { dateText } from '../world/clock'
import { CHECK_IN_NOTES, cityTaxOf, roomFacilitiesOf, SPECIAL_CHECK_IN_NOTES } from '../world/hotel-facts'
import { openBookingSession, pointsFor } from '../world/hotel-offers'
import {
  allRatesOf,
  cancellationOf,
  flightOrderFor,
  isFreeToCancel,
  ratesOf,
  readStay,
  type HotelStay,
  type Rate,
} from '../world/hotel-rates'
import type { Supplier } from '../world/hotel-rooms'
import { discountOf, readyCouponsOf, reasonsAgainst } from '../world/member-coupons'
import { pictureAddress } from '../world/request'

/**
 * A wish that is missing, null, 0 or false does not limit the rates.
 */
interface RateFilter {
  breakfast?: number | null
  bedType?: number | null
  price?: string | null
  cancelable?: boolean
  bookable?: boolean
  discount?: string[]
}

/**
 * The scale for the two point amounts in a verification: 2 points go out as 200,000,000.
 */
const POINT = 100_000_000
const ANY_BREAKFAST = 3
const FLYERS_LABEL = 'FLIGHTS-X'
const BREAKFAST_WORDS = ['NOBREAKFAST', 'SINGLE', 'DOUBLE', 'INCLUDED']
const BED_CHOICES = [
  { id: '1', bedTypeZH: '大床', bedTypeEN: 'King bed' },
  { id: '2', bedTypeZH: '双床', bedTypeEN: 'Twin beds' },
]

/** A rate that was refused stays sold out for the rest of that visit. */
const refusals = new Set<string>()
/**
 * The visit is part of the key, so a refusal closes the rate for one visitor and not for
 * everybody.
 */
const refusalKey = ({ headers }: GatewayRequest, rate: Rate) => `${headers.trackingid}/${rate.code}`

/**
 * Each line lets the rate through when its wish is not set, and all of them must agree. A
 * breakfast wish of 3 takes any rate with breakfast, while 1 or 2 asks for exactly that many.
 */
function passes(rate: Rate, { breakfast, bedType, price, cancelable, bookable, discount }: RateFilter) {
  // "300-500" sets both ends. "300-" leaves the upper end empty, which counts as Infinity below.
  const [lowest, highest] = String(price ?? '').split('-')
  const wants = (kind: string) => Array.isArray(discount) && discount.includes(kind)
  return (
    (!breakfast ||
      (breakfast === ANY_BREAKFAST ? rate.plan.breakfast > 0 : rate.plan.breakfast === breakfast)) &&
    (!bedType || rate.room.bedKinds.includes(bedType)) &&
    (!price ||
      (rate.price > 0 && rate.price >= Number(lowest) && rate.price <= Number(highest || Infinity))) &&
    (!cancelable || isFreeToCancel(rate)) &&
    (!bookable || !rate.isSoldOut) &&
    (!wants('discount') || rate.priceBeforeDiscount > rate.price) &&
    (!wants('cashback') || rate.cashback > 0)
  )
}

function couponFor(rate: Rate, guid: string) {
  // Coupons are for our own channel and for rates still open; elsewhere the record shows no coupon
  // and a discount of 0.
  if (rate.supplier !== 'zyvra' || rate.isSoldOut) return undefined
  const use = { kind: 'HOTEL', price: rate.total } as const
  // Takes the first coupon that fits, not the one that saves most. The total of the stay decides
  // whether it may be used.
  return readyCouponsOf(guid).find(
    (coupon) => coupon.scope === 'HOTEL' && !reasonsAgainst(coupon, use).length,
  )
}

/** Of a room's rates, the cheapest one with breakfast, with free cancellation, and with both has a ribbon. */
function lowPriceMarkOf(rate: Rate, rates: Rate[]) {
  // The first open rate that fits is taken as the cheapest, so the rates must come in order of
  // price. They are compared as objects, so the rate has to be an element of the list passed with
  // it, not a copy.
  const leads = (has: (rate: Rate) => boolean) =>
    rates.find((other) => !other.isSoldOut && has(other)) === rate
  const hasBreakfast = ({ plan }: Rate) => plan.breakfast > 0
  // Asked first, so a rate that leads in more than one way gets the fullest ribbon. If the first
  // rate with breakfast cannot be cancelled and the second can, the first gets the breakfast
  // ribbon and the second the ribbon for both.
  if (leads((other) => hasBreakfast(other) && isFreeToCancel(other))) return '含早&免费取消低价'
  if (leads(hasBreakfast)) return '含早低价'
  return leads(isFreeToCancel) ? '免费取消低价' : ''
}

/** More adults than a room has beds for get extra beds. */
const occupancyOf = ({ room }: Rate, stay: HotelStay) => Math.max(room.sleeps, stay.adult)

const rateNameOf = ({ room, plan }: Rate) => `${room.name}·${plan.name}`

/**
 * The other rates of the room are needed only for the ribbon, which depends on how this rate
 * compares with them.
 */
function rateRecord(rate: Rate, roomRates: Rate[], stay: HotelStay, guid: string) {
  const coupon = couponFor(rate, guid)
  return {
    rateCode: rate.code,
    rateName: rateNameOf(rate),
    otaCode: rate.otaCode,
    soldOut: rate.isSoldOut,
    nightlyRateWithoutTax: rate.price,
    rawNightlyRateWithoutTax: rate.priceBeforeDiscount,
    nightlyTax: rate.nightlyTax,
    totalAmount: rate.total,
    cashback: rate.cashback,
    couponId: coupon?.id,
    discountValue: coupon ? discountOf(coupon, rate.total) : 0,
    specialOfferLabel: rate.isForFlyers ? FLYERS_LABEL : undefined,
    lowPriceMark: lowPriceMarkOf(rate, roomRates),
    bedType: rate.room.beds,
    // The screens say "no breakfast" only when the 0 is a text.
    breakfastType: rate.plan.breakfast || '0',
    maxOccupancy: occupancyOf(rate, stay),
    cancellation: cancellationOf(rate),
  }
}

/** Our own channel describes a room by fields, the others in markup. */
function roomFacts({ supplier, room }: Rate, stay: HotelStay, images: string[]) {
  const facilities = roomFacilitiesOf(stay.hotel).map(({ nameChn }) => nameChn)
  // The two forms have no field in common, so a reader has to know the supplier before choosing
  // one.
  if (supplier !== 'zyvra') {
    return {
      roomArea: `${room.squareMetres}平方米`,
      roomTypeDesc: `<b>床型</b> - ${room.beds}<br /><b>设施</b> - ${facilities.join('、')}<br />`,
    }
  }
  const groupFacility = [
    { key: '床型', val: [room.beds] },
    { key: '客房设施', val: facilities },
    { key: '网络', val: ['免费WiFi'] },
  ]
  // The fields go out as JSON text in a single field, not as an object.
  return {
    roomInfo: JSON.stringify({ roomSize: room.squareMetres, images, smokingType: '禁止吸烟', groupFacility }),
  }
}

/**
 * Sums up a room by its first rate, so the list must not be empty and must start with the
 * cheapest. The room is sold out only when all its rates are, and one rate with a usable coupon is
 * enough to mark it.
 */
function groupRecord(rates: Rate[], stay: HotelStay, request: GatewayRequest) {
  const cheapest = rates[0]!
  const images = cheapest.room.pictures.map((number) =>
    pictureAddress(request, `static/hotel/0/w/750/h/500/${number}.jpg`),
  )
  return {
    roomName: cheapest.room.name,
    soldOut: rates.every(({ isSoldOut }) => isSoldOut),
    maxOccupancy: occupancyOf(cheapest, stay),
    bedType: cheapest.room.beds,
    nightlyRate: cheapest.price + cheapest.nightlyTax,
    nightlyRateWithoutTax: cheapest.price,
    rawNightlyRateWithoutTax: cheapest.priceBeforeDiscount,
    cashback: cheapest.cashback,
    coupon: rates.some((rate) => couponFor(rate, request.headers.guid ?? '')),
    image: images[0] ?? '',
    ...roomFacts(cheapest, stay, images),
  }
}

/**
 * Builds two records with the same room names as keys: the rates of each room and the summary
 * above them.
 */
function supplierRecord(supplier: Supplier, stay: HotelStay, request: GatewayRequest) {
  const guid = request.headers.guid ?? ''
  // Refusals are applied before the filter, so a guest who asks for bookable rates no longer sees
  // a refused one. The refused rate is marked on a copy, which leaves the rate from ratesOf as it
  // was.
  const rates = ratesOf(stay, guid)
    .map((rate) => (refusals.has(refusalKey(request, rate)) ? { ...rate, isSoldOut: true } : rate))
    .filter((rate) => rate.supplier === supplier && passes(rate, request.body.filter ?? {}))
  const rooms: Record<string, unknown[]> = {}
  const groups: Record<string, unknown> = {}
  // A Set keeps the rooms in the order in which their rates first appear. As they come from the
  // rates that passed, no room here is without a rate.
  for (const room of new Set(rates.map((rate) => rate.room))) {
    const roomRates = rates.filter((rate) => rate.room === room)
    rooms[room.name] = roomRates.map((rate) => rateRecord(rate, roomRates, stay, guid))
    groups[room.name] = groupRecord(roomRates, stay, request)
  }
  return { rooms, groups }
}

/**
 * Describes the chosen rate for the order page. Nights are day numbers, so the check-out date is
 * the last one plus 1.
 */
function orderDetail(rate: Rate, { hotel, nights, roomCount }: HotelStay) {
  // Taxes are per room and night: 2 rooms for 3 nights make 6, and a nightly tax of 30 then gives
  // 180. The nightly prices below stay those of one room.
  const roomNights = roomCount * nights.length
  const cityTax = cityTaxOf(hotel) * roomNights
  return {
    hotelId: hotel.id,
    checkInDate: dateText(nights[0]!),
    checkOutDate: dateText(nights.at(-1)! + 1),
    totalAmount: rate.total,
    cancellation: cancellationOf(rate),
    ratePlan: {
      rateCode: rate.code,
      rateName: rateNameOf(rate),
      bedType: rate.room.beds,
      breakfastType: BREAKFAST_WORDS[rate.plan.breakfast],
      specialOfferLabel: rate.isForFlyers ? FLYERS_LABEL : undefined,
      remains: rate.remains,
      checkInInstructions: CHECK_IN_NOTES,
      specialCheckInInstructions: SPECIAL_CHECK_IN_NOTES,
      hotelFees: cityTax ? [{ description: '城市税', amount: cityTax }] : [],
      multiBeds: rate.room.bedKinds.length > 1 ? BED_CHOICES : [],
      nightlyRates: nights.map((day, index) => ({ date: dateText(day), price: rate.nightlyPrices[index] })),
      discount: 0,
      extraFee: rate.nightlyTax * roomNights,
      salesTax: rate.nightlyTax * roomNights,
      totalAmount: rate.total,
    },
  }
}

export const routes: Routes = {
  'POST /api-hotel-polling-datahub/api/ratePlan': (request) => {
    // No stay comes out of an unknown hotel or unusable dates, and nothing after this line could
    // work without one.
    const stay = readStay(request.body, request.body.adult)
    if (!stay) return { code: 400, request: request.body, message: 'There is no such hotel or stay.' }
    const rateplans = {
      agoda: supplierRecord('agoda', stay, request),
      ctrip: supplierRecord('ctrip', stay, request),
      zyvra: supplierRecord('zyvra', stay, request),
    }
    const notes = { checkInInstructions: CHECK_IN_NOTES, specialCheckInInstructions: SPECIAL_CHECK_IN_NOTES }
    return { code: 200, request: request.body, data: { rateplans, ...notes } }
  },

  'POST /api-combo-selling-public/booking/priceVerification': forCombo('HOTEL-DEFAULT', (request) => {
    const { body } = request
    const stay = readStay(body, body.occupancyDetails?.[0]?.adult)
    // Searches allRatesOf, which takes no member, so a price for flyers is found here too and a
    // missing flight gets its own answer below instead of 400.
    const rate = stay && allRatesOf(stay).find(({ code }) => code === body.rateCode)
    if (!rate) return { resultCode: 400, promptMessage: '该价格已失效，请重新选择' }
    // A room marked 'taken' looks open in the list and is refused only here. The refusal is stored
    // before the reply, so the next rate list of this visit already shows it as sold out.
    if (rate.isSoldOut || rate.room.trouble === 'taken') {
      refusals.add(refusalKey(request, rate))
      return { resultCode: 409, promptMessage: '该房型已售完' }
    }

    // The flight is looked up only for a price for flyers; other rates go on without one and are
    // never answered with 420.
    const flightOrder = rate.isForFlyers ? flightOrderFor(stay.hotel, String(body.userId)) : undefined
    if (rate.isForFlyers && !flightOrder) return { resultCode: 420 }
    // A flight that is paid but has no ticket yet gives 201 instead of 200. The session is opened
    // in both cases, so the guest can go on.
    return {
      resultCode: flightOrder && flightOrder.status !== 'SUCCESS' ? 201 : 200,
      sessionId: openBookingSession({ stay, rate, flightOrder }),
      flightOrderNumber: flightOrder?.comboOrderId,
      expectedCashBack: rate.cashback,
      firstPayRice: pointsFor(rate).payment * POINT,
      routineRice: pointsFor(rate).price * POINT,
      message: JSON.stringify(orderDetail(rate, stay)),
    }
  }),
}
