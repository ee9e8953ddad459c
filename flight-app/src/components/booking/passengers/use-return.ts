import { usePage } from '@flight/mixins'
import { useWayOut } from '@toolkit/way-out'

type Opener = 'booking' | 'reimbursementVoucher' | 'reimbursementVoucherForHotel'

/** The way back to the screen that has asked for a pick, once for a double tap. */
export function useReturn() {
  const { isWeb, router, routerPage } = usePage()
  const wayOut = useWayOut()

  return (opener: Opener) =>
    wayOut(() => {
      // The web build would open the screen anew, without its booking or order.
      if (isWeb) router.pop()
      else router.popToUrl({ page: routerPage[opener] })
      return true
    })
}
