/*
 * Checks the rules by which baggage and insurances are offered, carried over to a new price,
 * charged and suggested. Records come from shared builders, in which a baggage option is a pair of
 * weight and fee, and its code joins the flight's name and the weight. Several tests feed the
 * result of `baggageEntries` or `offeredInsurances` to the function under test, so they depend on
 * those two as well.
 */
import { chosenOption } from '@flight/components/booking/flightBooking/baggage-choice'
import type { InsuranceSubProduct } from '@flight/services/booking/records'
import { describe, expect, it } from 'vitest'
import { baggageInfo, child, insurance, traveller } from '../../../../../tests/support/booking-records'
import { baggageEntries, baggageText, isAllFree, orderBaggage } from './baggage'
import {
  hasOneOfAge,
  insurancesFare,
  offeredInsurances,
  placeOfCover,
  stillInsured,
  suggestionFor,
} from './insurances'

const [ann, bea] = [traveller('ann'), traveller('bea')]
const LIMIT = '2031-05-20'

describe('baggage', () => {
  it('offers the cheapest option that carries something', () => {
    const flights = [
      baggageInfo('a', [0, 0], [20, 100], [30, 80]),
      baggageInfo('b', [20, 0]),
      baggageInfo('c'),
    ]
    // Flight a gives 30 kg at 80, since 80 is below 100. Flight b's free 20 kg can't replace it,
    // as a fee of 0 is passed over, and flight c has no options.
    expect(baggageText([], false, flights)).toBe('80元/30KG起')
    expect(baggageText([], false, [baggageInfo('c')])).toBe('')
  })

  it('is on from the start only with an allowance on every flight', () => {
    const entries = (fee: number) =>
      baggageEntries([ann, bea], [baggageInfo('a', [20, 0]), baggageInfo('b', [20, fee])], [])
    // An empty list needs its own check to give false, as `every` is true for it.
    expect([entries(0), entries(60), []].map(isAllFree)).toEqual([true, false, false])
  })

  it('has no entry for who is an infant today', () => {
    // The Swedish format gives the local day as year-month-day; an ISO string would give the day
    // in UTC.
    const baby = traveller('baby', new Date().toLocaleDateString('sv'))
    expect(baggageEntries([baby, ann], [baggageInfo('a', [0, 0])], []).map(({ guid }) => guid)).toEqual([
      'ann',
    ])
  })

  const chosenCode = ([entry]: ReturnType<typeof baggageEntries>) =>
    chosenOption(entry!.baggageOptions[0])?.code

  // Codes differ between old and new, so the match rests on pieces and weight. A paid choice may
  // change its fee (100 to 130), but a free one must stay free: 20 kg now at 60 falls back to the
  // free option, or to nothing when there is none.
  it.each([
    ['stays as chosen at its new fee', 100, baggageInfo('new', [0, 0], [30, 150], [20, 130]), 'new-20'],
    ['is none once the choice is gone', 100, baggageInfo('new', [0, 0], [30, 150]), 'new-0'],
    ['stays while it is free', 0, baggageInfo('new', [0, 0], [20, 0]), 'new-20'],
    ['is none once it is free no more', 0, baggageInfo('new', [20, 60], [0, 0]), 'new-0'],
    ['is not replaced by any that costs', 0, baggageInfo('new', [20, 60], [30, 90]), undefined],
  ])('%s, after a new price', (_, fee, offered, code) => {
    const held = baggageInfo('old', [20, fee])
    held.baggageOptions[0]!.selected = true
    expect(chosenCode(baggageEntries([ann], [offered], [{ ...ann, baggageOptions: [held] }]))).toBe(code)
  })

  it('can come without a number of pieces', () => {
    const flight = baggageInfo('a', [0, 0], [20, 100])
    flight.baggageOptions.forEach((option) => Reflect.deleteProperty(option, 'pieces'))
    expect(chosenCode(baggageEntries([ann], [flight], []))).toBe('a-0')
  })

  it('orders the choice, or else the free allowance', () => {
    // With nothing held, the first option of each flight is chosen: 30 kg for a, and for b the
    // empty one, which yields no order line.
    const [entry] = baggageEntries(
      [ann],
      [baggageInfo('a', [30, 80], [20, 0]), baggageInfo('b', [0, 0], [20, 90])],
      [],
    )
    const flight = { subOrderId: 'a', baggageType: 'ALL', flightNo: 'CA303', cities: ['BJS-SIN'] }
    expect(orderBaggage(entry!, true)).toEqual([
      { ...flight, baggage: { subOrderId: 'a', code: 'a-30', pieces: 1, fee: 80, weight: 30 } },
    ])
    expect(orderBaggage(entry!, false).map(({ baggage }) => baggage.code)).toEqual(['a-20'])
  })
})

