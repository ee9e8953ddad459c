import { onHostEvent } from '@engine/page'
import { validNetwork } from '@flight/services/common/network'

/** For a page that opened without a network: calls back once, when there is one. */
export function onNetworkReturn(listener: () => unknown) {
  let isOnline = false
  void validNetwork().then((answer) => (isOnline ||= answer))
  onHostEvent('networkStatusDidChange', (change) => {
    if (isOnline || change?.status === 'NONE') return
    isOnline = true
    listener()
  })
}
