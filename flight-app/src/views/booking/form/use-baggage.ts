/*
 * Holds the baggage chosen for each passenger and derives the fee, the text and the order data
 * from it. `update` refits the entries to the selected passengers and the offered options, `save`
 * takes over a finished choice and `forget` drops everything. They share `entries` and `isOn`, and
 * while `isOn` is false the fee is 0 whatever the entries say.
 */
import { totalFee, type PassengerBaggage } from '@flight/components/booking/flightBooking/baggage-choice'
import type { Traveller } from '@flight/store'
import { useSheet } from '@toolkit/sheet'
import { computed, reactive, ref, shallowRef } from 'vue'
import { baggageEntries, baggageText, baggageWeight, isAllFree, orderBaggage } from './baggage'
import type { Selection } from './use-selection'
import type { Verification } from './use-verification'

/** The checked baggage of each passenger on each flight. */
export function useBaggage(selection: Selection, verification: Verification, saved: () => void) {
  const entries = shallowRef<PassengerBaggage[]>([])
  /** Whether the chosen options count. Otherwise everyone has the free allowance. */
  const isOn = ref(false)
  const sheet = useSheet()

  const offered = computed(() => verification.price?.baggageInfos ?? [])

  return reactive({
    entries,
    offered,
    isOn,
    sheet,
    fee: computed(() => (isOn.value ? totalFee(entries.value) : 0)),
    text: computed(() => baggageText(entries.value, isOn.value, offered.value)),
    update,
    forget,
    save,
    ofPassenger,
  })

  function update() {
    entries.value = baggageEntries(selection.passengers, offered.value, entries.value)
    // Weight alone does not switch an idle choice on; it must also pass `isAllFree`. Without any
    // weight it goes off.
    isOn.value = baggageWeight(entries.value) > 0 && (isOn.value || isAllFree(entries.value))
  }

  /** Codes and fees hold with one supplier only. */
  function forget() {
    entries.value = []
    isOn.value = false
    sheet.close()
  }

  function save(chosen: PassengerBaggage[]) {
    entries.value = chosen
    isOn.value = baggageWeight(chosen) > 0
    sheet.close()
    // Comes last, so the callback already finds the new entries and fee.
    saved()
  }

  function ofPassenger({ guid }: Traveller) {
    const entry = entries.value.find((passenger) => passenger.guid === guid)
    return entry ? orderBaggage(entry, isOn.value) : null
  }
}
