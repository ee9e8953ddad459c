import { useCountdown } from '@toolkit/countdown'
import { computed } from 'vue'

/** Each second is shown for its whole length, the one that reads 00:00 as well. */
const LAST_SECOND = 999

/** The seconds left to pay, counted from now. */
export function usePayCountdown(seconds: number, expired: () => unknown) {
  const { left, start } = useCountdown(expired)
  if (seconds > 0) start(seconds * 1000 + LAST_SECOND)
  return computed(() => Math.floor(left.value / 1000))
}
