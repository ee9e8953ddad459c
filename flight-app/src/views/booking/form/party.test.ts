/*
 * Checks the rules on who may travel together: first which mix a price is asked for, then which
 * problems each passenger has and whether they refuse the booking. The second table runs partyOf,
 * passengerRows and partyRefusal in a chain, as each needs the result of the one before.
 */
import { expect, it } from 'vitest'
import { child, infant, TIMES, traveller } from '../../../../../tests/support/booking-records'
import { mixOf, mixToVerify, partyOf, partyRefusal, passengerRows } from './party'

const ALL = { supportChild: true, supportInfant: true }
const INVALID = 'booking_submit_err_passenger_invalid'

// Counts are adults, children, infants. An unsold ticket shrinks a search to its adults but gives
// nothing once passengers are chosen.
it.each([
  ['a search with an infant that is not sold', [2, 1, 1], false, { supportChild: true }, [2, 0, 0]],
  ['a chosen infant that is not sold', [2, 0, 1], true, { supportChild: true }, undefined],
  ['two children for an adult', [1, 2, 0], true, ALL, [1, 2, 0]],
  ['three children for an adult', [1, 3, 0], true, ALL, undefined],
  ['children alone', [0, 2, 0], true, ALL, undefined],
  ['nobody any more', [0, 0, 0], true, ALL, [1, 0, 0]],
])(
  'the price that is asked for %s',
  (_, [adultCount = 0, childCount = 0, infantCount = 0], isChosen, sold, expected) => {
    const asked = mixToVerify({ adultCount, childCount, infantCount }, isChosen, sold)
    // Values are compared in key order: adults, children, infants. An undefined mix passes through
    // as it is.
    expect(asked && Object.values(asked)).toEqual(expected)
  },
)

const ann = traveller('ann')
/**
 * Bea gets Ann's document number, so only the category decides whether the two cards are the same.
 */
const twin = (category: 'PP' | 'GA') => traveller('bea', undefined, { number: 'E-ann', category })

// The lone infant has no problem in its row and is refused all the same, because the mix has no
// adult.
it.each([
  ['a family, adults first', [infant('i'), child('c'), ann], ALL, { ann: [], c: [], i: [] }, undefined],
  [
    'too many children',
    [ann, child('a'), child('b'), child('c')],
    ALL,
    { ann: ['tooManyChild'], a: [], b: [], c: [] },
    INVALID,
  ],
  ['a child alone', [child('c')], ALL, { c: ['onlyChild'] }, INVALID],
  ['an infant alone', [infant('i')], ALL, { i: [] }, INVALID],
  ['one passport twice', [ann, twin('PP')], ALL, { ann: ['sameCard'], bea: ['sameCard'] }, INVALID],
  ['one number on two kinds of document', [ann, twin('GA')], ALL, { ann: [], bea: [] }, undefined],
  [
    'a passport that ends too soon',
    [traveller('o', undefined, { expiredAt: '2031-11-15' })],
    ALL,
    { o: ['outOfDate'] },
    INVALID,
  ],
  [
    'tickets that are not sold',
    [ann, child('c'), infant('i')],
    {},
    { ann: [], c: ['childNotSold'], i: ['infantNotSold'] },
    INVALID,
  ],
  [
    'a twelfth birthday on the way',
    [ann, traveller('t', '2019-05-15')],
    ALL,
    { ann: [], t: ['growsUp'] },
    'passenger_not_support_children_to_adult',
  ],
])('%s', (_, passengers, sold, problems, refusal) => {
  const party = partyOf(passengers, TIMES.firstTripTime)
  const rows = passengerRows(party, sold, TIMES)
  // Comparing entries as a list also checks the order of the rows, adults before children before
  // infants.
  expect(rows.map((row) => [row.passenger.guid, row.problems])).toEqual(Object.entries(problems))
  expect(partyRefusal(rows, mixOf(party))).toBe(refusal)
})
