/*
 * Builds the ways from the hotel list to a hotel's detail, the place search, the history and the
 * login. All but the login go through open, which runs a preparation inside leave and pushes the
 * target that it returns. The preparations leave in the form what the return to the list will
 * compare. toLogin waits for the host's login and then renews coupons and hotels.
 */
import { hostModule } from '@engine/host-module'
import { usePage } from '@hotel/mixins'
import type { PageTarget } from '@hotel/mixins/router'
import { hotelData, type ListedHotel, type SearchForm } from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { askMemberId, askToLogIn } from '@hotel/utils/member'
import { useTimer } from '@toolkit/timers'
import { useWayOut } from '@toolkit/way-out'
import { saveForm } from './list-form'
import type { HotelSearch } from './use-hotel-search'

const LOGIN_LOCK = 700

interface Neighbours {
  search: HotelSearch
  isBookableOnly(): boolean
  getCoupon(): unknown
}

/** The pages that open above the list. */
export function useListNavigation(formData: SearchForm, { search, isBookableOnly, getCoupon }: Neighbours) {
  const { router, routerPage } = usePage()
  const leave = useWayOut()
  const loginLock = useTimer()

  const bookable = () => (isBookableOnly() ? 1 : '')

  // prepare is evaluated before push gets its argument, so whatever it saves is in place when the
  // page is asked for. As it runs inside leave's callback, a tap that leave does not let through
  // logs and saves nothing.
  const open = (prepare: () => PageTarget) =>
    leave(() => {
      router.push(prepare())
      return true
    })

  function detailOf(hotel: ListedHotel, more: object = {}): PageTarget {
    const query = {
      hotelId: hotel.hotelID,
      price: hotel.refPriceWithoutTax,
      hotelOtaCode: hotel.otaCode,
      ...more,
    }
    return { page: routerPage.hotelResultDetail, query }
  }

  /** The detail writes the price that it finds in place of the list's. */
  function handOver(hotel?: ListedHotel) {
    // The id and the price at the tap are what takePrice later holds against the stored ones. The
    // empty string switches that comparison off.
    formData.status = hotel ? { price: hotel.refPriceWithoutTax, id: hotel.hotelID } : ''
    saveForm(formData)
  }

  const toHotelResultDetail = (hotel: ListedHotel) =>
    open(() => {
      umengService.mobEventClick(umengKey.APP_Hotel_list_hotle_click)
      handOver(hotel)
      hotelData.setPOIData(formData.poiData)
      search.clearPollingTimeout(true)
      return detailOf(hotel, { specialOfferLabel: hotel.specialOfferLabel, bookable: bookable() })
    })

  const toPickedHotel = (hotel: ListedHotel) =>
    open(() => {
      handOver(hotel)
      return detailOf(hotel, { bookable: bookable() })
    })

  const toRecommendedHotel = (hotel: ListedHotel) =>
    open(() => {
      // No hotel is handed over, so the return looks for no changed price.
      handOver()
      umengService.mobEventClick(umengKey.hotel_list_null_option_click)
      umengService.mobEventMapClick(umengKey.hotel_list_null_option_wd, 'hotelId', hotel.hotelID)
      return detailOf(hotel)
    })

  const toPOI = () =>
    open(() => {
      umengService.mobEventClick(umengKey.APP_Hotel_list_poisearch_click)
      // Cleared first, so that the form given to the history names no opened hotel.
      formData.status = ''
      hotelData.addHotelHistory(formData)
      return { page: routerPage.hotelPOI, query: { page: 'result', bookable: bookable() } }
    })

  const goHistoryList = () =>
    open(() => {
      umengService.mobEventClick(umengKey.APP_Hotel_list_footprint_click)
      umengService.mobEventLabelClick(umengKey.hotel_detail_attribution, '酒店列表页足迹')
      handOver()
      hotelData.setPOIData(formData.poiData)
      search.clearPollingTimeout()
      return { page: routerPage.historical }
    })

  async function toLogin() {
    // The lock counts from the accepted tap, however long the login itself takes.
    if (!hostModule('pageModule').openPage || loginLock.isRunning()) return
    loginLock.start(LOGIN_LOCK)
    hotelData.setPOIData(formData.poiData)
    await askToLogIn()
    const memberId = await askMemberId()
    // The id asked for after the login decides: without one, neither coupons nor hotels are
    // renewed.
    if (!memberId) return
    getCoupon()
    search.reloadHotelData('noresult', { memberId })
  }

  return { toHotelResultDetail, toPickedHotel, toRecommendedHotel, toPOI, goHistoryList, toLogin }
}
