/*
 * Drives the summary of a chosen trip: its offers, the hand-over to a supplier's site, the way
 * into the booking form, the star, sharing and failing prices. Most tests start from one sample
 * fare through `onSummary`, and look at the screen, the stack of pages, the storage and the
 * recorded calls to the host. Waits for a request or response are set up before the action that
 * causes it and awaited after it, as it could otherwise be missed. Tests with `hasClock` move the
 * time themselves to reach a hand-over or a refresh of the prices.
 */
import type { Frame, Page } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { sampleFare } from '../gateway/sample-trips'
import { holdRequests, prove } from './support/account'
import { dateIn } from './support/dates'
import { newMember, openPhoneAsMember } from './support/members'
import { openPage, openPhone, type PhoneOptions } from './support/phone'
import { button, fillStorage, flawsOf, hears, tapButton } from './support/screen'
import { search, SHANGHAI } from './support/searches'

const PRICES = '**/find-flights-price'
const SUMMARY = 'flights/summary'
const BOOKING = 'booking/flightBooking'
/** In yuan; the form takes it by itself. */
const BEST_COUPON = 120

const fare = sampleFare('BJS-SIN-BJS')
const { productId } = fare.product()

const buy = (frame: Frame) => button(frame, '帮我买').first()
const redirect = (frame: Frame) => frame.getByRole('button', { name: /跳转\s*预订/ }).first()

/**
 * The query of a test is spread last, so it can replace the sample fare's `fsk`; `page` can't be
 * replaced.
 */
const onSummary = (options: PhoneOptions = {}): PhoneOptions => ({
  ...options,
  page: 'summary',
  query: { fsk: fare.fsk, ...options.query },
})

/**
 * Waits for the first offer, so it suits only tests whose first load of prices succeeds. The
 * others open the phone themselves.
 */
async function openSummary(options: PhoneOptions = {}) {
  const { phone, frame } = await openPage('summary', onSummary(options))
  await frame.locator('.offer').first().waitFor()
  return { phone, frame }
}

it("leads from the home through a round trip to a supplier's site and to another one's rules", async () => {
  // Dates are counted from today, as fixed ones would pass. Stored as the search history, this
  // search is what the home page starts with, hence the wait for its city below.
  const lastSearch = search({
    tripType: 'RT',
    arrCity: SHANGHAI,
    depDate: dateIn(30),
    returnDate: dateIn(35),
  })
  const { phone, frame: home } = await openPage('flights', {
    hasClock: true,
    storage: { searchHistory: [lastSearch] },
  })
  await home.getByText('上海').first().waitFor()
  await tapButton(home, '搜索机票')
  // A round trip takes one pick per direction, and each step is a page of its own. Cards with a
  // `.mark` are left out.
  for (const step of ['timelineStepOne', 'timelineStepTwo']) {
    const results = await phone.shows(step)
    await results.locator('.card:not(:has(.mark)) .pick').first().click()
  }

  const frame = await phone.shows(SUMMARY)
  await redirect(frame).tap()
  await frame.getByText(/^前往.+完成预订$/).waitFor()
  // The site opens only after a delay, which the test's clock skips.
  await phone.pass(5000)
  const site = phone.page.frameLocator('iframe[src*=redirectBooking]')
  await site.getByText('"tripType": "RT"').waitFor()
  await phone.back()

  // Takes an offer that can be bought in the app, unlike the one handed over above.
  await frame.locator('.offer', { hasText: '帮我买' }).first().getByText('退改票面价').tap()
  const rules = await phone.shows('flightOtaRuleNew')
  await rules.getByText('出票、退票速度统计').waitFor()
  expect(await flawsOf(rules)).toEqual([])
})

it.each(['ZH', 'EN'] as const)('names the supplier of every offer in %s', async (lang) => {
  const { frame } = await openSummary({ lang })
  const names = fare.products.map(({ supplier }) => supplier.name[lang])
  const logos = frame.locator('.offer').getByRole('img')
  // Compares the complete list, so a missing, additional or misplaced logo fails as well as a
  // wrong name.
  await expect
    .poll(() => logos.evaluateAll((all) => all.map((logo) => logo.getAttribute('alt'))))
    .toEqual(names)
})

it('takes the back key for the hand-over panel, and then opens no site', async () => {
  const { phone, frame } = await openSummary({ hasClock: true })
  await redirect(frame).tap()
  await frame.getByText('跳转预订平台...').waitFor()
  await phone.back()
  // Longer than the 5 seconds after which the first test finds the site open, so a timer that
  // survived the back key would show up in the calls.
  await phone.pass(6000)
  expect(await phone.calls('nativeModule', 'openNativeWebViewWithBackTitle')).toEqual([])
  // Swiping back is blocked while the panel is open and must be allowed again after it. The next
  // back key then leaves the page itself.
  expect(await phone.calls('nativeModule', 'enableSwipeBack')).toEqual([[false], [true]])
  await phone.back()
  await expect.poll(phone.pages).toEqual([])
})

