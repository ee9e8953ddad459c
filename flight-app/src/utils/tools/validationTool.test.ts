/*
 * Checks the validators with texts that they must accept and texts that they must refuse, many of
 * them right at a limit. Identity numbers are built with a correct check character, so that a
 * refusal comes from the part under test and not from a wrong sum. The clock is fixed because
 * birthdays are compared with the present day.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import * as checks from './validationTool'

// March 21, 2030: a birthday on this day is still accepted, one on the 22nd is not.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2030, 2, 21, 9) }))
afterEach(() => void vi.useRealTimers())

/** Adds the check character to 17 digits, by the weights of the standard. */
function complete(digits: string) {
  const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
  // For 11010519491231002 the weighted sum is 167, which leaves 2 when divided by 11, and place 2
  // of the text is X. A remainder of 0 gives 1.
  const sum = weights.reduce((total, weight, index) => total + weight * Number(digits[index]), 0)
  return digits + '10X98765432'[sum % 11]
}

/**
 * Two digits of region, the fixed 0101, eight of birthday and three of order make the 17 that
 * complete needs.
 */
const identityNumber = (region: string, birthday: string, order = '001') =>
  complete(`${region}0101${birthday}${order}`)

const repeat = (text: string, count: number) => text.repeat(count)

// A row holds the name of a check, then what it accepts, then what it refuses. The limits of
// checkName go by width, a Chinese character counting two: ten of them and 20 letters make 40 and
// pass, one letter more fails. In the last row 84 and 81010 carry correct check characters, so it
// is the region that gets them refused.
it.each<[keyof typeof checks, string[], string[]]>([
  ['checkPhoneNum', ['1', '13800138000'], ['', '138001380001', '1380013800a', ' 138']],
  ['checkOtherPhone', ['1234567', '123456789012'], ['123456', '1234567890123']],
  ['checkChinaPhoneNum', ['13800138000', '16800138000'], ['12800138000', '1380013800']],
  ['checkCodeNum', ['1234', 'ab1234'], ['123', '1234 ']],
  ['checkPostCode', ['100000'], ['10000', '1000000']],
  [
    'checkEmailPhone',
    ['a@b.cn', 'a.b-c_d@mail-1.example.com', '13800138000', '19800138000'],
    ['a@b.info', 'a@b--c.cn', 'a@-b.cn', 'a@b', '12800138000', 'x a@b.cn'],
  ],
  [
    'checkZyvraEmail',
    ['ab@b.info', `${repeat('a', 24)}@b.com`],
    ['a@b.com', 'ab@b.c', `${repeat('a', 25)}@b.com`],
  ],
  [
    'checkPasswordText',
    ['!@#$%^&*', repeat('a', 16)],
    [repeat('a', 7), repeat('a', 17), 'abcd efgh', 'abcdefg中'],
  ],
  ['checkNickname', ['小明', repeat('a', 16)], ['', 'a b', repeat('a', 17), '小明😀']],
  [
    'checkName',
    [repeat('中', 20), repeat('a', 40), repeat('中', 10) + repeat('a', 20)],
    ['', repeat('中', 21), repeat('a', 41), repeat('中', 10) + repeat('a', 21), '小 明'],
  ],
  ['checkNameZH', [repeat('中', 20)], [repeat('中', 21), '小a']],
  ['checkEnName', ['Xiaoming'], ['Xiao ming', '小明', repeat('a', 41)]],
  ['checkCredential', ['E1234', repeat('1', 15)], ['E123', repeat('1', 16), 'E-12345']],
  ['checkTaxPayer', ['中', 'ab', repeat('中', 50)], ['', 'a', repeat('中', 51)]],
  [
    'checkTaxId',
    [repeat('A', 15), repeat('1', 18), repeat('1', 20), `${repeat('1', 14)}-`],
    [repeat('1', 16), repeat('1', 19), `-${repeat('1', 14)}`],
  ],
  ['checkBirthday', ['2030-03-21', '1990-01-31'], ['2030-03-22', '2019-02-30', '2019-2-3', '', 'today']],
  [
    'checkHM',
    ['810000199408230021', complete('82000019940823002'), complete('83000019940823002')],
    ['810000199408230022', complete('84000019940823002'), complete('81010019940823002')],
  ],
])('%s', (name, accepted, refused) => {
  const check = checks[name] as (text: string) => unknown
  // Comparing the texts that went wrong with an empty list makes a failure name them.
  expect(accepted.filter((text) => !check(text))).toEqual([])
  expect(refused.filter(check)).toEqual([])
})

it('reads the holder of an identity number', () => {
  expect(checks.checkID('11010519491231002X')).toEqual({
    city: '北京',
    birthday: '1949-12-31',
    gender: 'FEMALE',
  })
  // A small x at the end must count like the capital one.
  expect(checks.checkID('11010519491231002x')).toBeTruthy()
  // The order number tells the gender by its last digit: 013 is odd and male, while the 002 above
  // is even and female.
  expect(checks.checkID(identityNumber('44', '20300321', '013'))).toEqual({
    city: '广东',
    birthday: '2030-03-21',
    gender: 'MALE',
  })
})

// Apart from the first and the last, these numbers end in a correct check character, so the region
// or the birthday alone is to blame.
it.each([
  ['a wrong check character', '110105194912310021'],
  ['an unknown region', identityNumber('10', '19900101')],
  ['a birthday tomorrow', identityNumber('11', '20300322')],
  ['the month 13', identityNumber('11', '19901301')],
  ['the 30th of February', identityNumber('11', '19900230')],
  ['the year 999', identityNumber('11', '09990101')],
  ['a number for a text', 1101051949123],
])('refuses an identity number with %s', (_, number) => {
  expect(checks.checkID(number)).toBe(false)
})
