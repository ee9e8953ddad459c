/** From this moment in Beijing time on, cancelling costs `charge` yuan for each room. */
export interface CancelDate {
  date?: string
  dateTime?: string
  charge?: number
}

export interface Cancellation {
  /** The earliest first. */
  cancelDates?: CancelDate[]
}

/** Amounts are yuan; the nightly ones count for one room and an average night. */
export interface RatePlanItem {
  rateCode?: string
  rateName?: string
  otaCode?: string
  soldOut?: boolean
  nightlyRateWithoutTax?: number
  /** Before the discount. */
  rawNightlyRateWithoutTax?: number
  nightlyTax?: number
  /** For all rooms and nights. */
  totalAmount?: number
  cashback?: number | null
  couponId?: string | null
  discountValue?: number
  specialOfferLabel?: string
  lowPriceMark?: string
  bedType?: string
  /** 0 none, 1 for one, 2 for two, 3 included. */
  breakfastType?: number | string | null
  maxOccupancy?: number
  cancellation?: Cancellation | null
}

export interface RoomGroup {
  roomName?: string
  rateName?: string
  soldOut?: boolean
  nightlyRate?: number
  nightlyRateWithoutTax?: number
  rawNightlyRateWithoutTax?: number
  cashback?: number
  coupon?: boolean
  maxOccupancy?: number
  bedType?: string
  image?: string
  /** JSON text of a `RoomInfo`. */
  roomInfo?: string
  roomArea?: string
  /** Markup. */
  roomTypeDesc?: string
}

export interface RoomInfo {
  /** Square metres. */
  roomSize?: number
  images?: string[]
  smokingType?: string
  groupFacility?: { key?: string; val?: string[] }[]
}

/** Both by the name of the room group. Rates come cheapest first. */
export interface SupplierEntry {
  rooms?: Record<string, RatePlanItem[]>
  groups?: Record<string, RoomGroup>
}

export type RatePlans = Record<string, SupplierEntry>

export interface RatePlanData {
  rateplans?: RatePlans
  /** Markup. */
  checkInInstructions?: string
  specialCheckInInstructions?: string
}
