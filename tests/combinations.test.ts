/*
 * Drives the timelineC page, where a round trip is picked as one combination, through a browser
 * and a simulated host. Tests that need fixed rows go through openList, which puts a search in
 * storage, answers the page's searches from a function of the test's own and returns the page with
 * the gateway. What was asked for is then read from gateway.polls, what the host was told from
 * phone.calls, and what was kept from phone.stored. The tests of switching modes, logging in and
 * the back key open their pages by other helpers, as they depend on how the page is reached.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { swipe } from './support/gestures'
import { newMember } from './support/members'
import { openPage, type PhoneOptions } from './support/phone'
import { openResults } from './support/results'
import { button, flawsOf, tapButton } from './support/screen'
import {
  answerSearches,
  combination,
  combinations,
  search,
  SESSION_EXPIRED,
  type SearchAnswer,
} from './support/searches'

/**
 * Worked out once, so the search that is made and the address expected after leaving the combined
 * mode name the same two days.
 */
const DAYS = { depDate: dateIn(20), returnDate: dateIn(25) }

const rows = (frame: Frame) => frame.locator('article')
const tab = (frame: Frame, name: string) => frame.getByRole('tab', { name })
const choice = (frame: Frame, name: string) => frame.getByRole('checkbox', { name })

/**
 * The options are spread last, so a test that gives its own storage replaces the default one
 * whole: it must then bring its own searchCondition, and searched has no effect. The same holds
 * for prepare, without which the gateway's answers are not put in place.
 */
async function openList(
  answer: SearchAnswer,
  { searched, ...options }: PhoneOptions & { searched?: object } = {},
) {
  const gateway = answerSearches(answer)
  const opened = await openPage('timelineC', {
    query: { from: 'scriptFlightsIndex' },
    storage: { searchCondition: search({ tripType: 'RT', ...searched }) },
    prepare: gateway.prepare,
    ...options,
  })
  return { ...opened, gateway }
}

it(
  'a round trip is sorted, filtered, read to its end and chosen as a whole',
  { timeout: 90_000 },
  async () => {
    const { phone, frame: steps } = await openResults({
      searched: { tripType: 'RT', adultCount: 2, ...DAYS },
    })
    await tapButton(steps, '组合模式')
    const frame = await phone.shows('timelineC')
    await rows(frame).first().waitFor({ timeout: 20_000 })
    expect(await phone.stored('timelineMode')).toBe('timelineC')

    await tab(frame, '最快速').tap()
    await button(frame, '最快').waitFor()
    await tapButton(frame, '任意中转')
    await tapButton(frame, '只看直飞')
    await tapButton(frame, '筛选')
    await tab(frame, '个性化').tap()
    await choice(frame, '不看廉航').tap()
    await tapButton(frame, '确认')
    // Each round scrolls to the present bottom, because rows that arrive later move the bottom
    // further down. One scroll would reach just the end of what was loaded at that moment.
    await expect
      .poll(
        async () => {
          await frame.locator('.results').evaluate((list) => list.scrollTo(0, list.scrollHeight))
          return frame.getByText('已显示所有航班').count()
        },
        { timeout: 30_000 },
      )
      .toBe(1)
    // One pattern covers both filters: no row may speak of a budget airline or of a transfer. An
    // empty list would pass here too, but the tap on the last row below needs at least one.
    expect((await rows(frame).allTextContents()).join()).not.toMatch(/廉航|转/)
    expect(await flawsOf(frame)).toEqual([])

    await rows(frame).last().locator('.pick').tap()
    const summary = await phone.shows('summary')
    // The list stays open beneath the summary, so the picked row can still be read there by its
    // aria-current mark.
    const times = await frame.locator('[aria-current=true] .time').allTextContents()
    for (const time of [times[0]!, times[2]!]) await summary.getByText(time).first().waitFor()
    const param = JSON.parse(new URL(summary.url()).searchParams.get('param')!)
    // The two adults come from the search that was made, while children were not mentioned there
    // and must still arrive as 0.
    expect(param).toMatchObject({ adultAmount: 2, childAmount: 0 })

    await phone.back()
    await tapButton(frame, '自选模式')
    await rows(await phone.shows('timelineStepOne'))
      .first()
      .waitFor({ timeout: 20_000 })
    // A single entry shows that the step page took the place of the combined list. Were it laid on
    // top, timelineC would still be listed before it.
    expect(await phone.pages()).toEqual([
      `views/flights/timelineStepOne?from=timelineC&depDate=${DAYS.depDate}&returnDate=${DAYS.returnDate}`,
    ])
    expect(await phone.calls('nativeModule', 'setTimelineMode')).toEqual([['timelineC'], ['normal']])
  },
)

