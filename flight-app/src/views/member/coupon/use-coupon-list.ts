/*
 * Keeps a member's coupons as a paged list and tells the page which of its controls to show. The
 * first load starts as soon as the composable is called, and reloads after a network return wait
 * for it. First load and refresh share one lock and loading more has another, while `askForPage`
 * fetches the pages for all three.
 */
import { tellOfFailure } from '@flight/components/member/list-failure'
import { closeForNextMember, useMemberLogin } from '@flight/components/member/use-member-login'
import { onNetworkReturn } from '@flight/components/member/use-network-return'
import { lang } from '@flight/mixins/host-values'
import { validNetwork } from '@flight/services/common/network'
import { getMemberCoupons, type MemberCoupon } from '@flight/services/member/services'
import { pageOf } from '@flight/utils/records'
import { usePagedList, type ListOutcome } from '@toolkit/paged-list'
import { useTapLock } from '@toolkit/tap-lock'
import { useTimers } from '@toolkit/timers'
import { readonly, ref } from 'vue'

const PAGE_SIZE = 5

// The controls stay long enough to be seen.
const BEFORE_REFRESH = 500
const AFTER_REFRESH = 300
const FOOTER_TIME = 500

/**
 * Two assignments of one coupon get different keys. The coupon's own id steps in when there is no
 * assignment id.
 */
export const keyOf = ({ couponAssignmentId, couponId }: MemberCoupon) => couponAssignmentId || couponId

export function useCouponList(guid: string) {
  const { currentToken, unlessExpired } = useMemberLogin()
  const list = usePagedList(keyOf)
  const timers = useTimers()
  const refreshing = useTapLock()
  const pulling = useTapLock()
  /** How the list was last begun: "dropped" together with the member's login. */
  const outcome = ref<ListOutcome>()
  /** The catalogue key of the load-more control, while that shows. */
  const footer = ref<'list_loading' | 'list_loading_no_more'>()

  const pause = (milliseconds: number) => new Promise<void>((resolve) => timers.start(milliseconds, resolve))

  // Pages count from 1 here and from 0 in the request, so page 1 is sent as 0. The token is
  // fetched anew for each page, and without one the result is undefined and nothing is sent.
  async function askForPage(page: number) {
    const token = await currentToken()
    if (!token) return undefined
    const request = {
      memberId: guid,
      order: 'ISSUE_DAY',
      lang: lang.value,
      number: PAGE_SIZE,
      page: page - 1,
    } as const
    const answer = await unlessExpired(token, getMemberCoupons(request, guid, token))
    return answer && pageOf(answer.couponList, answer.totalNumber)
  }

  /** The list first shows when its lock has opened, or it would begin with an open refresh control. */
  async function getCouponList() {
    // A run that gives no result leaves the former outcome standing.
    outcome.value = (await refreshing.run(() => list.refresh(() => askForPage(1)))) ?? outcome.value
  }

  const report = (result: ListOutcome) => tellOfFailure(result, list.rows.value)

  const refresh = () =>
    refreshing.run(async () => {
      if (!(await validNetwork(true))) return
      // Both pauses lie inside the list's own refresh, so the new rows come in no sooner than 300
      // ms after the answer, and the lock stays closed throughout.
      outcome.value = await list.refresh(async () => {
        await pause(BEFORE_REFRESH)
        const page = await askForPage(1)
        await pause(AFTER_REFRESH)
        return page
      })
      report(outcome.value)
    })

  const loadMore = () =>
    pulling.run(async () => {
      // Up to five coupons fit on the first page, so neither a request nor a footer is needed.
      if (list.total.value <= PAGE_SIZE || !(await validNetwork(true))) return
      // This is read before the load, because the load itself can change `hasMore`.
      footer.value = list.hasMore.value ? 'list_loading' : 'list_loading_no_more'
      report(await list.loadMore(askForPage))
      await pause(FOOTER_TIME)
      footer.value = undefined
    })

  const firstLoad = getCouponList()
  // Chaining on the first load keeps a network return from meeting the closed lock while that load
  // still runs.
  onNetworkReturn(() => firstLoad.then(getCouponList))
  closeForNextMember(undefined, () => outcome.value === 'dropped' && getCouponList())

  return {
    couponList: list.rows,
    outcome: readonly(outcome),
    hasFailed: list.hasFailed,
    isRefreshing: refreshing.isLocked,
    footer: readonly(footer),
    refresh,
    loadMore,
  }
}
