/*
 * Tests the hotel result list: paging, filters, keyword and zone searches, the calendar, the map,
 * and what is exchanged with the detail page and the host. The list gets its hotels by repeated
 * referPrice requests, so the helpers move the phone's time forward until rows or another sign
 * appear. Most tests use openList, which records the body of those requests in a shared, growing
 * array. They then compare the latest body with what was tapped, and the rows with what the body
 * asked for.
 */
import type { Frame } from 'playwright-core'
import { expect, it, vi } from 'vitest'
import type { QueryConfig } from '../hotel-app/src/services/hotel-data'
import { dateIn } from './support/dates'
import { openPhoneAsMember } from './support/members'
import { openPhone, type Phone, type PhoneOptions } from './support/phone'
import { button, fill, flawsOf, tapButton } from './support/screen'

// The limit lies above the longest waits inside the tests, 60 and 80 seconds, so that those fail
// first with their own message.
vi.setConfig({ testTimeout: 90_000 })

const SANYA = { code: '3157', name: '三亚', international: false }
const HANGZHOU = { code: '3153', name: '杭州', international: false }

/**
 * The given form is spread last, so it can override the two-night stay. Without a city, the tests
 * expect the list to be for 广州.
 */
const lastSearch = (form: object) => ({
  'host:HOTEL_SEARCH_DATA': { checkInDate: dateIn(10), checkOutDate: dateIn(12), ...form },
})

const rows = (frame: Frame) => frame.locator('.osc-scroller article')
const names = (frame: Frame) => rows(frame).locator('h2').allTextContents()
/**
 * The thousands comma is removed before conversion, so "1,299" becomes 1299; Number would
 * otherwise give NaN.
 */
const prices = async (frame: Frame) =>
  (await rows(frame).locator('.price').allTextContents()).map((text) => Number(text.replace(',', '')))

/** Lets the polls go out one after the other until something is so. */
const pollUntil = (phone: Phone, isSo: () => Promise<unknown>) =>
  vi.waitUntil(
    async () => {
      // Pending work is finished before the check, and only then do two seconds pass for the next
      // poll. The interval is 0 because the waiting happens in here.
      await phone.settled()
      if (await isSo()) return true
      await phone.pass(2000)
    },
    { timeout: 60_000, interval: 0 },
  )

/**
 * The returned array keeps filling while the test runs. Each poll adds an entry, so at(-1) means
 * the latest request, not the latest search.
 */
function watchRequests(phone: Phone) {
  const requests: QueryConfig[] = []
  phone.page.on(
    'request',
    (request) => request.url().endsWith('/referPrice') && requests.push(request.postDataJSON()),
  )
  return requests
}

async function reachList(phone: Phone, requests: QueryConfig[]) {
  const list = await phone.shows('HotelResult')
  // A count of 0 is falsy, so the polling goes on until at least one row is shown.
  const listed = () => pollUntil(phone, () => rows(list).count())
  await listed()
  return { phone, list, requests, listed }
}

async function openList(form: object = {}, options: PhoneOptions = {}) {
  // The options are spread last, so a storage given there replaces the one made from form
  // altogether; a caller who passes it must include lastSearch itself.
  const phone = await openPhone({ hasClock: true, storage: lastSearch(form), ...options })
  // The watcher is attached before the page starts, otherwise requests[0] would not be the first
  // request.
  const requests = watchRequests(phone)
  await phone.start('hotel/hotelResult', options.query)
  return reachList(phone, requests)
}

/** The analytics events by their ids, and by their attributes where they have any. */
async function reported(phone: Phone) {
  // Results are joined method by method, not by time: plain events come first, then those with a
  // label, then those with attributes. Expected lists have to follow that grouping.
  const methods = ['mobEventClick', 'mobEventLabelClick', 'mobEventMapClick']
  const calls = await Promise.all(methods.map((method) => phone.calls('eventModule', method)))
  return calls.flat().map((args) => args.join(' '))
}

/**
 * Taps are limited to the dialog, because the same texts may also stand in the list behind it.
 * With no taps given, the sheet is simply confirmed as it is.
 */
