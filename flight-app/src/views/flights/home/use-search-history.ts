import { usePage } from '@flight/mixins'
import { hostValuesKnown } from '@flight/mixins/host-values'
import {
  getSearchHistory,
  parseStored,
  removeSearchHistory,
  setSearchHistory,
  type SearchCondition,
} from '@flight/services/localstorage'
import { addDateNoUTC } from '@flight/utils/tools/dateTool'
import { shallowRef } from 'vue'
import { keepCitiesApart, type EditedSearch } from './edited-search'
import { renewSearch, repeatSearch } from './taken-searches'

/**
 * The searches launched last, newest first, to be found again and repeated. Those whose day has passed go.
 * `languageChanged` hears of one whose places have the names of another language.
 */
export function useSearchHistory(search: EditedSearch, today: Date, languageChanged: () => void) {
  const { lang } = usePage()
  const historyList = shallowRef<SearchCondition[]>([])

  const readHistory = async () => parseStored(await getSearchHistory()) ?? []

  async function refreshSearchHistory() {
    const entries = await readHistory()
    const earliest = addDateNoUTC(Date.now(), 0)
    historyList.value = entries.filter(({ depDate }) => depDate >= earliest)
    if (historyList.value.length < entries.length) setSearchHistory(historyList.value)
    await hostValuesKnown()
    if (entries.some((entry) => entry.lang && entry.lang.toUpperCase() !== lang.value)) languageChanged()
  }

  /** Goes on where the last search began; answers whether there was one. */
  async function restoreSearch() {
    const [newest] = await readHistory()
    void refreshSearchHistory()
    if (!newest) return false
    renewSearch(search, newest, today)
    keepCitiesApart(search, lang.value)
    return true
  }

  const repeatEntry = (position: number) => repeatSearch(search, historyList.value[position]!)

  function clearSearchHistory() {
    historyList.value = []
    removeSearchHistory()
  }

  return { historyList, restoreSearch, repeatEntry, refreshSearchHistory, clearSearchHistory }
}
