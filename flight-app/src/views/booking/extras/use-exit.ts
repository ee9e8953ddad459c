import { closeForNextMember } from '@flight/components/member/use-member-login'
import { usePage } from '@flight/mixins'
import { useLeaveOnce } from '@toolkit/tap-lock'

/** The two ways out of a side page. Only the first one taken counts. For the next member the page closes by itself. */
export function useExit() {
  const { router } = usePage()
  const { leave, isLeaving } = useLeaveOnce()
  const close = () => leave(router.pop)
  closeForNextMember(close)

  function closeAfter(handOver: () => void) {
    leave(() => {
      handOver()
      router.pop()
    })
  }

  return { close, closeAfter, isClosing: isLeaving }
}
