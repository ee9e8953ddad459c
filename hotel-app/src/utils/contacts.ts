import type { BookingContact, MemberContact } from '@hotel/services/hotel-data'
import { CONTACT_FIELDS } from '@hotel/services/hotel-data/booking-readers'
import { askHost } from '@toolkit/ask-host'

const CHINESE = /[\u4e00-\u9fa5]/

export const takesLatinContactsOnly = (otaCode: string | undefined) => otaCode === 'agoda'

export const suitsSupplier = ({ firstName, lastName }: MemberContact, otaCode: string | undefined) =>
  !takesLatinContactsOnly(otaCode) || !CHINESE.test(firstName + lastName)

export function bookingContactOf(contact: MemberContact): BookingContact {
  const country = contact.address?.country ?? ''
  return {
    firstName: contact.firstName,
    lastName: contact.lastName,
    phone: contact.mobile,
    areaCode: contact.areaCode,
    // Some saved contacts have this word in place of a country's name.
    country: country.includes('undefined') ? '' : country,
    email: contact.email,
    contactId: contact.guid,
  }
}

/** As the member service saves it: a new contact without a `contactId`, else in place of that one. */
export const memberContactOf = (contact: BookingContact, middleName = ''): MemberContact => ({
  firstName: contact.firstName.toUpperCase().trim(),
  lastName: contact.lastName.toUpperCase().trim(),
  middleName,
  email: contact.email,
  mobile: contact.phone,
  areaCode: contact.areaCode,
  gender: '',
  birthday: null,
  address: { country: contact.country },
  guid: contact.contactId,
})

export const isSameContact = (one: BookingContact, other: BookingContact | null) =>
  CONTACT_FIELDS.every((field) => one[field] === other?.[field])

/** "中国(+86)", or "+86" without a country. */
export const areaCodeLabel = ({ country, areaCode }: Pick<BookingContact, 'country' | 'areaCode'>) =>
  country ? `${country.split(',')[0]}(+${areaCode})` : `+${areaCode}`

/** Shows the host's list of countries. Nothing comes back unless another calling code is picked. */
export async function askAreaCode(current: string) {
  const picked = await askHost('nativeModule', 'openAreaCodeSelector', current)
  const areaCode = String(picked?.countryCode ?? '')
  if (!picked || !areaCode || areaCode === current) return undefined
  return { areaCode, country: `${picked.cnName ?? ''},${picked.enName ?? ''}` }
}
