/*
 * Takes a postal address from a saved record into form state, checks it and builds the request
 * body. `addressEntry` turns each absent text into an empty string, so that the check needs to
 * test for emptiness only, and `addressBody` writes `primary` as text and an empty guid as
 * undefined.
 */
import { t } from '@flight/plugins/i18n'
import type { PostalAddress } from '@flight/services/booking/records'
import { checkChinaPhoneNum, checkPostCode } from '@flight/utils/tools/validationTool'

export type AddressField = 'name' | 'mobile' | 'postcode' | 'address'
export type AddressEntry = Required<PostalAddress> & { primary: boolean }

/**
 * The order is the order of reporting. City and district may stay empty, since the province alone
 * stands for the region.
 */
const REQUIRED = [
  ['name', 'address_name'],
  ['mobile', 'address_mobile'],
  ['postcode', 'address_postcode'],
  ['province', 'address_district'],
  ['address', 'address_address'],
] as const

export const addressEntry = (record: Partial<PostalAddress> = {}): AddressEntry => ({
  name: record.name ?? '',
  mobile: record.mobile ?? '',
  postcode: record.postcode ?? '',
  province: record.province ?? '',
  city: record.city ?? '',
  district: record.district ?? '',
  address: record.address ?? '',
  primary: Boolean(record.primary),
  guid: record.guid ?? '',
})

export function findAddressFault(entry: AddressEntry) {
  // Gaps come before formats: an empty address is reported ahead of a malformed mobile.
  const missing = REQUIRED.find(([field]) => !entry[field])
  if (missing) return t('please_input', { m: t(missing[1]) })
  if (!checkChinaPhoneNum(entry.mobile)) return t('please_input_correct', { m: t('address_mobile') })
  if (!checkPostCode(entry.postcode)) return t('please_input_correct', { m: t('address_postcode') })
  return undefined
}

export const addressBody = (entry: AddressEntry): PostalAddress => ({
  ...entry,
  primary: `${entry.primary}`,
  guid: entry.guid || undefined,
})
