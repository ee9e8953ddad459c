import { DAY_MILLISECONDS, formatUTC } from '@hotel/utils/dateTool'
import { emptyKeyword } from '@hotel/utils/keywords'
import { isDay, isRecord, textOf } from '@toolkit/shapes'
import type {
  ChildAge,
  City,
  KeywordRecord,
  Occupancy,
  RatePlanFilter,
  RoomData,
  SearchForm,
  Stay,
} from './records'

const BEIJING_OFFSET = 8 * 3_600_000
const BABY = '<1'
/** A room takes nine guests, one of them an adult. */
const MOST_CHILDREN = 8

type Fields = Record<string, unknown>

/** The date in Beijing, so many days from now. */
export const setCurrentDate = (days: number) =>
  formatUTC(Date.now() + BEIJING_OFFSET + days * DAY_MILLISECONDS, 'yyyy-MM-dd')

export const ROOM_INIT: RoomData = { isChange: false, room: 1, adult: 2, child: 0, childAge: [] }

export const FORMDATA_INIT: SearchForm = {
  city: { code: '3287346', international: false, name: '广州' },
  checkInDate: setCurrentDate(1),
  checkOutDate: setCurrentDate(2),
  ...occupancyOf(ROOM_INIT),
  poiData: { keyword: '', coordinate: 'null' },
  mapShow: false,
  xSell: false,
}

export const FILTER_INIT: RatePlanFilter = {
  isChange: false,
  breakfast: null,
  bedType: null,
  price: null,
  bookable: false,
  cancelable: false,
  discountDiscount: false,
  discountCashback: false,
}

export const BASESETTING_INIT = { lang: 'ZH', currency: 'CNY', symbol: '¥' }

/** The rooms and guests of a record alone, as a copy. */
export function occupancyOf({ room, adult, child, childAge }: Occupancy): Occupancy {
  return { room, adult, child, childAge: [...childAge] }
}

/** A record, or the record in a JSON text, as the host passes both; nothing for anything else. */
export function readRecord(value: unknown): Fields | undefined {
  try {
    const record: unknown = typeof value === 'string' ? JSON.parse(value) : value
    return isRecord(record) ? record : undefined
  } catch {
    return undefined
  }
}

/** The two dates of a stay; nothing unless both are days that exist. */
export const stayBetween = (checkInDate: unknown, checkOutDate: unknown): Stay | undefined =>
  isDay(checkInDate) && isDay(checkOutDate) ? { checkInDate, checkOutDate } : undefined

/** The stay that the host's calendar has answered. */
export function readStay(answer: unknown) {
  const record = readRecord(answer)
  return stayBetween(record?.checkInDate, record?.checkOutDate)
}

function readCount(value: unknown, otherwise: number) {
  const count = parseInt(textOf(value))
  return count >= 0 ? count : otherwise
}

/** One age for each child, from a list or a text such as "0,5". A child without one is a baby, as a new child is. */
function readAges(ages: unknown, children: number): ChildAge[] {
  const list: ChildAge[] = Array.isArray(ages) ? ages : textOf(ages).split(',')
  const known = list.filter(textOf).map((age) => (String(age) === '0' ? BABY : age))
  return [...known, ...Array<ChildAge>(MOST_CHILDREN).fill(BABY)].slice(0, children)
}

function readOccupancy({ room, adult, child, childAge }: Fields): Occupancy {
  const children = readCount(child, ROOM_INIT.child)
  return {
    room: readCount(room, ROOM_INIT.room),
    adult: readCount(adult, ROOM_INIT.adult),
    child: children,
    childAge: readAges(childAge, children),
  }
}

export function readRoomData(value: unknown): RoomData | undefined {
  const record = readRecord(value)
  return record && { ...record, ...readOccupancy(record) }
}

export function readKeywordRecord(value: unknown): KeywordRecord | undefined {
  const record = readRecord(value)
  return record && { ...record, keyword: textOf(record.keyword) }
}

function readCity(value: unknown): City {
  const city = readRecord(value)
  if (!city) return { ...FORMDATA_INIT.city }
  return {
    ...city,
    code: textOf(city.code),
    name: textOf(city.name),
    international: Boolean(city.international),
  }
}

/** A complete form: the default stands in for whatever is missing or unreadable, and further fields stay. */
export function readSearchForm(value: unknown): SearchForm | undefined {
  const record = readRecord(value)
  if (!record) return undefined
  const { poiHistory, checkInDate, checkOutDate, ...others } = record
  return {
    ...others,
    city: readCity(record.city),
    checkInDate: isDay(checkInDate) ? checkInDate : FORMDATA_INIT.checkInDate,
    checkOutDate: isDay(checkOutDate) ? checkOutDate : FORMDATA_INIT.checkOutDate,
    ...readOccupancy(record),
    poiData: readKeywordRecord(record.poiData) ?? { ...FORMDATA_INIT.poiData },
    ...(Array.isArray(poiHistory) && {
      poiHistory: poiHistory.flatMap((entry) => readKeywordRecord(entry) ?? []),
    }),
  }
}

/** The search for the stay of a promotion's `bookingInfo`: the usual guests, and no keyword. */
export const promotedSearch = (form: SearchForm, bookingInfo: Fields) =>
  readSearchForm({
    ...form,
    ...occupancyOf(ROOM_INIT),
    checkInDate: bookingInfo.checkIn,
    checkOutDate: bookingInfo.checkOut,
    city: { code: bookingInfo.city, name: bookingInfo.cityName, international: bookingInfo.international },
    poiData: emptyKeyword(),
  })!
