/*
 * Opens what can be read from the form: fare rules, flight detail, terms, the notice and customer
 * service. The rules and the detail are filled from the offer and the trip as they are at the
 * moment of the tap, one through page parameters and the other through storage. Taps are reported
 * to GrowingIO beside the opening, and nothing here changes the offer or the trip.
 */
import type { TextRun } from '@flight/components/common/rich-text-lines'
import { settings } from '@flight/constants/settings'
import { usePage } from '@flight/mixins'
import type { OpenPage } from '@flight/mixins/open-page'
import GrowingIOService from '@flight/services/growingIO/service'
import { setBookDetailQueryData } from '@flight/services/localstorage'
import { openCustomerPage } from '@flight/services/native/services'
import { isBelongChina } from '@flight/utils/service/booking-road'
import { stepsOfOffer } from './itinerary'
import { airlineArticle } from './terms'
import type { ChosenOffer } from './use-offer'
import type { Trip } from './use-trip'
import type { Verification } from './use-verification'

/** The pages that are only read, and lead back to the form. */
export function useLinks(trip: Trip, offer: ChosenOffer, verification: Verification, openPage: OpenPage) {
  const { lang, openWebView, platform, t } = usePage()

  return { openRules, openDetail, openTerms, openService }

  function openRules() {
    if (!verification.isVerified) return
    // Until the single price has come there is no fare, and the offer itself supplies statistics
    // and icons. Without either, the page gets '{}' and '[]', so both parameters stay valid JSON.
    const fare = offer.fare ?? offer.current
    openPage('flightOtaRuleNew', {
      productId: offer.current?.productId,
      source: 'verify',
      statistics: JSON.stringify(fare?.statistics ?? {}),
      icons: JSON.stringify(fare?.icons ?? []),
    })
    GrowingIOService.mobEventClick('booking_rules_botton')
  }

  function openDetail() {
    // `openPage` gets no parameters for the detail, so its data is handed to storage first.
    setBookDetailQueryData({
      comments: offer.comments,
      detailNotification: offer.detailNotices,
      isBelongChina: isBelongChina(trip.search, lang.value),
      stepList: stepsOfOffer(trip.steps, offer.current?.changeTickets, offer.fare),
    })
    openPage('flightBookingDetail')
    GrowingIOService.mobEventClick('booking_detail_botton')
  }

  function openTerms({ event }: TextRun) {
    // An article opens only if `airlineArticle` has one for the event. Apart from that, 'info'
    // opens the notice and is counted, while 'mu' is only counted.
    const article = airlineArticle(event, lang.value)
    if (article) openWebView(article.url, article.title, false)
    if (event === 'info') openNotice()
    if (event === 'info' || event === 'mu') GrowingIOService.mobEventClick('booking_terms_page')
  }

  function openNotice() {
    if (platform === 'android') openPage('bookingNotice')
    else openWebView(settings.bookingArticles.notice, t('zyvra_information')!, false)
  }

  function openService() {
    void openCustomerPage()
    GrowingIOService.mobEventClick('booking_consult_botton')
  }
}
