/*
 * Keeps coupon totals and favourite hotel ids in two refs and hands them out as computed values,
 * which callers can read but not replace. getCoupon asks the host who is logged in and passes that
 * guid to both requests, while refreshFavourites repeats the favourites alone.
 */
import { hotelData, readNumber, type SearchForm } from '@hotel/services/hotel-data'
import { askMemberId, askToken } from '@hotel/utils/member'
import { askHost } from '@toolkit/ask-host'
import { computed, shallowRef } from 'vue'

/** What the list knows about its user: coupons for the notice, favourites for the cells. */
export function useListMember(formData: SearchForm) {
  const couponValue = shallowRef({ value: 0, num: 0, percent: 0 })
  const collectionListData = shallowRef<string[]>([])

  async function askForCoupons(guid: string) {
    const token = await askToken()
    const summary = await hotelData.getAllHotelCoupon(token, guid).catch(() => undefined)
    const [value = 0, num = 0, percent = 0] = [
      summary?.discountTotal,
      summary?.cashCouponNum,
      summary?.percentageCouponNum,
    ].map(readNumber)
    couponValue.value = { value, num, percent }
    formData.recommend = num > 0 || percent > 0
  }

  async function askForFavourites(userId: string) {
    const answer = await hotelData.getCollectionHotelList({ userId }).catch(() => undefined)
    // Any answer but a 200 keeps the earlier ids; a 200 without a list empties them.
    if (answer?.resultCode !== 200) return
    collectionListData.value = Array.isArray(answer.hotelIds) ? answer.hotelIds.map(String) : []
  }

  async function getCoupon() {
    const login = await askHost('memberModule', 'isLogin')
    if (!login) return
    if (!login.guid) return void (formData.recommend = true)
    // A cash coupon count other than zero suppresses a repeat. The request is not awaited, so the
    // favourites do not wait for it.
    if (!couponValue.value.num) void askForCoupons(login.guid)
    await askForFavourites(login.guid)
  }

  async function refreshFavourites() {
    const guid = await askMemberId()
    if (guid) await askForFavourites(guid)
  }

  return {
    couponValue: computed(() => couponValue.value),
    collectionListData: computed(() => collectionListData.value),
    getCoupon,
    refreshFavourites,
  }
}
