/*
 * Asks for the coupons that fit the booking and keeps the chosen one in step with the latest list
 * and with storage. Each load puts the current question; its answer either confirms the choice,
 * replaces it with the first coupon on the list, or leaves the member's refusal alone. The coupon
 * page gets the list through storage, and takeBack reads its choice from there.
 */
import { config } from '@flight/constants/config'
import { usePage } from '@flight/mixins'
import type { OpenPage } from '@flight/mixins/open-page'
import type { Coupon, Coupons, CouponsRequest } from '@flight/services/booking/records'
import { getListCoupons } from '@flight/services/booking/services'
import type { Answer } from '@flight/services/common/services'
import GrowingIOService from '@flight/services/growingIO/service'
import {
  getSelectedCoupon,
  parseStored,
  removeSelectedCoupon,
  setFlightsCouponlist,
  setSelectedCoupon,
} from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { computed, reactive, ref, shallowRef } from 'vue'
import { COMBO_CODE } from './order-request'

/** What decides which coupons fit. */
export type CouponQuestion = Omit<CouponsRequest, 'comboCode' | 'lang' | 'currency'>

/** The member's coupons that fit the booking, and the one in use. There is no question before there is a price. */
export function useCoupons(question: () => CouponQuestion | undefined, openPage: OpenPage) {
  const { env, lang, toFlightHome } = usePage()
  const requests = useNewest()

  const list = shallowRef<Answer<Coupons>>()
  /** `null`: the member wants none. */
  const coupon = shallowRef<Coupon | null>()
  const isLoading = ref(false)
  let currency: string | undefined
  // The last mobile number that wasn't empty. It goes on being sent when the form has no contact
  // for a while.
  let contact = ''

  /** A member can hold several copies of a coupon. */
  function usable(wanted: Coupon | null | undefined) {
    const copies = recordsOf(list.value?.couponList).filter(({ couponId }) => couponId === wanted?.couponId)
    // If copies A1 and A2 are listed and A2 is wanted, A2 is returned; once A2 is gone, A1 takes
    // its place. Without a copy the result is undefined.
    return copies.find((copy) => copy.couponAssignmentId === wanted?.couponAssignmentId) ?? copies[0]
  }

  return reactive({
    coupon,
    isLoading,
    usableNumber: computed(() => list.value?.usableNumber ?? 0),
    load,
    takeBack,
    openList,
  })

  async function load() {
    const asked = question()
    if (!asked) return
    const isNewest = requests.begin()
    isLoading.value = true
    // Fixed at the first load, so later requests keep the same currency.
    currency ??= config.currency
    contact = asked.contact || contact
    const request = { comboCode: COMBO_CODE, ...asked, contact, lang: lang.value, currency }
    const answer = await getListCoupons(request, env.appVersion).catch(() => undefined)
    // The later request has set isLoading for itself and will clear it, so an overtaken one leaves
    // it alone.
    if (!isNewest()) return
    if (answer?.status === 401) return toFlightHome()
    isLoading.value = false
    if (answer) return takeList(answer)
    // Without an answer nothing confirms that the coupon still fits, so it goes from the form and
    // from storage.
    coupon.value = undefined
    removeSelectedCoupon()
  }

  function takeList(answer: Answer<Coupons>) {
    list.value = answer
    // A refusal outlasts new lists, and an answer without a list leaves the coupon as it was.
    if (coupon.value === null || !answer.couponList) return
    const fitting = usable(coupon.value)
    // The copy from the new list replaces the old object, so its data are current. Only a
    // substitute needs storing.
    coupon.value = fitting ?? recordsOf(answer.couponList)[0]
    if (!fitting && coupon.value) setSelectedCoupon(coupon.value)
  }

  /** The stored choice can be older than the list, and no longer fit. */
  async function takeBack() {
    const text = await getSelectedCoupon()
    const stored = parseStored(text)
    // The raw text tells a refusal from an empty storage, which would otherwise both end up
    // without a coupon.
    if (text === 'null') coupon.value = null
    else coupon.value = usable(stored)
  }

  function openList() {
    GrowingIOService.mobEventClick('booking_coupon_page')
    // A missing totalCount becomes NaN, which fails the comparison and keeps the page shut; 0
    // passes.
    if (!list.value || !(Number(list.value.totalCount) >= 0)) return
    setFlightsCouponlist(list.value)
    openPage('availablecoupons', { couponAssignmentId: coupon.value?.couponAssignmentId ?? '' })
  }
}
