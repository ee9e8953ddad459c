import { isRecord } from '@toolkit/shapes'
import type { CodedAnswer, HotelSummary } from './records'

export interface HotelLabel {
  type: string
  displayText: string
  /** Such an attribute is drawn like a price offer. */
  special?: boolean
}

export interface ListedHotel extends HotelSummary {
  star: number
  score: number
  /** Metres from the place searched around; 0 for none. */
  distance: number
  refPriceWithoutTax?: number
  /** The old price is the price minus this, so a reduction is negative. */
  discount: number
  tax: number
  /** "SELLOUT" without a room; "reload" while the list asks for this hotel's price again. */
  status?: string
  specialOfferLabel?: string
  cashback?: number
  labels: HotelLabel[]
}

export interface HotelList {
  code?: number
  total: number
  data: ListedHotel[]
}

export interface ListSort {
  by: string
  order: string
}

interface Corner {
  lat: number | ''
  lon: number | ''
}

/** The request for a page of the list. The empty text stands for a condition that isn't set. */
export interface QueryConfig {
  searchType: 'all' | 'keyword'
  sort: ListSort
  city: string
  checkInDate: string
  checkOutDate: string
  /** A radius in kilometres, and the area of the map. */
  geo: { distance: number | ''; topLeft: Corner; bottomRight: Corner }
  limiter: { bookable: boolean; xsell: boolean }
  filter: Record<'price' | 'star' | 'score' | 'facility' | 'brand' | 'type' | 'label', string>
  keyword: string
  adult: number | string
  children: number | string
  roomCount: number | string
  childrenAge: string
  pag: { size: number; from: number }
  newVersion: true
}

/** A number, also one that came as text; nothing for anything else. */
export function readNumber(value: unknown) {
  const number = typeof value === 'string' ? parseFloat(value) : value
  return typeof number === 'number' && Number.isFinite(number) ? number : undefined
}

const readHotel = (hotel: ListedHotel): ListedHotel => ({
  ...hotel,
  star: readNumber(hotel.star) ?? 0,
  score: readNumber(hotel.score) ?? 0,
  distance: readNumber(hotel.distance) ?? 0,
  refPriceWithoutTax: readNumber(hotel.refPriceWithoutTax),
  discount: readNumber(hotel.discount) ?? 0,
  tax: readNumber(hotel.tax) ?? 0,
  lat: readNumber(hotel.lat),
  lng: readNumber(hotel.lng),
  labels: Array.isArray(hotel.labels)
    ? hotel.labels.filter((label) => typeof label?.displayText === 'string')
    : [],
})

export function readHotelList({ code, total, data = [] }: CodedAnswer<ListedHotel[]>): HotelList {
  const hotels = data.filter((hotel) => isRecord(hotel)).map(readHotel)
  return { code, total: readNumber(total) ?? hotels.length, data: hotels }
}

/** Ids come as numbers or as texts. */
export const hasId = (hotel: Pick<HotelSummary, 'hotelID'>, id: unknown) =>
  String(hotel.hotelID) === String(id)
