import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'

/** When each of the signals means a return: a page also appears at its start. */
interface Signals {
  appear: () => boolean
  notifyPop: () => boolean
}

/** Calls back once for each return to the page, whether the engine tells of it, the host, or both. */
export function useReturn(counts: Signals, returned: () => unknown) {
  /** The page has appeared for a return that the host may still tell of. */
  let isKnown = false

  onViewAppear(() => {
    isKnown = counts.appear()
    if (isKnown) returned()
  })
  onHostEvent('notifyPop', () => {
    if (!isKnown && counts.notifyPop()) returned()
    isKnown = false
  })
}

/** The same for each return from a page that has covered this one. */
export function onReturn(returned: () => unknown) {
  let hasLeft = false
  onViewDisappear(() => (hasLeft = true))
  useReturn({ appear: () => hasLeft, notifyPop: () => true }, returned)
}
