/*
 * Builds the address of an order's picture, passes it to the host's share function and shows the
 * translated answer as a toast, unless that text is empty.
 */
import { modal } from '@engine/modal'
import { usePage } from '@flight/mixins'
import { openShare } from '@flight/services/native/services'
import { useTimer } from '@toolkit/timers'
import type { Ref } from 'vue'

const PAUSE = 1000
const PICTURE = 1

/** Shares the picture of an order, once a second at most. */
export function useOrderShare(guid: Readonly<Ref<string>>, orderId: string) {
  const { lang, shareOrderSrc, t } = usePage()
  const pause = useTimer()

  return async function share() {
    // The pause starts before the host is asked, so it counts from the tap and not from the end of
    // the sharing.
    if (pause.isRunning()) return
    pause.start(PAUSE)
    const url = shareOrderSrc(guid.value, orderId, lang.value.toLowerCase())
    const message = t(await openShare({ shareType: PICTURE, url }))
    if (message) modal.toast({ message, duration: 0.5 })
  }
}
