import { tellOfFailure } from '@flight/components/member/list-failure'
import { useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { usePage } from '@flight/mixins'
import type { OrderEntry, OrderListRequest } from '@flight/services/order/records'
import { getOrderList } from '@flight/services/order/services'
import { pageOf } from '@flight/utils/records'
import { usePagedList, type ListOutcome } from '@toolkit/paged-list'
import { useTimer, useTimers } from '@toolkit/timers'
import { computed, reactive, ref } from 'vue'

export const PAGE_SIZE = 5
const BEFORE_PULL = 500
const AFTER_PULL = 300
const FOOTER_MILLISECONDS = 500

type Range = Pick<OrderListRequest, 'excludeOlderThanOneYear' | 'page' | 'size'>

interface Options {
  /** What pulling and paging ask for. */
  excludesOlder?: () => boolean | undefined
  /** Hears of each answer to a pull or to paging. */
  reached?: () => void
  /** Runs when the request of a pull leaves. */
  pulled?: (login: Login) => void
}

/** The orders of one tab, with its refresh header and its footer. */
export function useOrderList(
  filter: OrderListRequest['filter'],
  { excludesOlder, reached, pulled }: Options = {},
) {
  const { lang, validNetwork } = usePage()
  const { currentLogin, unlessExpired } = useMemberLogin()
  const list = usePagedList<OrderEntry>((order) => order.comboOrderId)
  const timers = useTimers()
  const footerTimer = useTimer()

  const isRefreshing = ref(false)
  const footerText = ref<'' | 'list_loading' | 'list_loading_no_more'>('')
  const hasOlder = ref(false)
  const hasUnpaidRefund = ref(false)

  const pause = (milliseconds: number) => new Promise<void>((resolve) => timers.start(milliseconds, resolve))

  async function ask({ guid, token }: Login, range: Range) {
    const request = {
      token,
      lang: lang.value,
      memberId: guid,
      filter,
      ...range,
      comboCodes: ['FLIGHTS-DEFAULT'],
    }
    const answer = await unlessExpired(token, getOrderList(request))
    if (!answer) return undefined
    // The gateway may also tell of older orders when they are in its answer.
    const hasOlder = Boolean(range.excludeOlderThanOneYear && answer.hasBeforeOneYear)
    return { ...pageOf(answer.result, answer.totalRows), hasOlder }
  }

  async function replace(request: ReturnType<typeof ask>, pages: number) {
    const outcome = await list.refresh(() => request, pages)
    if (outcome !== 'applied') return outcome
    hasOlder.value = Boolean((await request)?.hasOlder)
    hasUnpaidRefund.value ||= list.rows.value.some((order) => order.refundUnpaid)
    return outcome
  }

  /** One request brings the list back as long as it was, unless `pages` says otherwise. */
  const reload = (login: Login, excludeOlderThanOneYear: boolean, pages = list.pages.value) =>
    replace(ask(login, { excludeOlderThanOneYear, page: 1, size: PAGE_SIZE * pages }), pages)

  /** For what the member has asked for. */
  function report(outcome: ListOutcome) {
    if (outcome === 'applied') reached?.()
    tellOfFailure(outcome, list.rows.value)
  }

  async function pull() {
    if (!(await validNetwork(true))) return
    isRefreshing.value = true
    await pause(BEFORE_PULL)
    const login = await currentLogin().catch(() => report('failed'))
    if (login) {
      const request = ask(login, { excludeOlderThanOneYear: excludesOlder?.(), page: 1, size: PAGE_SIZE })
      pulled?.(login)
      report(
        await replace(
          request.finally(() => pause(AFTER_PULL)),
          1,
        ),
      )
    }
    isRefreshing.value = false
  }

  async function askFurther(page: number) {
    const login = await currentLogin()
    return login && ask(login, { excludeOlderThanOneYear: excludesOlder?.(), page, size: PAGE_SIZE })
  }

  async function loadMore() {
    if (list.total.value <= PAGE_SIZE || !(await validNetwork(true)) || list.isLoadingMore.value) return
    footerTimer.stop()
    footerText.value = list.hasMore.value ? 'list_loading' : 'list_loading_no_more'
    report(await list.loadMore(askFurther))
    if (!list.isLoadingMore.value) footerTimer.start(FOOTER_MILLISECONDS, () => (footerText.value = ''))
  }

  return reactive({
    rows: list.rows,
    hasMore: list.hasMore,
    hasFailed: list.hasFailed,
    isRefreshing,
    footerText,
    /** The end of the list is being dealt with. */
    isBusy: computed(() => list.isLoadingMore.value || footerText.value === 'list_loading_no_more'),
    hasOlder,
    /** Stays once it is true. */
    hasUnpaidRefund,
    reload,
    report,
    pull,
    loadMore,
  })
}

export type OrderList = ReturnType<typeof useOrderList>
