/*
 * Keeps the keyed records that screens pass to each other in the engine's storage. Nothing is
 * checked on writing here; a getter parses the stored text, runs it through a reader and falls
 * back when nothing usable is left. The builders differ in that fallback: one also writes it to
 * storage, one just returns it, and one hands out the raw text or null. A getter resolves with its
 * value after passing it to the callback, if there is one.
 */
import { storage } from '@engine/storage'
import { emptyKeyword } from '@hotel/utils/keywords'
import { initUuid } from '@hotel/utils/string'
import { handOverRecord, parseStored, storedRecord, type StoredText } from '@toolkit/stored-record'
import type { BookingContact, Coupon, CouponOffer, VerifiedRate } from './booking-records'
import type { CheckInNotes, HotelDetail, PathfindingCard } from './detail-records'
import type {
  CodedAnswer,
  HotelPicture,
  KeywordRecord,
  RatePlanFilter,
  ResultAnswer,
  RoomData,
  SearchForm,
  Visit,
} from './records'
import {
  BASESETTING_INIT,
  FILTER_INIT,
  FORMDATA_INIT,
  readKeywordRecord,
  readRecord,
  readRoomData,
  readSearchForm,
  ROOM_INIT,
} from './search-form'

/**
 * The keys that `clearStorage` removes. Some are written by the search operations, such as 'POI'
 * and 'typeHead'. A record left out, such as 'formData' or 'COUPON', outlives the clearing, so a
 * new key must be added here if it should go too.
 */
const storageNeedClear = [
  'hotCitys',
  'hotelResult',
  'hotelDetail',
  'hotelBooking',
  'roomRegisters',
  'POI',
  'typeHead',
  'uuid',
  'couponlist',
  'firstTip',
  'historical',
  'loadingnote',
]

/** Makes a record of what is stored, or nothing when it is damaged. */
type Reader<Value> = (stored: unknown) => Value | undefined

/** A getter hands its value to a callback, if it is given one, and resolves with it. */
const getter =
  <Value>(read: () => Promise<Value>) =>
  async (callback?: (value: Value) => void) => {
    const value = await read()
    callback?.(value)
    return value
  }

/**
 * `Missing` is a type of its own so that a getter can resolve with null while the setter still
 * takes a `Value` alone. The result of `read` is cast to `Value`, so the type holds just as far as
 * that reader checks.
 */
function parsed<Value, Missing = Value>(
  key: string,
  missing: Missing,
  read: Reader<unknown>,
  storesMissing = false,
) {
  const record = storedRecord<Value>(key)
  const get = getter(async () => {
    const value = read(parseStored(await record.get()))
    // Compares with undefined and null instead of testing for truth: a 0 or an empty text that the
    // reader lets through is a stored value and must not be replaced by the fallback.
    if (value !== undefined && value !== null) return value as Value
    if (storesMissing) storedRecord<Missing>(key).set(missing)
    // A copy, because callers may change what they get and the fallback can be a shared constant
    // such as `FORMDATA_INIT`.
    return structuredClone(missing)
  })
  // `get` comes last to replace the record's own getter, which resolves with text.
  return { ...record, get }
}

/** A missing one is stored as `first`. */
const withDefault = <Value>(key: string, first: Value, read: Reader<unknown>) =>
  parsed<Value>(key, first, read, true)

/** For records whose callers parse the stored text themselves. */
function unparsed<Value>(key: string) {
  const record = storedRecord<Value>(key)
  const get = getter(async (): Promise<StoredText<Value> | null> => {
    const text = await record.get()
    // Parsing serves as a test here: the caller gets the text itself, or null when the text parses
    // to null.
    return parseStored(text) === null ? null : text
  })
  return { ...record, get }
}

const asStored = (stored: unknown) => stored
const readList = (stored: unknown) => (Array.isArray(stored) ? stored : undefined)
/**
 * Drops damaged entries but keeps the rest as they are: of [{…}, null, 5] the first stays. What
 * isn't a list counts as missing, while an empty list stays an empty list.
 */
const readRecords = (stored: unknown) => readList(stored)?.filter(readRecord)
const readVisits = (stored: unknown) => readRecords(stored)?.filter((visit) => readRecord(visit.hotel))
/**
 * Stricter than the reader of the same name for hotel lists: the text "5" counts as missing here.
 */
const readNumber = (stored: unknown) => (typeof stored === 'number' ? stored : undefined)

const formData = withDefault<SearchForm>('formData', FORMDATA_INIT, readSearchForm)
const roomData = withDefault<RoomData>('roomData', ROOM_INIT, readRoomData)
const poiData = withDefault<KeywordRecord>('POIData', emptyKeyword(), readKeywordRecord)
const ratePlanFilter = withDefault<RatePlanFilter>('rateplanfilter', FILTER_INIT, readRecord)
const baseSetting = withDefault('baseSetting', BASESETTING_INIT, readRecord)
/**
 * The web build's search history lies under this same key, newest first. Just the list is checked,
 * not the forms in it.
 */
const hotelHistory = withDefault<SearchForm[]>('hotelHistory', [], readList)

