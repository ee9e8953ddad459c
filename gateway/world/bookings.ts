import { randomUUID } from 'node:crypto'
import { inLanguage } from './order-rules'
import type { Language } from './places'
import { flightsOf, isDomestic, routeText, type Product } from './products'

/** Milliseconds for which a form can be sent. */
export const BOOKING_TIME = 30 * 60_000

const bookings = new Map<string, { product: Product; endsAt: number }>()

/** Gives the session that all later calls of the form name. */
export function startBooking(product: Product) {
  for (const [id, { endsAt }] of bookings) if (endsAt < Date.now()) bookings.delete(id)
  const id = randomUUID()
  bookings.set(id, { product, endsAt: Date.now() + BOOKING_TIME })
  return id
}

export function bookedProduct(sessionId: unknown) {
  const booking = bookings.get(String(sessionId))
  return booking && booking.endsAt >= Date.now() ? booking.product : undefined
}

export interface Party {
  adults: number
  children: number
  infants: number
}

/** Infants need none. */
export const seatsFor = ({ seats, trouble }: Product, { adults, children }: Party) =>
  trouble === 'sold out' || seats < adults + children ? 0 : seats

const RISE_WHEN_VERIFIED = 60

/** Yuan for each flight within the mainland. */
const AIRPORT_FEE = 50
const FUEL = 20

/** What one person of each age pays in yuan; the tax includes airport fee and fuel. */
function tariffOf(trip: Product['trip'], price: number) {
  const isHome = isDomestic(trip)
  const homeFlights = isHome ? flightsOf(trip).length : 0
  const [airportFee, fuel] = [AIRPORT_FEE * homeFlights, FUEL * homeFlights]
  const tax = isHome ? airportFee + fuel : Math.round(price * 0.2)
  const fare = price - tax
  return {
    adult: { fare, tax, airportFee, fuel },
    child: { fare: Math.round(fare * (isHome ? 0.5 : 0.75)), tax: isHome ? fuel / 2 : tax, fuel: fuel / 2 },
    infant: { fare: Math.round(fare * 0.1), tax: 0 },
  }
}

function pricesAt(trip: Product['trip'], price: number, { adults, children, infants }: Party) {
  const { adult, child, infant } = tariffOf(trip, price)
  const sum = (part: 'fare' | 'tax') => adult[part] * adults + child[part] * children + infant[part] * infants
  return { adult, child, infant, fare: sum('fare'), tax: sum('tax'), total: sum('fare') + sum('tax') }
}

/** The prices that the list promised, and those that the supplier asks when it is booked. */
export function pricesOf({ trip, price, trouble }: Product, party: Party) {
  const rise = trouble === 'dearer when verified' ? RISE_WHEN_VERIFIED : 0
  return { listed: pricesAt(trip, price, party), asked: pricesAt(trip, price + rise, party) }
}

const EXTRA_WEIGHTS = [0, 10, 20, 30]

/** Baggage beyond the free allowance, sold for flights abroad and by low-cost airlines. */
export function baggageOf({ trip, supplier }: Product, language: Language) {
  const flights = flightsOf(trip)
  if (isDomestic(trip) && !flights.some(({ airline }) => airline.isBudget)) return []
  return flights.map((flight, index) => {
    const subOrderId = `${supplier.code}-${index + 1}`
    const yuanPerKilo = 6 + Math.round(flight.kilometres / 1000)
    return {
      subOrderId,
      flightNo: flight.no,
      baggageType: 'SEGMENT',
      cities: [`${flight.from.city.code}-${flight.to.city.code}`],
      langCities: [routeText([flight], language)],
      baggageOptions: EXTRA_WEIGHTS.map((weight) => ({
        subOrderId,
        code: `${supplier.code}-${weight}KG`,
        pieces: Math.ceil(weight / 23),
        weight,
        fee: weight * yuanPerKilo,
        selected: weight === 0,
      })),
    }
  })
}

export const POSTAGE = { flights: 15, insurance: 10 }

/** Airlines post an itinerary; agencies mail an invoice and charge its tax. */
export function supplierReceipt(isDirect: boolean, language: Language) {
  const say = inLanguage(language)
  return isDirect
    ? {
        name: say('行程单', 'Itinerary receipt'),
        transportType: 'Express',
        noticeMsgs: [say('行程结束后7个工作日内寄出。', 'Posted within 7 working days after your trip.')],
        invoiceMsg: { taxPrice: 0, invoiceItems: [{ invoiceType: 'TravelItinerary' }] },
      }
    : {
        name: say('电子发票', 'Electronic invoice'),
        transportType: 'Email',
        noticeMsgs: [say('行程结束后发送至您的邮箱。', 'Sent to your e-mail address after your trip.')],
        invoiceMsg: { taxPrice: 6.5, invoiceItems: [{ invoiceType: 'ElectronicInvoice' }] },
      }
}
