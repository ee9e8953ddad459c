/*
 * Follows people as they move around the flight list: to another day, down a long list, over to
 * the combined view of a round trip, to the host's recommendations and into the explanation of a
 * score. Prices serve as fingerprints, since each answer function derives them from the session,
 * the page or the voyage, so the rows on screen tell which question they answer. Tests with
 * hasClock move the time on by phone.pass, which gives a delayed search its chance to run before
 * the test claims that there was none.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { dateIn } from './support/dates'
import { swipe } from './support/gestures'
import { openResults, type ResultsOptions } from './support/results'
import { tapText } from './support/screen'
import { flight, results, type SearchAnswer } from './support/searches'

/**
 * Cuts the text instead of parsing a date, so no time zone can shift the day: a date that ends in
 * -03-07 becomes 03月07日.
 */
const monthAndDay = (date: string) => `${date.slice(5, 7)}月${date.slice(8)}日`
const BEGIN = dateIn(30)

/** On days near enough to be booked. */
const openTrip = (answer: SearchAnswer, { searched, ...options }: ResultsOptions = {}) =>
  openResults({ ...options, answer, searched: { depDate: BEGIN, returnDate: dateIn(33), ...searched } })

/** Flights of one day, from this price on. */
const flightsOf = (date: string, price: number, count = 1) =>
  Array.from({ length: count }, (_, index) => flight(price + index, { date }))

const prices = (frame: Frame) => frame.locator('.price b').allTextContents()
/**
 * Waits until exactly these prices are shown, in this order; prices alone reads what is there at
 * the moment.
 */
const lists = (frame: Frame, ...expected: string[]) => expect.poll(() => prices(frame)).toEqual(expected)
const scrollToEnd = (frame: Frame) =>
  frame.locator('.scroll-view').evaluate((list) => list.scrollTo(0, list.scrollHeight))

describe('another day', () => {
  it.each(['android', 'ios'])(
    'is searched for by the strip and by the date picker on %s',
    async (platform) => {
      const days = [BEGIN, dateIn(32), dateIn(60)]
      const { phone, gateway, frame } = await openTrip(
        ({ sessionId }) => {
          // Sessions are numbered from 1: session-2 gives index 1, so it gets the second of the
          // days and a price of 2000. A price on screen thus names the search it came from.
          const session = Number(sessionId.split('-')[1]) - 1
          return results(flightsOf(days[session]!, 1000 * (session + 1)))
        },
        { platform, hasClock: true },
      )
      await lists(frame, '1,000')
      // Two quick taps move on by two days, from 30 to 32, yet lead to one further search. A
      // search for the day between them would make the count of sessions three.
      await frame.getByText('后一天').dblclick()
      await lists(frame, '2,000')
      expect(gateway.sessions).toHaveLength(2)
      expect(await phone.stored('searchCondition')).toMatchObject({ depDate: days[1] })

      const picker = phone.page.getByRole('dialog', { name: 'Date' })
      await frame.getByText(monthAndDay(days[1]!)).click()
      await picker.waitFor()
      await phone.back()
      // Tells the page that it is in front again, here after a picker that was left without a
      // choice. The 600 that pass next would let a wrongly planned search show itself.
      await phone.emit('notifyPop')
      await phone.pass(600)
      await phone.settled()
      expect(await prices(frame)).toEqual(['2,000'])
      expect(gateway.sessions).toHaveLength(2)

      await frame.getByText(monthAndDay(days[1]!)).click()
      await picker.getByLabel('Departure').fill(days[2]!)
      await picker.getByRole('button').click()
      await phone.emit('notifyPop')
      await lists(frame, '3,000')
      expect(gateway.sessions).toHaveLength(3)
      expect(gateway.sessions.at(-1)).toMatchObject({
        queryObj: { item: [{ date: days[2]!.replaceAll('-', '') }] },
      })
    },
  )

  it('is given up for a flight that is tapped right after it', async () => {
    const { phone, gateway, frame } = await openTrip(() => results(flightsOf(BEGIN, 1000)), {
      hasClock: true,
    })
    await lists(frame, '1,000')
    // Both elements are looked up beforehand so that one evaluate can click them in a single task.
    // Separate clicks would leave time in between, and the search for the next day might already
    // have begun.
    const taps = [
      await frame.getByText('后一天').elementHandle(),
      await frame.getByText('1,000').elementHandle(),
    ]
    await frame.evaluate((elements) => elements.forEach((element) => (element as HTMLElement).click()), taps)
    await expect.poll(phone.pages).toHaveLength(2)
    // Long enough for a search that is still waiting to start. The stored day and the day shown
    // must both remain the first one.
    await phone.pass(2000)
    expect(gateway.sessions).toHaveLength(1)
    expect(await phone.stored('searchCondition')).toMatchObject({ depDate: BEGIN })
    expect(await frame.getByText(monthAndDay(BEGIN)).count()).toBe(1)
  })

  it('shows its own flights, whatever became of the rows that were asked for before', async () => {
    const { frame } = await openTrip(({ sessionId, pageNumber }) => {
      if (pageNumber > 1) return undefined
      // 15 rows out of 40 make the list ask for more at its end, which leaves a request for rows
      // open when the day changes.
      if (sessionId === 'session-1') return results(flightsOf(BEGIN, 1000, 15), { totalCount: 40 })
      // The second session belongs to the next day and the third to the first day again, reached
      // by 前一天.
      const date = sessionId === 'session-2' ? dateIn(31) : BEGIN
      return results(flightsOf(date, 3000), { hiddenFlightList: flightsOf(date, 4000) })
    })
    await frame.getByText('1,000').waitFor()
    await scrollToEnd(frame)
    await frame.getByText('加载中...').waitFor()
    await tapText(frame, '后一天')
    await lists(frame, '3,000')
    await tapText(frame, '显示更多航班')
    expect(await prices(frame)).toEqual(['3,000', '4,000'])
    await frame.getByText('已显示所有航班').waitFor()

    // Nobody has asked for the poorer flights of this day yet.
    await tapText(frame, '前一天')
    await frame.getByText('显示更多航班').waitFor()
    expect(await prices(frame)).toEqual(['3,000'])
  })
})

