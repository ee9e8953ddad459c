import { shallowRef } from 'vue'
import {
  getSearchHistory,
  parseStored,
  removeSearchHistory,
  setSearchHistory,
  type SearchCondition,
} from '../../../services/localstorage'
import { addDate } from '../../../utils/tools/dateTool'
import { tripTypes } from './edited-search'

/** An entry of another version of the app may lack what the home relies on. */
const isReadable = (entry: Partial<SearchCondition> | null) =>
  !!(entry?.depCity?.c && entry.arrCity?.c && entry.depDate) &&
  tripTypes.includes(entry.tripType!) &&
  (entry.tripType !== 'CT' || Array.isArray(entry.segments))

/** The searches launched last, newest first. Those whose day has passed go. */
export function useSearchHistory(today: Date) {
  const historyList = shallowRef<SearchCondition[]>([])

  async function readHistory() {
    const stored = parseStored(await getSearchHistory())
    return Array.isArray(stored) ? stored.filter(isReadable) : []
  }

  async function refreshSearchHistory() {
    const entries = await readHistory()
    historyList.value = entries.filter(({ depDate }) => depDate >= addDate(today, 0))
    if (historyList.value.length < entries.length) setSearchHistory(historyList.value)
  }

  function clearSearchHistory() {
    historyList.value = []
    removeSearchHistory()
  }

  return { historyList, readHistory, refreshSearchHistory, clearSearchHistory }
}
