import { environment } from '@engine/environment'
import { FIRST_PAGE_SIZE } from '@flight/components/flights/flightTimeline/leg-rules'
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

/** The pages of ours that store a search and open its results. */
const OWN_PAGES = ['scriptFlightsIndex', 'timelineC']

const versions = new Intl.Collator('en', { numeric: true })

const hostCopy = async () =>
  (await askHost('nativeModule', 'getStorageItem', storageName.ZYVRASEARCHCONDITION)) ?? ''

/** The search that the first step begins with, as the page's query wants it. */
export async function loadFirstSearch(getQuery: (name: string) => string): Promise<SearchCondition | null> {
  const { platform, appVersion } = environment()
  const isFromOwnPage = OWN_PAGES.includes(getQuery('from'))
  const hasHostCopy = isMainApp() && platform === 'iOS'
  if (hasHostCopy && (!isFromOwnPage || versions.compare(appVersion, LAST_VERSION_WITH_COPY) <= 0))
    return keep(parseStored<SearchCondition>(await hostCopy()))

  const search = parseStored(await getSearchCondition())
  if (!search) return null
  const [depDate, returnDate] = [getQuery('depDate'), getQuery('returnDate')]
  if (depDate && returnDate) Object.assign(search, { depDate, returnDate })
  if (isFromOwnPage) Object.assign(search, { filters: [], sorters: [], pageSize: FIRST_PAGE_SIZE })
  return isMainApp() && platform !== 'Web' ? keep(search) : search
}

function keep(search: SearchCondition | null) {
  if (!search || !isSearch(search)) return null
  setSearchCondition(search)
  return search
}