describe('a long list', () => {
  const COUNT = 40
  // Cuts a page out of 40 flights. Page 3 with 15 rows starts at 30 and has min(15, 10) = 10 rows,
  // priced 1030 to 1039.
  const page: SearchAnswer = ({ pageNumber, pageSize }) => {
    const first = (pageNumber - 1) * pageSize
    const size = Math.min(pageSize, COUNT - first)
    return results(flightsOf(BEGIN, 1000 + first, size), { totalCount: COUNT })
  }
  const rowCount = (frame: Frame) => frame.locator('.price').count()

  it('grows to its end while people read on', async () => {
    const { frame, gateway } = await openTrip(page)
    await frame.getByText('1,000').waitFor()
    // The end moves down whenever rows are added, so each round of the poll scrolls anew before it
    // counts.
    await expect
      .poll(async () => {
        await scrollToEnd(frame)
        return rowCount(frame)
      })
      .toBe(COUNT)
    await frame.getByText('已显示所有航班').waitFor()
    // Page 1 may be polled repeatedly and is left out. The comparison also checks the length, so
    // no page may be asked for twice or beyond the third.
    const further = gateway.polls.filter(({ pageNumber }) => pageNumber > 1)
    expect(further).toMatchObject([
      { pageNumber: 2, pageSize: 15 },
      { pageNumber: 3, pageSize: 15 },
    ])
  })

  it('is brought up to date by a pull, and grows with it', async () => {
    const { phone, frame, gateway } = await openTrip(page)
    const row = frame.getByText('1,001')
    await row.waitFor()
    await swipe(phone.page, row, { y: 300 })
    await expect.poll(() => rowCount(frame)).toBe(30)
    // The pull asks for one page of twice the size instead of a second page, so the rows already
    // shown are renewed along with the new ones.
    expect(gateway.polls.at(-1)).toMatchObject({ pageNumber: 1, pageSize: 30 })
  })
})

