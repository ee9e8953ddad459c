/*
 * Checks the price of a chosen rate with the service before the booking form opens. verifyPrice
 * moves the phase to 'verifying' and keeps the answer; a 200 leads straight to goBooking, other
 * results leave a phase for the screen to show. goBooking can also be called later, for a rate
 * with flight trouble, and close returns everything to 'idle'.
 */
import { hostModule } from '@engine/host-module'
import { onViewDisappear } from '@engine/page'
import { usePage } from '@hotel/mixins'
import { noteOpenDetail } from '@hotel/router/open-detail'
import { hotelData, type VerifiedRate } from '@hotel/services/hotel-data'
import { umengService } from '@hotel/services/umeng'
import { useDetailStore } from '@hotel/store/hotel-detail'
import { useNewest } from '@toolkit/newest'
import { readonly, ref, type Ref } from 'vue'
import { verificationRequest, type ChosenRate } from './requests'
import type { DetailVariant } from './variants'

/** The last two ask about the flight order that a price for flyers depends on. */
export type VerificationPhase = 'idle' | 'verifying' | 'refused' | 'not ticketed' | 'ticketing failed'

const POINT = 100_000_000
const FLIGHT_TROUBLES: Record<number, VerificationPhase> = { 201: 'not ticketed', 420: 'ticketing failed' }

/**
 * A scaled value of 250000 becomes 0.0025; a missing or unreadable one becomes 0.
 */
const points = (scaled: unknown) => (Number(scaled) || 0) / POINT

/** Verifies the price of a rate and hands it to the booking form. `handedOver` hears of it just before. */
export function useVerification(guid: Readonly<Ref<string>>, variant: DetailVariant, handedOver: () => void) {
  const { router, routerPage } = usePage()
  const store = useDetailStore()
  const verifications = useNewest()
  const phase = ref<VerificationPhase>('idle')
  let sessionId: string | undefined
  let verified: { rate: ChosenRate; answer: VerifiedRate } | undefined

  void hotelData.getHotelBooking((booking) => (sessionId = booking.sessionId))
  // Its form would open above another hotel, whose name it would show.
  onViewDisappear(() => phase.value === 'verifying' && close())

  async function verifyPrice(rate: ChosenRate) {
    umengService.mobEventClick('hotel_detail_book_click')
    phase.value = 'verifying'
    const isOpen = verifications.begin()
    const request = {
      userId: guid.value || null,
      sessionId: sessionId || undefined,
      ...verificationRequest(store.hotelId, store.formData!, rate),
    }
    const answer = await hotelData.verifyPrice(request).catch(() => undefined)
    // False after close or a newer verification, whose phase this late answer must not overwrite.
    if (!isOpen()) return
    // A request that fails is treated like a refusal, but leaves no rate to book.
    if (!answer) return void (phase.value = 'refused')

    hostModule('nativeModule').onHotelEvent?.('goBooking')
    // Kept even when the result isn't 200, since goBooking needs both parts if the user goes on
    // despite flight trouble.
    verified = { rate, answer }
    if (answer.resultCode === 200) goBooking()
    else phase.value = FLIGHT_TROUBLES[Number(answer.resultCode)] ?? 'refused'
  }

  /** An answer that is on its way opens nothing any more. */
  function close() {
    verifications.drop()
    verified = undefined
    phase.value = 'idle'
  }

  function goBooking() {
    if (!verified) return
    const { rate, answer } = verified
    const { otaCode = '', roomName, couponId } = rate
    // Clears verified, so its parts are taken out beforehand, and a second call finds nothing to
    // book.
    close()
    handedOver()
    sessionId = answer.sessionId
    hotelData.setHotelBooking(answer)
    // Empties what an earlier booking may have left, before the form opens.
    hotelData.setBookingContact('')
    hotelData.setRoomRegisters('')
    hotelData.setBookingSpecial('')
    hotelData.setTime(0)
    // The variant decides which supplier the stored form names, while the query below carries the
    // rate's own code.
    store.setFormDataMutation({ ...store.formData!, otaCode: variant.bookedSupplier(otaCode), roomName })
    noteOpenDetail()
    router.push({
      page: routerPage.hotelBooking,
      query: {
        otaCode,
        firstPayRice: points(answer.firstPayRice),
        routineRice: points(answer.routineRice),
        couponId: couponId || undefined,
      },
    })
  }

  return { phase: readonly(phase), verifyPrice, goBooking, close }
}
