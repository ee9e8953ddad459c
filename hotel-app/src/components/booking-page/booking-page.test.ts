// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { FORMDATA_INIT, hotelData, type Coupon } from '@hotel/services/hotel-data'
import { readBookedHotel, readOrderDetail } from '@hotel/services/hotel-data/booking-readers'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, onTestFinished, vi } from 'vitest'
import { couponDescription } from '../coupon-texts'
import Contact from './contact.vue'
import { initPreferences, togglePreference } from './preferences'
import { cancellationTexts, checkInNotes, formatCheckInInstructions, formatCheckTime } from './stay-texts'
import { guestNameFilter } from './travellers'

/**
 * The order's own total of 1 keeps apart from the rate plan's 1201.5, because `cancellationTexts`
 * hands on the latter. The order goes through the real reader, so the cases hold raw records as
 * the reader takes them.
 */
const detail = (cancelDates: object[], ratePlan = {}) =>
  readOrderDetail({
    totalAmount: 1,
    cancellation: { cancelDates },
    ratePlan: { totalAmount: 1201.5, ...ratePlan },
  })!

/**
 * Beijing is eight hours ahead of UTC, so this is 18:00:00 there, the very moment of the deadline
 * in `partial`.
 */
const SIX_IN_BEIJING = Date.parse('2030-05-10T10:00:00Z')
/**
 * The expected line shows 350: the fraction is cut off.
 */
const partial = { dateTime: '2030-05-10 18:00:00', charge: 350.6 }
/**
 * With an empty `dateTime` the `date` counts, up to 23:59:59 of that day. The charge is the full
 * one, since 1201.5 over two rooms is 600.75, or 600 without its fraction.
 */
const full = { dateTime: '', date: '2030-05-11', charge: 600 }
const PARTIAL_LINE = '在北京时间2030年05月10日 18:00:00后取消，每间房将收取人民币350元作为取消费用。'
const FULL_LINE = '在北京时间2030年05月11日 23:59:59后，每间房将收取人民币600元(全部房费)作为取消费用。'

// One millisecond before the deadline the offer of free cancellation still leads the text; at the
// deadline itself it is gone. A first charge that already takes the full rate gets a sentence
// without an amount.
it.each([
  [[], 0, ['预订成功后，该房型不可取消。']],
  [[partial], -1, ['在北京时间2030年05月10日 18:00:00前可免费取消。', PARTIAL_LINE]],
  [[partial, full], 0, [PARTIAL_LINE, FULL_LINE]],
  [
    [{ ...partial, charge: 600 }],
    0,
    ['在北京时间2030年05月10日 18:00:00后取消，将收取全部房费作为取消费用。'],
  ],
])('tells the terms of %j, %i ms after six in Beijing', (deadlines, later, lines) => {
  // Without fake timers this changes the date alone, so promises and timeouts run as usual. The
  // real date comes back even when the expectation fails, and later tests don't inherit 2030.
  vi.setSystemTime(SIX_IN_BEIJING + later)
  onTestFinished(() => void vi.useRealTimers())
  expect(cancellationTexts(detail(deadlines), 2)).toMatchObject({
    cancellationBrief: lines[0],
    cancellationDes: lines.join('\n'),
  })
})

// Seconds fall away and missing minutes become 00. A time without AM or PM, or with an hour that
// is not made of digits, gives the empty text.
it.each([
  ['2:00 PM', '入住时间 14:00后，'],
  ['12:30:15 PM', '入住时间 12:30后，'],
  ['12:00 AM', '入住时间 12:00后，'],
  ['09 AM', '入住时间 09:00后，'],
  ['14:00', ''],
  ['noon PM', ''],
])('reads the time %s', (time, text) => expect(formatCheckTime('checkin', time)).toBe(text))

// A piece of blanks is dropped, and a note without tags comes back whole. In the last note a piece
// begins only behind a tag and ends at a parenthesis.
it.each([
  ['<p>One.</p><p> </p>', ['One.']],
  ['No tags', ['No tags']],
  ['lost<b>Bring ID (any) along</b><br/>Two', ['Bring ID ', 'Two']],
])('takes the lines out of %s', (note, lines) => expect(formatCheckInInstructions(note)).toEqual(lines))

// One Chinese time is enough to choose the Chinese pair. The missing arrival then leaves its half
// out, and the English "2 PM" is not borrowed for it.
it('never mixes the two kinds of times', () => {
  const hotel = readBookedHotel({ checkOutTimeCn: '11 AM', checkInTime: '2 PM', checkOutTime: '12 PM' })!
  expect(checkInNotes(hotel, detail([]))).toEqual([{ title: '入离时间', lines: ['离店时间 11:00之前'] }])
})

// The table has 15 wishes: two need a choice of beds, two need several rooms, and 11 are
// unconditional. So "dida" with two rooms gets 15, a text without "或" gets 11, and "agoda" gets 11
// plus its two beds. Of the blanks inside a bed's name only the first goes, hence "2张 单床".
it.each([
  ['1大床或2单床', 'dida', 2, ['2单床', '1大床'], 15],
  ['1大床或2单床', 'ean', 1, ['禁烟房', '吸烟房'], 11],
  ['1大床和2单床', 'rerav', 1, ['禁烟房', '吸烟房'], 11],
  [' 1 大床 或者 2 张 单床', 'agoda', 1, ['1大床', '2张 单床'], 13],
])('offers wishes for "%s" of %s', (bedType, otaCode, rooms, first, count) => {
  // Wishes whose condition is not met stay in the list with `isShow` false, so they have to be
  // sifted out before counting.
  const offered = initPreferences(bedType, otaCode, rooms).filter(({ isShow }) => isShow)
  expect([offered.slice(0, 2).map(({ name }) => name), offered.length]).toEqual([first, count])
})

