import { hostModule } from '@engine/host-module'
import { useTimer } from '@toolkit/timers'

const LONGEST_WAIT = 2000

/** One share at a time, also with a host that never answers. */
export function usePassShare() {
  const guard = useTimer()

  return function openShare() {
    const { openShareSummary } = hostModule('nativeModule')
    if (!openShareSummary || guard.isRunning()) return
    guard.start(LONGEST_WAIT)
    openShareSummary(guard.stop)
  }
}
