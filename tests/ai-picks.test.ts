/*
 * Follows the recommended flights from the host's dialog to the list of picks or of similar
 * flights, and on to the fare summary. Some tests go through a real search with `openHostPage`;
 * others open the page directly with `openAnswered`, which fixes the one answer under test. What
 * is handed on is then read from the summary's address, the phone's storage and the requests sent.
 */
import type { Frame, Page } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { swipe } from './support/gestures'
import { openPage, type Phone, type PhoneOptions } from './support/phone'
import { openResults } from './support/results'
import { button, flawsOf, tapButton } from './support/screen'
import { combination, flight, RETURN, search } from './support/searches'

const DAYS = { depDate: dateIn(20), returnDate: dateIn(25) }

const rows = (frame: Frame) => frame.locator('article')
/**
 * The summary gets its search as JSON in the `param` of its address, which is where the tests read
 * the origin and the session.
 */
const paramOf = (summary: Frame) => JSON.parse(new URL(summary.url()).searchParams.get('param')!)

/**
 * The returned array goes on filling as matching requests leave, so it has to be made before the
 * action under test. Requests sent earlier are not in it.
 */
function bodiesOf(page: Page, call: string) {
  const bodies: Record<string, unknown>[] = []
  page.on('request', (request) => request.url().includes(call) && bodies.push(request.postDataJSON()))
  return bodies
}

/** The host's recommendations for a search of the sample world. */
async function openHostPage(tripType: string, options: PhoneOptions = {}) {
  // Options come after the search and can replace it.
  const { phone, frame } = await openResults({ searched: { tripType, ...DAYS }, ...options })
  await frame.getByRole('button', { name: 'AI帮我选' }).tap({ timeout: 20_000 })
  return phone
}

/**
 * The dialog belongs to the host's own page, not to the frame of a mini page, so it is looked up
 * there.
 */
const hostButtons = (phone: Phone) => phone.page.getByRole('dialog').getByRole('button')

/** A page whose one call is answered like this. The fare summary finds nothing, and so leaves the steps alone. */
const openAnswered = (page: string, call: string, json: object, options: PhoneOptions) =>
  openPage(page, {
    storage: { searchCondition: search({ tripType: 'RT', sessionId: 'running' }), timelineMode: 'timelineC' },
    async prepare(browser) {
      await browser.route(`**/${call}`, (route) => route.fulfill({ json }))
      await browser.route('**/find-flights-price', (route) => route.abort())
    },
    ...options,
  })

describe('the picks', () => {
  // Only A is chosen at the start, which leaves room for two more.
  const subjects = ['A', 'B', 'C', 'D'].map((name) => ({
    id: `S0${name}_`,
    name,
    bgUrl: '',
    active: name === 'A',
  }))
  // The two prices tell the lists apart: 1,100 can only come from the recommended flights and
  // 2,200 only from the others.
  const data = {
    symbol: '¥',
    tripType: 'RT',
    recPackageFlights: [combination(1100)],
    packageFlights: [combination(2200)],
  }
  const openPicks = (query: Record<string, unknown>) =>
    openAnswered('timelineAI', 'get-flights', { resultCode: 200, data }, { query })

  it('follow changed preferences, explain their labels and lead to the fares', async () => {
    const phone = await openHostPage('OW')
    const requests = bodiesOf(phone.page, 'get-flights')
    await hostButtons(phone).getByText('按偏好推荐').tap()
    const frame = await phone.shows('timelineAI')
    await frame.getByText('猜你喜欢').waitFor()
    await tapButton(frame, '更改偏好')
    await tapButton(frame, '直飞不折腾')
    await tapButton(frame, '开启AI帮我选')
    // The list has already been asked for once, so the test polls the latest request until it
    // carries the new preference.
    await expect.poll(() => requests.at(-1)).toMatchObject({ version: 'A', subjects: ['S02_'] })
    await frame.getByText('猜你喜欢').waitFor()
    for (const row of await frame.locator('.group').first().locator('article').allTextContents())
      expect(row).toContain('直飞')
    expect(await phone.stored('zyvra_store_subjects')).toContainEqual(
      expect.objectContaining({ id: 'S02_', active: true }),
    )
    expect(await phone.stored('timelineMode')).toBe('timelineAI')

    await frame.locator('.labels').first().tap()
    await frame.getByText('全程直飞，无需中转').waitFor()
    expect(await flawsOf(frame)).toEqual([])
    await tapButton(frame, '关闭')

    // The departure time is read before the page is left, to recognise the same flight in the
    // summary.
    const departure = await frame.locator('.time').first().textContent()
    await frame.locator('.pick').first().tap()
    const summary = await phone.shows('summary')
    await summary.getByText(departure!).first().waitFor()
    expect(paramOf(summary)).toMatchObject({ fromPage: 'ai', sessionId: requests.at(-1)!.sessionId })

    // Emptied in place because the listener writes to this very array. Coming back must send
    // exactly one new request, and the wait until all is settled would reveal a second.
    requests.length = 0
    await phone.back()
    await expect.poll(() => requests.length).toBe(1)
    await frame.locator('[aria-current=true]').waitFor()
    await phone.settled()
    expect(requests).toHaveLength(1)
  })

  it('take three preferences at most, and forget those of a sheet that was pulled away', async () => {
    const { phone, frame } = await openPicks({ version: 'A', subjects })
    const chosen = () => frame.getByRole('button', { pressed: true }).count()
    const title = frame.getByText('试试看选择一些偏好')
    await tapButton(frame, '更改偏好')
    // With A already chosen these taps would make four, but the last is not taken, so three stay
    // pressed.
    for (const name of ['B', 'C', 'D']) await tapButton(frame, name)
    expect(await chosen()).toBe(3)

    // A pull of 150 pixels is too short, and the sheet returns to its place at 0; 300 pixels close
    // it. Opened again it has only A, so the choices made before were dropped.
    await swipe(phone.page, title, { y: 150 })
    await phone.drawn()
    expect(await frame.getByRole('dialog').boundingBox()).toMatchObject({ y: 0 })
    await swipe(phone.page, title, { y: 300 })
    await title.waitFor({ state: 'detached' })

    await tapButton(frame, '更改偏好')
    expect(await chosen()).toBe(1)
    // Without A nothing is chosen, and the button asks for a preference instead of starting.
    // Tapping it must store nothing.
    await tapButton(frame, 'A')
    await tapButton(frame, '请选择航班偏好')
    expect(await phone.stored('zyvra_store_subjects')).toBeNull()
  })

  it('are one plain list in version B', async () => {
    const { frame } = await openPicks({ version: 'B', subjects })
    await frame.getByText('2,200').waitFor()
    // Version B shows neither the recommended price nor the headings of the groups.
    expect(await frame.locator('body').innerText()).not.toMatch(/1,100|猜你喜欢|大家可能会选/)
    expect(await button(frame, '更改偏好').count()).toBe(0)
  })

  it('of a round trip give the way back its day', async () => {
    const { phone, frame } = await openPicks({ version: 'A' })
    await frame.getByText('1,100').tap()
    await phone.shows('summary')
    // An array has to match in length too, so there are exactly two steps, and the way back
    // carries the return day of the search.
    expect(await phone.stored('stepList')).toMatchObject([
      { departCityC: 'BJS' },
      { departCityC: 'SIN', date: RETURN },
    ])
  })
})

