import { usePage } from '@flight/mixins'
import GrowingIOService from '@flight/services/growingIO/service'
import { ref, shallowRef } from 'vue'
import { storePick } from '../store-pick'
import type { LegRecords, ResultFlight } from './state'
import { summaryOf } from './trips'

/** Takes the flight of this leg and goes on to the next one, or to the fares of the whole trip. */
export function useSelection({ query, stepList, leg, stepNum }: LegRecords, left: () => void) {
  const { router, routerPage } = usePage()
  const hasSelectedFuk = ref('')
  /** A connection on the way to further legs is looked at before it is taken. */
  const transitFlight = shallowRef<ResultFlight>()

  function selectFlight(flight: ResultFlight) {
    const isLastLeg = stepNum === stepList.length
    if (flight.segments.length > 1 && !isLastLeg) transitFlight.value = flight
    else void handleSelectFlight(flight)
  }

  function confirmTransit() {
    const flight = transitFlight.value
    if (!flight) return
    GrowingIOService.mobEventClick('Timeline_continue')
    transitFlight.value = undefined
    void handleSelectFlight(flight)
  }

  async function handleSelectFlight(flight: ResultFlight) {
    hasSelectedFuk.value = flight.fuk
    leg.selectedItem = flight
    if (!(await storePick(stepList, query))) return
    if (stepList.every(({ selectedItem }) => selectedItem)) router.push(summaryOf(flight, query))
    else router.push({ page: stepNum === 1 ? routerPage.timelineStepTwo : routerPage.timelineStepThree })
    left()
  }

  return { hasSelectedFuk, selectFlight, transitFlight, confirmTransit }
}
