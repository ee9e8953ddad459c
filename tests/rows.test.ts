/*
 * Opens test pages in a Playwright frame and compares what a list of results, an itinerary and the
 * screens of a search without results display and report. Each test opens a page of its own
 * through `open`, so no page state passes from one to the next. The pages log their callbacks in
 * the element `.events`, and the tests compare that whole log, so order and repeated calls count.
 * Where behaviour hangs on timers, the test asks for a clock and moves it by hand.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openPage, openPhone } from './support/phone'

/**
 * Follows the first parameter of `openPhone`. If that parameter is optional the type includes
 * undefined, so `NonNullable` goes first where a single option such as `prepare` is looked up.
 */
type Options = Parameters<typeof openPhone>[0]

const open = (page: string, options?: Options) => openPage(`tests/${page}`, options)

/**
 * Gives back a polling expectation, not a text: it has to be awaited with its matcher, and it
 * reads the log again until the whole text matches or time runs out. It passes at the first match.
 */
const events = (frame: Frame) => expect.poll(() => frame.locator('.events').textContent())
/**
 * A locator is looked up anew at each use, so it stays valid when the list is drawn again.
 */
const card = (frame: Frame, id: string) => frame.locator(`[data-id="${id}"]`)

/** Everything that a card shows, without its glyphs. */
const words = async (frame: Frame, id: string) =>
  (await card(frame, id).innerText())
    .replace(/[\ue000-\uf8ff]/g, '')
    .split(/\s+/)
    .filter(Boolean)
    .join(' ')

describe('a result row', () => {
  it('keeps the taps on its star, score and labels apart from the pick of the flight', async () => {
    const { frame } = await open('rows')
    await card(frame, 'direct').getByRole('button', { name: '已收藏' }).click()
    await card(frame, 'direct').getByText('8.6').click()
    await card(frame, 'labelled').getByText('最快到达').click()
    // `force` skips Playwright's check that the text itself would receive the click. The click
    // still goes to that spot, so an element lying over the text gets it.
    await card(frame, 'direct').getByText('中国国航').click({ force: true })
    // One entry for each of the four taps. Had the star, the score or a label passed its tap on to
    // the row, there would be a further `onclick` before the last one.
    await events(frame).toBe('toggleFavor "direct", showScore "direct", openLabelsDetail 7, onclick')
  })

  it('opens one flight for two quick taps', async () => {
    const { phone, frame } = await open('rows', { hasClock: true })
    await card(frame, 'direct').dblclick()
    await events(frame).toBe('onclick')
    // After half a second a tap has to count again, here on another card: the log grows from one
    // `onclick` to two. Three would mean that the double tap had counted twice.
    await phone.pass(500)
    await card(frame, 'budget').click()
    await events(frame).toBe('onclick, onclick')
  })

  // Each entry pairs a language with the full text expected for some cards, keyed by their
  // `data-id`. Cards that aren't listed aren't read. The empty text of `bare` demands that nothing
  // is shown for missing data, not even a label or a currency sign.
  it.each([
    [
      'ZH',
      {
        direct:
          '08:30 首都 10:45 虹桥 ¥ 1,280 含税 2h20m | 中国国航 | 32N(新/中) | 高准点率 8.6 最低价来自 航司直销',
        budget:
          '21:55 大兴 00:15 +1 浦东 返12 ¥ 499 含税 2h20m | 春秋航空 廉航 | 32N(中) 共享 3.9 最低价来自 智能拼接',
        landing: '11:00 大兴 停 郑州 15:05 浦东 返120 ¥ 12,345 含税 4h5m | 东方航空 | 32N(中) 6.1',
        'three stops':
          '08:00 首都 换机场 转 中转3次 09:05 +2 樟宜 返88 ¥ 100,000 含税 49h5m | 多航空公司 共享 4',
        bare: '',
      },
    ],
    [
      'EN',
      {
        budget:
          '21:55 PKX 00:15 +1 PVG 12 ¥ 499 Total x1 2h20m | Spring Airlines | 32N Codeshare 3.9 智能拼接',
        'two airlines':
          '07:10 PKX Change airport KUL 19:40 SIN 260 ¥ 98,765 Total x1 12h30m | Malaysia Airlines / Singapore Airlines 8.6 Voyage',
        'other cabin':
          'Business/First Class ¥ 12,860 00:05 PEK 06:30 SIN 36 ¥ 3,260 Total x1 6h25m | Singapore Airlines | 32N Codeshare 8.6 新加坡航空官网',
        labelled: '12:00 PEK 18:20 SIN ¥ 1,280 Total x1 2h20m | Airline without a logo | 32N',
      },
    ],
  ])('shows what matters of each flight (%s)', async (lang, expected) => {
    const { frame } = await open('rows', { lang })
    // Collects the texts first and compares them in one go, so that a failure shows every card
    // that differs and not just the first.
    const shown: Record<string, string> = {}
    for (const id of Object.keys(expected)) shown[id] = await words(frame, id)
    expect(shown).toEqual(expected)
  })

  // The last column is the number of stars expected. A round trip offers none at step 1 and one at
  // step 2, a one-way trip has it at step 1 already, and `CT` has none at step 2.
  it.each([
    ['OW', '1', 1],
    ['RT', '1', 0],
    ['RT', '2', 1],
    ['CT', '2', 0],
  ])('offers its star when the price is that of the trip: %s, step %s', async (tripType, stepNum, stars) => {
    const { frame } = await open('rows', { query: { tripType, stepNum } })
    // `count()` reads once without waiting, so the card must have been drawn by the time `open`
    // returns.
    expect(await card(frame, 'direct').getByRole('button', { name: '已收藏' }).count()).toBe(stars)
  })

  it.each(['ZH', 'EN'])('keeps its times and its price apart, whatever they are (%s)', async (lang) => {
    // A symbol of three characters makes the price wider, which leaves less room beside the times.
    const { frame } = await open('rows', { lang, query: { symbol: 'HK$' } })
    const overlaps = await frame.evaluate(() =>
      [...document.querySelectorAll('.pick')].flatMap((row) => {
        // The elements come in document order, an outer one before those inside it. The text
        // filter below relies on this: it drops a pair when the earlier text contains the later
        // one, since an element naturally covers its own parts.
        const texts = [...row.querySelectorAll('.time, .days, .amount, .other-cabin, .tax')]
        const boxes = texts.map((text) => ({ text: text.textContent, box: text.getBoundingClientRect() }))
        // Compares each box with the later ones only, so a pair is met once. The shared width is
        // the smaller right edge minus the larger left edge: 10 to 50 and 48 to 90 share 2 pixels.
        // Width and height must both exceed 1 pixel, which lets rounding and touching edges pass.
        return boxes.flatMap(({ text, box }, index) =>
          boxes
            .slice(index + 1)
            .filter(({ text: other }) => !text!.includes(other!))
            .filter(
              ({ box: other }) =>
                Math.min(box.right, other.right) - Math.max(box.left, other.left) > 1 &&
                Math.min(box.bottom, other.bottom) - Math.max(box.top, other.top) > 1,
            )
            .map(({ text: other }) => `${text} over ${other}`),
        )
      }),
    )
    // On failure the list names the colliding pairs, as "one text over another".
    expect(overlaps).toEqual([])
  })
})

