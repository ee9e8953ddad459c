import { onHostEvent } from '@engine/page'
import { priceCalendarRequest } from '@flight/components/flights/flightCalendar/calendar-query'
import { usePage } from '@flight/mixins'
import { getCalendarMessage } from '@flight/services/flight/services'
import { setCALENDARMESSAGE } from '@flight/services/localstorage'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { watch } from 'vue'
import { tripTypes, type EditedSearch } from './edited-search'

const PAUSE = 500

/** Asks for the prices of each day in advance, so that the calendar opens with them. */
export function usePriceCalendar(search: EditedSearch) {
  const { lang } = usePage()
  const startTimer = useTimer().start
  const requests = useNewest()

  async function getCalendar(currency = search.currency, seatClass = search.cabinType) {
    const isNewest = requests.begin()
    const { depCity, arrCity, date } = search.segments[0]
    const trip = { depCity, arrCity, depDate: date, tripType: tripTypes[search.index]!, seatClass }
    try {
      const answer = await getCalendarMessage(priceCalendarRequest({ ...trip, currency, lang: lang.value }))
      if (isNewest()) setCALENDARMESSAGE(answer)
    } catch {
      // The calendar also opens without prices.
    }
  }

  /** For a search that may still change at this moment, as when a picker hands over its choice. */
  const getCalendarSoon = () => startTimer(PAUSE, () => void getCalendar())

  const route = () => search.segments[0].depCity.c + search.segments[0].arrCity.c
  watch(route, getCalendarSoon)
  watch(
    () => search.index,
    () => getCalendar(),
  )
  onHostEvent('currencyChange', ({ code }) => getCalendar(code.toUpperCase()))

  return { getCalendar, getCalendarSoon }
}

export type GetCalendar = ReturnType<typeof usePriceCalendar>['getCalendar']
