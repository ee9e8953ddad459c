// @vitest-environment happy-dom
import { hostedPage, startHost } from '@engine/testing'
import type { SearchCondition } from '@flight/services/localstorage'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope, reactive, type EffectScope } from 'vue'
import { holdRequests } from '../../../../../../tests/support/held-requests'
import { combination, combinations, search, SESSION_EXPIRED } from '../../../../../../tests/support/searches'
import { stepsWith } from '../trips'
import { useCombinationOptions } from './use-combination-options'
import { useCombinations } from './use-combinations'
import { useSubjectsRequest } from './use-subjects-request'

// `member-id.ts` asks the host who is logged in as soon as it is loaded. Hoisting puts a host in
// place before the imports run; a plain call here would come after them.
await vi.hoisted(async () => (await import('@engine/testing')).startHost({}))

let scope: EffectScope
let gateway: ReturnType<typeof holdRequests>

/**
 * Also lets pending promises settle, so that `seconds(0)` is enough to send out what is due now.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)
/**
 * Polls and further pages go to the same address, so a test has to keep an older question in a
 * variable before a newer one goes out.
 */
const newest = () => gateway.questions.findLast(({ url }) => url.endsWith('/packagedPolling'))!
/**
 * Fifteen rows fill a page, and with 40 results there is more to load. `from` sets the price of
 * the first row: `page(500)` begins at 500.
 */
const page = (from: number, fields = {}) =>
  combinations(
    Array.from({ length: 15 }, (_, index) => combination(from + index)),
    { resultsCount: 40, ...fields },
  )

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2031-05-01T10:00') })
  localStorage.clear()
  startHost({})
  scope = effectScope()
  gateway = holdRequests()
})