describe('the itinerary', () => {
  const heads = (frame: Frame) => frame.locator('section .head')
  // Counts the flights of the first leg only; other legs don't change the number.
  const rows = (frame: Frame) => frame.locator('section').first().locator('.flight')

  it('folds a leg at each tap and opens all for a picture', async () => {
    const { phone, frame } = await open('itinerary', { lang: 'EN', hasClock: true })
    await heads(frame).first().click()
    await expect.poll(() => rows(frame).count()).toBe(0)
    // A folded leg has to carry its times in the head, as its flights are gone. The pattern allows
    // a line break before the +1.
    expect(await heads(frame).first().innerText()).toMatch(/Beijing - Singapore 19:00-15:50\s*\+1/)

    // The leg is folded at this point, so two taps open it and fold it again. If the second were
    // swallowed as a repeat, the leg would end up open with 3 flights.
    await heads(frame).first().dblclick()
    await phone.pass(300)
    expect(await rows(frame).count()).toBe(0)

    await frame.getByText('share').click()
    await expect.poll(() => rows(frame).count()).toBe(3)
    // With the flights in view again, the head drops the times it showed while folded.
    expect(await heads(frame).first().innerText()).not.toContain('19:00')
  })

  it.each([
    ['RT', 'booking', 2],
    ['OW', 'summary', 1],
  ])('cannot fold where it has the screen for itself: %s, %s', async (tripType, source, legs) => {
    const { phone, frame } = await open('itinerary', { query: { tripType, source }, hasClock: true })
    expect(await heads(frame).count()).toBe(legs)
    // The head is still there, but not as a button. The click below is sent to it anyway, and the
    // clock moves on so that a fold would have had time to show.
    expect(await frame.locator('button.head').count()).toBe(0)
    await heads(frame).first().click()
    await phone.pass(300)
    expect(await rows(frame).count()).toBe(3)
  })

  it('tells who really flies, where the plane lands and what the traveller must know', async () => {
    const { frame } = await open('itinerary')
    // Line breaks become single spaces, so an expected part may run across several elements. Each
    // part is looked for by itself; their order isn't tested.
    const text = (await frame.locator('main').innerText()).replace(/\s+/g, ' ')
    for (const part of [
      '*实际承运航司 马来西亚航空 MH361 廉航',
      '更换机场|中转过夜|换票换乘',
      '吉隆坡 中转 停留1h35m',
      '经停 马六甲 停留45m 经停 新山',
      '[更换机场提示] 此行需要从香港国际机场到香港国际机场换乘',
      '[签证] 前往新加坡前请确认签证要求。',
    ])
      expect(text).toContain(part)
  })
})

