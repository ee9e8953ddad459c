import type { ItineraryComment, Offer } from '../flight/records'

/** What the gateway tells about bookings and keeps of the member's travellers. Points are scaled by 100000000. */

export type DocumentCategory = 'PP' | 'ID' | 'GA' | 'HX' | 'TW' | 'TB' | 'HM'

/** Dates are "YYYY-MM-DD", or empty. */
export interface TravelDocument {
  guid: string
  category: DocumentCategory
  number: string
  issueAt: string
  issueDate: string
  expiredAt: string
}

export interface Passenger {
  guid: string
  familyNameZh: string
  givenNameZh: string
  familyName: string
  givenName: string
  middleName: string
  gender: string
  birthday: string
  nationality: string
  /** The member in person. */
  primary: boolean | ''
  credentials: TravelDocument[]
}

export interface Contact {
  guid?: string
  lastName: string
  firstName: string
  middleName: string
  mobile: string
  areaCode: string
  email: string
  primary?: boolean
  address?: Record<string, string | null>
  gender?: string
  birthday?: string | null
  phoneNumber?: string | null
  phoneNumberCountryCode?: string | null
}

export interface PostalAddress {
  guid?: string
  name: string
  mobile: string
  postcode: string
  province: string
  city: string
  district: string
  address: string
  /** A text when it is saved. */
  primary: boolean | 'true' | 'false'
}

export interface ReceiptTitle {
  guid?: string
  invoiceType: 'PERSONS' | 'ENTERPRISE' | 'GOVDEPTS'
  title: string
  tin: string
  companyAddress: string
  companyTel: string
  bankName: string
  bankAccount: string
  primary: boolean | 'true' | 'false'
}

/** Which documents, ages and extras go with an offer. Every later call of the booking names its session. */
export interface BookingForm {
  majorProduct: {
    sessionId: string
    supportCards: DocumentCategory[]
    supportAdult: boolean
    supportChild: boolean
    supportInfant: boolean
  }
  minorProducts: { insurances: Insurance[] }
}

export interface AgeOffset {
  year: number
  month: number
  day: number
}

export interface InsuranceSubProduct {
  subProductId: string
  /** 0 when it is not offered. */
  price: number
  childPrice: number
  selected: boolean
  priceDetails: { flightNo: string; price: number }[]
  beginDays?: number
  endDays?: number
  effectiveBeginDateTime?: string
  effectiveEndDateTime?: string
}

export interface Insurance {
  insuranceCode: string
  insuranceName: string
  insuranceType: string
  coverage: string
  url: string
  /** For one person. */
  price: number
  childPrice: number
  totalPrice: number
  totalChildPrice: number
  pieces: number
  duration: number
  insured?: { start: AgeOffset; end: AgeOffset }
  /** Empty lists admit everyone. */
  nationalities: string[]
  cards: DocumentCategory[]
  bookingSubProducts?: InsuranceSubProduct[]
}

type InsurancePrices = Pick<Insurance, 'price' | 'childPrice' | 'totalPrice' | 'totalChildPrice'>

/** An insurance with the member's choice. */
export interface ChosenInsurance extends Insurance {
  passenger: Passenger[]
  insuranceSubCode: string
  selectedBookingSubProductIndex?: number
  defaultBookingSubProductsIndex?: number
  priceDetails: InsuranceSubProduct['priceDetails']
  /** The prices of the default choice and, for a delay insurance, its place in the grid. */
  origin: InsurancePrices & { dalayTimeSelectIndex?: number; amountSelectIndex?: number }
}

export interface SupplierReceipt {
  name: string
  transportType: 'Express' | 'Email' | 'EmailAndExpress' | 'Unknown'
  noticeMsgs?: string[]
  invoiceMsg?: { taxPrice?: number; invoiceItems?: { invoiceType: string }[] }
}

/** Which receipts can be had, and their postage. */
export interface ReceiptOffer {
  supplierInvoiceMsg: SupplierReceipt
  /** `type` is the code of an insurance. */
  insuranceInvoiceMsgs: { type: string; name: string }[]
  invoiceExpressFee: number
  insuranceInvoiceExpressFee: number
}

/** What can still be asked for after the booking. */
export interface OrderReceipts extends ReceiptOffer {
  hotelInvoiceMsg: { name: string; noticeMsgs?: string[] }
}

export interface ReceiptRequest {
  orderId: string
  buyer: Record<string, string>
  deliveryMessage: Record<string, string>
  invoiceChosen: string[]
  operator: string
}

export interface BaggageOption {
  subOrderId: string
  code: string
  pieces: number
  weight: number
  fee: number
  selected: boolean
}

export interface BaggageInfo {
  subOrderId: string
  flightNo: string
  baggageType: string
  langCities: string[]
  /** Goes back to the gateway as it came. */
  cities: unknown
  baggageOptions: BaggageOption[]
}

/** Amounts are yuan; screens multiply them by `currencyRate` and write `symbol`. */
export interface VerifiedPrice extends ReceiptOffer {
  remainSeat: number
  symbol: string
  currencyRate: number
  /** All passengers. */
  totalPrice: number
  totalFare: number
  totalTax: number
  /** One adult. */
  price: number
  civilAviationDevelopment: number
  fuelSurcharge: number
  childPrice: number
  childTax: number
  childCivilAviationDevelopment: number
  childFuelSurcharge: number
  infantPrice: number
  infantTax: number
  domestic: boolean
  /** Against the offer, for all passengers and for one adult or child. */
  priceChangedAmount: number
  adtPriceChangedAmount: number
  chdPriceChangedAmount: number
  ruleList: { ticketLimit: boolean; specialTicket?: { type: string; ticketLimitNote: string } }[]
  baggageInfos: BaggageInfo[]
  expectedCashBack: number
  /** Points. */
  routineRice: number
  firstPayRice: number
  invoiceTotalFlag: boolean
}

