import type { RoomGroup } from '@hotel/services/hotel-data'
import type { CancellationSummary } from '@hotel/utils/cancellation'
import { isIOS } from '@hotel/utils/instance'
import { letSwipeBack } from '@toolkit/overlay'
import { useLifetime } from '@toolkit/polls'
import { useSheet } from '@toolkit/sheet'
import type { Ref } from 'vue'
import type { RatePoll } from './use-rate-poll'
import { useVerification } from './use-verification'
import type { DetailVariant } from './variants'

export type Notice = { kind: 'xsell' | 'onsale' } | { kind: 'call'; number: string }

const PRICE_LIFETIME_SECONDS = 15 * 60

/** Everything that can lie over the screen, and which of it gives way to what. */
export function useOverlays(rates: RatePoll, guid: Readonly<Ref<string>>, variant: DetailVariant) {
  const notice = useSheet<Notice>()
  const cancellation = useSheet<CancellationSummary>()
  const room = useSheet<RoomGroup>((isOpen) => variant.pausesSwipeBack && isIOS() && letSwipeBack(!isOpen))
  const verification = useVerification(guid, variant, () => {
    room.close()
    prices.stop()
  })
  const prices = useLifetime(PRICE_LIFETIME_SECONDS, () => {
    notice.close()
    cancellation.close()
    if (isAskingAboutFlight()) verification.close()
  })
  prices.start()

  const isAskingAboutFlight = () => ['not ticketed', 'ticketing failed'].includes(verification.phase.value)

  /** A time that is still running goes on; one that is over doesn't run again. */
  function forgetOldPrices() {
    verification.close()
    if (prices.isOver.value) prices.stop()
  }

  function refresh() {
    forgetOldPrices()
    room.close()
    if (variant.refreshEndsFirstLoading) rates.endFirstLoading()
    rates.getRatePlans()
  }

  /** Tells whether the back key is used up. Boxes that need a refresh keep it; the room sheet goes with the page. */
  function takeBackKey() {
    if (verification.phase.value === 'refused' || prices.isOver.value) return true
    const isAnyOpen = verification.phase.value !== 'idle' || notice.isOpen || cancellation.isOpen
    verification.close()
    notice.close()
    cancellation.close()
    return isAnyOpen
  }

  return {
    notice,
    cancellation,
    room,
    verification,
    isTimedOut: prices.isOver,
    refresh,
    takeBackKey,
    forgetOldPrices,
  }
}

export type Overlays = ReturnType<typeof useOverlays>