// Three beds stand before the table here, so each exclusion within the table has to work from
// shifted places.
it('lets wishes exclude each other, also behind the beds of a supplier', () => {
  const wishes = initPreferences('大床或者双床或者榻榻米', 'agoda', 1)
  // "大床" clears "榻榻米" two places on, "吸烟房" clears "禁烟房", and the second tap on "低楼层" takes back
  // the first. "婴儿床" excludes nothing and stays.
  for (const name of ['榻榻米', '禁烟房', '婴儿床', '大床', '吸烟房', '低楼层', '低楼层'])
    togglePreference(
      wishes,
      wishes.find((wish) => wish.name === name)!,
    )
  // The result follows the order of the list, not that of the taps.
  expect(wishes.filter(({ isChecked }) => isChecked).map(({ name }) => name)).toEqual([
    '大床',
    '吸烟房',
    '婴儿床',
  ])
})

it.each([
  ['zh', ['林 楠', '张 伟', 'LIN NAN', 'Lin ']],
  ['en', ['LIN NAN', 'Lin ']],
] as const)('offers each traveller once, by a name for the mode %s', (nameType, names) => {
  // In the mode "en" the first passenger becomes LIN NAN, which makes the third a duplicate, and
  // the second drops out for want of a Latin family name. In "zh" the first goes by the Chinese
  // name, so the third stays. A missing given name is no obstacle, and `null` is passed over.
  const passengers = [
    { familyNameZh: '林', givenNameZh: '楠', familyName: 'LIN', givenName: 'NAN' },
    { familyNameZh: '张', givenNameZh: '伟' },
    { familyName: 'LIN', givenName: 'NAN' },
    { familyName: 'Lin' },
    null,
  ]
  expect(guestNameFilter(passengers, nameType).map((one) => `${one.lastName} ${one.firstName}`)).toEqual(
    names,
  )
})

const territory = (...constraintValues: string[]) => ({ constraintKey: 'TERRITORY_TYPE', constraintValues })

// A flight coupon without constraints leaves its scope empty, but the separator stays. With
// several territories the last one that yields a text wins: the empty list yields none, so
// "INTERNATIONAL" before it decides.
it.each<[Partial<Coupon>, string]>([
  [
    { businessType: 'HOTEL', minimalPurchase: 300, limitedDiscount: true, highestDiscountValue: 50 },
    '仅酒店可用 | 满300元即可用 | 最高优惠50元',
  ],
  [{ businessType: 'FLIGHTS' }, ' | 无限制'],
  [
    {
      businessType: 'FLIGHTS',
      couponConstraints: [territory('A', 'B'), territory('INTERNATIONAL'), territory()],
    },
    '仅国际机票可用 | 无限制',
  ],
])('describes the coupon %j', (coupon, text) =>
  expect(couponDescription({ couponId: '', ...coupon })).toBe(text),
)

it('checks a contact with names, under the area code that it came with', async () => {
  // The host's answer to the tap on the area code further down.
  startHost({
    'nativeModule.openAreaCodeSelector': { countryCode: 65, cnName: '新加坡', enName: 'Singapore' },
  })
  // Both server checks agree to everything, so the only errors left are those of the local rules.
  vi.spyOn(hotelData, 'mobileVerification').mockResolvedValue({ resultCode: 200 })
  vi.spyOn(hotelData, 'emailVerification').mockResolvedValue({ resultCode: 200 })
  const block = mount(Contact, { props: { formData: { ...FORMDATA_INIT, otaCode: 'agoda' } } })
  const errors = () => block.findAll('[role=alert]').map((error) => error.text())
  // Untouched fields count as empty, not as wrong.
  expect(block.vm.getContactToSubmit()).toMatchObject({ isErrorEmpty: true, isError: false })

  // A booking at "agoda" takes Latin names only, so the Chinese family name must be reported as
  // soon as the contact arrives.
  const names = { lastName: '林', firstName: 'NAN', contactId: 'c' }
  await block.setProps({
    selectedContact: { ...names, phone: '61234567', areaCode: '852', country: '', email: 'ab@c.cn' },
  })
  await flushPromises()
  // Without a country the code stands alone; once the host has named one, the code follows it in
  // brackets.
  expect([block.get('.area-code span').text(), ...errors()]).toEqual(['+852', '请输入拼音/英文'])

  await block.get('input').setValue('LIN')
  // The typed name reaches the contact only when the field is left.
  await block.get('input').trigger('blur')
  await block.get('.area-code').trigger('click')
  await flushPromises()
  expect(block.get('.area-code span').text()).toBe('新加坡(+65)')
  expect(block.vm.getContactToSubmit()).toMatchObject({
    isError: false,
    contact: { lastName: 'LIN', areaCode: '65', country: '新加坡,Singapore' },
  })
  block.unmount()
})