export interface ExpressVerification {
  comboFormGenerationOutput: BookingForm
  priceVerificationOutput: VerifiedPrice
}

export interface SinglePrice {
  items: Offer[]
  steps: { airlineCodes: string[] }[]
  comments: ItineraryComment[]
}

export interface SinglePriceRequest {
  productId: string
  magicEnabled: boolean
  currency: string
  lang: string
}

/** Names the kind of booking ("FLIGHTS-DEFAULT") in every request about it. */
interface ComboRequest {
  comboCode: string
  lang: string
  currency: string
}

export interface BookingFormRequest extends ComboRequest {
  cabinType: string
  productId: string
  timestamp: number
}

export interface VerificationRequest extends ComboRequest {
  cabinType: string
  adultCount: number
  childCount: number
  infantCount: number
  sessionId: string
}

export interface ExpressVerificationRequest extends ComboRequest {
  productId: string
  adultCount: number
  childCount: number
}

export interface PaymentRequest {
  comboOrderId: string
  lang: string
  currency: string
  clientIp: string
}

export interface ParcelsRequest extends ComboRequest {
  sessionId: string
}

export interface ParcelRequest {
  type: Parcel['type']
  /** The id of a coupon package, or the airport of a lounge. */
  query: string
  sessionId: string
  fuk?: string
}

export interface CouponsRequest extends ComboRequest {
  sessionId: string
  price: number
  /** The mobile number. */
  contact: string
  /** The document numbers of the travellers. */
  customers: string[]
  userId: string
  adultCount: number
  childCount: number
  infantCount: number
}

/** Dates are "YYYYMMDD". */
export interface OrderPassenger {
  pid: string
  /** 0 adult, 1 child, 2 infant. */
  type: 0 | 1 | 2
  birthday: string
  cardExpired: string
  cardIssuePlace: string
  cardIssueCity: string
  cardIssueDate: string
  cardNum: string
  cardType: DocumentCategory
  gender: string
  lastName: string
  firstName: string
  middleName: string
  nationality: string
  baggage: null
  baggageOptions: OrderBaggage[] | null
  insurances: Pick<ChosenInsurance, 'insuranceCode' | 'insuranceSubCode' | 'priceDetails'>[]
}

export interface OrderBaggage extends Pick<
  BaggageInfo,
  'subOrderId' | 'baggageType' | 'flightNo' | 'cities'
> {
  baggage: Omit<BaggageOption, 'selected'>
}

export type OrderParcel =
  | { type: 'COUPON'; id: string }
  | ({ type: 'LOUNGE'; id: string } & Pick<Parcel, 'airport' | 'salePrice' | 'originPrice' | 'fuk'>)

export interface OrderRequest extends ComboRequest {
  allowPriceChange: boolean
  /** The second one takes the place of an unpaid order for the same flight. */
  orderAction: 'CREATE_ORDER' | 'CANCEL_AND_CREATE'
  timeZoneOffset: number
  timestamp: number
  sessionId: string
  source: string
  clientIp: string
  contact: Pick<Contact, 'email' | 'lastName' | 'firstName' | 'middleName'> & {
    mobileCountry: string
    mobileNum: string
  }
  couponId: string
  partnerId: null
  passengers: OrderPassenger[]
  itinerary: { recipientName: string; recipientTel: string; recipientAddress: string }
  userId: string
  invoiceInfo: object | null
  parcels: OrderParcel[]
  cashBackUsed?: number
}

/** Why there is no order. The last three fields describe an unpaid order that stands in the way. */
export interface OrderRefusal {
  resultCode?: number
  /** Only its last two characters count. */
  errorCode?: string | number
  promptMessage?: string
  duplicateOrderNo?: string
  passengerNames?: string[]
  flight?: Partial<
    Record<
      'tripType' | 'orgCityName' | 'dstCityName' | 'departDate' | 'departTime' | 'returnDate' | 'returnTime',
      string
    >
  >
}

export interface CreatedOrder {
  result: { comboOrderId: string }
  /** Names the order to give up when the member declines its new price. */
  orderNo: string
  priceChangedAmount: number
  totalPrice: number
}

/** A gift package: a coupon, known by `parcelId`, or a lounge visit, known by `extra`. */
export interface Parcel {
  type: 'COUPON' | 'LOUNGE'
  parcelId: string
  extra: string
  airport?: string
  fuk?: string
  title: string
  condition: string
  salePrice: number
  originPrice: number
}

export interface Lounge {
  loungeName: string
  images: string[]
  businessHour: string
  serviceTime: number
  childrenNote?: string
  departType: string
  terminal?: string
  positionGuide?: string
  effectiveDesc: string
  useRules: string[]
}

export interface ParcelDetail {
  detail: string
  details: Lounge[]
}

export interface Coupon {
  couponId: string
  couponAssignmentId: string
  displayName: string
  discountType: 'CASH_COUPON' | 'PERCENTAGE_COUPON'
  discountValue: number
  /** 8.5 leaves 85 percent to pay. */
  discountPercentage: number
  limitedDiscount: boolean
  highestDiscountValue: number
  minimalPurchase: number
  businessType: string
  couponConstraints?: { constraintKey: string; constraintValues: string[] }[]
  effectiveDate: string
  effectiveEnd: string
  reasonOutput?: { reasons: string[] }
}

export interface Coupons {
  totalCount: number
  usableNumber: number
  unusableNumber: number
  couponList: Coupon[]
  couponListUnusable: Coupon[]
}

/** A province, city or county. Only an enabled one is offered. */
export interface Region {
  id: number
  name: string
  status: string
}
