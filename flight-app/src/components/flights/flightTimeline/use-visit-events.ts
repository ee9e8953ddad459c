/*
 * Reports the list once when it opens and again on host events, with the page name fixed by step
 * and trip type.
 */
import { onHostEvent } from '@engine/page'
import type { TripType } from '@flight/services/flight/records'
import UmengService from '@flight/services/umeng/service'

/** Tells the analytics which list people look at and where they came from. */
export function useVisitEvents(stepNum: number, tripType: TripType) {
  const isFirstStep = stepNum === 1
  const isOneWay = tripType === 'OW'
  const firstPage = isOneWay ? 'timeline_dep1_page' : 'timeline_dep2_page'
  const page = isFirstStep ? firstPage : 'timeline_ret_page'

  UmengService.mobEventMapClick(page, isFirstStep ? 'from_home' : 'from_timeline_dep')
  // After a pop, only the first step of a longer trip has the return list behind it; other lists
  // are reached from the summary.
  onHostEvent('notifyPop', () =>
    UmengService.mobEventMapClick(page, isFirstStep && !isOneWay ? 'from_timeline_ret' : 'from_summary'),
  )
  onHostEvent('popBack', () => isFirstStep && UmengService.mobEventMapClick('homepage', 'from_timeline_dep'))
}
