import type { Lounge, Parcel } from '@flight/services/booking/records'
import { getParcelDetail } from '@flight/services/booking/services'
import { shallowReactive } from 'vue'

/** What the gift packages hold. Each detail is asked for until it has come once; before that it is empty. */
export function useParcelDetails(sessionId: () => string) {
  const texts = shallowReactive(new Map<string, string>())
  const lounges = shallowReactive(new Map<string, Lounge[]>())

  async function ask(request: Omit<Parameters<typeof getParcelDetail>[0], 'sessionId'>) {
    const answer = await getParcelDetail({ ...request, sessionId: sessionId() }).catch(() => undefined)
    return answer?.resultCode === 200 ? answer : undefined
  }

  async function loadText({ parcelId }: Parcel) {
    if (texts.has(parcelId)) return
    const detail = (await ask({ type: 'COUPON', query: parcelId }))?.detail
    if (typeof detail === 'string' && detail) texts.set(parcelId, detail.replaceAll('\\n', '\n'))
  }

  async function loadLounges({ airport = '', fuk }: Parcel) {
    if (lounges.has(airport)) return
    const details = (await ask({ type: 'LOUNGE', query: airport, fuk: fuk || '' }))?.details
    if (Array.isArray(details)) lounges.set(airport, details)
  }

  return {
    loadText,
    loadLounges,
    textOf: (parcel?: Parcel) => texts.get(parcel?.parcelId ?? '') ?? '',
    loungesOf: (parcel?: Parcel) => lounges.get(parcel?.airport ?? '') ?? [],
  }
}
