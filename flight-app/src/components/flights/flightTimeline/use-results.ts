import { loadMoreSize } from '@flight/constants/baseSetting'
import type { Outcome } from '@flight/services/common/services'
import { segmentFilter } from '@flight/utils/service/timeline_handle'
import { useTimers } from '@toolkit/timers'
import { computed, ref } from 'vue'
import { FIRST_PAGE_SIZE } from './leg-rules'
import type { LegRecords, Phase, ResultsState } from './state'
import { useLegRequests } from './use-leg-requests'
import { useRows } from './use-rows'

const REFRESH_MILLISECONDS = 1500

/** What the gateway says besides its 200. */
const SESSION_EXPIRED = 418
const UNKNOWN_CURRENCY = 411

/** Lists the flights of one leg as the answers bring them. */
export function useResults(search: LegRecords) {
  const { leg, query, stepNum } = search
  const { ask, question } = useLegRequests(search)
  const { replaceRows, appendRows, ...rows } = useRows()
  const phase = ref<Phase>('loading')
  const isExpired = ref(false)
  const symbol = ref('¥')
  const errType = ref<ResultsState['errType']>('')
  const refreshing = ref(false)
  const refreshTimer = useTimers()
  const openRequests = ref(0)

  type Finding = NonNullable<Awaited<ReturnType<typeof ask>>>

  /** Whether the answer says something about flights, if only that there are none. */
  function learn(finding: Finding) {
    errType.value = ''
    isExpired.value = finding.resultCode === SESSION_EXPIRED
    if (finding.resultCode !== 200) return false
    if (finding.hasFlights) {
      symbol.value = finding.symbol || symbol.value
      segmentFilter(leg, finding.step!)
    }
    return true
  }

  /** The number of the request that brought the rows: one that was sent before it has nothing to add. */
  let shownPoll = 0
  let polls = 0

  async function poll() {
    const number = ++polls
    openRequests.value += 1
    try {
      const finding = await ask()
      if (finding && number > shownPoll && learn(finding)) show(finding, number)
    } catch (failure) {
      if (number < shownPoll) return
      errType.value = (failure as Outcome | undefined)?.resultCode === UNKNOWN_CURRENCY ? 'currencyErr' : ''
      phase.value = 'empty'
    } finally {
      openRequests.value -= 1
      refreshing.value &&= refreshTimer.isRunning()
    }
  }

  function show({ step, hasFlights }: Finding, number: number) {
    // The further rows of the first leg belong behind just those that are listed.
    if (stepNum === 1 && isLoadingMore.value) return
    if (!step) {
      phase.value = 'loading'
      return
    }
    furtherQuestion.value = ''
    shownPoll = number
    replaceRows(step)
    phase.value = hasFlights ? 'listed' : 'empty'
  }

  /** What the list had to answer when more rows were asked for. Once that changes, nobody waits for them. */
  const furtherQuestion = ref('')
  const isLoadingMore = computed(() => furtherQuestion.value === question.value)

  async function loadMore() {
    const isComplete = rows.flightLists.value.length >= rows.resultsCount.value
    if (isComplete || isLoadingMore.value || refreshing.value || rows.showMoreBtn.value) return
    query.pageSize += loadMoreSize
    const asked = (furtherQuestion.value = question.value)
    const haveCome = await appendPage().catch(() => false)
    if (furtherQuestion.value !== asked) return
    furtherQuestion.value = ''
    if (!haveCome) query.pageSize -= loadMoreSize
  }

  async function appendPage() {
    const pageNumber = Math.ceil(query.pageSize / loadMoreSize)
    openRequests.value += 1
    try {
      const finding = await ask({ ...query, pageSize: loadMoreSize, pageNumber })
      if (!finding || !isLoadingMore.value || !learn(finding) || !finding.step) return false
      appendRows(finding.step)
      phase.value = 'listed'
      return true
    } finally {
      openRequests.value -= 1
    }
  }

  function refresh() {
    if (refreshing.value) return
    refreshing.value = true
    const hasMore = query.pageSize < rows.resultsCount.value
    if (hasMore) query.pageSize += loadMoreSize
    refreshTimer.start(REFRESH_MILLISECONDS, () => {
      // Without a session the flights of another day are looked for already.
      if (hasMore && query.sessionId) void poll()
      else refreshing.value = false
    })
  }

  function pollingData() {
    query.pageSize = FIRST_PAGE_SIZE
    phase.value = 'loading'
    void poll()
  }

  return {
    phase,
    isExpired,
    symbol,
    errType,
    refreshing,
    isLoadingMore,
    openRequests,
    ...rows,
    poll,
    pollingData,
    loadMore,
    refresh,
  }
}

export type Results = ReturnType<typeof useResults>
