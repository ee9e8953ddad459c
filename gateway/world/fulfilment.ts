import { creditCashback, earnedCashback } from './cashback'
import { pointsFor } from './hotel-offers'
import { stateOf, type HotelOrder } from './hotel-orders'
import { findOrder, payOrder, type Order } from './orders'
import { creditPoints } from './points'

/**
 * From the payment to the tickets, cashback and points. Nobody keeps a sample running until the trip is over, and no
 * browser test lasts this long, so an order that one has paid is still waiting when it looks.
 */
export const FULFILMENT_TIME = 90_000

const later = (task: () => void) => void setTimeout(task, FULFILMENT_TIME).unref()

function issueTickets(order: Order) {
  // The refund may still be called off, or leave some of the passengers on the trip.
  if (order.status === 'REFUNDING') return later(() => issueTickets(order))
  if (order.status !== 'PAID') return
  const { guid, comboOrderId: orderId, expectedCashBack = 0, expectedPoints = 0 } = order
  order.status = 'SUCCESS'
  order.rewardedAt = Date.now()
  creditCashback(guid, 'CASHBACK', expectedCashBack, { orderId, source: 'flights' })
  creditPoints(guid, expectedPoints, 'flights')
}

/** False for an order that does not wait for a payment. */
export function takeFlightPayment(comboOrderId: unknown) {
  if (!payOrder(comboOrderId)) return false
  later(() => issueTickets(findOrder(comboOrderId)!))
  return true
}

function rewardStay({ guid, comboOrderId: orderId, offer: { rate }, toPay }: HotelOrder) {
  const cashback = earnedCashback({ price: rate.total, cashback: rate.cashback }, rate.total - toPay)
  const { payment, price } = pointsFor(rate)
  creditCashback(guid, 'CASHBACK', cashback, { orderId, source: 'hotel' })
  creditPoints(guid, payment + price, 'hotel')
}

export function takeHotelPayment(order: HotelOrder) {
  if (stateOf(order) !== 'unpaid') return
  order.isPaid = true
  later(() => rewardStay(order))
}
