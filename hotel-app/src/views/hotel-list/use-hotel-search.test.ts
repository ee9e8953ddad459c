// @vitest-environment happy-dom
import { modal } from '@engine/modal'
import { FORMDATA_INIT, hotelData, type ListFailure, type QueryConfig } from '@hotel/services/hotel-data'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, reactive } from 'vue'
import { createQueryConfig } from './query-config'
import { useHotelSearch } from './use-hotel-search'
import { useMapRecord } from './use-map-record'
import { usePriceRefresh } from './use-price-refresh'

/** So many hotels, or a failure; at once or after some milliseconds. */
type Reply = number | ListFailure | [number | ListFailure, number]

/**
 * Moves the fake clock and lets promises settle on the way, which the synchronous variant doesn't
 * do; the mocked gateway answers through promises.
 */
const pass = vi.advanceTimersByTimeAsync

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  // One test puts a page offset into the address, and it would shift the first page of the tests
  // that follow.
  history.replaceState(null, '', '/')
})

/** When its replies are used up, the gateway answers with full pages of 100 hotels. */
function openList(replies: Reply[] = [], keyword = '', city = Promise.resolve(true)) {
  const requests: QueryConfig[] = []
  // An object rather than a number, so that a test can change the price after opening and later
  // answers carry the new one.
  const gateway = { price: 300 }
  vi.spyOn(hotelData, 'findHotelData').mockImplementation(async (asked) => {
    const request = asked as QueryConfig
    requests.push(request)
    // A bare 20 becomes [20] and has no delay; the pair [3, 20000] becomes 3 hotels after 20
    // seconds. With no reply left, the requested size is the answer, so a request for 40 gets 40
    // hotels.
    const [reply, delay] = [replies.shift() ?? request.pag.size].flat()
    if (delay) await new Promise((resolve) => setTimeout(resolve, Number(delay)))
    if (typeof reply === 'string') throw reply
    // IDs count from the requested offset: the page at 20 holds '20' to '39'. A skipped or doubled
    // page therefore shows up as a gap or a repeat in ids().
    const data = Array.from({ length: reply! }, (_, index) => ({
      hotelID: String(request.pag.from + index),
      refPriceWithoutTax: gateway.price,
      lat: 23,
      lng: 113,
    }))
    // With pages of 20, a total of 100 makes the page that begins at 80 the last one.
    return { code: 200, total: 100, data }
  })
  const statistics = vi.spyOn(hotelData, 'dataStatistics').mockResolvedValue()

  // The scope owns the composables' effects outside a component, and run() hands back what the
  // callback returns.
  return effectScope().run(() => {
    const form = reactive({ ...FORMDATA_INIT, poiData: { keyword } })
    const queryConfig = reactive(createQueryConfig(form))
    const map = useMapRecord(form, queryConfig)
    const search = useHotelSearch(form, queryConfig, {
      map,
      isMapShown: () => false,
      waitBegins() {},
      searchChanged() {},
    })
    // Undefined while no list is shown, which tells a hidden list from an empty one.
    const ids = () => search.list.hotelResult?.data.map(({ hotelID }) => Number(hotelID))
    const refresh = usePriceRefresh(queryConfig, search)
    void search.beginWith(city)
    return { ...search, queryConfig, requests, replies, gateway, statistics, ids, refresh, map }
  })!
}

/**
 * Ten seconds let all the requests of the first load run out, and each further page gets six.
 * Emptying the records afterwards leaves a test with nothing but its own requests and statistics.
 */
async function loadedList(pages = 1) {
  const screen = openList()
  await pass(10_000)
  for (let page = 1; page < pages; page++) {
    screen.loadingMore()
    await pass(6000)
  }
  // Emptied in place, because the mocked gateway goes on pushing into this same array.
  screen.requests.length = 0
  screen.statistics.mockClear()
  return screen
}

/**
 * The end is exclusive: upTo(80, 40) gives 40 to 79.
 */
const upTo = (end: number, from = 0) => Array.from({ length: end - from }, (_, index) => from + index)

it.each([
  { replies: [20, 20], showsAt: 2000 },
  { replies: [12, 20, 20], showsAt: 4000 },
  { replies: [11, 12, 13, 14, 15, 20], showsAt: 10_000 },
])('the first load shows $replies after $showsAt ms and asks six times', async ({ replies, showsAt }) => {
  // openList takes replies off its array, so it gets a copy and the table's row stays whole.
  const { ids, requests, statistics } = openList([...replies])
  await pass(showsAt - 1)
  expect(ids()).toBeUndefined()
  await pass(1)
  expect(ids()).toHaveLength(20)
  // Waits far beyond the sixth request, so that a seventh would be counted.
  await pass(30_000)
  expect(requests).toHaveLength(6)
  expect(statistics).toHaveBeenCalledOnce()
})

