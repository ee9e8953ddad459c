import { logInWithHost } from '@flight/components/flights/flightLogin/host-login'
import { tellOfFullStorage } from '@flight/components/flights/store-pick'
import type { ThirdpartProps } from '@flight/components/flights/thirdpart/thirdpart.vue'
import { usePage } from '@flight/mixins'
import { isMainApp } from '@flight/services/common/session'
import type { Offer } from '@flight/services/flight/records'
import GrowingIOService from '@flight/services/growingIO/service'
import { holdsBookingItem, parseStored, setBookingItem, setProductId } from '@flight/services/localstorage'
import UmengService from '@flight/services/umeng/service'
import { thirdBooking2, thirdPartAdapter, type Summary } from '@flight/utils/service/summary_handle'
import { useSheet } from '@toolkit/sheet'
import type { WayOut } from '@toolkit/way-out'

interface Road {
  fromPage: string
  summary: () => Summary
  leave: WayOut
  /** The booking form reads the stored offers while it starts: nothing may write them then. */
  clearTimer: () => void
}

/** The way from a tapped offer to the booking form, past the login, or to the supplier's own site. */
export function useBookingGate({ fromPage, summary, leave, clearTimer }: Road) {
  const { getLogined, lang, router, routerPage } = usePage()
  const cabinQuestion = useSheet<Offer>()
  const quickLogin = useSheet()
  const handOver = useSheet<ThirdpartProps>()

  async function logIn() {
    if (isMainApp()) return Boolean(await logInWithHost())
    if (parseStored(await getLogined()) === 'true') return true
    quickLogin.open()
    return false
  }

  async function bookInApp(offer: Offer) {
    UmengService.mobEventClick('assit_book_btn')
    GrowingIOService.mobEventClick('book_botton')
    setBookingItem(offer)
    setProductId(offer.productId)
    if (!(await holdsBookingItem(offer))) {
      tellOfFullStorage()
      return false
    }
    if (!(await logIn())) return false
    clearTimer()
    router.push({ page: routerPage.booking, query: { fromPage } })
    return true
  }

  function bookAtSupplier(offer: Offer) {
    const { query, stepList } = summary()
    UmengService.mobEventClick('trans_book_btn')
    handOver.open({
      redirct: thirdBooking2(query, offer),
      ota: offer.supplierNames?.[0],
      icon: offer.icons?.[0],
      segments: JSON.stringify(thirdPartAdapter(stepList, lang.value)),
    })
    return false
  }

  /** `index` is the place of the tapped row. */
  const goBooking = (offer: Offer, index?: number) =>
    leave(() => {
      if (index === 0) GrowingIOService.mobEventClick('summary_ota1_botton')
      cabinQuestion.close()
      return offer.enableBooking ? bookInApp(offer) : bookAtSupplier(offer)
    })

  function confirmBooking(offer: Offer, index: number) {
    if (offer.multiCabinTypes) cabinQuestion.open(offer)
    else void goBooking(offer, index)
  }

  return { confirmBooking, goBooking, cabinQuestion, quickLogin, handOver }
}
