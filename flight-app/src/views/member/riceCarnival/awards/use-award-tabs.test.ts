// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import type { AwardsRequest } from '@flight/services/riceCarnival/services'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'

startHost({})

/**
 * Calls to the mocked gateway wait here until a test answers them, so a test sets the order of the
 * answers. An index counts the calls since the test began.
 */
const asked: { request: AwardsRequest; answer: (answer: unknown) => void }[] = []
vi.doMock('@flight/services/riceCarnival/services', () => ({
  queryAward: (request: AwardsRequest) => new Promise((answer) => asked.push({ request, answer })),
}))
/**
 * vi.doMock is not hoisted, so the module has to be imported after it to get the mock.
 */
const { useAwardTabs } = await import('./use-award-tabs')

const settle = () => new Promise((resolve) => setTimeout(resolve))
const requests = () => asked.map(({ request }) => `${request.trophyType} ${request.start}`)

/**
 * Answers one call, -1 being the latest. With 45 rows in total the pages hold 20, 20 and 5.
 */
async function answer(index: number, resultCode = 200) {
  await settle()
  const { request, answer } = asked.at(index)!
  const data = Array.from({ length: Math.min(20, 45 - request.start) }, (_, row) => ({
    recordId: request.start + row,
  }))
  answer({ resultCode, totalSize: 45, data })
  await settle()
}

function openTabs() {
  const [gifts, lounges] = effectScope().run(useAwardTabs)!
  return { gifts: gifts!, lounges: lounges! }
}

beforeEach(() => void asked.splice(0))

it('asks for a first page once, fills the tab that asked, and asks again after a failure', async () => {
  const { gifts, lounges } = openTabs()
  // The second load of the gifts finds the first still under way and asks nothing, so call 1
  // belongs to the lounges.
  for (const tab of [gifts, lounges, gifts]) void tab.load()
  await answer(1, 500)
  await answer(0)
  expect([gifts.awards.length, lounges.phase]).toEqual([20, 'failed'])
  for (const tab of [gifts, lounges]) void tab.load()
  await answer(-1)
  expect(requests()).toEqual(['GIFT 0', 'LOUNGE 0', 'LOUNGE 0'])
})

it('neither skips a page that failed nor adds one from before a refresh', async () => {
  const { gifts } = openTabs()
  void gifts.load()
  await answer(0)
  void gifts.loadMore()
  await answer(1, 500)
  void gifts.loadMore()
  await settle()
  void gifts.refresh()
  // The refresh is call 3 and is answered before call 2, which was asked earlier. The late page
  // must be dropped, which leaves 20 rows.
  await answer(3)
  await answer(2)
  expect(gifts.awards).toHaveLength(20)
  for (const index of [4, 5]) {
    void gifts.loadMore()
    await answer(index)
  }
  expect(requests()).toEqual([0, 20, 20, 0, 20, 40].map((start) => `GIFT ${start}`))
  expect([gifts.awards.length, gifts.hasMore]).toEqual([45, false])
})
