/*
 * Offers hotel coupons as a gift with a flight order and sums up the hotel coupons a member
 * already holds. The trips decide which gifts are on offer, and the booking route then narrows
 * them by the price of the flights. The packageIds in an offer are what the detail route takes to
 * describe the same gifts.
 */
import type { Routes } from '../service'
import { readyCouponsOf } from '../world/member-coupons'
import { sum } from '../world/numbers'
import { findCity, isMainland } from '../world/places'
import { forMember } from '../world/sessions'

const ACTIVITY = 'FLY-AND-STAY'

/** Coupons are the yuan off and the least price of the stay. A flight order from `from` yuan earns the gift. */
const gifts = [
  {
    id: 'STAY-60',
    from: 0,
    isForAbroad: false,
    coupons: [
      [20, 200],
      [40, 500],
    ],
  },
  {
    id: 'STAY-200',
    from: 2000,
    isForAbroad: true,
    coupons: [
      [30, 300],
      [70, 800],
      [100, 1500],
    ],
  },
] as const

type Gift = (typeof gifts)[number]

/**
 * A gift is worth all its coupons together: 20 + 40 gives 60, and 30 + 70 + 100 gives 200.
 */
const valueOf = ({ coupons }: Gift) => sum(coupons.map(([value]) => value))

/** The best gift stands last. */
function giftsFor(trips: unknown) {
  // Anything but a list counts as no trips, and codes without a city drop out. If no city is left
  // there is no gift.
  const cities = (Array.isArray(trips) ? trips : []).flatMap((code) => findCity(code) ?? [])
  // One city outside the mainland is enough for the gift for trips abroad; the other gift goes
  // with any known city.
  return cities.length ? gifts.filter(({ isForAbroad }) => !isForAbroad || !cities.every(isMainland)) : []
}

function offerOf(offered: Gift[]) {
  const best = offered.at(-1)
  // Without a gift the reply still succeeds but has no activityId, packageIds or price.
  if (!best) return { resultCode: 200 }
  return {
    resultCode: 200,
    activityId: ACTIVITY,
    packageIds: offered.map(({ id }) => id),
    price: valueOf(best),
  }
}

const giftRecord = (gift: Gift) => ({
  packageCopy: `${gift.from ? `国际机票订单满${gift.from}元` : '预订任意机票'}，送${valueOf(gift)}元酒店礼包`,
  subCopy: '支付成功后发放至您的账户，30天内有效',
  couponContent: gift.coupons.map(([value, minimum]) => ({
    content: `${value}元酒店券，满${minimum}元可用`,
  })),
})

export const routes: Routes = {
  'POST /api-coupon-system/coupon/payment/summaryShow': ({ body }) => {
    const offered = giftsFor(body.trips)
    return { ...offerOf(offered), twoMore: offered.length > 1 }
  },

  'POST /api-coupon-system/coupon/payment/bookingShow': ({ body }) => {
    // A trip abroad for 2500 earns both gifts and one for 1500 only the first. A missing price
    // becomes NaN, which fails even the comparison with 0, so nothing is earned.
    const earned = giftsFor(body.trips).filter(({ from }) => Number(body.price) >= from)
    // Keeps just the last gift, the best one, or an empty list if none was earned.
    return offerOf(earned.slice(-1))
  },

  'POST /api-coupon-system/coupon/payment/couponPacketDetail': ({ body }) => {
    const { activityId, packageIds } = body
    if (activityId !== ACTIVITY || !Array.isArray(packageIds)) return { resultCode: 404 }
    return { resultCode: 200, data: gifts.filter(({ id }) => packageIds.includes(id)).map(giftRecord) }
  },

  'GET /api-coupon-system/hotel/coupon/static': forMember(({ guid }) => {
    const coupons = readyCouponsOf(guid).filter(({ scope }) => scope === 'HOTEL' || scope === 'ANY')
    // Coupons without tenthsToPay take off a fixed sum and can be added up. The rest count as
    // percentage coupons and stay out of the total.
    const cash = coupons.filter(({ tenthsToPay }) => !tenthsToPay)
    return {
      discountTotal: sum(cash.map(({ value }) => value)),
      cashCouponNum: cash.length,
      percentageCouponNum: coupons.length - cash.length,
    }
  }),
}