afterEach(() => {
  scope.stop()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

async function open(changes: Record<string, unknown> = {}) {
  const list = scope.run(() => {
    const query = search({ tripType: 'RT', sessionId: 'earlier', ...changes }) as unknown as SearchCondition
    const { search: records, results, session, foundCount } = useCombinations(query)
    useSubjectsRequest(records.query, {
      isLoading: () => results.phase.value === 'loading',
      polledSeconds: () => session.polledSeconds.value,
      foundCount,
    })
    return reactive({
      ...records,
      ...results,
      ...session,
      ...useCombinationOptions(records, session.pollingData),
    })
  })!
  await seconds(0)
  return list
}

const firstPrice = (list: Awaited<ReturnType<typeof open>>) => list.flightLists[0]?.cheapestPrices[0]!.price

describe('an answer', () => {
  // Has neither a way out nor a way back; the rows beside it must survive.
  const noLegs = { id: 'broken', cheapestPrices: [] } as unknown as ReturnType<typeof combination>
  // This row is dropped as well, but the total stays 2, because it comes from the counts of the
  // answer and not from the rows that could be read.
  const unpriced = { ...combination(2), cheapestPrices: [] }
  const gaps = { airlineInfo: [null], outArrTimeInfo: [null], planeSizes: 'none' }

  // The columns after the answer are phase, total and listed rows. The total leaves out what is
  // filtered, 5 - 2 = 3. With 5 - 5 = 0 the list ends as 'empty', while an answer with neither
  // rows nor a count keeps it loading.
  it.each([
    ['with rows', combinations([combination(1)], { resultsCount: 5, filterCount: 2 }), 'listed', 3, 1],
    ['with a broken row', combinations([noLegs, combination(1)], { resultsCount: 1 }), 'listed', 1, 1],
    ['with a row without a price', combinations([combination(1), unpriced]), 'listed', 2, 1],
    ['with gaps in its statistics', combinations([combination(1)], gaps), 'listed', 1, 1],
    ['of a search that still runs', { resultCode: 200, resultsCount: 0 }, 'loading', 0, 0],
    ['whose rows are all filtered', combinations([], { resultsCount: 5, filterCount: 5 }), 'empty', 0, 0],
    ['for another way out', combinations([combination(1, { date: '2031-05-11' })]), 'loading', 0, 0],
    ['for another way back', combinations([combination(1, { returnDate: '2031-05-16' })]), 'loading', 0, 0],
  ])('%s', async (_, answer, phase, resultsCount, rows) => {
    const list = await open()
    await newest().answer(answer)
    expect(list).toMatchObject({ phase, resultsCount })
    expect(list.flightLists).toHaveLength(rows)
  })

  it('that comes after the patience has run out still brings the list', async () => {
    const list = await open({ isDomesticCabinType: 1 })
    await seconds(16)
    await newest().answer(combinations([]))
    expect(list.phase).toBe('empty')
    await seconds(14)
    // Second 30: the list has already said 'empty', yet the polls went on, because this search is
    // set up with `pollsOutlastPatience`.
    expect(gateway.questions).toHaveLength(6)
    await newest().answer(page(100))
    expect(list.phase).toBe('listed')
  })

  it('that refuses the currency is remembered until the next one is accepted', async () => {
    const list = await open()
    await newest().answer({ resultCode: 411 })
    await seconds(3)
    await newest().fail()
    expect(list).toMatchObject({ phase: 'empty', errType: 'currencyErr' })
    await seconds(5)
    await newest().answer(page(100))
    expect(list).toMatchObject({ phase: 'listed', errType: '' })
  })
})

describe('the session', () => {
  it('stays expired when an earlier poll is answered late', async () => {
    const list = await open()
    const slow = newest()
    await seconds(3)
    await newest().answer(SESSION_EXPIRED)
    // These rows belong to a poll from before the expiry, so they mustn't bring the session back
    // to life.
    await slow.answer(page(100))
    expect(list.isExpired).toBe(true)
  })

  it('is renewed a second after its expiry is confirmed, and waited for as long as there are polls', async () => {
    const list = await open()
    await newest().answer(SESSION_EXPIRED)
    await seconds(20)
    expect(gateway.questions).toHaveLength(1)

    list.timelineHandle()
    await seconds(0.9)
    expect(gateway.sessions).toHaveLength(1)
    await seconds(59)
    expect(list).toMatchObject({ phase: 'loading', isExpired: false })
    expect(newest().body.sessionId).toBe('session-2')
    await seconds(2)
    for (const question of gateway.questions) await question.answer(combinations([]))
    expect(list.phase).toBe('empty')
  })

  // A session lasts 900 seconds. After 600 away it has 300 left; after 1000 a new one begins with
  // its full 900. At exactly 900 the new session is used and the notice shows at once.
  it.each([
    [600, 'session-1', 300],
    [900, 'session-2', 0],
    [1000, 'session-2', 900],
  ])('goes on after %i s away as %s, and is old %i s later', async (away, sessionId, secondsLeft) => {
    const list = await open()
    await newest().answer(page(100))
    list.pause()
    await seconds(away)
    hostedPage().receive('notifyPop', undefined)
    await seconds(0.3)
    expect(newest().body.sessionId).toBe(sessionId)
    // Together with the 0.3 seconds above, the first check falls just before the session is old
    // and the second just after it: at 299.3 and 300.3 seconds for a rest of 300.
    await seconds(Math.max(0, secondsLeft - 1))
    expect(list.showSessionReload).toBe(secondsLeft === 0)
    await seconds(1)
    expect(list.showSessionReload).toBe(true)
    list.reloadData()
    expect(list.showSessionReload).toBe(false)
  })

  it('of other days gives these days to the steps of a pick', async () => {
    const list = await open()
    const days = { date: '2031-06-01', returnDate: '2031-06-09' }
    list.updateDate(Object.values(days))
    await seconds(1)
    // The row has to leave on the new days, since a first row of other days keeps the list loading
    // and there would be no trip to pick.
    await newest().answer(combinations([combination(1, days)]))
    expect(stepsWith(list.flightLists[0]!, [list.leg], list.query)).toMatchObject([
      { departCityC: 'BJS', ...days, selectedItem: { fuk: 'FUK-2031-06-01-1' } },
      { departCityC: 'SIN', date: days.returnDate, selectedItem: { fuk: 'FUK-2031-06-09-1' } },
    ])
  })
})

describe('the order and the filters', () => {
  const sorter = (sortType: string, voyage: number) => [{ sortType, sortOrder: 'asc', voyage }]

  // A stored order by flight time is taken over for the whole trip, with voyage 0 in place of 1.
  // An order by departure time is sent as it was, while the cheapest stays marked.
  it.each([
    [[], '最便宜', []],
    [sorter('flightTime', 1), '最快', sorter('flightTime', 0)],
    [sorter('departureTime', 1), '最便宜', sorter('departureTime', 1)],
  ])('begin with the stored order %j', async (sorters, marked, sent) => {
    const { leg } = await open({ sorters })
    expect(leg.sortType.filter(({ selected }) => selected)).toMatchObject([{ content: marked }])
    expect(newest().body.sorters).toEqual(sent)
  })

  it('begin with the stored stops, and send other stored filters without showing them', async () => {
    const airline = { key: 'airline', values: ['CA'], voyage: 1 }
    const list = await open({ filters: [{ key: 'stops', values: [0], voyage: 1 }, airline] })
    // Puts the panel back to what was applied in this list. `goFilter` hasn't run, so no airline
    // is chosen, although the stored one is sent.
    list.showAskedFilters()
    expect(newest().body.filters).toEqual([{ key: 'stops', values: [0], voyage: 0 }, airline])
    expect(list.leg.directType[1]!.selected).toBe(true)
    expect(list.leg.filterType.airlinesNoLimit).toBe(true)
  })

  it('end a page that is on its way, and paging goes on in the new order', async () => {
    const list = await open()
    await newest().answer(page(100))
    void list.loadMore()
    await seconds(0)
    const oldPage = newest()
    list.changeSortType(1)
    await seconds(0)
    await newest().answer(page(500))
    await oldPage.answer(page(115))
    // The late page would have made 30 rows, half of them in the old order.
    expect([firstPrice(list), list.flightLists.length]).toEqual([500, 15])

    void list.loadMore()
    await seconds(0)
    // Page 2 again: the page that was given up doesn't count.
    expect(newest().body).toMatchObject({ sorters: sorter('flightTime', 0), pageNumber: 2, pageSize: 15 })
  })
})

// Subjects are due from 100 found results, 90 + 10; 99 are too few. The host can say 'false' as a
// string, which marks the newer page that needs no subjects.
it.each([
  [{}, 90, true, 1],
  [{}, 89, true, 0],
  [{}, 90, 'false', 0],
  [{ isDomesticCabinType: 1 }, 90, true, 0],
])(
  'subjects of %j with %i + 10 results, old host %s: asked %i times',
  async (changes, count, isOld, times) => {
    startHost({ 'nativeModule.isOldVersion': isOld })
    const asked = () =>
      gateway.questions.filter(({ url }) => url.endsWith('/get-subjects')).map(({ body }) => body)
    await open(changes)
    await newest().answer(page(100, { resultsCount: count, filterCount: 10 }))
    await seconds(14)
    expect(asked()).toEqual([])
    // By now the search has polled long enough to be due. It stays due through the later polls but
    // is asked for once, at the change.
    await seconds(50)
    expect(asked()).toEqual(
      Array(times).fill({ currency: 'CNY', lang: 'ZH', sessionId: 'session-1', memberID: '' }),
    )
  },
)
