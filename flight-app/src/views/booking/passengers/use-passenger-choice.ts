/*
 * Joins the saved passengers with the ticks in the store into one sorted list. The list is
 * computed, so ticking changes only the store and the list follows. start runs at once and loads
 * the selection; later returns to the page go through onappear. Both bring the store up to date
 * before rebuild, because rebuild takes everyone who isn't ticked out of the booking.
 */
import { useSavedRecords } from '@flight/components/booking/passengers/use-saved-records'
import { t } from '@flight/plugins/i18n'
import { getAllPassenger } from '@flight/services/booking/services'
import { useStore } from '@flight/store'
import { SelectedPassenger } from '@flight/utils/class'
import {
  _sortByName,
  passengerAdapter,
  type AdaptedDocument,
  type AdaptedPassenger,
} from '@flight/utils/service/passengers'
import type { ShowToast } from '@toolkit/toast'
import { computed } from 'vue'
import type { Trip } from './trip-query'

const MOST_PASSENGERS = 9

/** The saved passengers as this trip sees them, and who of them is ticked. */
export function usePassengerChoice(trip: Trip, showToast: ShowToast) {
  const store = useStore()
  const { records, hasNone, hasFailed, refresh } = useSavedRecords(getAllPassenger)
  // 4 seats give 4 and 12 give 9. A negative count, which tells nothing of the seats, also gives
  // 9, while 0 lets nobody be ticked.
  const limit = trip.remainSeat < 0 ? MOST_PASSENGERS : Math.min(trip.remainSeat, MOST_PASSENGERS)
  // Keeps onappear from syncing the store while start is still loading it.
  let isStarted = false

  const entryOf = (guid: string) => store.selectedTravellers.find((entry) => entry.guid === guid)

  // toSorted returns a copy, so the fetched records keep their own order.
  const savedPassengers = computed(() => records.value.toSorted(_sortByName))
  // Ticks come from the selection, not from an answer: a slow answer can't take one back.
  const adapted = computed(() =>
    savedPassengers.value.flatMap((record) => passengerAdapter(record, entryOf(record.guid), trip) ?? []),
  )
  // The primary passenger leads, then come those who can be selected, then the rest, both groups
  // by name. If several are marked primary, only the last is shown.
  const sortedPassengers = computed(() => {
    const others = adapted.value.filter(({ primary }) => !primary)
    return [
      ...adapted.value.filter(({ primary }) => primary).slice(-1),
      ...others.filter(({ canSelected }) => canSelected).sort(_sortByName),
      ...others.filter(({ canSelected }) => !canSelected).sort(_sortByName),
    ]
  })

  /** Reads the saved passengers again; who is unticked by then leaves the booking. Nothing after a failure. */
  async function rebuild() {
    const fetched = await refresh()
    if (!fetched) return undefined
    store.SET_PRIMARY({ saved: savedPassengers.value })
    // Reading adapted after the fetch evaluates it with the new records. Someone whom
    // passengerAdapter leaves out isn't in it, and so isn't deleted here.
    for (const { guid, selected } of adapted.value) if (!selected) store.DELETE_SELECTEDPASSENGERS({ guid })
    return fetched
  }

  async function start() {
    // Ticks that are still in the store go before the two loads run.
    store.SET_SELECTEDTRAVELLERS({ value: [] })
    await Promise.all([store.syncSelectedPassengers(), store.initSelectedTravellers()])
    // Set before the fetch, so a return to the page during it is already handled.
    isStarted = true
    await rebuild()
  }

  /** The editor may have changed both lists. */
  async function onappear() {
    if (!isStarted) return
    await Promise.all([store.syncSelectedPassengers(), store.syncSelectedTravellers()])
    await rebuild()
  }

  function tick(passengers: AdaptedPassenger[]) {
    // Asked before the loop, which gives each of them an entry. Only somebody who had none makes a
    // new fetch necessary.
    const hasNewEntry = passengers.some(({ guid }) => !entryOf(guid))
    for (const passenger of passengers)
      store.ADD_SELECTEDTRAVELLERS({ value: new SelectedPassenger(passenger) })
    if (hasNewEntry) void rebuild()
  }

  function selectPassenger(passenger: AdaptedPassenger) {
    // Comes before the other checks, so a tick can be taken back at the limit, and also from
    // someone who can't be selected any more.
    if (passenger.selected) return store.DELETE_SELECTEDTRAVELLERS({ guid: passenger.guid })
    if (!passenger.canSelected) return
    if (store.selectedTravellersCount >= limit)
      return showToast(t('passenger_max_leftticket', { num: limit }))
    tick([passenger])
  }

  /** Ticks from the top of the list, as far as the seats go. */
  function selectAll(guids: string[]) {
    const free = limit - sortedPassengers.value.filter(({ selected }) => selected).length
    const wanted = sortedPassengers.value.filter(
      ({ guid, canSelected }) => canSelected && guids.includes(guid),
    )
    // A negative end would make slice count from the back: with a limit of 2 and 3 ticked, free is
    // -1, and all but the last would be ticked.
    tick(wanted.slice(0, Math.max(0, free)))
  }

  async function changeCredentials(passenger: AdaptedPassenger, credential: AdaptedDocument) {
    // Awaited, so that rebuild reads the selection after the document has been changed.
    await store.addSelectedTraveller(
      new SelectedPassenger({ ...passenger, credential: { ...credential, selected: true } }),
    )
    return rebuild()
  }

  void start()

  return {
    savedPassengers,
    sortedPassengers,
    hasNone,
    hasFailed,
    rebuild,
    onappear,
    selectPassenger,
    selectAll,
    changeCredentials,
  }
}