async function chooseIn(list: Frame, sheet: string, ...taps: string[]) {
  await tapButton(list, sheet)
  for (const text of [...taps, '确定'])
    await list.getByRole('dialog').getByText(text, { exact: true }).click()
}

it('leads from the home to a list that is paged to its end in a hurry, with every hotel once', async () => {
  const phone = await openPhone({
    hasClock: true,
    storage: lastSearch({ city: HANGZHOU }),
    page: 'hotel/hotel',
  })
  const home = await phone.shows('HotelIndex')
  await home.getByText('杭州').first().waitFor()
  await home
    .getByRole('button', { name: /^(搜索|查找|查询)/ })
    .last()
    .click()
  const { list } = await reachList(phone, [])

  // The tip stands for two seconds only.
  await list.evaluate(() =>
    new MutationObserver(() => {
      // Only the first sighting is kept, with the number of hotels present at that moment. A data
      // attribute holds text, hence the comparison with '60' below.
      if (document.querySelector('.first-visit'))
        document.body.dataset.tippedAt ??= String(document.querySelectorAll('article').length)
    }).observe(document.body, { childList: true, subtree: true }),
  )
  await vi.waitUntil(
    async () => {
      // The wheel acts on whatever lies under the pointer, so the pointer is placed over the list
      // first.
      await phone.page.mouse.move(150, 500)
      await phone.page.mouse.wheel(0, 9000)
      await phone.pass(800)
      await phone.settled()
      return list.getByText('没有更多酒店了').count()
    },
    { timeout: 80_000, interval: 0 },
  )
  const all = await names(list)
  // The set drops repeated names; 120 on both sides means that overlapping page loads neither lost
  // a hotel nor showed one twice.
  expect([all.length, new Set(all).size]).toEqual([120, 120])
  expect(await list.locator('body').getAttribute('data-tipped-at')).toBe('60')

  await tapButton(list, '回到顶部')
  await button(list, '回到顶部').waitFor({ state: 'detached' })
  expect(await flawsOf(list)).toEqual([])
})

it('narrows by price, stars and a landmark with a radius, and clears it all again', async () => {
  const { phone, list, requests, listed } = await openList()
  // The untouched request and names are kept as the state that clearing everything must lead back
  // to.
  const [atFirst, firstRequest] = [await names(list), requests[0]]

  await tapButton(list, '价格星级')
  // The bounds are entered the wrong way round and one carries a unit. The request must still read
  // 300-900.
  await fill(list, '最低价', '900元')
  await fill(list, '最高价', '300')
  for (const name of ['四星/高档', '三星/舒适', '确定']) await tapButton(list, name)
  await listed()
  expect(requests.at(-1)!.filter).toMatchObject({ price: '300-900', star: '4:3' })
  expect((await prices(list)).filter((price) => price < 300 || price > 900)).toEqual([])

  await chooseIn(list, '位置距离', '景点', '陈家祠')
  // The sheet is opened a second time to add a radius to the landmark already chosen; both must
  // end up in the same request.
  await chooseIn(list, '位置距离', '3公里内')
  await listed()
  expect(requests.at(-1)).toMatchObject({
    searchType: 'keyword',
    sort: { by: 'distance' },
    geo: { distance: 3 },
  })
  expect(await rows(list).first().innerText()).toContain('距离陈家祠')
  expect(await phone.stored('host:HOTEL_SEARCH_DATA')).toMatchObject({
    poiHistory: [{ keyword: expect.stringMatching(/^陈家祠::\d+::landmarks$/) }],
  })

  await tapButton(list, '距离优先')
  await tapButton(list, '高价优先')
  await expect.poll(() => requests.at(-1)!.sort).toEqual({ by: 'price', order: 'desc' })
  await listed()
  const sorted = await prices(list)
  // toSorted returns a copy, so the prices as shown are compared with their own descending order.
  expect(sorted).toEqual(sorted.toSorted((one, other) => other - one))

  await tapButton(list, '清除')
  await chooseIn(list, '价格星级', '重置')
  await listed()
  // The whole body is compared, so a leftover sort, radius, price or star would show.
  expect(requests.at(-1)).toEqual(firstRequest)
  expect(await names(list)).toEqual(atFirst)
  // Of the conditions in the bar, only the default order may still be marked as set.
  expect(await list.locator('.condition-bar .set span:first-child').allInnerTexts()).toEqual(['受欢迎度'])
})

