// @vitest-environment happy-dom
import { hostedPage } from '@engine/testing'
import type { SearchCondition } from '@flight/services/localstorage'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope, reactive, type EffectScope } from 'vue'
import { holdRequests, type Question } from '../../../../../tests/support/held-requests'
import {
  flight,
  results,
  search,
  SESSION_EXPIRED,
  SHANGHAI,
  STILL_SEARCHING,
} from '../../../../../tests/support/searches'
import { prepareLeg } from './leg-rules'
import { useTimeline } from './use-timeline'

// The hoisted block runs before the static imports are evaluated, so the host has already started
// when the modules under test load and look for it.
await vi.hoisted(async () => (await import('@engine/testing')).startHost({}))

/**
 * Each test gets a scope of its own. Stopping it afterwards disposes of the effects that the
 * composables registered, so none lives on into the next test.
 */
let scope: EffectScope
/** The headers of the requests for a session. */
let sessions: Record<string, string>[]
/**
 * Held requests for flights, in the order they were asked. Each waits until a test calls `answer`
 * or `fail` on it, which lets answers arrive late, out of order or not at all.
 */
let questions: Question[]

/**
 * Advancing by zero runs the timers that are due and lets pending promises go on, without moving
 * the faked clock.
 */
const settled = () => vi.advanceTimersByTimeAsync(0)
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)
const newest = () => questions.at(-1)!
/**
 * The fixtures carry their number as the first price, so `flight(160)` reads as 160 here and the
 * numbers are enough to tell rows and their order.
 */
const prices = ({ flightLists }: Timeline) =>
  flightLists.map(({ cheapestPrices }) => cheapestPrices[0]!.price)

// The clock is faked before anything is opened, so the timers that a timeline starts are the faked
// ones that `seconds` can move. Its fixed date also keeps the fixtures' travel dates in the
// future.
beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2031-05-01T10:00') })
  localStorage.clear()
  scope = effectScope()
  ;({ sessions, questions } = holdRequests())
})

