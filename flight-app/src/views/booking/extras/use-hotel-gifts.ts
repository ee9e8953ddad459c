/*
 * Loads hotel gift packages and reduces the state of the request to one phase for the page. The
 * network check and each showing of the page call `load`, which fills `packages` and sets the
 * flags that `phase` is computed from. Leaving the page empties the list, so the next showing has
 * to fetch it again.
 */
import { onViewAppear, onViewDisappear } from '@engine/page'
import { usePage } from '@flight/mixins'
import type { HotelGiftContent } from '@flight/services/flight/records'
import { getCouponPacketDetail } from '@flight/services/flight/services'
import { parseStored } from '@flight/services/localstorage'
import { recordsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { useTimers } from '@toolkit/timers'
import { computed, ref, shallowRef } from 'vue'

/**
 * Milliseconds between a good answer and the phase `loaded`.
 */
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
  const hasFailed = ref(false)
  const requests = useNewest()

  async function load() {
    hasFailed.value = activityId == null || packageIds == null
    if (activityId == null || packageIds == null) return
    const isNewest = requests.begin()
    const answer = await getCouponPacketDetail({ activityId, packageIds }).catch(() => undefined)
    // Loads can overlap, so a failure counts only if no later request has begun.
    if (answer?.resultCode !== 200 && isNewest()) hasFailed.value = true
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

  const phase = computed(() => {
    // Asked first: once loaded, a later failure no longer changes the phase.
    if (loaded.value) return 'loaded'
    if (!networkAccess.value) return 'offline'
    return hasFailed.value ? 'failed' : 'loading'
  })
  return { packages, phase, load }
}
