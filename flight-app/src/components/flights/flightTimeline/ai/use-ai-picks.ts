/*
 * Requests recommended flights and keeps the last picks that were read. The first request waits
 * until the member is known, as it carries the member's id; later ones come through `getFlights`
 * or `reload`. Only the newest request may change the picks or the phase, and a timer separate
 * from the requests marks the list as expired.
 */
import { usePage } from '@flight/mixins'
import type { RecommendedFlights, TripType } from '@flight/services/flight/records'
import { getAIFlights } from '@flight/services/flight/services'
import type { SearchCondition } from '@flight/services/localstorage'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { computed, readonly, ref, shallowRef } from 'vue'
import { learnMemberId, memberId } from '../member-id'
import type { Phase } from '../state'
import { readCombinations, readFlights, type Trip } from '../trips'

/** A failure that shows at once looks as if nothing had been tried. */
const FAILURE_PAUSE = 1000
const LIFETIME_MILLISECONDS = 15 * 60_000

export interface Picks {
  symbol: string
  tripType: TripType
  recommended: Trip[]
  others: Trip[]
}

/** Nothing for an answer that lacks both lists; empty ones are a result. */
function readPicks({ symbol, tripType, ...lists }: RecommendedFlights): Picks | undefined {
  const { recPackageFlights, packageFlights, recFlightInfos, flightInfos } = lists
  const found = { symbol: symbol || '¥', tripType }
  // Round trips are read from the package lists, other trips from the flight lists. One list of
  // the pair is enough for a result.
  if (tripType === 'RT') {
    if (!recPackageFlights && !packageFlights) return undefined
    return {
      ...found,
      recommended: readCombinations(recPackageFlights),
      others: readCombinations(packageFlights),
    }
  }
  if (!recFlightInfos && !flightInfos) return undefined
  return { ...found, recommended: readFlights(recFlightInfos), others: readFlights(flightInfos) }
}

/** The flights that the gateway recommends among the results of a search, for the wishes of the moment. */
export function useAiPicks(query: SearchCondition, version: string, subjectIds: () => string[]) {
  const { lang } = usePage()
  const requests = useNewest()
  const failurePause = useTimer()
  const picks = shallowRef<Picks>()
  const isLoading = ref(true)
  const isExpired = ref(false)
  let hasBegun = false

  const phase = computed<Phase>(() => {
    if (isLoading.value) return 'loading'
    return picks.value ? 'listed' : 'empty'
  })

  /** A failure leaves the picks as they were. */
  async function getFlights() {
    // Makes older requests outdated, and stopping the pause keeps an earlier failure from ending
    // the loading of this one.
    const isNewest = requests.begin()
    failurePause.stop()
    isLoading.value = true
    const answer = await getAIFlights({
      currency: query.currency,
      lang: lang.value,
      sessionId: query.sessionId ?? '',
      memberID: memberId.value,
      version,
      subjects: subjectIds(),
    }).catch(() => undefined)
    // Set before the check for the newest, so a failed or outdated request counts as ended too.
    hasBegun = true
    if (!isNewest()) return
    if (answer?.resultCode !== 200 || !answer.data)
      return failurePause.start(FAILURE_PAUSE, () => (isLoading.value = false))
    // An answer with code 200 but neither list replaces earlier picks with nothing, and the phase
    // becomes empty; only a failure keeps them.
    picks.value = readPicks(answer.data)
    isLoading.value = false
  }

  function reload() {
    isExpired.value = false
    void getFlights()
  }

  // Runs from the set-up and is not started again by `reload`, which only takes the mark away.
  useTimer().start(LIFETIME_MILLISECONDS, () => (isExpired.value = true))
  void learnMemberId().then(getFlights)

  return {
    picks: computed(() => picks.value),
    phase,
    isExpired: readonly(isExpired),
    hasBegun: () => hasBegun,
    getFlights,
    reload,
  }
}
