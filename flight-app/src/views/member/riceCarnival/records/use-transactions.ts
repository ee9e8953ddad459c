/*
 * Keeps the member's points transactions for a page and lets the list grow. The first load and
 * loadMore share getRecordList, which replaces the stored rows, and recordList derives the rows
 * with headings from them.
 */
import { useFirstLoad } from '@flight/components/member/riceCarnival/use-first-load'
import { lang } from '@flight/mixins/host-values'
import { askProxy } from '@flight/services/common/host-proxy'
import type { PointsTransaction } from '@flight/services/riceCarnival/services'
import { pageOf } from '@flight/utils/records'
import { useTapLock } from '@toolkit/tap-lock'
import { computed, readonly, ref, shallowRef } from 'vue'
import { listAdapter } from './record-rows'

const STEP = 20

/** The list grows by asking for a larger first page, so that a new transaction never shifts a page. */
export function useTransactions() {
  const transactions = shallowRef<PointsTransaction[]>([])
  const hasMore = ref(false)
  const growing = useTapLock()
  let pageSize = STEP

  async function getRecordList() {
    const answer = await askProxy<{ transactions: PointsTransaction[]; count: number }>(
      'bookkeeperGetTransactions',
      `?lang=${lang.value}&pageNumber=0&pageSize=${pageSize}`,
    )
    // Leaving early keeps the rows and hasMore as they were, so a refused request does not empty
    // the list.
    if (answer.resultCode !== 200) return false
    const { rows, total } = pageOf(answer.transactions, answer.count)
    transactions.value = rows
    // With 45 transactions, 20 and 40 rows leave more to fetch, and a page size of 60 brings all
    // 45 and ends the growth.
    hasMore.value = rows.length < total
    return true
  }

  const loadMore = () =>
    growing.run(async () => {
      if (!hasMore.value) return
      pageSize += STEP
      await getRecordList().catch(() => false)
    })

  return {
    ...useFirstLoad(getRecordList),
    recordList: computed(() => listAdapter(transactions.value)),
    hasMore: readonly(hasMore),
    isLoadingMore: growing.isLocked,
    loadMore,
  }
}
