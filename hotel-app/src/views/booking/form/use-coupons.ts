import { usePage } from '@hotel/mixins'
import { useOpenPage } from '@hotel/mixins/side-pages'
import { hotelData, type Coupon, type CouponOffer, type OrderDetail } from '@hotel/services/hotel-data'
import { readCouponChoice, readCouponOffer } from '@hotel/services/hotel-data/booking-readers'
import { umengKey } from '@hotel/services/umeng'
import { couponDeduction } from '@hotel/utils/amounts'
import { answerOf } from '@hotel/utils/member'
import { computed, ref, shallowRef } from 'vue'
import { COMBO_CODE } from './order-request'

const storedChoice = async () => readCouponChoice(await hotelData.getSelectedCoupon())

/** The member's coupons for this booking, and the choice among them. */
export function useCoupons(orderDetail: () => OrderDetail | undefined) {
  const { getQuery, routerPage } = usePage()
  const openPage = useOpenPage()

  const coupons = shallowRef<CouponOffer | null>(null)
  const selectCoupon = shallowRef<Coupon | 'coupon_dis' | null>(null)
  /** The first request has ended, in whatever way: the price won't change by itself any more. */
  const areCouponsSettled = ref(false)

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
      hotelData.setCouponList(answer)
      await reviewChoice(coupons.value.couponList)
    }
    areCouponsSettled.value = true
  }

  async function reviewChoice(usable: Coupon[]) {
    const find = (id: string) => usable.findLast(({ couponId }) => id && String(couponId) === String(id))
    if (!selectCoupon.value) return void (selectCoupon.value = find(getQuery('couponId')) ?? null)

    const stored = await storedChoice()
    if (!stored) return
    selectCoupon.value = stored === 'coupon_dis' || find(stored.couponId) ? stored : null
    if (!selectCoupon.value) hotelData.setSelectedCoupon(null)
  }

  /** Takes what was chosen on the coupon screen, and answers it. */
  async function readChoice() {
    const stored = await storedChoice()
    if (stored) selectCoupon.value = stored
    return stored
  }

  function toCouponSelectPage() {
    if (!coupons.value?.totalCount) return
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
