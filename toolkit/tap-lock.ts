import { isPageVisible, onViewAppear } from '@engine/page'
import { readonly, ref } from 'vue'

/** A lock against a second tap: while one task runs, the others are ignored. It opens however the task ends. */
export function useTapLock() {
  const isLocked = ref(false)

  async function run<Result>(task: () => Result | Promise<Result>): Promise<Result | undefined> {
    if (isLocked.value) return undefined
    isLocked.value = true
    try {
      return await task()
    } finally {
      isLocked.value = false
    }
  }

  return { isLocked: readonly(isLocked), run }
}

/**
 * A page closes once: a second tap would close the page below as well. While another page covers it, it waits, since
 * it would close that one.
 */
export function useLeaveOnce() {
  const isLeaving = ref(false)
  let closeLater: (() => unknown) | undefined
  onViewAppear(() => closeLater?.())

  function leave(close: () => unknown) {
    if (isLeaving.value) return
    isLeaving.value = true
    if (isPageVisible()) close()
    else closeLater = close
  }

  return { isLeaving: readonly(isLeaving), leave }
}