it('the filters go out as ten records behind the stops, and what was not confirmed is forgotten', async () => {
  const airline = (code: string, alliance: string) => ({
    code,
    name: `${code}航空`,
    alliance,
    lowestPrice: 900,
  })
  // The alliance names two of the three airlines, so choosing it must send CA and SQ but not MU.
  // The transfer airport comes without a price, unlike the airlines.
  const answer = combinations([combination(900)], {
    airlineInfo: [airline('CA', 'star alliance'), airline('MU', 'skyteam'), airline('SQ', 'star alliance')],
    allianceInfo: [{ alliance: 'star alliance', allianceName: '星空联盟', airlines: ['CA', 'SQ'] }],
    transferAirports: [{ code: 'PVG', name: '浦东机场', cityName: '上海' }],
  })
  const { phone, frame, gateway } = await openList(() => answer)
  await tapButton(frame, '任意中转')
  await tapButton(frame, '最多一次中转')
  await tapButton(frame, '筛选')
  // The same hours are offered for departure and for arrival. The first box on the opening tab is
  // the outbound departure, and the last one on the return tab is the inbound arrival, as the
  // records below confirm.
  await choice(frame, '06:00-12:00').first().tap()
  await tab(frame, '返程时间').tap()
  await choice(frame, '18:00-24:00').last().tap()
  await tab(frame, '航空公司').tap()
  await tapButton(frame, '星空联盟')
  await tab(frame, '中转机场').tap()
  // Having no price must leave the airport without a yuan sign, and must not be taken for having
  // no flights.
  expect(await frame.getByRole('tabpanel').innerText()).not.toMatch(/¥|暂无航班/)
  await choice(frame, '浦东机场').tap()
  await tab(frame, '个性化').tap()
  expect(await frame.getByRole('checkbox').count()).toBe(2)
  await choice(frame, '不看共享航班').tap()
  await tapButton(frame, '确认')
  // Filters left alone still go out, with an empty list or 'false', and the order is part of the
  // expectation. At most one stop becomes the values 0 and 1. Polling is needed because the search
  // follows the tap on the confirm button with some delay.
  await expect
    .poll(() => gateway.polls.at(-1)!.filters)
    .toEqual([
      { key: 'stops', values: [0, 1], voyage: 0 },
      { key: 'outboundDepTime', values: ['06:00-12:00'] },
      { key: 'outboundArrTime', values: [] },
      { key: 'inboundDepTime', values: [] },
      { key: 'inboundArrTime', values: ['18:00-24:00'] },
      { key: 'airline', values: ['CA', 'SQ'] },
      { key: 'transferAirport', values: ['PVG'] },
      { key: 'planeSize', values: [], voyage: 0 },
      { key: 'blockBudgetAir', values: ['false'], voyage: 0 },
      { key: 'blockCodeShare', values: ['true'], voyage: 0 },
      { key: 'blockMultiCabin', values: ['false'], voyage: 0 },
    ])
  // The comparison is exact, so the quick stop filter, the boxes and the confirm button must
  // report nothing under this event. The tab of outbound times is in front already and is not
  // reported either.
  expect((await phone.calls('eventModule', 'mobEventClick')).flat()).toEqual([
    'timeline_combo_page',
    'timelinec_filter_returntime',
    'timelinec_filter_airline',
    'timelinec_filter_transitariport',
    'timeline_filter_individuation',
  ])

  // Clearing changes just the draft in the open sheet. Going back drops that draft, so the
  // confirmed box is ticked again at the next opening, and the single page left shows that the
  // back key closed the sheet alone.
  await tapButton(frame, '筛选')
  await tapButton(frame, '清除')
  await phone.back()
  await tapButton(frame, '筛选')
  expect(await choice(frame, '不看共享航班').isChecked()).toBe(true)
  expect(await phone.pages()).toHaveLength(1)
})

