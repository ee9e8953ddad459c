import { openChannel } from '@engine/channel'
import { onHostEvent } from '@engine/page'
import { useTimer } from '@toolkit/timers'
import { onScopeDispose, readonly, ref } from 'vue'

const RESEND_SECONDS = 60
/** What the phone takes to leave and to come back. */
const SWITCH_SECONDS = 2

/** The times of rest that a countdown catches up with. Without them it follows its timer alone. */
export interface CatchingUp {
  inBackground?: boolean
  /** While another page covers the fare summary. */
  underPages?: boolean
}

/** Counts down until a further code may be sent. */
export function useResendCountdown({ inBackground = false, underPages = false }: CatchingUp = {}) {
  const timer = useTimer()
  const canGetCode = ref(true)
  const wait = ref(RESEND_SECONDS)
  let cacheWaitTime = 0

  /** While the code is being asked for. */
  function hold() {
    canGetCode.value = false
  }

  function start() {
    hold()
    timer.repeat(1000, tick)
  }

  function end() {
    timer.stop()
    canGetCode.value = true
    wait.value = RESEND_SECONDS
  }

  function tick() {
    if (wait.value > 0) wait.value -= 1
    else end()
  }

  const noteLeaving = () => (cacheWaitTime = Date.now())

  function catchUp(extraSeconds = 0) {
    const seconds = Math.floor((Date.now() - cacheWaitTime) / 1000) + extraSeconds
    wait.value = Math.max(0, wait.value - seconds)
  }

  if (inBackground) {
    onHostEvent('iosAppViewDisappear', noteLeaving)
    onHostEvent('AppWillEnterForeground', () => {
      if (canGetCode.value) return
      catchUp(SWITCH_SECONDS)
      tick()
    })
  }

  if (underPages) {
    const channel = openChannel('Durovora', (message) => {
      if (canGetCode.value) return
      if (message === 'summary-disappear') noteLeaving()
      if (message === 'summary-appear') catchUp()
    })
    onScopeDispose(channel.close)
  }

  return {
    canGetCode: readonly(canGetCode),
    /** In seconds. */
    wait: readonly(wait),
    hold,
    start,
    end,
  }
}
