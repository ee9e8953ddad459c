/*
 * Pins down how suppliers and rooms are ordered, how cancellation terms are judged and worded, and
 * how a price filter gets from typed text to a chip. The supplier cases call `separateRateplan`
 * with hand-made rates, the cancellation cases fix both clock and time zone, and the last two run
 * the filter functions on untidy input.
 */
import { FILTER_INIT } from '@hotel/services/hotel-data'
import { afterEach, describe, expect, it, vi } from 'vitest'
import { supplier } from '../../../tests/support/rates'
import { getCancellation } from './cancellation'
import { filterChips, inRisingOrder, priceRange, readFilter } from './rate-filter'
import { separateRateplan, type RoomMemory } from './rate-shaping'

describe('the list of suppliers', () => {
  const rules = { MAX_RATE_PRICE: Infinity, showsSoldOutSuppliers: false }
  // One object under several keys gives exactly equal prices, so the order comes from the sort
  // alone. With agoda, ctrip, zyvra the middle one leads, then zyvra leads the remaining two.
  const same = supplier({ a: [300] })
  const gone = supplier({ a: [100] }, ['a'])

  // A lowest price of 0 counts as no price: agoda's room at 0 sorts before its room at 100, so the
  // whole supplier falls back to `MAX_RATE_PRICE` and goes last. A sold-out room without a price
  // doesn't make its supplier sold out, which is why agoda stays in the last case.
  it.each([
    ['equal prices', { agoda: same, ctrip: same, zyvra: same }, ['ctrip', 'zyvra', 'agoda']],
    ['no price', { agoda: supplier({ a: [0], b: [100] }), zyvra: same }, ['zyvra', 'agoda']],
    ['sold out with a price', { agoda: gone, ctrip: supplier({}), zyvra: same }, ['zyvra']],
    ['sold out without one', { agoda: supplier({ a: [0] }, ['a']) }, ['agoda']],
  ])('%s', (_, rateplans, order) => {
    expect(separateRateplan(rateplans, {}, rules).map(({ otaType }) => otaType)).toEqual(order)
  })

  it('keeps a sold-out supplier where the rules say so', () => {
    expect(separateRateplan({ agoda: gone }, {}, { ...rules, showsSoldOutSuppliers: true })).toHaveLength(1)
  })

  it('puts sold-out rooms last, and keeps open what was open unless it has lost its price', () => {
    const memory: RoomMemory = {}
    const [first] = separateRateplan({ zyvra: supplier({ loft: [900], twin: [400] }) }, memory, rules)
    // These entries are the very objects held in `memory`, so the next shaping finds the 5 by room
    // name.
    for (const room of first!.rooms) room.currentIndex = 5

    // Loft was open but is now sold out at 0, so it closes and goes last; garden is sold out with
    // a price and comes after the rooms still on offer, though it is cheaper.
    const zyvra = supplier({ loft: [0], garden: [100], twin: [400], queen: [300] }, ['loft', 'garden'])
    const [next] = separateRateplan({ zyvra }, memory, rules)
    expect(next!.rooms.map(({ name, currentIndex }) => `${name} ${currentIndex}`)).toEqual([
      'queen 0',
      'twin 5',
      'garden 0',
      'loft 0',
    ])
  })
})

describe('cancellation', () => {
  afterEach(() => {
    vi.useRealTimers()
    vi.unstubAllEnvs()
  })

  function summary(beijingTime: string, cancelDates: object[], room = 1) {
    // A phone zone far from Beijing shows up code that reads dates in local time.
    vi.stubEnv('TZ', 'America/Los_Angeles')
    vi.setSystemTime(`${beijingTime}+08:00`)
    return getCancellation({ cancelDates }, 500, { room, checkInDate: '2031-05-10' })
  }
  const from = (date: string, charge: number) => ({ date, dateTime: `${date} 18:00:00`, charge })

  // The limit itself already counts as past: 17:59 is free, 18:00 is not. Against a price of 500,
  // a charge of 498 counts as the whole price and 497.9 as a part.
  it.each([
    ['2031-05-09T17:59', [], 'non'],
    ['2031-05-09T17:59', [from('2031-05-09', 500)], 'limit_free'],
    ['2031-05-09T18:00', [from('2031-05-09', 498)], 'non_charge'],
    ['2031-05-09T18:00', [from('2031-05-09', 497.9)], 'limit_charge'],
    ['2031-05-09T18:00', [from('2031-05-10', 500)], 'checkin_free'],
    ['2031-05-09T00:01', [{ date: '2031-05-09', charge: 500 }], 'non_charge'],
  ])('at %s in Beijing, %j is %s wherever the phone is', (now, cancelDates, type) => {
    expect(summary(now, cancelDates).type).toBe(type)
  })

  // With two rooms, 250 for each makes up the price of 500 and gets the remark about the full
  // price; 120.8 is cut to 120.
  it('tells every charge, and which of them is the whole price of all rooms', () => {
    const { text } = summary(
      '2031-05-01T10:00',
      [from('2031-05-09', 120.8), { date: '2031-05-10', charge: 250 }],
      2,
    )
    expect(text.split('\n')).toEqual([
      '在北京时间2031年05月09日 18:00:00前可免费取消。',
      '在北京时间2031年05月09日 18:00:00后取消，每间房将收取人民币120元作为取消费用。',
      '在北京时间2031年05月10日 23:59:59后，每间房将收取人民币250元(全部房费)作为取消费用。',
    ])
  })
})

// Non-digits vanish before the bounds are compared, so "12.5" turns into 125 and then changes
// places with 800. Two texts without digits give no price and no chip.
it.each([
  ['', '200', ['¥ 200以下']],
  ['2,000', '', ['¥ 2000以上']],
  ['800', '12.5', ['¥ 125 ~ 800']],
  ['-', 'x', []],
])('the bounds "%s" and "%s" filter by %j', (lowest, highest, chips) => {
  const price = inRisingOrder(priceRange(lowest, highest).price)
  expect(filterChips({ ...FILTER_INIT, price }).map(({ text }) => text)).toEqual(chips)
})

it('reads a damaged filter as none', () => {
  expect(readFilter({ price: 5, bedType: 'big', breakfast: 7 } as never)).toEqual(FILTER_INIT)
})
