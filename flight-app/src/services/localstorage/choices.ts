/*
 * Keeps the traveller's choices for a booking, each in a `storedRecord` under its own key.
 * Insurances and vouchers are also checked against a shape, because lists inside them get read. A
 * stored `null` reads as the text "null" and a missing record as the empty text, so code that must
 * tell "no coupon" from "not chosen yet" has to compare the text before parsing it.
 */
import { isRecord, isText, listOf, optional, recordWith } from '@toolkit/shapes'
import { storedRecord } from '@toolkit/stored-record'
import type {
  BaggageInfo,
  ChosenInsurance,
  Coupon,
  Passenger,
  PostalAddress,
  ReceiptTitle,
} from '../booking/records'
import { storageName } from './keys'

export interface ElectronicInvoice {
  /**
   * One of three fixed kinds, whereas `invoiceTitle` of `ReimbursementVoucher` takes any text, so
   * copying from there to here needs a check.
   */
  invoiceTitle: 'ENTERPRISE' | 'GOVERNMENT' | 'INDIVIDUAL'
  taxpayer: string
  taxId: string
  email: string
  phone?: string
}

export interface VoucherType {
  selected: boolean
  type: 'Flight' | 'Insurance' | 'Hotel'
  name: string
  value: unknown
}

export interface Postage {
  selected: boolean
  type: 'CASH'
  name: string
  value: number
}

/** What the traveller wants receipts for, made out to whom and sent where. */
export interface ReimbursementVoucher {
  isSelectInvoice: boolean
  invoiceType: string
  invoiceTitle: string
  taxpayer: string
  taxId: string
  companyAddress: string
  companyPhone: string
  bankAddress: string
  bankAccount: string
  email: string
  isSelectAddress: boolean
  name: string
  postalCode: string
  province: string
  city: string
  county: string
  address: string
  phone: string
  payType: 'CASH' | 'FREE' | ''
  postFee: number
  invoiceChosen: string[]
  /**
   * Both lists may be missing, in the type and in `isVoucher`, so a page has to be able to start
   * without them.
   */
  pageState: { voucherTypeCheckBoxList?: VoucherType[]; postageRadioList?: Postage[] }
}

/**
 * Looks no deeper than the entries being records; their own fields stay unchecked.
 */
const anyRecords = optional(listOf(isRecord))

/**
 * Used through `listOf`, so one entry without a text as `insuranceType` fails the whole stored
 * list, while missing sub-products are accepted.
 */
const isInsurance = recordWith({ insuranceType: isText, bookingSubProducts: anyRecords })

/**
 * Tests just the parts that hold lists. A voucher without `invoiceChosen` and `pageState` passes,
 * whatever its flat fields hold.
 */
const isVoucher = recordWith({
  invoiceChosen: optional(listOf(isText)),
  pageState: optional(recordWith({ voucherTypeCheckBoxList: anyRecords, postageRadioList: anyRecords })),
})

/** `null` stands for the choice to use no coupon. */
export const {
  set: setSelectedCoupon,
  get: getSelectedCoupon,
  remove: removeSelectedCoupon,
} = storedRecord<Coupon | null>(storageName.SELECTEDCOUPON)

export const {
  set: setInsurances,
  get: getInsurances,
  remove: removeInsurances,
} = storedRecord<ChosenInsurance[]>(storageName.INSURANCE, listOf(isInsurance))

/** "clear" stands for the choice to have no invoice. */
export const {
  set: setInvoiceInfo,
  get: getInvoiceInfo,
  remove: removeInvoiceInfo,
} = storedRecord<ElectronicInvoice | 'clear'>(storageName.INVOICEINFO)

/**
 * Holds a single passenger with the baggage options, not a list of passengers, despite the plural
 * name.
 */
export const {
  set: setPassengerBaggages,
  get: getPassengerBaggages,
  remove: removePassengerBaggages,
} = storedRecord<Passenger & { baggageOptions: BaggageInfo[] }>(storageName.PASSENGERBAGGAGES)

export const {
  set: setReimbursementVoucherInfo,
  get: getReimbursementVoucherInfo,
  remove: removeReimbursementVoucherInfo,
} = storedRecord<ReimbursementVoucher>(storageName.REIMBURSEMENTVOUCHERINFO, isVoucher)

/**
 * Has the type and check of the voucher above but another key, so a change here reaches that one
 * only through `setReimbursementVoucherInfo`.
 */
export const {
  set: setTempReimbursementVoucherInfo,
  get: getTempReimbursementVoucherInfo,
  remove: removeTempReimbursementVoucherInfo,
} = storedRecord<ReimbursementVoucher>(storageName.TEMPREIMBURSEMENTVOUCHERINFO, isVoucher)

export const {
  set: setTempSelectedAddress,
  get: getTempSelectedAddress,
  remove: removeTempSelectedAddress,
} = storedRecord<PostalAddress>(storageName.TEMPSELECTEDADDRESS)

export const {
  set: setTempSelectedInvoice,
  get: getTempSelectedInvoice,
  remove: removeTempSelectedInvoice,
} = storedRecord<ReceiptTitle>(storageName.TEMPSELECTEDINVOICE)
