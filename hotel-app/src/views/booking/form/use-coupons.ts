import { usePage } from '@hotel/mixins'
import { useOpenPage } from '@hotel/mixins/side-pages'
import { hotelData, type Coupon, type CouponOffer, type OrderDetail } from '@hotel/services/hotel-data'
import { readCouponChoice, readCouponOffer } from '@hotel/services/hotel-data/booking-readers'
import { umengKey } from '@hotel/services/umeng'
import { couponDeduction } from '@hotel/utils/amounts'
import { answerOf } from '@hotel/utils/member'
import { computed, ref, shallowRef } from 'vue'
import { COMBO_CODE } from './order-request'

/** The member's coupons for this booking, and the choice among them. */
export function useCoupons(orderDetail: () => OrderDetail | undefined) {
  const { getQuery, routerPage } = usePage()
  const openPage = useOpenPage()

  const coupons = shallowRef<CouponOffer | null>(null)
  const selectCoupon = shallowRef<Coupon | 'coupon_dis' | null>(null)
  /** The first request has ended, in whatever way: the price won't change by itself any more. */
  const areCouponsSettled = ref(false)
  /** From the coupon screen. Unlike the coupon of the query, it has to be in every later list. */
  let picked: Coupon | 'coupon_dis' | null = null

  const chosenCoupon = computed(() => (selectCoupon.value === 'coupon_dis' ? null : selectCoupon.value))
  const couponPrice = computed(() => couponDeduction(chosenCoupon.value, orderDetail()?.totalAmount ?? 0))

  async function getHotelCoupon(guid: string, token: string, phone: string) {
    const detail = orderDetail()
    if (!detail) return
    const request = {
      comboCode: COMBO_CODE,
      price: detail.totalAmount,
      memberId: guid,
      checkInDate: detail.checkInDate,
      checkOutDate: detail.checkOutDate,
      lang: 'ZH',
      businessType: 'ANY',
      source: 'MOBILE_APP',
      hotelId: detail.hotelId,
      hotelSuppliers: [getQuery('otaCode')],
      contact: phone,
    }
    const answer = await answerOf(hotelData.getHotelCoupon(request, token))
    if (answer?.resultCode === 200) {
      coupons.value = readCouponOffer(answer)
      reviewChoice(coupons.value.couponList)
    }
    areCouponsSettled.value = true
  }

  function reviewChoice(usable: Coupon[]) {
    const find = (id: string) => usable.findLast(({ couponId }) => id && String(couponId) === String(id))
    const choice = selectCoupon.value
    if (!choice) selectCoupon.value = find(getQuery('couponId')) ?? null
    else if (choice === picked && choice !== 'coupon_dis' && !find(choice.couponId)) selectCoupon.value = null
  }

  /** Takes what was chosen on the coupon screen, and answers it. It must not reach a form that is open below. */
  async function readChoice() {
    const stored = readCouponChoice(await hotelData.getSelectedCoupon())
    if (!stored) return null
    hotelData.setSelectedCoupon(null)
    return (selectCoupon.value = picked = stored)
  }

  function toCouponSelectPage() {
    if (!coupons.value?.totalCount) return
    hotelData.setCouponList({ resultCode: 200, ...coupons.value })
    const query = { selectCoupon: chosenCoupon.value?.couponAssignmentId ?? '' }
    openPage({ page: routerPage.coupons, query }, umengKey.hotel_order_fill_coupon_click)
  }

  return {
    coupons,
    selectCoupon,
    chosenCoupon,
    couponPrice,
    areCouponsSettled,
    getHotelCoupon,
    readChoice,
    toCouponSelectPage,
  }
}
