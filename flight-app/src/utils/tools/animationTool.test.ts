// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { fadeIn, moveXShake, shake, transition } from './animationTool'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const element = () => document.body.appendChild(document.createElement('div'))

/** The places that an element passes, and how long it takes. */
async function watch(box: HTMLElement, run: Promise<void>) {
  // The run has already begun when it gets here. A place is noted when it differs from the last
  // one, looked up every 10 ms of fake time, so a step shorter than that could be missed.
  const places: string[] = []
  const start = Date.now()
  let end = 0
  void run.then(() => (end = Date.now()))
  // Date.now is faked too and never 0 here, so 0 can stand for a run that is still going.
  while (!end) {
    if (places.at(-1) !== box.style.transform) places.push(box.style.transform)
    await vi.advanceTimersByTimeAsync(10)
  }
  // Cutting off "translateX(" leaves "-10px)", from which parseInt reads -10.
  return { places: places.map((place) => parseInt(place.slice('translateX('.length))), duration: end - start }
}

it.each([
  ['l', [105, 100]],
  ['r', [95, 100]],
])('moves towards "%s" by way of a point beside the target', async (direction, places) => {
  const box = element()
  expect((await watch(box, moveXShake(box, 100, direction))).places).toEqual(places)
})

it('shakes for 600 ms and leaves the element in its place', async () => {
  const box = element()
  // Six steps of 100 ms make the 600; the upper limit leaves room for the final reset.
  const { places, duration } = await watch(box, shake(box))
  expect(places).toEqual([-10, 10, -10, 10, -10, 10, 0])
  expect(duration).toBeGreaterThanOrEqual(600)
  expect(duration).toBeLessThan(650)
})

it('ends at the extra styles', async () => {
  const box = element()
  // The given opacity replaces the 1 that fadeIn would end at.
  const run = fadeIn(box, { opacity: 0.5 })
  await vi.runAllTimersAsync()
  await run
  expect(box.style.opacity).toBe('0.5')
})

it('is done at once without an element', async () => {
  await transition(undefined, { styles: { opacity: 0 } })
  expect(vi.getTimerCount()).toBe(0)
})
