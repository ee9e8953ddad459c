/*
 * Holds the passenger counts and the state of their sheet. It starts with one adult, and the
 * stored counts replace that once the storage has answered.
 */
import GrowingIOService from '@flight/services/growingIO/service'
import {
  getPassengerNumber,
  parseStored,
  setPassengerNumber,
  type PassengerCounts,
} from '@flight/services/localstorage'
import { ref } from 'vue'

/** Who travels. The choice outlives the page. */
export function usePassengers() {
  const finalNumSetting = ref<PassengerCounts>({ Adult: 1, Child: 0, Infant: 0 })
  const showPassengersBar = ref(false)

  void restore()

  async function restore() {
    const stored = parseStored(await getPassengerNumber())
    // Without a stored choice both checks fail and the defaults remain.
    const isReadable = Number.isInteger(stored?.Adult) && Number.isInteger(stored?.Child)
    // Merging keeps an infant count of 0 when the stored record has none.
    if (isReadable) Object.assign(finalNumSetting.value, stored)
  }

  function openPassengersActionsheet() {
    showPassengersBar.value = true
    GrowingIOService.mobEventClick('flight_passenger_button')
  }

  function savePassengersNumber(counts: PassengerCounts) {
    finalNumSetting.value = counts
    setPassengerNumber(counts)
  }

  return { finalNumSetting, showPassengersBar, openPassengersActionsheet, savePassengersNumber }
}
