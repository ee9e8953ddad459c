import { useStore } from '@flight/store'
import { computed, reactive, ref, watch } from 'vue'
import { mixOf, partyOf } from './party'
import type { Trip } from './use-trip'

export type Selection = ReturnType<typeof useSelection>

/** The passengers of the booking. The store holds them, so that the passenger screens can change them too. */
export function useSelection(trip: Trip) {
  const store = useStore()
  store.initSelectedPassengers()

  /** A new list at each change, so that a watcher is told the one before it. */
  const passengers = computed(() => [...store.selectedPassengers])
  const party = computed(() => partyOf(passengers.value, trip.times.firstTripTime))

  /** From the first passenger on, the counts of the search no longer matter. */
  const isChosen = ref(false)
  watch(passengers, ({ length }) => (isChosen.value ||= length > 0), { flush: 'sync' })

  return reactive({
    passengers,
    party,
    byAge: computed(() => Object.values(party.value).flat()),
    mix: computed(() => mixOf(party.value)),
    isChosen,
    store: () => store.SET_SELECTEDPASSENGERS({ value: store.selectedPassengers }),
    /** A damaged record leaves the passengers as they are. */
    takeBack: () => store.syncSelectedPassengers().catch(() => undefined),
  })
}
