import { onHostEvent, onViewAppear } from '@engine/page'
import { useMemberLogin } from '@flight/components/member/use-member-login'
import { useMemberState } from '@flight/components/member/use-member-state'
import { onNetworkReturn } from '@flight/components/member/use-network-return'
import { balance } from '@flight/services/cashback/services'
import { joined } from '@flight/services/common/joined'
import { getBasicMemberInfo } from '@flight/services/member/services'
import { darkenStatusBar } from '@flight/utils/status-bar'
import { computed, reactive, ref, watch } from 'vue'

/**
 * The member's cashback, and whether it lacks the protection of a phone number. Failures change neither. The page was
 * opened for the member `opener`, who counts until another one has logged in.
 */
export function useWallet(opener: string) {
  const { currentToken, unlessExpired } = useMemberLogin()
  const { state, guid, followLogin } = useMemberState(() =>
    reactive({ balance: undefined as number | undefined, hasFailed: false, needsPhone: false }),
  )
  const memberId = ref(opener)
  watch(guid, (member, former) => (memberId.value = member || (former === opener ? opener : '')), {
    flush: 'sync',
  })

  async function getBalance() {
    const wallet = state.value
    const answer = await balance({ memberId: memberId.value }).catch(() => undefined)
    const amount = Number(answer?.balance ?? NaN)
    if (Number.isFinite(amount)) wallet.balance = amount
    wallet.hasFailed = wallet.balance === undefined
  }

  async function load() {
    const wallet = state.value
    wallet.hasFailed = false
    const token = await currentToken().catch(() => undefined)
    // A renewal can outlast the login.
    if (wallet !== state.value) return
    if (!token || !memberId.value) return void (wallet.hasFailed = wallet.balance === undefined)
    void getBalance()
    void unlessExpired(token, getBasicMemberInfo(memberId.value, token)).then(
      (info) => info && (wallet.needsPhone = !info.mobile),
      () => undefined,
    )
  }

  // A return to the page is told twice, as an appearance and as `notifyPop`.
  const refresh = joined(async () => {
    darkenStatusBar()
    await followLogin()
    void load()
  })

  onNetworkReturn(refresh)
  onViewAppear(refresh)
  onHostEvent('notifyPop', refresh)

  return {
    memberId,
    cashbackBalance: computed(() => state.value.balance ?? 0),
    isKnown: computed(() => state.value.balance !== undefined),
    /** There is no balance to show, and none on its way. */
    hasFailed: computed(() => state.value.hasFailed),
    needsPhone: computed(() => state.value.needsPhone),
    isLoggedIn: computed(() => Boolean(guid.value)),
    refresh,
  }
}
