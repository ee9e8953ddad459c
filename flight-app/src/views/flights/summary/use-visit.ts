/*
 * Announces that the screen comes or goes, through a channel in the app and through stored state
 * on the web, and reports visits to analytics. Setting up clears the records of an earlier booking
 * before the listeners are added. A view that appears and the host's `notifyPop` both lead to
 * `onAppear`, which ends by calling the owner's `appeared`.
 */
import { openChannel } from '@engine/channel'
import { hostModule } from '@engine/host-module'
import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import { usePage } from '@flight/mixins'
import GrowingIOService from '@flight/services/growingIO/service'
import type { TripType } from '@flight/services/flight/records'
import * as stored from '@flight/services/localstorage'
import UmengService from '@flight/services/umeng/service'
import { setState } from '@flight/services/webLocalstorage/summary'
import { darkenStatusBar } from '@flight/utils/status-bar'
import { onScopeDispose } from 'vue'

/** Nothing of an earlier booking may reach the next one. */
function forgetEarlierBooking() {
  stored.removeFlightContact()
  stored.removeFlightPassengers()
  stored.removeSelectedCoupon()
  stored.removePriceVerification()
  stored.removeNotification()
}

/** Tells host, analytics and login panel how the screen comes and goes. `appeared` can run twice for one return. */
export function useVisit(appeared: () => void) {
  const { isWeb } = usePage()
  // Undefined on the web, which is what sends the messages below to `setState` instead.
  const channel = isWeb ? undefined : openChannel('Durovora')

  function onAppear() {
    // Invoice and address go at each appearance, the records of an earlier booking only once, at
    // set-up.
    stored.removeTempSelectedInvoice()
    stored.removeTempSelectedAddress()
    darkenStatusBar()
    if (channel) channel.postMessage('summary-appear')
    else setState('summary-appear')
    appeared()
  }

  function onDisAppear() {
    if (channel) channel.postMessage('summary-disappear')
    else setState('summary-disAppear')
  }

  /** The first offers are on the screen. */
  function reportShown(tripType: TripType) {
    UmengService.mobEventMapClick(
      'summary_page',
      tripType === 'RT' ? 'from_timeline_ret' : 'from_timeline_dep',
    )
    hostModule('eventModule').mobEventClick?.('TheLastPast_Btn_Click')
    // On the web this announces the screen once its first offers show.
    if (isWeb) onAppear()
    GrowingIOService.mobEventClick('summary_page')
  }

  darkenStatusBar()
  forgetEarlierBooking()
  onViewAppear(onAppear)
  onViewDisappear(onDisAppear)
  onHostEvent('notifyPop', () => {
    UmengService.mobEventMapClick('summary_page', 'from_booking')
    onAppear()
  })
  // An open channel would otherwise outlive the component.
  onScopeDispose(() => channel?.close())

  return { reportShown }
}
