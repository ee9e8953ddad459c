import type { Answer } from '@flight/services/common/services'
import type { HotelGift } from '@flight/services/flight/records'

type Gift = Answer<HotelGift> | null | undefined

/** The hotel coupons that come with a flight are for Chinese readers who pay in yuan. */
export const isGiftOffered = (gift: Gift, lang: string, currency: string) =>
  lang === 'ZH' &&
  currency === 'CNY' &&
  gift?.resultCode === 200 &&
  Boolean(gift.activityId && gift.packageIds?.length)

/** For the page that lists the gift's packages. */
export const giftQuery = (gift: Gift) => ({
  packageIds: JSON.stringify(gift?.packageIds),
  activityId: JSON.stringify(gift?.activityId),
})
