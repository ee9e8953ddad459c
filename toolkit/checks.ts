/** The region names of the mainland's identity numbers, by the first two digits. */
const REGIONS: Readonly<Record<string, string>> = {
  11: '北京',
  12: '天津',
  13: '河北',
  14: '山西',
  15: '内蒙古',
  21: '辽宁',
  22: '吉林',
  23: '黑龙江',
  31: '上海',
  32: '江苏',
  33: '浙江',
  34: '安徽',
  35: '福建',
  36: '江西',
  37: '山东',
  41: '河南',
  42: '湖北',
  43: '湖南',
  44: '广东',
  45: '广西',
  46: '海南',
  50: '重庆',
  51: '四川',
  52: '贵州',
  53: '云南',
  54: '西藏',
  61: '陕西',
  62: '甘肃',
  63: '青海',
  64: '宁夏',
  65: '新疆',
  71: '台湾',
  81: '香港',
  82: '澳门',
  91: '国外',
}

const CALENDAR_DATE = /^(\d{4})-(\d\d)-(\d\d)$/
/**
 * Captures the region, year, month, day and the 17th digit, which tells the sex. The 18th
 * character may be a digit or a capital X.
 */
const ID_NUMBER = /^(\d{2})\d{4}([1-9]\d{3})(\d\d)(\d\d)\d\d(\d)[\dX]$/

export type Text = string | null | undefined

/**
 * Missing text is tested as empty. Patterns passed here must not have the `g` or `y` flag, since
 * `test` would then remember its position between calls.
 */
export const matching = (pattern: RegExp) => (text: Text) => pattern.test(text ?? '')

/** Latin characters count one, all others two. */
const weightedLength = (text: string) => text.length + (text.match(/[\u0100-\uffff]/g)?.length ?? 0)

export const checkCodeNum = matching(/\d{4}$/)
export const checkChinaPhoneNum = matching(/^1[3-9]\d{9}$/)

export const checkEmailPhone = matching(/^(?:[\w.-]+@(?:[a-z\d]+(?:-[a-z\d]+)*\.)+[a-z]{2,3}|1[3-9]\d{9})$/i)

const isEmail = matching(/^[\w.-]{2,}@(?:[a-z\d]+(?:-[a-z\d]+)*\.)+[a-z]{2,10}$/i)

export const checkZyvraEmail = (text: Text) => !!text && text.length <= 30 && isEmail(text)

export const checkPasswordText = matching(/^[^\s\u4e00-\u9fa5]{8,16}$/)
/**
 * Refusing surrogates keeps out emoji and other characters beyond 16 bits.
 */
export const checkNickname = matching(/^[^\s\ud800-\udfff]{1,16}$/)

const isName = matching(/^[a-z\u4e00-\u9fa5]{1,40}$/i)

/**
 * Both limits count: 21 Chinese characters fit the pattern but weigh 42, so 20 are the most.
 */
export const checkName = (text: Text) => !!text && isName(text) && weightedLength(text) <= 40

export const checkNameZH = matching(/^[\u4e00-\u9fa5]{1,20}$/)
export const checkNameEN = matching(/^[a-z]{1,40}$/i)

export const checkCredential = matching(/^[a-z\d]{5,15}$/i)

/**
 * One Chinese character weighs 2 and passes, one Latin letter doesn't.
 */
export function checkTaxPayer(text: Text) {
  const length = weightedLength(text ?? '')
  return length >= 2 && length <= 100
}

/** A date "YYYY-MM-DD" that exists and has begun here. */
export function checkBirthday(date: Text) {
  // `Date` rolls impossible days over: "2023-02-30" becomes 2 March, and the month no longer
  // matches. Text of another shape gives NaN, which fails the comparison too.
  const [, year, month, day] = CALENDAR_DATE.exec(date ?? '') ?? []
  const midnight = new Date(Number(year), Number(month) - 1, Number(day))
  return midnight.getMonth() === Number(month) - 1 && midnight.getTime() <= Date.now()
}

/** The 18th character after 17 digits, by ISO 7064 MOD 11-2. */
function checkCharacter(digits: string) {
  // For the digits "11" the remainder goes 0, 2, 6, and (12 - 6) % 11 picks "6". A remainder of 2
  // gives 10, hence the X.
  let remainder = 0
  for (const digit of digits) remainder = ((remainder + Number(digit)) * 2) % 11
  return '0123456789X'[(12 - remainder) % 11]
}

export const hasCheckCharacter = (number: string) => checkCharacter(number.slice(0, 17)) === number[17]

/** What a resident identity number of the mainland tells about its holder, or false for any other text. */
export function readResidentId(number: string) {
  // Without a match the region is empty and finds no city, so the "undefined" parts of the
  // birthday never get out.
  const [, region = '', year, month, day, sex] = ID_NUMBER.exec(number) ?? []
  const city = REGIONS[region]
  const birthday = `${year}-${month}-${day}`
  if (!city || !checkBirthday(birthday) || !hasCheckCharacter(number)) return false
  return { city, birthday, gender: Number(sex) % 2 ? 'MALE' : 'FEMALE' } as const
}
