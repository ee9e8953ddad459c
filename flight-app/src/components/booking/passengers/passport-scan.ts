import type { PassportAnswer } from '@flight/services/native/services'
import { checkPinyJustifiable } from '@flight/utils'

const REQUIRED = ['firstName', 'lastName', 'expiryDate', 'birthDate', 'gender'] as const

const text = (value: unknown) => (typeof value === 'string' ? value : '')

/** "1990  7 3" is "1990-07-03". */
const dateOf = (parts = '') => (parts.match(/\S+/g) ?? []).map((part) => part.padStart(2, '0')).join('-')

/** What the host read, under the names of our records. Nothing when a field is absent; an empty one can be typed. */
export function readPassport(answer: PassportAnswer | null | undefined) {
  if (!answer || REQUIRED.some((field) => typeof answer[field] !== 'string')) return undefined
  return {
    number: text(answer.number),
    expiredAt: dateOf(answer.expiryDate),
    issueAt: text(answer.issuePlace),
    printedPlace: text(answer.issuePlaceOriginal),
    familyName: text(answer.firstName),
    givenName: text(answer.lastName),
    middleName: text(answer.middleName),
    birthday: dateOf(answer.birthDate),
    nationality: text(answer.country),
    gender: text(answer.gender),
  }
}

export type ScannedPassport = NonNullable<ReturnType<typeof readPassport>>

/** The names of a Chinese passport that are no pinyin, and so were probably misread. */
export const doubtfulNames = (passport: ScannedPassport) =>
  (['familyName', 'givenName'] as const).filter(
    (field) => passport.nationality === 'CN' && !checkPinyJustifiable(passport[field]),
  )

export function doubtMessage(passport: ScannedPassport, language: string) {
  const names = doubtfulNames(passport)
    .map((field) => `“${passport[field]}”`)
    .join('、')
  if (!names) return ''
  return language === 'ZH'
    ? `${names} 不符合汉语拼音规则，请与护照信息核对确认。`
    : `The result ${names} does not comply with Chinese Name Spelling Rule.`
}
