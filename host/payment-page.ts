import type { HostMethod } from '@engine/bridge'
import type { PageStack } from './page-stack'
import { closePanel } from './panel'

/** After that the payment page gives way by itself, for pages that neither close nor cover it. */
const MILLISECONDS = 500

/** On iOS a payment has a page in the stack, which stays after the answer until the page that asked closes it. */
export const onPaymentPage =
  (stack: PageStack, openPayment: HostMethod): HostMethod =>
  (payment, callback) => {
    const release = stack.hold('paymentPage', closePanel)
    openPayment(payment, (answer: unknown) => {
      setTimeout(release, MILLISECONDS)
      if (typeof callback === 'function') callback(answer)
    })
  }
