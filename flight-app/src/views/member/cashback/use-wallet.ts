import { onHostEvent, onViewAppear } from '@engine/page'
import { storedGuid, useMemberLogin } from '@flight/components/member/use-member-login'
import { onNetworkReturn } from '@flight/components/member/use-network-return'
import { balance } from '@flight/services/cashback/services'
import { joined } from '@flight/services/common/joined'
import { getBasicMemberInfo } from '@flight/services/member/services'
import { darkenStatusBar } from '@flight/utils/status-bar'
import { computed, readonly, ref } from 'vue'

/** The member's cashback, and whether it lacks the protection of a phone number. Failures change neither. */
export function useWallet(guid: string) {
  const { currentToken, unlessExpired } = useMemberLogin()
  const knownBalance = ref<number>()
  const hasFailed = ref(false)
  const needsPhone = ref(false)

  const memberId = async () => guid || storedGuid()

  async function getBalance() {
    hasFailed.value = false
    const answer = await balance({ memberId: await memberId() }).catch(() => undefined)
    const amount = Number(answer?.balance ?? NaN)
    if (Number.isFinite(amount)) knownBalance.value = amount
    hasFailed.value = knownBalance.value === undefined
  }

  // A return to the page is told twice, as an appearance and as `notifyPop`.
  const onappear = joined(async () => {
    darkenStatusBar()
    const token = await currentToken().catch(() => undefined)
    if (!token) return
    const info = await unlessExpired(token, getBasicMemberInfo(await memberId(), token)).catch(
      () => undefined,
    )
    if (info) needsPhone.value = !info.mobile
  })

  void currentToken().then(
    (token) => (token ? getBalance() : undefined),
    () => (hasFailed.value = true),
  )
  onNetworkReturn(getBalance)
  onViewAppear(onappear)
  onHostEvent('notifyPop', onappear)

  return {
    cashbackBalance: computed(() => knownBalance.value ?? 0),
    isKnown: computed(() => knownBalance.value !== undefined),
    /** There is no balance to show, and none on its way. */
    hasFailed: readonly(hasFailed),
    needsPhone: readonly(needsPhone),
    getBalance,
  }
}
