/*
 * Tests the flight home: its route, dates, cabin and passengers, and how a search starts from
 * them. Most tests open it through openHome, which keeps the position from it, and then act like a
 * picker: returnWith stores a choice and goes back until the home is on top. A search is judged by
 * the searchCondition record and by the page that opens over the home. Starting the flights again
 * on the same phone shows what the home remembers.
 */
import type { Route } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { openPhone, type Phone } from './support/phone'
import { fillStorage, tapText } from './support/screen'

const HOME = 'flights/flightsIndex'
/**
 * A day in milliseconds, used both to move the phone's clock and to set the end of a session.
 */
const DAY = 86_400_000

/** "YYYY-MM-DD" on this phone. */
const city = (c: string, d: string, i = true) => ({ c, d, t: 'C', i })
const beijing = city('BJS', '北京', false)
const singapore = city('SIN', '新加坡')
const tokyo = city('TYO', '东京')

/**
 * The last entry of the stack is the page on top. Only a part of its address has to match, so a
 * query such as depOrArr=dep can be checked as well.
 */
const opensWith = async (phone: Phone, bundle: string) =>
  expect.poll(async () => (await phone.pages()).at(-1)).toContain(bundle)

/** Comes back from a picker that has left its choice in the phone's storage. */
async function returnWith(phone: Phone, records: Record<string, object>) {
  // The needUpdate flag is added after the record's own fields, so it is true for each one.
  await phone.store(
    Object.fromEntries(
      Object.entries(records).map(([key, record]) => [key, { ...record, needUpdate: true }]),
    ),
  )
  await expect
    .poll(async () => {
      // Each try goes back first and looks afterwards, so a picker must be on top when this is
      // called. The trying ends as soon as the home is there.
      await phone.back()
      return (await phone.pages()).at(-1)
    })
    .toContain(HOME)
}

/** The home of someone without a position, a history or a past. */
async function openHome(options: Parameters<typeof openPhone>[0] = {}) {
  const phone = await openPhone(options)
  // This has to come before the start, since the home may ask for the position as soon as it
  // opens.
  await phone.withhold('nativeModule', 'getLocation')
  await phone.start('flights')
  return { phone, home: await phone.shows(HOME) }
}

it('left open over night searches from the new day on, also after its calendar', async () => {
  const { phone, home } = await openHome({ hasClock: true })
  await home.getByText('北京').waitFor()
  const date = home.locator('.date').first()
  // Kept for comparison: the choice made below is for this same day, which is over by the time the
  // calendar closes.
  const shown = await date.innerText()
  await date.tap()
  await opensWith(phone, 'flightCalendar')
  // Midnight passes while the calendar is open, so the departure that it returns, dateIn(0), is
  // already yesterday on the phone.
  await phone.page.clock.fastForward(DAY)
  await returnWith(phone, { checkdate: { depDate: dateIn(0), returnDate: dateIn(3), index: '0' } })
  await phone.settled()
  expect(await date.innerText()).not.toBe(shown)

  await phone.page.clock.fastForward(DAY)
  await tapText(home, '搜索机票')
  await opensWith(phone, 'timelineStepOne')
  // Two days have passed in all, so the departure has moved from day 0 to day 2. The return on day
  // 3 is still ahead and stays.
  expect(await phone.stored('searchCondition')).toMatchObject({ depDate: dateIn(2), returnDate: dateIn(3) })
})

