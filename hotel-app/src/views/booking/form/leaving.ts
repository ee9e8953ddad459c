import type { Entries } from './order-request'

const FEW_ROOMS = 10

export interface Stakes {
  /** A coupon or none has been chosen, or cashback is switched on. */
  hasSavings: boolean
  isContactPreloaded: boolean
  remains: number | null
  usableCoupons: number
}

/** The key of the question to someone who wants to leave; none for a form with nothing in it. */
export function leaveQuestion({ guests, contact }: Pick<Entries, 'guests' | 'contact'>, stakes: Stakes) {
  if (!guests.isEditedGuest && contact.isErrorEmpty && !stakes.hasSavings) return undefined
  if (guests.isErrorEmpty && stakes.isContactPreloaded) return 'giveUp'
  if (stakes.remains !== null && stakes.remains < FEW_ROOMS) return 'back_ratePlan'
  return stakes.usableCoupons > 0 ? 'back_coupon' : 'back_currency'
}