describe('similar flights', () => {
  const query = { nativeQueryData: { sessionId: 'of-host', fsk: 'FSK' } }

  it.each([
    ['RT', 'android'],
    ['OW', 'ios'],
  ])('of a recommended %s trip on %s are compared and lead to the fares', async (tripType, platform) => {
    const phone = await openHostPage(tripType, { platform })
    const logs = bodiesOf(phone.page, 'event/log')
    await hostButtons(phone).first().tap()
    const frame = await phone.shows('similarAiTimeline')
    await frame.getByText('已显示所有相似航班').waitFor()
    // Each way shows two times, departure and arrival: four in a row for a round trip and two for
    // a single one.
    expect(await rows(frame).first().locator('.time').count()).toBe(tripType === 'RT' ? 4 : 2)
    expect(await flawsOf(frame)).toEqual([])

    // The offer to collect is declined, yet the tap on it still counts as an event and comes first
    // in the log below.
    await button(frame, '收藏').first().tap()
    await tapButton(frame, '暂不收藏')
    const departure = await frame.locator('.time').first().textContent()
    await frame.locator('.pick').first().tap()
    const summary = await phone.shows('summary')
    await summary.getByText(departure!).first().waitFor()
    expect(paramOf(summary).fromPage).toBe('aiSimilar')
    const eventLog = await phone.stored('tempAiPickData')
    // Exactly these two events are sent, in the order of the taps, each with the card data that
    // the host page left in the storage.
    expect(logs).toEqual([
      { event: 'aiPick_clickCollect_similarCard', eventLog },
      { event: 'aiPick_clickCardDetail_similarCard', eventLog },
    ])
  })

  it('hand on the session of the search, and no card of an earlier visit', async () => {
    const answer = {
      resultCode: 200,
      symbol: '₩',
      tripType: 'OW',
      results: [{ flightInfos: [flight(1234567)] }],
    }
    // This storage replaces the default one as a whole, so the search has to be given again. Its
    // session is `running` while the query names `of-host`, which shows which of the two reaches
    // the summary. The card data stands for an earlier visit and must be gone afterwards.
    const { phone, frame } = await openAnswered('similarAiTimeline', 'smart-similar', answer, {
      query,
      storage: { searchCondition: search({ sessionId: 'running' }), tempAiPickData: { position: 1 } },
    })
    await frame.getByText('1,234,567').tap()
    expect(paramOf(await phone.shows('summary')).sessionId).toBe('running')
    expect(await phone.stored('tempAiPickData')).toBeNull()
  })

  // An expired flight has its own text, and 500 gets the general one. Either way the refresh
  // button replaces the page with `timelineC`, the list named by the stored `timelineMode`.
  it.each([
    [230, '航班已经过期'],
    [500, '哎呀出错了'],
  ])('that end with %i lead back to the list of the search', async (resultCode, text) => {
    const { phone, frame } = await openAnswered(
      'similarAiTimeline',
      'smart-similar',
      { resultCode },
      { query },
    )
    await frame.getByText(text).waitFor()
    await tapButton(frame, '刷新')
    await expect.poll(() => phone.pages()).toEqual(['views/flights/timelineC'])
  })
})
