import { onScopeDispose, shallowRef } from 'vue'

/** Timers that end together, at the latest with their owner; after that none starts any more. */
export function useTimers() {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  const count = shallowRef(0)
  let isOwnerGone = false

  function keep(timer: ReturnType<typeof setTimeout>) {
    timers.add(timer)
    count.value = timers.size
  }

  /** Without a task it is a pause, of which `isRunning` tells. */
  function start(milliseconds: number, task?: () => void) {
    if (isOwnerGone) return
    const timer = setTimeout(() => {
      timers.delete(timer)
      task?.()
      count.value = timers.size
    }, milliseconds)
    keep(timer)
  }

  function repeat(milliseconds: number, task: () => void) {
    if (!isOwnerGone) keep(setInterval(task, milliseconds))
  }

  function stop() {
    timers.forEach(clearTimeout)
    timers.clear()
    count.value = 0
  }

  onScopeDispose(() => {
    isOwnerGone = true
    stop()
  })

  return { start, repeat, stop, isRunning: () => count.value > 0 }
}

export type Timers = ReturnType<typeof useTimers>

/** One timer: a new start takes the place of the one that is running. */
export function useTimer(): Timers {
  const timers = useTimers()
  function anew<Args extends unknown[]>(begin: (...args: Args) => void) {
    return (...args: Args) => {
      timers.stop()
      begin(...args)
    }
  }
  return { ...timers, start: anew(timers.start), repeat: anew(timers.repeat) }
}
