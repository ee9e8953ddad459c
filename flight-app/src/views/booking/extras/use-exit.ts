import { onMemberReturn } from '@flight/components/member/use-member-login'
import { usePage } from '@flight/mixins'
import { useLeaveOnce } from '@toolkit/tap-lock'

/** The two ways out of a side page. Only the first one taken counts. The next member doesn't see it. */
export function useExit() {
  const { router } = usePage()
  const { leave, isLeaving } = useLeaveOnce()
  const close = () => leave(router.pop)
  onMemberReturn(undefined, close)

  function closeAfter(handOver: () => void) {
    leave(() => {
      handOver()
      router.pop()
    })
  }

  return { close, closeAfter, isClosing: isLeaving }
}
