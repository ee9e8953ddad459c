import { addDate, DAY_MILLISECONDS, formatUTC, isDateText } from '@hotel/utils/dateTool'
import type { City, KeywordRecord, Occupancy, RatePlanFilter, RoomData, SearchForm } from './records'

const BEIJING_OFFSET = 8 * 3_600_000

type Fields = Record<string, unknown>

/** The date in Beijing, so many days from now. */
export const setCurrentDate = (days: number) =>
  formatUTC(Date.now() + BEIJING_OFFSET + days * DAY_MILLISECONDS, 'yyyy-MM-dd')

/** Whether a stay can still begin or end on this date, by the phone's own calendar. */
export const checkDate = (date: string, kind: 'checkin' | 'checkout') =>
  date >= addDate(new Date(), kind === 'checkout' ? 1 : 0)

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
    return typeof record === 'object' && record && !Array.isArray(record) ? (record as Fields) : undefined
  } catch {
    return undefined
  }
}

const readText = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''

function readCount(value: unknown, otherwise: number) {
  const count = parseInt(readText(value))
  return count >= 0 ? count : otherwise
}

function readOccupancy({ room, adult, child, childAge }: Fields): Occupancy {
  return {
    room: readCount(room, ROOM_INIT.room),
    adult: readCount(adult, ROOM_INIT.adult),
    child: readCount(child, ROOM_INIT.child),
    childAge: Array.isArray(childAge) ? childAge.filter(readText) : [],
  }
}

export function readRoomData(value: unknown): RoomData | undefined {
  const record = readRecord(value)
  return record && { ...record, ...readOccupancy(record) }
}

export function readKeywordRecord(value: unknown): KeywordRecord | undefined {
  const record = readRecord(value)
  return record && { ...record, keyword: readText(record.keyword) }
}

function readCity(value: unknown): City {
  const city = readRecord(value)
  if (!city) return { ...FORMDATA_INIT.city }
  return {
    ...city,
    code: readText(city.code),
    name: readText(city.name),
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
    checkInDate: isDateText(checkInDate) ? checkInDate : FORMDATA_INIT.checkInDate,
    checkOutDate: isDateText(checkOutDate) ? checkOutDate : FORMDATA_INIT.checkOutDate,
    ...readOccupancy(record),
    poiData: readKeywordRecord(record.poiData) ?? { ...FORMDATA_INIT.poiData },
    ...(Array.isArray(poiHistory) && {
      poiHistory: poiHistory.flatMap((entry) => readKeywordRecord(entry) ?? []),
    }),
  }
}
