/*
 * Builds the ways out of the booking form for one trip. `toSummary` pops the router through
 * `leave`, and both `closeIfNext` and a confirmed back question are built on it. `toResults` runs
 * inside `wayOut` and picks its target by the page that the trip came from. The leave guard and
 * the tap lock are made once per call, so the users of one result share them.
 */
import { hostModule } from '@engine/host-module'
import { closeForNextMember } from '@flight/components/member/use-member-login'
import { usePage } from '@flight/mixins'
import GrowingIOService from '@flight/services/growingIO/service'
import { model } from '@flight/utils/modules/model'
import { backToTimeline } from '@flight/utils/service/navigator_helper'
import { useLeaveOnce, useTapLock } from '@toolkit/tap-lock'
import { useWayOut } from '@toolkit/way-out'
import type { Trip } from './use-trip'

/** Pages of the host that lead to an offer without a list of results. */
const WITHOUT_RESULTS = ['wise', 'favor']

export type Leaving = ReturnType<typeof useLeaving>

/** The ways out of the form. */
export function useLeaving(trip: Trip) {
  const { router, t } = usePage()
  const { leave } = useLeaveOnce()
  const question = useTapLock()
  const wayOut = useWayOut()

  const toSummary = () => leave(router.pop)
  const closeIfNext = closeForNextMember(toSummary)
  const toTimeline = () => backToTimeline(router, trip.search, trip.timelineMode)

  return { toSummary, toTimeline, toResults, closeIfNext, confirmBack: () => question.run(confirmBack) }

  function toResults() {
    void wayOut(() => {
      // From 'wise' or 'favor' the host is asked for its flight home; from a page that isn't
      // listed the timeline opens.
      if (WITHOUT_RESULTS.includes(trip.fromPage)) hostModule('mynavigator').goToFlightHome?.(true)
      else toTimeline()
      return true
    })
  }

  async function confirmBack() {
    const answer = model.confirm({
      message: t('booking_back_confirm')!,
      okTitle: t('confirm')!,
      cancelTitle: t('btn_cancel')!,
    })
    GrowingIOService.mobEventClick('booking_back_botton')
    // A rejected answer counts as staying: the form remains and the click for going on is
    // reported.
    const isLeaving = await answer.catch(() => false)
    GrowingIOService.mobEventClick(isLeaving ? 'bookingconfirm_back_botton' : 'bookingconfirm_goon_botton')
    if (isLeaving) toSummary()
  }
}
