import { usePage } from '@flight/mixins'

/** The way back to the receipt screen that has asked for a pick. */
export function useVoucherReturn() {
  const { isWeb, router, routerPage } = usePage()
  // The web build would open the screen anew, without its booking or order.
  return (page: 'reimbursementVoucher' | 'reimbursementVoucherForHotel') =>
    isWeb ? router.pop() : router.popToUrl({ page: routerPage[page] })
}
