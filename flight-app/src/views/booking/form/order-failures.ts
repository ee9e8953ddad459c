import { t } from '@flight/plugins/i18n'
import type { OrderRefusal } from '@flight/services/booking/records'

/** What the member is told of an order that was not made, and where the dialog's button leads. */
export interface OrderFailure {
  reason: string
  leadsTo: 'form' | 'summary' | 'results'
  /** For the analytics. */
  event?: string
}

const PRICE_CHANGED = '01'
const DUPLICATES = ['20', '30']
/** The gateway's own words tell what to correct. */
const CORRECTABLE = ['36', '37', '38', '39', '40', '41', '43', '44', '45', '46', '47', '48']

/** The reasons are catalogue keys. */
const KNOWN = new Map<string, OrderFailure>([
  [PRICE_CHANGED, { reason: 'booking_price_float', leadsTo: 'form', event: 'submit1_popup' }],
  ['11', { reason: 'booking_no_seat', leadsTo: 'summary', event: 'submit2_popup' }],
  ['02', { reason: 'booking_timeout', leadsTo: 'form', event: 'submit3_popup' }],
  ['99', { reason: 'booking_other_tip', leadsTo: 'summary', event: 'submit4_popup' }],
])

const codeOf = ({ errorCode }: OrderRefusal) => String(errorCode ?? '').slice(-2)

export const isDuplicate = (refusal: OrderRefusal) => DUPLICATES.includes(codeOf(refusal))

export const isPriceChange = (refusal: OrderRefusal) => codeOf(refusal) === PRICE_CHANGED

/** A price that has changed before on this form isn't worth a third try. */
export function orderFailure(refusal: OrderRefusal, hasPriceChangedBefore = false): OrderFailure {
  const code = codeOf(refusal)
  if (!code && refusal.resultCode === 400)
    return { reason: t('booking_session_expired')!, leadsTo: 'results' }
  if (!code) return { reason: t('booking_timeout')!, leadsTo: 'summary' }

  const known = KNOWN.get(code)
  if (known) {
    const leadsTo = code === PRICE_CHANGED && hasPriceChangedBefore ? 'summary' : known.leadsTo
    return { ...known, reason: t(known.reason)!, leadsTo }
  }
  return {
    reason: refusal.promptMessage || t('booking_other_tip')!,
    leadsTo: CORRECTABLE.includes(code) ? 'form' : 'summary',
  }
}