describe('a search', () => {
  it('of two legs there and back becomes a round trip', async () => {
    const { phone, home } = await openHome()
    await home.getByText('北京').waitFor()
    await home.getByText('新加坡').waitFor()
    expect(await home.getByRole('tab', { selected: true }).textContent()).toContain('往返')

    await tapText(home, '多程')
    // The second leg is still incomplete, so the search must stop with a message, store nothing
    // and open no page.
    await tapText(home, '搜索机票')
    await home.getByText('请完善第二程的出行信息').waitFor()
    expect(await phone.stored('searchCondition')).toBeNull()
    expect(await phone.stack()).toHaveLength(1)

    await tapText(home, '到达城市')
    await opensWith(phone, 'flightCity?depOrArr=sarr')
    await returnWith(phone, { sarrCity: beijing })
    await tapText(home, '出发时间')
    await opensWith(phone, 'flightCalendar')
    // Only the arrival of the second leg was chosen. Its departure, SIN, was taken over from the
    // arrival of the first leg, and the calendar is asked for exactly this pair.
    const { depCity: from, returnCity: to } = await phone.query()
    expect([from, to]).toEqual([expect.stringContaining('SIN'), expect.stringContaining('BJS')])
    const [depDate, sDate] = [dateIn(0), dateIn(5)]
    // Here sDate is the day of the second leg. The returnDate of day 3 differs from it on purpose,
    // to show which of the two ends up in the search.
    await returnWith(phone, { checkdate: { depDate, returnDate: dateIn(3), sDate, tDate: '', index: '2' } })
    // Cuts month and day out of the date: "2030-01-06" would be looked for as "01月06日".
    await home.getByText(`${sDate.slice(5, 7)}月${sDate.slice(8)}日`).waitFor()

    await tapText(home, '搜索机票')
    await opensWith(phone, 'timelineStepOne')
    // BJS-SIN followed by SIN-BJS is stored as one round trip, with the second leg's day 5 as its
    // return.
    expect(await phone.stored('searchCondition')).toMatchObject({
      id: `ZH/BJS-SIN_${depDate}_${sDate}*RT*Economy`,
      tripType: 'RT',
      depDate,
      returnDate: sDate,
    })
  })

  it('that could not be stored opens no results', async () => {
    const { phone, home } = await openHome()
    // With the storage full the search cannot be written down, and the results page must not open
    // without it.
    await fillStorage(home)
    await tapText(home, '搜索机票')
    await home.getByText('存储空间不足').waitFor()
    expect(await phone.stack()).toHaveLength(1)
  })

  it('keeps its cabin when the web build starts the home anew', async () => {
    const { phone, home } = await openHome({ platform: 'web' })
    await tapText(home, '新加坡')
    await opensWith(phone, 'flightCity')
    // A trip within China comes first, so that the cabin 商务/头等舱 can be chosen. Changing the
    // arrival to Tokyo afterwards makes the trip international.
    await returnWith(phone, { arrCity: city('SHA', '上海', false) })
    await home.getByText('上海', { exact: true }).waitFor()
    await home.getByText('经济舱').click()
    await tapText(home, '商务/头等舱')
    await tapText(home, '上海')
    await opensWith(phone, 'flightCity')
    await returnWith(phone, { arrCity: tokyo })
    await home.getByText('东京', { exact: true }).waitFor()
    await tapText(home, '搜索机票')
    await opensWith(phone, 'timelineStepOne')

    await phone.start('flights')
    const anew = await phone.shows(HOME)
    await anew.getByText('东京', { exact: true }).waitFor()
    await phone.settled()
    // 高端经济舱 also contains 经济舱, so the lookbehind rules it out. The cabin picked for Shanghai must
    // not come back either, now that the trip goes to Tokyo.
    expect(await anew.locator('.form').innerText()).toMatch(/(?<!高端)经济舱/)
  })

  it('starts once, however often the button is tapped', async () => {
    const { phone, home } = await openHome()
    // Both clicks arrive before the results can cover the button, so the home itself has to ignore
    // the second.
    await home.getByText('搜索机票').dblclick()
    await opensWith(phone, 'timelineStepOne')
    expect(await phone.calls('mynavigator', 'push')).toHaveLength(1)
    expect(await phone.calls('nativeModule', 'onFlightEvent')).toEqual([['findFlights']])
  })

  it('to several cities starts again from the history with its own legs and cabin', async () => {
    const leg = (depCity: object, arrCity: object, days: number) => ({ depCity, arrCity, date: dateIn(days) })
    const segments = [leg(beijing, singapore, 4), leg(singapore, tokyo, 8), leg(tokyo, beijing, 9)]
    const route = { depCity: beijing, arrCity: singapore, depDate: dateIn(4), returnDate: dateIn(7) }
    // The three entries differ in what counts: the newest must not be mistaken for the chosen one,
    // the second has three legs and its own cabin, and the last departed two days ago.
    const searchHistory = [
      { ...route, id: 'newest', tripType: 'RT', cabinType: 'Economy', segments: [] },
      { ...route, id: 'several', tripType: 'CT', cabinType: 'First', segments },
      { ...route, id: 'past', tripType: 'OW', cabinType: 'Economy', segments: [], depDate: dateIn(-2) },
    ]
    const storage = { searchHistory, index: 0, navPage: '/flightCitydep' }
    const { phone, home } = await openHome({ platform: 'web', storage })

    // Dropping the first five characters leaves month and day, so "2030-01-05" becomes "01-05", as
    // the history shows it.
    const [day1, day2, day3] = segments.map(({ date }) => date.slice(5))
    await tapText(home, `北京-新加坡 ${day1}/ 新加坡-东京 ${day2}/ 东京-北京 ${day3}`)
    await opensWith(phone, 'timelineStepOne')
    expect(await phone.stored('searchCondition')).toMatchObject({
      tripType: 'CT',
      cabinType: 'First',
      segments,
    })

    // A new start must come up with the trip of several cities, not with the round trip that was
    // the newest entry before.
    await phone.start('flights')
    const anew = await phone.shows(HOME)
    await phone.settled()
    expect(await anew.getByRole('tab', { selected: true }).textContent()).toContain('多程')
    // The whole history is searched as text, so the past date may not survive in any field of any
    // entry.
    expect(JSON.stringify(await phone.stored('searchHistory'))).not.toContain(dateIn(-2))
  })
})

