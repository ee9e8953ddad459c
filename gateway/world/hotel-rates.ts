import { dateText, homeToday } from './clock'
import {
  plans,
  roomTypes,
  SPECIAL_SALE,
  type Plan,
  type RoomType,
  type Supplier,
  type Terms,
} from './hotel-rooms'
import { staysAfterFlights } from './hotel-stays'
import { findHotel, isSoldOut, nightlyPrice, nightsOf, taxOn, type Hotel } from './hotels'
import { sum } from './numbers'
import { between, chance } from './random'

export interface HotelStay {
  hotel: Hotel
  /** The days after which a night is spent there. */
  nights: number[]
  roomCount: number
  /** In each room. */
  adult: number
}

export interface CancelDate {
  date: string
  /** Beijing time. */
  dateTime: string
  /** Yuan for each room from then on. */
  charge: number
}

export interface Rate {
  code: string
  supplier: Supplier
  otaCode: string
  room: RoomType
  plan: Plan
  /** Yuan for one room without tax, night by night. */
  nightlyPrices: number[]
  /** The same for an average night. */
  price: number
  priceBeforeDiscount: number
  nightlyTax: number
  /** For all rooms and nights, with tax. */
  total: number
  cashback: number
  /** None for a rate that can't be cancelled. */
  cancelDates: CancelDate[]
  remains: number
  isForFlyers: boolean
  isSoldOut: boolean
}

const MOST_NIGHTS = 90
const MOST_ROOMS = 9
const CASHBACK_SHARE = 0.02
const DISCOUNT = 0.88
const FEE_SHARE = 0.3
/** Other suppliers sell this share of the plans, at up to this much more. */
const PLAN_SHARE = 0.7
const MOST_MARKUP = 0.08

/** Nothing when the request names no hotel or no stay. */
export function readStay(request: Record<string, unknown>, adult: unknown): HotelStay | undefined {
  const hotel = findHotel(request.hotelId)
  const nights = nightsOf(request.checkInDate, request.checkOutDate)
  const roomCount = Number(request.roomCount)
  if (!hotel || !nights.length || nights.length > MOST_NIGHTS) return undefined
  if (!Number.isInteger(roomCount) || roomCount < 1 || roomCount > MOST_ROOMS) return undefined
  return { hotel, nights, roomCount, adult: Number(adult) || 1 }
}

function cancelDatesOf(terms: Terms, arrival: number, roomTotal: number): CancelDate[] {
  const from = (day: number, time: string, charge: number) => ({
    date: dateText(day),
    dateTime: `${dateText(day)} ${time}`,
    charge,
  })
  const past = Math.min(homeToday(), arrival) - 1
  const fee = Math.round(roomTotal * FEE_SHARE)
  const onArrival = from(arrival, '18:00:00', roomTotal)
  return {
    never: [],
    full: [from(past, '00:00:00', roomTotal)],
    fee: [from(past, '00:00:00', fee), onArrival],
    eve: [from(arrival - 1, '23:00:00', fee), onArrival],
    arrival: [onArrival],
  }[terms]
}

function otaCodeOf(hotel: Hotel, supplier: Supplier, room: RoomType, plan: Plan) {
  if (supplier === 'agoda') return supplier
  if (supplier === 'ctrip') return hotel.city.isInternational ? 'ctrip-international' : 'ctrip-domestic'
  return room.id === SPECIAL_SALE ? 'dida' : plan.otaCode
}

function createRate(
  { hotel, nights, roomCount }: HotelStay,
  supplier: Supplier,
  room: RoomType,
  plan: Plan,
): Rate {
  const code = [hotel.id, supplier, room.id, plan.id].join('-')
  const markup = supplier === 'zyvra' ? 1 : 1 + chance(hotel.id, supplier) * MOST_MARKUP
  const factor = room.trouble === 'unpriced' ? 0 : room.factor * plan.factor * markup
  const nightlyPrices = nights.map((day) => Math.round(nightlyPrice(hotel, day) * factor))
  const price = Math.round(sum(nightlyPrices) / nights.length)
  const nightlyTax = taxOn(hotel, price)
  const roomTotal = sum(nightlyPrices) + nightlyTax * nights.length
  const total = roomTotal * roomCount
  return {
    code,
    supplier,
    otaCode: otaCodeOf(hotel, supplier, room, plan),
    room,
    plan,
    nightlyPrices,
    price,
    priceBeforeDiscount: plan.isReduced ? Math.round(price / DISCOUNT) : price,
    nightlyTax,
    total,
    cashback: supplier === 'zyvra' ? Math.floor(total * CASHBACK_SHARE) : 0,
    cancelDates: cancelDatesOf(plan.terms, nights[0]!, roomTotal),
    remains: Math.max(roomCount, between(2, 30, code, nights[0]!)),
    isForFlyers: Boolean(plan.isForFlyers),
    isSoldOut: room.trouble === 'sold out' || room.trouble === 'unpriced',
  }
}

function plansOf(hotel: Hotel, supplier: Supplier, room: RoomType) {
  const open = plans.filter((plan) => !plan.isForFlyers)
  if (room.id === SPECIAL_SALE || room.trouble) return open.slice(0, 2)
  if (supplier === 'zyvra') return plans
  return open.filter((plan, index) => !index || chance(hotel.id, supplier, room.id, plan.id) < PLAN_SHARE)
}

/** The flight order that entitles a member to the prices for flyers in this hotel. */
export const flightOrderFor = (hotel: Hotel, guid: string) =>
  staysAfterFlights(guid).find(({ city }) => city === hotel.city)?.order

/** Also those that only some members are offered. The cheapest one has the price of the hotel list. */
export function allRatesOf(stay: HotelStay): Rate[] {
  if (isSoldOut(stay.hotel, stay.nights)) return []
  return roomTypes.flatMap((room) =>
    room.suppliers.flatMap((supplier) =>
      plansOf(stay.hotel, supplier, room).map((plan) => createRate(stay, supplier, room, plan)),
    ),
  )
}

export function ratesOf(stay: HotelStay, guid = ''): Rate[] {
  const isFlyer = Boolean(flightOrderFor(stay.hotel, guid))
  return allRatesOf(stay).filter((rate) => isFlyer || !rate.isForFlyers)
}

export const isFreeToCancel = ({ cancelDates: [first] }: Rate) =>
  first !== undefined && Date.parse(`${first.dateTime.replace(' ', 'T')}+08:00`) > Date.now()

export const cancellationOf = ({ cancelDates }: Rate) => (cancelDates.length ? { cancelDates } : null)
