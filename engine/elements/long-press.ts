import { watch } from 'vue'
import { elementOf, type Target } from '../dom'

const LONG_PRESS_MS = 500
/** A finger never rests quite still. */
const SLOP = 20

/** Calls back when a finger or the mouse rests on an element; letting go is then no press any more. */
export function useLongPress(target: () => Target, listener: (event: PointerEvent) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let start: PointerEvent | undefined
  let wasLong = false

  function press(event: PointerEvent) {
    release()
    wasLong = false
    if (event.button !== 0) return
    start = event
    timer = setTimeout(() => {
      wasLong = true
      listener(event)
    }, LONG_PRESS_MS)
  }

  function move({ clientX, clientY }: PointerEvent) {
    if (start && Math.hypot(clientX - start.clientX, clientY - start.clientY) > SLOP) release()
  }

  const release = () => clearTimeout(timer)

  function swallow(event: MouseEvent) {
    // A key presses without the pointer, and without a count of clicks.
    if (wasLong && event.detail > 0) event.stopImmediatePropagation()
    wasLong = false
  }

  watch(
    () => elementOf(target()),
    (element, _, onCleanup) => {
      if (!element) return
      const events = new AbortController()
      const { signal } = events
      element.addEventListener('pointerdown', press, { signal })
      element.addEventListener('pointermove', move, { signal })
      for (const name of ['pointerup', 'pointercancel', 'pointerleave'] as const)
        element.addEventListener(name, release, { signal })
      element.addEventListener('click', swallow, { capture: true, signal })
      // Some browsers open a menu of their own for a finger that rests.
      element.addEventListener('contextmenu', (event) => event.preventDefault(), { signal })
      onCleanup(() => {
        events.abort()
        release()
      })
    },
    { flush: 'post', immediate: true },
  )
}
