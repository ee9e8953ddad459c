import { CabinTypeEnum } from '@flight/constants/enum_types_constant'
import type { Banner, City } from '@flight/services/flight/records'
import type { SearchCondition } from '@flight/services/localstorage'
import { addDateNoUTC } from '@flight/utils/tools/dateTool'
import { isDay } from '@toolkit/shapes'
import { cabinOnMainland } from './cabins'
import { emptyLeg, MULTI_CITY, tripTypes, type EditedSearch } from './edited-search'
import { daysLater, keepOrder } from './leg-dates'

/** The results move the departure alone, and leave a return that lies before it. */
const returnAfter = (depDate: string, returnDate: string) =>
  returnDate >= depDate ? returnDate : daysLater(depDate)

/** Takes over a search of the history as it was launched. */
export function repeatSearch(search: EditedSearch, entry: SearchCondition) {
  const { tripType, depCity, arrCity, depDate, returnDate, cabinType } = entry
  search.origin = entry
  search.index = tripTypes.indexOf(tripType)
  search.segments[0] = { depCity, arrCity, date: depDate }
  search.returnDate = returnAfter(depDate, returnDate)
  if (search.index === MULTI_CITY) {
    const [, second, third] = entry.segments
    search.segments[1] = { ...emptyLeg(), ...second }
    search.segments[2] = { ...emptyLeg(), ...third }
    search.showStepThree = !!third
    search.multipleCabinType = cabinType
  }
  search.cabinType = search.index === MULTI_CITY ? CabinTypeEnum.Economy : cabinType
  keepOrder(search)
}

/** Takes over a search of some days ago for a departure from today on. */
export function renewSearch(search: EditedSearch, entry: SearchCondition, today: Date) {
  repeatSearch(search, entry)
  if (entry.isDomesticCabinType === 1) search.cabinType = cabinOnMainland(search.cabinType)

  const [first, second, third] = search.segments
  const earliest = addDateNoUTC(today, 0)
  if (first.date > earliest) return
  first.date = earliest
  search.returnDate = daysLater(earliest)
  if (search.index !== MULTI_CITY) return
  second.date = daysLater(earliest)
  if (search.showStepThree) third.date = daysLater(second.date)
}

/** The home can stay open over night. */
export function leavePast(search: EditedSearch) {
  const [first] = search.segments
  const earliest = addDateNoUTC(Date.now(), 0)
  if (first.date >= earliest) return
  first.date = earliest
  search.returnDate = returnAfter(earliest, search.returnDate)
  keepOrder(search)
}

type Advert = NonNullable<Banner['reDirect']>

/** A banner's day can come with slashes, without zeros or with a time; nothing when it can't be read. */
function dayOf(date: unknown) {
  const parts = /^(\d{4})\D?(\d\d?)\D?(\d\d?)(?!\d)/.exec(String(date))?.slice(1)
  const day = parts?.map((part) => part.padStart(2, '0')).join('-')
  return isDay(day) ? day : undefined
}

/** Takes over the route of a banner. */
export function takeAdvert(search: EditedSearch, advert: Advert, depCity: City, arrCity: City) {
  const { tripType, seatType, departureDate, returnDate } = advert
  if (tripTypes.includes(tripType)) search.index = tripTypes.indexOf(tripType)
  const date = dayOf(departureDate) ?? search.segments[0].date
  search.segments[0] = { depCity, arrCity, date }
  search.returnDate = returnAfter(date, dayOf(returnDate) ?? search.returnDate)
  search.cabinType = seatType
  keepOrder(search)
}
