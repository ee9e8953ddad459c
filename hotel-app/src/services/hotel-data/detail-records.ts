import type { HotelSummary } from './records'

export interface HotelTag {
  nameZH?: string
  typeZH?: string
  /** A price label, whatever its kind. */
  special?: boolean
}

export interface Facility {
  nameChn?: string
  nameEng?: string
}

export interface HotelPolicy extends Facility {
  type?: string
}

/** All but `dining` and the fees are markup. */
export interface LongTexts {
  recreationCn?: string
  areaAttractionsCn?: string
  amenitiesCn?: string
  policyCn?: string
  dining?: string
  feesCn?: string
  fees?: string
}

export interface HotelDetail extends HotelSummary {
  international?: boolean
  phone?: string
  location?: string
  tags?: HotelTag[]
  /** Years; 0 for none. */
  yearOpened?: number
  renovation?: number
  /** Markup. */
  intro?: string
  simpleIntroCn?: string
  simpleIntro?: string
  noticesZh?: string[]
  importantNotices?: string
  feePolicyZh?: string[]
  feePolicyEn?: string[]
  feePolicyCn?: string
  feePolicy?: string
  checkInTimeCn?: string
  checkInTime?: string
  checkOutTimeCn?: string
  checkOutTime?: string
  policies?: HotelPolicy[]
  facilities?: Facility[]
  roomFacilities?: Facility[]
  detail?: LongTexts
  /** The detail screens add these two. */
  importantNoticesCn?: string
  hotelAddress?: string
}

export type CheckInNotes = string | { instruction?: string; specialInstruction?: string }

export interface PathfindingCard {
  nameZh?: string
  nameEn?: string
  addressZh?: string
  addressEn?: string
  international?: boolean
}
