/*
 * Sends the user to the calendar and the room page, and brings their choices back into the store.
 * The calendar answers the call that opened it, whereas the filter and the rooms are read from
 * storage when the page shows again, each with an isChange flag. New rates are asked for only if
 * one of the flags is set. After a change of dates this code only shows the wait and calls
 * datesChanged.
 */
import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import { usePage } from '@hotel/mixins'
import { useOpenPage } from '@hotel/mixins/side-pages'
import { hotelData, occupancyOf, readStay } from '@hotel/services/hotel-data'
import { umengService } from '@hotel/services/umeng'
import { useDetailStore } from '@hotel/store/hotel-detail'
import { readFilter } from '@hotel/utils/rate-filter'
import { askHost } from '@toolkit/ask-host'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { storeRoomData, type RatePoll } from './use-rate-poll'

const DATE_TAP_PAUSE = 1500

interface StayEvents {
  datesChanged(): void
  /** The page shows again after another one. */
  returned(): void
}

/** The dates, the rooms and the filter are chosen on other pages; this takes up what was chosen there. */
export function useStay(rates: RatePoll, { datesChanged, returned }: StayEvents) {
  const { routerPage, platform } = usePage()
  const store = useDetailStore()
  const openPage = useOpenPage()
  const datePause = useTimer()
  const returns = useNewest()
  // The first appearance isn't a return. Once the page has been covered, later appearances count
  // as one.
  let wasCovered = false

  onViewDisappear(() => (wasCovered = true))
  onViewAppear(() => wasCovered && refreshRateplan())
  onHostEvent('notifyPop', () => {
    umengService.mobEventClick('hotel_detail_imp')
    rates.endFirstLoading()
    void refreshRateplan()
  })

  async function getCheckDate() {
    umengService.mobEventClick('hotel_detail_date_in_click')
    // A second tap within 1.5 seconds is ignored, so the calendar isn't asked for twice.
    if (datePause.isRunning() || !store.formData) return
    datePause.start(DATE_TAP_PAUSE)

    const stay = { checkInDate: store.formData.checkInDate, checkOutDate: store.formData.checkOutDate }
    const answer = await askHost('pageModule', 'openPage', '', 'calendar_check_in', stay)
    const chosen = readStay(answer)
    // Without a readable stay in the answer, the dates and the rates remain as they were.
    if (!chosen) return
    umengService.mobEventMapClick('hotel_detail_date_in_wd', 'checkin', chosen.checkInDate)
    umengService.mobEventMapClick('hotel_detail_date_out_wd', 'checkout', chosen.checkOutDate)
    store.setFormDataMutation({ ...store.formData, ...chosen })
    rates.endFirstLoading()
    // Drops the polls for the old dates before datesChanged is told, so their answers can't end
    // the new wait.
    rates.showLoading()
    datesChanged()
  }

  function goRoomSet() {
    if (!store.formData) return
    // Stores the present occupancy with isChange false, so the flag is clear when the room page
    // opens.
    storeRoomData(store.formData)
    openPage({ page: routerPage.roomchoose, anim: platform === 'ios' ? 'bottom' : '' })
  }

  async function refreshRateplan() {
    // Runs before the check for the newest return, so it can be called twice for one return and
    // has to bear that.
    returned()
    umengService.mobEventClick('hotel_detail_imp')
    if (!store.formData) return
    // One return is told twice, by the engine and by the host.
    const isNewest = returns.begin()
    const [filter, rooms] = await Promise.all([hotelData.getRatePlanFilter(), hotelData.getRoomData()])
    // Of two overlapping returns only the later one goes on, which keeps the rates from being
    // asked for twice.
    if (!isNewest()) return

    if (filter.isChange) store.setFilterMutation(readFilter(filter))
    // It can be the one of another hotel that was open above.
    else hotelData.setRatePlanFilter(store.ratePlanFilter)
    if (rooms.isChange) store.setFormDataMutation({ ...store.formData, ...occupancyOf(rooms) })
    if (!filter.isChange && !rooms.isChange) return
    rates.endFirstLoading()
    rates.getRatePlans()
  }

  return { getCheckDate, goRoomSet }
}
