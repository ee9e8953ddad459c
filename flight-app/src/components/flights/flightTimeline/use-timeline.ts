import { usePage } from '@flight/mixins'
import { reactive, ref, watch } from 'vue'
import { hasEntrance } from './leg-rules'
import type { LegRecords, Timeline } from './state'
import { useResults } from './use-results'
import { useSearchSession } from './use-search-session'

/** Searches for the flights of one leg, for all concerns of its list. */
export function useTimeline({ stepNum, ...records }: Omit<LegRecords, 'leg'>): Timeline {
  const { validNetwork } = usePage()
  const query = reactive(records.query)
  const stepList = reactive(records.stepList)
  const search = { stepNum, query, stepList, leg: stepList[stepNum - 1]! }

  const results = useResults(search)
  const session = useSearchSession(search, results)
  const newShowAIHelperBtnView = ref(false)
  watch(results.phase, () => (newShowAIHelperBtnView.value = false))

  const timeline = reactive({
    ...search,
    ...results,
    ...session,
    isEntraceShow: hasEntrance(query, stepNum),
    newShowAIHelperBtnView,

    pollingData() {
      if (query.sessionId) results.pollingData()
      else session.reloadData()
    },

    async networkHandle(action: () => void) {
      newShowAIHelperBtnView.value = false
      if (await validNetwork(true)) action()
    },
  })
  return timeline
}