it('offers its conditions when nothing is found, and searches without the one that is dropped', async () => {
  const { phone, list, requests, listed } = await openList({ city: SANYA })
  await chooseIn(list, '价格星级', '¥200以下', '五星/豪华')
  // No hotel fits five stars below 200, so the wait is for the heading of the recommendations.
  await pollUntil(phone, () => list.getByText('为您推荐以下酒店').count())
  expect(await list.locator('article').count()).toBe(5)

  await tapButton(list, '¥0~200')
  await tapButton(list, '确定')
  await listed()
  // Dropping the price tag empties that condition alone; the five stars stay in the search.
  expect(requests.at(-1)!.filter).toMatchObject({ price: '', star: '5' })
})

it('a sheet holds the back gesture, and its close mark takes back what was chosen in it', async () => {
  const { phone, list, requests, listed } = await openList({ poiData: { keyword: '珀悦酒店::brands' } })
  // Gives the arguments of the latest call: [false] while a sheet is open, [true] once it has
  // closed.
  const swipeBack = async () => (await phone.calls('nativeModule', 'enableSwipeBack')).at(-1)
  await tapButton(list, '筛选')
  expect(await swipeBack()).toEqual([false])
  await tapButton(list, '重置')
  // Closing discards the reset, so the brand that came with the keyword is still pressed when the
  // sheet is opened again.
  await tapButton(list, '关闭')
  await tapButton(list, '筛选')
  await list.getByRole('tab', { name: '酒店品牌' }).click()
  expect(await list.locator('.option[aria-pressed=true] .ellipsis').allInnerTexts()).toEqual(['珀悦酒店'])
  await phone.back()
  await expect.poll(swipeBack).toEqual([true])
  await tapButton(list, '筛选')
  await phone.page.keyboard.press('Escape')
  await list.getByRole('dialog').waitFor({ state: 'detached' })

  await chooseIn(list, '位置距离')
  // The sheet shows the searched brand as chosen, so adding a second one moves both into
  // filter.brand and leaves the keyword empty. A score of 4.0 is sent as 80, on a scale twenty
  // times as large.
  await chooseIn(list, '筛选', '4.0分以上', '酒店品牌', '云澜大酒店', '其他服务', '可订')
  await listed()
  expect(requests.at(-1)).toMatchObject({
    keyword: '',
    searchType: 'all',
    limiter: { bookable: true },
    filter: { score: '80-100', brand: '云澜大酒店:珀悦酒店' },
  })
})

it('keeps a searched brand that the filter sheet does not offer', async () => {
  // With the places request failing, the sheet has no brands to show. Confirming it must then
  // leave the brand in the keyword instead of losing it.
  const prepare: PhoneOptions['prepare'] = (page) => page.route('**/geo/pois*', (route) => route.abort())
  const { list, requests, listed } = await openList({ poiData: { keyword: '珀悦酒店::brands' } }, { prepare })
  await chooseIn(list, '筛选', '4.0分以上')
  await listed()
  expect(requests.at(-1)).toMatchObject({ keyword: '珀悦酒店::brands', filter: { score: '80-100' } })
})

