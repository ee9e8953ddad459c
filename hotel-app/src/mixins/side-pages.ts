import { umengService, type EventId } from '@hotel/services/umeng'
import { useBackKey } from '@toolkit/back-key'
import { useLeaveOnce } from '@toolkit/tap-lock'
import { useWayOut } from '@toolkit/way-out'
import { router } from './router'

const report = (events: EventId[]) => events.forEach((event) => umengService.mobEventClick(event))

/** Opens a page after sending these events. A double tap opens it once. */
export function useOpenPage() {
  const leave = useWayOut()
  return (target: Parameters<typeof router.push>[0], ...events: EventId[]) =>
    void leave(() => {
      report(events)
      router.push(target)
      return true
    })
}

/** Closes the page once, however often it is asked to. `lastStep` runs only that once too. */
export function useExit() {
  const { leave } = useLeaveOnce()
  return (lastStep?: () => unknown) =>
    leave(() => {
      lastStep?.()
      router.pop()
    })
}

/** Closes the page after sending these events, once. The back key does so with `backKeyEvents`. */
export function useClosePage(...backKeyEvents: EventId[]) {
  const exit = useExit()
  const close = (...events: EventId[]) => exit(() => report(events))

  useBackKey(() => close(...backKeyEvents))
  return close
}
