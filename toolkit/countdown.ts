import { readonly, ref } from 'vue'
import { twoDigits } from './dates'
import { useTimer } from './timers'

const TICK = 500

/**
 * The milliseconds left until a deadline. They are read from the clock, so they are right again after the phone has
 * let the page rest. `ended` is called once, when the deadline has passed.
 */
export function useCountdown(ended?: () => unknown) {
  const timer = useTimer()
  const left = ref(0)

  /** Takes the place of a countdown that is running. */
  function start(milliseconds: number) {
    const deadline = Date.now() + milliseconds
    left.value = Math.max(0, milliseconds)
    timer.repeat(TICK, () => {
      const rest = deadline - Date.now()
      left.value = Math.max(0, rest)
      if (rest >= 0) return
      timer.stop()
      ended?.()
    })
  }

  function stop() {
    timer.stop()
    left.value = 0
  }

  return { left: readonly(left), start, stop }
}

/** "01:01:01"; the hours take more digits when they need them. */
export function countdownText(milliseconds: number) {
  const seconds = Math.floor(milliseconds / 1000)
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':')
}
