/*
 * Runs tables of inputs through the form rules for passengers, scanned passports, contacts,
 * addresses and receipt titles. The expected values are the displayed texts themselves, so
 * translations and validators are tested along with the order in which faults are found. Several
 * tables lay a few changed fields over a valid base record, and rows with two faults show which
 * one is reported first.
 */
import type { Contact, TravelDocument } from '@flight/services/booking/records'
import { describe, expect, it } from 'vitest'
import { addressEntry, findAddressFault } from './address-rules'
import { contactName, entryOf, findContactFault, sortContacts } from './contact-rules'
import { findInvoiceFault, invoiceBody, invoiceEntry, withType } from './invoice-rules'
import { findDocumentFault, findNameFault, findPersonalFault } from './passenger-checks'
import { doubtMessage, readPassport } from './passport-scan'

describe('a passenger', () => {
  const chinese = { familyNameZh: '张', givenNameZh: '伟' }
  const latin = { familyName: 'Zhang', givenName: 'Wei' }

  // The second row accepts Latin letters as a Chinese given name, while the last refuses them in
  // the surname. A lone ZHANG beside complete Chinese names asks for the Latin given name, because
  // a pair that was begun must be finished.
  it.each([
    ['ZH', chinese, undefined],
    ['ZH', { ...chinese, givenNameZh: 'Wei' }, undefined],
    ['BOTH', {}, { message: '请输入英文姓' }],
    ['BOTH', latin, { message: '请输入中文姓' }],
    ['ZH', { ...chinese, familyName: 'ZHANG' }, { message: '请输入英文名' }],
    ['EN', { ...latin, familyNameZh: '张' }, { message: '请输入中文名' }],
    ['EN', { ...latin, givenName: 'We1' }, { message: '英文名只能填写英文', row: 'givenName' }],
    ['ZH', { ...chinese, familyNameZh: 'Z' }, { message: '中文姓只能填写中文', row: 'familyNameZh' }],
  ] as const)('with names for %s, %j: %j', (nameType, names, fault) => {
    expect(findNameFault(names, nameType)).toEqual(fault)
  })

  // Each row gets one check further than the row before: birthday present, birthday valid,
  // nationality, gender.
  it.each([
    [{}, '请选择出生日期'],
    [{ birthday: '2999-01-01' }, '无效的出生日期'],
    [{ birthday: '1990-03-07' }, '请选择国籍'],
    [{ birthday: '1990-03-07', nationality: '法国' }, '请选择性别'],
  ])('with %j: %s', (person, message) => {
    expect(findPersonalFault(person)).toEqual({ message })
  })

  // The first two numbers differ only in the last character: the check character X is accepted in
  // lower case, and a 1 in its place is refused. E-1234 is long enough but fails for its hyphen,
  // and the TB number is one character short.
  it.each<[Partial<TravelDocument>, string | undefined]>([
    [{ category: 'ID', number: '11010519491231002x' }, undefined],
    [{ category: 'ID', number: '110105194912310021' }, '请输入正确的身份证号码'],
    [{ category: 'HM', number: '11010519491231002X' }, '请输入正确的港澳台居民居住证号码'],
    [{ number: '' }, '请输入证件号码'],
    [{ number: 'E-1234' }, '请输入5-15位护照号码'],
    [{ category: 'TB', number: '1234' }, '请输入5-15位台胞证号码'],
    [{}, '请选择证件有效期'],
    [{ expiredAt: '2040-01-01' }, '请选择签发地'],
  ])('with the document %j: %s', (fields, message) => {
    // The dates and the place are empty in the base, so a row with a valid passport number stops
    // at the expiry date, whereas the valid identity card needs neither.
    const document = { category: 'PP', number: 'E1234', expiredAt: '', issueAt: '', ...fields } as const
    expect(findDocumentFault(document)?.message).toBe(message)
  })
})

describe('a scanned passport', () => {
  // The answer's `firstName` becomes our `familyName`, so ZHANG is the surname here.
  const answer = {
    firstName: 'ZHANG',
    lastName: 'WEI',
    expiryDate: '2033 01 15',
    birthDate: '1990  7  3',
    country: 'CN',
    gender: 'MALE',
  }

  it('has the surname first, and dates with two digits', () => {
    expect(readPassport(answer)).toMatchObject({
      familyName: 'ZHANG',
      birthday: '1990-07-03',
      middleName: '',
    })
  })

  it('is dropped for an absent field, not for an empty one', () => {
    expect(readPassport({ ...answer, birthDate: undefined })).toBeUndefined()
    // Empty strings are still strings, so the answer is kept. A date without any parts joins to an
    // empty string.
    expect(readPassport({ ...answer, birthDate: '', lastName: '' })).toMatchObject({
      birthday: '',
      givenName: '',
    })
  })

  // SMITH raises no doubt because the pinyin check is for the country CN only. Two doubtful names
  // are listed surname first, with the same separator in both languages.
  it.each([
    [{}, 'ZH', ''],
    [{ firstName: 'SMITH', country: 'GB' }, 'ZH', ''],
    [{ lastName: 'VVEI' }, 'ZH', '“VVEI” 不符合汉语拼音规则，请与护照信息核对确认。'],
    [
      { firstName: 'ZHNAG', lastName: 'VVEI' },
      'EN',
      'The result “ZHNAG”、“VVEI” does not comply with Chinese Name Spelling Rule.',
    ],
  ])('with %j in %s warns %j', (fields, language, message) => {
    expect(doubtMessage(readPassport({ ...answer, ...fields })!, language)).toBe(message)
  })
})

