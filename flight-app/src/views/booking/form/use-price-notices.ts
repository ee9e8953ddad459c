import type { VerifiedPrice } from '@flight/services/booking/records'
import { useSheet } from '@toolkit/sheet'
import { reactive, shallowRef } from 'vue'
import type { Mix } from './party'
import { priceRiseText } from './price-texts'

const limitOf = ({ ruleList: [rule] }: VerifiedPrice) =>
  rule?.ticketLimit ? (rule.specialTicket ?? {}) : undefined

export type PriceNotices = ReturnType<typeof usePriceNotices>

/** What a verified price can have to say: that not everyone may buy it, and that it has risen. */
export function usePriceNotices() {
  const ticketLimit = shallowRef<{ type?: string; ticketLimitNote?: string }>()
  /** Asks once whether to go on; later it is only read. */
  const limitDialog = useSheet<'question' | 'note'>()
  const riseDialog = useSheet<string>()
  let hasAsked = false
  let hasPricedChildren = false

  return reactive({ ticketLimit, limitDialog, riseDialog, tell, followSupplier })

  function tell(price: VerifiedPrice, mix: Mix) {
    ticketLimit.value ??= limitOf(price)
    if (ticketLimit.value && !hasAsked) {
      hasAsked = true
      limitDialog.open('question')
    }
    hasPricedChildren ||= mix.childCount > 0
    const rise = priceRiseText(price, mix, hasPricedChildren)
    if (rise) riseDialog.open(rise)
  }

  /** The limit on the trip card was that of the first supplier's fare. */
  function followSupplier(price: VerifiedPrice) {
    ticketLimit.value &&= limitOf(price)
  }
}
