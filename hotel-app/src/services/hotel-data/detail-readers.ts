import { isPlain, isRecord } from '@toolkit/shapes'
import type { HotelDetail } from './detail-records'
import type { RatePlanData, RoomInfo } from './rate-records'
import type { HotelPicture } from './records'

/** Makes the expected kind of value of what came from outside, or nothing. */
type Reader = (value: unknown) => unknown

const text: Reader = (value) => (isPlain(value) ? String(value) : undefined)

/** The gateway writes null and the empty text for 0. */
const number: Reader = (value) => (Number.isFinite(Number(value)) ? Number(value) : undefined)

const list =
  (read: Reader): Reader =>
  (value) =>
    Array.isArray(value) ? value.map(read).filter((entry) => entry !== undefined) : undefined

const byName =
  (read: Reader): Reader =>
  (value) => {
    if (!isRecord(value)) return undefined
    const entries = Object.entries(value).map(([name, entry]) => [name, read(entry)])
    return Object.fromEntries(entries.filter(([, entry]) => entry !== undefined))
  }

/** Fields that aren't named stay as they came. */
const record =
  (fields: Record<string, Reader>): Reader =>
  (value) => {
    if (!isRecord(value)) return undefined
    const named = Object.entries(fields).filter(([name]) => name in value)
    return { ...value, ...Object.fromEntries(named.map(([name, read]) => [name, read(value[name])])) }
  }

const all = (read: Reader, ...names: string[]) => Object.fromEntries(names.map((name) => [name, read]))

const picture: Reader = (value) => (isRecord(value) ? { ...value, url: text(value.url) ?? '' } : undefined)

const hotel = record({
  ...all(text, 'hotelID', 'nameChn', 'nameEng', 'phone', 'mainPicture', 'district'),
  ...all(text, 'addressCn', 'address', 'address2', 'locationCn', 'location'),
  ...all(text, 'intro', 'simpleIntroCn', 'simpleIntro', 'importantNotices', 'feePolicyCn', 'feePolicy'),
  ...all(text, 'checkInTimeCn', 'checkInTime', 'checkOutTimeCn', 'checkOutTime'),
  ...all(number, 'star', 'score', 'yearOpened', 'renovation'),
  ...all(list(text), 'noticesZh', 'feePolicyZh', 'feePolicyEn'),
  ...all(list(record(all(text, 'nameChn', 'nameEng', 'type'))), 'policies', 'facilities', 'roomFacilities'),
  tags: list(record(all(text, 'nameZH', 'typeZH'))),
  images: list(picture),
  detail: record(all(text, 'recreationCn', 'areaAttractionsCn', 'amenitiesCn', 'policyCn', 'dining')),
})

const cancellation = record({
  cancelDates: list(record({ ...all(text, 'date', 'dateTime'), charge: number })),
})

const prices = all(number, 'nightlyRateWithoutTax', 'rawNightlyRateWithoutTax')

const rate = record({
  ...prices,
  ...all(number, 'nightlyTax', 'totalAmount', 'discountValue', 'maxOccupancy'),
  ...all(text, 'rateName', 'otaCode', 'lowPriceMark', 'bedType'),
  cancellation: (value) => cancellation(value) ?? null,
})

const group = record({
  ...prices,
  ...all(number, 'nightlyRate', 'cashback', 'maxOccupancy'),
  ...all(text, 'roomName', 'rateName', 'bedType', 'image', 'roomInfo', 'roomTypeDesc'),
  roomArea: (value) => text(value || undefined),
})

const ratePlanData = record({
  rateplans: byName(record({ rooms: byName(list(rate)), groups: byName(group) })),
  ...all(text, 'checkInInstructions', 'specialCheckInInstructions'),
})

const roomInfo = record({
  roomSize: number,
  smokingType: text,
  images: list(text),
  groupFacility: list(record({ key: text, val: list(text) })),
})

export const readHotelDetail = hotel as (value: unknown) => HotelDetail | undefined
export const readPictures = list(picture) as (value: unknown) => HotelPicture[] | undefined
export const readRatePlanData = ratePlanData as (value: unknown) => RatePlanData | undefined
export const readRoomInfo = roomInfo as (value: unknown) => RoomInfo | undefined
