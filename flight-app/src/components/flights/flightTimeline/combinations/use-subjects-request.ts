import { usePage } from '@flight/mixins'
import { getAISubjects } from '@flight/services/flight/services'
import type { SearchCondition } from '@flight/services/localstorage'
import { showAIHelperBtn } from '@flight/utils/service/timeline_handle'
import { askHost } from '@toolkit/ask-host'
import { watch } from 'vue'
import { memberId } from '../member-id'

interface Progress {
  isLoading: () => boolean
  polledSeconds: () => number
  foundCount: () => number
}

/**
 * Asks for the preferences of a search each time that it has enough results for recommendations. The list doesn't
 * show them: the host's page works on the same session. A host with a newer page needs none.
 */
export function useSubjectsRequest(
  query: SearchCondition,
  { isLoading, polledSeconds, foundCount }: Progress,
) {
  const { lang } = usePage()
  let wasDue = false

  watch([isLoading, polledSeconds, foundCount], async ([loading, seconds, count]) => {
    const domestic = query.isDomesticCabinType ? 1 : 0
    const isDue = !loading && showAIHelperBtn(domestic, query.tripType, seconds * 1000, count)
    const hasTurnedDue = isDue && !wasDue
    wasDue = isDue
    const isOldVersion = await askHost('nativeModule', 'isOldVersion', 'PreferencePage')
    if (!hasTurnedDue || String(isOldVersion) === 'false') return

    const { currency, sessionId = '' } = query
    await getAISubjects({ currency, lang: lang.value, sessionId, memberID: memberId.value }).catch(
      () => undefined,
    )
  })
}
