/*
 * Runs the booking session: generates a form for the chosen offer, verifies its price for the
 * passengers at hand and moves the phase along with the results. The form comes first, because
 * verifying takes the session id from its product. Generating and verifying begin on the same
 * requests object, so whichever starts last wins and an overtaken answer is dropped. When no price
 * comes back and other offers exist, those are verified too, and chooseOta takes one over with its
 * own form and price.
 */
import { usePage } from '@flight/mixins'
import { readForm, readPrice } from '@flight/services/booking/answers'
import type { BookingForm, VerifiedPrice } from '@flight/services/booking/records'
import { generateForm, verifyPrice } from '@flight/services/booking/services'
import type { Outcome } from '@flight/services/common/services'
import type { Offer } from '@flight/services/flight/records'
import GrowingIOService from '@flight/services/growingIO/service'
import { setGenerateForm, setPriceVerification } from '@flight/services/localstorage'
import TalkingDataService from '@flight/services/talkingData/service'
import UmengService from '@flight/services/umeng/service'
import { useNewest } from '@toolkit/newest'
import { computed, reactive, ref, shallowRef } from 'vue'
import { COMBO_CODE } from './order-request'
import { atLeastOne, isSameMix, mixToVerify, type Mix } from './party'
import type { ChosenOffer } from './use-offer'
import { useOtherOffers } from './use-other-offers'
import type { Selection } from './use-selection'
import type { Trip } from './use-trip'

/** "soldOut" still has other offers to choose from, "noSupplier" has none. */
export type Phase = 'verifying' | 'verified' | 'soldOut' | 'noSupplier' | 'timedOut' | 'failed'

interface Listeners {
  /** `isSwitch`: another supplier's, taken over from the list of other offers. */
  onForm(form: BookingForm, isSwitch: boolean): void
  /**
   * Follows onForm for the same form, and comes again after each further verification that yields
   * a price.
   */
  onPrice(price: VerifiedPrice, isSwitch: boolean): void
}

export type Verification = ReturnType<typeof useVerification>

/** The booking session of the offer, and its price for the passengers at hand. */
export function useVerification(trip: Trip, offer: ChosenOffer, selection: Selection, listeners: Listeners) {
  const { lang } = usePage()
  const requests = useNewest()
  const otherOffers = useOtherOffers(trip)
  // Taken once, so a repeated generate sends the same timestamp.
  const timestamp = Date.now()

  const phase = ref<Phase>('verifying')
  const form = shallowRef<BookingForm>()
  const price = shallowRef<VerifiedPrice>()
  /** The passengers that were last considered: those of the price, unless they can't be booked. */
  const mix = shallowRef<Mix>({ adultCount: 0, childCount: 0, infantCount: 0 })

  // Until passengers are chosen, the counts of the search stand in for them.
  const wantedMix = () => (selection.isChosen ? selection.mix : trip.searchedMix)

  return reactive({
    phase,
    isVerified: computed(() => phase.value === 'verified'),
    product: computed(() => form.value?.majorProduct),
    price,
    mix,
    otherPrices: otherOffers.answers,
    generate,
    followSelection,
    chooseOta,
  })

  function searchFields() {
    const { cabinType = 'Economy', lang: language = lang.value, currency = trip.currency } = trip.search
    return { comboCode: COMBO_CODE, cabinType, lang: language, currency }
  }

  async function generate() {
    // Without an offer there is no failure to pass on, so the phase becomes 'failed'.
    if (!offer.current) return fail()
    const isNewest = requests.begin()
    phase.value = 'verifying'
    TalkingDataService.onFlightEvent('goBooking')
    const request = { ...searchFields(), productId: offer.current.productId, timestamp }
    const { answer, failure } = await outcomeOf(generateForm(request, trip.headers()))
    if (!isNewest()) return
    const generated = readForm(answer)
    // An answer that can't be read as a form brings no failure along and ends as 'failed'; a
    // rejection with the msg 'timeout' ends as 'timedOut'.
    if (!generated) return fail(failure)
    setGenerateForm(answer!)
    // Has to be set before verify, which returns at once without a product.
    form.value = generated
    listeners.onForm(generated, false)
    await verify()
  }

  function followSelection() {
    if (isSameMix(selection.mix, mix.value)) return
    // Noted before verify, which may return early; the same counts are then not considered again
    // at the next change of the selection.
    mix.value = selection.mix
    void verify()
  }

  async function verify() {
    const product = form.value?.majorProduct
    const counts = product && mixToVerify(wantedMix(), selection.isChosen, product)
    // Without a form, or with counts that can't be verified, no request begins, and the phase and
    // the last price stay as they are.
    if (!counts) return
    const isNewest = requests.begin()
    phase.value = 'verifying'
    mix.value = counts
    GrowingIOService.mobEventClick('booking_verify_button')
    const request = { ...searchFields(), ...counts, sessionId: product.sessionId }
    const { answer, failure } = await outcomeOf(verifyPrice(request, trip.headers()))
    if (!isNewest()) return

    // Other offers come before any error, whatever the reason that there is no price. Without
    // them, an answer that holds no price means 'noSupplier', and a rejected request goes to fail.
    const verified = readPrice(answer)
    if (verified) takePrice(verified, false)
    else if (offer.others.length) offerOthers()
    else if (answer) phase.value = 'noSupplier'
    else fail(failure)
  }

  function takePrice(verified: VerifiedPrice, isSwitch: boolean) {
    setPriceVerification(verified)
    // Price and phase are set before the listener runs, so a listener that reads them back sees
    // the new state.
    price.value = verified
    phase.value = 'verified'
    listeners.onPrice(verified, isSwitch)
  }

  function fail(failure?: Outcome) {
    phase.value = failure?.msg === 'timeout' ? 'timedOut' : 'failed'
  }

  function offerOthers() {
    UmengService.mobEventClick('noseat_popup')
    phase.value = 'soldOut'
    // The other offers are asked for this very mix, and chooseOta later reads the infants from it.
    mix.value = atLeastOne(wantedMix())
    otherOffers.verifyAll(offer.others, mix.value)
  }

  function chooseOta(other: Offer) {
    const answer = otherOffers.answers.value[other.productId]
    // An offer can be taken over only while the phase is 'soldOut' and once its verification has
    // brought both a form and a price. takePrice ends that phase, so a second tap stops here.
    if (phase.value !== 'soldOut' || !answer?.comboFormGenerationOutput || !answer.priceVerificationOutput)
      return
    UmengService.mobEventClick('book_popup_btn')
    // The offer is switched before the listeners hear of the new form, so they find the new
    // supplier's offer in place.
    offer.switchTo(other)
    form.value = answer.comboFormGenerationOutput
    setGenerateForm(form.value)
    listeners.onForm(form.value, true)
    takePrice(answer.priceVerificationOutput, true)
    // The quick verification knows nothing of infants.
    if (mix.value.infantCount > 0) void verify()
  }
}

/**
 * Turns a rejection into a value, so that callers can first ask whether the request is still the
 * newest and then look at the answer or the failure.
 */
const outcomeOf = <Answer>(request: Promise<Answer>): Promise<{ answer?: Answer; failure?: Outcome }> =>
  request.then(
    (answer) => ({ answer }),
    (failure) => ({ failure }),
  )
