import { t } from '@flight/plugins/i18n'
import type { DocumentCategory, Passenger, TravelDocument } from '@flight/services/booking/records'
import { recordsOf } from '../records'
import { twoDigits } from '../tools/dateTool'
import { checkID } from '../tools/validationTool'

/** What a trip asks of its passengers. The times are "YYYY/MM/DD HH:mm", or empty. */
export interface TripRules {
  supportCards: readonly string[]
  firstTripTime: string
  lastTripTime: string
  domestic: boolean
  /** Only false refuses the age class. */
  supportInfant?: boolean
  supportChild?: boolean
}

export interface AdaptedDocument extends TravelDocument {
  /** The trip accepts this kind of document. */
  supported: boolean
  /** Accepted, and valid for long enough. */
  canSelected: boolean
  selected: boolean
  /** Why it can't be used. */
  msg?: string
}

/** A saved passenger as a trip sees them. */
export interface AdaptedPassenger extends Passenger {
  canSelected: boolean
  selected?: boolean
  /** Why they can't fly, or what is wrong with the chosen document. */
  msg: string
  credential: TravelDocument
  credentials: AdaptedDocument[]
}

type Names = Partial<
  Pick<Passenger, 'familyNameZh' | 'givenNameZh' | 'familyName' | 'givenName' | 'middleName'>
>
type NumberedDocument = Pick<TravelDocument, 'category' | 'number'>
type MarkedDocument = NumberedDocument & Partial<AdaptedDocument>
type Holder = Names & { credentials?: MarkedDocument[] }
type Aged = Pick<Passenger, 'birthday'> & { credential?: NumberedDocument }

const CHILD_YEARS = 2
const ADULT_YEARS = 12
const VALID_MONTHS = 6

export const sortedCards: readonly DocumentCategory[] = ['ID', 'PP', 'GA', 'HX', 'TW', 'TB', 'HM']

/** The catalogue keys of the documents' full names. The key of a short name is the category itself. */
export const DOCUMENT_NAMES: Readonly<Record<DocumentCategory, string>> = {
  ID: 'ID_card',
  PP: 'passport',
  GA: 'HK_Macau_Entry_Exit_Permit',
  HX: 'reentry_permit',
  TW: 'Exit_Entry_Permit_Republic_of_China',
  TB: 'Mainland_travel_permit_for_Taiwan_residents',
  HM: 'Residence_Permit_HK_MO_TW',
}

/** These carry the Chinese name, and neither an expiry date nor a place of issue. */
export const isResidentCard = (category: string | undefined) => category === 'ID' || category === 'HM'

/** Categories that we don't know come first. */
export const byDocumentOrder = (one: NumberedDocument, other: NumberedDocument) =>
  sortedCards.indexOf(one.category) - sortedCards.indexOf(other.category)

/**
 * This document in another list. One that was never saved has no guid, and its number may have changed since; then
 * the kind tells.
 */
export const findDocument = <Document extends Partial<TravelDocument>>(
  documents: readonly Document[],
  { guid, category, number }: Partial<TravelDocument>,
) =>
  documents.find((document) => guid && document.guid === guid) ??
  documents.find((document) => document.category === category && document.number === number) ??
  documents.find((document) => document.category === category)

/** A calendar day as a number to compare; NaN for a text without a date. Days beyond a month's end run over. */
function dayOf(text: string | undefined, { years = 0, months = 0 } = {}) {
  const [, year, month, day] = /^(\d{4})[-/](\d\d?)[-/](\d\d?)/.exec(text ?? '') ?? []
  return Date.UTC(Number(year) + years, Number(month) - 1 + months, Number(day))
}

function today() {
  const now = new Date()
  return Date.UTC(now.getFullYear(), now.getMonth(), now.getDate())
}

/** "YYYY/MM/DD". A 29 February stays one, also in a year without it. */
export function addYear(date: string, years: number) {
  const [year, month, day] = date.split(/[-/]/).map((part) => parseInt(part))
  return [year! + years, twoDigits(month!), twoDigits(day!)].join('/')
}

/** The number of an identity card knows the birthday better than the record does. */
export function birthdayOf({ birthday, credential }: Aged) {
  const holder = credential?.category === 'ID' && checkID(credential.number)
  return holder ? holder.birthday : birthday
}

/** Nothing when the birthday or the day can't be read. */
function ageClass(birthday: string, tripTime?: string) {
  const day = tripTime ? dayOf(tripTime) : today()
  if (day < dayOf(birthday, { years: CHILD_YEARS })) return 'infants'
  if (day < dayOf(birthday, { years: ADULT_YEARS })) return 'children'
  return day >= dayOf(birthday, { years: ADULT_YEARS }) ? 'adults' : undefined
}

/** Without a trip time the three tell the age of today. */
export const isInfant = (passenger: Aged, tripTime?: string) =>
  ageClass(birthdayOf(passenger), tripTime) === 'infants'
export const isChild = (passenger: Aged, tripTime?: string) =>
  ageClass(birthdayOf(passenger), tripTime) === 'children'
export const isAdult = (passenger: Aged, tripTime?: string) =>
  ageClass(birthdayOf(passenger), tripTime) === 'adults'

export const growToAdult = (passenger: Aged, firstTripTime?: string, lastTripTime?: string) =>
  isChild(passenger, firstTripTime) && isAdult(passenger, lastTripTime)

export const notSupportInfant = (passenger: Aged, supportInfant?: boolean, firstTripTime?: string) =>
  supportInfant === false && isInfant(passenger, firstTripTime)

export const notSupportChild = (passenger: Aged, supportChild?: boolean, firstTripTime?: string) =>
  supportChild === false && isChild(passenger, firstTripTime)

