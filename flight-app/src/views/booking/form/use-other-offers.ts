import { usePage } from '@flight/mixins'
import { readForm, readPrice } from '@flight/services/booking/answers'
import type { ExpressVerification } from '@flight/services/booking/records'
import { priceVerificationExpress } from '@flight/services/booking/services'
import type { Offer } from '@flight/services/flight/records'
import { useNewest } from '@toolkit/newest'
import { shallowRef } from 'vue'
import { COMBO_CODE } from './order-request'
import type { Mix } from './party'
import type { Trip } from './use-trip'

function readAnswer(answer: Partial<ExpressVerification> | undefined): Partial<ExpressVerification> {
  const output = answer?.priceVerificationOutput
  const form = readForm(answer?.comboFormGenerationOutput)
  const price = readPrice(output)
  if (form && price) return { comboFormGenerationOutput: form, priceVerificationOutput: price }
  // A supplier who doesn't tell the seats can't be booked, but isn't called sold out either.
  return output && !(output.remainSeat >= 0) ? { priceVerificationOutput: output } : {}
}

/** The quick verification of the offers that could replace a sold-out one. */
export function useOtherOffers(trip: Trip) {
  const { lang } = usePage()
  const rounds = useNewest()

  /** By product id. An offer that can't be had has an empty record. */
  const answers = shallowRef<Record<string, Partial<ExpressVerification>>>({})

  return { answers, verifyAll }

  /** What an earlier round found was for other passengers. */
  function verifyAll(offers: Offer[], { adultCount, childCount }: Mix) {
    const isNewest = rounds.begin()
    answers.value = {}
    offers.forEach(async ({ productId }) => {
      const request = { comboCode: COMBO_CODE, lang: lang.value, currency: trip.currency, productId }
      const answer = await priceVerificationExpress(
        { ...request, adultCount, childCount },
        trip.headers(),
      ).catch(() => undefined)
      if (!isNewest()) return
      answers.value = { ...answers.value, [productId]: readAnswer(answer) }
    })
  }
}
