import { ref } from 'vue'
import GrowingIOService from '../../../services/growingIO/service'
import { getPassengerNumber, parseStored, setPassengerNumber, type PassengerCounts } from '../../../services/localstorage'

const isCount = (value: unknown) => Number.isInteger(value) && Number(value) >= 0

/** Who travels. The choice outlives the page. */
export function usePassengers() {
  const finalNumSetting = ref<PassengerCounts>({ Adult: 1, Child: 0, Infant: 0 })
  const showPassengersBar = ref(false)

  void restore()

  async function restore() {
    const stored = parseStored(await getPassengerNumber())
    if (stored && isCount(stored.Adult) && isCount(stored.Child)) Object.assign(finalNumSetting.value, stored)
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
