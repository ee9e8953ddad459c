/*
 * Checks tab bars, tab pages and list views on a test page by the `.events` text, the place of the
 * bar's line, and the page that isn't inert. `openTabs` opens the page and returns readers that
 * look anew at each call, so they can be polled. The `.orders` bar goes with `.pages`, while
 * `.awards` has its own titles, pages and lists. The first event is the load of the starting tab,
 * which later checks have to count in or cut off.
 */
import { describe, expect, it } from 'vitest'
import { drag, swipe } from './support/gestures'
import { openPhone } from './support/phone'

const PAGE = 'tests/lists-tabs'

async function openTabs(query: Record<string, unknown> = {}, platform = 'android') {
  const phone = await openPhone({ page: PAGE, query, platform })
  const frame = await phone.shows(PAGE)
  const line = frame.locator('.orders .line')
  return {
    phone,
    page: phone.page,
    frame,
    events: async () => ((await frame.locator('.events').textContent()) ?? '').split(', '),
    lineLeft: () => line.evaluate((element) => element.getBoundingClientRect().left),
    selected: async (bar: string) =>
      (await frame.locator(`.${bar} [aria-selected=true]`).textContent())?.trim(),
    titles: frame.locator('.awards').getByRole('tab'),
    list: frame.locator('.awards .scroll-view').first(),
  }
}

describe('a tab bar', () => {
  // The line moves 187.5 for a tab: 68.75, 256.25 and 443.75 for the first three. With `wide` the
  // third stands at 375, which is 2 × 187.5. An unknown tab loads under its own name with index 0.
  it.each([
    { query: {}, load: 'load tab1 0', title: '全部订单', left: 68.75 },
    { query: { tab: 'tab3' }, load: 'load tab3 2', title: '待出行', left: 443.75 },
    { query: { tab: 'tab3', wide: true }, load: 'load tab3 2', title: '待出行', left: 375 },
    { query: { tab: 'unknown', deaf: true }, load: 'load unknown 0', title: null, left: 68.75 },
  ])('begins with its current tab: $load', async ({ query, load, title, left }) => {
    const { frame, events, lineLeft, selected } = await openTabs(query)
    await expect.poll(lineLeft).toBe(left)
    expect(await events()).toEqual([load])
    // `selected` waits for a selected title, so with none it would time out. That case counts
    // instead.
    if (title) expect(await selected('orders')).toBe(title)
    else expect(await frame.locator('.orders [aria-selected=true]').count()).toBe(0)
  })

  it('stays in step with its pages', async () => {
    const { page, frame, events, lineLeft, selected } = await openTabs()
    await frame.getByText('待支付').click()
    await expect.poll(lineLeft).toBe(256.25)
    await expect.poll(() => frame.locator('.pages > * > :not([inert])').textContent()).toBe('tab2')
    await swipe(page, frame.locator('.pages'), { x: -100 })
    await expect.poll(lineLeft).toBe(443.75)
    expect(await selected('orders')).toBe('待出行')
    // The tap is reported but the swipe is not, though it moves the line and the title to the
    // third tab.
    expect(await events()).toEqual(['load tab1 0', 'tab tab2 1'])
  })

  it('leaves its line where it is until its owner answers', async () => {
    const { phone, frame, lineLeft, selected } = await openTabs({ deaf: true })
    await frame.getByText('待支付').click()
    expect(await selected('orders')).toBe('待支付')
    // Gives the line a chance to move wrongly before it is measured.
    await phone.drawn()
    expect(await lineLeft()).toBe(68.75)
  })
})

describe('a tab page', () => {
  it('shows the page of the title that was chosen, and the title of the page that was turned to', async () => {
    const { page, frame, events, selected, titles, list } = await openTabs()
    await swipe(page, list, { x: -100 })
    expect(await selected('awards')).toBe('机票')
    await drag(page, titles.nth(3), { x: -200 })
    // The second click on the same title must not report page 5 again.
    await titles.nth(5).click()
    await titles.nth(5).click()
    await expect
      .poll(() => frame.locator('.awards .page-slider-page:not([inert])').textContent())
      .toContain('贵宾室 1')
    expect((await events()).slice(1)).toEqual(['page 1', 'page 5'])
  })

  it('of the height of its strip shows nothing else', async () => {
    const { frame, events, titles } = await openTabs({ strip: true })
    await titles.nth(1).click()
    expect((await events()).at(-1)).toBe('page 1')
    expect(await frame.locator('.awards .page-slider').count()).toBe(0)
  })
})

describe('a list view', () => {
  it('refreshes and loads more until it is complete', async () => {
    const { phone, page, frame, events, list } = await openTabs()
    await list.evaluate((element) => element.scrollTo(0, element.scrollHeight))
    await list.getByText('正在加载...').waitFor()
    await list.getByText('没有更多了...').waitFor()
    // Once the list is complete, reaching its end again must not ask for more.
    await list.evaluate((element) => element.scrollTo(0, element.scrollHeight))
    await phone.drawn()
    expect((await events()).filter((event) => event === 'more')).toHaveLength(1)

    await list.evaluate((element) => element.scrollTo(0, 0))
    await swipe(page, frame.getByText('实物 1', { exact: true }), { y: 150 })
    expect((await events()).at(-1)).toBe('refresh')
    await list.getByText('没有更多了...').waitFor({ state: 'detached' })
  })

  it.each([
    { platform: 'ios', width: '300px', height: '250px' },
    { platform: 'android', width: '320px', height: '320px' },
  ])('shows its empty panel on $platform', async ({ platform, ...size }) => {
    const { frame, titles } = await openTabs({}, platform)
    await titles.nth(2).click()
    const panel = frame.getByText('暂无奖品记录')
    await panel.waitFor()
    // The inline width begins with 3 for both sizes, 300 and 320. Other elements can match too, so
    // the check below looks for the size among them all.
    const picture = frame.locator('.awards [style*="width: 3"]:not(.scroll-view *)')
    const sizes = await picture.evaluateAll((elements) =>
      elements.map((element) => [getComputedStyle(element).width, getComputedStyle(element).height]),
    )
    expect(sizes).toContainEqual([size.width, size.height])
  })
})