it('a reload ends after three requests, a next page after four, a condition search after six', async () => {
  const screen = await loadedList()
  const counts = []
  for (const start of [
    () => screen.reloadHotelData('noresult'),
    screen.loadingMore,
    () => screen.filterFindHotel(),
  ]) {
    start()
    await pass(30_000)
    // splice(0) both counts the requests and empties the record for the next kind of search.
    counts.push(screen.requests.splice(0).length)
  }
  expect(counts).toEqual([3, 4, 6])
  expect(screen.statistics).toHaveBeenCalledTimes(3)
})

// Ten is the edge: the first load calls a page short below ten, a condition search at ten or
// fewer. The twelve replies are six for each search, and the empty queue at the end proves that
// both used theirs.
it('ten hotels end paging, but not in the first load', async () => {
  const { list, replies, filterFindHotel } = openList(Array(12).fill(10))
  await pass(10_000)
  expect(list.pagOver).toBe(false)
  filterFindHotel()
  await pass(10_000)
  expect([list.pagOver, replies]).toEqual([true, []])
})

it('pulls in a hurry neither skip nor double a page, nor does the end of the first load undo one', async () => {
  const { ids, list, loadingMore } = openList()
  await pass(2000)
  // The first pull comes as soon as the list shows, while the first load would still go on
  // polling. The limit of 20 pulls ends the loop even if paging never does.
  for (let pulls = 0; pulls < 20 && !list.pagOver; pulls++) {
    loadingMore()
    await pass(1500)
  }
  await pass(30_000)
  expect(ids()).toEqual(upTo(100))
})

it.each([
  ['noresult', false],
  ['timeout', true],
] as const)('after a page that failed with %s, paging is over: %s', async (failure, isOver) => {
  const { list, replies, requests, loadingMore } = await loadedList()
  replies.push(...Array(6).fill(failure))
  loadingMore()
  await pass(10_000)
  expect(list.pagOver).toBe(isOver)
  loadingMore()
  // A failed page doesn't move the list's offset, so the next pull asks for the page at 20 again
  // and not for the one at 40.
  expect(requests.at(-1)!.pag.from).toBe(20)
})

it.each([
  ['timeout', 3],
  ['noroom', 0],
] as const)(
  'a page, a reload and a condition search that end in %s show %i toasts',
  async (failure, toasts) => {
    const toast = vi.spyOn(modal, 'toast')
    const { replies, loadingMore, reloadHotelData, filterFindHotel } = await loadedList()
    // The page and the reload fail while the old list still covers the panel, and the condition
    // search shows 'noFilter' instead of the time-out. So none of the three panels tells of it and
    // each needs a toast.
    for (const start of [loadingMore, () => reloadHotelData('noresult'), () => filterFindHotel()]) {
      replies.push(...Array(6).fill(failure))
      start()
      await pass(10_000)
    }
    expect(toast).toHaveBeenCalledTimes(toasts)
  },
)

it('the reload after a login begins at the first page', async () => {
  const { ids, reloadHotelData, loadingMore } = await loadedList(3)
  reloadHotelData('noresult', { memberId: 'G-1' })
  await pass(4000)
  expect(ids()).toEqual(upTo(20))
  // Three pages were loaded before, so a stale offset would ask for the page at 60 here instead of
  // the one at 20.
  loadingMore()
  await pass(2000)
  expect(ids()).toEqual(upTo(40))
})

it('the map cuts a list that was paged to its end, and paging goes on at the second page', async () => {
  const { ids, list, keepFirstPage, loadingMore } = await loadedList(5)
  keepFirstPage()
  expect([ids(), list.pagOver]).toEqual([upTo(20), false])
  loadingMore()
  await pass(2000)
  expect(ids()).toEqual(upTo(40))
})

it('counts on from the page that the address names', async () => {
  history.replaceState(null, '', '/?pag=40')
  const { ids } = await loadedList(2)
  expect(ids()).toEqual(upTo(80, 40))
})

it('a late failure leaves a list alone, as does a late answer of an older search', async () => {
  const { ids, list, replies, filterFindHotel } = await loadedList()
  // The answer with 3 hotels takes 20 seconds and so arrives during the second condition search,
  // whose list it must not replace. The time-outs among the later replies must not hide the 20
  // hotels already shown.
  replies.push([3, 20_000], 20, 20, 'timeout', 20, 'timeout')
  filterFindHotel()
  await pass(10_000)
  expect([ids()?.length, list.isTimeOut]).toEqual([20, false])
  filterFindHotel()
  await pass(30_000)
  expect(ids()).toHaveLength(20)
})

