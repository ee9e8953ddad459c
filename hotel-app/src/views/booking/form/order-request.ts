/*
 * Turns the entries of the booking form into the request for an order. The two objection functions
 * give the first complaint to show, or undefined when there is none; `orderRequest` itself checks
 * nothing, so they belong before it. It combines what the detail screen left, what the form's
 * blocks hand over and what the payer uses, with names shared through `namesByRoom` and
 * `namedContact`.
 */
import type { GuestList, Verdict } from '@hotel/components/booking-page/guests'
import type { ChosenPreference } from '@hotel/components/booking-page/preferences'
import type {
  BookedHotel,
  BookingContact,
  OrderDetail,
  OrderInvoice,
  SearchForm,
} from '@hotel/services/hotel-data'

/** What the detail screen has left for the form. */
export interface Booking {
  formData: SearchForm
  hotelDetail: BookedHotel
  orderDetail: OrderDetail
  sessionId: string
}

/** What the form's blocks hand over. */
export interface Entries {
  guests: Verdict & { guests: GuestList; isEditedGuest: boolean }
  contact: Verdict & { contact: BookingContact }
  specials: ChosenPreference[]
  invoice: { isUsedInvoice: boolean; isError: boolean; invoiceInfo: OrderInvoice | null } | null
  bed: { roomTypeRemarkCn: string; roomTypeRemarkEn: string; roomTypeRemarkId: string | number } | null
}

/** What an order takes off its price. */
export interface Savings {
  couponId: string
  cashBackUsed: number
}

export interface Payer extends Savings {
  userId: string
  platform: string
  supplier: string
}

/**
 * Derived from the function, so the type follows whatever fields it returns.
 */
export type OrderRequest = ReturnType<typeof orderRequest>

export const COMBO_CODE = 'HOTEL-DEFAULT'
/** One zero short of Beijing's offset, but it is what the order service has always been sent. */
const TIME_ZONE_OFFSET = 2_880_000

/**
 * Spread in when no bed was handed over, so that the three keys are still sent, as null.
 */
const NO_BED = { roomTypeRemarkCn: null, roomTypeRemarkEn: null, roomTypeRemarkId: null }

/**
 * Guests come before the contact, and a missing entry before a wrong one, so one message is shown
 * at a time.
 */
export function objectionToPeople({ guests, contact }: Entries) {
  if (guests.isErrorEmpty) return '请输入旅客信息'
  if (guests.isError) return '请检查旅客信息'
  if (contact.isErrorEmpty) return '请输入联系人信息'
  if (contact.isError) return '请检查联系人信息'
}

export function objectionToInvoice({ invoice }: Entries) {
  // An invoice that isn't wanted can't hold up the order, even if it is incomplete.
  if (!invoice?.isUsedInvoice) return undefined
  if (!invoice.invoiceInfo) return '请填写报销凭证'
  if (invoice.isError) return '请检查报销凭证接收邮箱'
  if (!invoice.invoiceInfo.email) return '请填写报销凭证接收邮箱'
}

/**
 * Guests lacking either name are left out, but their room stays as an empty list, so that the room
 * numbers counted from the index don't shift.
 */
const namesByRoom = ({ guests }: Entries) =>
  guests.guests.map((lines) =>
    lines
      .map(([last, first]) => ({ firstName: first.value, lastName: last.value }))
      .filter(({ firstName, lastName }) => firstName && lastName),
  )

/** A contact who lacks a name goes by that of the first guest. */
export function namedContact(entries: Entries): BookingContact {
  const { contact } = entries.contact
  // Both names are replaced together, never mixed: a contact with just a last name takes first and
  // last name from the first complete guest of the first room, and keeps phone and email. If that
  // room has no such guest, the contact stays as it was.
  return { ...contact, ...(!(contact.firstName && contact.lastName) && namesByRoom(entries)[0]?.[0]) }
}

export function orderRequest(booking: Booking, entries: Entries, payer: Payer) {
  const { formData, hotelDetail, orderDetail, sessionId } = booking
  const { specials, invoice, bed } = entries
  const { firstName, lastName, email, phone, areaCode } = namedContact(entries)
  // The last preference with a bed wins. Its index counts from 1 and is sent less one, so 2 goes
  // out as 1; being spread after `bed`, it also replaces the id given there.
  const wishedBed = specials.findLast(({ bedIndex }) => bedIndex)?.bedIndex
  // The order of the spreads at the end matters, since later ones overwrite earlier ones. Ages are
  // joined into one text with "<1" as 0, so "<1" and 5 become "0,5". The timestamp is taken anew
  // on each call.
  return {
    comboCode: COMBO_CODE,
    roomGroupName: formData.roomName ?? '',
    hotelId: orderDetail.hotelId,
    hotelSuppliers: [payer.supplier],
    invoiceInfo: (invoice?.isUsedInvoice && invoice.invoiceInfo) || '',
    lang: 'ZH',
    couponId: payer.couponId,
    clientIp: '',
    cityId: formData.city.code,
    userId: payer.userId,
    source: payer.platform === 'ios' ? 'zyvra-ios-app' : 'zyvra-android-app',
    timeZoneOffset: TIME_ZONE_OFFSET,
    timestamp: Date.now(),
    checkInDate: orderDetail.checkInDate,
    checkOutDate: orderDetail.checkOutDate,
    otaHotelId: hotelDetail.hotelID,
    otaCode: '',
    rateCode: orderDetail.ratePlan.rateCode,
    roomCount: formData.room,
    adult: formData.adult,
    children: formData.child,
    childrenAge: formData.childAge.join(',').replaceAll('<1', '0'),
    currency: 'CNY',
    contact: { name: firstName + lastName, email, phone },
    guestRemarks: specials.map(({ value }) => value).join(','),
    roomRegisters: namesByRoom(entries).map((names, index) => ({
      guestInfos: names.map((name) => ({ ...name, adult: formData.adult })),
      roomNum: index + 1,
    })),
    sessionId,
    contactPerson: `${firstName}/${lastName}`,
    contactNumber: phone,
    contactMail: email,
    contactMobileCountry: areaCode,
    cashBackUsed: payer.cashBackUsed,
    canActualCashBack: true,
    ...(bed ?? NO_BED),
    ...(wishedBed && { roomTypeRemarkId: wishedBed - 1 }),
    ...(specials.length > 0 && { guestRemarksCn: specials.map(({ name }) => name).join(',') }),
  }
}
