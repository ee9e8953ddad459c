import { computed, readonly, ref, shallowRef } from 'vue'

export interface Listed {
  id: string
}

export interface Page<Row> {
  flightList: Row[]
  hiddenFlightList: Row[]
  /** On all pages, held back or not. */
  totalCount: number
}

/** A flight without news stays the same record, so that its row need not be drawn again. */
function keepKnown<Row extends Listed>(flights: readonly Row[], known: readonly Row[]) {
  const byId = new Map(known.map((flight) => [flight.id, flight]))
  return flights.map((flight) => {
    const old = byId.get(flight.id)
    return old && JSON.stringify(old) === JSON.stringify(flight) ? old : flight
  })
}

/** The rows of the list. The poorer flights of the first leg stay back until someone asks for them. */
export function useRows<Row extends Listed>() {
  const flightLists = shallowRef<readonly Row[]>([])
  const resultsCount = ref(0)
  const heldBack = shallowRef<readonly Row[]>([])
  const isAllShown = ref(false)
  const showMoreBtn = computed(() => heldBack.value.length > 0)
  let hasTotalChanged = false

  const shownOf = ({ flightList, hiddenFlightList }: Page<Row>) =>
    isAllShown.value ? [...flightList, ...hiddenFlightList] : flightList
  const heldBackOf = ({ hiddenFlightList }: Page<Row>) => (isAllShown.value ? [] : hiddenFlightList)

  function replaceRows(page: Page<Row>) {
    flightLists.value = keepKnown(shownOf(page), flightLists.value)
    heldBack.value = heldBackOf(page)
    resultsCount.value = Number(page.totalCount) || 0
    hasTotalChanged = false
  }

  /** Results come and prices move while people read, so a further page can repeat a flight. */
  function appendRows(page: Page<Row>) {
    const known = new Set(flightLists.value.map(({ id }) => id))
    const isNew = ({ id }: Row) => !known.has(id)
    const total = Number(page.totalCount) || 0
    flightLists.value = [...flightLists.value, ...shownOf(page).filter(isNew)]
    heldBack.value = [...heldBack.value, ...heldBackOf(page).filter(isNew)]
    hasTotalChanged ||= total !== resultsCount.value
    resultsCount.value = total
  }

  /** Whether some of the first so many results can have moved to a page that was read before. */
  const hasGaps = (count: number) =>
    hasTotalChanged || flightLists.value.length + heldBack.value.length < Math.min(count, resultsCount.value)

  function showHiddenFlightList() {
    isAllShown.value = true
    flightLists.value = [...flightLists.value, ...heldBack.value]
    heldBack.value = []
  }

  return {
    flightLists: computed(() => flightLists.value),
    resultsCount: readonly(resultsCount),
    showMoreBtn,
    replaceRows,
    appendRows,
    hasGaps,
    showHiddenFlightList,
    /** For another day's flights, which nobody has asked for yet. */
    holdBack: () => (isAllShown.value = false),
  }
}