it('starts nothing without a network, and loads its pictures when that is back', async () => {
  const { phone, home } = await openHome()
  await phone.emit('networkStatusDidChange', { status: 'NONE' })
  await tapText(home, '搜索机票')
  await home.getByText('网络已失联，请检查网络设置').waitFor()
  expect(await phone.stored('searchCondition')).toBeNull()
  expect(await phone.stack()).toHaveLength(1)

  // The waiting begins before the network returns, because the request could otherwise be over
  // before anyone looks for it. It is awaited only after the event that causes it.
  const asked = phone.page.waitForRequest('**/app-banner/**')
  await phone.emit('networkStatusDidChange', { status: 'WIFI' })
  await asked
})

it('marks an unpaid order until it is paid', async () => {
  // The route reads this variable at each request, so changing it later changes the next answer.
  let totalRows = 1
  const session = { memberLogined: 'true', guid: 'member-1', token: 'secret', expires_in: Date.now() + DAY }
  const { phone, home } = await openHome({
    app: 'vumi',
    storage: session,
    prepare: (page) =>
      page.route('**/order/orderList', (route) => route.fulfill({ json: { resultCode: 200, totalRows } })),
  })
  await home.locator('.red-point').waitFor()
  totalRows = 0
  // Setting the count to zero changes nothing on the screen by itself. This event makes the home
  // ask again, and the mark goes away.
  await phone.emit('notifyPop')
  await home.locator('.red-point').waitFor({ state: 'detached' })
})

