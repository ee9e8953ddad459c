import { readonly, ref } from 'vue'
import { useTimer, useTimers } from './timers'

/** A schedule of polls. The seconds count from its start, not from each other; a poll at 0 goes out at once. */
export function usePolls(seconds: readonly number[]) {
  const timers = useTimers()

  /** Ends the schedule that is running. `poll` gets its place in the schedule. */
  function start(poll: (index: number) => unknown) {
    timers.stop()
    seconds.forEach((second, index) => second > 0 && timers.start(second * 1000, () => poll(index)))
    if (seconds[0] === 0) poll(0)
  }

  return { start, stop: timers.stop, isRunning: timers.isRunning }
}

/** The time for which a search session or a price is good. */
export function useLifetime(seconds: number, ended?: () => void) {
  const timer = useTimer()
  const isOver = ref(false)
  /** In milliseconds of the clock; 0 before the first start. */
  const beganAt = ref(0)

  /** In whole seconds. */
  const age = () => Math.floor((Date.now() - beganAt.value) / 1000)

  function stop() {
    timer.stop()
    isOver.value = false
  }

  /** Watches what is left of the time, also after a stop. */
  function resume() {
    stop()
    timer.start(Math.max(0, seconds - age()) * 1000, () => {
      isOver.value = true
      ended?.()
    })
  }

  function start(since = Date.now()) {
    beganAt.value = since
    resume()
  }

  return {
    isOver: readonly(isOver),
    beganAt: readonly(beganAt),
    age,
    hasTimeLeft: () => age() < seconds,
    start,
    resume,
    stop,
  }
}
