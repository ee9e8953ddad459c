import { isRecord, textOf } from '@toolkit/shapes'
import type {
  BookedHotel,
  BookedRate,
  BookingContact,
  Coupon,
  CouponOffer,
  InvoiceKind,
  MemberContact,
  OrderDetail,
  OrderInvoice,
} from './booking-records'
import type { ResultAnswer } from './records'
import { readRecord } from './search-form'

type Fields = Record<string, unknown>

const INVOICE_KINDS = new Map([
  ['', 'INDIVIDUAL'],
  ['PERSONS', 'INDIVIDUAL'],
  ['GOVDEPTS', 'GOVERNMENT'],
])

export const CONTACT_FIELDS = [
  'firstName',
  'lastName',
  'phone',
  'areaCode',
  'country',
  'email',
  'contactId',
] as const

export const amountOf = (value: unknown) => Number(textOf(value)) || 0
export const recordsOf = (list: unknown) => (Array.isArray(list) ? list.filter(isRecord) : [])
const idOf = (value: unknown) => (typeof value === 'number' ? value : textOf(value))

/** These fields of a record, each as a text. */
export const textsOf = <Name extends string>(record: Fields, ...names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, textOf(record[name])])) as Record<Name, string>

/** The member service sends its code as a number or as a text. */
export const isAccepted = (answer: ResultAnswer | undefined) => Number(answer?.resultCode) === 200

const readRate = (rate: Fields): BookedRate => ({
  ...textsOf(rate, 'rateCode', 'rateName', 'bedType', 'breakfastType', 'specialOfferLabel'),
  ...textsOf(rate, 'checkInInstructions', 'specialCheckInInstructions'),
  remains: textOf(rate.remains) ? amountOf(rate.remains) : null,
  hotelFees: recordsOf(rate.hotelFees).map((fee) => ({
    description: textOf(fee.description),
    amount: amountOf(fee.amount),
  })),
  multiBeds: recordsOf(rate.multiBeds).map((bed) => ({
    id: idOf(bed.id),
    ...textsOf(bed, 'bedTypeZH', 'bedTypeEN'),
  })),
  nightlyRates: recordsOf(rate.nightlyRates).map((night) => ({
    date: textOf(night.date),
    price: amountOf(night.price),
  })),
  discount: amountOf(rate.discount),
  extraFee: amountOf(rate.extraFee),
  salesTax: amountOf(rate.salesTax),
  totalAmount: amountOf(rate.totalAmount),
})

/** Null for a message without a rate or a price: nothing could be booked with it. */
export function readOrderDetail(message: unknown): OrderDetail | null {
  const detail = readRecord(message)
  const rate = readRecord(detail?.ratePlan)
  if (!detail || !rate || !amountOf(detail.totalAmount)) return null
  return {
    hotelId: idOf(detail.hotelId),
    ...textsOf(detail, 'checkInDate', 'checkOutDate'),
    totalAmount: amountOf(detail.totalAmount),
    cancelDates: recordsOf(readRecord(detail.cancellation)?.cancelDates)
      .map(({ dateTime, date, charge }) => ({
        dateTime: textOf(dateTime) || textOf(date),
        charge: amountOf(charge),
      }))
      .filter(({ dateTime }) => dateTime),
    ratePlan: readRate(rate),
  }
}

export function readBookedHotel(data: unknown): BookedHotel | null {
  if (!isRecord(data) || !Object.keys(data).length) return null
  return {
    hotelID: idOf(data.hotelID),
    ...textsOf(data, 'nameChn', 'nameEng', 'checkInTime', 'checkOutTime', 'checkInTimeCn', 'checkOutTimeCn'),
  }
}

export const readBookingContact = (stored: unknown): BookingContact | null =>
  isRecord(stored) ? textsOf(stored, ...CONTACT_FIELDS) : null

export const readMemberContact = (contact: Fields): MemberContact => ({
  ...textsOf(contact, 'guid', 'firstName', 'lastName', 'middleName', 'email', 'mobile', 'areaCode'),
  address: { country: textOf(readRecord(contact.address)?.country) },
  primary: contact.primary === true,
})

export const readMemberContacts = (list: unknown) => recordsOf(list).map(readMemberContact)

const isCoupon = (value: unknown): value is Coupon => isRecord(value)
const couponsOf = (list: unknown) => (Array.isArray(list) ? list.filter(isCoupon) : [])

export const readCouponChoice = (stored: unknown) =>
  stored === 'coupon_dis' || isCoupon(stored) ? stored : null

export const readCouponOffer = (offer: Fields): CouponOffer => ({
  totalCount: amountOf(offer.totalCount),
  usableNumber: amountOf(offer.usableNumber),
  unusableNumber: amountOf(offer.unusableNumber),
  couponList: couponsOf(offer.couponList),
  couponListUnusable: couponsOf(offer.couponListUnusable),
})

/** One of the member's saved receipt titles, as an order carries it. */
export function readOrderInvoice(stored: unknown): OrderInvoice {
  const title = readRecord(stored) ?? {}
  const type = textOf(title.invoiceType)
  return {
    invoiceTitle: (INVOICE_KINDS.get(type) ?? type) as InvoiceKind,
    taxpayer: textOf(title.title),
    taxId: textOf(title.tin),
    phone: '',
    email: '',
    payType: 'FREE',
    invoiceChosen: ['HOTEL'],
    companyAddress: textOf(title.companyAddress),
    companyPhone: textOf(title.companyTel),
    bankAddress: textOf(title.bankName),
    bankAccount: textOf(title.bankAccount),
  }
}
