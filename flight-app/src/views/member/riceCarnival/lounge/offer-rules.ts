/*
 * Does the points arithmetic of a lounge offer, reading its inputs through whole so that a missing
 * or unreadable number counts as 0.
 */
import type { LoungeOffer } from '@flight/services/lounge/services'

type Offer = Partial<Pick<LoungeOffer, 'cost' | 'remain' | 'memberFlyRiceRemain'>>

const whole = (value: unknown) => Math.trunc(Number(value)) || 0

export const totalCost = (quantity: unknown, cost: unknown) => whole(quantity) * whole(cost)

export const pointsLeft = (offer: Offer, quantity: number) =>
  whole(offer.memberFlyRiceRemain) - totalCost(quantity, offer.cost)

/** As many units as the balance pays and the stock holds. */
export function greatestQuantity({ cost, remain, memberFlyRiceRemain }: Offer) {
  // With 250 points at 100 each this gives 2; a cost of 0 leaves the stock as the only limit.
  const affordable = whole(cost) > 0 ? whole(whole(memberFlyRiceRemain) / whole(cost)) : Infinity
  return Math.max(0, Math.min(affordable, whole(remain)))
}
