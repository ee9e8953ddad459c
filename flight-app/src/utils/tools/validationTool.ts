/*
 * Gathers the checks for form entries: some are passed on from the toolkit, the others are
 * patterns built here with its matching. The two identity checks take any value, refuse what is
 * not a text, and raise the letters before they look at the number.
 */
import { checkNameEN, hasCheckCharacter, matching, readResidentId } from '@toolkit/checks'

export {
  checkBirthday,
  checkChinaPhoneNum,
  checkCodeNum,
  checkCredential,
  checkEmailPhone,
  checkName,
  checkNameEN,
  checkNameZH,
  checkNickname,
  checkPasswordText,
  checkTaxPayer,
  checkZyvraEmail,
} from '@toolkit/checks'

/**
 * Six characters of region, eleven digits and the check character make 18.
 */
const RESIDENCE_PERMIT_NUMBER = /^8[123]0000\d{11}[\dX]$/

export const checkPhoneNum = matching(/^\d{1,11}$/)
export const checkPhoneNum2 = matching(/^\d{1,15}$/)
export const checkOtherPhone = matching(/^\d{7,12}$/)
export const checkPostCode = matching(/^\d{6}$/)

export const checkEnName = checkNameEN

/** Only the first fourteen characters are looked at. */
export const checkTaxId = matching(/^[a-z\d]{14}(?:.|.{4}|.{6})$/is)

/**
 * Gives false for a refused value and otherwise what was read from the number, so callers may use
 * the result as a condition or as a record.
 */
export const checkID = (value: unknown) => typeof value === 'string' && readResidentId(value.toUpperCase())

/** A residence permit of the residents of Hong Kong, Macau and Taiwan. */
export function checkHM(value: unknown) {
  if (typeof value !== 'string') return false
  const number = value.toUpperCase()
  // The pattern comes first, so the sum is worked out for numbers of the right shape only.
  return RESIDENCE_PERMIT_NUMBER.test(number) && hasCheckCharacter(number)
}
