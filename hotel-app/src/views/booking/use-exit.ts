import { usePage } from '@hotel/mixins'
import { useLeaveOnce } from '@toolkit/tap-lock'

/** Closes the page once, however often it is asked to. `lastStep` runs only that once too. */
export function useExit() {
  const { router } = usePage()
  const { leave } = useLeaveOnce()
  return (lastStep?: () => unknown) =>
    leave(() => {
      lastStep?.()
      router.pop()
    })
}
