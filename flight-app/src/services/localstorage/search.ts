import { handOverRecord, storedRecord, type StoredText } from '@toolkit/stored-record'
import type { Answer } from '../common/services'
import type { City, Filter, PriceCalendar, Sorter, TripType } from '../flight/records'
import { isCity, isPartOfSearch, isPriceCalendar, isSearch } from '../flight/shapes'
import { storageName } from './keys'
import { insertArrayStorageItem, storedList } from './list'

const SEARCHHISTORY_MAX_LEN = 5
const CITYHISTORY_MAX_LEN = 5

/** Dates are "YYYY-MM-DD". Places and dates that are not chosen yet are empty texts. */
export interface SearchSegment {
  depCity: City | ''
  arrCity: City | ''
  date: string
}

export interface SearchCondition {
  /** Two searches for the same thing have the same id, whoever travels and whatever they pay with. */
  id?: string
  type?: string
  lang?: string
  currency: string
  tripType: TripType
  cabinType: string
  cabinAlert?: boolean
  /** 1 when the cabins of the mainland apply. */
  isDomesticCabinType?: number
  depCity: City
  arrCity: City
  /** Further cities of a search over several airports. */
  multiple?: { depCity?: City[]; arrCity?: City[] }
  depDate: string
  returnDate: string
  /** The legs of a multi-city trip. */
  segments: SearchSegment[]
  adultCount?: number
  childCount?: number
  infantCount?: number
  sorters: Sorter[]
  filters: Filter[]
  pageNumber: number
  pageSize: number
  sessionId?: string
  /** The leg that is being chosen, from 0. */
  voyage?: number
  entrance?: string
  timestamp?: number
  tryAgainFindFlight?: boolean
  /** Someone is on the way back to the results of this search, whatever the host has searched for since. */
  isReturn?: boolean
}

/** A city as the city picker hands it over; `needUpdate` until the flight home has taken it. */
export type ChosenCity = City & { needUpdate?: boolean }

/** The dates of the calendar; `needUpdate` until the flight home has taken them. */
export interface ChosenDates {
  depDate: string
  returnDate: string
  /** The second and the third leg. */
  sDate: string
  tDate: string
  index: string
  needUpdate: boolean
}

export interface PassengerCounts {
  Adult: number
  Child: number
  Infant: number
}

/** The list of results that was shown last. */
export type TimelineMode = 'normal' | 'timelineC' | 'timelineAI'

type CityHistoryKey = typeof storageName.INTERNATIONALCITYHISTORY | typeof storageName.MAINLANDCITYHISTORY

const condition = handOverRecord<SearchCondition>(storageName.SEARCHCONDITION, isSearch)

export const {
  get: getSearchCondition,
  remove: removeSearchCondition,
  holds: holdsSearchCondition,
} = condition

/** The same record for the booking's pages, which can do without any of its fields. */
export const { get: getBookedSearch, set: handOverSearch } = handOverRecord<Partial<SearchCondition>>(
  storageName.SEARCHCONDITION,
  isPartOfSearch,
)

export const {
  set: setSearchHistory,
  get: getSearchHistory,
  remove: removeSearchHistory,
} = storedList<SearchCondition>(storageName.SEARCHHISTORY, isSearch)

/** Gives the search its id and stores it. The fare summary ("summary") only follows a search, so it makes no history. */
export function setSearchCondition(query: SearchCondition, from?: string) {
  query.id = getQueryId(query)
  condition.set(query)
  if (from === 'summary') return
  insertArrayStorageItem(query, storageName.SEARCHHISTORY, SEARCHHISTORY_MAX_LEN, ({ id }) => id === query.id)
}

function getQueryId({
  lang,
  tripType,
  cabinType,
  depCity,
  arrCity,
  depDate,
  returnDate,
  segments,
}: SearchCondition) {
  const legs = tripType === 'CT' ? segments : [{ depCity, arrCity, date: depDate }]
  const voyage = legs.map((leg) => `${codeOf(leg.depCity)}-${codeOf(leg.arrCity)}_${leg.date}`).join('&')
  return `${lang}/${voyage}${tripType === 'RT' ? `_${returnDate}` : ''}*${tripType}*${cabinType}`
}

const codeOf = (city: City | '') => (city ? city.c : '')

const cityHistoryKey = (isInternational: unknown): CityHistoryKey =>
  isInternational ? storageName.INTERNATIONALCITYHISTORY : storageName.MAINLANDCITYHISTORY

export const setCityHistory = (city: City, key: CityHistoryKey) =>
  insertArrayStorageItem(city, key, CITYHISTORY_MAX_LEN, ({ c }) => c === city.c)

export const getCityHistory = (isInternational: unknown): Promise<StoredText<City[]>> =>
  storedList<City>(cityHistoryKey(isInternational), isCity).get()

export function removeCityHistory() {
  for (const isInternational of [true, false]) storedRecord(cityHistoryKey(isInternational)).remove()
}

/** One end of a leg. Whoever chooses a city there may want it again. */
function citySlot(key: string) {
  const slot = storedRecord<ChosenCity>(key, isCity)
  return {
    get: slot.get,
    set(city: ChosenCity) {
      slot.set(city)
      setCityHistory(city, cityHistoryKey(city.i))
    },
  }
}

export const { set: setDepCity, get: getDepCity } = citySlot(storageName.DEPCITY)
export const { set: setArrCity, get: getArrCity } = citySlot(storageName.ARRCITY)
export const { set: setSDepCity, get: getSDepCity } = citySlot(storageName.SDEPCITY)
export const { set: setSArrCity, get: getSArrCity } = citySlot(storageName.SARRCITY)
export const { set: setTDepCity, get: getTDepCity } = citySlot(storageName.TDEPCITY)
export const { set: setTArrCity, get: getTArrCity } = citySlot(storageName.TARRCITY)

export const {
  set: setCheckdate,
  get: getCheckdate,
  remove: removeCheckdate,
} = storedRecord<ChosenDates>(storageName.CHECKDATE)

export const {
  set: setPassengerNumber,
  get: getPassengerNumber,
  remove: removePassengerNumber,
} = storedRecord<PassengerCounts>(storageName.PASSENGERNUMBER)

export const { set: setCALENDARMESSAGE, get: getCALENDARMESSAGE } = storedRecord<Answer<PriceCalendar>>(
  storageName.CALENDARMESSAGE,
  isPriceCalendar,
)

export const { set: setTimelineMode, get: getTimelineMode } = storedRecord<TimelineMode>(
  storageName.TIMELINEMODE,
)
