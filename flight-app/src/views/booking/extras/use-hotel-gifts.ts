import { onViewAppear, onViewDisappear } from '@engine/page'
import { usePage } from '@flight/mixins'
import type { HotelGiftContent } from '@flight/services/flight/records'
import { getCouponPacketDetail } from '@flight/services/flight/services'
import { parseStored } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { useTimers } from '@toolkit/timers'
import { computed, ref, shallowRef } from 'vue'

const LEAST_WAIT = 200

/** The packages that the page's query names, asked for again at each showing. */
export function useHotelGifts() {
  const { getQuery, validNetwork } = usePage()
  const timers = useTimers()
  const activityId = parseStored<string>(getQuery('activityId'))
  const packageIds = parseStored<string[]>(getQuery('packageIds'))

  const packages = shallowRef<HotelGiftContent[]>([])
  const networkAccess = ref(true)
  const loaded = ref(false)

  async function load() {
    if (activityId == null || packageIds == null) return
    const answer = await getCouponPacketDetail({ activityId, packageIds }).catch(() => undefined)
    if (!answer) return
    packages.value = recordsOf(answer.data)
    if (answer.resultCode === 200) timers.start(LEAST_WAIT, () => (loaded.value = true))
  }

  void validNetwork(false).then((isOnline) => {
    networkAccess.value = isOnline
    if (isOnline) void load()
  })
  onViewAppear(load)
  onViewDisappear(() => (packages.value = []))

  const phase = computed(() => (loaded.value ? 'loaded' : networkAccess.value ? 'loading' : 'offline'))
  return { packages, phase }
}
