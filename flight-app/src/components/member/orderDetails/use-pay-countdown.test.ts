import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePayCountdown } from './use-pay-countdown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

function count(seconds: number) {
  const expired = vi.fn()
  const left = effectScope().run(() => usePayCountdown(seconds, expired))!
  return function after(milliseconds: number) {
    vi.advanceTimersByTime(milliseconds)
    return [left.value, expired.mock.calls.length]
  }
}

it('reaches zero in time, and asks for the order once, a second later', () => {
  const after = count(597)
  expect([0, 1000, 596_000, 1000, 60_000].map(after)).toEqual([
    [597, 0],
    [596, 0],
    [0, 0],
    [0, 1],
    [0, 1],
  ])
})

it('counts the time in which the page rested', () => {
  const after = count(597)
  vi.setSystemTime(Date.now() + 300_000)
  expect(after(1000)).toEqual([296, 0])
})

it.each([0, -5, NaN])('does not start from %d', (seconds) => {
  expect(count(seconds)(5000)).toEqual([0, 0])
})
