import { onPageClosed } from '@engine/page'
import { letSwipeBack } from '@toolkit/overlay'
import { onMounted } from 'vue'

/** After a payment the back gesture rests, because it would lead into the payment again. */
export function holdSwipeBack(followsPayment = true) {
  if (followsPayment) onMounted(() => letSwipeBack(false))
  onPageClosed(() => letSwipeBack(true))
}
