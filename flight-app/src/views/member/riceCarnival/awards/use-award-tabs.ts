/*
 * Builds a paged list of awards for each kind, with its own first load, refresh and further pages.
 * All of them fetch through askForPage, which turns a page number into a row offset and a refusal
 * into a thrown failure. The tabs are tied together in one point: loadMore looks at the others
 * before it asks.
 */
import { useFirstLoad } from '@flight/components/member/riceCarnival/use-first-load'
import { currency, lang } from '@flight/mixins/host-values'
import { queryAward, type AwardRecord } from '@flight/services/riceCarnival/services'
import { pageOf } from '@flight/utils/records'
import { usePagedList } from '@toolkit/paged-list'
import { useTapLock } from '@toolkit/tap-lock'
import { reactive } from 'vue'

const PAGE_SIZE = 20

const KINDS = [
  { title: '实物', type: 'gift' },
  { title: '休息室', type: 'lounge' },
  { title: '机票', type: 'flight' },
  { title: '酒店', type: 'hotel' },
  { title: '优惠券', type: 'coupon' },
  { title: '返现', type: 'cashback' },
]

/**
 * Pages count from 1, so page 3 starts at row 40.
 */
async function askForPage(type: string, page: number) {
  const answer = await queryAward({
    currency: currency.value,
    lang: lang.value,
    trophyType: [type.toUpperCase()],
    length: PAGE_SIZE,
    start: (page - 1) * PAGE_SIZE,
  })
  if (answer.resultCode !== 200) throw answer
  return pageOf(answer.data, answer.totalSize)
}

/** One list for each kind of award. Further pages are loaded one at a time across all of them. */
export function useAwardTabs() {
  const tabs = KINDS.map(({ title, type }) => {
    const list = usePagedList<AwardRecord>()
    const refreshing = useTapLock()
    const firstPage = () => list.refresh(() => askForPage(type, 1))

    async function loadMore(): Promise<void> {
      // The callback reads tabs when it is called, after map has filled it. If another tab is
      // loading, the call is dropped and not queued.
      if (!tabs.some((tab) => tab.isLoadingMore)) await list.loadMore((page) => askForPage(type, page))
    }

    return reactive({
      title,
      type,
      ...useFirstLoad(async () => (await firstPage()) === 'applied'),
      awards: list.rows,
      hasMore: list.hasMore,
      isLoadingMore: list.isLoadingMore,
      isRefreshing: refreshing.isLocked,
      // The first load bypasses this lock, so isRefreshing stays false during it.
      refresh: () => refreshing.run(firstPage),
      loadMore,
    })
  })
  return tabs
}
