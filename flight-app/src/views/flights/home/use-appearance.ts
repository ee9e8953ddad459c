import { onHostEvent, onViewAppear } from '@engine/page'

/** Calls back at the first showing and at each return, of which the engine and the host both tell. */
export function useAppearance(listener: () => void) {
  let isTold = false

  function appear() {
    if (isTold) return
    isTold = true
    queueMicrotask(() => (isTold = false))
    listener()
  }

  onViewAppear(appear)
  onHostEvent('notifyPop', appear)
}
