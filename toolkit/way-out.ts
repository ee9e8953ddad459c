import { onViewAppear, onViewDisappear } from '@engine/page'
import { useTimer } from './timers'

const PAUSE = 500

/**
 * One page at a time: none opens while another is still on its way, nor when it has come. Whoever comes back can leave
 * again at once, so a request that must go out only once needs a lock of its own.
 */
export function useWayOut() {
  const pause = useTimer()
  let isLeaving = false
  let isCovered = false
  const stay = () => (isLeaving = false)
  onViewAppear(() => (isLeaving = isCovered = false))
  onViewDisappear(() => (isCovered = true))

  /** `open` answers whether there is a new page. */
  return async function leave(open: () => boolean | Promise<boolean>) {
    if (isLeaving || isCovered) return
    isLeaving = true
    let hasLeft = false
    try {
      hasLeft = await open()
    } finally {
      if (hasLeft) pause.start(PAUSE, stay)
      else stay()
    }
  }
}

export type WayOut = ReturnType<typeof useWayOut>