afterEach(() => {
  scope.stop()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

/**
 * Runs the composable inside the scope and waits for its first requests to go out. Merging the
 * three parts into one `reactive` object unwraps their refs, so a test reads `timeline.phase`
 * without `.value`, while `timeline.query` stays the same reactive record that the search uses. A
 * change to it therefore reaches the running timeline.
 */
async function open(changes: Record<string, unknown> = {}, stepNum = 1) {
  const leg = prepareLeg(stepNum, search(changes) as unknown as SearchCondition, null)!
  const parts = scope.run(() => useTimeline({ stepNum, ...leg }))!
  await settled()
  return reactive({ ...parts.search, ...parts.results, ...parts.session })
}

type Timeline = Awaited<ReturnType<typeof open>>

/**
 * One full page at the page size of 15: `fifteen(100)` holds the flights 100 to 114.
 */
const fifteen = (from: number) => Array.from({ length: 15 }, (_, index) => flight(from + index))
const byPrice = [{ sortType: 'price', sortOrder: 'asc' as const, voyage: 0 }]

// Every request is answered in the second it appears, with a flight numbered 100 plus that second.
// The last one goes out at 60, hence the price 160. The loop runs on to 90 to show that no further
// request follows.
it('asks at once and eight times within the next minute', async () => {
  const timeline = await open()
  const times = [0, 3, 8, 15, 23, 30, 40, 50, 60]
  const asked: number[] = []
  for (let second = 0; second <= 90; second++) {
    while (questions.length > asked.length) {
      asked.push(second)
      await questions[asked.length - 1]!.answer(results([flight(100 + second)]))
    }
    await seconds(1)
  }
  expect(asked).toEqual(times)
  expect(prices(timeline)).toEqual([160])
  expect(newest().body).toMatchObject({ sessionId: 'session-1', pageNumber: 1, pageSize: 15, voyage: 0 })
})

it('searches for what the host has stored, which can be less than our own record', async () => {
  await open({
    tripType: 'RT',
    sorters: undefined,
    filters: undefined,
    pageNumber: undefined,
    pageSize: undefined,
  })
  expect(newest().body).toMatchObject({ filters: [], pageNumber: 1, pageSize: 15 })
})

// The stored `guid` is JSON, so `"me"` has to lose its quotes on the way into the header. It is
// absent when the first session is requested and present for the second, which the return to the
// page brings about.
it('tells the gateway who searches, as far as it is known', async () => {
  await open({ entrance: 'wise' })
  expect(sessions[0]).toMatchObject({ Entrance: 'wise', Language: 'ZH', timestamp: expect.any(String) })
  expect(sessions[0]).not.toHaveProperty('User-Id')

  localStorage.setItem('guid', '"me"')
  hostedPage().receive('notifyPop', undefined)
  await seconds(1)
  expect(sessions[1]).toMatchObject({ 'User-Id': 'me' })
})

// Each case changes the query while the first request is still open. The answer then belongs to an
// older question, so it must neither fill the list nor end the loading phase.
describe('an answer is dropped', () => {
  const changes: [string, (timeline: Timeline) => void][] = [
    ['sorting', ({ query }) => (query.sorters = byPrice)],
    ['filter', ({ query }) => query.filters.push({ key: 'stops', values: [0], voyage: 0 })],
    ['page size', ({ query }) => (query.pageSize = 30)],
    ['session', ({ query }) => (query.sessionId = 'another')],
    ['date', ({ query }) => (query.depDate = '2031-05-11')],
  ]
  it.each(changes)('when the %s has changed since', async (_, change) => {
    const timeline = await open()
    change(timeline)
    await newest().answer(results([flight(1)]))
    expect(timeline.phase).toBe('loading')
    expect(prices(timeline)).toEqual([])
  })

  // After eight seconds three requests are open, those of 0, 3 and 8 seconds. The first answer is
  // for the wrong day. The second arrives after the third and must not replace its newer row, so
  // the price stays 3.
  it('when it tells of another day, or a later one has come first', async () => {
    const timeline = await open()
    await seconds(8)
    const [first, second, third] = questions as [Question, Question, Question]
    await first.answer(results([flight(1, { date: '2031-05-11' })]))
    expect(prices(timeline)).toEqual([])
    await third.answer(results([flight(3)]))
    await second.answer(results([flight(2)]))
    expect(prices(timeline)).toEqual([3])
  })
})

describe('the loading cards', () => {
  // The waits add up to 3, 8, 15 and 23 seconds, the moments of the next requests, so each round
  // answers a fresh one. The later loop walks the live array and thus also answers requests that
  // are added while it awaits. Only when all of them have brought nothing does the phase turn to
  // `empty`.
  it('stay while something is to come, and not longer', async () => {
    const timeline = await open()
    const phases: string[] = []
    for (const time of [3, 5, 7, 8]) {
      await newest().answer(STILL_SEARCHING)
      phases.push(timeline.phase)
      await seconds(time)
    }
    expect(phases).toEqual(['loading', 'loading', 'loading', 'loading'])
    await newest().answer(results([flight(1)]))
    await seconds(60)

    timeline.pollingData()
    expect(timeline.phase).toBe('loading')
    for (const question of questions) await question.answer(STILL_SEARCHING)
    expect(timeline.phase).toBe('empty')
  })

  // The limit is 15 seconds inside the mainland and 30 otherwise, also for the second leg. The
  // checks stand a tenth of a second on either side, at 14.9 and 15.1 for the first case. The
  // unchanged number of requests a minute later shows that polling has ended too.
  it.each([
    ['mainland', { arrCity: SHANGHAI, isDomesticCabinType: 1 }, 15, 1],
    ['other', {}, 30, 1],
    ['return', { tripType: 'RT', returnDate: '2031-05-12' }, 30, 2],
  ])('end without any answer for %s flights, and with them the search', async (_, changes, limit, step) => {
    const timeline = await open(changes, step)
    await seconds(limit - 0.1)
    expect(timeline.phase).toBe('loading')
    await seconds(0.2)
    expect(timeline.phase).toBe('empty')
    const { length } = questions
    await seconds(60)
    expect(questions).toHaveLength(length)
  })

  // Rows that are already listed survive an expired session, with the notice beside them. After
  // `reloadData` they belong to the earlier session, so when `session-2` expires before bringing
  // any rows, the list is empty instead of showing the old ones.
  it('give way to the notice when the session expires during a change', async () => {
    const timeline = await open()
    await newest().answer(results([flight(1)]))
    timeline.query.sorters = byPrice
    timeline.pollingData()
    await settled()
    await newest().answer(SESSION_EXPIRED)
    expect([timeline.phase, timeline.isExpired, prices(timeline)]).toEqual(['listed', true, [1]])

    timeline.reloadData()
    await settled()
    expect(timeline).toMatchObject({ phase: 'loading', isExpired: false })
    expect(newest().body.sessionId).toBe('session-2')
    await newest().answer(SESSION_EXPIRED)
    expect(timeline.phase, 'the rows of an earlier session stay away').toBe('empty')
  })

  it('end when there is no session', async () => {
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('network')))
    const timeline = await open()
    expect(timeline.phase).toBe('empty')
  })
})

