/*
 * Builds the texts of a passenger's summary: names in capitals, gender, and the document's name
 * and number. Both name functions return an empty string unless the birthday and both parts of the
 * name are there, so half a name is not shown.
 */
import { t } from '@flight/plugins/i18n'
import type { TravelDocument } from '@flight/services/booking/records'
import { DOCUMENT_NAMES } from '@flight/utils/service/passengers'
import type { Person } from './passenger-checks'

/** A line of a passenger's summary. */
export interface InfoLine {
  label: string | null
  value: string | null | undefined
  /** It contradicts the identity card. */
  isWrong?: boolean
  isPrimary?: boolean
}

export function chineseName({ birthday, familyNameZh, givenNameZh }: Person) {
  return birthday && familyNameZh && givenNameZh ? (familyNameZh + givenNameZh).toUpperCase() : ''
}

/**
 * Zhang, Wei and the middle name M give "ZHANG/WEI M".
 */
export function latinName({ birthday, familyName, givenName, middleName }: Person) {
  if (!birthday || !familyName || !givenName) return ''
  return `${familyName}/${givenName}${middleName ? ` ${middleName}` : ''}`.toUpperCase()
}

export const genderText = (gender: string | undefined) =>
  gender ? t(gender.toUpperCase() === 'MALE' ? 'male' : 'female') : ''

export const documentName = ({ category }: Pick<TravelDocument, 'category'>) =>
  t(DOCUMENT_NAMES[category]) || category

/** An identity number reads as region, birthday and the rest. */
export function documentLine(document: Pick<TravelDocument, 'category' | 'number'>): InfoLine {
  const { category, number } = document
  // 11010519491231002X reads "110105 19491231 002X". A number with fewer than 14 characters
  // doesn't match and stays as it is.
  const value = category === 'ID' ? number?.replace(/^(.{6})(.{8})/, '$1 $2 ') : number
  return { label: documentName(document), value }
}
