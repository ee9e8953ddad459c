import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import { useTimer } from '@toolkit/timers'

/** The two signals of one return come within this time. */
const PAIR_MILLISECONDS = 1000

/** When each of the signals means a return: a page also appears at its start. */
interface Signals {
  appear: () => boolean
  notifyPop: () => boolean
}

/** Calls back once for each return to the page, whether the engine tells of it, the host, or both. */
export function useReturn(counts: Signals, returned: () => unknown) {
  const pair = useTimer()
  let firstSignal: keyof Signals | undefined

  function hear(signal: keyof Signals) {
    if (!counts[signal]()) return
    if (pair.isRunning() && signal !== firstSignal) return pair.stop()
    firstSignal = signal
    pair.start(PAIR_MILLISECONDS, () => (firstSignal = undefined))
    returned()
  }

  onViewAppear(() => hear('appear'))
  onHostEvent('notifyPop', () => hear('notifyPop'))
}

/** The same for each return from a page that has covered this one. */
export function onReturn(returned: () => unknown) {
  let hasLeft = false
  onViewDisappear(() => (hasLeft = true))
  useReturn({ appear: () => hasLeft, notifyPop: () => true }, returned)
}
