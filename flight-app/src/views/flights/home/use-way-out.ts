import { onViewAppear } from '@engine/page'
import { useTimer } from './use-timer'

const PAUSE = 500

/** While one tap opens a page, which takes its moment, another must not open a second one. */
export function useWayOut() {
  const startTimer = useTimer()
  let isLeaving = false
  const stay = () => (isLeaving = false)
  onViewAppear(stay)

  /** `open` answers whether there is a new page. */
  return async function leave(open: () => boolean | Promise<boolean>) {
    if (isLeaving) return
    isLeaving = true
    let hasLeft = false
    try {
      hasLeft = await open()
    } finally {
      if (hasLeft) startTimer(PAUSE, stay)
      else stay()
    }
  }
}

export type WayOut = ReturnType<typeof useWayOut>
