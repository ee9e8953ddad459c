import type { Flight, SearchSessionRequest } from '@flight/services/flight/records'
import type { SearchCondition, Step, WithStops } from '@flight/services/localstorage'

/** A result as it is listed: its flights with the stops between them. */
export type ResultFlight = WithStops<Flight>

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

export interface LegSearch extends LegRecords {
  /** The search as a new session, or a favourite, describes it. */
  readonly createSessionReq: SearchSessionRequest
}

/** What the answers have brought. Only the search itself writes it. */
export interface ResultsState {
  readonly phase: Phase
  readonly flightLists: readonly ResultFlight[]
  /** How many there are in all. */
  readonly resultsCount: number
  readonly symbol: string
  readonly errType: '' | 'currencyErr'
  readonly isLoadingMore: boolean
  readonly refreshing: boolean
  /** The gateway holds flights back until someone asks for them. */
  readonly showMoreBtn: boolean
}

export interface SessionState {
  /** The gateway has forgotten the search. */
  readonly isExpired: boolean
  /** The results have grown old. */
  readonly showSessionReload: boolean
  /** When this page began the session, in milliseconds; 0 for the session of an earlier step. */
  readonly sTime: number
}

export interface ResultsActions {
  /** Lists the leg anew, from its first rows on, as `query` now asks for it. */
  pollingData(): void
  /** Appends the next rows, if there are any and nothing else comes first. */
  loadMore(): void
  /** Brings the rows up to date, and some more with them. */
  refresh(): void
  showHiddenFlightList(): void
  /** Does it only with a network; without one the member is told. */
  networkHandle(action: () => void): Promise<void>
}

export interface SessionActions {
  /** Searches once more from the beginning: after no result, an expired session or old results. */
  reloadData(): void
  /** Searches for another day: that of the leg, or both days of a round trip. */
  updateDate(dates: string | string[]): void
  /** The host's date picker opens. It may cover the page, and what it answers starts a search of its own. */
  datePicker(): void
  /** It has answered, with dates or without. */
  datePickerClosed(): void
  /** Ends the requests that are still to come. */
  clearSetTimeoutCache(): void
  /** Lets the results grow old unnoticed until the page shows again. */
  clearTimeCheck(): void
}

/** What all concerns of a results list share: one reactive record, made by `useTimeline`. */
export interface Timeline extends LegSearch, ResultsState, SessionState, ResultsActions, SessionActions {
  /** The way to the host's recommendations is offered on this leg. */
  readonly isEntraceShow: boolean
  /** Its floating button is there. It goes by itself whenever the rows do. */
  newShowAIHelperBtnView: boolean
}
