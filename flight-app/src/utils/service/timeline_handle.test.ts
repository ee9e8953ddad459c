/*
 * Checks the path of a search through the timeline: building its steps, carrying sorting and stops
 * from leg to leg, placing stops between flights and merging answers into the filters. It also
 * covers the date picker's request and the limits for recommendations. Several of the functions
 * change the query or step they are given, so the tests build fresh ones with the search helper
 * and inspect those same objects afterwards.
 */
import type { City, FlightSegment, ResultStep } from '@flight/services/flight/records'
import type { SearchCondition, Step } from '@flight/services/localstorage'
import { afterEach, describe, expect, it, vi } from 'vitest'
import {
  datePickerReqAdapter,
  getSorterAndFilter,
  getStepListTimeline,
  getStepListTimelineC,
  segmentFilter,
  segmentsHandle,
  showAIHelperBtn,
  syncStepListQuery,
  timelineCstepListAdapter,
  type PickedCombination,
} from './timeline_handle'

const city = (c: string, d: string): City => ({ c, t: 'C', d, i: false })
const [BJS, SHA, SIN] = [city('BJS', '北京'), city('SHA', '上海'), city('SIN', '新加坡')] as const

/**
 * A round trip from Beijing to Singapore unless told otherwise; the changes are spread last so
 * that they win. Each call gives new lists of sorters and filters, so one test's changes to its
 * query do not reach another.
 */
