import { countdownText, useCountdown } from '@toolkit/countdown'
import { computed, ref } from 'vue'

const BEFORE_ANY = '23:59:59'

/** The time left to confirm a fee. When it is up the refund is loaded again, to see what has become of it. */
export function useFeeCountdown(refresh: () => unknown) {
  const isKnown = ref(false)
  let isOverdue = false
  const { left, start, stop } = useCountdown(refresh)

  function countTime(expired: number | null | undefined) {
    const milliseconds = Number(expired ?? NaN)
    if (Number.isNaN(milliseconds)) return
    // A gateway that goes on saying "overdue" is asked only once more.
    if (milliseconds < 0 && isOverdue) return
    isKnown.value = true
    isOverdue = milliseconds < 0
    if (milliseconds) start(milliseconds)
    else stop()
  }

  return { count: computed(() => (isKnown.value ? countdownText(left.value) : BEFORE_ANY)), countTime }
}
