/** What the owner of a row and the row share about one field. */
export interface FieldEntry {
  /** "lastName", "firstName", "email" or "phone" choose a check. */
  name: string
  value: string
  nameType?: 'zh' | 'en'
}

const CHINESE_NAME = /^[\u4e00-\u9fa5\s]{1,20}$/
const LATIN_NAME = /^[a-z\s]{1,40}$/i
const EMAIL = /^[a-z\d](?:[-_|.]?[a-z\d])+@(?:[a-z\d]+(?:-[a-z\d]+)?\.)+[a-z]{2,10}$/i
const LONGEST_EMAIL = 30

const PHONE_NUMBERS = new Map([
  ['86', /^1[3-9]\d{9}$/],
  ['61', /^(?:4\d{7,10}|04\d{6,9})$/],
  ['64', /^(?:2\d{7,10}|02\d{6,9})$/],
])
const ANY_PHONE_NUMBER = /^\d{7,11}$/

// Each rule answers with its error text, which is empty for a good value.

export function nameError(value: string, nameType: FieldEntry['nameType']) {
  const text = value.trim()
  if (LATIN_NAME.test(text)) return ''
  if (nameType === 'en') return '请输入拼音/英文'
  return CHINESE_NAME.test(text) ? '' : '请输入中文/拼音'
}

export function emailError(value: string) {
  const text = value.trim()
  if (!text) return '请填写邮箱'
  return text.length <= LONGEST_EMAIL && EMAIL.test(text) ? '' : '请输入正确的邮箱地址'
}

export function phoneError(value: string, countryCode: string) {
  const text = value.trim()
  if (!text) return '请填写手机号码'
  return (PHONE_NUMBERS.get(countryCode) ?? ANY_PHONE_NUMBER).test(text) ? '' : '请输入正确的手机号'
}
