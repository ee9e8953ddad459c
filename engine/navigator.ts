import { hostBridge } from './bridge'

/** The engine's own page stack, for hosts without a navigator of their own. */
export const navigator = {
  push({ url }: { url: string; animated?: string }, callback?: () => void) {
    hostBridge()?.open(window, url)
    callback?.()
  },
  pop(_options: { animated?: string }, callback?: () => void) {
    hostBridge()?.close(window)
    callback?.()
  },
}
