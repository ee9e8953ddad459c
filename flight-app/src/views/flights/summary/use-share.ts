import { hostModule } from '@engine/host-module'
import GrowingIOService from '@flight/services/growingIO/service'
import { useTimer } from '@toolkit/timers'

const LOCK_MILLISECONDS = 2000

/** The host shares a picture of the screen, for which `unfold` shows all flights. */
export function useShare(unfold: () => void) {
  const delay = useTimer()
  const lock = useTimer()

  function share() {
    const { openShareSummary } = hostModule('nativeModule')
    if (!openShareSummary) return
    lock.start(LOCK_MILLISECONDS)
    openShareSummary(() => lock.stop())
  }

  return function openShare() {
    if (lock.isRunning()) return
    unfold()
    delay.start(1, share)
    GrowingIOService.mobEventClick('summary_share_botton')
  }
}