export const getAgeLabel = ({ birthday }: Aged) => t(ageClass(birthday) ?? 'adults')!

/** Foreign passports must outlast the last departure; Chinese ones and all permits by six months. */
export function calOutDate(
  { category, expiredAt }: Pick<TravelDocument, 'category' | 'expiredAt'>,
  lastTripTime?: string,
  nationality?: string,
) {
  if (isResidentCard(category)) return false
  const months = category === 'PP' && nationality !== 'CN' ? 0 : VALID_MONTHS
  return dayOf(expiredAt) <= dayOf(lastTripTime, { months })
}

function adaptDocument(document: TravelDocument, nationality: string, trip: TripRules): AdaptedDocument {
  const unusable = { ...document, supported: false, canSelected: false, selected: false }
  if (!trip.supportCards.includes(document.category))
    return { ...unusable, msg: t('booking_document_unavailable')! }
  if (calOutDate(document, trip.lastTripTime, nationality))
    return { ...unusable, supported: true, msg: t('booking_document_overdue')! }
  return { ...unusable, supported: true, canSelected: true }
}

/** The catalogue key of the reason why this passenger can't fly. */
function refusalOf(passenger: AdaptedPassenger, trip: TripRules) {
  const { credential, credentials } = passenger
  if (notSupportInfant(passenger, trip.supportInfant, trip.firstTripTime))
    return 'passenger_not_support_infant'
  if (notSupportChild(passenger, trip.supportChild, trip.firstTripTime))
    return 'passenger_not_support_children'
  if (growToAdult(passenger, trip.firstTripTime, trip.lastTripTime))
    return 'passenger_not_support_children_to_adult'
  if (credentials.some(({ canSelected }) => canSelected)) return undefined
  if (!credentials.some(({ supported }) => supported))
    return trip.domestic ? 'passenger_need_internal_document' : 'passenger_need_international_document'
  return isResidentCard(credential.category) ? 'booking_document_unavailable2' : 'booking_document_overdue'
}

/**
 * A copy of a saved passenger that tells whether they can fly on this trip, and with which document; nothing for one
 * without documents. `entry` is their place in the selection, if they have one.
 */
export function passengerAdapter(
  passenger: Passenger,
  entry: { selected?: boolean; credential: TravelDocument } | null | undefined,
  trip: TripRules,
): AdaptedPassenger | undefined {
  const credentials = recordsOf(passenger.credentials)
    .map((document) => adaptDocument(document, passenger.nationality, trip))
    .sort(byDocumentOrder)
  if (!credentials.length) return undefined
  const credential = credentials.find(({ canSelected }) => canSelected) ?? credentials[0]!
  const adapted: AdaptedPassenger = { ...passenger, credentials, credential, canSelected: false, msg: '' }

  if (entry) {
    adapted.selected = entry.selected
    adapted.credential = { ...entry.credential }
    const chosen = findDocument(credentials, entry.credential)
    if (chosen) chosen.selected = true
    if (calOutDate(entry.credential, trip.lastTripTime, passenger.nationality))
      adapted.msg = t('booking_document_overdue')!
  }

  const refusal = refusalOf(adapted, trip)
  return refusal ? { ...adapted, msg: t(refusal)! } : { ...adapted, canSelected: true }
}

/** Both names on one line, as far as the passenger has them. */
export function displayName(passenger: Names, language = 'ZH') {
  const { familyNameZh, givenNameZh, familyName, givenName, middleName } = passenger
  const chinese = familyNameZh && givenNameZh ? `${familyNameZh}${givenNameZh} ` : ''
  const latin = familyName && givenName ? `${familyName}/${givenName}` : ''
  return chinese + latin + (language === 'EN' ? (middleName ?? '') : '')
}

export const displayName2 = displayName

function fliesWithResidentCard({ credentials = [] }: Holder) {
  const chosen = credentials.find(({ selected }) => selected)
  if (chosen) return isResidentCard(chosen.category)
  return credentials.some(
    ({ category, canSelected }) => isResidentCard(category) && (canSelected || credentials.length === 1),
  )
}

/** The name that goes with the document: a Chinese one on the first line alone, a Latin one on two. */
export function displaySeparateName(passenger: Holder) {
  const { familyNameZh, givenNameZh, familyName, givenName } = passenger
  if (fliesWithResidentCard(passenger))
    return { first: `${familyNameZh ?? ''} ${givenNameZh ?? ''}`, second: '' }
  return { first: familyName ?? '', second: givenName ?? '' }
}

export const documentLabel = (document: NumberedDocument | undefined) =>
  document ? `${t(document.category) ?? ''} ${document.number ?? ''}` : ''

/** The document that the passenger would fly with. Where none is chosen yet, the best one is marked as chosen. */
export function displayCard(passenger: Holder) {
  const credentials = recordsOf(passenger.credentials)
  const best =
    credentials.find(({ selected }) => selected) ??
    credentials.find(({ canSelected }) => canSelected) ??
    credentials.find(({ supported }) => supported)
  if (best) best.selected = true
  return documentLabel(best ?? credentials[0])
}

export const displayCard2 = ({ credential }: { credential?: NumberedDocument }) => documentLabel(credential)

function sortNames(passenger: Holder) {
  const isChinese = isResidentCard(passenger.credentials?.[0]?.category)
  return {
    family: (isChinese ? passenger.familyNameZh : passenger.familyName) ?? '',
    given: (isChinese ? passenger.givenNameZh : passenger.givenName) ?? '',
  }
}

/** Orders passengers by the name on their first document. */
export function _sortByName(one: Holder, other: Holder) {
  if (!one.credentials?.length || !other.credentials?.length) return 0
  const [first, second] = [sortNames(one), sortNames(other)]
  return first.family.localeCompare(second.family) || first.given.localeCompare(second.given)
}
