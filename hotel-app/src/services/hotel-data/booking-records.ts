import type { CancelDate } from './rate-records'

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
  birthday?: string | null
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

export interface OfferedBed {
  id: string | number
  bedTypeZH: string
  bedTypeEN: string
}

export interface BookedRate {
  rateCode: string
  rateName: string
  bedType: string
  breakfastType: string
  /** Empty unless the rate is tied to a flight. */
  specialOfferLabel: string
  /** Rooms left; null when the supplier doesn't tell. */
  remains: number | null
  checkInInstructions: string
  specialCheckInInstructions: string
  hotelFees: { description: string; amount: number }[]
  multiBeds: OfferedBed[]
  /** For one room. */
  nightlyRates: { date: string; price: number }[]
  /** Below 0 when there is one. */
  discount: number
  extraFee: number
  salesTax: number
  totalAmount: number
}

/** What the verified rate's `message` holds. */
export interface OrderDetail {
  hotelId: string | number
  checkInDate: string
  checkOutDate: string
  /** For all rooms and nights. */
  totalAmount: number
  cancelDates: CancelDate[]
  ratePlan: BookedRate
}

export interface BookedHotel {
  hotelID: string | number
  nameChn: string
  nameEng: string
  checkInTime: string
  checkOutTime: string
  checkInTimeCn: string
  checkOutTimeCn: string
}

export type InvoiceKind = 'ENTERPRISE' | 'GOVERNMENT' | 'INDIVIDUAL'

export interface InvoiceInfo {
  invoiceTitle: InvoiceKind
  taxpayer: string
  taxId: string
  phone: string
  email: string
}

export interface OrderInvoice extends InvoiceInfo {
  payType: 'FREE'
  invoiceChosen: ['HOTEL']
  companyAddress: string
  companyPhone: string
  bankAddress: string
  bankAccount: string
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
