// @vitest-environment happy-dom
import type { PageInstance } from '@engine/bridge'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { useResendCountdown } from './use-resend-countdown'

/** The host reaches the page through what its engine attaches at the start. */
const host = vi.hoisted(() => {
  const bridge = {
    page: undefined as PageInstance | undefined,
    attach: (_: Window, page: PageInstance) => void (bridge.page = page),
    method: () => undefined,
  }
  return Object.assign(window, { hostBridge: bridge }).hostBridge
})

const otherPages = vi.hoisted(() => ({ post: (_message: string) => {} }))

vi.mock('@engine/channel', () => ({
  // Keeps the page's listener, so that a test can speak as another page by calling `post`.
  openChannel(_name: string, listener: typeof otherPages.post) {
    otherPages.post = listener
    return { close: () => {} }
  },
}))

let scope: EffectScope
let countdown: ReturnType<typeof useResendCountdown>

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)
/**
 * Moves the clock without firing a timer, as when the app is suspended; `seconds` moves both.
 */
const rest = (count: number) => vi.setSystemTime(Date.now() + count * 1000)
const tell = (event: string) => host.page!.receive(event, undefined)
const state = () => [countdown.canGetCode.value, countdown.wait.value]

beforeEach(async () => {
  vi.useFakeTimers()
  scope = effectScope()
  countdown = scope.run(() => useResendCountdown({ inBackground: true, underPages: true }))!
  countdown.hold()
  countdown.start()
  // No time passes, but pending promises settle, so each test begins with a running countdown at
  // 60.
  await seconds(0)
})

afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

it('lets a further code be asked for after 61 seconds', async () => {
  expect(state()).toEqual([false, 60])
  await seconds(60)
  // Zero is still a waiting second. The one after it frees the button and sets the number back to
  // 60 for the next round.
  expect(state()).toEqual([false, 0])
  await seconds(1)
  expect(state()).toEqual([true, 60])
  expect(vi.getTimerCount()).toBe(0)
})

it('catches up with the time in another app', async () => {
  await seconds(20)
  tell('iosAppViewDisappear')
  rest(10.4)
  tell('AppWillEnterForeground')
  expect(state()).toEqual([false, 27])
  tell('iosAppViewDisappear')
  rest(25)
  tell('AppWillEnterForeground')
  expect(state()).toEqual([true, 60])

  // A return without a departure before it changes nothing.
  tell('AppWillEnterForeground')
  expect(state()).toEqual([true, 60])
})

it('catches up with the time under another page', async () => {
  await seconds(30)
  otherPages.post('summary-disappear')
  rest(9)
  otherPages.post('summary-appear')
  expect(state()).toEqual([false, 21])
  otherPages.post('summary-disappear')
  rest(70)
  otherPages.post('summary-appear')
  // 70 seconds are more than the 21 that were left, yet the number stops at 0 and the next tick
  // frees the button.
  expect(state()).toEqual([false, 0])
  await seconds(1)
  expect(state()).toEqual([true, 60])
})

it('ends with its panel, also when the code comes later', async () => {
  scope.stop()
  // Stands for an answer that arrives after the panel has gone: starting must leave no timer
  // behind, as nothing would stop it any more.
  countdown.start()
  await seconds(0)
  expect(vi.getTimerCount()).toBe(0)
})