// An empty answer does not end the polling. The request at 3 seconds fails, and the one at 8
// seconds still brings the list back.
it('says when a filter has no match, and shows the flights again that a later answer brings', async () => {
  const timeline = await open()
  await newest().answer(results([], { depEarliestTime: null }))
  expect(timeline.phase).toBe('empty')
  await seconds(3)
  await newest().fail()
  await seconds(5)
  await newest().answer(results([flight(1)]))
  expect(timeline.phase).toBe('listed')
})

it('names an unknown currency as the reason until an answer comes', async () => {
  const timeline = await open()
  await newest().answer({ resultCode: 411 })
  expect(timeline).toMatchObject({ phase: 'empty', errType: 'currencyErr' })
  await seconds(3)
  await newest().answer(results([flight(1)]))
  expect(timeline).toMatchObject({ phase: 'listed', errType: '' })
})

describe('further rows', () => {
  // Leaves the timeline with 15 of 40 rows listed and the request for page 2 open, so `newest()`
  // is that request right afterwards.
  async function openLong() {
    const timeline = await open()
    await newest().answer(results(fifteen(100), { totalCount: 40 }))
    timeline.loadMore()
    await settled()
    return timeline
  }

  // The poll at 3 seconds covers both pages as one page of 30, but its answer is not shown while
  // page 2 is open. Flight 114 is already listed when page 2 repeats it, so only 115 is added and
  // 16 rows remain.
  it('follow the listed ones, which wait for them', async () => {
    const timeline = await openLong()
    const further = newest()
    expect(further.body).toMatchObject({ pageNumber: 2, pageSize: 15 })
    await seconds(3)
    expect(newest().body).toMatchObject({ pageNumber: 1, pageSize: 30 })
    await newest().answer(results([flight(1)]))
    expect(prices(timeline)).toHaveLength(15)

    // One flight has slipped to the next page meanwhile.
    await further.answer(results([flight(114), flight(115)], { totalCount: 40 }))
    expect(prices(timeline)).toEqual(
      [...fifteen(100), flight(115)].map((row) => row.cheapestPrices[0]!.price),
    )
  })

  // A pull is still under way when more rows are wanted, so no separate page 2 is requested. The
  // request that follows spans both pages at once.
  it('wait until a pull has brought the rows before them', async () => {
    const timeline = await open()
    await newest().answer(results(fifteen(100), { totalCount: 40 }))
    timeline.refresh()
    timeline.loadMore()
    await seconds(1.5)
    expect(newest().body).toMatchObject({ pageNumber: 1, pageSize: 30 })
  })

  it('keep the list when none come', async () => {
    const timeline = await openLong()
    await newest().answer(results([], { totalCount: 40 }))
    expect(timeline).toMatchObject({ phase: 'listed', isLoadingMore: false, resultsCount: 40 })
    await newest().fail()
    expect([timeline.phase, prices(timeline).length]).toEqual(['listed', 15])
  })

  // A changed total means that the pages have shifted. With one new flight in front, 114 slides to
  // page 2 and appears twice; with one gone, 115 slides to page 1 and would be missed. With
  // fifteen new ones, page 2 repeats the whole first page. In each case the 30 rows are requested
  // again from the start, and that answer decides the list.
  it.each([
    ['fifteen cheaper flights have come', fifteen(100), 55, [...fifteen(50), ...fifteen(100)]],
    ['one has come', fifteen(114), 41, [flight(99), ...fifteen(100), ...fifteen(115).slice(0, -1)]],
    ['one has gone', fifteen(116), 39, [...fifteen(101), ...fifteen(116)]],
  ])('leave none out when %s since the page before', async (_, secondPage, totalCount, bothPages) => {
    const timeline = await openLong()
    await newest().answer(results(secondPage, { totalCount }))
    expect(timeline.resultsCount).toBe(totalCount)
    expect(newest().body).toMatchObject({ pageNumber: 1, pageSize: 30 })
    await newest().answer(results(bothPages, { totalCount }))
    expect(timeline.flightLists.map(({ id }) => id)).toEqual(bothPages.map(({ id }) => id))
  })

  // The held back flights still count as page 2. Once they are shown there are 30 rows, and the
  // next request is for page 3 rather than page 2 again.
  it('go on behind a page whose flights are all held back', async () => {
    const timeline = await openLong()
    await newest().answer(results([], { hiddenFlightList: fifteen(115), totalCount: 40 }))
    timeline.showHiddenFlightList()
    void timeline.loadMore()
    await settled()
    expect(questions.map(({ body }) => body.pageNumber)).toEqual([1, 2, 3])
    expect([prices(timeline).length, timeline.resultsCount]).toEqual([30, 40])
  })

  // Two flights fit on one page, so there is no page 2 to ask for although one row is missing.
  // Page 1 is requested again, and the second call adds no request while the first is open.
  it('are asked for as a whole when no page is left and some are still missing', async () => {
    const timeline = await open()
    await newest().answer(results([flight(1)], { totalCount: 2 }))
    void timeline.loadMore()
    void timeline.loadMore()
    await settled()
    expect(questions.slice(1)).toMatchObject([{ body: { pageNumber: 1, pageSize: 15 } }])
  })

  // An unsuccessful page must not count as loaded: the next call asks for page 2 again, not page
  // 3.
  it.each<[string, (question: Question) => Promise<unknown>]>([
    ['fail', (question) => question.fail()],
    ['are still searched for', (question) => question.answer(STILL_SEARCHING)],
  ])('can be asked for again when they %s', async (_, end) => {
    const timeline = await openLong()
    await end(newest())
    expect(timeline).toMatchObject({ phase: 'listed', isLoadingMore: false })
    timeline.loadMore()
    await settled()
    expect(newest().body).toMatchObject({ pageNumber: 2, pageSize: 15 })
  })

  // The open request for page 2 belongs to the old day. It neither holds up the list of the new
  // day nor adds its rows when it is answered last.
  it('block no other list, and come too late for it', async () => {
    const timeline = await openLong()
    const further = newest()
    timeline.updateDate('2031-05-11')
    await seconds(1)
    await newest().answer(results([flight(7, { date: '2031-05-11' })]))
    await further.answer(results(fifteen(200)))
    expect(prices(timeline)).toEqual([7])
  })
})

