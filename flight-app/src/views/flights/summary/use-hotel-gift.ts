/*
 * Loads the coupon offer for a trip and derives from it a line of text and the query of the detail
 * page. Both read the one `gift` ref, which starts as an empty object, so there is something to
 * read before an answer comes.
 */
import { usePage } from '@flight/mixins'
import type { Answer } from '@flight/services/common/services'
import type { HotelGift } from '@flight/services/flight/records'
import { getSummaryShow } from '@flight/services/flight/services'
import GrowingIOService from '@flight/services/growingIO/service'
import type { SearchCondition } from '@flight/services/localstorage'
import { tripCodes } from '@flight/utils/service/booking-road'
import { giftQuery, isGiftOffered } from '@flight/utils/service/hotel-gift'
import { computed, shallowRef } from 'vue'

/** The hotel coupons that come with the flight. */
export function useHotelGift() {
  const { currency, lang, router, routerPage, t } = usePage()
  const gift = shallowRef<Answer<HotelGift>>({})

  /** Empty where there is no gift. */
  const text = computed(() => {
    if (!isGiftOffered(gift.value, lang.value, currency.value)) return ''
    const { price, twoMore } = gift.value
    return t(`flightToHotelCoupon_description${twoMore ? 2 : 1}`, { price: price ?? '' })
  })

  async function load(query: SearchCondition) {
    // A failed request becomes undefined, and spreading that adds nothing, so the earlier gift
    // stays.
    const answer = await getSummaryShow({ trips: tripCodes(query) }).catch(() => undefined)
    // A shallowRef reacts only when its value is replaced, hence the new object.
    gift.value = { ...gift.value, ...answer }
  }

  function showCouponDetail() {
    GrowingIOService.mobEventClick('summary_hotelcoupon')
    router.push({ page: routerPage.flightToHotelCoupon, query: giftQuery(gift.value) })
    return true
  }

  return { text, load, showCouponDetail }
}
