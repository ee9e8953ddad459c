import { onMounted, shallowRef, watch } from 'vue'
import type { Notice } from '../../../components/flights/flightHome/cashbackTips.vue'
import { usePage } from '../../../mixins'
import { getTextBanner } from '../../../services/flight/services'

/** News of the content editors, one line each. */
export function useNotices() {
  const { env, lang } = usePage()
  const cashbackTips = shallowRef<Notice[]>([])

  async function load() {
    try {
      const banners = await getTextBanner(lang.value, env.appVersion)
      if (Array.isArray(banners))
        cashbackTips.value = banners.map(({ title, link }) => ({ title, url: link }))
    } catch (failure) {
      console.log('text banners', failure)
    }
  }

  onMounted(load)
  watch(lang, load)

  return cashbackTips
}