describe('the route', () => {
  it('leads to Beijing for someone in Singapore', async () => {
    // Opened without openHome, which would withhold the position that matters here. The answer has
    // to be in place before the start.
    const phone = await openPhone()
    await phone.answer('nativeModule', 'getLocation', { lgt: 103.99, lat: 1.36 })
    await phone.start('flights')
    const home = await phone.shows(HOME)
    await expect.poll(() => home.locator('.cities').innerText()).toMatch(/新加坡\s+北京/)
  })

  it('keeps a departure that was chosen before the position was known', async () => {
    let tellPosition = () => {}
    const isPositionKnown = new Promise<void>((resolve) => (tellPosition = resolve))
    const canton = city('CAN', '广州', false)
    const phone = await openPhone({
      prepare: async (page) => {
        // The nearest airport stays unanswered until tellPosition is called, which leaves time to
        // choose a departure by hand.
        await page.route('**/find-nearest', async (route) => {
          await isPositionKnown
          await route.fulfill({ json: { code: 'CAN' } })
        })
        await page.route('**/find-lang-airport/**', (route) => route.fulfill({ json: { result: [canton] } }))
      },
    })
    const asked = phone.page.waitForRequest('**/find-nearest')
    await phone.start('flights')
    const home = await phone.shows(HOME)
    // From here on the question about the position is under way, so the choice of Tokyo falls
    // between question and answer.
    await asked
    await tapText(home, '北京')
    await opensWith(phone, 'flightCity?depOrArr=dep')
    await returnWith(phone, { depCity: tokyo })
    await home.getByText('东京').waitFor()

    // Listening starts before the answer is released. The name of Guangzhou then has to arrive and
    // the page to settle, since a late overwrite could otherwise go unnoticed.
    const named = phone.page.waitForResponse('**/find-lang-airport/**')
    tellPosition()
    await named
    await phone.settled()
    expect(await home.getByText('东京').count()).toBe(1)
  })

  it('leads from Beijing to Singapore in a new language, also after an exchange on iOS', async () => {
    const { phone, home } = await openHome({
      platform: 'ios',
      storage: { searchHistory: [] },
      hasClock: true,
    })
    // Picks out runs of two or more characters without spaces or brackets, so "Beijing (BJS)"
    // gives "Beijing" and "BJS".
    const route = async () => (await home.locator('.cities').first().innerText()).match(/[^\s()]{2,}/g)
    await home.getByText('北京').waitFor()
    // The exchange turns the route round first, so that the new language has something to undo.
    await home.getByRole('button', { name: '交换' }).click()
    await expect.poll(route).toEqual(['新加坡', '北京'])

    await phone.emit('langChange', { lang: 'en' })
    await tapText(home, 'Round-trip')
    await phone.pass(600)
    expect(await route()).toEqual(['Beijing', 'BJS', 'Singapore', 'SIN'])
    // An empty history was stored at the beginning, so null means that the record was removed and
    // not merely emptied.
    expect(await phone.stored('searchHistory')).toBeNull()
  })
})

it('forgets the places of a search in another language', async () => {
  // The entry was made in Chinese while the phone opens in English, and its route, Tokyo to
  // Beijing, differs from the default one. Seeing Beijing before Singapore thus proves that it was
  // not used.
  const entry = { lang: 'ZH', tripType: 'OW', cabinType: 'Economy', depCity: tokyo, arrCity: beijing }
  const searchHistory = [{ ...entry, id: 'ZH', depDate: dateIn(4), returnDate: dateIn(7), segments: [] }]
  const storage = { searchHistory, internationalCityHistory: [tokyo] }
  const { phone, home } = await openHome({ lang: 'EN', storage })
  // The s flag lets the dot match line breaks, which may stand between the two cities.
  await expect.poll(() => home.locator('.cities').innerText()).toMatch(/Beijing.*Singapore/s)
  expect(await home.locator('.history').count()).toBe(0)
  expect(await phone.stored('internationalCityHistory')).toBeNull()
})

it('leaves the search to the pages above when the language changes', async () => {
  const { phone, home } = await openHome()
  await tapText(home, '搜索机票')
  await phone.shows('timelineStepOne')
  await phone.settled()
  await phone.emit('langChange', { lang: 'en' })
  // The removed history is the sign that the home, though covered, has dealt with the new
  // language. Only then does it mean something that the search is still there for the pages above.
  await expect.poll(() => phone.stored('searchHistory')).toBeNull()
  expect(await phone.stored('searchCondition')).toMatchObject({ depCity: { c: 'BJS' } })
})

it('keeps the news of the newest language when the earlier ones come later', async () => {
  const late: Route[] = []
  const news = (title: string) => ({ json: [{ title, link: '' }] })
  const { phone, home } = await openHome({
    prepare: async (page) => {
      // The request is only put aside and not answered, so the Chinese news can be delivered after
      // the English ones.
      await page.route('**/text-banner/ZH', (route) => void late.push(route))
      await page.route('**/text-banner/EN', (route) => route.fulfill(news('News')))
    },
  })
  await expect.poll(() => late.length).toBe(1)
  await phone.emit('langChange', { lang: 'en' })
  await home.getByText('News').waitFor()
  // The old answer comes last and must not replace what belongs to the current language.
  await late[0]!.fulfill(news('新闻'))
  await phone.settled()
  expect(await home.getByText('News').count()).toBe(1)
})

