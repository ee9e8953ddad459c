/*
 * Finds the first fault in a passenger's names, personal data or travel document, checking in a
 * fixed order and stopping at once. `nameTypeOf` derives from the documents which names are called
 * for, and `findNameFault` takes that as its second argument. The wording comes from translation
 * keys, so the functions return finished messages. `identityFacts` goes the other way and reads
 * personal data out of an identity number.
 */
import { t } from '@flight/plugins/i18n'
import type { Passenger, TravelDocument } from '@flight/services/booking/records'
import { DOCUMENT_NAMES, isResidentCard } from '@flight/utils/service/passengers'
import * as valid from '@flight/utils/tools/validationTool'

export type NameField = 'familyNameZh' | 'givenNameZh' | 'familyName' | 'givenName' | 'middleName'
export type PersonField = NameField | 'birthday' | 'nationality' | 'gender'
export type Person = Partial<Pick<Passenger, PersonField>>

/** Which names the documents call for. */
export type NameType = 'ZH' | 'EN' | 'BOTH'

/** The first thing that is wrong with a form. An empty field has no row to mark. */
export interface Fault<Field = string> {
  message: string
  row?: Field
}

const LATIN = ['familyName', 'givenName'] as const
const CHINESE = ['familyNameZh', 'givenNameZh'] as const
/**
 * BOTH puts the Latin pair first, so an empty form asks for the Latin surname.
 */
const REQUIRED_NAMES = { EN: LATIN, ZH: CHINESE, BOTH: [...LATIN, ...CHINESE] }

/**
 * Key for an empty field, check, key for a wrong one. The Chinese given name has the wider
 * `checkName`, which lets "Wei" pass. A middle name has no entry and is not checked.
 */
const NAME_RULES = {
  familyNameZh: ['please_input_lastName_ZH', valid.checkNameZH, 'passenger_name_error_tip1'],
  givenNameZh: ['please_input_firstName_ZH', valid.checkName, 'passenger_name_error_tip2'],
  familyName: ['please_input_lastName_EN', valid.checkNameEN, 'passenger_name_error_tip3'],
  givenName: ['please_input_firstName_EN', valid.checkNameEN, 'passenger_name_error_tip4'],
} as const

const fault = (key: string) => ({ message: t(key)! })

/**
 * One resident card among two documents gives BOTH, and an empty list gives EN.
 */
export function nameTypeOf(documents: Pick<TravelDocument, 'category'>[]): NameType {
  const cards = documents.filter(({ category }) => isResidentCard(category))
  if (!cards.length) return 'EN'
  return cards.length === documents.length ? 'ZH' : 'BOTH'
}

/** A name that was begun must be whole, also where the documents don't call for it. */
export function findNameFault(person: Person, nameType: NameType): Fault<NameField> | undefined {
  // One filled field brings in its whole pair. For ZH with only `familyName` typed, the missing
  // `givenName` is reported before the Chinese names are looked at. A field that is in both lists
  // is checked twice, which changes nothing.
  const begun = [LATIN, CHINESE].filter((pair) => pair.some((field) => person[field])).flat()
  for (const field of [...begun, ...REQUIRED_NAMES[nameType]]) {
    const [emptyKey, isValid, wrongKey] = NAME_RULES[field]
    // The `_zh` wording is for Chinese names that the documents call for. Where they are merely
    // begun, under EN, the plain key is used.
    const isShownChinese = field.endsWith('Zh') && nameType !== 'EN'
    if (!person[field]) return fault(isShownChinese ? `${emptyKey}_zh` : emptyKey)
    if (!isValid(person[field])) return { ...fault(wrongKey), row: field }
  }
  return undefined
}

/** `nationality` is the country's name, so that a code without one counts as missing. */
export function findPersonalFault({ birthday, nationality, gender }: Person): Fault<never> | undefined {
  if (!birthday) return fault('please_select_birthday')
  if (!valid.checkBirthday(birthday)) return fault('passenger_birthday_error_tip')
  if (!nationality) return fault('please_select_nationality')
  return gender ? undefined : fault('please_select_gender')
}

/**
 * An empty string means that the number is valid. ID and HM have checks of their own, the other
 * categories share one, and GA differs only in its message.
 */
function numberMessage({ category, number }: Pick<TravelDocument, 'category' | 'number'>) {
  if (category === 'ID') return valid.checkID(number) ? '' : t('ID_card_err')
  if (category === 'HM') return valid.checkHM(number) ? '' : t('HM_card_err')
  if (valid.checkCredential(number)) return ''
  return category === 'GA' ? t('cardNum_err_hk') : t('cardNum_err', { type: t(DOCUMENT_NAMES[category]) })
}

/** `issueAt` is the country's name. */
export function findDocumentFault(
  document: Pick<TravelDocument, 'category' | 'number' | 'expiredAt' | 'issueAt'>,
): Fault<'number'> | undefined {
  if (!document.number) return fault('please_input_cardNum')
  const message = numberMessage(document)
  if (message) return { message, row: 'number' }
  // Resident cards are done once the number is right: neither expiry date nor place of issue is
  // asked for.
  if (isResidentCard(document.category)) return undefined
  if (!document.expiredAt) return fault('please_select_expiredAt')
  return document.issueAt ? undefined : fault('please_select_issueAt')
}

/** What a valid identity number tells about its holder. */
export function identityFacts(number: string | undefined) {
  // `checkID` gives the holder's data for a valid number, not just a yes. The nationality returned
  // below is a code, while `findPersonalFault` takes a country's name.
  const holder = valid.checkID(number)
  return holder ? { birthday: holder.birthday, gender: holder.gender, nationality: 'CN' } : undefined
}
