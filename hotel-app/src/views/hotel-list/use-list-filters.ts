/*
 * Carries the user's choices from the price panel, the filter sheet and the map into the shared
 * request, and starts the search that uses them. A choice lives twice, as a mark on an option and
 * as a field of queryConfig, and the two have to change together. The fields are written before
 * the search starts, because it reads them from there. getXSell and facilityClearJudge only
 * prepare the request; the search is left to their caller.
 */
import type { MapArea } from '@engine/views/hotel-map-records'
import {
  brandValue,
  isChosen,
  mark,
  starValue,
  themeValue,
  unmark,
  type Conditions,
  type FilterChoice,
  type Marked,
  type PriceChoice,
} from '@hotel/components/list-filter/options'
import { hotelData, type QueryConfig, type SearchForm } from '@hotel/services/hotel-data'
import { isBrandKeyword, isNamedBy, isPlaceKeyword, keywordName } from '@hotel/utils/keywords'
import { unescaped } from '@toolkit/addresses'
import { computed } from 'vue'
import { setKeyword } from './list-form'
import type { HotelSearch } from './use-hotel-search'
import type { ListOptions } from './use-list-options'

/** Tells whether any mark differs. */
function takeMarks(options: Marked[], copies: Marked[]) {
  // Options and copies are paired by index, so the copies must keep the order of the options. An
  // option without a copy is left as it is.
  const differing = options.filter(
    (option, index) => copies[index] && isChosen(option) !== isChosen(copies[index]),
  )
  differing.forEach((option) => mark(option, !isChosen(option)))
  return differing.length > 0
}

/** Price, stars, the filter sheet's conditions and the map's area, on their way into the request. */
export function useListFilters(
  formData: SearchForm,
  queryConfig: QueryConfig,
  options: ListOptions['options'],
  search: HotelSearch,
) {
  // These point into the reactive request, so they are changed in place; assigning a new object to
  // queryConfig.filter would leave this one behind.
  const { filter, limiter, geo } = queryConfig

  const filterChoose = computed(() => {
    const { keyword } = formData.poiData
    const isNamed = (entry: Parameters<typeof isNamedBy>[1]) => isNamedBy(keyword, entry)
    // A place keyword counts as a distance choice only if the offered places contain it.
    const hasPlace = isPlaceKeyword(keyword) && Object.values(options.POIData).flat().some(isNamed)
    return {
      distance: hasPlace || geo.distance !== '',
      price: Boolean(filter.price || filter.star),
      filter:
        options.brandData.some(isChosen) ||
        limiter.xsell ||
        limiter.bookable ||
        Boolean(filter.label || filter.score || filter.brand),
    }
  })

  const conditions = computed<Conditions>(() => {
    const {
      starData,
      otherService: bookable,
      interval,
      scoreData,
      themeData,
      flightPrice: flightData,
      brandData,
    } = options
    const lists = { starData, bookable, interval, scoreData, themeData, flightData, brandData }
    return { keyword: queryConfig.keyword, priceDetail: filter.price, ...lists }
  })

  function priceData({ star, price }: PriceChoice) {
    if (price === filter.price && star === filter.star) return
    // A changed price alone searches again without showing the number of hotels; a changed star
    // rating shows it.
    const showsCount = star !== filter.star
    Object.assign(filter, { price, star })
    search.filterFindHotel({ showsCount })
  }

  function filterData({ score, flight, brand, theme, service }: FilterChoice) {
    const { keyword } = formData.poiData
    // Nobody can untick a brand that the sheet doesn't offer.
    const isBrandOffered = options.brandData.some((entry) => isNamedBy(keyword, entry))
    // With a brand as keyword, choosing another brand drops the keyword. An empty choice drops it
    // only if the sheet offers that brand, since only then can the user have unticked it.
    const dropsKeyword =
      isBrandKeyword(keyword) && unescaped(brand) !== keywordName(keyword) && (isBrandOffered || brand !== '')
    // The flight price is missing here on purpose: switching it alone still searches, but without
    // the count.
    const showsCount =
      dropsKeyword ||
      theme !== filter.label ||
      service !== limiter.bookable ||
      score !== filter.score ||
      brand !== filter.brand
    if (!showsCount && flight === limiter.xsell) return

    Object.assign(filter, { score, brand, label: theme })
    Object.assign(limiter, { xsell: flight, bookable: service })
    if (dropsKeyword) {
      // Cleared before the history is written, so that the stored search no longer has the brand.
      // The request has its own copy of the keyword, which is emptied below.
      setKeyword(formData)
      hotelData.addHotelHistory(formData)
      Object.assign(queryConfig, { keyword: '', searchType: 'all' })
    }
    search.filterFindHotel({ showsCount })
  }

  function changeBookableChoice() {
    // Works as a switch: if a service is chosen, the limit goes off, otherwise on.
    limiter.bookable = !options.otherService.some(isChosen)
    mark(options.otherService[0]!, limiter.bookable)
    search.filterFindHotel({ showsCount: false })
  }

  function getRegion(area: MapArea) {
    // The area comes in one of two shapes; both are reduced to four edges, from which the request
    // gets its north-west and south-east corners.
    const [north, east, south, west] =
      'northEast' in area
        ? [area.northEast.lat, area.northEast.lng, area.southWest.lat, area.southWest.lng]
        : [area.latNorthEast, area.lngNorthEast, area.latSouthWest, area.lngSouthWest]
    search.loadMethod()
    Object.assign(geo, { topLeft: { lat: north, lon: west }, bottomRight: { lat: south, lon: east } })
    // The reload clears the area again unless the map is shown, so this relies on the map being
    // open.
    search.reloadHotelData('noresult', { keepsMap: true })
  }

  /** A search that comes from a flight asks for the prices of flight customers. The host's flag acts once. */
  async function getXSell() {
    function switchOn() {
      limiter.xsell = true
      mark(options.flightPrice[0]!, true)
    }
    if (formData.xSell) switchOn()
    // Either source is enough. As this waits for the stored flag, a search started before it has
    // finished may miss the flight prices.
    if ((await hotelData.getFormDataFilter()).xSell) switchOn()
    hotelData.setFormDataFilter({ xSell: false })
  }

  /** Clears what the failure panel's copies no longer hold, but for the keyword. */
  function facilityClearJudge(kept: Conditions) {
    if (takeMarks(options.interval, kept.interval)) geo.distance = ''
    if (takeMarks(options.flightPrice, kept.flightData)) limiter.xsell = false
    if (takeMarks(options.otherService, kept.bookable)) limiter.bookable = false
    if (takeMarks(options.scoreData, kept.scoreData)) filter.score = ''
    // Several stars can be marked, so the value is built anew from the marks that remain; brands
    // and themes work alike.
    if (takeMarks(options.starData, kept.starData)) filter.star = starValue(options.starData)
    if (takeMarks(options.brandData, kept.brandData)) filter.brand = brandValue(options.brandData)
    if (takeMarks(options.themeData, kept.themeData)) filter.label = themeValue(options.themeData)
    // The price is compared as a value, not by marks, and is cleared as a whole when the copy
    // differs.
    if (kept.priceDetail === filter.price) return
    filter.price = ''
    unmark(options.priceNum)
  }

  return {
    filterChoose,
    conditions,
    priceData,
    filterData,
    changeBookableChoice,
    getRegion,
    getXSell,
    facilityClearJudge,
  }
}
