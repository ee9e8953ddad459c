/*
 * Changes the keyword of the list, and the radius around it, from the clear button, the distance
 * sheet, a hot zone or the keyword screen. Each way updates the form, the request and the marks on
 * the options together, stores the search in the history and then starts a new one through the
 * shared search object. dropKeyword alone stops before the history and the search.
 */
import { RADII, unmark, type PlaceChoice, type Zone } from '@hotel/components/list-filter/options'
import { hotelData, type KeywordRecord, type QueryConfig, type SearchForm } from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { isBrandKeyword, isPlaceKeyword, keywordQualifier, withKeyword } from '@hotel/utils/keywords'
import { useTimer } from '@toolkit/timers'
import { pointOf, setKeyword } from './list-form'
import { clearGeo } from './query-config'
import type { HotelSearch } from './use-hotel-search'
import type { ListOptions } from './use-list-options'

const RETURN_PAUSE = 300

interface Neighbours {
  search: HotelSearch
  offered: ListOptions
  rateJudge(): void
  /** A price, a star or a condition of the filter sheet is set. */
  hasFilters(): boolean
}

/** The ways in which the keyword of the list and the radius around it change. */
export function useListKeyword(formData: SearchForm, queryConfig: QueryConfig, neighbours: Neighbours) {
  const { search, offered, rateJudge, hasFilters } = neighbours
  const { options } = offered
  const returnPause = useTimer()

  /** A brand that came as a keyword goes with it. */
  function clearBar() {
    // Looks at the current keyword, so it has to run before a new one is put in its place.
    if (!isBrandKeyword(formData.poiData.keyword)) return
    queryConfig.filter.brand = ''
    unmark(options.brandData)
  }

  function clearRadius() {
    queryConfig.geo.distance = ''
    unmark(options.interval)
  }

  // Called without a record, it empties the keyword.
  function adoptKeyword(record?: KeywordRecord) {
    setKeyword(formData, record)
    queryConfig.keyword = formData.poiData.keyword
    clearGeo(queryConfig)
    offered.setPOIFilter()
  }

  function setPoiHistory() {
    const { keyword, coordinate } = formData.poiData
    formData.poiHistory = withKeyword(formData.poiHistory, coordinate ? { keyword, coordinate } : { keyword })
  }

  function dropKeyword() {
    clearBar()
    clearRadius()
    adoptKeyword()
    offered.clearHot()
  }

  function deletePOI() {
    if (search.list.isLoading) return
    umengService.mobEventClick(umengKey.hotel_list_keywd_clear_click)
    dropKeyword()
    hotelData.addHotelHistory(formData)
    rateJudge()
    search.loadMethod()
    // The reason passed on is what the panel shows if the reload fails: set filters come first,
    // then the keyword if there are recommendations to show instead.
    if (hasFilters()) search.reloadHotelData('noFilter')
    else search.reloadHotelData(search.list.recommendData ? 'noKeyword' : 'noroom')
  }

  function searchAnew() {
    hotelData.addHotelHistory(formData)
    rateJudge()
    search.filterFindHotel()
  }

  function distanceData({ POI, distance, coordinate }: PlaceChoice) {
    const { keyword } = formData.poiData
    const radius = RADII[distance] ?? ''
    // An empty POI counts as a change only if the keyword has a qualifier. With the same place and
    // the same radius nothing is searched.
    const isOtherPlace = POI ? POI !== keyword : keywordQualifier(keyword) !== ''
    if (!isOtherPlace && radius === queryConfig.geo.distance) return

    if (keywordQualifier(POI) !== keywordQualifier(keyword)) offered.clearHot()
    if (POI) {
      clearBar()
      adoptKeyword({ keyword: POI, coordinate: pointOf(coordinate) ?? '' })
      setPoiHistory()
    } else if (isPlaceKeyword(keyword)) adoptKeyword()
    queryConfig.geo.distance = radius
    searchAnew()
  }

  function findHotData(zone: Zone | '') {
    // No zone, or one without a latitude, means that the zone was unticked or can't be used, and
    // the keyword is deleted.
    if (!zone || !zone.lat) return deletePOI()
    // Name 'A' and qname 'B' without a type give 'A::B::zone'.
    const keyword = `${zone.name ?? ''}::${zone.qname ?? ''}::${zone.type ?? 'zone'}`
    adoptKeyword({ keyword, coordinate: pointOf({ lat: zone.lat, lng: zone.lon }) ?? '' })
    clearRadius()
    setPoiHistory()
    searchAnew()
  }

  /** What the keyword screen has stored. */
  function takeKeyword(record: KeywordRecord) {
    if (record.keyword === formData.poiData.keyword) return
    clearBar()
    clearRadius()
    if (isPlaceKeyword(record.keyword) || !record.keyword) clearGeo(queryConfig)
    if (isBrandKeyword(record.keyword)) queryConfig.filter.brand = ''
    formData.poiData = record
    queryConfig.keyword = record.keyword
    // The marks follow the new keyword, so they are set after it is in the form.
    offered.markZone(keywordQualifier(record.keyword))
    offered.markBrand()
    offered.setPOIFilter()
    hotelData.addHotelHistory(formData)
    rateJudge()
    search.loadMethod()
    // The list is hidden at once, but the request waits 300 ms.
    returnPause.start(RETURN_PAUSE, () => search.reloadHotelData('noFilter'))
  }

  return { dropKeyword, deletePOI, distanceData, findHotData, takeKeyword }
}
