/*
 * Carries a contact from a saved record into the form and on into two request bodies. `entryOf`
 * fills the gaps, `findContactFault` checks the text as it was typed, and both bodies build on
 * `commonFields`, which puts the names in capitals. Saved contacts are ordered and labelled here
 * too.
 */
import { t } from '@flight/plugins/i18n'
import type { Contact } from '@flight/services/booking/records'
import { checkName, checkPhoneNum, checkZyvraEmail } from '@flight/utils/tools/validationTool'
import { capitals } from './passenger-bodies'
import type { Fault } from './passenger-checks'
import { defaultFirst } from './use-saved-records'

export type TypedField = 'lastName' | 'middleName' | 'firstName' | 'mobile' | 'email'

/** What the form holds. `countryName` is the Chinese and the English name with a comma between. */
export type ContactEntry = Record<TypedField | 'guid' | 'areaCode' | 'countryName', string>

const DEFAULT_AREA_CODE = '86'
const DEFAULT_COUNTRY = '中国,China'

/**
 * Field, label key and check, in the order in which faults are reported. The middle name has no
 * rule and is accepted as it is.
 */
const RULES = [
  ['lastName', 'lastname', checkName],
  ['firstName', 'firstname', checkName],
  ['mobile', 'mobile', checkPhoneNum],
  ['email', 'email', checkZyvraEmail],
] as const

/**
 * Case is ignored and an absent name counts as empty, so it sorts first. The 0 for equal names
 * lets `sortContacts` go on to the first name.
 */
function compare(one: string | undefined, other: string | undefined) {
  if (capitals(one) === capitals(other)) return 0
  return capitals(one) < capitals(other) ? -1 : 1
}

export const sortContacts = (contacts: Contact[]) =>
  defaultFirst(
    contacts,
    (one, other) => compare(one.lastName, other.lastName) || compare(one.firstName, other.firstName),
  )

export const contactName = ({ lastName, firstName, middleName }: Contact, language: string) =>
  `${lastName ?? ''}/${firstName ?? ''}${language === 'EN' ? (middleName ?? '') : ''}`

/**
 * Only a new contact starts with the default country. A saved one without a country stays empty,
 * while its area code still falls back to 86.
 */
export const entryOf = (contact?: Contact & { countryName?: string }): ContactEntry => ({
  guid: contact?.guid ?? '',
  lastName: contact?.lastName ?? '',
  firstName: contact?.firstName ?? '',
  middleName: contact?.middleName ?? '',
  mobile: contact?.mobile ?? '',
  email: contact?.email ?? '',
  areaCode: contact?.areaCode || DEFAULT_AREA_CODE,
  countryName: contact ? contact.countryName || contact.address?.country || '' : DEFAULT_COUNTRY,
})

export function findContactFault(entry: ContactEntry): Fault<TypedField> | undefined {
  for (const [field, label, isValid] of RULES) {
    // An empty mobile passes by here and fails its format check below, so it gets the format
    // message and a marked row.
    if (!entry[field] && field !== 'mobile') return { message: `${t('please_input_text')} ${t(label)}` }
    if (!isValid(entry[field])) return { message: t(`${label}_err`)!, row: field }
  }
  return undefined
}

const commonFields = ({ firstName, lastName, middleName, email, mobile, areaCode }: ContactEntry) => ({
  firstName: capitals(firstName),
  lastName: capitals(lastName),
  middleName: capitals(middleName),
  email,
  mobile,
  areaCode,
  gender: '',
})

/** For the question whether the member has such a contact already. */
export const verificationBody = (entry: ContactEntry) => ({
  guid: entry.guid,
  ...commonFields(entry),
  birthday: '',
  address: { street1: '', street2: '', houseNumber: '', city: '', country: null, zipCode: '', province: '' },
  phoneNumber: null,
  phoneNumberCountryCode: null,
  primary: false,
})

/**
 * The country travels as the form's pair of names, unlike in `verificationBody`, where it is null.
 */
export const contactBody = (entry: ContactEntry, primary: boolean) => ({
  ...commonFields(entry),
  birthday: null,
  address: {
    ...{ street1: '', street2: '', houseNumber: '', zipCode: '', city: '', province: '' },
    country: entry.countryName,
  },
  guid: entry.guid,
  primary,
})
