import type { FlightItem, StopItem } from '@flight/services/order/records'

type Items = (FlightItem | StopItem)[]

export const flightsIn = (items: Items) => items.filter((item) => item.type === 'flight')

/** Says where an order's trip goes on from another airport, or nothing when it never does. */
export function changeAirportTips(legs: Items[]) {
  const changes = legs.flatMap((items) =>
    items.flatMap((item, index) => {
      if (item.type !== 'stop' || !item.changeAirport) return []
      const [arrival, departure] = flightsIn(items.slice(index - 1))
      return `从${arrival?.toName ?? ''}换乘${departure?.fromName ?? ''}，`
    }),
  )
  return changes.length
    ? `此行需要${changes.join('')}行李需在中转机场重新托运，请合理安排您的时间和行程。`
    : ''
}

/** Whether a leg leads through a country that it neither begins nor ends in. */
export const hasTransfer = (legs: Items[]) =>
  legs.map(flightsIn).some((flights) => {
    const last = flights.at(-1)
    const ends = [flights[0]?.orgCountryName, last?.dstCountryName]
    return flights.some(
      (flight) => !ends.includes(flight === last ? flight.orgCountryName : flight.dstCountryName),
    )
  })
