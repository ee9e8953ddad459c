/*
 * Gathers the input checks for the hotel screens, passing on shared ones, some under shorter
 * names, and building others from patterns with `matching`.
 */
import { matching, readResidentId, type Text } from '@toolkit/checks'

export {
  checkChinaPhoneNum as checkPhoneNum,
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
 * Both forms come to 8 to 11 digits in total, with or without the leading 0.
 */
export const checkNewZealandPhoneNum = matching(/^(?:2\d{7,10}|02\d{6,9})$/)
export const checkAustraliaPhoneNum = matching(/^0?4\d{8}$/)
export const checkOtherPhoneNum = matching(/^\d{7,11}$/)
export const checkEmail = matching(/^[\w.-]+@(?:[a-z\d]+(?:-[a-z\d]+)*\.)+[a-z]{2,3}$/i)
export const checkTaxId = matching(/^(?:[a-z\d]{15}|[a-z\d]{18}|[a-z\d]{20})$/i)

/** What a resident identity number tells about its holder, or false. The birthday reads "1990/1/5". */
export function checkID(number: Text) {
  const holder = readResidentId(number ?? '')
  // Going through `Number` strips the leading zeros: "1990-01-05" becomes "1990/1/5". A false
  // holder is returned as it is.
  return holder && { ...holder, birthday: holder.birthday.split('-').map(Number).join('/') }
}
