import { environment } from '@engine/environment'
import { completeSearch, FIRST_PAGE_SIZE } from '@flight/components/flights/flightTimeline/leg-rules'
import { isMainApp } from '@flight/services/common/session'
import { isSearch } from '@flight/services/flight/shapes'
import {
  getSearchCondition,
  parseStored,
  setSearchCondition,
  storageName,
  type SearchCondition,
} from '@flight/services/localstorage'
import { askHost } from '@toolkit/ask-host'

/** Up to this version the host's own copy of the search is the one that counts. */
const LAST_VERSION_WITH_COPY = '3.15.0'

const versions = new Intl.Collator('en', { numeric: true })

const hostCopy = async () =>
  (await askHost('nativeModule', 'getStorageItem', storageName.ZYVRASEARCHCONDITION)) ?? ''

const isOldHost = () => versions.compare(environment().appVersion, LAST_VERSION_WITH_COPY) <= 0

/**
 * Only the main app on iOS can have a copy, which counts for the host's own lists. Otherwise it is the stored search,
 * after `adjust` has seen it.
 */
async function loadSearch(isOfHost: boolean, adjust?: (search: SearchCondition) => void) {
  const { platform } = environment()
  const search = parseStored(await getSearchCondition())
  const prefersCopy = isOldHost() || (isOfHost && !search?.isReturn)
  const copy = prefersCopy && isMainApp() && platform === 'iOS' && keep(parseStored(await hostCopy()))
  if (copy) return copy
  if (!search) return null
  adjust?.(search)
  return isMainApp() && platform !== 'Web' ? keep(search) : search
}

/**
 * The search that a first list begins with, as the page's query wants it. `otherList` is what the other kind of list
 * calls itself in `from`: like the flight home, it stores a search before it opens this one.
 */
export function loadFirstSearch(getQuery: (name: string) => string, otherList = 'timelineC') {
  const isFromOwnPage = ['scriptFlightsIndex', otherList].includes(getQuery('from'))
  return loadSearch(!isFromOwnPage, (search) => {
    const [depDate, returnDate] = [getQuery('depDate'), getQuery('returnDate')]
    if (depDate && returnDate) Object.assign(search, { depDate, returnDate })
    if (isFromOwnPage) Object.assign(search, { filters: [], sorters: [], pageSize: FIRST_PAGE_SIZE })
  })
}

export const loadPicksSearch = () => loadSearch(false)

/** Only the host opens the similar flights, for a search that may be its own. */
export const loadSimilarSearch = () => loadSearch(true)

function keep(search: SearchCondition | null) {
  if (!search || !isSearch(search)) return null
  setSearchCondition(completeSearch(search))
  return search
}
