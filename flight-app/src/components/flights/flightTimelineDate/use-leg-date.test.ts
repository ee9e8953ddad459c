// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import type { SearchCondition } from '@flight/services/localstorage'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { search } from '../../../../../tests/support/searches'
import { useLegDate } from './use-leg-date'

let scope: EffectScope
let changes: (string | string[])[]

beforeEach(() => {
  // The text has no zone, so this is local time, half an hour before midnight. Seen from here the
  // bookable days run from 2030-05-09 to 2031-05-08, one year on less a day.
  vi.useFakeTimers({ now: new Date('2030-05-09T23:30') })
  scope = effectScope()
  changes = []
})

afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

/**
 * Runs the composable inside the scope, as there is no component to own its effects. All legs
 * opened in one test report to the same `changes`.
 */
function openLeg(changed: Record<string, unknown> = {}, stepNum = 1) {
  const query = search({ depDate: '2030-05-10', ...changed }) as unknown as SearchCondition
  return scope.run(() => useLegDate({ query, stepNum }, (dates) => void changes.push(dates)))!
}

it('searches for the last day only when someone goes on quickly', () => {
  const { move } = openLeg()
  move(1)
  vi.advanceTimersByTime(199)
  move(1)
  // The second move came at 199 ms and started the pause of 200 anew, so it ends at 399. The clock
  // stands at 398 here, and the next millisecond brings the one search.
  vi.advanceTimersByTime(199)
  expect(changes).toEqual([])
  vi.advanceTimersByTime(1)
  expect(changes).toEqual(['2030-05-12'])
})

it('takes a step back that a pick has overtaken, also from the three that are allowed', () => {
  const { activeDate, cancelChange, move } = openLeg()
  move(1)
  cancelChange()
  vi.advanceTimersByTime(1000)
  expect([changes, activeDate.value]).toEqual([[], '2030-05-10'])
  // Cancelling has put the step count back to 0 along with the date. Had it stayed at 1, the third
  // of these taps would be refused and the date would end at 2030-05-12.
  for (let tap = 0; tap < 3; tap++) move(1)
  expect(activeDate.value).toBe('2030-05-13')
})

it('goes three days either way, and again from a day that was picked', async () => {
  const { activeDate, move, pick, tip } = openLeg({ depDate: '2030-06-10' })
  for (let tap = 0; tap < 4; tap++) move(1)
  expect([activeDate.value, tip.value]).toEqual(['2030-06-13', 'timeline_change_date_limit'])
  vi.advanceTimersByTime(1500)
  // The search went out after 200 ms with the third day, as the refused fourth tap did not touch
  // it. The tip went after 1500.
  expect([changes, tip.value]).toEqual([['2030-06-13'], ''])
  // The limit counts the distance, not the taps: one back leads from 3 to 2, so one forward is
  // allowed again.
  move(-1)
  move(1)
  expect(activeDate.value).toBe('2030-06-13')

  startHost({ 'nativeModule.datePicker': { selectDate: ['2030-07-01'] } })
  await pick()
  // The pick has set the count to 0, so three of the four taps count from 2030-07-01 and the last
  // one is refused.
  for (let tap = 0; tap < 4; tap++) move(-1)
  expect(activeDate.value).toBe('2030-06-28')
})

it('ends where nothing can be booked any more', () => {
  const { canPre, canNext, move } = openLeg()
  expect([canPre.value, canNext.value]).toEqual([true, true])
  move(-1)
  // The day before is now 2030-05-08, which lies before the first bookable day.
  expect([canPre.value, canNext.value]).toEqual([false, true])
  const last = openLeg({ depDate: '2031-05-08' })
  expect([last.canPre.value, last.canNext.value]).toEqual([true, false])
})

it('keeps the legs in their order and a day that was chosen just before', () => {
  const segments = ['2030-05-10', '2030-05-11'].map((date) => ({ depCity: '', arrCity: '', date }))
  const { activeDate, move, tip } = openLeg({ tripType: 'CT', segments })
  move(1)
  // The first tap reaches 2030-05-11, the day of the second leg, which is allowed. This one would
  // lead to 2030-05-12 and is refused before it can restart the pause, so the search for the 11th
  // still goes out.
  move(1)
  expect([activeDate.value, tip.value]).toEqual(['2030-05-11', 'date_later_2'])
  vi.advanceTimersByTime(200)
  expect(changes).toEqual(['2030-05-11'])

  const second = openLeg({ tripType: 'CT', segments }, 2)
  second.move(-1)
  second.move(-1)
  expect([second.activeDate.value, second.tip.value]).toEqual(['2030-05-10', 'date_earlier_1'])
})

describe('the date picker', () => {
  const dates = ['2030-06-01', '2030-06-04']

  it.each([
    ['a record', { selectDate: dates }],
    ['JSON text', JSON.stringify({ selectDate: dates })],
  ])('answers both days of a round trip as %s', async (_, answer) => {
    const calls = startHost({ 'nativeModule.datePicker': answer })
    const { activeDate, returnDate, pick } = openLeg({ tripType: 'RT', voyage: 0 })
    await pick()
    vi.advanceTimersByTime(200)
    expect([activeDate.value, returnDate.value]).toEqual(dates)
    // A pick waits out the same pause as a move, and both days arrive as one change.
    expect(changes).toEqual([dates])
    // The host is asked in JSON text that is built before it answers, hence the old departure day.
    expect(JSON.parse(calls[0]![1] as string)).toMatchObject({
      tripType: 'RT',
      depCity: { c: 'BJS', t: 'C' },
      depDate: '2030-05-10',
      voyage: 0,
    })
  })

  it.each([[{ selectDate: [] }], ['{"selectDate":[]}'], [''], [undefined]])(
    'changes nothing when it is closed with %j',
    async (answer) => {
      startHost({ 'nativeModule.datePicker': answer })
      const { activeDate, pick } = openLeg()
      await pick()
      // Long past the pause of 200 ms, so a change that had been started would show by now.
      vi.advanceTimersByTime(2000)
      expect([changes, activeDate.value]).toEqual([[], '2030-05-10'])
    },
  )
})
