import { usePage } from '@flight/mixins'
import type { PriceCalendar } from '@flight/services/flight/records'
import { getCalendarMessage } from '@flight/services/flight/services'
import { isPriceCalendar } from '@flight/services/flight/shapes'
import { getCALENDARMESSAGE, parseStored } from '@flight/services/localstorage'
import { useNewest } from '@toolkit/newest'
import { ref, shallowRef } from 'vue'
import { priceCalendarRequest, type PriceCalendarTrip } from './calendar-query'
import type { MonthRecord } from './format'
import { getLocalCalendar } from './localCalendar'

/** The prices of each day: first those that the flight home has stored, then the answers to own requests. */
export function useDayPrices() {
  const { getCurrency2, lang } = usePage()
  const months = shallowRef<readonly MonthRecord[]>([])
  const symbol = ref('¥')
  const requests = useNewest()

  function show(calendar: Partial<PriceCalendar>) {
    if (!isPriceCalendar(calendar)) return
    months.value = calendar.months || []
    symbol.value = calendar.symbol || '¥'
  }

  /** Holidays are the same on every route, prices aren't. Answers whether there are any months. */
  async function showStored(isSameRoute: boolean) {
    const stored = parseStored(await getCALENDARMESSAGE())
    if (stored) show(stored)
    else months.value = getLocalCalendar()
    if (!isSameRoute)
      months.value = months.value.map(({ days, ...month }) => ({
        ...month,
        days: days?.map((day) => ({ ...day, price: 0 })),
      }))
    return stored !== null
  }

  /** A failure leaves the prices as they are. */
  async function load(trip: Omit<PriceCalendarTrip, 'currency' | 'lang'>) {
    const isNewest = requests.begin()
    try {
      const currency = (await getCurrency2()) || 'CNY'
      const answer = await getCalendarMessage(priceCalendarRequest({ ...trip, currency, lang: lang.value }))
      if (isNewest()) show(answer)
    } catch (failure) {
      console.log('price calendar', failure)
    }
  }

  return { months, symbol, showStored, load }
}
