/*
 * Checks how entries become an order request and how a refused order is explained to the member.
 * The request tests share one passenger and a helper that fills in a complete set of entries, so
 * that each test states only what it is about. The refusals stand apart in a table of their own,
 * run against orderFailure directly.
 */
import type { Contact } from '@flight/services/booking/records'
import { describe, expect, it } from 'vitest'
import { child, infant, insurance, traveller } from '../../../../../tests/support/booking-records'
import { offeredInsurances } from './insurances'
import { orderFailure } from './order-failures'
import { orderRequest, sourceOf, type Entries } from './order-request'
import type { ChosenParcel } from './total'

describe('the order request', () => {
  const ann = traveller('ann')
  // The overrides are spread last, so they replace whole fields: a test that gives a party must
  // give all three age groups.
  const request = (entries: Partial<Entries>) =>
    orderRequest({
      sessionId: 'S',
      source: 'vumi-ios',
      currency: 'CNY',
      lang: 'ZH',
      userId: 'G',
      contact: {
        email: 'a@example.com',
        areaCode: '86',
        mobile: '138',
        lastName: 'LIN',
        firstName: 'ANN',
      } as Contact,
      party: { adults: [ann], children: [], infants: [] },
      baggageOf: () => null,
      insurances: [],
      parcels: [],
      invoiceInfo: null,
      ...entries,
    })

  it('lists the passengers by age, each with their own insurances', () => {
    // Ann alone is insured, which is why the counts expected below are 1, 0 and 0.
    const insurances = offeredInsurances([insurance('INTER_TRAVEL')]).map((one) => ({
      ...one,
      passenger: [ann],
    }))
    // The groups are given youngest first to show that the order of the result doesn't come from
    // the order of the keys.
    const { passengers } = request({
      party: { infants: [infant('i')], children: [child('c')], adults: [ann] },
      insurances,
    })
    expect(passengers.map(({ pid, type, insurances }) => [pid, type, insurances.length])).toEqual([
      ['ann', 0, 1],
      ['c', 1, 0],
      ['i', 2, 0],
    ])
    // The dates lose their dashes, and the one place of issue also fills the city.
    expect(passengers[0]).toMatchObject({
      birthday: '19900131',
      cardExpired: '20400101',
      cardIssueDate: '20300102',
      cardIssueCity: 'CN',
    })
  })

  // Each row holds the category, number, language and the fields it cares about; others aren't
  // compared. The first ID number fails the check, so the typed birthday, gender and nationality
  // stay. The second passes, and 19491231 is read out of its digits.
  it.each([
    ['PP', 'E1', 'ZH', { lastName: 'LIN', firstName: 'ANN', middleName: '' }],
    ['PP', 'E1', 'EN', { lastName: 'LIN', middleName: 'MAY' }],
    ['HM', '8100', 'EN', { lastName: '林', firstName: '梅', middleName: '' }],
    ['ID', '110101198805120312', 'ZH', { birthday: '19900131', gender: 'FEMALE', nationality: 'GB' }],
    [
      'ID',
      '110105194912310011',
      'ZH',
      { birthday: '19491231', gender: 'MALE', nationality: 'CN', lastName: '林' },
    ],
  ] as const)('reads a %s %s in %s', (category, number, lang, expected) => {
    // The typed nationality is GB, so a CN in the result can only come from the identity card's
    // number.
    const adults = [{ ...traveller('ann', undefined, { category, number }), nationality: 'GB' }]
    expect(request({ lang, party: { adults, children: [], infants: [] } }).passengers[0]).toMatchObject(
      expected,
    )
  })

  it('carries only what was chosen', () => {
    const lounge = { airport: 'PEK', salePrice: 88, originPrice: 200 }
    // The lounge has both an extra and a parcelId, to show that 'L' is sent and not 'x'. C1 isn't
    // selected and must drop out.
    const parcels = [
      { type: 'LOUNGE', extra: 'L', parcelId: 'x', ...lounge, selected: true },
      { type: 'COUPON', parcelId: 'C1', selected: false },
      { type: 'COUPON', parcelId: 'C2', selected: true },
    ] as ChosenParcel[]
    const built = request({ parcels, cashback: 0 })
    expect(built.parcels).toEqual([
      { type: 'LOUNGE', id: 'L', ...lounge, fuk: '' },
      { type: 'COUPON', id: 'C2' },
    ])
    expect(built).toMatchObject({ couponId: '', contact: { mobileCountry: '86', mobileNum: '138' } })
    // toMatchObject would pass over a surplus field, so its absence needs a check of its own.
    expect(built).not.toHaveProperty('cashBackUsed')
  })

  it('names its edition', () => {
    // The middle case is a main app on neither phone platform, which falls to the Android name.
    expect([sourceOf(true, 'ios'), sourceOf(true, 'web'), sourceOf(false, 'web')]).toEqual([
      'zyvra-ios-app',
      'zyvra-android-app',
      'vumi-web',
    ])
  })
})

// Only the last two characters of a code count, so the number 1002 is read as '02'. A code goes
// before the result code: E1011 with 400 is still about seats, while 400 alone means an expired
// session. E1041 and E1042 both show the gateway's message, but only 41 is among the correctable
// codes and leads back to the form.
it.each([
  [{ errorCode: 'E1001' }, '机票价格发生了变动', 'form'],
  [{ errorCode: 'E1011', resultCode: 400 }, '你来晚了', 'summary'],
  [{ errorCode: 1002 }, '连接超时', 'form'],
  [{ errorCode: 'E1099' }, '机票价格已发生变动', 'summary'],
  [{ errorCode: 'E1041', promptMessage: '证件有误' }, '证件有误', 'form'],
  [{ errorCode: 'E1042', promptMessage: '舱位关闭' }, '舱位关闭', 'summary'],
  [{ errorCode: 'E1077' }, '请重新选择', 'summary'],
  [{ resultCode: 400 }, '价格已过期', 'results'],
  [{ resultCode: 509 }, '连接超时', 'summary'],
])('the refusal %o says %s and leads to the %s', (refusal, reason, leadsTo) => {
  // The expected reason is a fragment of the text, so the wording around it may change.
  expect(orderFailure(refusal)).toMatchObject({ reason: expect.stringContaining(reason), leadsTo })
})
