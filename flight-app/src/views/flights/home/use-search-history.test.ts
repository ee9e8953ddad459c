// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { search } from '../../../../../tests/support/searches'
import { newSearch } from './edited-search'
import { useSearchHistory } from './use-search-history'

await vi.hoisted(async () => (await import('@engine/testing')).startHost({}))

const stored = () => JSON.parse(localStorage.getItem('searchHistory') ?? 'null')

beforeEach(() => localStorage.clear())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

// The day must be that of the phone's own zone. In Shanghai it is still the 9th in UTC, which
// would keep a past search; in Los Angeles it is already the 11th, which would drop today's. The
// London home was opened a day earlier, so the current clock has to decide, not the opening.
it.each([
  ['Asia/Shanghai', '2030-05-10T07:00+08:00', '2030-05-10T07:00+08:00'],
  ['America/Los_Angeles', '2030-05-10T20:00-07:00', '2030-05-10T20:00-07:00'],
  ['Europe/London', '2030-05-10T12:00+01:00', '2030-05-09T12:00+01:00'],
])('holds the searches from today on, for a phone in %s at %s', async (zone, now, opening) => {
  vi.stubEnv('TZ', zone)
  const days = ['2030-05-11', '2030-05-10', '2030-05-09']
  // A host may write the language in small letters.
  const searches = days.map((depDate) => search({ depDate, lang: 'zh' }))
  localStorage.setItem('searchHistory', JSON.stringify(searches))
  // Only the date is faked; timers keep running for the awaited storage.
  vi.useFakeTimers({ now: new Date(now), toFake: ['Date'] })

  const opened = new Date(opening)
  const languageChanged = vi.fn()
  const { historyList, refreshSearchHistory } = useSearchHistory(newSearch(opened), opened, languageChanged)
  await refreshSearchHistory()
  expect(languageChanged).not.toHaveBeenCalled()
  expect(historyList.value.map(({ depDate }) => depDate)).toEqual(['2030-05-11', '2030-05-10'])
  // The shortened list is also written back.
  expect(stored()).toHaveLength(2)
})
