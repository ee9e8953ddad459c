/*
 * Checks the rules behind the booking form without mounting a screen: building the order, judging
 * receipts and contacts, and choosing the question before leaving. The cases share one valid set
 * of entries and override only the part under test, so a change to `entries` or `booking` reaches
 * nearly all the order and leaving cases.
 */
import { emptyLine, type GuestLine } from '@hotel/components/booking-page/guests'
import { FORMDATA_INIT } from '@hotel/services/hotel-data'
import {
  readBookedHotel,
  readBookingContact,
  readMemberContacts,
  readOrderDetail,
  readOrderInvoice,
} from '@hotel/services/hotel-data/booking-readers'
import { invoiceFault } from '@toolkit/invoice'
import { expect, it } from 'vitest'
import { isAcceptable, listedContacts } from './contacts/contact-rules'
import { leaveQuestion } from './form/leaving'
import { objectionToInvoice, orderRequest, type Entries } from './form/order-request'
import { INVOICE_RULES, startRecord } from './invoice-form'

/**
 * Starts from the real empty line and replaces only the values, so without arguments it gives a
 * line that counts as not filled in.
 */
function line(lastName = '', firstName = ''): GuestLine {
  const [last, first] = emptyLine('en')
  return [
    { ...last, value: lastName },
    { ...first, value: firstName },
  ]
}

const passed = { isError: false, isErrorEmpty: false }
const entries: Entries = {
  guests: {
    ...passed,
    isEditedGuest: true,
    guests: [
      [line(), line('LIN', 'NAN')],
      [line('LI', 'NA'), line()],
    ],
  },
  contact: {
    ...passed,
    contact: readBookingContact({ phone: '13800138000', areaCode: '86', email: 'ab@c.cn' })!,
  },
  specials: [],
  invoice: null,
  bed: null,
}
const booking = {
  formData: { ...FORMDATA_INIT, room: 2, child: 2, childAge: ['<1', 5] },
  hotelDetail: readBookedHotel({ hotelID: 7 })!,
  orderDetail: readOrderDetail({ totalAmount: 900, hotelId: '7', ratePlan: { rateCode: 'r' } })!,
  sessionId: 's',
}
const payer = { userId: 'u', platform: 'web', supplier: 'agoda', couponId: '', cashBackUsed: 0 }

// Room 1 has its complete line second and room 2 has it first, so the blank lines must be skipped
// per room. The contact comes from LIN NAN, the first complete line over both rooms. The age `<1`
// travels as 0, which gives `0,5`.
it('orders for the complete lines, and names the contact after the first of them', () => {
  const request = orderRequest(booking, entries, payer)
  expect(request).toMatchObject({
    contactPerson: 'NAN/LIN',
    contact: { name: 'NANLIN', email: 'ab@c.cn', phone: '13800138000' },
    roomRegisters: [
      { roomNum: 1, guestInfos: [{ lastName: 'LIN', firstName: 'NAN', adult: 2 }] },
      { roomNum: 2, guestInfos: [{ lastName: 'LI', firstName: 'NA', adult: 2 }] },
    ],
    childrenAge: '0,5',
    invoiceInfo: '',
    guestRemarks: '',
    roomTypeRemarkId: null,
    source: 'zyvra-android-app',
  })
  // `toMatchObject` ignores additional keys, so the absence needs its own check.
  expect(request).not.toHaveProperty('guestRemarksCn')
})

// The wish with a `bedIndex` sets the id 14 to 0, while both bed names stay. `guestRemarks` joins
// the values of the wishes and `guestRemarksCn` their names.
it('lets a bed among the wishes take the place of the chosen bed’s id', () => {
  const bed = { roomTypeRemarkCn: '双床', roomTypeRemarkEn: 'Twin', roomTypeRemarkId: 14 }
  const specials = [
    { name: '大床', value: '大床', bedIndex: 1 },
    { name: '禁烟房', value: 'Non smoking room', bedIndex: null },
  ]
  expect(orderRequest(booking, { ...entries, bed, specials }, payer)).toMatchObject({
    ...bed,
    roomTypeRemarkId: 0,
    guestRemarks: '大床,Non smoking room',
    guestRemarksCn: '大床,禁烟房',
  })
})

const title = readOrderInvoice({ invoiceType: 'GOVDEPTS', title: '某局' })

