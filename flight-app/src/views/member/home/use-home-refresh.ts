import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import { useMemberLogin, type Login } from '@flight/components/member/use-member-login'
import { onNetworkReturn } from '@flight/components/member/use-network-return'

interface Steps {
  /** Comes first, whoever is logged in. */
  followLogin: () => Promise<void>
  load: (login: Login) => void
  /** In place of `load`, while the member's token can't be renewed. */
  failed: () => void
}

/** Loads at the start, at each return, and when a network comes that was missing at the start. */
export function useHomeRefresh({ followLogin, load, failed }: Steps) {
  const { currentLogin, requireLogin } = useMemberLogin()
  let wasCovered = false

  async function refresh() {
    await followLogin()
    const login = await currentLogin().catch(failed)
    if (login) load(login)
  }

  void requireLogin().then(refresh)

  onViewDisappear(() => (wasCovered = true))
  onViewAppear(() => wasCovered && refresh())
  onHostEvent('notifyPop', refresh)
  onHostEvent('AppWillEnterForeground', refresh)
  onNetworkReturn(refresh)
}
