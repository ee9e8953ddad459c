/*
 * Connects the rows and buttons of the home with the host's pages, the room chooser and the next
 * screens. An action that opens something first lets `form.settle` finish a waiting refresh, which
 * could otherwise overwrite the user's choice later. Answers come back through `choose`, which
 * reports the choice before it changes the form. Actions that leave the home run inside `leave`
 * and answer whether they have really gone on.
 */
import { hostModule } from '@engine/host-module'
import { usePage } from '@hotel/mixins'
import { hotelData, readStay, type SearchForm } from '@hotel/services/hotel-data'
import { umengKey, umengService, type EventId } from '@hotel/services/umeng'
import { emptyKeyword } from '@hotel/utils/keywords'
import { useSheet } from '@toolkit/sheet'
import { useWayOut } from '@toolkit/way-out'
import { readDestination } from './handed-searches'
import { toHotelResult } from './start-search'
import type { HomeForm } from './use-home-form'

const CALENDARS = {
  checkin: { page: 'calendar_check_in', event: umengKey.hotel_home_date_in_click },
  checkout: { page: 'calendar_check_out', event: umengKey.hotel_home_date_out_click },
}

const report = (...ids: EventId[]) => ids.forEach((id) => umengService.mobEventClick(id))

/** What a tap on each row and button of the home does. `hasChosen` hears of each choice and search. */
export function useHomeActions(form: HomeForm, hasChosen: () => void) {
  const { router, routerPage } = usePage()
  const { formData } = form
  const chooser = useSheet()
  const leave = useWayOut()

  return { chooser, getCity, getCheckDate, toRoomChoose, closeChooser, toPOI, clearKeyword, search, jumpQA }

  function openHostPage(name: string, data: object, answered: (answer: unknown) => void) {
    // Without `openPage` in the host's module nothing opens, and `answered` is not called from
    // here.
    hostModule('pageModule').openPage?.('', name, data, answered)
  }

  function choose(fields: Partial<SearchForm>) {
    hasChosen()
    form.change(fields)
    // The keyword has a stored record of its own, from which `updateData` reads it back. Without
    // this write a refresh would bring the former keyword back, even after `clearKeyword`.
    if (fields.poiData) hotelData.setPOIData(fields.poiData)
  }

  async function getCity() {
    report(umengKey.hotel_home_city_click)
    if (!(await form.settle())) return
    openHostPage('city', {}, (answer) => {
      const destination = readDestination(answer)
      // An answer that can't be read as a destination leaves the form and its stored copies as
      // they are.
      if (!destination) return
      choose(destination)
      form.store()
    })
  }

  async function getCheckDate(side: keyof typeof CALENDARS) {
    report(CALENDARS[side].event)
    if (!(await form.settle())) return
    // Read after `settle`, because the refresh that it finishes may replace both dates.
    const stay = { checkInDate: formData.value.checkInDate, checkOutDate: formData.value.checkOutDate }
    openHostPage(CALENDARS[side].page, stay, (answer) => {
      const chosen = readStay(answer)
      if (!chosen) return
      umengService.mobEventMapClick(umengKey.hotel_home_date_in_wd, 'checkin', chosen.checkInDate)
      umengService.mobEventMapClick(umengKey.hotel_home_date_out_wd, 'checkout', chosen.checkOutDate)
      choose(chosen)
      form.store()
    })
  }

  async function toRoomChoose() {
    report(umengKey.hotel_home_roomnumber_click, umengKey.hotel_home_guestnumber_click)
    if (!(await form.settle())) return
    // The room record has to match the form before the chooser opens: after 'done', `updateData`
    // takes the rooms from that record.
    form.storeRooms()
    chooser.open()
  }

  function closeChooser(outcome: 'close' | 'done') {
    chooser.close()
    if (outcome === 'close') return
    hasChosen()
    form.updateData()
  }

  function toPOI() {
    return leave(async () => {
      report(umengKey.hotel_home_keywd_click)
      if (!(await form.settle())) return false
      hasChosen()
      hotelData.setFormData(formData.value)
      hotelData.addHotelHistory(formData.value)
      form.handOver()
      router.push({ page: routerPage.hotelPOI, query: { page: 'index' } })
      return true
    })
  }

  function clearKeyword() {
    choose({ poiData: emptyKeyword() })
  }

  function search(view: 'list' | 'map') {
    return leave(async () => {
      // The answer of `settle` isn't needed: a form that hasn't been read has no city name, so
      // `toHotelResult` refuses it and the home stays open.
      await form.settle()
      const hasStarted = toHotelResult(form, view)
      if (hasStarted) hasChosen()
      return hasStarted
    })
  }

  function jumpQA() {
    return leave(async () => {
      report(umengKey.hotel_home_QA_click, umengKey.hotel_home_QA_imp)
      await form.settle()
      router.push({ page: routerPage.QA, query: { type: 'index' } })
      return true
    })
  }
}