// The refresh is still running when the day changes. Only the new day's request may follow, so
// `session-2` appears once and the refreshing mark is cleared.
it('gives up bringing the rows up to date when another day is chosen', async () => {
  const timeline = await open()
  await newest().answer(results([flight(1)], { totalCount: 40 }))
  timeline.refresh()
  await seconds(1)
  timeline.updateDate('2031-05-11')
  await seconds(2)
  expect(questions.map(({ body }) => body.sessionId)).toEqual(['session-1', 'session-2'])
  expect(timeline.refreshing).toBe(false)
})

it('takes a login that has expired for a failure', async () => {
  const timeline = await open()
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({}, { status: 401 })))
  await seconds(3)
  expect(timeline.phase).toBe('empty')
})

// The button follows the newest answer alone, so it goes away when that one holds nothing back.
// Once the hidden flights have been asked for, those of later answers are listed directly: 7
// appears beside 2 without another tap.
it('holds back what the newest answer holds back, until someone asks for it', async () => {
  const timeline = await open()
  const answers = [[flight(9)], [], [flight(8)]]
  const offered: boolean[] = []
  for (const hiddenFlightList of answers) {
    await newest().answer(results([flight(1)], { hiddenFlightList }))
    offered.push(timeline.showMoreBtn)
    await seconds(8)
  }
  expect(offered).toEqual([true, false, true])

  timeline.showHiddenFlightList()
  expect(prices(timeline)).toEqual([1, 8])
  await newest().answer(results([flight(2)], { hiddenFlightList: [flight(7)] }))
  expect([prices(timeline), timeline.showMoreBtn]).toEqual([[2, 7], false])
})

