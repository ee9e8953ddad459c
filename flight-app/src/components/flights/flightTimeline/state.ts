import type { Flight } from '@flight/services/flight/records'
import type { SearchCondition, Step, WithStops } from '@flight/services/localstorage'
import type { PickedCombination } from '@flight/utils/service/timeline_handle'

/** A result as it is listed: its flights with the stops between them. */
export type ResultFlight = WithStops<Flight>

/** A round trip with one price, as it is listed. */
export type ResultCombination = PickedCombination

/** `loading` shows the cards, `listed` the rows and `empty` the box that tells of no flights. */
export type Phase = 'loading' | 'listed' | 'empty'

/** What is searched for. Concerns change these records in place. */
export interface LegRecords {
  /** The step of this page, from 1. The records count the same legs from 0, as `voyage`. */
  readonly stepNum: number
  /**
   * The search condition of this page. An answer counts only as long as the condition still asks for it, so a new
   * sorting, filter or date needs no further care than `pollingData` or `updateDate`.
   */
  readonly query: SearchCondition
  /** All legs of the trip. */
  readonly stepList: Step[]
  /** The leg of this page with its options. Answers are merged into its `filterType`. */
  readonly leg: Step
}
