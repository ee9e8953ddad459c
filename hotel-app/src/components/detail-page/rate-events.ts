/*
 * Packs a rate and the name of its room into the list that goes with a booking request, where each
 * value is known by its position alone.
 */
import type { RatePlanItem } from '@hotel/services/hotel-data'

export type BookRequest = [
  rateCode: RatePlanItem['rateCode'],
  otaCode: RatePlanItem['otaCode'],
  cashback: RatePlanItem['cashback'],
  roomName: string,
  couponId: RatePlanItem['couponId'],
]

export const bookRequest = (
  { rateCode, otaCode, cashback, couponId }: RatePlanItem,
  roomName: string,
): BookRequest => [rateCode, otaCode, cashback, roomName, couponId]
