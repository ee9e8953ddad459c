import { onHostEvent } from '@engine/page'
import { usePage } from '@flight/mixins'
import type { Banner } from '@flight/services/flight/records'
import { getSliderContent } from '@flight/services/flight/services'
import { useNewest } from '@toolkit/newest'
import { shallowRef, watch } from 'vue'

/** The pictures at the top of the home. */
export function useBanners() {
  const { lang, openWebView, validNetwork } = usePage()
  const imageList = shallowRef<(Banner & { src: string })[]>([])
  const requests = useNewest()

  async function refreshSliderContent() {
    if (!(await validNetwork())) return
    const isNewest = requests.begin()
    try {
      const banners = await getSliderContent(lang.value)
      if (!isNewest() || !Array.isArray(banners)) return
      const withPicture = banners.filter(({ imageUrl }) => imageUrl)
      imageList.value = withPicture.map((banner) => ({ ...banner, src: banner.imageUrl }))
    } catch {
      // The pictures shown so far stay.
    }
  }

  watch(lang, refreshSliderContent)

  // The main app can lay banners of its own over ours.
  onHostEvent('CyclicSliderViewClick', async ({ link, name }) => {
    if (await validNetwork(true)) openWebView(link, name, true)
  })

  return { imageList, refreshSliderContent }
}