// An unused receipt is never objected to, even with `isError` set. Otherwise a missing title comes
// first, and only then the mailbox: to be checked with an error, to be filled in without one.
it.each([
  [{ isUsedInvoice: false, isError: true, invoiceInfo: null }, undefined],
  [{ isUsedInvoice: true, isError: true, invoiceInfo: null }, '请填写报销凭证'],
  [{ isUsedInvoice: true, isError: true, invoiceInfo: title }, '请检查报销凭证接收邮箱'],
  [{ isUsedInvoice: true, isError: false, invoiceInfo: title }, '请填写报销凭证接收邮箱'],
])('judges the receipt %j', (invoice, text) => expect(objectionToInvoice({ ...entries, invoice })).toBe(text))

const nameless = { ...entries.guests, isErrorEmpty: true, isEditedGuest: false }
const blank = { guests: nameless, contact: { ...entries.contact, isErrorEmpty: true } }

// Untouched entries raise a question only when savings are at stake. With edited guests, 9 for
// `remains` goes before a usable coupon, whereas 10 lets the coupon have its turn.
it.each([
  [blank, {}, undefined],
  [blank, { hasSavings: true }, 'back_currency'],
  [{ ...entries, guests: nameless }, { isContactPreloaded: true, remains: 1 }, 'giveUp'],
  [entries, { isContactPreloaded: true, remains: 9, usableCoupons: 1 }, 'back_ratePlan'],
  [entries, { remains: 10, usableCoupons: 1 }, 'back_coupon'],
])('asks before the form is left, case %#', (filled, stakes, key) => {
  const usual = { hasSavings: false, isContactPreloaded: false, remains: null, usableCoupons: 0 }
  expect(leaveQuestion(filled, { ...usual, ...stakes })).toBe(key)
})

it.each([
  ['lastName', {}, ['van der', '张'.repeat(20)], ['张 三', '张a', "O'Neil", 'a'.repeat(41)]],
  ['firstName', { isLatinOnly: true }, ['a'.repeat(40)], ['伟']],
  ['phone', {}, ['13800138000', '16800138000', '19800138000'], ['12800138000', '1380013800']],
  ['phone', { areaCode: '61' }, ['40000000', '04000000'], ['4000000', '50000000']],
] as const)('the contact editor judges %s with %j', (field, options, good, bad) => {
  // Filtering keeps the order, so one comparison shows that the good texts pass and the bad ones
  // fail. Twenty Chinese characters are accepted as a last name, 41 Latin letters are not.
  expect([...good, ...bad].filter((text) => isAcceptable(field, text, options))).toEqual(good)
})

// The second default contact is left out altogether. Case must not count: by character codes `li`
// would sort after `WANG`.
it('lists the first default contact, then the ordinary ones by name in any case', () => {
  const contacts = readMemberContacts([
    { guid: 'wang', lastName: 'WANG' },
    { guid: 'default', lastName: 'ZHOU', primary: true },
    { guid: 'li na', lastName: 'li', firstName: 'NA' },
    { guid: 'second default', primary: true },
    { guid: 'li an', lastName: 'LI', firstName: 'an' },
  ])
  expect(listedContacts(contacts).map(({ guid }) => guid)).toEqual(['default', 'li an', 'li na', 'wang'])
})

// Faults are told one at a time, title before tax number before mailbox. A tax number is demanded
// of ENTERPRISE, but one that is given for INDIVIDUAL must have a valid length too.
it.each([
  ['no record', '请填写发票抬头'],
  [{ invoiceTitle: 'ENTERPRISE', taxpayer: '云' }, '请填写税号'],
  [
    { invoiceTitle: 'INDIVIDUAL', taxpayer: '云', taxId: 'A1' },
    '纳税人识别号仅支持数字或英文，长度为15、18、20位',
  ],
  [{ invoiceTitle: 'GOVERNMENT', taxpayer: '云'.repeat(51) }, '发票抬头至少2位'],
  [{ invoiceTitle: 'GOVERNMENT', taxpayer: '云', email: 'a@b.cn' }, '请输入正确的邮箱'],
  [{ invoiceTitle: 'GOVERNMENT', taxpayer: '云', email: 'ab@c.cn' }, ''],
])('the receipt title screen judges %j', (record, text) => {
  expect(invoiceFault(startRecord(JSON.stringify(record)), INVOICE_RULES)).toBe(text)
})
