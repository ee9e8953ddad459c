/*
 * Holds the reactive state of the hotel list and runs the searches that fill it. The first load,
 * reloads, condition searches and further pages share one set of polling cycles; their accepted
 * and failed callbacks write the outcome into the list and pass it to the map. Requests are built
 * from queryConfig, so its page and area must be set before a cycle starts. A reload doesn't hide
 * the old list by itself: callers that want the waiting panel call loadMethod first, whereas
 * filterFindHotel does so on its own.
 */
import { hostModule } from '@engine/host-module'
import type { FailType } from '@hotel/components/hotel-list/failures'
import { SORTS } from '@hotel/components/list-filter/options'
import {
  hotelData,
  type HotelList,
  type ListedHotel,
  type ListFailure,
  type QueryConfig,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { toastFailure } from '@hotel/utils/failure-toast'
import { plainCopy } from '@toolkit/plain-copy'
import { useTimer } from '@toolkit/timers'
import { shallowReactive, shallowReadonly } from 'vue'
import { clearGeo, firstFrom, PAGE_SIZE, pageAt } from './query-config'
import type { MapRecordKeeper } from './use-map-record'
import { askForHotels, usePollingCycles } from './use-polling-cycles'

/**
 * A page of ten or fewer hotels ends paging, except in the first load, where ten still count as
 * enough.
 */
const SHORT_PAGE = 10
const COUNT_TIME = 3000
const RETRY_PAUSE = 1000
const CITY_PATIENCE = 18_000

/**
 * What a search needs from the screen around it. Whether the map is shown decides if a reload
 * keeps the searched area and if a time-out needs a toast.
 */
export interface SearchSurroundings {
  map: Pick<MapRecordKeeper, 'mapCenter' | 'toMapCenter' | 'changeHotels' | 'clear'>
  isMapShown(): boolean
  /** The loading panel is about to show. */
  waitBegins(): void
  /** The user has changed the search. */
  searchChanged(): void
}

/** The list of one search: its first page in three kinds of polling cycle, and the pages that follow. */
export function useHotelSearch(formData: SearchForm, queryConfig: QueryConfig, around: SearchSurroundings) {
  // Shallow: only replacing a field is noticed. A change inside hotelResult would not redraw the
  // list, so changes to its hotels build a new object.
  const list = shallowReactive({
    hotelResult: undefined as HotelList | undefined,
    /** The same search without its keyword, for the failure panel. */
    recommendData: undefined as HotelList | undefined,
    pagOver: false,
    /** The first search, or a retry. */
    isLoading: true,
    /** Any later search. */
    loadingGif: false,
    isTimeOut: false,
    failtype: '' as FailType | '',
    nullHotel: true,
    openFilter: true,
    showHotelNumbers: false,
  })
  const cycles = usePollingCycles(queryConfig, getDataStatistics)
  const countTimer = useTimer()
  const pause = useTimer()
  /** Where the last page of the list begins. A page that is still on its way doesn't count. */
  let pag = firstFrom()
  // Kept so that the list can be cut back to its first page after others were added.
  let firstPage = { length: 0, isLast: false }
  let isPaging = false

  // Without a list, shown is undefined and its spread adds nothing, so the record then describes
  // the search alone.
  function getDataStatistics() {
    const shown = list.hotelResult && {
      data: list.hotelResult.data.map(({ hotelID, refPrice, otaCode }) => ({
        hotelID,
        refPrice,
        supplier: otaCode,
      })),
      code: list.hotelResult.code,
    }
    void hotelData.dataStatistics({ ...plainCopy(queryConfig), ...shown, topic: 'hotel-list' })
  }

  function showHotelNums() {
    list.showHotelNumbers = true
    countTimer.start(COUNT_TIME, () => (list.showHotelNumbers = false))
  }

  // Begins paging anew: 20 hotels out of 100 leave it open, while 20 out of 20, or a short page,
  // end it at once.
  function showFirstPage(hotelResult: HotelList, isShort = hotelResult.data.length <= SHORT_PAGE) {
    pag = firstFrom()
    firstPage = { length: hotelResult.data.length, isLast: isShort || hotelResult.total <= PAGE_SIZE }
    Object.assign(list, { hotelResult, pagOver: firstPage.isLast, nullHotel: false, openFilter: true })
    Object.assign(list, { isLoading: false, loadingGif: false, isTimeOut: false })
    around.map.mapCenter(hotelResult.data)
  }

  /** Only one face of the panel tells of a time-out. The others, the map and the list's end say that there are no hotels. */
  function tellOfTimeOut(failure: ListFailure) {
    const isTold = list.failtype === 'timeout' && !list.hotelResult && !around.isMapShown()
    if (failure === 'timeout' && !isTold) toastFailure()
  }

  function showFailure(failtype: FailType, failure: ListFailure, openFilter = list.openFilter) {
    // The fields are set before tellOfTimeOut reads failtype. With the old value, a time-out that
    // the panel does show would bring up a toast as well.
    Object.assign(list, { failtype, openFilter, isTimeOut: true, isLoading: false, loadingGif: false })
    tellOfTimeOut(failure)
  }

  // Has to run before a cycle starts, or a reload would ask for the page that loadingMore
  // requested last.
  function backToFirstRequest() {
    isPaging = false
    queryConfig.pag = pageAt(firstFrom())
  }

  /** Answers with the reason when there are none. */
  function askForRecommendations(xsell = queryConfig.limiter.xsell): Promise<ListFailure | undefined> {
    // A copy, so that leaving out the flight prices here doesn't switch them off in the search
    // itself.
    const limiter = { ...queryConfig.limiter, xsell }
    // Success resolves to undefined and failure to its reason. The promise doesn't reject on a
    // failed request, so a caller may ignore it.
    return askForHotels({
      ...queryConfig,
      keyword: '',
      searchType: 'all',
      sort: SORTS.recommendation,
      limiter,
    }).then(
      (answer) => void (list.recommendData = answer),
      (failure: ListFailure) => failure,
    )
  }

  // Without a keyword the found hotels already are the recommendations, which saves a request.
  function keepRecommendations(answer: HotelList) {
    if (queryConfig.keyword) void askForRecommendations()
    else list.recommendData = answer
  }

  async function failFirstLoad(failure: ListFailure, isOpen: () => boolean) {
    umengService.mobEventMapClick(umengKey.APP_Hotel_list_view, 'isnull', true)
    umengService.mobEventClick(umengKey.hotel_list_null_ipm)
    around.map.toMapCenter()
    list.nullHotel = true
    // Recommendations are asked for only when leaving out the keyword or the flight prices can
    // change the result, and not after a time-out. Otherwise the panel shows at once with the
    // sheets locked.
    const { keyword, limiter } = queryConfig
    if (failure === 'timeout' || !(limiter.xsell || keyword))
      return showFailure(formData.xSell ? 'noFilter' : failure, failure, false)

    const failureOfOthers = await askForRecommendations(false)
    // Another search may have begun during the wait, and this old failure would overwrite its
    // state.
    if (!isOpen()) return
    if (failureOfOthers) showFailure(failureOfOthers, failureOfOthers, false)
    else showFailure('noFilter', failure, true)
  }

  function findHotelData() {
    hostModule('nativeModule').onHotelEvent?.('findHotel')
    cycles.start({
      reportsFrom: 3,
      acceptsEarlyOnce: true,
      accepted(answer) {
        // Looked at before showFirstPage resets isLoading, so the count appears only when the
        // answer ends a wait.
        if (list.isLoading) showHotelNums()
        // Strictly fewer than ten, unlike the default of showFirstPage: exactly ten hotels leave
        // paging open here.
        showFirstPage(answer, answer.data.length < SHORT_PAGE)
        keepRecommendations(answer)
      },
      failed: failFirstLoad,
    })
  }

  /** The first search waits for its city. One that the user has begun in the meantime takes its place. */
  async function beginWith(city: Promise<boolean>) {
    // Taken before the wait, so that a search begun while the city is on its way can be noticed
    // afterwards.
    const isStillFirst = cycles.join()
    const isKnown = await city
    if (!isStillFirst()) return
    if (isKnown) findHotelData()
    else pause.start(CITY_PATIENCE, () => isStillFirst() && showFailure('timeout', 'timeout', false))
  }

  /** Hides the list; one of the two reloads follows. */
  function loadMethod() {
    // Ends the running cycle and a planned retry, either of which could otherwise fill the list
    // that is being hidden.
    cycles.drop()
    pause.stop()
    around.waitBegins()
    Object.assign(list, { hotelResult: undefined, pagOver: false, failtype: '' })
    Object.assign(list, { isLoading: false, loadingGif: true, isTimeOut: false })
  }

  function prepareReload() {
    backToFirstRequest()
    // While the map is shown, the area in the request is the one the user searches, so it stays.
    if (!around.isMapShown()) clearGeo(queryConfig)
    around.map.clear()
    around.searchChanged()
  }

  // The panel shows the caller's failtype; the real failure only decides about a toast. With
  // keepsMap a failure leaves the map where the user has moved it.
  function reloadHotelData(failtype: FailType, { keepsMap = false, memberId = '' } = {}) {
    prepareReload()
    cycles.start({
      reportsFrom: 3,
      stopsThen: true,
      memberId,
      accepted(answer) {
        // loadingGif is set only after loadMethod, so a reload behind a visible list or after a
        // retry shows no count.
        if (list.loadingGif) showHotelNums()
        showFirstPage(answer)
        if (!list.recommendData) keepRecommendations(answer)
      },
      failed(failure) {
        showFailure(failtype, failure)
        if (!keepsMap) around.map.toMapCenter()
      },
    })
  }

  function umengApp() {
    const { checkInDate: checkin, checkOutDate: checkout, poiData } = formData
    const view = {
      checkin,
      checkout,
      keyword: poiData.keyword,
      position: undefined,
      filter: { ...queryConfig.filter },
    }
    for (const [name, value] of Object.entries(view))
      umengService.mobEventMapClick(umengKey.APP_Hotel_list_view, name, value)
  }

  function filterFindHotel({ showsCount = true } = {}) {
    loadMethod()
    prepareReload()
    umengApp()
    cycles.start({
      reportsFrom: 3,
      accepted(answer) {
        if (list.loadingGif && showsCount) showHotelNums()
        showFirstPage(answer)
      },
      failed: (failure) => showFailure('noFilter', failure),
    })
  }

  // Shows the waiting panel first and reloads a second later. Dropping the cycles keeps an older
  // search from answering in that pause.
  function retry(failtype: FailType) {
    cycles.drop()
    Object.assign(list, { isTimeOut: false, isLoading: true })
    around.waitBegins()
    pause.start(RETRY_PAUSE, () => reloadHotelData(failtype))
  }

  /** Tells where the page begins that it asks for. Asking anew for one that is on its way would only delay it. */
  function loadingMore() {
    const before = list.hotelResult
    if (!before || cycles.isWaiting()) return undefined
    const from = pag + PAGE_SIZE
    // Hotels can move between pages while the user scrolls; those already listed are left out of
    // the new page.
    const listed = new Set(before.data.map(({ hotelID }) => hotelID))
    queryConfig.pag = pageAt(from)
    isPaging = true
    cycles.start({
      reportsFrom: 4,
      stopsThen: true,
      accepted({ data }) {
        pag = from
        // Taken from the current list, not from before, so that prices refreshed during the wait
        // survive. The cut to the old length lets a second answer for the same page replace the
        // first instead of being added to it.
        const earlier = list.hotelResult!.data.slice(0, before.data.length)
        list.hotelResult = {
          ...before,
          data: [...earlier, ...data.filter(({ hotelID }) => !listed.has(hotelID))],
        }
        // With 100 hotels in total the page from 80 is the last, since 80 + 20 reaches 100. The
        // short-page test counts the answer before repeated hotels are taken out.
        list.pagOver = from + PAGE_SIZE >= before.total || data.length <= SHORT_PAGE
      },
      failed(failure) {
        // After 'noresult' paging stays open, and as pag hasn't moved, the next pull asks for the
        // same page.
        list.pagOver = failure !== 'noresult'
        tellOfTimeOut(failure)
      },
    })
    return from
  }

  /** The map knows no further pages. */
  function keepFirstPage() {
    if (!isPaging || !list.hotelResult) return
    // A page still on its way would otherwise be added to the shortened list.
    cycles.drop()
    backToFirstRequest()
    pag = firstFrom()
    list.hotelResult = { ...list.hotelResult, data: list.hotelResult.data.slice(0, firstPage.length) }
    list.pagOver = firstPage.isLast
  }

  // The change goes to the list and to the map's own hotels, so that both show the same prices.
  function changeHotels(change: (hotel: ListedHotel) => ListedHotel) {
    if (list.hotelResult) list.hotelResult = { ...list.hotelResult, data: list.hotelResult.data.map(change) }
    around.map.changeHotels(change)
  }

  /** A search that has nothing to show yet goes on, or the user would come back to an endless wait. */
  function clearPollingTimeout(sendsStatistics = false) {
    if (sendsStatistics) getDataStatistics()
    if (list.hotelResult) cycles.stop()
  }

  return {
    list: shallowReadonly(list),
    beginWith,
    loadMethod,
    reloadHotelData,
    filterFindHotel,
    retry,
    loadingMore,
    keepFirstPage,
    changeHotels,
    clearPollingTimeout,
  }
}

export type HotelSearch = ReturnType<typeof useHotelSearch>
