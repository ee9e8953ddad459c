import { computed, readonly, ref, shallowRef } from 'vue'
import { useNewest } from './newest'

export interface ListPage<Row> {
  rows: Row[]
  /** Of the whole list. */
  total: number
}

/** Nothing stands for an answer that its caller has dealt with, such as an expired login. */
type Request<Row> = Promise<ListPage<Row> | undefined>

export type ListOutcome = 'applied' | 'failed' | 'dropped'

/** A list that grows page by page. Whatever overlaps, it neither doubles nor skips a page. */
export function usePagedList<Row>(keyOf?: (row: Row) => unknown) {
  const rows = shallowRef<Row[]>([])
  const total = ref(0)
  const pages = ref(1)
  const hasFailed = ref(false)
  const isLoadingMore = ref(false)
  /** A list that has shrunk since its first page never reaches its total. */
  const isExhausted = ref(false)
  const hasMore = computed(() => !isExhausted.value && rows.value.length < total.value)
  const refreshes = useNewest()
  const continuations = useNewest()

  async function take(
    ask: () => Request<Row>,
    counts: () => boolean,
    apply: (page: ListPage<Row>) => void,
  ): Promise<ListOutcome> {
    try {
      const page = await ask()
      if (!page || !counts()) return 'dropped'
      apply(page)
      hasFailed.value = false
      return 'applied'
    } catch {
      if (!counts()) return 'dropped'
      hasFailed.value = true
      return 'failed'
    }
  }

  /** Replaces the rows by the list's beginning; `pageCount` tells how many pages `ask` brings at once. */
  function refresh(ask: () => Request<Row>, pageCount = 1) {
    return take(ask, refreshes.begin(), (page) => {
      continuations.drop()
      isLoadingMore.value = isExhausted.value = false
      rows.value = page.rows
      total.value = page.total
      pages.value = pageCount
    })
  }

  /** Adds the next page, one at a time. `ask` gets its number; the first page has the number 1. */
  async function loadMore(ask: (page: number) => Request<Row>): Promise<ListOutcome> {
    if (isLoadingMore.value || !hasMore.value) return 'dropped'
    isLoadingMore.value = true
    const counts = continuations.begin()
    const outcome = await take(() => ask(pages.value + 1), counts, append)
    if (counts()) isLoadingMore.value = false
    return outcome
  }

  /** A new first row pushes the last one of each page onto the next page. */
  function append(page: ListPage<Row>) {
    const known = new Set(keyOf && rows.value.map(keyOf))
    rows.value = [...rows.value, ...page.rows.filter((row) => !known.has(keyOf?.(row)))]
    pages.value += 1
    isExhausted.value = !page.rows.length
  }

  return {
    rows: computed(() => rows.value),
    total: readonly(total),
    /** How many pages the rows come from, 1 at least. */
    pages: readonly(pages),
    hasMore,
    /** The last request that counted has failed. */
    hasFailed: readonly(hasFailed),
    isLoadingMore: readonly(isLoadingMore),
    refresh,
    loadMore,
  }
}
