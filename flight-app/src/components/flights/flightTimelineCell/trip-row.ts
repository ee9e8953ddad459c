import type { TripType } from '@flight/services/flight/records'

/** What the lists of whole trips hand to each of their rows. */
export interface TripRowProps<Trip> {
  flightData: Trip
  favorList: string[]
  symbol: string
  /** Of the search. */
  tripType?: TripType
  stepNum?: number | string
  /** 1 when both ends of the search lie inside the mainland. */
  isDomesticCabinType?: number
  /** It was picked last. */
  hasSelect?: boolean
  /** Labels in place of the score, where the row has room for them. */
  showLabels?: boolean
}
