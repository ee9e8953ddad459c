import { environment } from '@engine/environment'
import { usePage } from '@flight/mixins'
import { createSession } from '@flight/services/flight/services'
import { setSearchCondition } from '@flight/services/localstorage'
import { checkValue } from '@flight/utils/check-value'
import { getCreateSessionRequest } from '@flight/utils/service/request_adapter'
import { useNewest } from '@toolkit/newest'
import { useLifetime, usePolls } from '@toolkit/polls'
import { useTimer } from '@toolkit/timers'
import { computed, readonly, ref, watch } from 'vue'
import { writeDates } from './leg-rules'
import { learnMemberId, memberId } from './member-id'
import type { LegRecords } from './state'
import type { Results } from './use-results'
import { onReturn } from './use-return'

/** Suppliers answer one after the other, the slow ones within a minute. */
const POLL_SECONDS = [0, 3, 8, 15, 23, 30, 40, 50, 60]
/** How long a search may go on without any flight. */
const PATIENCE_SECONDS = { domestic: 15, international: 30 }
const LIFETIME_SECONDS = 900

const RETURN_PAUSE = 300
/** The host tells in several ways that its date picker has closed, and of a cancelled one perhaps not by an answer. */
const PICKER_PAUSE = 1000
/** Who looks at another day often goes on to the next. */
const DATE_PAUSE = 1000
const EXPIRY_PAUSE = 1000

type Listing = Pick<
  Results,
  'phase' | 'isExpired' | 'isAsking' | 'poll' | 'listAnew' | 'startOver' | 'giveUp' | 'holdBack'
>

/**
 * Keeps a search session with the gateway and asks it for flights as long as new ones can come. Step 1 begins a
 * session, a later one goes on with that of `query`.
 */
export function useSearchSession(
  { query, stepNum }: Pick<LegRecords, 'query' | 'stepNum'>,
  results: Listing,
  { pollsOutlastPatience = false } = {},
) {
  const { phase, isExpired, isAsking } = results
  const { lang } = usePage()
  const polls = usePolls(POLL_SECONDS)
  const lifetime = useLifetime(LIFETIME_SECONDS)
  const patience = useTimer()
  const upcoming = useTimer()
  const pickerClosing = useTimer()
  const creations = useNewest()

  const isCreating = ref(false)
  const polledSeconds = ref(0)
  /** The session ended in the very second of a return. */
  const hasJustEnded = ref(false)
  let isDatePickerOpen = false

  const isSearching = () => upcoming.isRunning() || isCreating.value || isAsking.value || polls.isRunning()

  // The loading cards promise that something is still to come.
  watch(
    () => phase.value === 'loading' && !isSearching(),
    (isOver) => isOver && results.giveUp(),
  )
  watch(phase, () => phase.value === 'listed' && patience.stop())
  watch(isExpired, () => isExpired.value && polls.stop())
  onReturn(comeBack)

  if (stepNum === 1) search(0)
  else startPolls()
  startPatience()

  function startPolls() {
    polls.start((index) => {
      polledSeconds.value = POLL_SECONDS[index]!
      void results.poll()
    })
  }

  function headerData() {
    const headers = {
      'Device-Id': environment().deviceID,
      'User-Id': memberId.value,
      Entrance: query.entrance || 'find-flights',
      Language: lang.value,
      'Version-Name': environment().appVersion,
      timestamp: checkValue(),
    }
    return Object.fromEntries(Object.entries(headers).filter(([, value]) => value))
  }

  /** After the delay, calls back with the id of a new session. Newer wishes end this one. */
  function openSession(delay: number, opened: (sessionId: string) => void) {
    clearSetTimeoutCache()
    const isNewest = creations.begin()
    upcoming.start(delay, async () => {
      isCreating.value = true
      const answer = await createSession(getCreateSessionRequest(query), headerData()).catch(() => undefined)
      if (!isNewest()) return
      isCreating.value = false
      if (!answer?.sessionId) return
      opened(answer.sessionId)
      setSearchCondition(query)
      startPolls()
    })
  }

  function adopt(sessionId: string) {
    query.sessionId = sessionId
    lifetime.start()
    endDatePicker()
  }

  function search(delay: number) {
    clearTimeCheck()
    results.startOver()
    // Answers of the old session end here, and not only when the new one is there.
    query.sessionId = ''
    openSession(delay, adopt)
  }

  function searchPatiently(delay: number) {
    search(delay)
    startPatience()
  }

  function startPatience() {
    const isDomestic = query.isDomesticCabinType === 1
    patience.start(1000 * PATIENCE_SECONDS[isDomestic ? 'domestic' : 'international'], () => {
      if (!pollsOutlastPatience) polls.stop()
      results.giveUp()
    })
  }

  /** Searches once more from the beginning: after no result, an expired session or old results. */
  function reloadData() {
    searchPatiently(0)
  }

  /** Searches once more after an expired session, for as long as there are polls. */
  function timelineHandle() {
    patience.stop()
    search(EXPIRY_PAUSE)
  }

  /** Lists the results anew after a change of their sorting or filters. */
  function pollingData() {
    if (query.sessionId) results.listAnew()
    else reloadData()
  }

  /** Searches for another day: that of the leg, or both days of a round trip. */
  function updateDate(dates: string | string[]) {
    writeDates(query, stepNum, dates)
    results.holdBack()
    searchPatiently(DATE_PAUSE)
  }

  /** Another page has closed. The rows stay until newer ones come. */
  function comeBack() {
    if (isDatePickerOpen) return datePickerClosed()
    if (upcoming.isRunning()) return
    void learnMemberId()
    const isLastSecond = lifetime.age() === LIFETIME_SECONDS
    openSession(RETURN_PAUSE, (sessionId) => {
      hasJustEnded.value = isLastSecond
      if (!query.sessionId || !lifetime.hasTimeLeft()) return adopt(sessionId)
      lifetime.resume()
      endDatePicker()
    })
  }

  /** Ends the requests that are still to come. */
  function clearSetTimeoutCache() {
    creations.drop()
    isCreating.value = false
    upcoming.stop()
    polls.stop()
  }

  /** Lets the results grow old unnoticed until the page shows again. */
  function clearTimeCheck() {
    lifetime.stop()
    hasJustEnded.value = false
    endDatePicker()
  }

  /** People go on to another page. Their return takes the search up again. */
  function pause() {
    clearSetTimeoutCache()
    clearTimeCheck()
  }

  /** The host's date picker opens. It may cover the page, and what it answers starts a search of its own. */
  function datePicker() {
    pickerClosing.stop()
    isDatePickerOpen = true
  }

  function datePickerClosed() {
    if (!pickerClosing.isRunning()) pickerClosing.start(PICKER_PAUSE, endDatePicker)
  }

  function endDatePicker() {
    pickerClosing.stop()
    isDatePickerOpen = false
  }

  return {
    /** In seconds, since this page began the session. */
    age: lifetime.age,
    /** The results have grown old. */
    showSessionReload: computed(() => lifetime.isOver.value || hasJustEnded.value),
    /** When the latest scheduled poll went out, from the start of its schedule. */
    polledSeconds: readonly(polledSeconds),
    pollingData,
    reloadData,
    timelineHandle,
    updateDate,
    datePicker,
    datePickerClosed,
    clearSetTimeoutCache,
    clearTimeCheck,
    pause,
  }
}

export type SearchSession = ReturnType<typeof useSearchSession>
