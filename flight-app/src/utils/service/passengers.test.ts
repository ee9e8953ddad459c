/*
 * Checks the passenger rules: age classes, document expiry, whether a passenger can fly on a trip,
 * and which name and document are shown. The builders give a passenger, a passport and a trip that
 * fit together, so a case states just what it changes. Trip dates are fixed and passed in, so
 * results don't depend on the current day. Expected messages are the Chinese catalogue texts, so a
 * changed translation fails these tests too.
 */
import type { DocumentCategory, Passenger, TravelDocument } from '@flight/services/booking/records'
import { describe, expect, it } from 'vitest'
import * as rules from './passengers'

/** Born on 7 March 1990. */
const ID_NUMBER = '110101199003077774'

const document = (category: DocumentCategory, expiredAt = '2040-01-01', number = 'E1234567') =>
  ({ guid: category, category, number, expiredAt, issueAt: 'CN', issueDate: '' }) satisfies TravelDocument

const passenger = (fields: Partial<Passenger> = {}): Passenger => ({
  guid: 'wei',
  familyNameZh: '张',
  givenNameZh: '伟',
  familyName: 'ZHANG',
  givenName: 'WEI',
  middleName: '',
  gender: 'MALE',
  birthday: '1990-03-07',
  nationality: 'CN',
  primary: false,
  credentials: [document('PP')],
  ...fields,
})

/**
 * With the last flight on 10 March 2030, a Chinese passport has to run beyond 10 September 2030.
 * Identity cards are not accepted, and the age switches are left out, which refuses nobody.
 */
const trip: rules.TripRules = {
  supportCards: ['PP', 'GA'],
  firstTripTime: '2030/03/01 08:00',
  lastTripTime: '2030/03/10 23:30',
  domestic: false,
}

describe('age classes', () => {
  // Collects the names of the tests that hold, so an expected list of one also proves that the
  // classes don't overlap.
  const classesOf = (...args: Parameters<typeof rules.isAdult>) =>
    (['isInfant', 'isChild', 'isAdult'] as const).filter((test) => rules[test](...args))

  // Date.UTC turns 29 February 2014 into 1 March, so the second birthday falls there, while 2024
  // has a 29 February of its own. The times near midnight show that just the calendar day counts.
  it.each([
    ['2014/02/28 23:59', 'isInfant'],
    ['2014/03/01 00:05', 'isChild'],
    ['2024/02/28 23:59', 'isChild'],
    ['2024/02/29 00:05', 'isAdult'],
  ])('born on 29 February 2012, on %s: %s', (time, expected) => {
    expect(classesOf({ birthday: '2012-02-29' }, time)).toEqual([expected])
  })

  // The record says 2029, an infant on this trip; the valid number says 1990, an adult. A changed
  // last digit or another category brings the record's birthday back.
  it.each([
    ['ID', ID_NUMBER, 'isAdult'],
    ['ID', '110101199003077775', 'isInfant'],
    ['HM', ID_NUMBER, 'isInfant'],
  ] as const)('believes only a valid identity number: %s %s', (category, number, expected) => {
    expect(
      classesOf({ birthday: '2029-01-01', credential: { category, number } }, trip.firstTripTime),
    ).toEqual([expected])
  })

  it('gives no class without a birthday', () => {
    expect(classesOf({ birthday: '' }, trip.firstTripTime)).toEqual([])
  })
})

// Expiring on the limit itself is already too short. Six months from 31 August 2030 is 31 February
// 2031, which runs over to 3 March; in the leap year 2032 it is 2 March. A missing date becomes
// NaN, which makes the comparison false.
it.each([
  ['PP', 'CN', '2030/03/10 08:00', '2030-09-10', true],
  ['PP', 'CN', '2030/03/10 08:00', '2030-09-11', false],
  ['PP', 'AU', '2030/03/10 00:00', '2030-03-10', true],
  ['PP', 'AU', '2030/03/10 23:59', '2030-03-11', false],
  ['GA', 'AU', '2030/08/31 08:00', '2031-03-03', true],
  ['GA', 'AU', '2030/08/31 08:00', '2031-03-04', false],
  ['GA', 'AU', '2031/08/31 08:00', '2032-03-03', false],
  ['ID', 'CN', '2030/03/10 08:00', '2001-01-01', false],
  ['HM', 'CN', '2030/03/10 08:00', '2001-01-01', false],
  ['PP', 'CN', '2030/03/10 08:00', '', false],
  ['PP', 'CN', '', '2001-01-01', false],
] as const)(
  '%s of %s, last flight %s, valid until %s: too short is %s',
  (category, nation, time, end, is) => {
    expect(rules.calOutDate(document(category, end), time, nation)).toBe(is)
  },
)