it('searches a hot zone, and takes the keyword that the keyword screen hands back', async () => {
  const { phone, list, requests, listed } = await openList()
  await list.getByRole('button', { name: /^珠江新城 / }).click()
  await listed()
  expect(requests.at(-1)!.keyword).toMatch(/^珠江新城::\d+::zone$/)
  await chooseIn(list, '位置距离', '3公里内')
  // The radius has to join the zone's search without releasing its chip, which is checked right
  // after.
  await listed()
  expect(requests.at(-1)!.geo.distance).toBe(3)
  expect(await list.locator('.zone-chip[aria-pressed=true]').allInnerTexts()).toEqual([
    expect.stringContaining('珠江新城'),
  ])

  // The stored city is changed behind the list's back. Only the keyword may be taken over on
  // return, so the city must be 广州 again afterwards.
  await phone.store(lastSearch({ city: SANYA }))
  await list.locator('.keyword').click()
  await (await phone.shows('HotelPOI')).getByText('珀悦酒店', { exact: true }).first().click()
  // Both signs are required: the rows must belong to the brand, and the latest request must carry
  // it as a brand keyword.
  await pollUntil(
    phone,
    async () => (await names(list))[0]?.startsWith('珀悦酒店') && requests.at(-1)!.keyword.includes('brands'),
  )
  expect(requests.at(-1)).toMatchObject({ keyword: '珀悦酒店::brands', sort: { by: 'recommendation' } })
  expect(await phone.stored('host:HOTEL_SEARCH_DATA')).toMatchObject({ city: { name: '广州' } })
  expect(await list.locator('.zone-chip[aria-pressed=true]').count()).toBe(0)
  await tapButton(list, '全部区域')
  await expect.poll(() => requests.at(-1)).toMatchObject({ keyword: '', searchType: 'all' })
})

it.each(['重试', '清除'])('knows its city after "%s" when it began without a network', async (way) => {
  const storage = lastSearch({ poiData: { keyword: '珀悦酒店::brands' } })
  const phone = await openPhone({ hasClock: true, storage })
  // The gateway is cut off before the page starts, so whatever the list looks up about its city
  // fails along with the hotels.
  await phone.page.route('**/gateway/**', (route) => route.abort())
  await phone.start('hotel/hotelResult')
  const failed = await phone.shows('HotelResult')
  await pollUntil(phone, () => button(failed, '重试').count())

  await phone.page.unroute('**/gateway/**')
  await tapButton(failed, way)
  const { list, listed } = await reachList(phone, [])
  // Zones, brands and landmarks depend on the city. Finding all three shows that recovery fetched
  // more than the hotels.
  await list.getByRole('button', { name: /^珠江新城 / }).waitFor()
  await tapButton(list, '筛选')
  await list.getByRole('tab', { name: '酒店品牌' }).click()
  await list.getByRole('dialog').getByText('云澜大酒店', { exact: true }).waitFor()
  await tapButton(list, '关闭')
  await chooseIn(list, '位置距离', '景点', '陈家祠')
  await listed()
  expect(await rows(list).first().innerText()).toContain('距离陈家祠')
})

it("searches once for the calendar's dates, and still takes the guests that another page stores", async () => {
  const { phone, list, requests, listed } = await openList({ city: SANYA })
  // The first search is given time to finish its polls, so that none of them is counted with the
  // calendar's requests.
  await phone.pass(10_000)
  await phone.settled()
  // The array is emptied in place because the watcher keeps pushing into this same one.
  requests.length = 0

  const stay = { checkInDate: dateIn(20), checkOutDate: dateIn(23) }
  await list.locator('.dates').click()
  await phone.page.getByLabel('入住 · Check-in', { exact: true }).fill(stay.checkInDate)
  await phone.page.getByLabel('离店 · Check-out', { exact: true }).fill(stay.checkOutDate)
  // The return event is sent both before and after the dates are confirmed; neither may start a
  // search of its own.
  await phone.emit('notifyPop')
  await phone.page.getByText('确定 · Done').click()
  await phone.emit('notifyPop')
  await pollUntil(phone, async () => requests.length >= 3)
  await phone.pass(10_000)
  // Matching an array also checks its length. After ten more seconds there are still just three
  // requests, all with the new dates: one search and its polls.
  expect(requests).toMatchObject([stay, stay, stay])

  await tapButton(list, '历史足迹')
  await phone.shows('HistoricalRecords')
  // The spread keeps the rest of the form, so only the children differ. The request then carries
  // them as children: 2 and childrenAge: '0,5'.
  await phone.store({
    formData: { ...((await phone.stored('formData')) as object), child: 2, childAge: [0, 5] },
  })
  await phone.back()
  await expect.poll(() => requests.at(-1)).toMatchObject({ ...stay, children: 2, childrenAge: '0,5' })
  await listed()
})

