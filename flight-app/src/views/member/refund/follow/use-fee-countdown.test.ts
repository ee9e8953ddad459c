/*
 * Checks the text of the fee countdown and how often it asks for a refresh, on fake timers and
 * with a fresh countdown for each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useFeeCountdown } from './use-fee-countdown'

const refresh = vi.fn()
let countdown: ReturnType<typeof useFeeCountdown>

beforeEach(() => {
  vi.useFakeTimers()
  refresh.mockReset()
  countdown = effectScope().run(() => useFeeCountdown(refresh))!
})
afterEach(() => vi.useRealTimers())

// Part seconds are dropped, so 59,900 shows 59, and hours may pass 99. An unknown time leaves the
// placeholder.
it.each([
  [59_900, '00:00:59'],
  [3_661_000, '01:01:01'],
  [360_000_000, '100:00:00'],
  [0, '00:00:00'],
  [-5000, '00:00:00'],
  [undefined, '23:59:59'],
])('shows %s milliseconds as %s', (expired, text) => {
  countdown.countTime(expired)
  expect(countdown.count.value).toBe(text)
})

it.each([
  [3000, 1],
  [0, 0],
])('two answers with %d milliseconds left make it load %d times', (expired, loads) => {
  countdown.countTime(expired)
  countdown.countTime(expired)
  vi.advanceTimersByTime(60_000)
  expect(refresh).toHaveBeenCalledTimes(loads)
})

it('asks only once more while the gateway says that the time is over', () => {
  // The refresh brings the same overdue answer again, which would loop without the guard in
  // countTime.
  refresh.mockImplementation(() => countdown.countTime(-1))
  countdown.countTime(-1)
  countdown.countTime(-1)
  vi.advanceTimersByTime(60_000)
  expect(refresh).toHaveBeenCalledTimes(1)
})
