import { useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { validNetwork } from '@flight/services/common/network'
import { useTapLock } from '@toolkit/tap-lock'
import { computed, reactive, ref } from 'vue'
import { PAGE_SIZE, useOrderList } from './use-order-list'

/** The four lists of the member's orders. The first one begins with the last year and leads the others. */
export function useOrderLists() {
  const { currentLogin } = useMemberLogin()
  const reloading = useTapLock()
  const takingOlder = useTapLock()

  const networkAccess = ref(true)
  const hasAnswer = ref(false)
  let reqExcludeOlderThanOneYear = true

  const reached = () => (networkAccess.value = true)
  const all = useOrderList('ALL', {
    reached() {
      reached()
      hasAnswer.value = true
    },
    excludesOlder: () => reqExcludeOlderThanOneYear,
    pulled: reloadOthers,
  })
  const unpaid = useOrderList('CAN_PAY', { reached })
  const upcoming = useOrderList('NOT_SERVICED_YET', { reached })
  const refunds = useOrderList('REFUNDED_OR_CHANGED', { reached })

  const loaded = computed(() => (hasAnswer.value || all.hasFailed) && !reloading.isLocked.value)
  const offersOlder = computed(
    () => loaded.value && all.hasOlder && !all.hasMore && !takingOlder.isLocked.value,
  )

  function reloadOthers(login: Login) {
    for (const list of [unpaid, upcoming, refunds]) void list.reload(login, false)
  }

  /** Also the first load. */
  const refreshAllOrderList = (login: Login) =>
    reloading.run(async () => {
      const request = all.reload(login, true)
      reloadOthers(login)
      const outcome = await request
      if (outcome === 'dropped') return
      networkAccess.value = outcome === 'applied'
      hasAnswer.value = true
    })

  /** A list that could not be asked for must not pass for an empty one. */
  function markUnreached() {
    networkAccess.value = false
    hasAnswer.value = true
  }

  async function beforeOrder() {
    if (!(await validNetwork(true))) return
    await takingOlder.run(async () => {
      const login = await currentLogin().catch(() => all.report('failed'))
      if (!login) return
      reqExcludeOlderThanOneYear = false
      // Enough pages to keep the rows that the member has scrolled past, and to reach the first older one.
      all.report(await all.reload(login, false, Math.floor(all.rows.length / PAGE_SIZE) + 1))
    })
  }

  return reactive({
    all,
    unpaid,
    upcoming,
    refunds,
    loaded,
    networkAccess,
    offersOlder,
    refreshAllOrderList,
    markUnreached,
    beforeOrder,
  })
}

export type OrderLists = ReturnType<typeof useOrderLists>
