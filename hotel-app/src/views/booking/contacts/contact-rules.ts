import { emailError, phoneError } from '@hotel/components/common/hotel-input-rules'
import type { MemberContact } from '@hotel/services/hotel-data'

/** In the order of the editor's rows. */
export const FIELDS = ['lastName', 'firstName', 'phone', 'email'] as const

export type Field = (typeof FIELDS)[number]

/** In place of a contact's id, for the editor to make a new one. */
export const NEW_CONTACT = 'nocontactid'

const LATIN_NAME = /^[a-z\s]{0,40}$/i
const CHINESE_NAME = /^[\u4e00-\u9fa5]{0,20}$/

export function isAcceptable(field: Field, text: string, { areaCode = '86', isLatinOnly = false } = {}) {
  if (field === 'email') return !emailError(text)
  if (field === 'phone') return !phoneError(text, areaCode)
  return LATIN_NAME.test(text) || (!isLatinOnly && CHINESE_NAME.test(text))
}

const byCode = (one: string, other: string) =>
  Number(one.toUpperCase() > other.toUpperCase()) - Number(one.toUpperCase() < other.toUpperCase())

/** The default contact, then the ordinary ones by name. */
export function listedContacts(contacts: MemberContact[]) {
  const defaultContact = contacts.find(({ primary }) => primary)
  const others = contacts
    .filter(({ primary }) => !primary)
    .sort((one, other) => byCode(one.lastName, other.lastName) || byCode(one.firstName, other.firstName))
  return defaultContact?.guid ? [defaultContact, ...others] : others
}
