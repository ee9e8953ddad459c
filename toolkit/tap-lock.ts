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

/** A page closes once: a second tap would close the page below as well. */
export function useLeaveOnce() {
  const isLeaving = ref(false)

  function leave(close: () => unknown) {
    if (isLeaving.value) return
    isLeaving.value = true
    close()
  }

  return { isLeaving: readonly(isLeaving), leave }
}
