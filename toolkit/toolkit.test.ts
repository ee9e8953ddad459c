// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { askHost } from './ask-host'
import { useBackKey } from './back-key'
import { useNewest } from './newest'
import { useLifetime, usePolls } from './polls'
import { useSheet } from './sheet'
import { useTapLock } from './tap-lock'
import { useTimers } from './timers'
import { useToast } from './toast'

/**
 * A new scope for each test, whose stop plays the end of the component that owns the timers and
 * requests.
 */
let owner: EffectScope
const owned = <Result>(create: () => Result) => owner.run(create)!
const pass = (seconds: number) => vi.advanceTimersByTime(seconds * 1000)

beforeEach(() => {
  // Fakes `Date` too, so `pass` also ages a lifetime, which reads `Date.now()`.
  vi.useFakeTimers()
  owner = effectScope()
})
afterEach(() => vi.useRealTimers())

it('ends timers with their owner, also one that a late answer would start', () => {
  const timers = owned(useTimers)
  const task = vi.fn()
  timers.repeat(1000, task)
  timers.start(5000, task)
  pass(2)
  owner.stop()
  timers.start(1000, task)
  pass(10)
  // Both calls come from the repeating timer, at 1 and 2 seconds. The one due at 5 was cleared,
  // and the late start did nothing.
  expect(task).toHaveBeenCalledTimes(2)
})

it('lets only the newest request count, with the work that joined it', () => {
  const requests = owned(useNewest)
  // The order of the entries matters: `join` takes the number of the request begun just before it,
  // so the second `begin` outdates the first two together.
  const [first, itsPage, second, nextPage] = [
    requests.begin(),
    requests.join(),
    requests.begin(),
    requests.join(),
  ]
  expect([first(), itsPage(), second(), nextPage()]).toEqual([false, false, true, true])
  owner.stop()
  expect(second()).toBe(false)
})

it('ignores a second tap, and takes the next one after a failure', async () => {
  // Works without an owner, since the lock registers nothing that has to end.
  const { run } = useTapLock()
  const failing = run(() => Promise.reject(new Error('refused')))
  // The first task has locked synchronously, so this one never runs and gives `undefined`.
  const second = run(() => 'sent')
  await expect(failing).rejects.toThrow('refused')
  expect([await second, await run(() => 'sent')]).toEqual([undefined, 'sent'])
})

it('gives a toast that follows another one its whole time', () => {
  const { toast, showToast } = owned(() => useToast(2000))
  showToast('first')
  pass(1.5)
  showToast('second')
  pass(1.5)
  // At 3 seconds the first toast's timer, due at 2, would have hidden this one. The second runs
  // from 1.5 to 3.5.
  expect(toast).toEqual({ show: true, content: 'second' })
  pass(0.5)
  expect(toast.show).toBe(false)
})

it('closes one named layer at a time before it leaves', () => {
  const [dialog, sheet, leave] = [useSheet(), useSheet(), vi.fn()]
  const goBack = owned(() => useBackKey(leave, [dialog, sheet]))
  sheet.open()
  dialog.open()
  goBack()
  expect([dialog.isOpen, sheet.isOpen]).toEqual([false, true])
  goBack()
  // The second press was used up by the sheet; only a press with both closed leaves.
  expect(leave).not.toHaveBeenCalled()
  goBack()
  expect(leave).toHaveBeenCalledOnce()
})

it('answers for a host that lacks the method', async () => {
  startHost({ 'nativeModule.getStorageItem': (key: string) => `under ${key}` })
  expect(await askHost('nativeModule', 'getStorageItem', 'rules')).toBe('under rules')
  expect(await askHost('langModule', 'getLang')).toBeUndefined()
})

it('runs one schedule of polls at a time, counted from its start', () => {
  const polls = owned(() => usePolls([0, 3, 8]))
  const sent: string[] = []
  polls.start((index) => sent.push(`old ${index}`))
  pass(4)
  polls.start((index) => sent.push(`new ${index}`))
  pass(8)
  // The old poll due at 8 seconds was stopped at 4. The new schedule counts from there, so its
  // polls go out at 4, 7 and 12.
  expect(sent).toEqual(['old 0', 'old 1', 'new 0', 'new 1', 'new 2'])
  expect(polls.isRunning()).toBe(false)
})

it('counts a lifetime on while nobody watches it', () => {
  const lifetime = owned(() => useLifetime(900))
  lifetime.start()
  lifetime.stop()
  pass(600)
  // The stop has kept the starting time, so the timer gets the 300 seconds left of 900, not the
  // whole time again.
  lifetime.resume()
  pass(299)
  expect(lifetime.isOver.value).toBe(false)
  pass(1)
  expect(lifetime.isOver.value).toBe(true)
})
