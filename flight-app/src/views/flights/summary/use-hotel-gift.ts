import { usePage } from '@flight/mixins'
import type { Answer } from '@flight/services/common/services'
import type { HotelGift } from '@flight/services/flight/records'
import { getSummaryShow } from '@flight/services/flight/services'
import GrowingIOService from '@flight/services/growingIO/service'
import type { SearchCondition } from '@flight/services/localstorage'
import { tripCodes } from '@flight/utils/service/booking-road'
import { computed, shallowRef } from 'vue'

/** The hotel coupons that come with the flight. */
export function useHotelGift() {
  const { currency, lang, router, routerPage, t } = usePage()
  const gift = shallowRef<Answer<HotelGift>>({})

  /** Empty where there is no gift. */
  const text = computed(() => {
    const { resultCode, activityId, packageIds, price, twoMore } = gift.value
    if (lang.value !== 'ZH' || currency.value !== 'CNY') return ''
    if (resultCode !== 200 || !activityId || !packageIds?.length) return ''
    return t(`flightToHotelCoupon_description${twoMore ? 2 : 1}`, { price: price ?? '' })
  })

  async function load(query: SearchCondition) {
    const answer = await getSummaryShow({ trips: tripCodes(query) }).catch(() => undefined)
    gift.value = { ...gift.value, ...answer }
  }

  function showCouponDetail() {
    const { activityId, packageIds } = gift.value
    GrowingIOService.mobEventClick('summary_hotelcoupon')
    const query = { packageIds: JSON.stringify(packageIds), activityId: JSON.stringify(activityId) }
    router.push({ page: routerPage.flightToHotelCoupon, query })
    return true
  }

  return { text, load, showCouponDetail }
}
