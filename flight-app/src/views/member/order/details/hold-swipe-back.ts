import { onPageClosed, onViewAppear } from '@engine/page'
import { keepSwipeBackOff, letSwipeBack } from '@toolkit/overlay'

/** After a payment the back gesture rests, because it would lead into the payment again. */
export function holdSwipeBack(followsPayment = true) {
  if (followsPayment) onViewAppear(keepSwipeBackOff)
  onPageClosed(() => letSwipeBack(true))
}
