/*
 * Holds the search, the picked flights, the timeline mode and the currency as one reactive object,
 * and derives the flight times and passenger counts from them. It starts empty and open fills it
 * from storage; until then the searched counts read as one adult. The member id and later changes
 * of the currency come from the host.
 */
import { onHostEvent } from '@engine/page'
import { usePage } from '@flight/mixins'
import {
  getBookedSearch,
  getPickedSteps,
  getTimelineMode,
  parseStored,
  type Step,
} from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { headerData } from '@flight/utils/service/booking-road'
import { askHost } from '@toolkit/ask-host'
import { computed, reactive, ref, shallowRef } from 'vue'
import { timelineModeOf, tripTimes, type Search } from './itinerary'

const WEB_VERSION = '13.0'

export type Trip = ReturnType<typeof useTrip>

/** The search and the flights that were picked from it, as the fare summary has left them. */
export function useTrip() {
  const { env, getQuery, isWeb } = usePage()
  const fromPage = getQuery('fromPage') ?? ''

  const search = shallowRef<Search>({})
  const steps = shallowRef<Step[]>([])
  const timelineMode = ref('')
  const currency = ref('CNY')
  let hostMember = ''

  void askHost('memberModule', 'isLogin').then((login) => (hostMember = login?.guid ?? ''))
  // A change without a code keeps the currency at hand; 'usd' is kept as 'USD'.
  onHostEvent('currencyChange', (change) => (currency.value = change?.code?.toUpperCase() || currency.value))

  return reactive({
    fromPage,
    search,
    steps,
    timelineMode,
    currency,
    times: computed(() => tripTimes(steps.value)),
    isDomestic: computed(() => !!search.value.isDomesticCabinType),
    searchedMix: computed(() => ({
      adultCount: Number(search.value.adultCount) || 1,
      childCount: Number(search.value.childCount) || 0,
      infantCount: Number(search.value.infantCount) || 0,
    })),
    open,
    headers,
  })

  async function open() {
    // With nothing stored the search becomes an empty object, so reading its fields gives
    // undefined and doesn't throw.
    search.value = parseStored(await getBookedSearch()) || {}
    currency.value = search.value.currency || currency.value
    timelineMode.value = timelineModeOf(search.value.tripType, parseStored(await getTimelineMode()), fromPage)
    steps.value = recordsOf(parseStored(await getPickedSteps()))
  }

  /** `Session-Id` is the search's session. The booking's own goes in the bodies, and changes with the supplier. */
  function headers() {
    // Built at each call, so a member id that the host tells late still reaches the next request;
    // until then it is the empty text.
    return headerData(search.value, hostMember, isWeb ? WEB_VERSION : env.appVersion)
  }
}
