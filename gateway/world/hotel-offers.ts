import { randomUUID } from 'node:crypto'
import { cashbackPromises } from './cashback'
import type { HotelStay, Rate } from './hotel-rates'
import type { Order } from './orders'

/** A rate whose price has been verified, and that can be booked for a while. */
export interface VerifiedOffer {
  stay: HotelStay
  rate: Rate
  /** In milliseconds. */
  verifiedAt: number
  /** The order behind a price for flyers. */
  flightOrder?: Order
}

const YUAN_PER_POINT = 100

/** The points that a booking earns: for being paid, and by its price. */
export const pointsFor = ({ total }: Rate) => ({ payment: 1, price: Math.floor(total / YUAN_PER_POINT) })

/** By booking session. */
export const verifiedOffers = new Map<string, VerifiedOffer>()

export function openBookingSession(offer: Omit<VerifiedOffer, 'verifiedAt'>) {
  const sessionId = randomUUID()
  verifiedOffers.set(sessionId, { ...offer, verifiedAt: Date.now() })
  cashbackPromises.set(sessionId, { price: offer.rate.total, cashback: offer.rate.cashback })
  return sessionId
}
