import { computed, ref, shallowRef } from 'vue'
import type { ResultFlight } from './state'

interface Page {
  flightList: ResultFlight[]
  hiddenFlightList: ResultFlight[]
  totalCount: number
}

/** A flight without news stays the same record, so that its row need not be drawn again. */
function keepKnown(flights: readonly ResultFlight[], known: readonly ResultFlight[]) {
  const byId = new Map(known.map((flight) => [flight.id, flight]))
  return flights.map((flight) => {
    const old = byId.get(flight.id)
    return old && JSON.stringify(old) === JSON.stringify(flight) ? old : flight
  })
}

/** The rows of the list. The poorer flights of the first leg stay back until someone asks for them. */
export function useRows() {
  const flightLists = shallowRef<readonly ResultFlight[]>([])
  const resultsCount = ref(0)
  const heldBack = shallowRef<readonly ResultFlight[]>([])
  const isAllShown = ref(false)
  const showMoreBtn = computed(() => heldBack.value.length > 0)

  const shownOf = ({ flightList, hiddenFlightList }: Page) =>
    isAllShown.value ? [...flightList, ...hiddenFlightList] : flightList
  const heldBackOf = ({ hiddenFlightList }: Page) => (isAllShown.value ? [] : hiddenFlightList)

  function replaceRows(page: Page) {
    flightLists.value = keepKnown(shownOf(page), flightLists.value)
    heldBack.value = heldBackOf(page)
    resultsCount.value = Number(page.totalCount) || 0
  }

  /** Prices move while people read, so a further page can repeat a flight. One that brings nothing is the last. */
  function appendRows(page: Page) {
    const known = new Set(flightLists.value.map(({ id }) => id))
    const added = shownOf(page).filter(({ id }) => !known.has(id))
    flightLists.value = [...flightLists.value, ...added]
    heldBack.value = [...heldBack.value, ...heldBackOf(page)]
    resultsCount.value = added.length ? Number(page.totalCount) || 0 : flightLists.value.length
  }

  function showHiddenFlightList() {
    isAllShown.value = true
    flightLists.value = [...flightLists.value, ...heldBack.value]
    heldBack.value = []
  }

  return {
    flightLists,
    resultsCount,
    showMoreBtn,
    replaceRows,
    appendRows,
    showHiddenFlightList,
    /** For another day's flights, which nobody has asked for yet. */
    holdBack: () => (isAllShown.value = false),
  }
}