const hotelBooking = parsed<VerifiedRate>('hotelBooking', {}, readRecord)
const hotelDetail = parsed<CodedAnswer<Partial<HotelDetail>>>('hotelDetail', { data: {} }, readRecord)
const instruction = parsed<CheckInNotes, null>('hotelInstruction', null, asStored)
const detailPics = parsed<HotelPicture[]>('DetailPics', [], readRecords)
const bookingContact = parsed<(BookingContact & { isOnForm?: boolean }) | '' | null>(
  'BOOKINGCONTACT',
  null,
  asStored,
)
const roomRegisters = parsed<unknown[] | ''>('roomRegisters', [], asStored)
const bookingSpecial = parsed<unknown[] | ''>('BOOKINGSPECIAL', [], asStored)
const timeOut = parsed<number>('timeOut', 0, readNumber)
/**
 * Read as stored because the value can be the plain text 'coupon_dis', which `readRecord` would
 * reject.
 */
const coupon = parsed<Coupon | 'coupon_dis' | null>('COUPON', null, asStored)
/**
 * The null tells a missing history from an empty one. The setter also takes an empty text, which
 * isn't a list and so reads as null.
 */
const historical = parsed<Visit[], null>('historical', null, readVisits)
const pathfindingCard = parsed<PathfindingCard, null>('pathfindingCardData', null, readRecord)
const xSellTipFlag = parsed<{ flag: boolean }>('xSellTipFlag', { flag: false }, readRecord)

const uuid = unparsed<string>('uuid')
const couponList = unparsed<ResultAnswer<CouponOffer>>('couponlist')
const invoiceInfo = unparsed<object | 'clear'>('zyvra_hotel_invoice')
const firstTip = unparsed<boolean>('firstTip')
const loadingNote = unparsed<{ index: number; note: unknown }>('loadingnote')

/** The records that the hotel screens hand to each other. A damaged one counts as missing. */
export const localRecords = {
  setFormData: formData.set,
  getFormData: formData.get,
  initFormData: () => formData.set(FORMDATA_INIT),
  getHotelHistory: hotelHistory.get,
  setRoomData: roomData.set,
  getRoomData: roomData.get,
  setPOIData: poiData.set,
  getPOIData: poiData.get,
  setRatePlanFilter: ratePlanFilter.set,
  getRatePlanFilter: ratePlanFilter.get,
  clearAndInitFilter() {
    ratePlanFilter.set(FILTER_INIT)
    // A shallow copy is enough to protect the constant, since its fields are all plain values.
    return { ...FILTER_INIT }
  },
  setBaseSetting: baseSetting.set,
  getBaseSetting: baseSetting.get,
  setUuid: uuid.set,
  getUuid: getter(async () => (await uuid.get()) ?? ''),
  /** Begins a new visit for the gateway's tracking. */
  renewUuid: () => uuid.set(initUuid()),
  setHotelBooking: handOverRecord<VerifiedRate>('hotelBooking').set,
  getHotelBooking: hotelBooking.get,
  setHotelDetail: handOverRecord<CodedAnswer<Partial<HotelDetail>>>('hotelDetail').set,
  getHotelDetail: hotelDetail.get,
  removeHotelDetail: hotelDetail.remove,
  setInstruction: instruction.set,
  /** Without stored notes the callback isn't called. */
  getInstruction: (callback?: (notes: CheckInNotes) => void) =>
    instruction.get((notes) => notes !== null && callback?.(notes)),
  setDetailPics: detailPics.set,
  getDetailPics: detailPics.get,
  setBookingContact: bookingContact.set,
  getBookingContact: bookingContact.get,
  removeBookingContact: bookingContact.remove,
  setRoomRegisters: roomRegisters.set,
  getRoomRegisters: roomRegisters.get,
  removeRoomRegisters: roomRegisters.remove,
  setBookingSpecial: bookingSpecial.set,
  getBookingSpecial: bookingSpecial.get,
  removeBookingSpecial: bookingSpecial.remove,
  setTime: timeOut.set,
  getTime: timeOut.get,
  setSelectedCoupon: coupon.set,
  getSelectedCoupon: coupon.get,
  removeSelectedCoupon: coupon.remove,
  setCouponList: couponList.set,
  getCouponList: couponList.get,
  setInvoiceInfo: invoiceInfo.set,
  getInvoiceInfo: invoiceInfo.get,
  removeInvoiceInfo: invoiceInfo.remove,
  setHistorical: storedRecord<Visit[] | ''>('historical').set,
  getHistorical: historical.get,
  removeHistorical: historical.remove,
  setPathfindingCardData: pathfindingCard.set,
  getPathfindingCardData: pathfindingCard.get,
  setXsellTipFlag: xSellTipFlag.set,
  getXsellTipFlag: xSellTipFlag.get,
  setFirstTip: firstTip.set,
  getFirstTip: firstTip.get,
  setListLoadingNote: loadingNote.set,
  getListLoadingNote: loadingNote.get,
  clearStorage: () => storageNeedClear.forEach((key) => storage.removeItem(key)),
}
