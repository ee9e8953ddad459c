import { amountOf } from '@flight/services/booking/answers'
import { balance } from '@flight/services/cashback/services'
import { getGuid } from '@flight/services/common/services'
import { getUserBasicInfo, parseStored } from '@flight/services/localstorage'
import { reactive, ref } from 'vue'

/** Who books, and the cashback that they can spend. */
export function useMember() {
  const userId = ref('')
  const cashbackBalance = ref(0)
  const canUseCashback = ref(true)
  /** The balance is not known, which is not the same as none. */
  const hasFailed = ref(false)

  return reactive({ userId, cashbackBalance, canUseCashback, hasFailed, open, loadBalance })

  async function open() {
    userId.value = parseStored<string>(await getGuid().catch(() => '')) ?? ''
    if (userId.value) void loadBalance()
    // A login by SMS stores no basic information, and its member has a phone.
    const { mobile, phone } = parseStored(await getUserBasicInfo()) || {}
    canUseCashback.value = mobile !== '' && phone !== ''
  }

  async function loadBalance() {
    const answer = await balance({ memberId: userId.value }).catch(() => undefined)
    hasFailed.value = Number.isNaN(Number(answer?.balance ?? NaN))
    cashbackBalance.value = amountOf(answer?.balance)
  }
}
