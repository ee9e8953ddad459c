import { loadMoreSize } from '@flight/constants/baseSetting'
import type { Outcome } from '@flight/services/common/services'
import type { SearchCondition } from '@flight/services/localstorage'
import { useNewest } from '@toolkit/newest'
import { useTimer } from '@toolkit/timers'
import { computed, readonly, ref, watch } from 'vue'
import { FIRST_PAGE_SIZE } from './leg-rules'
import type { Phase } from './state'
import { useRows, type Listed, type Page } from './use-rows'

const REFRESH_MILLISECONDS = 1500

/** What the gateway says besides its 200. */
const SESSION_EXPIRED = 418
const UNKNOWN_CURRENCY = 411

/** An answer of the gateway, as a list reads it. */
export interface Finding<Row> {
  resultCode?: number
  symbol?: string
  /** None while the gateway still searches. */
  page?: Page<Row>
  isOfOtherDay?: boolean
  /** Takes over what the answer says about the filters. Called only for an answer with flights that counts. */
  mergeOptions?: () => void
}

export type AskForRows<Row> = (condition: SearchCondition) => Promise<Finding<Row>>

const hasFlights = ({ page }: Finding<Listed>) =>
  Boolean(page && page.flightList.length + page.hiddenFlightList.length)

/** Lists the results of a search as the answers bring them, page by page. `query` must be reactive. */
export function useResults<Row extends Listed>(
  query: SearchCondition,
  askForRows: AskForRows<Row>,
  { pollsWaitForPage = true } = {},
) {
  const { replaceRows, appendRows, hasGaps, ...rows } = useRows<Row>()
  const phase = ref<Phase>('loading')
  const isExpired = ref(false)
  const symbol = ref('¥')
  const errType = ref<'' | 'currencyErr'>('')
  const refreshing = ref(false)
  const isLoadingMore = ref(false)
  const openRequests = ref(0)
  const refreshTimer = useTimer()
  const question = useNewest()
  const pages = useNewest()

  /** The number of the request that brought the rows: one that was sent before it has nothing to add. */
  let shownPoll = 0
  let polls = 0
  /** People have been told that nothing was found: only flights are news after that. */
  let hasGivenUp = false

  watch(phase, (now) => (hasGivenUp &&= now === 'empty'), { flush: 'sync' })
  watch(
    () => query.sessionId,
    () => (isExpired.value = false),
    { flush: 'sync' },
  )

  // The search can change at any moment, and answers to the old one come late.
  watch(
    () => [
      query.sessionId,
      query.sorters,
      query.filters,
      query.pageSize,
      query.depDate,
      query.returnDate,
      query.segments,
    ],
    () => {
      question.drop()
      endPaging()
    },
    { deep: true, flush: 'sync' },
  )

  /** Gives nothing, and no failure either, when the answer no longer belongs to the list. */
  async function ask(condition: SearchCondition) {
    const isWanted = question.join()
    try {
      const finding = await askForRows(condition)
      return isWanted() && !(finding.isOfOtherDay && hasFlights(finding)) ? finding : undefined
    } catch (failure) {
      if (isWanted()) throw failure
      return undefined
    }
  }

  /** Whether the answer says something about flights, if only that there are none. */
  function learn(finding: Finding<Row>) {
    errType.value = ''
    // The late answer to an earlier poll doesn't bring the session back.
    isExpired.value ||= finding.resultCode === SESSION_EXPIRED
    // The notice stands over the rows that were there before the change.
    if (isExpired.value && phase.value === 'loading' && rows.flightLists.value.length) phase.value = 'listed'
    if (finding.resultCode !== 200) return false
    if (hasFlights(finding)) {
      symbol.value = finding.symbol || symbol.value
      finding.mergeOptions?.()
    }
    return true
  }

  /** Asks for all rows that are to be listed. */
  async function askForAll(failed?: (failure: unknown) => void) {
    const number = ++polls
    openRequests.value += 1
    try {
      const finding = await ask(query)
      if (finding && number > shownPoll && learn(finding)) show(finding, number)
    } catch (failure) {
      if (number > shownPoll) failed?.(failure)
    } finally {
      openRequests.value -= 1
      refreshing.value &&= refreshTimer.isRunning()
    }
  }

  const poll = () =>
    askForAll((failure) => {
      if ((failure as Outcome | undefined)?.resultCode === UNKNOWN_CURRENCY) errType.value = 'currencyErr'
      phase.value = 'empty'
    })

  function show(finding: Finding<Row>, number: number) {
    // Further rows belong behind just those that are listed.
    if (pollsWaitForPage && isLoadingMore.value) return
    if (!finding.page) {
      if (!hasGivenUp) phase.value = 'loading'
      return
    }
    endPaging()
    shownPoll = number
    replaceRows(finding.page)
    phase.value = hasFlights(finding) ? 'listed' : 'empty'
  }

  function endPaging() {
    pages.drop()
    isLoadingMore.value = false
  }

  /** Appends the next rows, if there are any and nothing else comes first. */
  async function loadMore() {
    const isComplete = rows.flightLists.value.length >= rows.resultsCount.value
    if (isComplete || isLoadingMore.value || refreshing.value || rows.showMoreBtn.value) return
    const hasFurtherPage = query.pageSize < rows.resultsCount.value
    if (hasFurtherPage ? await appendPage() : !openRequests.value) await fillGaps()
  }

  /** Whether the page has come. One that fails takes its growth back. */
  async function appendPage() {
    query.pageSize += loadMoreSize
    const pageNumber = Math.ceil(query.pageSize / loadMoreSize)
    const isAwaited = pages.begin()
    isLoadingMore.value = true
    openRequests.value += 1
    const finding = await ask({ ...query, pageSize: loadMoreSize, pageNumber }).catch(() => undefined)
    openRequests.value -= 1
    if (!isAwaited()) return false
    endPaging()
    if (!finding || !learn(finding) || !finding.page) {
      query.pageSize -= loadMoreSize
      return false
    }
    appendRows(finding.page)
    phase.value = 'listed'
    return true
  }

  /** A failure here leaves the rows as they are. */
  async function fillGaps() {
    if (hasGaps(query.pageSize)) await askForAll()
  }

  /** Brings the rows up to date, and some more with them. */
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

  /** Lists the results anew, from the first rows on, as `query` now asks for them. */
  function listAnew() {
    query.pageSize = FIRST_PAGE_SIZE
    phase.value = 'loading'
    void poll()
  }

  /** Waits for the results of a new session. */
  function startOver() {
    replaceRows({ flightList: [], hiddenFlightList: [], totalCount: 0 })
    isExpired.value = false
    phase.value = 'loading'
  }

  function giveUp() {
    phase.value = 'empty'
    hasGivenUp = true
  }

  return {
    ...rows,
    phase: readonly(phase),
    /** The gateway has forgotten the search. */
    isExpired: readonly(isExpired),
    symbol: readonly(symbol),
    errType: readonly(errType),
    refreshing: readonly(refreshing),
    isLoadingMore: readonly(isLoadingMore),
    isAsking: computed(() => openRequests.value > 0),
    poll,
    loadMore,
    refresh,
    listAnew,
    startOver,
    giveUp,
  }
}

export type Results<Row extends Listed = Listed> = ReturnType<typeof useResults<Row>>