describe('a passenger on a trip', () => {
  const expired = document('PP', '2030-06-01')
  const identityCard = document('ID', '', ID_NUMBER)

  // The child born on 1 March 2018 is already twelve on the first flight, the one born on 10 March
  // only on the last. In the last row the identity card sorts before the passport and becomes the
  // default document, so the message is about the card.
  it.each<[Partial<Passenger>, Partial<rules.TripRules>, string]>([
    [{}, {}, ''],
    [{ birthday: '2029-01-01' }, {}, ''],
    [{ birthday: '2029-01-01' }, { supportInfant: false }, '暂不支持婴儿票'],
    [{ birthday: '2025-01-01' }, { supportChild: false }, '暂不支持购买儿童票'],
    [{ birthday: '2018-03-01' }, { supportChild: false }, ''],
    [{ birthday: '2018-03-10' }, {}, '乘客类型在行程中从儿童变为成人，建议分开购票'],
    [{ credentials: [identityCard] }, {}, '需补充国际机票所需证件'],
    [{ credentials: [document('TW')] }, { domestic: true }, '需补充国内机票所需证件'],
    [{ credentials: [expired] }, {}, '证件有效期不符合要求'],
    [{ credentials: [expired, identityCard] }, {}, '该证件本次购票不可用'],
  ])('%j with %j: %j', (fields, terms, msg) => {
    const adapted = rules.passengerAdapter(passenger(fields), undefined, { ...trip, ...terms })
    expect(adapted).toMatchObject({ msg, canSelected: !msg })
  })

  it('flies with the first usable document, and leaves the saved record alone', () => {
    const saved = passenger({ credentials: [document('GA'), expired, identityCard] })
    const before = structuredClone(saved)
    const adapted = rules.passengerAdapter(saved, undefined, trip)!
    expect(adapted.credentials.map(({ category, msg }) => [category, msg])).toEqual([
      ['ID', '本次购票不可用'],
      ['PP', '证件有效期不符合要求'],
      ['GA', undefined],
    ])
    // displayCard also marks the document it finds as selected. That write lands on the adapter's
    // copies, so the saved record is compared after this call.
    expect([rules.displayCard2(adapted), rules.displayCard(adapted)]).toEqual(
      Array(2).fill('港澳通行证 E1234567'),
    )
    expect(saved).toEqual(before)
  })

  it('keeps a chosen document that has run out, with a warning', () => {
    const saved = passenger({ credentials: [expired, document('GA')] })
    // The message comes from the chosen passport, canSelected from the permit, which is still
    // usable.
    expect(rules.passengerAdapter(saved, { selected: true, credential: expired }, trip)).toMatchObject({
      selected: true,
      canSelected: true,
      msg: '证件有效期不符合要求',
      credential: { category: 'PP' },
      credentials: [{ selected: true }, { selected: false }],
    })
  })

  // A guid wins even when the number differs, an empty guid leaves the decision to the number, and
  // the kind alone takes the first passport in the list.
  it.each([
    ['guid', { guid: 'new', category: 'PP', number: 'renewed' }, 'new'],
    ['number, when it was not saved yet', { guid: '', category: 'PP', number: 'E2' }, 'new'],
    ['kind, when nothing else is known', { category: 'PP' }, 'old'],
  ])('flies with the one of two passports that was chosen, by its %s', (_, credential, expected) => {
    const passports = ['old', 'new'].map((guid, place) => ({
      ...document('PP', '2040-01-01', `E${place + 1}`),
      guid,
    }))
    const saved = passenger({ credentials: passports })
    const adapted = rules.passengerAdapter(saved, { credential: credential as TravelDocument }, trip)!
    expect(adapted.credential).toEqual(credential)
    expect(adapted.credentials.flatMap(({ selected, guid }) => (selected ? guid : []))).toEqual([expected])
  })

  it('is left out without documents', () => {
    expect(rules.passengerAdapter(passenger({ credentials: [] }), undefined, trip)).toBeUndefined()
  })
})

describe('names', () => {
  it.each([
    [{ middleName: 'LEO' }, 'ZH', '张伟 ZHANG/WEI'],
    [{ middleName: 'LEO', givenNameZh: '' }, 'EN', 'ZHANG/WEILEO'],
    [{ familyName: '' }, 'ZH', '张伟 '],
  ])('%j in %s reads %j', (fields, language, expected) => {
    expect(rules.displayName(passenger(fields), language)).toBe(expected)
  })

  // An unmarked identity card decides the name only as the sole document; beside a passport it
  // needs canSelected, and a selected document outranks that.
  it.each([
    [[document('ID')], '张 伟'],
    [[document('ID'), document('PP')], 'ZHANG'],
    [[{ ...document('HM'), canSelected: true }, document('PP')], '张 伟'],
    [
      [
        { ...document('ID'), canSelected: true },
        { ...document('PP'), selected: true },
      ],
      'ZHANG',
    ],
  ])('follow the document to fly with, case %#', (credentials, first) => {
    expect(rules.displaySeparateName(passenger({ credentials })).first).toBe(first)
  })

  it('order passengers by the family name, then the given one', () => {
    const list = [passenger(), passenger({ givenName: 'AN' }), passenger({ familyName: 'LI' })]
    expect(list.sort(rules._sortByName).map(({ familyName, givenName }) => familyName + givenName)).toEqual([
      'LIWEI',
      'ZHANGAN',
      'ZHANGWEI',
    ])
  })
})