describe('back from another page', () => {
  /** The host tells of one return in several ways. */
  async function comeBack() {
    hostedPage().receive('notifyPop', undefined)
    hostedPage().receive('notifyPop', undefined)
    await seconds(0.5)
  }

  // Being visible again is enough to go on. When the host also sends `notifyPop`, both signals
  // count as one return, so there are two sessions in total and not three.
  it.each([true, false])('the list goes on once, whether the host tells of it or not: %s', async (isTold) => {
    await open()
    await seconds(1)
    hostedPage().disappear()
    await seconds(5)
    hostedPage().appear()
    if (isTold) hostedPage().receive('notifyPop', undefined)
    await seconds(2)
    expect(sessions).toHaveLength(2)
  })

  // A session lasts 900 seconds. After 600 away it has 300 left and is kept; after 1000 it has run
  // out, so the next one takes over with a full 900. Both cases request a session, and the rows
  // stay listed meanwhile.
  it.each([
    [600, 'session-1', 300],
    [1000, 'session-2', 900],
  ])('after %s seconds the list goes on with %s for %s more', async (away, session, rest) => {
    const timeline = await open()
    await newest().answer(results([flight(1)]))
    timeline.clearSetTimeoutCache()
    timeline.clearTimeCheck()
    await seconds(away)
    const { length } = questions
    await comeBack()
    expect(sessions).toHaveLength(2)
    expect(questions).toHaveLength(length + 1)
    expect(newest().body.sessionId).toBe(session)
    expect(timeline).toMatchObject({ phase: 'listed', showSessionReload: false })
    await seconds(rest)
    expect(timeline.showSessionReload).toBe(true)
  })

  // Closing the picker also looks like a return to the page. That return is ignored, even when the
  // host repeats it, but the mark must not outlast it: a second later the next return starts a new
  // session.
  it.each([
    ['that says nothing', comeBack],
    ['that answers', async (timeline: Timeline) => timeline.datePickerClosed()],
  ])('from a date picker %s nothing begins anew, from the next page it does', async (_, close) => {
    const timeline = await open()
    timeline.datePicker()
    await close(timeline)
    await comeBack()
    expect(sessions).toHaveLength(1)
    await seconds(1)
    await comeBack()
    expect(sessions).toHaveLength(2)
  })
})
