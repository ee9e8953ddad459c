import type { CalendarQuery } from '@flight/components/flights/flightCalendar/calendar-query'
import { citySlots, isCitySlot, type CitySlot } from '@flight/components/flights/flightCity/city-slots'
import { usePage } from '@flight/mixins'
import type { RoutePage } from '@flight/router/page'
import GrowingIOService from '@flight/services/growingIO/service'
import { getCheckdate, parseStored, setCheckdate } from '@flight/services/localstorage'
import { getCabinType, getIndex, getNavPage, setNavPage } from '@flight/services/webLocalstorage/flightsIndex'
import type { PageQuery } from '@flight/utils/modules/navigator'
import type { WayOut } from '@toolkit/way-out'
import { chooseCabin, keepCabinOnOffer } from './cabins'
import { tripTypes, type EditedSearch } from './edited-search'
import { takeDates } from './leg-dates'

/** Where the city of each slot belongs. */
const places: Record<CitySlot, [leg: 0 | 1 | 2, end: 'depCity' | 'arrCity']> = {
  dep: [0, 'depCity'],
  arr: [0, 'arrCity'],
  sdep: [1, 'depCity'],
  sarr: [1, 'arrCity'],
  tdep: [2, 'depCity'],
  tarr: [2, 'arrCity'],
}

/** Opens the city picker and the calendar, and takes over what was chosen there. */
export function usePickers(search: EditedSearch, leave: WayOut) {
  const { isWeb, lang, router, routerPage } = usePage()
  /** The picker that was opened last: the calendar's path, or that of the city picker with the slot that it fills. */
  let navPage = ''

  function open(page: RoutePage, query: PageQuery, slot = '') {
    return leave(() => {
      navPage = page.path + slot
      if (isWeb) setNavPage(navPage)
      router.push({ page, query, anim: 'bottom' })
      return true
    })
  }

  function goToCity(slot: CitySlot) {
    GrowingIOService.mobEventClick(
      slot.includes('dep') ? 'flight_depart_button' : 'flight_destination_button',
    )
    void open(routerPage.city, { depOrArr: slot }, slot)
  }

  /** `index` is the leg of a multi-city trip, from 1. */
  function goToCalendar(index = 0) {
    const [first, second, third] = search.segments
    const { depCity, arrCity } = search.segments[index - 1] ?? first
    const query: CalendarQuery = {
      depCity: JSON.stringify(depCity),
      returnCity: JSON.stringify(arrCity),
      cabinType: search.cabinType,
      tripType: tripTypes[search.index]!,
      depDate: first.date,
      returnDate: search.returnDate,
      index,
      sDate: second.date,
      tDate: third.date,
      lang: lang.value,
    }
    void open(routerPage.calendar, { ...query })
  }

  /** A choice is marked until it has been taken over, so that each counts once. */
  async function updateData() {
    if (navPage === routerPage.calendar.path) return takeDatesOfCalendar()
    const slot = navPage.replace(routerPage.city.path, '')
    if (isCitySlot(slot)) await takeCity(slot)
  }

  async function takeDatesOfCalendar() {
    const chosen = parseStored(await getCheckdate())
    if (!chosen?.needUpdate) return
    setCheckdate({ ...chosen, needUpdate: false })
    takeDates(search, chosen)
  }

  async function takeCity(slot: CitySlot) {
    const chosen = parseStored(await citySlots[slot].get())
    if (!chosen?.needUpdate || !chosen.c) return
    const city = { ...chosen, needUpdate: false }
    citySlots[slot].set(city)
    const [leg, end] = places[slot]
    search.segments[leg][end] = city
    if (leg === 0) keepCabinOnOffer(search)
  }

  /** The web build can start the home anew on the way back from a picker. */
  async function updateDateForWeb() {
    navPage = String(parseStored(await getNavPage()) ?? '')
    const index = parseStored(await getIndex())
    if (navPage && index !== null && tripTypes[index]) search.index = index
    const cabin = parseStored(await getCabinType())
    if (cabin !== null) chooseCabin(search, cabin)
    await updateData()
  }

  return { goToCity, goToCalendar, updateData, updateDateForWeb }
}
