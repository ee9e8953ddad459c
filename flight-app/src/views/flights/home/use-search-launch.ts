import { hostModule } from '@engine/host-module'
import { usePage } from '@flight/mixins'
import type { Banner } from '@flight/services/flight/records'
import { getHotFlights } from '@flight/services/flight/services'
import GrowingIOService from '@flight/services/growingIO/service'
import {
  getTimelineMode,
  holdsSearchCondition,
  parseStored,
  setSearchCondition,
  type PassengerCounts,
  type SearchCondition,
} from '@flight/services/localstorage'
import TalkingDataService from '@flight/services/talkingData/service'
import UmengService from '@flight/services/umeng/service'
import { removeCabinType, removeIndex } from '@flight/services/webLocalstorage/flightsIndex'
import { askHost } from '@toolkit/ask-host'
import { useToast } from '@toolkit/toast'
import type { WayOut } from '@toolkit/way-out'
import type { Ref } from 'vue'
import { isComplete, shownLegs, tripTypes, type EditedSearch } from './edited-search'
import { searchCondition } from './search-condition'
import { leavePast, takeAdvert } from './taken-searches'

const TOAST_MILLISECONDS = 1500

/** Why a search does not start, by the position of the leg that is not complete. */
const incompleteTips = ['', 'second_step_tip', 'third_step_tip']

const NO_ROOM = {
  ZH: '存储空间不足，无法开始搜索',
  EN: 'The storage is full, so the search can’t start',
}

/** The results then take the search from the phone's storage. */
const FROM_HOME = { from: 'scriptFlightsIndex' }

async function askCurrency() {
  if (!hostModule('nativeModule').getCurrency) return undefined
  return (await askHost('nativeModule', 'getCurrency'))?.currency || 'CNY'
}

/** The ways to the results: the search button and the banners that advertise a route. */
export function useSearchLaunch(
  search: EditedSearch,
  passengers: Readonly<Ref<PassengerCounts>>,
  leave: WayOut,
) {
  const { isWeb, lang, openWebView, router, routerPage, t, validNetwork } = usePage()
  const timelineMode = getTimelineMode()
  const { toast, showToast } = useToast(TOAST_MILLISECONDS)

  const goToTimeLine = () =>
    leave(async () => {
      if (!(await validNetwork(true))) return false
      if (!isWeb) {
        const currency = await askCurrency()
        if (!currency) return false
        search.currency = currency
      }
      if (!isReady()) return false
      const condition = await storeSearch()
      if (!condition) return false
      report(condition)
      const isCombined = condition.tripType === 'RT' && parseStored(await timelineMode) === 'timelineC'
      router.push({ page: isCombined ? routerPage.timelineC : routerPage.timelineStepOne, query: FROM_HOME })
      return true
    })

  function isReady() {
    const incomplete = shownLegs(search).findIndex((leg) => !isComplete(leg))
    if (incomplete < 0) return true
    if (incomplete > 0) showToast(t(incompleteTips[incomplete]))
    return false
  }

  /** The home then shows the trip as it was launched, be it another kind than the one entered. */
  async function storeSearch() {
    leavePast(search)
    const launch = { lang: lang.value, timestamp: Date.now(), passengers: passengers.value }
    const condition = searchCondition(search, launch)
    setSearchCondition(condition)
    // The results would be those of the search before.
    if (!(await holdsSearchCondition(condition)))
      return void showToast(lang.value === 'ZH' ? NO_ROOM.ZH : NO_ROOM.EN)
    // From here on the search itself says which trip and which cabin it is for.
    if (isWeb) {
      removeIndex()
      removeCabinType()
    }
    search.index = tripTypes.indexOf(condition.tripType)
    search.returnDate = condition.returnDate
    return condition
  }

  function report({ tripType, adultCount = 0, childCount = 0, infantCount = 0 }: SearchCondition) {
    GrowingIOService.mobEventClick('flight_search_botton')
    const travellers = adultCount + childCount + infantCount
    GrowingIOService.mobEventMapClick('passengers_search', 'passengersCount', travellers)
    UmengService.mobEventClick(tripType === 'OW' ? 'search1_btn' : 'search2_btn')
    TalkingDataService.onFlightEvent('findFlights')
  }

  async function toFlightResult({ jumpType, link, name = '', reDirect }: Banner) {
    if (!(await validNetwork(true))) return
    if (jumpType === 'search' && reDirect) return searchAdvertised(reDirect)
    if (jumpType !== 'link' || !link) return
    await leave(() => {
      openWebView(link, name, true)
      return true
    })
  }

  /** The cities can take their time. Whoever has gone elsewhere by then stays there. */
  async function searchAdvertised(advert: NonNullable<Banner['reDirect']>) {
    const find = async (code: string) => (await getHotFlights(code, lang.value, Date.now())).result?.[0]
    const cities = [advert.departureCode, advert.returnCode].map(find)
    const [depCity, arrCity] = await Promise.all(cities).catch(() => [])
    if (!depCity || !arrCity) return
    await leave(async () => {
      takeAdvert(search, advert, depCity, arrCity)
      if (!(await storeSearch())) return false
      router.push({ page: routerPage.timelineStepOne, query: FROM_HOME })
      return true
    })
  }

  return { toast, goToTimeLine, toFlightResult }
}