it.each([
  ['ZH', /^去 ?09:00 ?PEK.*1,674 ?往返含税.*738\(新\/中\).*高准点率 ?返 ?08:00 ?PEK.*转 ?PVG.*MU航空 ?8\.2/],
  ['EN', /^D ?09:00 ?PEK.*1,674 ?Total x1.*738 ?R ?08:00 ?PEK.*PVG.*MU航空.*8\.2.*collect$/],
])('a row tells the way out first and marks each way by itself, in %s', async (lang, text) => {
  // The fraction is cut off and not rounded: 1674.9 has to read 1,674, where rounding would give
  // 1,675.
  const { frame } = await openList(() => combinations([combination(1674.9)]), {
    lang,
    searched: { isDomesticCabinType: 1 },
  })
  // Icon fonts draw their signs from the private use range E000 to F8FF. Those characters and runs
  // of white space become one space, so the pattern sees words alone.
  const row = (await rows(frame).textContent())!.replace(/[\s\uE000-\uF8FF]+/g, ' ').trim()
  expect(row).toMatch(text)
})

it('the score and the star pick nothing, and the row itself stores both ways', async () => {
  const { guid } = await newMember()
  const trip = combination(1200)
  const { phone, frame } = await openList(() => combinations([trip]), {
    member: '1',
    storage: { searchCondition: search({ tripType: 'RT' }), 'host:member': { guid } },
  })
  await phone.page.route('**/api-member-favorites/flight/add*', (route) =>
    route.fulfill({ json: { resultCode: 200 } }),
  )
  await tapButton(frame, '8.2')
  await frame.getByText('比平均少200元').waitFor()
  await tapButton(frame, '关闭')
  await tapButton(frame, '收藏')
  await button(frame, '已收藏').waitFor()
  expect(await phone.pages()).toHaveLength(1)

  // The summary would replace the steps by those of its fares.
  await phone.page.route('**/find-flights-price', (route) => route.abort())
  await frame.getByText('1,200').tap()
  // The names run against the direction of travel: the step leaving BJS holds the trip's inbound
  // half, and the step leaving SIN its outbound half. The latter has three segments, since the
  // stop stands as an entry of its own between two flights.
  await expect
    .poll(() => phone.stored('stepList'))
    .toMatchObject([
      { departCityC: 'BJS', timelineC: true, selectedItem: { fuk: trip.inbound.fuk } },
      { departCityC: 'SIN', selectedItem: { fuk: trip.outbound.fuk, segments: [{}, { type: 'stop' }, {}] } },
    ])
})

// The host knows the member from the start, but nobody is logged in yet. In zyvra the login button
// lies in the host's page outside the frame, while vumi asks for number and code within the frame.
it.each(['zyvra', 'vumi'])('a visitor of %s logs in from a star, and keeps it over a return', async (app) => {
  const member = await newMember()
  const { phone, frame } = await openPage('timelineC', {
    app,
    storage: { searchCondition: search({ tripType: 'RT', ...DAYS }), 'host:member': { guid: member.guid } },
  })
  const star = button(frame, '收藏').first()
  await star.tap({ timeout: 20_000 })
  await tapButton(frame, '立即登录')
  if (app === 'zyvra') {
    await phone.page.getByRole('button', { name: '登录 · Log in' }).tap()
  } else {
    await frame.getByPlaceholder('手机号码').fill(member.mobile)
    await tapButton(frame, '获取验证码')
    await frame.getByPlaceholder('短信验证码').fill('1234')
    await tapButton(frame, '确认')
  }
  // The star is tapped again only after the guid is stored and the page is at rest, because the
  // first tap led to the login and saved nothing.
  await expect.poll(() => phone.stored('guid')).toBe(member.guid)
  await phone.settled()
  await star.tap()
  await button(frame, '已收藏').waitFor()

  await rows(frame).first().locator('.pick').tap()
  await phone.shows('summary')
  // The wait is set up before going back, as a request sent at once would otherwise be missed. Its
  // header shows that the new session belongs to the member who has just logged in.
  const session = phone.page.waitForRequest('**/create-session')
  await phone.back()
  expect((await session).headers()['user-id']).toBe(member.guid)
  await button(frame, '已收藏').waitFor()
})