it('a keyword without hotels asks for recommendations once, however many failures arrive last', async () => {
  const { list, requests, statistics, clearPollingTimeout } = openList(
    Array(6).fill(['noresult', 5000]),
    '没有',
  )
  await pass(20_000)
  // The match also checks the array's length, so exactly one request may follow the six of the
  // first load.
  expect(requests.slice(6)).toMatchObject([{ keyword: '', searchType: 'all' }])
  expect(list).toMatchObject({ failtype: 'noFilter', isTimeOut: true, isLoading: false, openFilter: true })
  expect(list.recommendData?.data).toHaveLength(20)

  // No list is shown at this point, so the record has the search alone, without hotels or a code.
  clearPollingTimeout(true)
  const [record] = statistics.mock.lastCall!
  expect(record).toMatchObject({ topic: 'hotel-list', keyword: '没有' })
  expect(Object.keys(record).filter((key) => key === 'data' || key === 'code')).toEqual([])
})

it.each([true, false])(
  'a city that comes late (%s) leaves a retry of another search alone',
  async (isKnown) => {
    // The city arrives 500 ms into the one-second pause of the retry, when no request is under way
    // that could hold the first search back.
    const city = new Promise<boolean>((resolve) => setTimeout(resolve, 10_500, isKnown))
    const { list, ids, requests, loadMethod, reloadHotelData, retry } = openList(
      Array(6).fill('noroom'),
      '',
      city,
    )
    loadMethod()
    reloadHotelData('noresult')
    await pass(10_000)
    retry('noresult')
    await pass(30_000)
    // Nine requests are six failing ones of the reload and three of the retry; a first search
    // begun by the late city would add more.
    expect([ids()?.length, list.isTimeOut, requests.length]).toEqual([20, false, 9])
  },
)

it('a search that a login begins outlasts the wait for an unknown city', async () => {
  const { list, ids, reloadHotelData } = openList([], '', Promise.resolve(false))
  await pass(1000)
  reloadHotelData('noresult', { memberId: 'G' })
  // Runs past the 18 seconds after which an unknown city would be shown as a time-out.
  await pass(30_000)
  expect([ids()?.length, list.isTimeOut]).toEqual([20, false])
})

// The seventh reply answers the request for recommendations without the flight prices. If it finds
// hotels, the sheets open; if it fails too, its reason shows. A time-out skips that request.
it.each<{ replies: Reply[]; shown: object }>([
  { replies: Array(6).fill('noroom'), shown: { failtype: 'noFilter', openFilter: true } },
  { replies: Array(7).fill('noroom'), shown: { failtype: 'noroom', openFilter: false } },
  { replies: Array(6).fill('timeout'), shown: { failtype: 'timeout', openFilter: false } },
])("a search for flight customers' prices alone that ends in $replies shows $shown", async (row) => {
  const { list, queryConfig } = openList([...row.replies])
  queryConfig.limiter.xsell = true
  await pass(20_000)
  expect(list).toMatchObject(row.shown)
})

it('a time-out locks the sheets until a retry has found hotels', async () => {
  const { list, retry } = openList(Array(6).fill('timeout'))
  await pass(10_000)
  expect(list).toMatchObject({ failtype: 'timeout', isTimeOut: true, openFilter: false })
  retry('timeout')
  // The retry pauses for 1000 ms and its first page shows 2000 ms later, so the list appears at
  // 3000 ms exactly.
  await pass(2999)
  expect(list).toMatchObject({ isLoading: true, isTimeOut: false })
  await pass(1)
  expect(list).toMatchObject({ isLoading: false, openFilter: true })
})

it.each([
  { reply: [], price: 280 },
  { reply: ['timeout' as const], price: 300 },
])('one request refreshes the price of one hotel to $price', async ({ reply, price }) => {
  const { list, gateway, replies, requests, refresh } = await loadedList(2)
  gateway.price = 280
  replies.push(...reply)
  void refresh('25')
  expect(list.hotelResult!.data[25]!.status).toBe('reload')
  await pass(500)
  // Hotel 25 is on the second page, yet a single request spans both loaded pages: 40 hotels from
  // 0.
  expect(requests.map(({ pag }) => pag)).toEqual([{ from: 0, size: 40 }])
  expect(list.hotelResult!.data.slice(24, 26)).toMatchObject([
    { refPriceWithoutTax: 300 },
    { refPriceWithoutTax: price, status: undefined },
  ])
})

it('a refreshed price and a late city reach the map, which keeps its centre', async () => {
  const { gateway, refresh, map } = await loadedList()
  const { center } = map.testData.value
  gateway.price = 280
  void refresh('3')
  await pass(500)
  expect(map.testData.value.hotelDataList![3]).toMatchObject({ refPriceWithoutTax: 280, status: undefined })
  // toBe compares identity: a new centre object with equal coordinates would fail too.
  expect(map.testData.value.center).toBe(center)
  map.setCity({ i: true, lat: 1, lng: 103 })
  expect(map.testData.value).toMatchObject({ international: true, hotelDataList: { length: 20 } })
  expect(map.testData.value.center).toBe(center)
})
