import EventService from '@flight/services/event/service'
import { asyncFavor } from '@flight/services/favorFlight/services'
import { getFavorFlights, parseStored, type SearchCondition, type Step } from '@flight/services/localstorage'
import { learnMemberId, memberId } from '../member-id'
import { keepStatusBarColor } from '../on-shown'
import type { Trip } from '../trips'
import { useSearchFavourites } from '../use-favourites'
import { useReturn } from '../use-return'
import { useTripChoice } from '../use-trip-choice'

interface Listing {
  stepList: Step[]
  /** Tells the fare summary which list this is. */
  fromPage: 'ai' | 'aiSimilar'
  /** Its first request has ended. */
  hasBegun: () => boolean
  /** Runs at each return, when it is known who is logged in. */
  returned?: () => unknown
}

/** What people can do with a recommended trip: take it, or keep it as a favourite. */
export function useRecommendedTrips(
  query: SearchCondition,
  { stepList, fromPage, hasBegun, returned }: Listing,
) {
  const choice = useTripChoice(query, stepList, fromPage)
  const favourites = useSearchFavourites(query)

  function selectFlight(trip: Trip) {
    EventService.mobEventClick('TimelineAI_Click')
    void choice.selectFlight(trip)
  }

  /** The fare summary has a star as well, and stores what became of it. */
  async function notifyPopHandle() {
    asyncFavor(await learnMemberId())
    const stored = parseStored(await getFavorFlights())
    if (stored && memberId.value) favourites.setFavorList(stored)
    returned?.()
  }

  void learnMemberId().then(favourites.initFavor)
  useReturn({ appear: choice.hasPicked, notifyPop: hasBegun }, notifyPopHandle)
  keepStatusBarColor()

  return { favourites, selectFlight, isPicked: choice.isPicked }
}