it('a pull brings the rows up to date, and some more with them', async () => {
  const trips = Array.from({ length: 40 }, (_, index) => combination(900 + index))
  // The answer cuts the 40 trips by page size alone and ignores the page number. Thirty different
  // rows therefore come from one request for page 1 with size 30, not from several smaller pages.
  const { phone, frame, gateway } = await openList(({ pageSize }) =>
    combinations(trips.slice(0, pageSize), { resultsCount: trips.length }),
  )
  await rows(frame).first().waitFor()
  await swipe(phone.page, tab(frame, '最快速'), { y: 250 })
  await expect.poll(() => rows(frame).count(), { timeout: 10_000 }).toBe(30)
  expect(gateway.polls.at(-1)).toMatchObject({ pageNumber: 1, pageSize: 30 })
  await frame.locator('.refresh.running').waitFor({ state: 'detached' })
})

it("a double tap on the banner opens the host's page once", async () => {
  const { phone, frame } = await openList(() => combinations([combination(900)]))
  // Both clicks happen inside one evaluate call, with no pause for the page to redraw between
  // them. A guard that takes effect only after drawing would let the second one through.
  await frame
    .getByRole('button', { name: 'AI帮我选' })
    .evaluate((banner: HTMLElement) => [banner.click(), banner.click()])
  expect(await phone.calls('pageModule', 'openPage')).toHaveLength(1)
})

it('a stored search with gaps is searched all the same', async () => {
  const searched = { returnDate: null, filters: [{ key: 'stops', values: null, voyage: 0 }] }
  // The answer counts one result but brings no rows, which ends in the retry button. Seeing it
  // proves that the null date and the null filter values did not stop the search.
  const { frame } = await openList(() => combinations([], { resultsCount: 1 }), { searched })
  await button(frame, '重试').waitFor()
})

it('an expired session is renewed, and without a network the order stays', async () => {
  // Only the first session is refused, so rows can appear just when the page has fetched another
  // one after the message is dismissed.
  const { phone, frame, gateway } = await openList(({ sessionId }) =>
    sessionId === 'session-1'
      ? SESSION_EXPIRED
      : combinations([combination(900)], { sorterLowest: { score: 1500 } }),
  )
  await tapButton(frame, '我知道了')
  await rows(frame).waitFor()
  await phone.answer('nativeModule', 'checkNetWorkStatus', { status: 'NONE' })
  await tab(frame, '1,500').tap()
  await phone.settled()
  expect(await phone.calls('eventModule', 'mobEventClick')).not.toContainEqual(['timelinec_sort_bestrating'])
  // Taken over all polls of the test: without a network the tap on the sort tab must neither be
  // reported nor reach the gateway as a sorter.
  expect(gateway.polls.flatMap(({ sorters }) => sorters)).toEqual([])
})

it.each(['timelineC', 'timelineAI', 'similarAiTimeline'])(
  '%s hears the back key without a search',
  async (page) => {
    // The page is opened over the city page, so that there is something to return to, and with no
    // search stored. It must listen for the host's event even when it has nothing to list.
    const { phone } = await openPage('city')
    await phone.open(page)
    await phone.settled()
    await phone.emit('popBack')
    await expect.poll(async () => (await phone.pages()).join()).not.toContain(page)
  },
)