it("shows a member's coupons, hands a hotel to its detail, and learns from it that the rooms are gone", async () => {
  const { phone } = await openPhoneAsMember({
    hasClock: true,
    storage: lastSearch({ city: SANYA }),
    page: 'hotel/hotelResult',
  })
  const { list } = await reachList(phone, [])
  await list.getByText(/^您有\d张价值\d+元的优惠券待使用/).waitFor()

  const [price] = await prices(list)
  await rows(list).first().click()
  // The price shown in the row travels in the address, while bookable is passed on empty.
  await expect
    .poll(async () => (await phone.pages()).at(-1))
    .toMatch(new RegExp(`HotelResultDetail\\?hotelId=3157\\d+&price=${price}&.*bookable=$`))
  const detail = await phone.shows('HotelResultDetail')
  // The detail page writes the price with a thousands comma, so the number is formatted the same
  // way before the search.
  await pollUntil(phone, () => detail.getByText(price!.toLocaleString('en')).count())
  const storedPrice = async () =>
    ((await phone.stored('formData')) as { status: { price: number } }).status.price
  expect(await storedPrice()).toBe(price)

  // Watching begins only now, so the final count leaves out what the list asked for earlier.
  const requests = watchRequests(phone)
  // The usual answer is fetched and cut down to its first hotel, whose status is changed to sold
  // out.
  await phone.page.route('**/referPrice', async (route) => {
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: [{ ...answer.data[0], status: 'SELLOUT' }] } })
  })
  await phone.page.route('**/ratePlan', (route) =>
    route.fulfill({ json: { code: 200, request: route.request().postDataJSON(), data: { rateplans: {} } } }),
  )
  // A stored price of 0 is what the detail page leaves behind once the rooms are gone; the list
  // reads it on return and marks the row.
  await pollUntil(phone, async () => (await storedPrice()) === 0)
  await phone.back()
  await rows(list).first().getByText('满房').waitFor()
  // A single request for the first 20 hotels has gone out since the detail page opened.
  expect(requests).toMatchObject([{ pag: { from: 0, size: 20 } }])
})

it.each(['android', 'ios'])(
  'on the map of %s: picks a pin, moves, and searches that area',
  async (platform) => {
    const { phone, list, requests } = await openList({}, { platform })
    // Leaflet leaves its name on the window.
    const hasMapLibrary = () => list.evaluate(() => 'L' in window)
    // The map library must be absent until the map is first opened, so that the plain list does
    // not load it.
    expect(await hasMapLibrary()).toBe(false)
    await tapButton(list, '地图')
    // The search button returns once the map has its hotels, so the same wait serves for the
    // opening and for each later search.
    const mapStands = () => pollUntil(phone, () => button(list, '在此区域找酒店').count())
    await mapStands()
    expect(await hasMapLibrary()).toBe(true)

    const pins = list.locator('.map-pin')
    for (const pin of [pins.nth(0), pins.nth(1)]) {
      // Enter on a pin must work like a tap: the heading of the card has to take the name from the
      // pin's title.
      await pin.press('Enter')
      await list.getByRole('heading', { name: (await pin.getAttribute('title'))!, exact: true }).waitFor()
    }

    const searchArea = async () => {
      await tapButton(list, '在此区域找酒店')
      await mapStands()
      return requests.at(-1)!.geo
    }
    const before = await searchArea()
    await phone.page.mouse.move(300, 180)
    await phone.page.mouse.down()
    // Dragging from 300 to 260 pulls the map 40 pixels to the left, which brings land further east
    // into view, so the left edge gains longitude.
    await phone.page.mouse.move(260, 180, { steps: 4 })
    await phone.pass(300)
    await phone.page.mouse.up()
    const after = await searchArea()
    expect(Number(after.topLeft.lon)).toBeGreaterThan(Number(before.topLeft.lon))
    expect(Number(after.topLeft.lat)).toBeGreaterThan(Number(after.bottomRight.lat))
    expect(await pins.count()).toBe(20)

    await tapButton(list, '我的位置')
    await list.locator('.map-user').waitFor()

    // Back leaves the map but not the page: the rows must be there again.
    await phone.back()
    await rows(list).first().waitFor()
  },
)