it('a round trip can be chosen as a whole instead', async () => {
  const { phone, frame } = await openTrip(
    ({ voyage }) => results(flightsOf(voyage ? dateIn(33) : BEGIN, 1000)),
    { searched: { tripType: 'RT' } },
  )
  // Both ends count as days: from day 30 to day 33 makes 4天.
  await frame.getByText(`${monthAndDay(BEGIN)} - 4天 - ${monthAndDay(dateIn(33))}`).waitFor()
  await frame.getByText('1,000').click()
  const second = await phone.shows('timelineStepTwo')
  await second.getByText(monthAndDay(dateIn(33))).waitFor()
  expect(await second.getByText('前一天').count()).toBe(0)

  await second.getByRole('button', { name: '组合模式' }).click()
  // The combined view takes the place of both steps, so a single page is left on the stack.
  await expect
    .poll(() => phone.pages())
    .toEqual([`views/flights/timelineC?from=normal&depDate=${BEGIN}&returnDate=${dateIn(33)}`])
  expect(await phone.calls('nativeModule', 'setTimelineMode')).toEqual([['timelineC']])
  expect(await phone.calls('eventModule', 'mobEventClick')).toContainEqual(['timeline_combo_button'])
})

describe('recommendations of the host', () => {
  const listed = () => results(flightsOf(BEGIN, 1000, 15), { totalCount: 15 })

  it('open on android from the banner', async () => {
    const { phone, frame } = await openTrip(listed, { lang: 'EN' })
    await frame.getByRole('button', { name: 'ZyvraPick' }).click()
    const clicks = await phone.calls('eventModule', 'mobEventClick')
    // Compares the last three events only, as others may have been sent while the list opened, but
    // their order has to match.
    expect(clicks.slice(-3)).toEqual([['ai15_entrance2'], [''], ['entrance_top_click']])
    expect(await phone.calls('nativeModule', 'abTestNew')).toEqual([])
    const [[address, name, parameters]] = (await phone.calls('pageModule', 'openPage')) as [unknown[]]
    expect([address, name]).toEqual(['', 'aiRecommend'])
    expect(parameters).toEqual({
      sessionId: 'session-1',
      durationTime: expect.any(Number),
      goDate: BEGIN,
      backDate: '',
    })
  })

  it('open on ios from a button that comes as people read on, and goes at the top', async () => {
    const { phone, frame } = await openTrip(listed, { platform: 'ios', searched: { tripType: 'RT' } })
    await frame.getByText('1,000').waitFor()
    const ways = frame.getByRole('button', { name: 'AI帮我选' })
    const waysAt = async (top: number, count: number) => {
      // The inner top is a parameter of its own, because the function runs in the page and can not
      // see variables of the test.
      await frame.locator('.scroll-view').evaluate((list, top) => list.scrollTo(0, top), top)
      await expect.poll(() => ways.count()).toBe(count)
    }
    // One button is there at the top, and a second joins it at 600 and is gone again at 100. The
    // last of the two is the one tapped afterwards.
    await waysAt(0, 1)
    await waysAt(600, 2)
    await waysAt(100, 1)
    await waysAt(600, 2)
    await ways.last().click()
    expect(await phone.calls('nativeModule', 'pushToAiController')).toEqual([
      ['session-1', BEGIN, dateIn(33)],
    ])
  })

  it('are not offered within the mainland', async () => {
    const { frame } = await openTrip(listed, { searched: { isDomesticCabinType: 1 } })
    await frame.getByText('1,000').waitFor()
    // The button comes with scrolling, so its absence means something only after the list has been
    // read to its end.
    await scrollToEnd(frame)
    await frame.getByText('已显示所有航班').waitFor()
    expect(await frame.getByRole('button', { name: 'AI帮我选' }).count()).toBe(0)
  })
})

it('a score explains itself and picks no flight', async () => {
  const { phone, frame } = await openTrip(() => results(flightsOf(BEGIN, 1000)))
  await frame.getByText('8.2').click()
  const popup = frame.getByRole('dialog')
  for (const text of ['飞行时间短', '比平均少1小时', '价格低', '比平均少200元'])
    await popup.getByText(text, { exact: true }).waitFor()
  await popup.getByRole('button', { name: '关闭' }).click()
  expect(await popup.count()).toBe(0)
  // The score lies within the row of a flight. A tap that also reached the row would have opened
  // the next step.
  expect(await phone.pages()).toHaveLength(1)
})
