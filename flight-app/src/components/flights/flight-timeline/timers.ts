/*
 * Keeps pending timeouts in a plain set and mirrors its size in a ref, which is what makes
 * `isRunning` reactive.
 */
import { onScopeDispose, shallowRef } from 'vue'

/** Timers that end together, at the latest with the calling component. */
export function useTimers() {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  const count = shallowRef(0)

  function start(milliseconds: number, task: () => void) {
    const timer = setTimeout(() => {
      // Leaves the set before the task runs, so a last task that starts another timer keeps the
      // count at 1.
      timers.delete(timer)
      task()
      count.value = timers.size
    }, milliseconds)
    timers.add(timer)
    count.value = timers.size
  }

  function stop() {
    timers.forEach(clearTimeout)
    timers.clear()
    count.value = 0
  }
  onScopeDispose(stop)

  return { start, stop, isRunning: () => count.value > 0 }
}
