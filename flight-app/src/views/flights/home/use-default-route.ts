import { findNearestCity } from '@flight/components/flights/flightCity/nearest-city'
import { usePage } from '@flight/mixins'
import { defaultRoute, keepCitiesApart, type EditedSearch } from './edited-search'
import { useTimer } from '@toolkit/timers'

const LANGUAGE_DELAY = 300

/** The route before the user has chosen one: from the nearest large city, or else Beijing, to Singapore. */
export function useDefaultRoute(search: EditedSearch) {
  const { lang } = usePage()
  const startTimer = useTimer().start
  const firstLeg = () => search.segments[0]

  const setDefaultRoute = () => Object.assign(firstLeg(), defaultRoute(lang.value))

  /** The host may tell its language only later; the cities that are still ours then change their names. */
  function startRoute() {
    setDefaultRoute()
    const { depCity, arrCity } = firstLeg()
    startTimer(LANGUAGE_DELAY, () => {
      const named = defaultRoute(lang.value)
      if (firstLeg().arrCity === arrCity) firstLeg().arrCity = named.arrCity
      if (firstLeg().depCity !== depCity) return
      firstLeg().depCity = named.depCity
      void departFromHere()
    })
  }

  /** In a new language the cities chosen so far have the wrong names. */
  function resetRoute() {
    setDefaultRoute()
    const [{ arrCity }, second, third] = search.segments
    Object.assign(second, { depCity: arrCity, arrCity: '' })
    Object.assign(third, { depCity: '', arrCity: '' })
    void departFromHere()
  }

  /** A position can take its time. What the user has chosen by then stays. */
  async function departFromHere() {
    const { depCity, arrCity } = firstLeg()
    const here = await findNearestCity(lang.value)
    const leg = firstLeg()
    const isChosenArrival = leg.arrCity !== arrCity && leg.arrCity.c === here?.c
    if (!here || leg.depCity !== depCity || isChosenArrival) return
    leg.depCity = here
    keepCitiesApart(search, lang.value)
  }

  return { startRoute, resetRoute }
}
