import { environment } from '@engine/environment'
import { onHostEvent } from '@engine/page'
import { usePage } from '@flight/mixins'
import { createSession } from '@flight/services/flight/services'
import { setSearchCondition } from '@flight/services/localstorage'
import { checkValue } from '@flight/utils/check-value'
import { getCreateSessionRequest } from '@flight/utils/service/request_adapter'
import { useTimers } from '@toolkit/timers'
import { computed, ref, watch } from 'vue'
import { writeDates } from './leg-rules'
import { learnMemberId, memberId } from './member-id'
import type { LegRecords } from './state'
import type { Results } from './use-results'

/** Suppliers answer one after the other, the slow ones within a minute. */
const POLL_SECONDS = [3, 8, 15, 23, 30, 40, 50, 60]
/** How long a search may go on without any flight. */
const PATIENCE_SECONDS = { domestic: 15, international: 30 }
const LIFETIME_SECONDS = 900

const RETURN_PAUSE = 300
/** The host tells in several ways that its date picker has closed, and of a cancelled one perhaps not by an answer. */
const PICKER_PAUSE = 1000
/** Who looks at another day often goes on to the next. */
const DATE_PAUSE = 1000

/** Keeps a search session with the gateway and asks it for flights as long as new ones can come. */
export function useSearchSession({ query, stepNum }: LegRecords, results: Results) {
  const { phase, isExpired, openRequests, poll } = results
  const { lang } = usePage()
  const sTime = ref(0)
  const showSessionReload = ref(false)
  const createSessionReq = computed(() => getCreateSessionRequest(query))

  const polls = useTimers()
  const patience = useTimers()
  const lifetime = useTimers()
  const upcoming = useTimers()
  const pickerClosing = useTimers()

  const isCreating = ref(false)
  let creations = 0
  let isDatePickerOpen = false

  const isSearching = () =>
    upcoming.isRunning() || isCreating.value || openRequests.value > 0 || polls.isRunning()

  // The loading cards promise that something is still to come.
  watch(
    () => phase.value === 'loading' && !isSearching(),
    (isOver) => isOver && (phase.value = 'empty'),
  )
  watch(phase, () => phase.value === 'listed' && patience.stop())
  watch(isExpired, () => isExpired.value && polls.stop())
  onHostEvent('notifyPop', comeBack)

  if (stepNum === 1) reloadData()
  else follow()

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

  /** After the pause, calls back with the id of a new session. Newer wishes end this one. */
  function openSession(pause: number, opened: (sessionId: string) => void) {
    clearSetTimeoutCache()
    const creation = creations
    upcoming.start(pause, async () => {
      isCreating.value = true
      const answer = await createSession(createSessionReq.value, headerData()).catch(() => undefined)
      if (creation !== creations) return
      isCreating.value = false
      if (!answer?.sessionId) return
      opened(answer.sessionId)
      setSearchCondition(query)
      follow()
    })
  }

  function adopt(sessionId: string) {
    query.sessionId = sessionId
    sTime.value = Date.now()
    growOld(LIFETIME_SECONDS)
  }

  /** Asks now and whenever suppliers may have answered. */
  function follow() {
    polls.stop()
    void poll()
    for (const seconds of POLL_SECONDS) polls.start(seconds * 1000, poll)
  }

  function growOld(seconds: number) {
    clearTimeCheck()
    lifetime.start(seconds * 1000, () => (showSessionReload.value = true))
  }

  function search(pause: number) {
    clearTimeCheck()
    isExpired.value = false
    phase.value = 'loading'
    // Answers of the old session end here, and not only when the new one is there.
    query.sessionId = ''
    openSession(pause, adopt)

    const isDomestic = query.isDomesticCabinType === 1
    patience.stop()
    patience.start(1000 * PATIENCE_SECONDS[isDomestic ? 'domestic' : 'international'], () => {
      polls.stop()
      phase.value = 'empty'
    })
  }

  function reloadData() {
    search(0)
  }

  function updateDate(dates: string | string[]) {
    writeDates(query, stepNum, dates)
    results.holdBack()
    search(DATE_PAUSE)
  }

  /** Another page has closed. The rows stay until newer ones come. */
  function comeBack() {
    if (isDatePickerOpen) return datePickerClosed()
    if (upcoming.isRunning()) return
    void learnMemberId()
    const age = Math.floor((Date.now() - sTime.value) / 1000)
    openSession(RETURN_PAUSE, (sessionId) => {
      if (query.sessionId && age < LIFETIME_SECONDS) growOld(LIFETIME_SECONDS - age)
      else adopt(sessionId)
    })
  }

  function clearSetTimeoutCache() {
    creations += 1
    isCreating.value = false
    upcoming.stop()
    polls.stop()
  }

  function clearTimeCheck() {
    lifetime.stop()
    showSessionReload.value = false
    endDatePicker()
  }

  function datePicker() {
    pickerClosing.stop()
    isDatePickerOpen = true
  }

  function datePickerClosed() {
    pickerClosing.start(PICKER_PAUSE, endDatePicker)
  }

  function endDatePicker() {
    pickerClosing.stop()
    isDatePickerOpen = false
  }

  return {
    sTime,
    showSessionReload,
    createSessionReq,
    reloadData,
    updateDate,
    datePicker,
    datePickerClosed,
    clearSetTimeoutCache,
    clearTimeCheck,
  }
}