describe('contacts', () => {
  const contact = (fields: Partial<Contact>): Contact => ({
    guid: 'known',
    lastName: 'LI',
    firstName: 'NA',
    middleName: '',
    mobile: '13900139000',
    areaCode: '86',
    email: 'na@example.com',
    ...fields,
  })

  // With last name and mobile both empty the last name is reported, as its rule comes first. The
  // empty mobile shows the exception: a format message with a row.
  it.each([
    [{}, undefined],
    [{ lastName: '', mobile: '' }, { message: '请填写 姓' }],
    [{ firstName: 'NA NA' }, { message: '名字不支持数字、空格和特殊符号', row: 'firstName' }],
    [{ mobile: '' }, { message: '请输入正确的手机号码', row: 'mobile' }],
    [{ email: 'n@example.com' }, { message: '请输入正确的邮箱地址', row: 'email' }],
  ])('%j: %j', (fields, fault) => {
    expect(findContactFault(entryOf(contact(fields)))).toEqual(fault)
  })

  it('are listed by name in any case, behind the last default one', () => {
    const contacts = [
      contact({ lastName: 'HIDDEN', primary: true }),
      contact({ firstName: 'YU' }),
      contact({ lastName: 'li' }),
      contact({ lastName: 'ZHOU', middleName: 'M', primary: true }),
      contact({ lastName: 'an' }),
    ]
    // Of the two default contacts only the last stays, in front, and HIDDEN drops out of the list.
    // "li" and "LI" count as equal, so NA and YU decide their order. The middle name M follows NA
    // without a space.
    expect(sortContacts(contacts).map((each) => contactName(each, 'EN'))).toEqual([
      'ZHOU/NAM',
      'an/NA',
      'li/NA',
      'LI/YU',
    ])
  })
})

// A mobile of "1" is wrong as well in two of the rows, yet the empty field is reported first.
it.each([
  [{}, undefined],
  [{ name: '', mobile: '1' }, '请输入姓名'],
  [{ province: '', mobile: '1' }, '请输入所在地区'],
  [{ mobile: '12900139000' }, '请输入正确的手机号码'],
  [{ postcode: '31001' }, '请输入正确的邮政编码'],
])('an address with %j: %s', (fields, message) => {
  const address = {
    name: '李娜',
    mobile: '13900139000',
    postcode: '310013',
    province: '浙江省',
    address: '88号',
  }
  expect(findAddressFault(addressEntry({ ...address, ...fields }))).toBe(message)
})

describe('a receipt title', () => {
  // The number is a run of nines, so its length alone decides: 14 is too short and 15 is enough.
  // No number at all is a fault for ENTERPRISE only, and PERSONS is not checked.
  it.each([
    ['PERSONS', 3, undefined],
    ['ENTERPRISE', 0, '请输入纳税人识别号'],
    ['ENTERPRISE', 14, '请输入正确的纳税人识别号'],
    ['ENTERPRISE', 15, undefined],
    ['GOVDEPTS', 0, undefined],
    ['GOVDEPTS', 10, '请输入正确的纳税人识别号'],
  ] as const)('of %s with a tax number of %i characters: %s', (invoiceType, length, message) => {
    expect(findInvoiceFault(invoiceEntry({ invoiceType, title: '云途', tin: '9'.repeat(length) }))).toBe(
      message,
    )
  })

  it('loses with its kind only what was shown, and is personal without a tax number', () => {
    const personal = invoiceEntry({ title: '张伟', tin: '91', bankName: '样品银行' })
    // The entry still holds the tax number 91, but the body of a personal title leaves it empty.
    expect(invoiceBody(personal)).toMatchObject({ tin: '', primary: 'false', guid: undefined })
    // A personal form shows the title alone, so only the title is cleared here, and the hidden
    // number and bank name survive. Going back clears the company rows too, which leaves a blank
    // entry.
    const company = withType(personal, 'ENTERPRISE')
    expect(company).toMatchObject({ title: '', tin: '91', bankName: '样品银行' })
    expect(withType(company, 'PERSONS')).toEqual(invoiceEntry())
  })
})
