import { onHostEvent, onPageClosed, onViewAppear } from '@engine/page'
import GrowingIOService from '@flight/services/growingIO/service'
import {
  removeCreatedPassengers,
  removeFlightContact,
  removeFlightPassengers,
  removeGenerateForm,
  removeInsurances,
  removeInvoiceInfo,
  removePriceVerification,
  removeSelectedCoupon,
  removeTempFlightPassengers,
} from '@flight/services/localstorage'
import { forgetVoucher } from '@flight/utils/service/voucher'
import { darkenStatusBar } from '@flight/utils/status-bar'
import { keepSwipeBackOff } from '@toolkit/overlay'
import { useTimer } from '@toolkit/timers'
import { ref } from 'vue'

/** For how long the prices of a search hold. */
const LIFE_MILLISECONDS = 15 * 60 * 1000

/** What the side pages hand back belongs to one form only. */
function forgetChoices() {
  removeFlightContact()
  removeFlightPassengers()
  removeSelectedCoupon()
  removePriceVerification()
  forgetVoucher()
}

export function forgetDrafts() {
  removeCreatedPassengers()
  removeTempFlightPassengers()
  removeInvoiceInfo()
}

/** The life of the form: a clean start, `refresh` at each return to it, its expiry and a clean end. */
export function useVisits(refresh: () => unknown) {
  const returning = useTimer()
  const isExpired = ref(false)
  let wasShown = false

  forgetChoices()
  forgetDrafts()
  removeGenerateForm()
  removeInsurances()
  keepSwipeBackOff()
  GrowingIOService.mobEventClick('booking_page')
  useTimer().start(LIFE_MILLISECONDS, () => (isExpired.value = true))

  onViewAppear(() => {
    if (wasShown) comeBack()
    else takeOver()
    wasShown = true
  })
  onHostEvent('notifyPop', comeBack)
  onPageClosed(forgetChoices)

  return { isExpired }

  function takeOver() {
    keepSwipeBackOff()
    darkenStatusBar()
  }

  /** A host can tell of one return in both ways. */
  function comeBack() {
    returning.start(0, () => {
      takeOver()
      refresh()
    })
  }
}