describe('a search without results yet', () => {
  // `shows` selects the screen. The object built here replaces any `query` inside `options`, so
  // parameters of the page have to go into the second argument.
  const show = (shows: string, query = {}, options: Options = {}) =>
    open('waiting', { ...options, query: { shows, ...query } })

  it('lets the blank cards fade one after the other', async () => {
    const { frame } = await show('loading')
    // `time` is handed over as an argument because the function runs in the browser, where
    // variables of the test don't exist.
    const greyAt = (time: number) =>
      frame.evaluate((time) => {
        // Stopping every animation at the same `currentTime` makes the colours independent of the
        // speed of the machine. That time includes an animation's delay, so cards with different
        // delays stand at different points of their fade.
        for (const animation of document.getAnimations()) {
          animation.pause()
          animation.currentTime = time
        }
        const cards = [...document.querySelectorAll('.loading .card')]
        // Yields the positions, counted from 1, of the cards that aren't pure white at that
        // moment.
        return cards.flatMap((card, index) =>
          getComputedStyle(card).backgroundColor === 'rgb(255, 255, 255)' ? [] : index + 1,
        )
      }, time)
    const grey = []
    for (const time of [100, 260, 510, 1510, 1760]) grey.push(...(await greyAt(time)))
    // Five moments give four numbers, so at least one of them finds all cards white. The final 1
    // shows the fade starting over with the first card.
    expect(grey).toEqual([1, 2, 6, 1])
  })

  it.each([
    [{}, '暂时没有找到航班结果', true],
    [{ msgType: 'sort' }, '暂时没有找到航班结果 请尝试更换筛选项', false],
    [
      { msgType: 'sort', errType: 'currencyErr' },
      '连接异常（411：currency code not exists）， 请联系客服处理。',
      true,
    ],
  ])('explains what went wrong: %j', async (query, text, canRetry) => {
    const { frame } = await show('noResult', query)
    const paragraphs = await frame.locator('.no-result p').allInnerTexts()
    expect(paragraphs.join(' ').replace(/\s+/g, ' ')).toBe(text)
    const button = frame.getByRole('button', { name: '重试' })
    // `Number` turns the flag into the expected count, 1 or 0. Without a button there is nothing
    // to click, so the test ends early in that case.
    expect(await button.count()).toBe(Number(canRetry))
    if (!canRetry) return
    await button.click()
    await events(frame).toBe('reloadData')
  })

  it('leaves the notice of an old search open until its button is tapped', async () => {
    const { frame, phone } = await show('expired')
    // Taps a point of the screen, not an element. Had this closed the notice, the button could no
    // longer be clicked; had it been reported, the log would hold more than `btnClick`.
    await phone.page.touchscreen.tap(180, 60)
    await frame.getByRole('button', { name: '我知道了' }).click()
    await events(frame).toBe('btnClick')
  })

  it('leads through the pictures of the guide, on an iPhone X through its own', async () => {
    const { frame } = await show('guide', {}, { platform: 'ios', device: 'iPhone X' })
    const picture = () => frame.locator('.guide img').getAttribute('src')
    await expect.poll(picture).toContain('image_step3')
    await frame.locator('.guide').click()
    // Waiting for the second picture keeps the next tap from arriving while the first is still
    // shown.
    await expect.poll(picture).toContain('image_step4')
    await frame.locator('.guide').click()
    await events(frame).toBe('closeGuide')
    expect(await frame.locator('.guide').count()).toBe(0)
  })

  it('changes its tip while the line fills, and says when it is done', async () => {
    // The clock is installed in `prepare` so that the page's timers run on it; `runFor` then fires
    // those that fall due.
    const prepare: NonNullable<Options>['prepare'] = (page) => page.clock.install()
    const { frame, phone } = await show('process', {}, { prepare })
    const tip = () => frame.locator('.tip').textContent()
    await expect.poll(tip).toBe('航班起降均为当地时间')
    await phone.page.clock.runFor(4000)
    await expect.poll(tip).toContain('预订酒店')
    await phone.page.clock.runFor(6000)
    // 4000 and 6000 ms make 10 seconds, at which nothing may be reported yet. The next second
    // brings `finish`.
    await events(frame).toBe('')
    await phone.page.clock.runFor(1000)
    await events(frame).toBe('finish')
  })

  it('has nothing to fill on a later step', async () => {
    const { frame } = await show('process', { stepNum: '2' })
    // No clock is needed here: the screen stays empty and reports `finish` by itself.
    expect(await frame.locator('.process').innerText()).toBe('')
    await events(frame).toBe('finish')
  })
})