describe('insurances', () => {
  const grid = (selected: number) =>
    Array.from(
      { length: 9 },
      (_, index) =>
        ({
          subProductId: `cell ${index}`,
          price: 30,
          selected: index === selected,
          priceDetails: [] as object[],
        }) as InsuranceSubProduct,
    )
  const unpriced = grid(-1).map((cell) => ({ ...cell, price: 0 }))
  const periods = (...lastDays: number[]) =>
    lastDays.map((endDays) => ({ endDays, price: 30 }) as InsuranceSubProduct)
  const delay = (fields: object) => insurance('DYNAMIC_FLIGHT_DELAY', fields)
  const accident = insurance('INTER_FLIGHT_ACCIDENT', { pieces: 2 })
  const forAdults = {
    insured: { start: { year: 12, month: 0, day: 0 }, end: { year: 80, month: 0, day: 0 } },
  }

  it.each([
    [5, { insuranceSubCode: 'cell 5', origin: { price: 30, dalayTimeSelectIndex: 1, amountSelectIndex: 2 } }],
    [-1, { insuranceSubCode: 'cell 1', defaultBookingSubProductsIndex: 1 }],
  ])('begin in the delay grid at the marked cell, or else the first on sale: %d', (marked, expected) => {
    // Cell 0 has no price, so without a mark the choice starts at cell 1. Cell 5 lies in row 1 and
    // column 2, as 5 = 1 × 3 + 2.
    const bookingSubProducts = [unpriced[0], ...grid(marked).slice(1)]
    expect(offeredInsurances([delay({ bookingSubProducts })])).toMatchObject([{ passenger: [], ...expected }])
  })

  it('include no delay insurance when one has no price', () => {
    expect(offeredInsurances([delay({}), accident, delay({ price: 0 })])).toMatchObject([accident])
  })

  // A period is matched by its days: 7 moves from place 1 to place 0, while 3 is gone and gives
  // -1.
  it.each([
    ['a delay cell keeps its place', delay({}), grid(0), 5, grid(0), 5],
    ['a delay cell can lose its price', delay({}), grid(0), 5, unpriced, -1],
    ['a period is known by its days', insurance('INTER_TRAVEL'), periods(3, 7), 1, periods(7, 14), 0],
    ['a period can be gone', insurance('INTER_TRAVEL'), periods(3, 7), 0, periods(7, 14), -1],
  ])('carry a cover over: %s', (_, product, before, chosen, now, expected) => {
    const [earlier, offered] = [before, now].map(
      (bookingSubProducts) => offeredInsurances([{ ...product, bookingSubProducts }])[0]!,
    )
    expect(placeOfCover(offered!, { ...earlier!, selectedBookingSubProductIndex: chosen })).toBe(expected)
  })

  it('cost by the piece, except against delay', () => {
    const chosen = offeredInsurances([delay({ pieces: 2 }), accident]).map((one) => ({
      ...one,
      passenger: [ann, bea],
    }))
    // Delay is 30 × 2 passengers, its pieces ignored; accident is 30 × 2 pieces × 2 passengers.
    expect(insurancesFare(chosen)).toBe(60 + 120)
  })

  it('take in new passengers who may be insured, but not one who was left out', () => {
    const [chosen] = offeredInsurances([insurance('INTER_TRAVEL', forAdults)])
    const [gone, cat] = [traveller('gone'), traveller('cat')]
    // The passenger "gone" no longer travels, the child is outside 12 to 80, and Bea was there
    // before without cover, so Ann stays and Cat joins.
    const insured = stillInsured(
      { ...chosen!, passenger: [gone, ann] },
      [cat, child('kid'), bea, ann],
      [gone, ann, bea],
      LIMIT,
    )
    expect(insured).toEqual([ann, cat])
  })

  // Born 18 years before `LIMIT` to the day just counts. The third passenger would be 11 by the
  // birthday field, so the identity number must take precedence.
  it.each([
    ['18 on the day', traveller('a', '2013-05-20'), true],
    ['a day too young', traveller('a', '2013-05-21'), false],
    [
      'of age by the identity card',
      traveller('a', '2020-01-01', { category: 'ID', number: '11010519491231002X' }),
      true,
    ],
  ])('need one insured who is %s', (_, passenger, expected) => {
    expect(hasOneOfAge([child('kid'), passenger], LIMIT)).toBe(expected)
  })

  // Two insurances of one type leave a remainder of 0 and count as none. The index is the place
  // among those offered, not the rank of the suggestion.
  it.each([
    ['travel before accident', [accident, insurance('INTER_TRAVEL')], [ann], 1],
    ['nothing for children', [accident], [child('kid')], undefined],
    ['nothing of a type that is there twice', [accident, accident], [ann], undefined],
    ['no delay insurance', [delay({})], [ann], undefined],
  ])('suggest %s', (_, offered, passengers, index) => {
    expect(suggestionFor(offered, passengers, LIMIT)?.index).toBe(index)
  })
})
