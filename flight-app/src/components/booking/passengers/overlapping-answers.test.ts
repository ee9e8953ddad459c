/*
 * Drives saved records, the region picker and paging through answers that come late, out of order
 * or without data. A fake gateway parks each request as a resolver, and `answer` settles requests
 * by number in the order a test chooses. The numbers follow the order of asking, so a test has to
 * count the province request that `useRegions` makes on its own as 0.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { usePaging } from './use-paging'
import { useRegions } from './use-regions'
import { useSavedRecords } from './use-saved-records'

/**
 * Vitest lifts the `vi.mock` calls above the imports, so what their factories use has to be
 * hoisted too.
 */
const gateway = vi.hoisted(() => {
  const waiting: ((answer: unknown) => void)[] = []
  return { waiting, ask: () => new Promise<never>((resolve) => waiting.push(resolve as () => void)) }
})

vi.mock('@flight/services/booking/services', () => ({
  getProvince: gateway.ask,
  getCity: gateway.ask,
  getCounty: gateway.ask,
}))
vi.mock('./use-login-check', () => ({ useLoginCheck: () => () => false }))

afterEach(() => {
  // Emptied in place, since `ask` keeps pushing to this same array. Numbering then starts at 0 for
  // the next test.
  gateway.waiting.length = 0
  vi.useRealTimers()
})

/**
 * Gives the composable an effect scope, as a component's setup would.
 */
const owned = <Result>(create: () => Result) => effectScope().run(create)!

/** Answers the request with this number, counted from 0. */
async function answer(request: number, body: object) {
  gateway.waiting[request]!(body)
  // A timer runs after the pending promise callbacks, so the state has settled when this returns.
  await new Promise((resolve) => setTimeout(resolve))
}

const region = (name: string, status = 'ENABLED') => ({ id: name.length, name, status })

it('keeps the list of the newest load when an older one answers later', async () => {
  const { records, load, refresh } = owned(() => useSavedRecords<{ guid: string }>(gateway.ask))
  void load()
  void refresh()
  // Request 1 is the refresh. Its null entry is dropped, and the older answer that follows must
  // not replace the list.
  await answer(1, { result: [{ guid: 'new' }, null] })
  await answer(0, { result: [{ guid: 'old' }] })
  expect(records.value).toEqual([{ guid: 'new' }])
})

it('shows the cities of the province that was tapped last, and starts anew after a county', async () => {
  const chosen = vi.fn()
  const { regions, names, setItem } = owned(() => useRegions(chosen))
  await answer(0, { data: [region('浙江省'), region('江苏省'), region('停用', 'DISABLED')] })
  void setItem(region('江苏省'))
  void setItem(region('浙江省'))
  // Request 2 belongs to 浙江省, tapped last. The cities of 江苏省 arrive afterwards and are ignored.
  await answer(2, { data: [region('杭州市')] })
  await answer(1, { data: [region('南京市')] })
  expect([names.value, regions.value]).toEqual([['浙江省'], [region('杭州市')]])

  void setItem(region('杭州市'))
  await answer(3, { data: [region('西湖区')] })
  void setItem(region('西湖区'))
  expect(chosen.mock.calls).toEqual([['浙江省', '杭州市', '西湖区']])
  // The provinces are back without another answer, still without the disabled one.
  expect([names.value, regions.value]).toEqual([[], [region('浙江省'), region('江苏省')]])
})

it('asks again for the regions that did not come', async () => {
  const { regions, names, hasFailed, retry, setItem } = owned(() => useRegions(vi.fn()))
  await answer(0, {})
  expect(hasFailed.value).toBe(true)
  void retry()
  await answer(1, { data: [region('浙江省')] })
  void setItem(region('浙江省'))
  await answer(2, { resultCode: 200 })
  // The provinces stay in view when the cities fail to come, and `retry` then asks for the cities
  // and not for the provinces.
  expect([hasFailed.value, regions.value]).toEqual([true, [region('浙江省')]])
  void retry()
  await answer(3, { data: [region('杭州市')] })
  expect([hasFailed.value, names.value, regions.value]).toEqual([false, ['浙江省'], [region('杭州市')]])
})

it('adds one page for any number of pulls within two seconds, until the list ends, and goes on when it grows', () => {
  vi.useFakeTimers()
  const rows = ref(Array.from({ length: 25 }))
  const { foot, paged, onloading } = owned(() => usePaging(() => rows.value.length))
  // Two calls in a row stand for one pull, and the clock then passes the two seconds so that the
  // next pull counts.
  const pull = () => {
    onloading()
    onloading()
    vi.advanceTimersByTime(2100)
    return paged(rows.value).length
  }
  // 25 rows cap the second pull, and the third finds nothing to add.
  expect([pull(), pull(), pull()]).toEqual([20, 25, 25])
  expect(foot.value.text).toBe('passenger_list_loading_finished')

  rows.value = Array.from({ length: 35 })
  expect(foot.value.text).toBe('passenger_list_loading_pull_up')
  expect(pull()).toBe(35)
})
