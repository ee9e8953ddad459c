import { onHostEvent } from '@engine/page'
import { usePage } from '@flight/mixins'

/** Follows the network and calls back when it is there again. */
export function useNetwork(onReturn: () => void) {
  const { validNetwork } = usePage()
  let isOnline = true

  onHostEvent('networkStatusDidChange', ({ status }) => {
    const wasOnline = isOnline
    isOnline = status !== 'NONE'
    if (isOnline && !wasOnline) onReturn()
  })

  /** Tells the user when there is none. */
  async function checkNetwork() {
    isOnline = await validNetwork(true)
  }

  return { checkNetwork }
}
