/*
 * Brings the list up to date when the user comes back to it. updateData runs when the view
 * appears, on the host's notifyPop and after a calendar answer; it reads the stored keyword and
 * form, then either takes over a changed stay with a reload or looks at the price of the opened
 * hotel. getCheckDate opens the host's calendar, and takeDates writes the answer into the form
 * before it calls updateData.
 */
import { hostModule } from '@engine/host-module'
import { onHostEvent, onViewAppear } from '@engine/page'
import {
  hotelData,
  occupancyOf,
  readStay,
  type KeywordRecord,
  type QueryConfig,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { saveForm } from './list-form'
import { stayOf } from './query-config'
import type { HotelSearch } from './use-hotel-search'
import { usePriceRefresh } from './use-price-refresh'

const START_TIME = 500
const CALENDAR_LOCK = 1500

interface Neighbours {
  search: HotelSearch
  takeKeyword(record: KeywordRecord): void
  refreshFavourites(): unknown
  hasConditions(): boolean
}

const statusOf = ({ status }: SearchForm) => (typeof status === 'object' && status) || {}

/** Takes over what the pages above the list have changed: keyword, dates, guests, favourites and a hotel's price. */
export function useListReturn(formData: SearchForm, queryConfig: QueryConfig, neighbours: Neighbours) {
  const { search } = neighbours
  const refreshSingleHotelPrice = usePriceRefresh(queryConfig, search)
  const returns = useNewest()
  const starting = useTimer()
  const dateClickLimit = useTimer()
  /** The stored dates and guests win, unless the calendar has just answered. */
  let backUpdate = true

  function takeStay(stored: SearchForm) {
    if (backUpdate) {
      const { checkInDate, checkOutDate } = stored
      Object.assign(formData, occupancyOf(stored), { checkInDate, checkOutDate })
    }
    saveForm(formData)
    // The requests are made from queryConfig, so it must hold the new stay before the reload.
    Object.assign(queryConfig, stayOf(formData))
    search.loadMethod()
    search.reloadHotelData(neighbours.hasConditions() ? 'noFilter' : 'noresult')
  }

  function takePrice(stored: SearchForm) {
    const [opened, found] = [statusOf(formData), statusOf(stored)]
    // A hotel opened at 500 and stored at 480 is refreshed; with 500 on both sides, or no id on
    // either, nothing happens.
    if (!opened.id || !found.id || opened.price === found.price) return
    // With the id gone, a further return finds no opened hotel and does not refresh the same price
    // twice.
    formData.status = {}
    hotelData.setFormData(formData)
    void refreshSingleHotelPrice(found.id)
  }

  /** Each return is announced twice, and the calendar answers before or after that. The last run does the work. */
  async function updateData() {
    if (starting.isRunning()) return
    const isNewest = returns.begin()
    const { poiHistory } = await hotelData.getFormDataInit()
    const [keyword, stored] = await Promise.all([hotelData.getPOIData(), hotelData.getFormData()])
    // This check follows the last await. From here on the run is not interrupted, so no other run
    // can mix its changes in.
    if (!isNewest()) return

    neighbours.refreshFavourites()
    formData.poiHistory = poiHistory
    neighbours.takeKeyword(keyword)
    // Both texts come from stayOf, which gives them the same order of keys, so they differ only if
    // a value does.
    if (JSON.stringify(stayOf(stored)) === JSON.stringify(stayOf(formData))) takePrice(stored)
    else takeStay(stored)
    // Only a run that gets this far resets the flag. One that was overtaken while waiting cannot
    // bring the stored dates back over the calendar's.
    backUpdate = true
  }

  function takeDates(answer: unknown) {
    const chosen = readStay(answer)
    if (!chosen) return
    Object.assign(formData, chosen)
    backUpdate = false

    const screen = search.list.isTimeOut ? 'hotel_list_null' : 'hotel_list'
    umengService.mobEventClick(umengKey.APP_Hotel_list_date_click)
    umengService.mobEventClick(umengKey[`${screen}_date_click`])
    umengService.mobEventMapClick(umengKey[`${screen}_date_in_wd`], 'checkin', chosen.checkInDate)
    umengService.mobEventMapClick(umengKey[`${screen}_date_out_wd`], 'checkout', chosen.checkOutDate)
    void updateData()
  }

  function getCheckDate() {
    if (search.list.isLoading || search.list.loadingGif || dateClickLimit.isRunning()) return
    dateClickLimit.start(CALENDAR_LOCK)
    const { checkInDate, checkOutDate, poiData } = formData
    hotelData.setPOIData(poiData)
    hostModule('pageModule').openPage?.('', 'calendar_check_in', { checkInDate, checkOutDate }, takeDates)
  }

  // The timer must run before the listeners are registered, or the list's own first appearance
  // could count as a return.
  starting.start(START_TIME)
  onViewAppear(updateData)
  onHostEvent('notifyPop', updateData)

  return { getCheckDate }
}
