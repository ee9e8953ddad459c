export interface BookingContact {
  firstName: string
  lastName: string
  phone: string
  areaCode: string
  country: string
  email: string
  contactId: string
}

export interface MemberContact {
  /** Empty for a new contact. */
  guid: string
  firstName: string
  lastName: string
  middleName?: string
  email: string
  mobile: string
  areaCode: string
  gender?: string
  birthday?: string
  address?: { country?: string }
  primary?: boolean
}

/** The answer of the price verification. */
export interface VerifiedRate {
  resultCode?: number
  /** The order's details as JSON text. */
  message?: string
  sessionId?: string
  flightOrderNumber?: string
  expectedCashBack?: number
  firstPayRice?: number
  routineRice?: number
}

export interface Coupon {
  couponId: string
  couponAssignmentId?: string
  displayName?: string
  discountType?: 'CASH_COUPON' | 'PERCENTAGE_COUPON'
  discountValue?: number
  /** 8.5 means that 85 percent are paid. */
  discountPercentage?: number
  limitedDiscount?: boolean
  highestDiscountValue?: number
  minimalPurchase?: number
  businessType?: 'ANY' | 'FLIGHTS' | 'HOTEL'
  couponConstraints?: { constraintKey: string; constraintValues: string[] }[]
  effectiveDate?: string
  effectiveEnd?: string
  reasonOutput?: { reasons?: string[] }
}

export interface CouponOffer {
  totalCount: number
  usableNumber: number
  unusableNumber: number
  couponList: Coupon[]
  couponListUnusable: Coupon[]
}

export interface CouponSummary {
  discountTotal?: number
  cashCouponNum?: number
  percentageCouponNum?: number
}

export interface CashbackEntry {
  operation?: 'CONSUME' | 'CANCEL' | 'REFUND' | 'CASHBACK' | 'HUMAN_INTERVENTION'
  summaryZH?: string
  summaryEN?: string
  createdDate?: string
  amount?: number
  orderId?: string
  source?: 'flights' | 'hotel'
}
