/*
 * Gathers three lists of cities from separate sources and shows the part that belongs to the
 * chosen tab. The histories are read at setup, while the search for the nearest city and the
 * delayed request for the hot ones start on mounting. Each source fills its own state, so a slow
 * or failing one does not hold up the others. Switching the tab only filters again and loads
 * nothing.
 */
import { findNearestCity } from '@flight/components/flights/flightCity/nearest-city'
import { usePage } from '@flight/mixins'
import type { City } from '@flight/services/flight/records'
import { getHotCitys } from '@flight/services/flight/services'
import { isCity } from '@flight/services/flight/shapes'
import { getCityHistory, parseStored } from '@flight/services/localstorage'
import { checkValue } from '@flight/utils/check-value'
import { soundEntries } from '@toolkit/shapes'
import { useTimer } from '@toolkit/timers'
import { computed, onMounted, reactive, shallowRef, type Ref } from 'vue'

const HOT_CITIES_SHOWN = 15
/** By then the host has told its language. */
const REQUEST_DELAY = 200

/**
 * A history that cannot be read as a list of cities, because nothing is stored, counts as empty.
 */
const storedHistory = async (isInternational: boolean) =>
  parseStored(await getCityHistory(isInternational)) ?? []

/** The cities that one tap can choose: where the phone is, what was chosen lately and what many choose. */
export function useCityOffers(isInternational: Ref<boolean>) {
  const { lang } = usePage()
  const allHotCities = shallowRef<City[]>([])
  const nearestCity = shallowRef<City>()
  const histories = reactive<{ international: City[]; mainland: City[] }>({ international: [], mainland: [] })

  const isOnTab = (city: City) => Boolean(city.i) === isInternational.value

  // Filtered before it is cut: the other way round, cities of the other tab would use up some of
  // the 15 places.
  const hotCities = computed(() => allHotCities.value.filter(isOnTab).slice(0, HOT_CITIES_SHOWN))
  const locatedCity = computed(() =>
    nearestCity.value && isOnTab(nearestCity.value) ? nearestCity.value : undefined,
  )
  // Leaves out entries without a name in `d`, and the nearest city, which has its own place.
  const recentCities = computed(() =>
    histories[isInternational.value ? 'international' : 'mainland'].filter(
      (city) => city.d && city.c !== nearestCity.value?.c,
    ),
  )

  async function loadHotCities() {
    try {
      // The language is read only now, after the delay, and not at setup.
      const { result } = await getHotCitys({ lang: lang.value, timestamp: checkValue() })
      allHotCities.value = soundEntries(result?.hot, isCity)
    } catch (failure) {
      console.log('hot cities', failure)
    }
  }

  storedHistory(true).then((cities) => (histories.international = cities))
  storedHistory(false).then((cities) => (histories.mainland = cities))

  const request = useTimer()
  onMounted(() => {
    findNearestCity(lang).then((city) => (nearestCity.value = city))
    request.start(REQUEST_DELAY, loadHotCities)
  })

  return { locatedCity, recentCities, hotCities }
}
