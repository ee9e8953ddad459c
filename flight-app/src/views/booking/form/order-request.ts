/*
 * Turns what was entered on the booking form into the request that creates an order. orderRequest
 * is the way in: it maps each age group of the party through orderPassenger and the selected
 * parcels through orderParcel, and fills the remaining fields from the entries or with fixed
 * values. Nothing is sent or stored here, and the entries are left as they were.
 */
import type {
  ChosenInsurance,
  Contact,
  OrderBaggage,
  OrderParcel,
  OrderPassenger,
  OrderRequest,
} from '@flight/services/booking/records'
import type { Traveller } from '@flight/store'
import { isResidentCard } from '@flight/utils/service/passengers'
import { checkID } from '@flight/utils/tools/validationTool'
import type { Party } from './party'
import type { ChosenParcel } from './total'

export const COMBO_CODE = 'FLIGHTS-DEFAULT'

/** The gateway reckons in Beijing time, wherever the phone is. */
const TIME_ZONE_OFFSET = 8 * 60 * 60 * 1000

/** Everything that the member has entered. */
export interface Entries extends Pick<OrderRequest, 'sessionId' | 'source' | 'currency' | 'lang' | 'userId'> {
  contact: Contact
  party: Party
  /**
   * Asked once for each passenger while the request is built; null means no baggage options.
   */
  baggageOf: (passenger: Traveller) => OrderBaggage[] | null
  insurances: ChosenInsurance[]
  parcels: ChosenParcel[]
  couponId?: string
  cashback?: number
  invoiceInfo: OrderRequest['invoiceInfo']
}

/**
 * Within the main app only 'ios' is told apart, so any other platform, 'web' included, counts as
 * Android.
 */
export function sourceOf(isMainApp: boolean, platform: string) {
  if (!isMainApp) return `vumi-${platform}`
  return platform === 'ios' ? 'zyvra-ios-app' : 'zyvra-android-app'
}

/**
 * '2040-01-01' becomes '20400101', and a missing date becomes an empty string rather than null.
 */
const compact = (date: string | null | undefined) => (date ?? '').replaceAll('-', '')

function orderPassenger(
  passenger: Traveller,
  type: OrderPassenger['type'],
  entries: Entries,
): OrderPassenger {
  const { credential, guid } = passenger
  // Decides which pair of names is sent. With the Chinese pair the middle name stays empty, even
  // in English.
  const hasChineseName = isResidentCard(credential.category)
  // The number of an identity card knows better than what was typed beside it.
  const holder = credential.category === 'ID' && checkID(credential.number)
  // Birthday, gender and nationality change source together: a number that passes checkID supplies
  // the first two and makes the nationality CN, otherwise all three are as entered. Insurances are
  // matched by guid, and their passenger lists are left out of the result.
  return {
    pid: guid,
    type,
    birthday: compact(holder ? holder.birthday : passenger.birthday),
    cardExpired: compact(credential.expiredAt),
    cardIssuePlace: credential.issueAt,
    cardIssueCity: credential.issueAt,
    cardIssueDate: compact(credential.issueDate),
    cardNum: credential.number,
    cardType: credential.category,
    gender: holder ? holder.gender : passenger.gender,
    lastName: hasChineseName ? passenger.familyNameZh : passenger.familyName,
    firstName: hasChineseName ? passenger.givenNameZh : passenger.givenName,
    middleName: entries.lang === 'EN' && !hasChineseName ? (passenger.middleName ?? '') : '',
    nationality: holder ? 'CN' : passenger.nationality,
    baggage: null,
    baggageOptions: entries.baggageOf(passenger),
    insurances: entries.insurances
      .filter((insurance) => insurance.passenger.some((insured) => insured.guid === guid))
      .map(({ insuranceCode, insuranceSubCode, priceDetails }) => ({
        insuranceCode,
        insuranceSubCode,
        priceDetails,
      })),
  }
}

function orderParcel({
  type,
  parcelId,
  extra,
  airport,
  salePrice,
  originPrice,
  fuk,
}: ChosenParcel): OrderParcel {
  // A coupon is known by its parcelId, the other types by extra, and only those carry an airport
  // and prices.
  if (type === 'COUPON') return { type, id: parcelId }
  return { type, id: extra, airport, salePrice, originPrice, fuk: fuk ?? '' }
}

/**
 * The type numbers follow the age groups: 0 for adults, 1 for children, 2 for infants. Parcels are
 * filtered before mapping because the mapped ones no longer have the selected flag. A missing
 * coupon is sent as an empty string, while a cashback of 0 or none leaves its field out
 * altogether. The timestamp is taken at the call, so equal entries give requests that differ in
 * it.
 */
export function orderRequest(entries: Entries): OrderRequest {
  const { email, areaCode, mobile, lastName, firstName, middleName } = entries.contact
  const { adults, children, infants } = entries.party
  return {
    allowPriceChange: true,
    orderAction: 'CREATE_ORDER',
    timeZoneOffset: TIME_ZONE_OFFSET,
    timestamp: Date.now(),
    sessionId: entries.sessionId,
    comboCode: COMBO_CODE,
    source: entries.source,
    clientIp: '',
    contact: { email, mobileCountry: areaCode, mobileNum: mobile, lastName, firstName, middleName },
    currency: entries.currency,
    couponId: entries.couponId ?? '',
    partnerId: null,
    lang: entries.lang,
    passengers: [
      ...adults.map((passenger) => orderPassenger(passenger, 0, entries)),
      ...children.map((passenger) => orderPassenger(passenger, 1, entries)),
      ...infants.map((passenger) => orderPassenger(passenger, 2, entries)),
    ],
    itinerary: { recipientName: '', recipientTel: '', recipientAddress: '' },
    userId: entries.userId,
    invoiceInfo: entries.invoiceInfo,
    parcels: entries.parcels.filter(({ selected }) => selected).map(orderParcel),
    ...(entries.cashback ? { cashBackUsed: entries.cashback } : {}),
  }
}
