/*
 * Holds back a further code for sixty seconds. The phase goes from idle through requesting to
 * counting, and `end` brings it back; a code may be asked for only while idle. An interval runs
 * while counting, and signals from the host and the channel make up for time spent out of sight.
 */
import { openChannel } from '@engine/channel'
import { onHostEvent } from '@engine/page'
import { computed, onScopeDispose, ref, watch } from 'vue'

const RESEND_SECONDS = 60
/** What the phone takes to leave and to come back. */
const SWITCH_SECONDS = 2

/** Counts down until a further code may be sent, also while the phone lets the page rest. */
export function useResendCountdown() {
  const phase = ref<'idle' | 'requesting' | 'counting'>('idle')
  const canGetCode = computed(() => phase.value === 'idle')
  const wait = ref(RESEND_SECONDS)
  let cacheWaitTime = 0

  function end() {
    phase.value = 'idle'
    wait.value = RESEND_SECONDS
  }

  function tick() {
    if (wait.value > 0) wait.value -= 1
    else end()
  }

  watch(phase, (_phase, _previous, onCleanup) => {
    if (phase.value !== 'counting') return
    const timeRecorder = setInterval(tick, 1000)
    onCleanup(() => clearInterval(timeRecorder))
  })

  const noteLeaving = () => (cacheWaitTime = Date.now())

  // With 50 seconds left and 12.4 seconds away, 12 are taken off, and 2 more after a switch of
  // apps, which leaves 36. The result stops at 0, and the next `tick` ends the wait.
  function catchUp(extraSeconds = 0) {
    const seconds = Math.floor((Date.now() - cacheWaitTime) / 1000) + extraSeconds
    wait.value = Math.max(0, wait.value - seconds)
  }

  onHostEvent('iosAppViewDisappear', noteLeaving)
  onHostEvent('AppWillEnterForeground', () => {
    if (canGetCode.value) return
    catchUp(SWITCH_SECONDS)
    tick()
  })

  const channel = openChannel('Durovora', (message) => {
    if (canGetCode.value) return
    if (message === 'summary-disappear') noteLeaving()
    if (message === 'summary-appear') catchUp()
  })
  onScopeDispose(channel.close)

  return {
    canGetCode,
    /** In seconds. */
    wait,
    hold: () => (phase.value = 'requesting'),
    start: () => (phase.value = 'counting'),
    end,
  }
}
