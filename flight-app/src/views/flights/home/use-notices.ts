/*
 * Loads the text lines on mounting and again with each change of language, and hands them out as a
 * reactive list.
 */
import type { Notice } from '@flight/components/flights/flightHome/cashbackTips.vue'
import { usePage } from '@flight/mixins'
import { getTextBanner } from '@flight/services/flight/services'
import { useNewest } from '@toolkit/newest'
import { onMounted, shallowRef, watch } from 'vue'

/** News of the content editors, one line each. */
export function useNotices() {
  const { env, lang } = usePage()
  const cashbackTips = shallowRef<Notice[]>([])
  const requests = useNewest()

  async function load() {
    const isNewest = requests.begin()
    try {
      const banners = await getTextBanner(lang.value, env.appVersion)
      // An answer overtaken by a newer request is dropped, so a slow reply in the former language
      // can't replace the current lines.
      if (isNewest() && Array.isArray(banners))
        cashbackTips.value = banners.map(({ title, link }) => ({ title, url: link }))
    } catch (failure) {
      // The lines shown so far stay.
      console.log('text banners', failure)
    }
  }

  onMounted(load)
  watch(lang, load)

  return cashbackTips
}
