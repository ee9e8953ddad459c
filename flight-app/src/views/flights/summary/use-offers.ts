/*
 * Fetches the offers for one fare, turns a usable answer into the summary on the screen and stores
 * it for the booking form. `load` comes first and sets the phase; only a usable first answer
 * starts the timed refreshes, which `refresh` starts anew. All three ways pass through
 * `getFlightPriceHandler`, which either replaces the summary or sets `noResult`. Storing runs
 * beside this and holds back while the page is hidden or another search has taken the place of its
 * own.
 */
import { isPageVisible } from '@engine/page'
import { learnMemberId, memberId } from '@flight/components/flights/flightTimeline/member-id'
import { usePage } from '@flight/mixins'
import type { Answer } from '@flight/services/common/services'
import type { Offer, Offers } from '@flight/services/flight/records'
import { findFlightsPrice, getTicketNotification } from '@flight/services/flight/services'
import {
  getNotification,
  holdsSearchCondition,
  parseStored,
  setBookingItems,
  setNotification,
  setSearchCondition,
  setStepList,
  type SearchCondition,
} from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { headerData } from '@flight/utils/service/booking-road'
import { getPriceRequest } from '@flight/utils/service/request_adapter'
import { genSummaryRequest, type Summary } from '@flight/utils/service/summary_handle'
import { usePolls } from '@toolkit/polls'
import { readonly, ref, shallowReadonly, shallowRef } from 'vue'
import type { SummaryRoute } from './summary-route'

/** `failed`: the first question got no answer at all. */
type Phase = 'loading' | 'shown' | 'expired' | 'failed'

/**
 * Counted from the start of the plan, not from one question to the next: the gaps are 3, 5, 7, 8,
 * 7, 10, 10 and 10 seconds.
 */
const REFRESH_SECONDS = [3, 8, 15, 23, 30, 40, 50, 60]

/** The itinerary with the suppliers' offers, kept fresh and stored for the booking form. */
export function useOffers(route: SummaryRoute) {
  const { currency, env, getCurrency2, isWeb, lang, platform, t } = usePage()
  const refreshes = usePolls(REFRESH_SECONDS)
  const phase = ref<Phase>('loading')
  const summary = shallowRef<Summary>()
  /** A refresh has failed. Later answers don't bring the offers back. */
  const noResult = ref(false)
  /** The search that this summary has stored since it shows. */
  let storedSearch: SearchCondition | undefined

  function getFlightPriceAsync() {
    const request = getPriceRequest({ lang: lang.value, currency: currency.value }, [route.fsk])
    return findFlightsPrice(
      request,
      headerData({ ...route, lang: lang.value }, memberId.value, env.appVersion),
    )
  }

  // Economy and Business become '经济舱+商务舱' in Chinese.
  const withCabinNames = (offer: Offer) => ({
    ...offer,
    cabinTypeNew: recordsOf(offer.multiCabinList)
      .map(({ cabinType }) => t(cabinType))
      .join('+'),
  })

  function summaryOf(answer: Answer<Offers> | undefined) {
    // A bad result code and an error while building the summary both end as undefined, so the
    // caller has one case to handle.
    if (answer?.resultCode !== 200) return undefined
    const { fsk, adultAmount, childAmount, sessionId, entrance } = route
    try {
      return genSummaryRequest(
        answer,
        fsk,
        currency.value,
        lang.value,
        adultAmount,
        childAmount,
        sessionId,
        entrance,
      )
    } catch {
      return undefined
    }
  }

  function getFlightPriceHandler(answer: Answer<Offers> | undefined) {
    const newest = summaryOf(answer)
    // The last good summary stays in place; only the flag changes.
    if (!newest) return void (noResult.value = true)
    const bookingItems = newest.bookingItems.map(withCabinNames)
    summary.value = { ...newest, bookingItems }
    void store(summary.value)
  }

  /** A page that covers this one, or another window, may have stored its own trip for a form that is about to read it. */
  async function store({ bookingItems, query, stepList }: Summary) {
    // The first storing of a visit has no `storedSearch` and skips the comparison. Later ones go
    // on only while storage still holds this summary's search.
    if (!isPageVisible() || (storedSearch && !(await holdsSearchCondition(storedSearch)))) return
    storedSearch = query
    setBookingItems(bookingItems)
    setSearchCondition(query, 'summary')
    if (!isWeb) setStepList(stepList)
    void keepTicketNotices(bookingItems)
  }

  async function keepTicketNotices(offers: Offer[]) {
    // Stored notices end the asking. A failed question stores nothing, so the next stored answer
    // asks again.
    if (parseStored(await getNotification())) return
    for (const { productId } of offers.filter(({ magic }) => magic)) {
      getTicketNotification({ fsuk: productId, lang: lang.value })
        .then((answer) => answer?.resultCode === 200 && setNotification(recordsOf(answer.data)))
        .catch(() => {})
    }
  }

  // A failed request becomes undefined here and so sets `noResult`. `load` needs the rejection
  // itself, to tell `failed` from `expired`.
  const getFlightPriceNew = async () =>
    getFlightPriceHandler(await getFlightPriceAsync().catch(() => undefined))

  /** Tells whether the gateway knows the fare. */
  async function load() {
    phase.value = 'loading'
    // The request carries the currency and the member id, so both are awaited before it is built.
    await Promise.all([getCurrency2(), learnMemberId()])
    try {
      getFlightPriceHandler(await getFlightPriceAsync())
    } catch {
      phase.value = 'failed'
      return false
    }
    phase.value = summary.value ? 'shown' : 'expired'
    if (phase.value === 'shown') refreshes.start(getFlightPriceNew)
    return phase.value === 'shown'
  }

  /** For each return to the screen. */
  function refresh() {
    if (phase.value !== 'shown') return
    // Lets the next answer be stored over whatever another page has left there.
    storedSearch = undefined
    if (platform === 'android') summary.value = { ...summary.value!, bookingItems: [] }
    void getFlightPriceNew()
    // The plan starts from its first step again, so the next timed question comes 3 seconds from
    // now.
    refreshes.start(getFlightPriceNew)
  }

  return {
    phase: readonly(phase),
    summary: shallowReadonly(summary),
    noResult: readonly(noResult),
    load,
    refresh,
    clearTimer: refreshes.stop,
  }
}
