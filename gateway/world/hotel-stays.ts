import { readDay } from './clock'
import { hotelCities } from './hotel-cities'
import { ordersOf } from './orders'
import { findAirport } from './places'

const PAID = ['PAID', 'BOOKING', 'PENDING', 'SUCCESS']
const OFFER_TIME = 3_600_000

const dayOfTime = (time: string | undefined) => readDay(time?.slice(0, 10))

/** For an hour after a member has booked a flight, a stay at its destination is on offer: until the next flight. */
export function staysAfterFlights(guid: string) {
  return ordersOf(guid)
    .filter(
      ({ status, orderedAt, isExample }) =>
        !isExample && PAID.includes(status) && Date.now() - orderedAt < OFFER_TIME,
    )
    .flatMap((order) => {
      const [there, onward] = order.legs
      const arrival = there!.at(-1)!
      const city = hotelCities.find(({ flightCode }) => flightCode === findAirport(arrival.to)?.city.code)
      const firstDay = dayOfTime(arrival.reachTime)!
      const lastDay = Math.max(dayOfTime(onward?.[0]?.departTime) ?? 0, firstDay + 1)
      return city ? [{ city, firstDay, lastDay, order }] : []
    })
}
