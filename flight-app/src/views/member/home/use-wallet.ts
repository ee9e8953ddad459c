/*
 * Fetches the two figures of the member's wallet side by side and keeps them in refs for the page.
 * The caller hands `loadWallet` a login, and each request fills its own ref, so one can succeed
 * without the other.
 */
import { useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { usePage } from '@flight/mixins'
import { balance } from '@flight/services/cashback/services'
import { getMemberCoupons } from '@flight/services/member/services'
import { ref } from 'vue'

/**
 * Anything but a number or a string, null included, becomes an empty text.
 */
const figure = (value: unknown) => (typeof value === 'number' || typeof value === 'string' ? value : '')

/** The member's cashback and the number of usable coupons. A figure that can't be had stays as it was. */
export function useWallet() {
  const { lang } = usePage()
  const { unlessExpired } = useMemberLogin()
  /** Missing until the gateway has told it. */
  const cashbackBalance = ref<number | string>()
  const couponNum = ref<number | string>('')

  async function loadCoupons({ guid, token }: Login) {
    // A single coupon is enough to ask for, since just `totalNumber` is read from the answer.
    const request = {
      memberId: guid,
      status: 'READY',
      order: 'ISSUE_DAY',
      lang: lang.value,
      number: 1,
      page: 0,
    } as const
    const answer = await unlessExpired(token, getMemberCoupons(request, guid, token))
    if (answer) couponNum.value = figure(answer.totalNumber)
  }

  async function loadBalance({ guid }: Login) {
    const answer = await balance({ memberId: guid })
    if (answer?.status !== 401) cashbackBalance.value = figure(answer?.balance)
  }

  // This waits for both and doesn't reject when one of them fails.
  const loadWallet = (login: Login) => Promise.allSettled([loadCoupons(login), loadBalance(login)])

  return { cashbackBalance, couponNum, loadWallet }
}
