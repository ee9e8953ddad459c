import { routerPage } from '@flight/router/page'
import type { Flight, FlightCombination } from '@flight/services/flight/records'
import type { SearchCondition, Step } from '@flight/services/localstorage'
import {
  segmentAdapterC,
  segmentAdapterNew,
  timelineCstepListAdapter,
} from '@flight/utils/service/timeline_handle'
import { isRecord, isText, listOf, optional, recordWith, soundEntries, type Shape } from '@toolkit/shapes'
import type { ResultCombination, ResultFlight } from './state'

/** A result that needs no further choice: a one-way flight, or both ways of a round trip. */
export type Trip = ResultFlight | ResultCombination

const someRecords: Shape = (list) => Array.isArray(list) && list.length > 0 && list.every(isRecord)

const isLeg = recordWith({ departTime: isText, segments: someRecords })
const isOffered = recordWith({
  cheapestPrices: someRecords,
  labels: optional(listOf(recordWith({ id: isText }))),
})
const hasBothWays = recordWith({ inbound: isLeg, outbound: isLeg })

/** The results of an answer that a row can show, with the stops between their flights. */
export const readFlights = (flights: Flight[] | null | undefined): ResultFlight[] =>
  segmentAdapterNew(soundEntries(flights, (flight) => isLeg(flight) && isOffered(flight)))

export const readCombinations = (trips: FlightCombination[] | null | undefined): ResultCombination[] =>
  segmentAdapterC(soundEntries(trips, (trip) => hasBothWays(trip) && isOffered(trip)))

export const isCombination = (trip: Trip): trip is ResultCombination => 'inbound' in trip

/** The same for the same flights, whatever answer brought them. */
export const tripKey = (trip: Trip) =>
  isCombination(trip) ? `${trip.inbound.fuk}&${trip.outbound.fuk}` : trip.fuk

/** The steps of a search with this trip as their choice. The days can have changed since the steps were made. */
export function stepsWith(trip: Trip, [first, ...others]: Step[], { depDate, returnDate }: SearchCondition) {
  if (!isCombination(trip)) return [{ ...first!, selectedItem: trip }, ...others]
  return timelineCstepListAdapter({ ...first!, date: depDate, returnDate, selectedItem: trip })
}

/** Where the fares of a trip are. `fromPage` names a list other than the plain results. */
export function summaryOf({ cheapestPrices }: Trip, query: SearchCondition, fromPage?: string) {
  const param = {
    fromPage,
    fsk: cheapestPrices?.[0]?.fsk,
    adultAmount: query.adultCount || 1,
    childAmount: query.childCount || 0,
    sessionId: query.sessionId,
  }
  return { page: routerPage.summary, query: { param: JSON.stringify(param) } }
}
