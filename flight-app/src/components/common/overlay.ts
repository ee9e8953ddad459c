import { hostModule } from '@engine/host-module'
import { ref, watch } from 'vue'

export const letSwipeBack = (isAllowed: boolean) => hostModule('nativeModule').enableSwipeBack?.(isAllowed)

/** The back gesture rests while a notice or a box is shown; one that begins shown says nothing to the host. */
export function useSwipeBackPause(show: () => boolean) {
  watch(show, (isShown) => letSwipeBack(!isShown))
}

// Above everything that a screen stacks by itself.
let highest = 100

/** The stacking level of an overlay: whatever was shown last lies on top. */
export function useLayer(show: () => boolean) {
  const zIndex = ref(highest)
  watch(show, (isShown) => isShown && (zIndex.value = ++highest), { immediate: true })
  return zIndex
}

/** Takes the keyboard and the screen reader into a box that has just been drawn. */
export const focusBox = ({ el }: { el: unknown }) => (el as HTMLElement).focus({ preventScroll: true })
