/*
 * Leads to the passenger editor with a saved passenger or a blank one. Each way goes through open,
 * which works out the seats left, puts the passenger into the store and only then pushes the page,
 * adding the last trip time and the seats to the caller's query.
 */
import { usePage } from '@flight/mixins'
import GrowingIOService from '@flight/services/growingIO/service'
import { useStore, type Traveller } from '@flight/store'
import { Credential, SelectedPassenger } from '@flight/utils/class'
import type { PageQuery } from '@flight/utils/modules/navigator'
import type { AdaptedPassenger } from '@flight/utils/service/passengers'
import { useWayOut } from '@toolkit/way-out'
import type { Ref } from 'vue'
import type { Trip } from './trip-query'

/** The three ways into the editor, which finds its passenger in the store. */
export function useEditorLinks(trip: Trip, showPrimarySign: Ref<boolean>) {
  const { router, routerPage } = usePage()
  const store = useStore()
  const wayOut = useWayOut()
  // The list travels in the query as JSON text.
  const supportCards = JSON.stringify(trip.supportCards)

  // A function, so each tap gets a fresh passenger. The card is 'ID' on a domestic trip and 'PP'
  // on any other.
  const newPassenger = () =>
    new SelectedPassenger({ credential: new Credential({ category: trip.domestic ? 'ID' : 'PP' }) })

  const open = (passenger: Traveller, query: PageQuery, event?: string) =>
    wayOut(() => {
      // With 5 seats and 2 ticked, 3 are passed on. A negative count, which means that the fare
      // gives none, stays negative: -1 becomes -3.
      const remainSeat = trip.remainSeat - store.selectedTravellersCount
      if (event) GrowingIOService.mobEventClick(event)
      store.SET_PASSENGER({ value: passenger })
      router.push({
        page: routerPage.editPassengers,
        query: { ...query, lastTripTime: trip.lastTripTime, remainSeat },
      })
      return true
    })

  return {
    // The passenger's own selected overrides the false, which only fills in for a missing key.
    toEditPassengers: (passenger: AdaptedPassenger) =>
      open({ selected: false, ...passenger }, { passengerid: passenger.guid, selected: true, supportCards }),
    toAddPassengers: () =>
      open(
        newPassenger(),
        { showPrimarySign: showPrimarySign.value, supportCards },
        'booking_addpassenger_page',
      ),
    // Sends isDefault in place of the card list, and counts no click.
    toAddPassengers2: () => open(newPassenger(), { showPrimarySign: showPrimarySign.value, isDefault: true }),
  }
}
