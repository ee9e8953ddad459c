/*
 * Checks a paged list whose requests overlap, fail or run out of rows. Each test starts from the
 * rows 1 and 2 of a total of 6, so there is more to load. `answer` and `refuse` need no help to
 * settle, while `held` keeps a request open until the test gives its page, which fixes the order
 * of the answers.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePagedList, type ListPage } from './paged-list'

let list: ReturnType<typeof usePagedList<number>>

const page = (...rows: number[]) => ({ rows, total: 6 })
const answer =
  (...rows: number[]) =>
  async () =>
    page(...rows)
const refuse = () => Promise.reject(new Error('no network'))

function held() {
  let give!: (page: ListPage<number>) => void
  const request = new Promise<ListPage<number>>((resolve) => (give = resolve))
  return { ask: vi.fn(() => request), give }
}

beforeEach(async () => {
  // The scope is there for the `onScopeDispose` inside the list. Each row is its own key.
  list = effectScope().run(() => usePagedList<number>((row) => row))!
  await list.refresh(answer(1, 2))
})

it('asks for one further page at a time, and for the same one after a failure', async () => {
  expect(await list.loadMore(refuse)).toBe('failed')
  expect(list.hasFailed.value).toBe(true)

  const second = held()
  const loading = list.loadMore(second.ask)
  await list.loadMore(second.ask)
  second.give(page(3, 4))
  await loading
  // The second call was dropped before it could ask. The number is still 2, since only an applied
  // page raises `pages`.
  expect(second.ask.mock.calls).toEqual([[2]])
  expect([list.rows.value, list.pages.value, list.hasFailed.value]).toEqual([[1, 2, 3, 4], 2, false])
})

it('drops a further page of rows that have been replaced, and goes on from the new ones', async () => {
  const late = held()
  const loading = list.loadMore(late.ask)
  await list.refresh(answer(0, 1))
  const next = held()
  // Not awaited, because `next` is never answered. The late page must not clear the loading flag
  // that now belongs to this request.
  void list.loadMore(next.ask)
  late.give(page(3, 4))
  expect(await loading).toBe('dropped')
  expect(next.ask.mock.calls).toEqual([[2]])
  expect([list.rows.value, list.isLoadingMore.value]).toEqual([[0, 1], true])
})

it('counts the pages that a refresh has asked for, whatever came meanwhile', async () => {
  const reload = held()
  // The page count, 1, is read here, before the further page raises it to 2.
  const reloading = list.refresh(reload.ask, list.pages.value)
  await list.loadMore(answer(3, 4))
  reload.give(page(1, 2))
  await reloading
  expect([list.rows.value, list.pages.value]).toEqual([[1, 2], 1])
})

it('takes the newest refresh only, and keeps its rows when that fails', async () => {
  const older = held()
  const refreshing = list.refresh(older.ask)
  await list.refresh(refuse)
  older.give(page(9))
  expect(await refreshing).toBe('dropped')
  expect([list.rows.value, list.hasFailed.value]).toEqual([[1, 2], true])
})

it('shows a row once when it moves on to the next page, and ends with an empty page', async () => {
  await list.loadMore(answer(2, 3))
  // Row 2 is known already, so 3 of 6 rows are there and more can follow.
  expect([list.rows.value, list.hasMore.value]).toEqual([[1, 2, 3], true])
  await list.loadMore(answer())
  expect(list.hasMore.value).toBe(false)
})

it.each([
  ['an empty page', answer()],
  ['its total', answer(3, 4, 5, 6)],
])('goes on after a refresh when it had ended with %s', async (_, last) => {
  await list.loadMore(last)
  // Either the empty page has marked the list as exhausted, or 2 + 4 rows have reached the total
  // of 6.
  expect(list.hasMore.value).toBe(false)
  await list.refresh(answer(0, 1))
  expect(await list.loadMore(answer(2, 3))).toBe('applied')
  expect([list.rows.value, list.hasMore.value]).toEqual([[0, 1, 2, 3], true])
})