describe('the passengers', () => {
  it('are no more than two children for each adult, and stay for the next visit', async () => {
    const { phone, home } = await openHome()
    const sheet = home.getByRole('dialog')
    const more = (kind: string) => sheet.getByRole('button', { name: `${kind} 增加` })
    const counts = () => sheet.locator('output').allTextContents()

    await tapText(home, '成人 1，儿童 0')
    await more('成人').click()
    // Forced clicks skip the check whether the button can be used, so the limit is really tried.
    // Six attempts with two adults end at 2 × 2 = 4 children.
    for (let attempt = 0; attempt < 6; attempt++) await more('儿童').click({ force: true })
    expect(await counts()).toEqual(['2', '4'])
    // Closing the sheet drops the changes, so it opens again with one adult and no child. The back
    // key further down also only closes the sheet, and neither way stores anything.
    await sheet.getByRole('button', { name: '关闭' }).click()
    await tapText(home, '成人 1，儿童 0')
    expect(await counts()).toEqual(['1', '0'])
    await phone.back()
    await sheet.waitFor({ state: 'detached' })
    await tapText(home, '成人 1，儿童 0')
    expect(await phone.stored('passengerNumber')).toBeNull()

    await more('成人').click()
    await more('儿童').click()
    await sheet.getByRole('button', { name: '确认' }).click()
    await home.getByText('成人 2，儿童 1').waitFor()
    expect(await phone.stored('passengerNumber')).toEqual({ Adult: 2, Child: 1, Infant: 0 })

    // A new start has to show the stored numbers, not one adult and no child.
    await phone.start('flights')
    await (await phone.shows(HOME)).getByText('成人 2，儿童 1').waitFor()
  })
})

describe('a banner', () => {
  const reDirect = {
    departureCode: 'BJS',
    returnCode: 'TYO',
    tripType: 'RT',
    seatType: 'Business',
    departureDate: dateIn(20),
    returnDate: dateIn(27),
  }

  // Both rows click the same banner. They differ in whether the arrival city is found, and so in
  // the page that is on top at the end.
  it.each([
    ['starts the search that it advertises', [tokyo], 'timelineStepOne'],
    ['does nothing when its city is unknown', [], HOME],
  ])('%s', async (_, arrivals, page) => {
    const { phone, home } = await openHome({
      storage: { timelineMode: 'timelineC' },
      // Inside this function page is the browser page and hides the expected page name from the
      // table.
      prepare: async (page) => {
        const banner = {
          imageUrl: '/flight-app/pages/images/logo.png',
          jumpType: 'search',
          name: '东京',
          reDirect,
        }
        await page.route('**/app-banner/**', (route) => route.fulfill({ json: [banner] }))
        await page.route('**/find-airport**', (route) => {
          // The city code stands in the address in Base64, and that tells the question about the
          // arrival from the one about the departure, which gets Beijing in both cases.
          const isArrival = route.request().url().includes(btoa('TYO'))
          return route.fulfill({ json: { resultCode: 200, result: isArrival ? arrivals : [beijing] } })
        })
      },
    })
    const answered = phone.page.waitForResponse((response) => response.url().includes(btoa('TYO')))
    await home.getByRole('button', { name: '东京' }).click()
    await answered
    // In the second case nothing is expected to happen, so the home needs time to do something
    // wrong before it is checked.
    await phone.settled()
    await opensWith(phone, page)
    // The banner names its fields differently from the search: departureDate becomes depDate, and
    // seatType becomes cabinType.
    const { departureDate: depDate, returnDate, seatType: cabinType } = reDirect
    expect(await phone.stored('searchCondition')).toEqual(
      arrivals.length ? expect.objectContaining({ tripType: 'RT', cabinType, depDate, returnDate }) : null,
    )
  })
})
