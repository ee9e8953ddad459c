import { returnFocus } from '@engine/focus'
import { hostModule } from '@engine/host-module'
import { ref, watch, type WatchSource } from 'vue'

export const letSwipeBack = (isAllowed: boolean) => hostModule('nativeModule').enableSwipeBack?.(isAllowed)

let isSwipeBackKeptOff = false

/** For a page that asks before it closes: the end of a notice or a sheet does not give the gesture back. */
export function keepSwipeBackOff() {
  isSwipeBackKeptOff = true
  letSwipeBack(false)
}

export const resumeSwipeBack = () => letSwipeBack(!isSwipeBackKeptOff)

/** The back gesture rests while a notice or a box is shown; one that begins shown says nothing to the host. */
export function useSwipeBackPause(show: () => boolean) {
  watch(show, (isShown) => (isShown ? letSwipeBack(false) : resumeSwipeBack()))
}

// Above everything that a screen stacks by itself.
let highest = 100

/** The stacking level of an overlay: whatever was shown last lies on top. */
export function useLayer(show: () => boolean) {
  const zIndex = ref(highest)
  watch(show, (isShown) => isShown && (zIndex.value = ++highest), { immediate: true })
  return zIndex
}

const STOPS = 'a[href], button, input, textarea, iframe, [tabindex="0"]'

/** From its last stop the Tab key leads back to the first one, and the other way round. */
function stayInside(event: KeyboardEvent) {
  if (event.key !== 'Tab') return
  event.stopPropagation()
  const box = event.currentTarget as HTMLElement
  const stops = [...box.querySelectorAll<HTMLElement>(STOPS)].filter(
    (stop) => stop.getClientRects().length && !stop.closest('[inert], :disabled'),
  )
  const ends = event.shiftKey ? [box, stops[0]] : [stops.at(-1)]
  if (stops.length && !ends.includes(document.activeElement as HTMLElement)) return
  event.preventDefault()
  stops.at(event.shiftKey ? -1 : 0)?.focus()
}

/**
 * The keyboard and the screen reader stay in a box for as long as there is one; then the button that led here has
 * them again.
 */
export function useKeyboard(box: WatchSource<HTMLElement | null | undefined>) {
  watch(
    box,
    (element, _, onCleanup) => {
      if (!element) return
      const opener = document.activeElement
      element.focus({ preventScroll: true })
      element.addEventListener('keydown', stayInside)
      onCleanup(() => {
        element.removeEventListener('keydown', stayInside)
        const isFree = document.activeElement === document.body || element.contains(document.activeElement)
        if (isFree) returnFocus(opener)
      })
    },
    { flush: 'post', immediate: true },
  )
}