describe('an offer in the app', () => {
  it('opens the form once for a member of the main app, who came from a recommendation', async () => {
    const query = { fromPage: 'ai', aiPickData: '{"card":7}' }
    const { phone, member } = await openPhoneAsMember(onSummary({ query, storage: { selectedCoupon: {} } }))
    const frame = await phone.shows(SUMMARY)
    await buy(frame).waitFor()
    // A coupon left in the storage must be gone before the purchase starts.
    expect(await phone.stored('selectedCoupon')).toBeNull()
    const logged = phone.page.waitForRequest('**/event/log/submit')
    // Both clicks happen in one go inside the browser, before the page can draw a disabled button.
    // Two taps through Playwright would leave a gap between them.
    await buy(frame).evaluate((element: HTMLElement) => [element.click(), element.click()])
    await phone.shows(BOOKING)
    // The summary and one form; a second form would make it three.
    expect(await phone.pages()).toHaveLength(2)
    expect(await phone.query()).toEqual({ fromPage: 'ai1.5' })
    expect(await phone.stored('userBasicInfo')).toMatchObject({ guid: member.guid })
    // The text in `aiPickData` is parsed, so the log carries an object and not a string.
    expect((await logged).postDataJSON()).toEqual({
      event: 'aiPick_clickBuyForMe_mainCard',
      eventLog: { card: 7 },
    })
  })

  it("can be tapped again after the host's login was given up", async () => {
    const { phone, frame } = await openSummary()
    await phone.answer('nativeModule', 'openLoginPage', 'CANCEL')
    // The second round shows that a cancelled login frees the button: the calls go from 1 to 2. A
    // lock that stayed on would keep the count at 1.
    for (const count of [1, 2]) {
      await buy(frame).tap()
      await expect.poll(() => phone.calls('nativeModule', 'openLoginPage')).toHaveLength(count)
    }
    expect(await phone.pages()).toHaveLength(1)
  })

  it('is what the form shows to a visitor of the flight edition, whatever another window stores during the login', async () => {
    const { phone, frame } = await openSummary({ app: 'vumi', platform: 'web' })
    await buy(frame).tap()
    await prove(frame, (await newMember()).mobile)
    // Overwrites the trip between the proof of the number and its confirmation, as another window
    // sharing the storage could. The form must still get the offer that was tapped, so the entries
    // checked at the end have to be written after the login.
    await phone.store({ searchCondition: search(), stepList: [], bookingItem: {}, bookingItems: [] })
    await tapButton(frame, '确认')
    const form = await phone.shows(BOOKING)
    // The coupon comes off before the price is formatted: 1,400 would be shown as 1,280.
    await form
      .getByText((fare.product().price - BEST_COUPON).toLocaleString('en'))
      .first()
      .waitFor()
    expect(await phone.stored('bookingItem')).toMatchObject({ productId })
    expect(await phone.stored('productId')).toBe(productId)
    expect(await phone.stored('stepList')).toHaveLength(2)
    expect(await phone.stored('searchCondition')).toMatchObject({ tripType: 'RT' })
    expect(await phone.stored('bookingItems')).toContainEqual(expect.objectContaining({ productId }))
  })

  it.each([
    ['opens the form when the login comes after its box was closed', undefined, BOOKING],
    ['opens no form over another page when the login comes late', 'memberAboutUs', 'memberAboutUs'],
  ])('%s', async (_, pageAbove, shown) => {
    const { phone, frame } = await openSummary({ app: 'vumi' })
    // Holds back the answer to the code, so that the box can be closed while the login is still
    // under way. `release` must come after that, and after the other page has been opened.
    const { release } = await holdRequests(phone.page, '**/code/verify')
    await buy(frame).tap()
    await prove(frame, (await newMember()).mobile)
    await tapButton(frame, '确认')
    await tapButton(frame, '关闭')
    if (pageAbove) await phone.open(pageAbove)
    release()
    await expect.poll(() => phone.stored('memberLogined')).toBe('true')
    // Lets the page finish what the login set off; a form opened wrongly would otherwise appear
    // only after the checks.
    await phone.settled()
    await phone.shows(shown)
    // In both cases two pages: the summary, and above it either the form or the page opened
    // meanwhile.
    expect(await phone.pages()).toHaveLength(2)
  })

  it('opens no form when it can not be stored', async () => {
    const { phone, frame } = await openSummary({
      storage: { bookingItem: { productId: 'of another flight' } },
    })
    await fillStorage(frame)
    await buy(frame).tap()
    await frame.getByText('存储空间不足').waitFor()
    expect(await phone.pages()).toHaveLength(1)
    // The older item must be gone too, or the form could show another flight than the one tapped.
    expect(await phone.stored('bookingItem')).toBeNull()
  })

  it('with mixed cabins is confirmed first', async () => {
    const { fsk } = sampleFare('BJS-LON', {
      cabinType: 'First',
      // A `Set` drops repeated cabins: First and First leave one entry, First and Business two.
      // Only the latter counts as mixed.
      where: ([first]) => new Set(first!.trip.itineraries[0]!.cabins).size > 1,
    })
    const { phone } = await openPhoneAsMember(onSummary({ app: 'vumi', query: { fsk } }))
    const frame = await phone.shows(SUMMARY)
    await buy(frame).tap()
    await tapButton(frame, '我再看看')
    // Declining stores nothing, and the next tap asks again.
    expect(await phone.stored('bookingItem')).toBeNull()
    await buy(frame).tap()
    await tapButton(frame, '确认，继续预订')
    await phone.shows(BOOKING)
  })
})

