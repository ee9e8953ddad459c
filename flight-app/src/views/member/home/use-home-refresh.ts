import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import { useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { validNetwork } from '@flight/services/common/network'

/** Loads at the start, at each return, and when a network comes that was missing at the start. */
export function useHomeRefresh(load: (login: Login) => void) {
  const { currentLogin, requireLogin } = useMemberLogin()
  let currentNetwork = false
  let wasCovered = false

  async function refresh() {
    const login = await currentLogin()
    if (login) load(login)
  }

  void validNetwork().then((isOnline) => (currentNetwork ||= isOnline))
  void requireLogin().then(refresh)

  onViewDisappear(() => (wasCovered = true))
  onViewAppear(() => wasCovered && refresh())
  onHostEvent('notifyPop', refresh)
  onHostEvent('AppWillEnterForeground', refresh)
  onHostEvent('networkStatusDidChange', (change) => {
    if (currentNetwork || change?.status === 'NONE') return
    currentNetwork = true
    void refresh()
  })
}
