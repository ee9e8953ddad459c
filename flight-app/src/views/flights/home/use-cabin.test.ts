// @vitest-environment happy-dom
import { beijing, singapore } from '@flight/constants/default-cities'
import { expect, it, vi } from 'vitest'
import { effectScope, nextTick, reactive } from 'vue'
import { MULTI_CITY, newSearch, ROUND_TRIP } from './edited-search'
import { useCabin } from './use-cabin'

// Hoisted above the imports, so the host is running before the modules under test are loaded.
await vi.hoisted(async () => (await import('@engine/testing')).startHost({}))

it('keeps to the cabins of its sheet when the trip left the mainland under another tab', async () => {
  const search = reactive(newSearch(new Date()))
  search.segments[0].arrCity = { ...beijing, c: 'SHA' }
  search.cabinType = 'BusinessAndFirst'
  const scope = effectScope()
  scope.run(() => useCabin(search, vi.fn()))

  // Several cities have no mainland cabins to offer here, yet the shared cabin must survive until
  // the round trip to Singapore is shown again and drops it for Economy.
  search.index = MULTI_CITY
  search.segments[0].arrCity = singapore
  await nextTick()
  expect(search.cabinType).toBe('BusinessAndFirst')
  search.index = ROUND_TRIP
  await nextTick()
  expect(search.cabinType).toBe('Economy')
  scope.stop()
})
