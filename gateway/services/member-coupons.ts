/*
 * Answers a signed-in member's coupon list one page at a time, in the language of the request. The
 * status filter runs before counting and cutting, so the total covers all matching coupons, not
 * just the page.
 */
import type { Routes } from '../service'
import { couponsOf } from '../world/member-coupons'
import { languageOf } from '../world/request'
import { forMember } from '../world/sessions'

interface ListRequest {
  lang?: string
  status?: string
  /** The size of a page. */
  number?: number
  page?: number
}

export const routes: Routes = {
  'POST /api-coupon-system/member/list': forMember<ListRequest>(({ guid }, request) => {
    // Pages count from 0: with number 5, page 1 holds the sixth to tenth coupons.
    const { status, number = 5, page = 0 } = request.body
    if (number < 1 || page < 0) return { resultCode: 411, generalDescription: 'ILLEGAL_INPUT' }
    const language = languageOf(request)
    const coupons = couponsOf(guid).filter((coupon) => !status || coupon.status === status)
    // Only an empty filtered list is refused. A page past the end still succeeds, with no coupons
    // but the true total.
    if (!coupons.length) return { resultCode: 413, generalDescription: 'EMPTY_RESULT' }
    return {
      resultCode: 200,
      totalNumber: coupons.length,
      couponList: coupons.slice(page * number, (page + 1) * number).map((coupon) => ({
        couponId: coupon.id,
        displayName: coupon.name[language],
        displayDescription: coupon.description[language],
        discountValue: coupon.value,
        effectiveDate: coupon.effectiveDate,
        effectiveEnd: coupon.effectiveEnd,
        status: coupon.status,
      })),
    }
  }),
}
