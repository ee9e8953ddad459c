/*
 * Checks the request bodies that are built from a search condition: the legs and their order, the
 * domestic flag, the cabin, and when flights may be held back. One default search, a one-way
 * Economy trip from BJS to SIN, is varied case by case, so an expected value that a case doesn't
 * explain comes from that default.
 */
import type { City } from '@flight/services/flight/records'
import type { SearchCondition } from '@flight/services/localstorage'
import { describe, expect, it } from 'vitest'
import {
  getCreateSessionRequest,
  getFindFlightRequest,
  getPriceRequest,
  getSingleFlightsRequest,
} from './request_adapter'

/**
 * The second argument fills `i`, which the domestic flag reads: a leg counts as domestic when it
 * is false at both ends.
 */
const city = (c: string, i = false): City => ({ c, t: 'C', d: c, i, ct: c })
const [BJS, SHA, SIN, BKK] = [city('BJS'), city('SHA'), city('SIN', true), city('BKK', true)] as const

const search = (changes: Partial<SearchCondition> = {}): SearchCondition => ({
  lang: 'ZH',
  currency: 'CNY',
  tripType: 'OW',
  cabinType: 'Economy',
  depCity: BJS,
  arrCity: SIN,
  depDate: '2031-05-10',
  returnDate: '2031-05-15',
  segments: [],
  sorters: [],
  filters: [],
  pageNumber: 1,
  pageSize: 15,
  ...changes,
})

const legs = (from: City, to: City, date: string) => ({ depCity: from, arrCity: to, date })
const item = (from: string, to: string, date: string) => ({
  from: { c: from, t: 'C' },
  to: { c: to, t: 'C' },
  date,
})

describe('a new session', () => {
  it('names every leg, its passengers and its cabin', () => {
    const request = getCreateSessionRequest(
      search({ tripType: 'RT', cabinType: 'BusinessAndFirst', adultCount: 2, childCount: 1 }),
    )
    expect(request).toEqual({
      lang: 'ZH',
      enableMagic: true,
      magicEnabled: true,
      queryObj: {
        tripType: 'RT',
        item: [item('BJS', 'SIN', '20310510'), item('SIN', 'BJS', '20310515')],
        passengerInfo: [],
        cabinType: 'Business/First',
        isDomesticCabinType: 0,
        cabinAlert: false,
      },
      supplier: [],
      partnerId: null,
      adultAmount: 2,
      childAmount: 1,
    })
  })

  // Each outward leg is followed at once by its own return, not by the next departure. The second
  // search is one-way, so two arrivals give two items instead of four.
  it('starts from each of several airports', () => {
    const multiple = { depCity: [BJS, SHA], arrCity: [SIN] }
    expect(getCreateSessionRequest(search({ tripType: 'RT', multiple })).queryObj.item).toEqual([
      item('BJS', 'SIN', '20310510'),
      item('SIN', 'BJS', '20310515'),
      item('SHA', 'SIN', '20310510'),
      item('SIN', 'SHA', '20310515'),
    ])
    const arrivals = { arrCity: [SIN, BKK] }
    expect(getCreateSessionRequest(search({ multiple: arrivals })).queryObj.item).toEqual([
      item('BJS', 'SIN', '20310510'),
      item('BJS', 'BKK', '20310510'),
    ])
  })

  // The alert needs a domestic leg, Economy and a one-way trip together, so changing the cabin or
  // the trip type alone switches it off. Over several legs one domestic leg is enough for the
  // flag: SHA to BJS sets it although BJS to SIN does not.
  it.each([
    [{ arrCity: SHA }, 1, true],
    [{ arrCity: SHA, cabinType: 'Business' }, 1, false],
    [{ arrCity: SHA, tripType: 'RT' as const }, 1, false],
    [{}, 0, false],
    [{ tripType: 'CT' as const, segments: [legs(BJS, SIN, ''), legs(SHA, BJS, '')] }, 1, false],
    [{ tripType: 'CT' as const, segments: [legs(BJS, SIN, ''), legs(SIN, BJS, '')] }, 0, false],
  ])('%j is domestic: %s', (changes, isDomesticCabinType, cabinAlert) => {
    const { queryObj } = getCreateSessionRequest(search(changes))
    expect(queryObj).toMatchObject({ isDomesticCabinType, cabinAlert })
  })

  // The supplier's request also keeps the cabin value as the search has it, where a new session
  // turns it into "Business/First".
  it('describes the cities where a supplier asks for it, but never those of several legs', () => {
    const request = getFindFlightRequest(search({ cabinType: 'BusinessAndFirst' }), true)
    expect(request.queryObj).toMatchObject({ cabinType: 'BusinessAndFirst', item: [{ from: BJS, to: SIN }] })
    const segments = [legs(BJS, SIN, '2031-05-10')]
    expect(getFindFlightRequest(search({ tripType: 'CT', segments }), true).queryObj.item).toEqual([
      item('BJS', 'SIN', '20310510'),
    ])
  })
})

const BY_SCORE = [{ sortType: 'score', sortOrder: 'des' as const, voyage: 0 }]
const stops = (...values: number[]) => [{ key: 'stops', values, voyage: 0 }]

// A filter without values restricts nothing, but the single value 0 does, because the length of
// the list counts and not what is in it.
it.each([
  [{ sorters: BY_SCORE, filters: stops() }, true],
  [{ sorters: BY_SCORE, filters: stops(0) }, false],
  [{ sorters: [{ ...BY_SCORE[0]!, sortType: 'price' }] }, false],
  [{ sorters: BY_SCORE, tripType: 'RT' as const }, false],
])('%j lets the gateway hold flights back: %s', (changes, needHiding) => {
  expect(getSingleFlightsRequest(search(changes)).needHiding).toBe(needHiding)
})

it('asks for prices by the first key and by all', () => {
  expect(getPriceRequest(search(), ['one', 'two'])).toEqual({
    lang: 'ZH',
    currency: 'CNY',
    fsk: 'one',
    enableMagic: true,
    magicEnabled: true,
    fskList: ['one', 'two'],
  })
})