const search = (changes: Partial<SearchCondition> = {}): SearchCondition => ({
  lang: 'ZH',
  currency: 'CNY',
  tripType: 'RT',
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

/**
 * The leg comes first, then the allowed numbers of stops: stops(0, 0, 1) lets leg 0 have none or
 * one.
 */
const stops = (voyage: number, ...values: number[]) => ({ key: 'stops', values, voyage })
/**
 * Gives a list and not a single text, so that a test also fails when no option or more than one is
 * selected.
 */
const chosen = (options: { content: string; selected: boolean }[]) =>
  options.filter(({ selected }) => selected).map(({ content }) => content)

describe('the steps of a trip', () => {
  it('lead there and back', () => {
    // Two departure airports are joined into one text, and the way back must show the same text as
    // its arrival. For the arrival there is no such list, so the single city is used.
    const steps = getStepListTimeline(search({ multiple: { depCity: [BJS, SHA] } }))
    expect(steps).toMatchObject([
      { departCity: '北京, 上海', arrivalCity: '新加坡', departCityC: 'BJS, SHA', date: '2031-05-10' },
      { departCity: '新加坡', arrivalCity: '北京, 上海', arrivalCityC: 'BJS, SHA', date: '2031-05-15' },
    ])
    expect(steps.map(({ sortType }) => chosen(sortType))).toEqual([['最便宜'], ['最便宜']])
  })

  it('recommend the best first for one way, in the language of the search', () => {
    const [step] = getStepListTimeline(search({ tripType: 'OW', lang: 'EN' }))
    expect(step!.sortType.map(({ content }) => content)).toEqual([
      'Cost-Effective',
      'Price(Lowest)',
      'Duration(shortest)',
      'Departure(Earliest)',
      'Departure(Lastest)',
    ])
    expect(chosen(step!.sortType)).toEqual(['Cost-Effective'])
  })

  // The option is picked by how many values are allowed: one value picks index 1, two pick index
  // 2. None, or as many as there are options, falls back to index 0, which allows any number.
  it.each([
    [[0], '只看直飞'],
    [[0, 1], '最多一次中转'],
    [[], '任意中转'],
    [[0, 1, 2], '任意中转'],
  ])('with the stops %j begin with "%s" on their own leg only', (values, expected) => {
    // The filter belongs to voyage 1, so the first leg finds none of its own and must keep "any".
    const steps = getStepListTimeline(search({ filters: [stops(1, ...values)] }))
    expect(steps.map(({ directType }) => chosen(directType))).toEqual([['任意中转'], [expected]])
  })

  it('tell a picked combination as two picks', () => {
    // The record named inbound is the first pick and outbound the second. Each one's fields are
    // laid over those of the pair, so both picks keep the id but differ in fuk.
    const picked = {
      id: 'pair',
      inbound: { fuk: 'out' },
      outbound: { fuk: 'back' },
    } as unknown as PickedCombination
    const [item] = getStepListTimelineC(search())
    expect(timelineCstepListAdapter({ ...item!, selectedItem: picked })).toMatchObject([
      { departCity: '北京', date: '2031-05-10', selectedItem: { id: 'pair', fuk: 'out' } },
      { departCity: '新加坡', date: '2031-05-15', selectedItem: { id: 'pair', fuk: 'back' } },
    ])
  })
})

describe('the choices that a leg begins with', () => {
  const latest = { sortType: 'departureTime', sortOrder: 'des' as const, voyage: 0 }

  it('are those of the leg before, without its other filters', () => {
    const airline = { key: 'airline', values: ['CA'], voyage: 0 }
    // The second leg starts with its own stops filter, which has no values. It must give way to
    // the first leg's, as only the first stops filter is kept.
    const query = search({ sorters: [latest], filters: [airline, stops(0, 0, 1), stops(1)] })
    const stepList = getStepListTimeline(query)
    // Step numbers count from 1, so 2 means stepList[1] and voyage 1. The kept sorter and stops
    // filter must both be moved to that voyage.
    syncStepListQuery(2, stepList, query)
    expect(chosen(stepList[1]!.sortType)).toEqual(['最晚出发'])
    expect(chosen(stepList[1]!.directType)).toEqual(['最多一次中转'])
    expect(query.sorters).toEqual([{ ...latest, voyage: 1 }])
    expect(query.filters).toEqual([stops(1, 0, 1)])
  })

  it('are named as the requests have them', () => {
    const cheapest = { sortType: 'price', sortOrder: 'asc', voyage: 0 }
    // Nothing is sorted yet, so the first option has to supply the sorter. The stops filter names
    // voyage 1, but as its first value is 0 it is taken over for voyage 0 and rewritten there.
    const query = search({ filters: [stops(1, 0)] })
    const [leg] = getStepListTimeline(query)
    getSorterAndFilter(leg!, query, 0)
    expect([chosen(leg!.sortType), query.sorters]).toEqual([['最便宜'], [cheapest]])
    expect([chosen(leg!.directType), query.filters]).toEqual([['只看直飞'], [stops(0, 0)]])
  })
})

describe('a stop', () => {
  // Cities default to the airport codes, so a test passes them only where an airport and its city
  // differ. A flight counts as overnight here only when it starts at 01:05.
  const flight = (from: string, to: string, startTime: string, endTime: string, cities = [from, to]) =>
    ({
      orgAirportCode: from,
      orgAirportName: `${from}机场`,
      orgCityCode: cities[0],
      orgCityName: cities[0],
      dstAirportCode: to,
      dstAirportName: `${to}机场`,
      dstCityCode: cities[1],
      dstCityName: cities[1],
      startTime,
      endTime,
      isOvernight: startTime.endsWith('01:05'),
    }) as FlightSegment

  afterEach(() => vi.unstubAllEnvs())

  it('tells of another airport and of the night', () => {
    // The flights use two airports of one city, so airport names and codes are joined with a slash
    // while the city appears once. From 23:10 to 01:05 is 50 + 65 = 115 minutes.
    const segments = [
      flight('PEK', 'PVG', '2031-05-10 20:00', '2031-05-10 23:10', ['BJS', 'SHA']),
      flight('SHA', 'SIN', '2031-05-11 01:05', '2031-05-11 06:00', ['SHA', 'SIN']),
    ]
    expect(segmentsHandle(segments).map(({ type }) => type)).toEqual(['flight', 'stop', 'flight'])
    expect(segmentsHandle(segments)[1]).toEqual({
      type: 'stop',
      name: 'PVG机场/SHA机场',
      code: 'PVG/SHA',
      changeAirport: true,
      ctName: 'SHA',
      ctCode: 'SHA',
      ft: 115,
      isOvernight: true,
    })
  })

  it('lasts as long as its clocks say, also when those of the phone change', () => {
    // New York's clocks skip an hour in the night between these flights. Reading the times in that
    // zone would give 240 minutes, whereas 23:30 to 04:30 on the clocks of the stop is 300.
    vi.stubEnv('TZ', 'America/New_York')
    const segments = [
      flight('PEK', 'PVG', '2031-03-08 20:00', '2031-03-08 23:30'),
      flight('PVG', 'SIN', '2031-03-09 04:30', '2031-03-09 10:00'),
    ]
    expect(segmentsHandle(segments)[1]).toMatchObject({ ft: 300 })
  })
})

it('takes over prices and entries from an answer, and keeps what was chosen', () => {
  const [leg] = getStepListTimeline(search()) as [Step]
  // The 0 among the arrival prices must not count as the lowest, which leaves 600 as the minimum
  // of 600 and 900.
  const answer = (changes: object) =>
    ({
      depTimeInfo: [{ timeValue: '06:00-12:00', lowestPrice: 700 }],
      arrTimeInfo: [600, 0, 900].map((lowestPrice) => ({ timeValue: '', lowestPrice })),
      transferTimeInfo: [{ transfer: 0, lowestPrice: 800 }],
      planeSizes: [{ size: 'L', lowestPrice: 900 }],
      airlines: [{ code: 'CA' }, { code: 'MU' }],
      allianceInfo: [{ alliance: 'skyteam' }],
      airport: { org: [], dst: [], transfer: [] },
      blockBudgetAirLowest: 600,
      ...changes,
    }) as unknown as ResultStep

  segmentFilter(leg, answer({}))
  // The choice is set on the list that the first answer left behind. The second answer replaces
  // that list, so MU can stay selected only by having its code matched.
  leg.filterType.airlines[1]!.isSelected = true
  const airlines = [{ code: 'SQ' }, { code: 'MU' }]
  segmentFilter(leg, answer({ depTimeInfo: [], transferTimeInfo: null, allianceInfo: null, airlines }))

  const { filterTime, lowestPrice, other, planeSize, transferTime } = leg.filterType
  expect(lowestPrice).toBe(600)
  expect(leg.filterType.airlines).toMatchObject([
    { code: 'SQ', isSelected: false },
    { code: 'MU', isSelected: true },
  ])
  // The second answer mentions neither the departure window nor the transfer time, so 700 and 800
  // survive from the first. Block prices are overwritten by every answer instead: the missing one
  // turns its initial 0 into undefined.
  const prices = [filterTime!.departureTime[1], transferTime![0], planeSize[0], other[0], other[1]]
  expect(prices.map((option) => option!.filter.lowestPrice)).toEqual([700, 800, 900, 600, undefined])
})

it("gives the host's date picker each leg with its codes", () => {
  const [beijing, singapore] = [
    { c: 'BJS', t: 'C' },
    { c: 'SIN', t: 'C' },
  ]
  // The search has no segments of its own, so both legs must come from its two ends. The cities'
  // names and the i flag must be gone.
  expect(datePickerReqAdapter(search({ type: '1', voyage: 0 }))).toEqual({
    type: '1',
    tripType: 'RT',
    cabinType: 'Economy',
    depCity: beijing,
    arrCity: singapore,
    depDate: '2031-05-10',
    returnDate: '2031-05-15',
    segments: [
      { depCity: beijing, arrCity: singapore, date: '2031-05-10' },
      { depCity: singapore, arrCity: beijing, date: '2031-05-15' },
    ],
    voyage: 0,
  })
})

// The first row meets both limits exactly; each later row breaks just one condition: time, number
// of results, trip type or domestic search.
it.each([
  [0, 'RT', 15_000, 100, true],
  [0, 'RT', 14_999, 100, false],
  [0, 'OW', 15_000, 99, false],
  [0, 'CT', 15_000, 100, false],
  [1, 'OW', 15_000, 100, false],
])(
  'recommends on a search %s, %s after %s ms with %s results: %s',
  (domestic, trip, time, count, expected) => {
    expect(showAIHelperBtn(domestic, trip, time, count)).toBe(expected)
  },
)
