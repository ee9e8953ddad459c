/*
 * Opens one of two host pages and reports the click. Both entries share one lock, so a tap on
 * either also blocks the other until the pause of 1000 ms is over.
 */
import { hostModule } from '@engine/host-module'
import GrowingIOService from '@flight/services/growingIO/service'
import { useTimer } from '@toolkit/timers'

const PAUSE = 1000

/** Pages of the host for travellers who do not know yet where or when to fly. */
export const explorePages = [
  { name: 'whereToFly', texts: 'whereToGo', event: 'flight_wheretogo_button' },
  { name: 'whenToFly', texts: 'whenToGo', event: 'flight_whentogo_button' },
] as const

export type ExplorePage = (typeof explorePages)[number]

export function useExplore() {
  const startTimer = useTimer().start
  let hasClickWhereOrWhen = false

  return function toExplore({ name, event }: ExplorePage) {
    if (hasClickWhereOrWhen) return
    hasClickWhereOrWhen = true
    startTimer(PAUSE, () => (hasClickWhereOrWhen = false))
    // Where the host has no such method nothing opens, but the click is still counted.
    hostModule('pageModule').openPage?.('', name, {}, () => {})
    GrowingIOService.mobEventClick(event)
  }
}