it('has a visitor log in for the star, and then keeps the flight', async () => {
  const { phone } = await openPhoneAsMember(onSummary({ member: '0' }))
  const frame = await phone.shows(SUMMARY)
  await tapButton(frame, '收藏')
  await tapButton(frame, '立即登录')
  const loaded = phone.page.waitForResponse('**/flight/query')
  await phone.page.getByRole('button', { name: '登录 · Log in' }).tap()
  await loaded
  // The login doesn't carry out the first tap, so the star is tapped again, once the query that
  // follows the login has been answered.
  await tapButton(frame, '收藏')
  await hears(frame, '收藏成功')
  await button(frame, '已收藏').waitFor()
  expect(await phone.stored('favorFlights')).toContain(fare.fsk)
  expect(await phone.calls('eventModule', 'mobEventClick')).toContainEqual(['summary_collect_flight_botton'])
})

it('unfolds the flights for sharing, once while the host is busy', async () => {
  const { phone, frame } = await openSummary()
  // Folds one part first, so that sharing has something to unfold.
  await frame.getByRole('button', { expanded: true }).first().tap()
  await frame.getByRole('button', { expanded: false }).waitFor()
  // Two clicks without a pause: the second arrives while the first call to the host is pending and
  // must not lead to another.
  await button(frame, '分享').evaluate((element: HTMLElement) => [element.click(), element.click()])
  await frame.getByRole('button', { expanded: false }).waitFor({ state: 'detached' })
  expect(await phone.calls('nativeModule', 'openShareSummary')).toHaveLength(1)
})

it('keeps the place in the list after a look at the rules', async () => {
  const { phone, frame } = await openSummary()
  await frame.getByText('退改¥').last().tap()
  await phone.shows('flightOtaRuleNew')
  const place = () => frame.locator('main').evaluate(({ scrollTop }) => scrollTop)
  const before = await place()
  // Coming back loads the prices again, which may redraw the list. The place is therefore read
  // only after the answer has arrived and a button is there.
  const refreshed = phone.page.waitForResponse(PRICES)
  await phone.back()
  await refreshed
  await buy(frame).waitFor()
  // The first value proves that the list was scrolled at all; at 0 the two places would agree
  // anyway.
  expect([before > 0, await place()]).toEqual([true, before])
})

it("sends a visitor of the web build to the app's store page", async () => {
  const { phone, frame } = await openSummary({ platform: 'web' })
  await tapButton(frame, '立即下载')
  await frame.getByRole('alertdialog').getByRole('button', { name: '立即下载' }).tap()
  await frame.waitForURL('**/download.html')
  await phone.drawn()
  await frame.getByRole('heading', { name: 'Get Zyvra' }).waitFor()
})

describe('without prices', () => {
  // `times: 1` breaks a single request and lets later ones through. Set up in `prepare` it hits
  // the first load, on an open page the next refresh.
  const failOnce = (page: Page) => page.route(PRICES, (route) => route.abort(), { times: 1 })

  it('a first failure can be tried again', async () => {
    const phone = await openPhone(onSummary({ prepare: failOnce }))
    const frame = await phone.shows(SUMMARY)
    await tapButton(frame, '重试')
    await buy(frame).waitFor()
  })

  it('a later answer without flights counts as an expired price', async () => {
    const { phone, frame } = await openSummary({ hasClock: true })
    // Fetches the real answer and empties only `steps`, so everything else about it stays valid.
    await phone.page.route(PRICES, async (route) =>
      route.fulfill({ json: { ...(await (await route.fetch()).json()), steps: [] } }),
    )
    await phone.pass(4000)
    await frame.getByText('该航班价格已失效').waitFor()
  })

  // Runs for a round trip and for a route over a third city, as the new search has to be rebuilt
  // from the trip in both cases.
  it.each(['BJS-SIN-BJS', 'BJS-HKG-SIN'])('a later failure leads to a new search for %s', async (route) => {
    const { phone, frame } = await openSummary({ hasClock: true, query: { fsk: sampleFare(route).fsk } })
    await failOnce(phone.page)
    await phone.pass(9000)
    await frame.getByText('暂无平台报价').waitFor()
    await tapButton(frame, '重新搜索')
    const results = await phone.shows('timelineStepOne')
    await results.locator('.card').first().waitFor()
    expect(await flawsOf(results)).toEqual([])
    // Any further entry would be the same search with legs that it doesn't have.
    expect(await phone.stored('searchHistory')).toHaveLength(1)
  })
})
