/*
 * Turns typed text into a list of cities that grows by pages. A change of the text starts a timer,
 * the timer starts a search, and `phase` tells how the newest search went. `hits` holds the whole
 * answer, of which `shownHits` gives the first part.
 */
import { usePage } from '@flight/mixins'
import type { City } from '@flight/services/flight/records'
import { getHotFlights } from '@flight/services/flight/services'
import { isCity } from '@flight/services/flight/shapes'
import { useNewest } from '@toolkit/newest'
import { soundEntries } from '@toolkit/shapes'
import { useTimer } from '@toolkit/timers'
import { computed, ref, shallowRef, watch, type Ref } from 'vue'

const TYPING_PAUSE = 400
const PAGE_SIZE = 20

type Phase = 'idle' | 'searching' | 'found' | 'nothing'

/** Searches for what is typed, once the typing pauses. The hits stay until the next search answers. */
export function useCitySearch(text: Ref<string>) {
  const { lang } = usePage()
  const phase = ref<Phase>('idle')
  const hits = shallowRef<City[]>([])
  const shownCount = ref(PAGE_SIZE)
  /** Whether the newest run found a text to search for. */
  const hasText = ref(false)
  const shownHits = computed(() => hits.value.slice(0, shownCount.value))
  const searches = useNewest()
  const typing = useTimer()

  async function findCities() {
    try {
      const { result } = await getHotFlights(text.value, lang.value, Date.now())
      return soundEntries(result, isCity)
    } catch {
      // A failed request looks like an empty answer, so it ends in 'nothing'.
      return []
    }
  }

  async function search() {
    hasText.value = text.value !== ''
    // Emptied text leaves `phase` and the hits as they were; only `hasText` tells of it.
    if (!hasText.value) return
    const isNewest = searches.begin()
    phase.value = 'searching'
    const cities = await findCities()
    // A slow answer to an older text must not replace that of a newer one.
    if (!isNewest()) return
    phase.value = cities.length ? 'found' : 'nothing'
    if (!cities.length) return
    hits.value = cities
    shownCount.value = PAGE_SIZE
  }

  function showMore() {
    // With 45 hits the count goes 20, 40, 60 and then stops; the slice ends at 45 by itself.
    if (shownCount.value < hits.value.length) shownCount.value += PAGE_SIZE
  }

  watch(text, () => typing.start(TYPING_PAUSE, search))

  return { phase, shownHits, showMore, hasText }
}
