// @vitest-environment happy-dom
import { hostedPage } from '@engine/testing'
import type { SearchCondition } from '@flight/services/localstorage'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope, reactive, type EffectScope } from 'vue'
import { holdRequests, type Question } from '../../../../../../tests/support/held-requests'
import { combination, flight, search } from '../../../../../../tests/support/searches'
import { onReturn } from '../use-return'
import { readSubjects } from './subjects'
import { useAiPicks } from './use-ai-picks'
import { useSimilarFlights } from './use-similar-flights'

// Hoisted code runs before the imports of this module are loaded, so the host is there when they
// first look for it. That is also why the helper is imported dynamically.
await vi.hoisted(async () => (await import('@engine/testing')).startHost({}))

const query = search({ sessionId: 'running' }) as unknown as SearchCondition
let scope: EffectScope
let questions: Question[]

const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

/**
 * Composes inside the scope, so that `scope.stop` ends its effects. `reactive` unwraps the refs,
 * which lets tests read `list.phase` directly, and the pass of 0 lets pending promises settle, so
 * that the first request is out.
 */
async function open<Parts extends object>(compose: () => Parts) {
  const parts = reactive(scope.run(compose)!)
  await pass(0)
  return parts
}

beforeEach(() => {
  // Fake timers come first, as whatever is composed later has to start its timers on the fake
  // clock.
  vi.useFakeTimers()
  scope = effectScope()
  questions = holdRequests().questions
})

afterEach(() => {
  scope.stop()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

describe('the picks', () => {
  const openPicks = () => open(() => useAiPicks(query, 'A', () => ['S01_']))
  const answerWith = (lists: object) => ({ resultCode: 200, data: { symbol: '$', tripType: 'OW', ...lists } })
  const priced = (price: number) => answerWith({ flightInfos: [flight(price)] })

  // Empty lists are a result and count as listed. A one-way answer with only `packageFlights` is
  // empty at once, while missing data and refusals keep loading for the pause of one second.
  it.each([
    ['both lists empty', answerWith({ recFlightInfos: [], flightInfos: [] }), 'listed', 'listed'],
    ['only lists of another trip type', answerWith({ packageFlights: [combination(1)] }), 'empty', 'empty'],
    ['no data', { resultCode: 200 }, 'loading', 'empty'],
    ['a refusal', { resultCode: 500 }, 'loading', 'empty'],
  ])('of an answer with %s', async (_, answer, atOnce, aSecondLater) => {
    const list = await openPicks()
    await questions[0]!.answer(answer)
    expect(list.phase).toBe(atOnce)
    await pass(1000)
    expect(list.phase).toBe(aSecondLater)
  })

  // The second request is answered with 200 before the first brings 100, which is too late to
  // count. The third fails, and after its full second of pause the flight for 200 is listed again.
  it('are those of the newest request, and come back after a failure', async () => {
    const list = await openPicks()
    void list.getFlights()
    await pass(0)
    await questions[1]!.answer(priced(200))
    await questions[0]!.answer(priced(100))
    void list.getFlights()
    await pass(0)
    await questions[2]!.fail()
    await pass(999)
    expect(list.phase).toBe('loading')
    await pass(1)
    expect(list).toMatchObject({
      phase: 'listed',
      picks: { symbol: '$', others: [{ fuk: flight(200).fuk }] },
    })
  })

  // The reload has to stop the pause of the failed request. Otherwise that pause would end the
  // loading after one second, though the second request is still open.
  it('keep loading when an earlier failure has had its pause', async () => {
    const list = await openPicks()
    await questions[0]!.fail()
    list.reload()
    await pass(2000)
    expect(list.phase).toBe('loading')
  })

  // The lifetime is started once, when the list is set up. A reload clears the mark without
  // starting it again, so an hour later the list is still not expired; the two questions are the
  // first request and the reload.
  it('expire once, after a quarter of an hour', async () => {
    const list = await openPicks()
    await pass(15 * 60_000 - 1)
    expect(list.isExpired).toBe(false)
    await pass(1)
    expect(list.isExpired).toBe(true)
    list.reload()
    await pass(60 * 60_000)
    expect([list.isExpired, questions.length]).toEqual([false, 2])
  })
})

describe('the similar flights', () => {
  const found = (tripType: string, result?: object) => ({
    resultCode: 200,
    tripType,
    results: result ? [result] : [],
  })

  // A round trip is read from `packageFlights` alone, so single flights leave it empty. Code 230
  // means expired and 500 failed; any other refusal, such as 503, looks like an empty result.
  it.each([
    [found('OW', { flightInfos: [flight(1)], packageFlights: [] }), 'listed'],
    [found('RT', { flightInfos: [], packageFlights: [combination(1)] }), 'listed'],
    [found('RT', { flightInfos: [flight(1)], packageFlights: [] }), 'empty'],
    [found('OW'), 'empty'],
    [{ resultCode: 230 }, 'expired'],
    [{ resultCode: 500 }, 'failed'],
    [{ resultCode: 503 }, 'empty'],
  ])('of answer %# show a pause after it', async (answer, phase) => {
    const list = await open(() => useSimilarFlights(query, { sessionId: 'of-host', fsk: 'FSK' }))
    expect(questions).toMatchObject([
      {
        body: { sessionId: 'of-host', fskList: ['FSK'] },
        headers: { 'Session-Id': 'of-host', 'User-Id': '' },
      },
    ])
    // The pause runs from the answer, not from the question: 1499 milliseconds later the list
    // still loads, and one more shows the finding.
    await questions[0]!.answer(answer)
    await pass(1499)
    expect(list.finding.phase).toBe('loading')
    await pass(1)
    expect(list.finding.phase).toBe(phase)
  })

  // Without a session and a flight there is no pause either: the phase is empty right after
  // opening.
  it('of no flight are not asked for', async () => {
    const list = await open(() => useSimilarFlights(query, {}))
    expect([list.finding.phase, questions]).toEqual(['empty', []])
  })
})

// `appear` and `notifyPop` after one leaving are the same return in either order, even five
// seconds apart. Without a leaving, each `notifyPop` counts for itself.
it.each([
  [['leave', 'appear', 'notifyPop'], 1],
  [['leave', 'notifyPop', 'appear'], 1],
  [['leave', 'appear', 'leave', 'appear'], 2],
  [['leave', 'appear', 'notifyPop', 'leave', 'appear', 'notifyPop'], 2],
  [['notifyPop', 'notifyPop'], 2],
  [['leave', 'appear', 'a while', 'notifyPop'], 1],
])('the signals %j are %i returns', async (signals, returns) => {
  const returned = vi.fn()
  scope.run(() => onReturn(returned))
  await pass(0)
  for (const signal of signals) {
    if (signal === 'leave') hostedPage().disappear()
    else if (signal === 'appear') hostedPage().appear()
    else if (signal === 'notifyPop') hostedPage().receive(signal, undefined)
    else await pass(5000)
  }
  expect(returned).toHaveBeenCalledTimes(returns)
})

// One bad entry costs only itself: null and the entry without an id are dropped, and the sound one
// stays. JSON that is no list, or is broken, gives no subjects.
it.each([
  [
    '[{"id":"S01_","name":"Nonstop"},null,{"name":"No id"}]',
    [{ id: 'S01_', name: 'Nonstop', active: false }],
  ],
  ['{"id":"S01_"}', []],
  ['[{', []],
])('the subjects of %s', (text, subjects) => {
  expect(readSubjects(text)).toEqual(subjects)
})
