/*
 * Shows a member what can be saved on a purchase: coupons, the cashback balance with its
 * statement, and the cashback to expect. For coupons, the kind of purchase and its price form a
 * CouponUse, against which each ready coupon is judged and its discount worked out. The expected
 * cashback starts from the promise kept under the session's id and takes the deductions into
 * account.
 */
import type { GatewayRequest, Routes } from '../service'
import { bookedProduct } from '../world/bookings'
import { balanceOf, cashbackPromises, earnedCashback, operationNames, statementOf } from '../world/cashback'
import { homeTimeText } from '../world/clock'
import {
  discountOf,
  readyCouponsOf,
  reasonsAgainst,
  type CouponUse,
  type MemberCoupon,
} from '../world/member-coupons'
import type { Language } from '../world/places'
import { isDomestic } from '../world/products'
import { refuse } from '../world/refusals'
import { languageOf } from '../world/request'
import { forMember } from '../world/sessions'

/**
 * Hotels are recognised by their combo code, before any session is looked up. For the rest the
 * booked product decides; without one the kind is undefined and the caller refuses the request.
 */
function kindOf({ body }: GatewayRequest): CouponUse['kind'] | undefined {
  if (body.comboCode === 'HOTEL-DEFAULT') return 'HOTEL'
  const product = bookedProduct(body.sessionId)
  return product && (isDomestic(product.trip) ? 'DOMESTIC' : 'INTERNATIONAL')
}

/**
 * Scopes listed here go out as FLIGHTS with a constraint on territory. A scope without an entry is
 * sent as its own business type, without constraints.
 */
const territories: Partial<Record<MemberCoupon['scope'], string[]>> = {
  FLIGHTS: ['DOMESTIC', 'INTERNATIONAL'],
  INTERNATIONAL: ['INTERNATIONAL'],
}

function couponRecord(coupon: MemberCoupon, use: CouponUse, language: Language) {
  // value has two meanings. With tenthsToPay it is the most that the coupon can take off, and the
  // discount is worked out from the price; without it, value is the discount itself.
  const { id, value, tenthsToPay, scope } = coupon
  const constraintValues = territories[scope]
  const reasons = reasonsAgainst(coupon, use).map((reason) => reason[language])
  return {
    couponId: id,
    couponAssignmentId: `A-${id}`,
    displayName: coupon.name[language],
    discountType: tenthsToPay ? 'PERCENTAGE_COUPON' : 'CASH_COUPON',
    discountValue: tenthsToPay ? discountOf(coupon, use.price) : value,
    discountPercentage: tenthsToPay ?? 0,
    limitedDiscount: !!tenthsToPay,
    highestDiscountValue: tenthsToPay ? value : 0,
    minimalPurchase: coupon.minimum,
    businessType: constraintValues ? 'FLIGHTS' : scope,
    couponConstraints: constraintValues ? [{ constraintKey: 'TERRITORY_TYPE', constraintValues }] : [],
    effectiveDate: `${coupon.effectiveDate}T00:00:00Z`,
    effectiveEnd: `${coupon.effectiveEnd}T23:59:59Z`,
    reasonOutput: reasons.length ? { reasons } : undefined,
  }
}

export const routes: Routes = {
  'POST /api-combo-selling-auth/booking/listCoupons': forMember(({ guid }, request) => {
    const language = languageOf(request)
    const kind = kindOf(request)
    if (!kind) return refuse('offer', language)
    // A missing or unreadable price counts as 0.
    const use = { kind, price: Number(request.body.price) || 0 }
    // Sorted by the discount for this very price, largest first. This happens before the split, so
    // both lists below keep the order.
    const coupons = readyCouponsOf(guid)
      .map((coupon) => couponRecord(coupon, use, language))
      .sort((one, other) => other.discountValue - one.discountValue)
    // reasonOutput is undefined when nothing speaks against the coupon, and its presence alone
    // decides the list.
    const couponList = coupons.filter(({ reasonOutput }) => !reasonOutput)
    const couponListUnusable = coupons.filter(({ reasonOutput }) => reasonOutput)
    return {
      resultCode: 200,
      totalCount: coupons.length,
      usableNumber: couponList.length,
      unusableNumber: couponListUnusable.length,
      couponList,
      couponListUnusable,
    }
  }),

  'POST /api-cashback/balance': ({ body }) => ({ balance: balanceOf(String(body.memberId)) }),

  'GET /api-cashback/listcash': ({ query }) =>
    statementOf(query.get('memberId') ?? '').map(({ at, ...entry }) => ({
      ...entry,
      summaryZH: operationNames[entry.operation].ZH,
      summaryEN: operationNames[entry.operation].EN,
      createdDate: homeTimeText(at),
    })),

  'POST /api-combo-selling-public/booking/searchCashBack': ({ body }) => {
    const promise = cashbackPromises.get(String(body.sessionId))
    // Without a promise for the session, the answer is no cashback rather than an error.
    if (!promise) return { resultCode: 200, expectedCashBack: 0 }
    const coupon = readyCouponsOf(String(body.userId)).find(({ id }) => id === body.couponId)
    // Cashback spent and the coupon's discount are added up: 20 of cashback and a coupon worth 50
    // make 70. A coupon that isn't among the member's ready ones deducts nothing.
    const deducted = (Number(body.cashBackUsed) || 0) + (coupon ? discountOf(coupon, promise.price) : 0)
    return { resultCode: 200, expectedCashBack: earnedCashback(promise, deducted) }
  },
}
