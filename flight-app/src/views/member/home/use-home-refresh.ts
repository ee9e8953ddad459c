import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import { isLoggedIn, useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { onNetworkReturn } from '@flight/components/member/use-network-return'

/**
 * Loads at the start, at each return, and when a network comes that was missing at the start. `failed` runs in its
 * place when the member's token can't be renewed.
 */
export function useHomeRefresh(load: (login: Login) => void, failed: () => void) {
  const { currentLogin, requireLogin } = useMemberLogin()
  let wasCovered = false

  async function refresh() {
    if (!(await isLoggedIn())) return
    const login = await currentLogin()
    if (login) load(login)
    else failed()
  }

  void requireLogin().then(refresh)

  onViewDisappear(() => (wasCovered = true))
  onViewAppear(() => wasCovered && refresh())
  onHostEvent('notifyPop', refresh)
  onHostEvent('AppWillEnterForeground', refresh)
  onNetworkReturn(refresh)
}
