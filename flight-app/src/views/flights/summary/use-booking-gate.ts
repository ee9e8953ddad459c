import { logInWithHost } from '@flight/components/flights/flightLogin/host-login'
import { tellOfFullStorage } from '@flight/components/flights/store-pick'
import type { ThirdpartProps } from '@flight/components/flights/thirdpart/thirdpart.vue'
import { usePage } from '@flight/mixins'
import { isMainApp } from '@flight/services/common/session'
import type { Offer } from '@flight/services/flight/records'
import GrowingIOService from '@flight/services/growingIO/service'
import {
  holdsBookingItem,
  parseStored,
  setBookingItem,
  setBookingItems,
  setProductId,
  setSearchCondition,
  setStepList,
} from '@flight/services/localstorage'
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

/** An offer with the summary that it was chosen from. */
type Choice = Summary & { offer: Offer }

/** Leaves for the booking form what it reads when it starts. */
function store({ offer, bookingItems, query, stepList }: Choice) {
  setBookingItem(offer)
  setBookingItems(bookingItems)
  setSearchCondition(query, 'summary')
  setStepList(stepList)
}

/** The way from a tapped offer to the booking form, past the login, or to the supplier's own site. */
export function useBookingGate({ fromPage, summary, leave, clearTimer }: Road) {
  const { getLogined, lang, router, routerPage } = usePage()
  const cabinQuestion = useSheet<Offer>()
  const quickLogin = useSheet<Choice>()
  const handOver = useSheet<ThirdpartProps>()

  async function logIn(choice: Choice) {
    if (isMainApp()) return Boolean(await logInWithHost())
    if (parseStored(await getLogined()) === 'true') return true
    quickLogin.open(choice)
    return false
  }

  /** The login can come about late, when another form is open. */
  const bookAfterLogin = () =>
    leave(() => {
      store(quickLogin.content!)
      router.push({ page: routerPage.booking })
      return true
    })

  async function bookInApp(offer: Offer) {
    UmengService.mobEventClick('assit_book_btn')
    GrowingIOService.mobEventClick('book_botton')
    // The list can be empty after a login.
    const choice = { offer, ...summary() }
    store(choice)
    setProductId(offer.productId)
    if (!(await holdsBookingItem(offer))) {
      tellOfFullStorage()
      return false
    }
    if (!(await logIn(choice))) return false
    clearTimer()
    // A summary in another window of the browser stores the same records.
    store(choice)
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

  return { confirmBooking, goBooking, bookAfterLogin, cabinQuestion, quickLogin, handOver }
}
