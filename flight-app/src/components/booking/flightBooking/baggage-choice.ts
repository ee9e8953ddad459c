import { roundToCents } from '@flight/filters/amounts'
import type { BaggageInfo, Passenger } from '@flight/services/booking/records'

/** A passenger with a copy of every flight's options, in which the passenger's choice is marked. */
export type PassengerBaggage = Passenger & { baggageOptions: BaggageInfo[] }

export function routeTitle({ langCities, baggageType }: Pick<BaggageInfo, 'langCities' | 'baggageType'>) {
  const routes = langCities ?? []
  if (routes.length < 2 || baggageType === 'ALL') return routes.join(' ')
  return `${routes[0]!.split('-')[0]}-${routes.at(-1)!.split('-')[1] ?? ''}`
}

/** The place comes first, since a trip can have the same flight number twice. */
export function ownFlight({ baggageOptions: flights }: PassengerBaggage, flight: BaggageInfo, place: number) {
  const isSame = (own?: BaggageInfo) => own?.flightNo === flight.flightNo
  return isSame(flights?.[place]) ? flights[place] : flights?.find(isSame)
}

export const chosenOption = (flight?: BaggageInfo) => flight?.baggageOptions?.find(({ selected }) => selected)

export function totalFee(passengers: PassengerBaggage[]) {
  const flights = passengers.flatMap(({ baggageOptions }) => baggageOptions ?? [])
  return roundToCents(flights.reduce((sum, flight) => sum + (Number(chosenOption(flight)?.fee) || 0), 0))
}
