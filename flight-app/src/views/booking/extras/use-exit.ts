import { usePage } from '@flight/mixins'
import { useLeaveOnce } from '@toolkit/tap-lock'

/** The two ways out of a side page. Only the first one taken counts. */
export function useExit() {
  const { router } = usePage()
  const { leave, isLeaving } = useLeaveOnce()

  function closeAfter(handOver: () => void) {
    leave(() => {
      handOver()
      router.pop()
    })
  }

  return { close: () => leave(router.pop), closeAfter, isClosing: isLeaving }
}
