/*
 * Lets a page choose who is covered by which insurance before the result goes to storage.
 * Preparation changes the given objects themselves, then `reactive` wraps them, `togglePassenger`
 * edits one and `store` writes them all.
 */
import type { ChosenInsurance, Passenger } from '@flight/services/booking/records'
import { setInsurances } from '@flight/services/localstorage'
import { chooseSubProduct, restorePrices, takePrices } from '@flight/utils/service/insurance-choice'
import { reactive } from 'vue'

function prepare(insurance: ChosenInsurance) {
  insurance.passenger ??= []
  const current = insurance.bookingSubProducts?.find(({ selected }) => selected)
  if (current) takePrices(insurance, current)
  // With nobody insured yet, the default sub-product is chosen, whichever was marked before.
  if (!insurance.passenger.length) chooseSubProduct(insurance, insurance.defaultBookingSubProductsIndex)
}

function togglePassenger(insurance: ChosenInsurance, passenger: Passenger) {
  // A shorter list means that the passenger was in it: from [a, b], toggling a leaves [b], and
  // toggling it again gives [b, a].
  const others = insurance.passenger.filter(({ guid }) => guid !== passenger.guid)
  insurance.passenger = others.length < insurance.passenger.length ? others : [...others, passenger]
}

/** The page's own copy of the booking's insurances. The booking form sees none of it before `store`. */
export function useInsuranceSelection(offered: ChosenInsurance[]) {
  offered.forEach(prepare)
  const insurances = reactive(offered)

  function store() {
    insurances
      .filter(({ bookingSubProducts, passenger }) => bookingSubProducts?.length && !passenger.length)
      .forEach(restorePrices)
    setInsurances(insurances)
  }

  return { insurances, togglePassenger, store }
}
