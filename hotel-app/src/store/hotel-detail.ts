import { isPageVisible } from '@engine/page'
import {
  FILTER_INIT,
  hotelData,
  type HotelDetail,
  type RatePlanFilter,
  type SearchForm,
} from '@hotel/services/hotel-data'
import { nightsBetween } from '@hotel/utils/dateTool'
import type { SupplierBlock } from '@hotel/utils/rate-shaping'
import { defineStore } from '@toolkit/store'
import { computed, ref, shallowRef } from 'vue'

/** What a detail screen shares with its components. It lives as long as the page. */
export const useDetailStore = defineStore('hotelDetailData', () => {
  const hotelId = ref('')
  const hotelDetail = shallowRef<Partial<HotelDetail>>({ images: [{ url: '' }] })
  /** Missing until the host has told the last search. */
  const formData = shallowRef<SearchForm>()
  const ratePlanList = ref<SupplierBlock[]>([])
  const ratePlanFilter = shallowRef<RatePlanFilter>({ ...FILTER_INIT })

  const calculateNight = computed(
    () => formData.value && nightsBetween(formData.value.checkInDate, formData.value.checkOutDate),
  )

  const shared = new Map<unknown, () => void>()

  /**
   * Stores a record for the pages around this one. The host can open another hotel above it, which stores its own in
   * the same places: this page leaves them alone while it is covered, and takes them back with `shareAgain`.
   */
  function share<Value>(set: (value: Value) => void, value: Value) {
    shared.set(set, () => set(value))
    if (isPageVisible()) set(value)
  }

  function shareAgain() {
    if (isPageVisible()) shared.forEach((store) => store())
  }

  const setHotelDetailMutation = (detail: HotelDetail) => void (hotelDetail.value = detail)
  const setRatePlanListMutation = (list: SupplierBlock[]) => void (ratePlanList.value = list)
  const setFilterMutation = (filter: RatePlanFilter) => void (ratePlanFilter.value = filter)

  /** For this page alone. */
  const holdFormData = (form: SearchForm) => void (formData.value = form)

  /** For the other pages too, but not as the host's last search. */
  function storeFormData(form: SearchForm) {
    share(hotelData.setFormData, form)
    holdFormData(form)
  }

  function setFormDataMutation(form: SearchForm) {
    storeFormData(form)
    hotelData.addHotelHistory(form)
  }

  return {
    hotelId,
    hotelDetail,
    formData,
    ratePlanList,
    ratePlanFilter,
    calculateNight,
    setHotelDetailMutation,
    setHotelDetailAction: setHotelDetailMutation,
    setRatePlanListMutation,
    setFilterMutation,
    holdFormData,
    storeFormData,
    share,
    shareAgain,
    setFormDataMutation,
  }
})
