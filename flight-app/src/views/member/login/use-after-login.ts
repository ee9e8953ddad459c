import type { FormEnd } from '@flight/components/member/form/use-form-end'
import { useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { usePage } from '@flight/mixins'
import type { PageTarget } from '@flight/mixins/router'
import { getBasicMemberInfo } from '@flight/services/member/services'

/** Where a member goes from the login page: back ("stop"), to the booking form ("summary"), or home. */
export function useAfterLogin(loginChannel: string, end: FormEnd) {
  const { router, routerPage } = usePage()
  const { unlessExpired } = useMemberLogin()
  const home = { page: routerPage.member }

  function goOn(toHome: () => void, beforeBooking?: PageTarget) {
    end.leave(() => {
      if (loginChannel === 'stop') router.pop()
      else if (loginChannel === 'summary') router.replace(beforeBooking ?? { page: routerPage.booking })
      else toHome()
    })
  }

  function afterQuickLogin({ guid, newFlag }: { guid: string; newFlag?: boolean }) {
    const firstPassword = { page: routerPage.memberSetPwd, query: { channel: 'quickLogin', guid } }
    goOn(() => (newFlag ? router.replace(firstPassword) : router.resetTo([home])))
  }

  /** These members may have no phone number yet. Fails when their information can't be had. */
  async function afterAccountLogin({ guid, token }: Login) {
    if (end.isOver()) return
    const info = await unlessExpired(token, getBasicMemberInfo(guid, token))
    if (!info) return
    if (info.mobile) return goOn(() => router.resetTo([home]))
    const binding = { page: routerPage.memberChangePhone, query: { guid, type: 'phone_bind' } }
    goOn(() => router.resetTo([home, binding]), binding)
  }

  return { afterQuickLogin, afterAccountLogin }
}
