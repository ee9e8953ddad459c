import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import { useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { onNetworkReturn } from '@flight/components/member/use-network-return'

/** Loads at the start, at each return, and when a network comes that was missing at the start. */
export function useHomeRefresh(load: (login: Login) => void) {
  const { currentLogin, requireLogin } = useMemberLogin()
  let wasCovered = false

  async function refresh() {
    const login = await currentLogin()
    if (login) load(login)
  }

  void requireLogin().then(refresh)

  onViewDisappear(() => (wasCovered = true))
  onViewAppear(() => wasCovered && refresh())
  onHostEvent('notifyPop', refresh)
  onHostEvent('AppWillEnterForeground', refresh)
  onNetworkReturn(refresh)
}
