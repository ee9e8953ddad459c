/*
 * Keeps the chosen sort and the sorts on offer, and writes the choice into the query. rateJudge
 * resets the sort to suit the keyword without asking for hotels itself, while ratingData handles
 * the sort sheet's answer and filters again at once.
 */
import { SORTS, type SortKey } from '@hotel/components/list-filter/options'
import { t } from '@hotel/plugins/i18n'
import type { QueryConfig, SearchForm } from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { isPlaceKeyword } from '@hotel/utils/keywords'
import { computed, readonly, ref } from 'vue'
import { unlessFixed } from './query-config'
import type { HotelSearch } from './use-hotel-search'

export function useListSort(formData: SearchForm, queryConfig: QueryConfig, search: HotelSearch) {
  const hasPlace = () => isPlaceKeyword(formData.poiData.keyword)
  const usualSort = (): SortKey => (hasPlace() ? 'distance' : 'recommendation')

  const sort = ref(usualSort())
  // Distance is offered only while the keyword is a place.
  const rateData = computed(() =>
    (Object.keys(SORTS) as SortKey[]).filter((key) => key !== 'distance' || hasPlace()),
  )

  /** Each kind of keyword begins with a sort of its own. */
  function rateJudge() {
    sort.value = usualSort()
    queryConfig.searchType = queryConfig.keyword ? 'keyword' : 'all'
    queryConfig.sort = hasPlace() ? { ...SORTS.distance } : unlessFixed(SORTS.recommendation)
  }

  function ratingData(choice: SortKey | 'close') {
    // Set before the events, which therefore name the new sort. On 'close' they name the one still
    // in force, and the query stays as it is.
    if (choice !== 'close') sort.value = choice
    umengService.mobEventClick(umengKey.hotel_list_rank_option_click)
    umengService.mobEventMapClick(umengKey.hotel_list_rank_option_wd, 'rankType', t(sort.value))
    umengService.mobEventMapClick(umengKey.hotel_list_rank_wd, 'rankType', t(sort.value))
    if (choice === 'close') return
    queryConfig.sort = unlessFixed(SORTS[choice])
    search.filterFindHotel()
  }

  return { sort: readonly(sort), rateData, rateJudge, ratingData }
}
