import type { Language } from '@engine/host-modules'
import { settings } from './settings'
import { inDays } from './storage'

/** The flight home goes on where the first search of this list began. */
const HISTORY = 'searchHistory'

/** Before the last flights of a day have left. */
const HOURS_TO_CHOOSE = 6

const HOUR = 3_600_000

interface FlightSearch {
  lang: string
  depDate: string
}

const cities: Record<Language, [here: string, there: string]> = {
  ZH: ['广州', '新加坡'],
  EN: ['Guangzhou', 'Singapore'],
}

/** What the flight home offers by itself to someone at the phone's position. */
function firstSearch(lang: Language) {
  const [here, there] = cities[lang]
  const dates = { depDate: inDays(0), returnDate: inDays(3) }
  return {
    id: `${lang}/CAN-SIN_${dates.depDate}_${dates.returnDate}*RT*Economy`,
    lang,
    currency: 'CNY',
    tripType: 'RT',
    cabinType: 'Economy',
    depCity: { c: 'CAN', t: 'C', d: here, i: false },
    arrCity: { c: 'SIN', t: 'C', d: there, i: true },
    ...dates,
    segments: [],
    sorters: [],
    filters: [],
    pageNumber: 1,
    pageSize: 15,
  }
}

/** Moves every date of a search, also those in its id. */
function movedTo(search: FlightSearch, day: string): FlightSearch {
  const distance = Date.parse(day) - Date.parse(search.depDate)
  const moved = (date: string) => new Date(Date.parse(date) + distance).toISOString().slice(0, 10)
  return JSON.parse(JSON.stringify(search).replace(/\d{4}-\d\d-\d\d/g, moved))
}

/**
 * The flight home begins with today on this phone. Where that day is over in China, or nearly, no flight of it is left,
 * so the search that the home begins with gets a later day.
 */
export function renewFlightSearch() {
  const soonest = new Date(Date.now() + HOURS_TO_CHOOSE * HOUR).toLocaleDateString('sv', {
    timeZone: 'Asia/Shanghai',
  })
  if (inDays(0) >= soonest) return
  try {
    const history: FlightSearch[] = JSON.parse(localStorage.getItem(HISTORY) || '[]')
    // The cities have their names in the language of the search.
    const search = history[0]?.lang === settings.lang ? history.shift()! : firstSearch(settings.lang)
    if (search.depDate < soonest)
      localStorage.setItem(HISTORY, JSON.stringify([movedTo(search, soonest), ...history]))
  } catch {
    // The home does without a damaged list.
  }
}
