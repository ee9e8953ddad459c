/*
 * Fetches package details on demand and keeps them in two reactive maps, coupon texts by parcel id
 * and lounge lists by airport. `load` picks the loader by parcel type, the loader asks the service
 * only when its key is absent, and the lookups read the same maps, so a view updates once an
 * answer is stored. A failure stores nothing, which is why the next `load` asks again.
 */
import type { Lounge, Parcel } from '@flight/services/booking/records'
import { getParcelDetail } from '@flight/services/booking/services'
import { recordsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { readonly, ref, shallowReactive } from 'vue'

/** What the gift packages hold. Each detail is asked for until it has come once; before that it is empty. */
export function useParcelDetails(sessionId: () => string) {
  const texts = shallowReactive(new Map<string, string>())
  const lounges = shallowReactive(new Map<string, Lounge[]>())
  const openings = useNewest()
  /** The package that was opened last has nothing to show. */
  const hasFailed = ref(false)

  const textOf = (parcel?: Parcel) => texts.get(parcel?.parcelId ?? '') ?? ''
  const loungesOf = (parcel?: Parcel) => lounges.get(parcel?.airport ?? '') ?? []

  async function ask(request: Omit<Parameters<typeof getParcelDetail>[0], 'sessionId'>) {
    const answer = await getParcelDetail({ ...request, sessionId: sessionId() }).catch(() => undefined)
    return answer?.resultCode === 200 ? answer : undefined
  }

  async function loadText({ parcelId }: Parcel) {
    if (texts.has(parcelId)) return true
    const detail = (await ask({ type: 'COUPON', query: parcelId }))?.detail
    // The detail carries a backslash and an n where a line should break. An empty text is not
    // stored and so counts as a failure.
    if (typeof detail === 'string' && detail) texts.set(parcelId, detail.replaceAll('\\n', '\n'))
    return texts.has(parcelId)
  }

  async function loadLounges({ airport = '', fuk }: Parcel) {
    if (lounges.has(airport)) return true
    const details = recordsOf((await ask({ type: 'LOUNGE', query: airport, fuk: fuk || '' }))?.details)
    if (details.length) lounges.set(airport, details)
    return lounges.has(airport)
  }

  async function load(parcel: Parcel) {
    const isNewest = openings.begin()
    hasFailed.value = false
    const isThere = await (parcel.type === 'COUPON' ? loadText(parcel) : loadLounges(parcel))
    // A late answer for an earlier package still fills its map, but must not change the flag of
    // the package opened after it.
    if (isNewest()) hasFailed.value = !isThere
  }

  return { load, hasFailed: readonly(hasFailed), textOf, loungesOf }
}
