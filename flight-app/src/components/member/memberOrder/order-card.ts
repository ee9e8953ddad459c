import type { OrderEntry, OrderStatus } from '@flight/services/order/records'

const statusKeys = new Map<unknown, string>(
  Object.entries({
    NOT_PAID: 'order_not_paid',
    PAID: 'order_paid',
    BOOKING: 'order_booking',
    PENDING: 'order_booking',
    SUCCESS: 'order_success',
    CANCELLED: 'order_failed',
    EXPIRED: 'order_expired',
    REFUNDING: 'order_refunding',
    REFUNDED: 'order_refunded',
  } satisfies Record<OrderStatus, string>),
)

/** The catalogue key of an order's status in a list. */
export const orderStatusTranslate = (status: unknown) => statusKeys.get(status) ?? ''

const LEGS_SHOWN = new Map<unknown, number>([
  ['OW', 1],
  ['RT', 2],
  ['CT', Infinity],
])

const joined = (parts: unknown[], between: string) => parts.filter(Boolean).join(between)

/** Each leg of an order with its first flight. What the record lacks stays empty. */
export function legsOf(product: Partial<OrderEntry['majorProduct']>) {
  const steps = Array.isArray(product.steps) ? product.steps : []
  return steps.slice(0, LEGS_SHOWN.get(product.tripType) ?? 0).map((step) => {
    const flight = step?.segments?.[0]
    return {
      departTime: flight?.departTime,
      places: product.tripType === 'CT' ? joined([step?.fromCity, step?.toCity], '-') : '',
      flight: joined([flight?.airline, flight?.flightsNo, flight?.cabin], ' '),
    }
  })
}
