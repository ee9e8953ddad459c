/*
 * Joins the member's saved passengers with the selection in the store and offers both to the form.
 * `load` fetches the saved ones, and `adapted` fits them to the verified product, the times of the
 * trip and the selection. The chips come from that, while the rows come from the selected party.
 * `toggle`, `remove` and the watcher write to the store only, and the new selection flows back
 * through the computed values. `openList` and `openEditor` hand the product's rules to other
 * pages.
 */
import { usePage } from '@flight/mixins'
import type { OpenPage } from '@flight/mixins/open-page'
import type { Passenger } from '@flight/services/booking/records'
import { getAllPassenger } from '@flight/services/booking/services'
import GrowingIOService from '@flight/services/growingIO/service'
import { useStore, type Traveller } from '@flight/store'
import { SelectedPassenger } from '@flight/utils/class'
import { recordsOf } from '@flight/utils/records'
import { _sortByName, passengerAdapter, type AdaptedPassenger } from '@flight/utils/service/passengers'
import { useNewest } from '@toolkit/newest'
import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { shareDesc } from './itinerary'
import { partyRefusal, passengerRows } from './party'
import type { Selection } from './use-selection'
import type { Trip } from './use-trip'
import type { Verification } from './use-verification'

const MOST_CHIPS = 5

/** The member's saved passengers as chips, and the chosen ones as rows. */
export function usePassengers(
  trip: Trip,
  selection: Selection,
  verification: Verification,
  openPage: OpenPage,
) {
  const { lang, toFlightHome } = usePage()
  const store = useStore()
  const requests = useNewest()

  const saved = shallowRef<Passenger[]>([])
  const hasFailed = ref(false)

  const adapted = computed(() => {
    // The rules come from the product, so without one there are no chips either.
    if (!verification.product) return []
    const rules = { ...verification.product, ...trip.times, domestic: trip.isDomestic }
    const entryOf = ({ guid }: Passenger) => selection.passengers.find((entry) => entry.guid === guid)
    // The empty array makes `flatMap` drop a passenger for whom the adapter gives nothing.
    return saved.value.flatMap((passenger) => passengerAdapter(passenger, entryOf(passenger), rules) ?? [])
  })

  const chips = computed(() => {
    const bookable = adapted.value.filter(({ canSelected }) => canSelected)
    // `filter` has made a new array, so sorting in place doesn't disturb `adapted`.
    const others = bookable.filter(({ primary }) => !primary).sort(_sortByName)
    // Primary passengers come first and count towards the limit: two of them and six others give
    // those two and the first three others.
    return [...bookable.filter(({ primary }) => primary), ...others].slice(0, MOST_CHIPS)
  })

  const rows = computed(() => passengerRows(selection.party, verification.product ?? {}, trip.times))

  watch(adapted, (passengers) => {
    // When product, times or selection change, the adapter may return a chosen passenger as not
    // selected, and the store has to drop them or they would stay in the party. For passengers who
    // were never chosen the call names a guid that the selection doesn't hold.
    for (const { guid, selected } of passengers) if (!selected) store.DELETE_SELECTEDPASSENGERS({ guid })
  })

  return reactive({
    chips,
    rows,
    hasFailed: computed(() => hasFailed.value && !saved.value.length),
    refusal: computed(() => partyRefusal(rows.value, selection.mix)),
    load,
    toggle,
    remove,
    openList,
    openEditor,
  })

  async function load() {
    const isNewest = requests.begin()
    hasFailed.value = false
    const answer = await getAllPassenger().catch(() => undefined)
    // Only the newest load may write; an older answer could put an outdated list back.
    if (!isNewest()) return
    if (answer?.status === 401) return toFlightHome()
    // A list from an earlier load is kept, and the failure is shown outside only while that list
    // is empty.
    if (!answer?.result) return void (hasFailed.value = true)
    saved.value = recordsOf(answer.result)
    // Another page may have changed the stored selection by now.
    store.SET_PRIMARY({ saved: saved.value, save: false })
  }

  function toggle(chip: AdaptedPassenger) {
    // Comes before the check of the seats, so that a chosen passenger can be taken off when the
    // flight is full.
    if (selection.passengers.some(({ guid }) => guid === chip.guid)) return remove(chip)
    // With two seats left and two passengers chosen, nobody is added. While the number of seats is
    // unknown there is no limit here.
    if (selection.passengers.length >= (verification.price?.remainSeat ?? Infinity)) return
    store.ADD_SELECTEDPASSENGERS({ value: new SelectedPassenger(chip), isPrimary: chip.primary })
  }

  function remove({ guid }: Passenger) {
    // A tap on a chosen chip ends here too: without a finished verification the selection stays as
    // it is.
    if (verification.isVerified) store.DELETE_SELECTEDPASSENGERS({ guid })
  }

  function openList() {
    const { product, price } = verification
    if (!product) return
    GrowingIOService.mobEventClick('booking_selectpassenger_page')
    // An unknown number of seats is passed as -1, which keeps it apart from 0.
    openPage('passengers', {
      frombooking: 'true',
      domestic: String(trip.isDomestic),
      remainSeat: price?.remainSeat ?? -1,
      supportCards: JSON.stringify(product.supportCards),
      supportAdult: String(!!product.supportAdult),
      supportChild: String(!!product.supportChild),
      supportInfant: String(!!product.supportInfant),
      ...trip.times,
      shareDesc: shareDesc(trip.steps, lang.value),
    })
  }

  function openEditor(passenger: Traveller) {
    if (!verification.product) return
    // Put in the store before the page opens, because the parameters carry the guid but not the
    // rest of the passenger.
    store.SET_PASSENGER({ value: passenger })
    openPage('editPassengers', {
      passengerid: passenger.guid,
      frombooking: 'true',
      supportCards: JSON.stringify(verification.product.supportCards),
      lastTripTime: trip.times.lastTripTime,
    })
    GrowingIOService.mobEventClick('booking_editpassenger_page')
  }
}
