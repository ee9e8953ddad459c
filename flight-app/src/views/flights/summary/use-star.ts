/*
 * Ties the star of one itinerary to the stored favourites. The flight and its icon are computed
 * from the summary, so they follow each new answer, while the list of favourites is read from
 * storage at the start and again on `readStored`.
 */
import { learnMemberId, memberId } from '@flight/components/flights/flightTimeline/member-id'
import { useFavouriteStars } from '@flight/components/flights/use-favourite-stars'
import { asyncFavor, favorStyle } from '@flight/services/favorFlight/services'
import { getFavorFlights, parseStored } from '@flight/services/localstorage'
import { getCreateSessionRequest } from '@flight/utils/service/request_adapter'
import type { Summary } from '@flight/utils/service/summary_handle'
import { useTimer } from '@toolkit/timers'
import { computed } from 'vue'

const SYNCHRONISE_AFTER = 300

/** The favourite star of the itinerary. */
export function useStar(summary: () => Summary | undefined, fromPage: string) {
  const timer = useTimer()
  const favourites = useFavouriteStars('summary', {
    // The assertions need a loaded summary. `toggle` ensures that, as without a summary there is
    // no flight.
    currency: () => summary()!.query.currency,
    createSessionReq: () => getCreateSessionRequest(summary()!.query),
  })

  const flight = computed(() => {
    const { stepList = [], query } = summary() ?? {}
    // One step, or the two of a round trip. Two steps of a multi-city trip get no star.
    const canBeFavourite = stepList.length === 1 || (stepList.length === 2 && query?.tripType === 'RT')
    // The item selected in the last step stands for the whole trip.
    return canBeFavourite && fromPage !== 'aiSimilar' ? stepList.at(-1)!.selectedItem : undefined
  })
  const icon = computed(
    () => flight.value && favorStyle(flight.value, favourites.favorList, 'var(--text-hint)'),
  )

  /** Member and favourites can have changed while another page was open. */
  async function readStored() {
    await learnMemberId()
    const stored = parseStored(await getFavorFlights())
    if (Array.isArray(stored)) favourites.setFavorList(stored)
  }

  // The order matters: `readStored` learns the member id that the call after it passes on.
  void readStored().then(() => asyncFavor(memberId.value))

  return {
    favourites,
    icon,
    readStored,
    toggle: () => flight.value && favourites.toggleFavor(flight.value),
    synchronise: () => timer.start(SYNCHRONISE_AFTER, favourites.initFavor),
  }
}
