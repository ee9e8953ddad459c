/*
 * Holds the insurances on offer together with the passengers each one covers, and derives codes,
 * fare and checks from those that cover somebody. New offers, changed passengers and the selection
 * page all rewrite this one list. Beside it stands the set of wanted types, which outlives the
 * loss of passengers, so that a member who once asked for insurance isn't offered it again.
 */
import { usePage } from '@flight/mixins'
import type { OpenPage } from '@flight/mixins/open-page'
import type { ChosenInsurance, Insurance, Passenger } from '@flight/services/booking/records'
import { getInsurances, parseStored, removeInsurances } from '@flight/services/localstorage'
import { model } from '@flight/utils/modules/model'
import { recordsOf } from '@flight/utils/records'
import { chooseSubProduct, insuranceLimitDate, restorePrices } from '@flight/utils/service/insurance-choice'
import { askHost } from '@toolkit/ask-host'
import { computed, reactive, ref } from 'vue'
import {
  eligible,
  hasOneOfAge,
  insurancesFare,
  offeredInsurances,
  placeOfCover,
  sameInsurance,
  stillInsured,
  suggestionFor,
} from './insurances'
import type { Selection } from './use-selection'
import type { Trip } from './use-trip'

export type Insurances = ReturnType<typeof useInsurances>

/** The insurances on offer and who has them. One that nobody has is not chosen. */
export function useInsurances(trip: Trip, selection: Selection, openPage: OpenPage) {
  const { lang, t } = usePage()

  const list = ref<ChosenInsurance[]>([])
  /** What the member has asked for and not taken back in person, even if its passengers have gone since. */
  const wantedTypes = reactive(new Set<string>())
  const hasBanner = ref(false)

  // The date against which the passengers' ages are judged, worked out from the trip.
  const limitDate = computed(() => insuranceLimitDate(trip.search))
  const chosen = computed(() => list.value.filter(({ passenger }) => passenger.length))

  return reactive({
    list,
    hasBanner,
    codes: computed(() => chosen.value.map(({ insuranceCode }) => insuranceCode)),
    fare: computed(() => insurancesFare(chosen.value)),
    lacksOneOfAge: computed(() =>
      chosen.value.some(({ passenger }) => !hasOneOfAge(passenger, limitDate.value)),
    ),
    hasWish: computed(() => wantedTypes.size > 0),
    suggestion: () => suggestionFor(list.value, selection.byAge, limitDate.value),
    offer,
    askForBanner,
    toggle,
    choose: (index: number, subProduct: number) => chooseSubProduct(list.value[index]!, subProduct),
    follow,
    cancelAll,
    openSelection,
    takeBack,
  })

  /** A choice that was made before moves to the new insurances, with their codes and prices. */
  function offer(insurances: Insurance[]) {
    // Kept before the list is replaced, since the passengers and covers to carry over are in the
    // old objects.
    const earlier = list.value
    list.value = offeredInsurances(insurances)
    for (const wanted of earlier) {
      const insurance = sameInsurance(list.value, wanted)
      if (!insurance) continue
      const cover = placeOfCover(insurance, wanted)
      // The same insurance without the chosen cover starts unchosen rather than with a different
      // cover.
      if (cover === -1) continue
      const guids = wanted.passenger.map(({ guid }) => guid)
      // Passengers come from the present selection, not from the old insurance: if a and b were
      // insured and b and c are selected now, only b is carried over.
      const passengers = selection.byAge.filter(({ guid }) => guids.includes(guid))
      const insured = eligible(passengers, insurance, limitDate.value)
      // Nobody left to insure leaves the new insurance unchosen, but its type stays among the
      // wanted ones.
      if (!insured.length) continue
      insurance.passenger = insured
      chooseSubProduct(insurance, cover)
      wantedTypes.add(insurance.insuranceType)
    }
  }

  /** The host decides whether Chinese readers get a slogan in place of the plain title. */
  async function askForBanner() {
    if (lang.value !== 'ZH') return
    // The host may answer with a boolean or with text; both true and "true" count.
    hasBanner.value = String(await askHost('nativeModule', 'isOldVersion', 'insurance_title')) === 'true'
  }

  function toggle(index: number) {
    const insurance = list.value[index]!
    if (insurance.passenger.length) return drop(insurance)
    // Switching on covers every eligible passenger at once, with the default cover.
    const insured = eligible(selection.byAge, insurance, limitDate.value)
    if (!insured.length) {
      // Tells passengers who can't have this insurance apart from no passengers at all.
      const reason = selection.byAge.length
        ? 'insurance_invalide_passenger_err'
        : 'insurance_choose_passenger_err'
      return void model.toast({ message: t(reason)!, duration: 1 })
    }
    insurance.passenger = insured
    chooseSubProduct(insurance, insurance.defaultBookingSubProductsIndex)
    wantedTypes.add(insurance.insuranceType)
  }

  function drop(insurance: ChosenInsurance) {
    const { insuranceType } = insurance
    clear(insurance)
    // The insurance is cleared first so that it no longer counts among the chosen. With two
    // insurances of one type, dropping the first keeps the wish and dropping the second ends it.
    if (!chosen.value.some((other) => other.insuranceType === insuranceType))
      wantedTypes.delete(insuranceType)
  }

  // An insurance without passengers goes back to its default cover and prices, so that nothing of
  // the former choice shows when it is chosen again. The wish is left alone, which is what sets
  // this apart from drop.
  function clear(insurance: ChosenInsurance) {
    insurance.passenger = []
    chooseSubProduct(insurance, insurance.defaultBookingSubProductsIndex)
    restorePrices(insurance)
  }

  function follow(before: Passenger[]) {
    // The loop runs over the array computed at its start, so clearing an insurance on the way
    // doesn't make it skip the next.
    for (const insurance of chosen.value) {
      insurance.passenger = stillInsured(insurance, selection.passengers, before, limitDate.value)
      // The passengers went, not the member's wish, hence clear and not drop.
      if (!insurance.passenger.length) clear(insurance)
    }
  }

  function cancelAll() {
    // The wanted types stay, so hasWish remains true and no suggestion follows the cancellation.
    chosen.value.forEach(clear)
    removeInsurances()
  }

  function openSelection() {
    // Emptied before the page opens, so that takeBack finds only what was stored after this point.
    // The present choices travel as page parameters instead.
    removeInsurances()
    openPage('insurancesSelection', {
      passengers: JSON.stringify(selection.byAge),
      insurances: JSON.stringify(list.value),
      depDate: trip.search.depDate,
    })
  }

  async function takeBack() {
    const stored = parseStored(await getInsurances())
    removeInsurances()
    // Nothing usable in storage means the list and the wishes stay as they were.
    if (!Array.isArray(stored)) return
    // Passengers are made an array in each record, because the computed values read their length.
    list.value = recordsOf(stored).map((insurance) => ({
      ...insurance,
      passenger: recordsOf(insurance.passenger),
    }))
    // The page has the last word: the wishes are rebuilt from its result alone, and a type left
    // without passengers there is no longer wanted.
    wantedTypes.clear()
    for (const insurance of list.value) {
      if (insurance.passenger.length) wantedTypes.add(insurance.insuranceType)
      else clear(insurance)
    }
  }
}
