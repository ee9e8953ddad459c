/*
 * Looks up flights similar to a given one and turns the outcome into a single finding. The request
 * is sent once, after the member is known, because the member's id goes into its headers. Answers
 * and refusals both pass through `readFinding`, and the finding stays at loading until a pause
 * after the outcome is over.
 */
import { usePage } from '@flight/mixins'
import type { Outcome } from '@flight/services/common/services'
import type { SimilarFlights, TripType } from '@flight/services/flight/records'
import { getSimilarSmart } from '@flight/services/flight/services'
import type { SearchCondition } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { useTimer } from '@toolkit/timers'
import { computed, shallowRef } from 'vue'
import { learnMemberId, memberId } from '../member-id'
import { readCombinations, readFlights, type Trip } from '../trips'

/** The blank cards light up once all the way down. */
const LOADING_PAUSE = 1500

const EXPIRED = 230
const SERVER_ERROR = 500

/** The flight that others are compared with, as the host names it. */
export interface Compared {
  sessionId: string
  fsk: string
}

/**
 * Only the listed phase carries trips, and `readFinding` gives it at least one; a list without
 * trips becomes empty.
 */
type Finding =
  | { phase: 'loading' | 'empty' | 'expired' | 'failed' }
  | { phase: 'listed'; symbol: string; tripType: TripType; trips: Trip[] }

/** A refusal carries its code as an answer does. */
function readFinding(outcome: (Outcome & Partial<SimilarFlights>) | undefined): Finding {
  if (outcome?.resultCode === EXPIRED) return { phase: 'expired' }
  if (outcome?.resultCode === SERVER_ERROR) return { phase: 'failed' }
  // Also takes in an undefined outcome, left by a failure without a code.
  if (outcome?.resultCode !== 200) return { phase: 'empty' }

  const { symbol, tripType = 'OW', results } = outcome
  // One flight is asked about, so only the first result is read.
  const [result] = recordsOf(results)
  const trips =
    tripType === 'RT' ? readCombinations(result?.packageFlights) : readFlights(result?.flightInfos)
  return trips.length ? { phase: 'listed', symbol: symbol || '¥', tripType, trips } : { phase: 'empty' }
}

/** Asks once for the flights that resemble one flight of a search. */
export function useSimilarFlights(query: SearchCondition, { sessionId, fsk }: Partial<Compared>) {
  const { lang } = usePage()
  const pause = useTimer()
  const finding = shallowRef<Finding>({ phase: 'loading' })
  let hasBegun = false

  async function ask(sessionId: string, fsk: string) {
    await learnMemberId()
    const request = { currency: query.currency, lang: lang.value, sessionId, fskList: [fsk] }
    const headers = { 'Session-Id': sessionId, 'User-Id': memberId.value }
    // The refusal is passed on as a value, so that its code can still tell expired from failed.
    const outcome = await getSimilarSmart(request, headers).catch((refusal: Outcome | undefined) => refusal)
    // True from the moment of the outcome, 1.5 seconds before the finding shows it.
    hasBegun = true
    pause.start(LOADING_PAUSE, () => (finding.value = readFinding(outcome)))
  }

  // Without either value nothing is sent: the finding is empty at once, and `hasBegun` stays
  // false.
  if (sessionId && fsk) void ask(sessionId, fsk)
  else finding.value = { phase: 'empty' }

  return { finding: computed(() => finding.value), hasBegun: () => hasBegun }
}
