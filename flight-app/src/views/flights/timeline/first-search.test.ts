// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { backToTimeline } from '@flight/utils/service/navigator_helper'
import { beforeEach, expect, it, vi } from 'vitest'
import { search } from '../../../../../tests/support/searches'
import { loadFirstSearch } from './first-search'

/**
 * The same sorters go into both the stored search and the host's copy, so an empty list in a
 * result means that the load has cleared them.
 */
const sorted = { sorters: [{ sortType: 'price', sortOrder: 'asc', voyage: 0 }] }
const stored = () => JSON.parse(localStorage.getItem('searchCondition')!)

beforeEach(() => {
  localStorage.clear()
  localStorage.setItem('searchCondition', JSON.stringify(search({ ...sorted, cabinType: 'Business' })))
})

const MAIN_APP = 'Zyvra'
const EDITION = 'Vumi'

// Versions compare by number, so 3.9.9 and 3.15.0 count as old while 3.15.1 doesn't. Rows that end
// in false were opened from an own page and read the stored search, whose sorters are emptied. A
// host's copy is returned before that step and keeps its sorters.
it.each([
  // The host's copy counts on its own pages, and on old versions always.
  ['iOS', MAIN_APP, '3.15.0', 'scriptFlightsIndex', 'First', true],
  ['iOS', MAIN_APP, '3.9.9', 'timelineC', 'First', true],
  ['iOS', MAIN_APP, '4.1.0', '', 'First', true],
  ['iOS', MAIN_APP, '3.15.1', 'scriptFlightsIndex', 'Business', false],
  ['android', MAIN_APP, '3.9.9', 'timelineC', 'Business', false],
  ['android', MAIN_APP, '4.1.0', '', 'Business', true],
  ['iOS', EDITION, '3.9.9', '', 'Business', true],
] as const)(
  '%s, %s %s from "%s" lists flights in %s',
  async (platform, appName, appVersion, from, cabinType, isSorted) => {
    const copy = JSON.stringify(search({ ...sorted, cabinType: 'First' }))
    startHost({ 'nativeModule.getStorageItem': copy }, { platform, appName, appVersion })
    const found = await loadFirstSearch((name) => (name === 'from' ? from : ''))
    expect(found).toMatchObject({ cabinType, sorters: isSorted ? sorted.sorters : [] })
    // The main app writes back the search it lists, be it the copy or the stored one. The edition
    // lists its search without storing it.
    if (appName === MAIN_APP) expect(stored()).toEqual(found)
  },
)

it.each([
  ['4.1.0', 'First', 'Business', 'First'],
  ['3.15.0', 'First', 'First', 'First'],
  ['4.1.0', '', 'Business', 'Business'],
  ['3.15.0', '', 'Business', 'Business'],
])(
  'on iOS %s with an own search in "%s", a return lists flights in %s, and the next list in %s',
  async (appVersion, cabinType, ...expected) => {
    const copy = cabinType && JSON.stringify(search({ cabinType }))
    startHost({ 'nativeModule.getStorageItem': copy }, { platform: 'iOS', appName: MAIN_APP, appVersion })
    backToTimeline({ resetTo: vi.fn() }, stored())
    const load = async () => (await loadFirstSearch(() => ''))?.cabinType
    // The loads run one after the other, since the first stores its search again and the second
    // reads that. On 4.1.0 a return holds off the host's copy for one load.
    expect([await load(), await load()]).toEqual(expected)
  },
)

it('takes new dates only together', async () => {
  startHost({})
  const dates = { depDate: '2031-06-01', returnDate: '2031-06-03' }
  const load = (query: Record<string, string>) => loadFirstSearch((name) => query[name] ?? '')
  expect(await load(dates)).toMatchObject(dates)
  // A departure alone leaves the stored 2031-05-10 in place, which also shows that the load before
  // didn't store its dates.
  expect(await load({ depDate: '2031-06-01' })).toMatchObject({ depDate: '2031-05-10' })
})
