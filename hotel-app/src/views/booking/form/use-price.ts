/*
 * Derives the price from the booking, the chosen coupon and the cashback switch, so a change in
 * any of them is worked out again without a call. When the amount to pay changes, the server is
 * asked what cashback the order would earn. Until it has answered, the figure stored with the
 * booking is shown.
 */
import { hotelData } from '@hotel/services/hotel-data'
import { amountOf } from '@hotel/services/hotel-data/booking-readers'
import { umengKey, umengService } from '@hotel/services/umeng'
import { payment } from '@hotel/utils/amounts'
import { useNewest } from '@toolkit/newest'
import { computed, ref, watch, type Ref } from 'vue'
import { COMBO_CODE, type Booking } from './order-request'
import type { useCoupons } from './use-coupons'

type CouponChoice = Pick<ReturnType<typeof useCoupons>, 'chosenCoupon' | 'couponPrice'>

/** The amount to pay, the cashback that goes into it and the cashback that it earns. */
export function usePrice(
  booking: Readonly<Ref<(Booking & { expectedCashBack: number }) | null>>,
  guid: Readonly<Ref<string>>,
  { chosenCoupon, couponPrice }: CouponChoice,
) {
  const estimates = useNewest()

  const cashbackBalance = ref(0)
  const isUsedCashBack = ref(false)
  const estimate = ref<number>()

  const amounts = computed(() => {
    const cashback = isUsedCashBack.value ? cashbackBalance.value : 0
    return booking.value && payment(booking.value.orderDetail.totalAmount, couponPrice.value, cashback)
  })
  const computedActualPrice = computed(() => amounts.value?.toPay ?? 0)
  const usedCashbackBalance = computed(() => amounts.value?.cashbackUsed ?? 0)
  // An estimate of 0 is a real answer and is kept; just a missing one falls back to the booking's
  // figure.
  const expectedCashBack = computed(() => estimate.value ?? booking.value?.expectedCashBack ?? 0)

  // The booking's arrival usually starts the first request, as the amount leaves 0. A change that
  // keeps the amount the same starts none.
  watch(computedActualPrice, refreshExpectedCashBack)

  async function getBalance() {
    const answer = await hotelData.balance({ memberId: guid.value }).catch(() => undefined)
    if (answer) cashbackBalance.value = amountOf(answer.balance)
  }

  function toggleCashback() {
    isUsedCashBack.value = !isUsedCashBack.value
    // Read after the switch has turned, so the report tells whether cashback is really deducted:
    // turning it on with a balance of 0 is not reported as a deduction.
    const isDeducted = usedCashbackBalance.value > 0
    umengService.mobEventMapClick(umengKey.APP_Hotel_booikng_balances_click, 'isbalances', Number(isDeducted))
  }

  async function refreshExpectedCashBack() {
    if (!booking.value) return
    const { orderDetail, formData, sessionId } = booking.value
    // Begun before the request, so that a slow answer for an earlier price can't replace the
    // estimate for the current one.
    const isNewest = estimates.begin()
    const request = {
      userId: guid.value,
      comboCode: COMBO_CODE,
      currency: 'CNY',
      lang: 'ZH',
      sessionId,
      cashBackUsed: usedCashbackBalance.value,
      couponId: chosenCoupon.value?.couponId ?? '',
      hotelId: orderDetail.hotelId,
      roomCount: formData.room,
      rateCode: orderDetail.ratePlan.rateCode,
      otaCode: formData.otaCode,
    }
    const answer = await hotelData.searchCashBack(request).catch(() => undefined)
    // A failed request leaves the previous estimate in place.
    if (answer?.resultCode === 200 && isNewest()) estimate.value = amountOf(answer.expectedCashBack)
  }

  return {
    cashbackBalance,
    isUsedCashBack,
    usedCashbackBalance,
    computedActualPrice,
    expectedCashBack,
    getBalance,
    toggleCashback,
  }
}
