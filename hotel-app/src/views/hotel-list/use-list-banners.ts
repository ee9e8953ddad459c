/*
 * Fetches recommended themes for the city and dates of the search and offers them as slider
 * images. getBanner stores the answer, imageList is derived from it, and openBanner hands the
 * whole answer to the host with the chosen index. Dropping the banners only empties the images;
 * the answer stays.
 */
import { hostModule } from '@engine/host-module'
import { hotelData, type SearchForm } from '@hotel/services/hotel-data'
import { umengKey, umengService } from '@hotel/services/umeng'
import { isRecord, soundEntries } from '@toolkit/shapes'
import { computed, ref, shallowRef } from 'vue'

/** The recommended themes among the hotels. They belong to the search that the screen began with. */
export function useListBanners(formData: SearchForm) {
  const bannerData = shallowRef<Awaited<ReturnType<typeof hotelData.sliderRecommend>>>()
  const showSlider = ref(true)

  const imageList = computed(() =>
    soundEntries(showSlider.value ? bannerData.value?.newLabels : [], isRecord).map(({ cover, label }) => ({
      src: cover,
      name: label,
    })),
  )

  async function getBanner() {
    const { checkInDate, checkOutDate, city } = formData
    const request = {
      checkInDate,
      checkOutDate,
      cityId: city.code,
      currency: 'CNY',
      lang: 'ZH',
      timestamp: Date.now(),
    }
    const answer = await hotelData.sliderRecommend(request).catch(() => undefined)
    // A failed request or another result code leaves an earlier answer in place.
    if (answer?.resultCode === 200) bannerData.value = answer
  }

  function openBanner(index: number) {
    umengService.mobEventClick(umengKey.hotel_home_banner_click)
    hostModule('pageModule').showHotelRecommend?.(formData.city.name, JSON.stringify(bannerData.value), index)
  }

  return { imageList, getBanner, openBanner, dropBanners: () => void (showSlider.value = false) }
}