it('survives hotels whose fields are texts or missing, in the list and on the map', async () => {
  // The first hotel mixes numbers and texts, the second lacks most fields, and the third entry is
  // null and must not produce a row.
  const data = [
    {
      hotelID: 1,
      nameEng: '100% Inn',
      score: '36',
      star: 3.5,
      distance: 1250,
      refPriceWithoutTax: '1249.5',
      discount: -50,
      lat: '23.1',
      lng: '113.3',
    },
    { hotelID: 2, nameChn: '小屋', status: 'SELLOUT', labels: [null], images: [{ url: 'javascript:1' }] },
    null,
  ]
  const prepare: PhoneOptions['prepare'] = (page) =>
    page.route('**/referPrice', (route) => route.fulfill({ json: { code: 200, data } }))
  const { list } = await openList({}, { prepare })
  // Characters from the private use area, where icon fonts keep their symbols, are removed along
  // with repeated white space, so that only readable text is compared.
  const [inn, hut] = (await rows(list).allInnerTexts()).map((text) =>
    text.replace(/[\s\ue000-\uf8ff]+/g, ' ').trim(),
  )
  // The values follow from the data: 36 / 20 = 1.8, 1250 metres become 1.3 kilometres, 1249.5 is
  // shown as 1,249, and adding back the discount of 50 gives 1299.5, shown as 1,299.
  expect([inn, hut]).toEqual(['100% Inn 1.8 三星/舒适 1.3公里距离市中心 ¥ 1,299 1,249 起', '小屋 满房'])
  expect(await flawsOf(list)).toEqual([])

  await tapButton(list, '地图')
  // Only the first hotel has coordinates, so there is one pin, and its price is written without a
  // comma.
  await expect.poll(() => list.locator('.map-pin').allInnerTexts()).toEqual(['¥1249'])
})

it("takes the host's wish for flight customers' prices once, hands a banner to the host, and reports both", async () => {
  const storage = { ...lastSearch({}), 'host:HOTEL_SEARCH_DATA_FILTER': { xSell: true } }
  const { phone, list, requests } = await openList({}, { storage })
  expect(requests.at(-1)!.limiter.xsell).toBe(true)
  expect(await list.locator('.condition-bar .set').last().innerText()).toContain('筛选')
  // The wish is set to false once it has been read, so a later list does not apply it again.
  expect(await phone.stored('host:HOTEL_SEARCH_DATA_FILTER')).toEqual({ xSell: false })

  // The second banner is clicked, and its zero-based position 1 is the last argument given to the
  // host.
  await list.locator('.list-slider button').nth(1).click()
  await expect
    .poll(() => phone.calls('pageModule', 'showHotelRecommend'))
    .toEqual([['广州', expect.stringContaining('"newLabels"'), 1]])
  expect(await reported(phone)).toEqual([
    'hotel_list_imp',
    'APP_Hotel_list_hotregion_view',
    'hotel_home_banner_click',
    'hotel_detail_attribution 酒店列表',
    'APP_Hotel_list_view cityname 广州',
    'APP_Hotel_list_view isonternation false',
  ])
})

it("marks the member's favourites anew at each return", async () => {
  const { phone } = await openPhoneAsMember({
    hasClock: true,
    storage: lastSearch({ city: SANYA }),
    page: 'hotel/hotelResult',
  })
  const { list } = await reachList(phone, [])
  const stars = list.getByLabel('已收藏')
  expect(await stars.count()).toBe(0)

  await rows(list).first().click()
  await phone.shows('HotelResultDetail')
  // The id is read from the address of the detail page, and turned into a number because the
  // answer below lists ids as numbers.
  const hotelId = Number(/hotelId=(\d+)/.exec((await phone.pages()).at(-1)!)![1])
  // The favourite appears only in answers given from here on. The star can therefore show up only
  // if the list asks again when the user returns.
  await phone.page.route('**/query-summary', (route) =>
    route.fulfill({ json: { resultCode: 200, hotelIds: [hotelId] } }),
  )
  await phone.back()
  await rows(list).first().getByLabel('已收藏').waitFor()
  expect(await stars.count()).toBe(1)
})
