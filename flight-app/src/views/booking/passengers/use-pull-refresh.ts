/*
 * Steps a pull-to-refresh through its phases: the pull, the reload and its result, which stays for
 * 300 milliseconds before refreshing ends.
 */
import { useTimer } from '@toolkit/timers'
import { ref } from 'vue'

const RELEASE_DISTANCE = 100
const RESULT_MILLISECONDS = 300

export type RefreshPhase = 'pull' | 'release' | 'doing' | 'success' | 'fail'

/** `reload` tells whether it worked. */
export function usePullRefresh(reload: () => Promise<boolean>) {
  const timer = useTimer()
  const refreshing = ref(false)
  const phase = ref<RefreshPhase>('pull')

  function onPullingdown({ distance }: { distance: number }) {
    // A pull during a refresh leaves the phase alone, so 'doing' or the result stays visible. A
    // distance of exactly 100 is still 'pull', and the sign doesn't matter.
    if (!refreshing.value) phase.value = Math.abs(distance) > RELEASE_DISTANCE ? 'release' : 'pull'
  }

  async function refresh() {
    refreshing.value = true
    phase.value = 'doing'
    phase.value = (await reload()) ? 'success' : 'fail'
    timer.start(RESULT_MILLISECONDS, () => (refreshing.value = false))
  }

  return { refreshing, phase, onPullingdown, refresh }
}
