export interface City {
  code: string
  name: string
  international: boolean
}

export interface Coordinate {
  lat: number
  lng: number
}

export interface KeywordRecord {
  /** Empty, free text, "name::kind" or "name::qualifier::kind". */
  keyword: string
  /** Without a point it is missing, empty or the text "null". */
  coordinate?: Coordinate | string
}

/** "<1", or 1 to 17 as a number or as its text. */
export type ChildAge = number | string

/** Adults and children count for each room. */
export interface Occupancy {
  room: number
  adult: number
  child: number
  childAge: ChildAge[]
}

export interface RoomData extends Occupancy {
  /** The rooms page has saved another choice than it was given. */
  isChange?: boolean
}

export interface Stay {
  checkInDate: string
  checkOutDate: string
}

export interface SearchForm extends Occupancy, Stay {
  city: City
  poiData: KeywordRecord
  poiHistory?: KeywordRecord[]
  mapShow?: boolean
  /** The search was handed over from a flight. */
  xSell?: boolean
  recommend?: boolean
  /** The hotel that the list has opened, and its lowest price. */
  status?: { price?: number | string; id?: string } | '' | true
  otaCode?: string
  roomName?: string
  hotelId?: string
  sort?: { by: string; order: string }
  searchType?: string
}

export interface RatePlanFilter {
  isChange: boolean
  breakfast: number | null
  bedType: number | null
  price: string | null
  bookable: boolean
  cancelable: boolean
  discountDiscount: boolean
  discountCashback: boolean
}

/** What the list and the detail both tell about a hotel. */
export interface HotelSummary {
  hotelID: string
  nameChn?: string
  nameEng?: string
  /** 0 to 5 in halves; 0 for none. */
  star?: number
  /** 0 to 100; 0 for none. */
  score?: number
  refPrice?: number
  otaCode?: string
  mainPicture?: string
  images?: HotelPicture[]
  district?: string
  locationCn?: string
  addressCn?: string
  address?: string
  address2?: string
  lat?: number
  lng?: number
}

export interface HotelPicture {
  url: string
  mark?: string
}

/** An entry of the browsing history. */
export interface Visit {
  hotel: HotelSummary
  date: number
  /** Empty for a visitor. */
  guid: string
}

export interface Place {
  name?: string
  nameEn?: string
  qname?: string
  lat?: number
  lon?: number
}

export interface HotZone extends Place {
  type?: string
  /** The share of guests who stay here, in percent. */
  recommendation?: number
}

export interface CityPlaces {
  landmark?: Place[]
  /** By category. */
  landmarks?: Record<string, Place[]>
  brands?: Place[]
  district?: Place[]
  zoneAll?: Place[]
  zone?: HotZone[]
}

export interface CityDetail {
  lat?: number
  lng?: number
  /** The city is international. */
  i?: boolean
  fullNameZh?: string
}

export interface CityTag {
  id: string
  nameZH: string
  typeZH: string
}

export interface Suggestion {
  name?: string
  nameEn?: string
  type?: string
  typeEn?: string
  /** A hotel's id, or the qualifier of a place. */
  qname?: string
  lat?: number
  lng?: number
}

export interface SearchBannerParameters extends Stay {
  cityId: string
  cityZH: string
  international: boolean
  roomCount: number
  adult: number
  children: number
  childrenAge: ChildAge[] | string
}

export interface Banner {
  imageUrl?: string
  jumpType?: string
  param?: Partial<SearchBannerParameters & { link: string; title: string }>
}

/** A stay to go with the member's flight. */
export interface SuggestedStay {
  specialOfferLabel?: string
  city?: string
  cityName?: string
  checkinDate?: string
  checkoutDate?: string
}

/** Searches and static data answer so; 200 is a success. */
export interface CodedAnswer<Data> {
  code?: number
  subCode?: string
  total?: number
  data?: Data
}

/** All other services answer so; 200 is a success. */
export type ResultAnswer<Fields = unknown> = { resultCode?: number } & Partial<Fields>

export type ListFailure = 'timeout' | 'noresult' | 'noroom'
