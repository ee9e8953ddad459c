/*
 * Checks smaller parts on two test screens: tappable sentences, outside text, lists, the picture
 * viewer, the network warning and pulling to refresh. Most tests open a screen, act on it and read
 * the text in which the screen notes its events or refreshes. The network test instead starts the
 * phone empty, because the host's answer has to be set before the screen asks for it.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { openPhone } from './support/phone'
import { swipe } from './support/gestures'

const PARTS = 'tests/kit-parts'
const PAGE = 'tests/kit-page'

const events = (frame: Frame) => frame.locator('.events').textContent()

it('tells which piece of a sentence was tapped', async () => {
  const phone = await openPhone({ page: PARTS })
  const frame = await phone.shows(PARTS)
  await frame.getByText('特别旅客须知').tap()
  await frame.getByRole('button', { name: '《机票预订服务条款》' }).press('Enter')
  // One piece is tapped and the other pressed by Enter, and both ways must report the piece
  // together with its numbers.
  expect(await events(frame)).toBe('notice 1 0, terms 0 1')
})

it('shows the words of an outside text and nothing of its markup', async () => {
  const phone = await openPhone({ page: PARTS })
  const frame = await phone.shows(PARTS)
  const award = frame.locator('.award')
  // Empty lines are dropped, so the list checks words and their order but not the spacing between
  // them.
  expect((await award.innerText()).split('\n').filter(Boolean)).toEqual([
    '贵宾厅一次',
    '有效期 90 天',
    '• 仅限本人',
    '• 不可转让',
    '查看',
  ])
  expect(await award.locator('img, a, svg').count()).toBe(0)
  // A script in the outside text that ran could have changed this title.
  expect(await frame.title()).not.toBe('broken in')
  // The tags are looked for as visible characters, because plain text must not be read as markup.
  await frame.getByText('纯文本 <b>plain</b>').waitFor()
})

it('reports the button of an empty list and of the download band', async () => {
  const phone = await openPhone({ page: PARTS, platform: 'web' })
  const frame = await phone.shows(PARTS)
  await frame.getByText('暂无奖品记录').waitFor()
  await frame.getByRole('button', { name: '重新加载' }).tap()
  await frame.getByRole('button', { name: '立即下载' }).tap()
  expect(await events(frame)).toBe('result noRice, download')
})

it('shows pictures one by one until the tap beside them', async () => {
  const phone = await openPhone({ page: PARTS })
  const frame = await phone.shows(PARTS)
  await frame.getByRole('button', { name: 'viewer' }).tap()
  const slider = frame.locator('.page-slider')
  await swipe(phone.page, slider, { x: -150 })
  const left = () =>
    frame.locator('img[src$="2.jpg"]').evaluate((picture) => picture.getBoundingClientRect().left)
  // The second picture has arrived when its left edge is at 0. Waiting for that also keeps the
  // next tap out of the movement.
  await expect.poll(left).toBe(0)
  await phone.page.touchscreen.tap(100, 700)
  await expect.poll(() => slider.count()).toBe(0)
})

it('warns of a missing network above the content', async () => {
  const phone = await openPhone({ lang: 'EN' })
  await phone.answer('nativeModule', 'checkNetWorkStatus', { status: 'NONE' })
  await phone.start(PAGE, { loading: 1 })
  const frame = await phone.shows(PAGE)
  const topOf = (selector: string) =>
    frame.locator(selector).evaluate((part) => part.getBoundingClientRect().top)
  await frame.getByText('Connection failed. Please check your network settings').waitFor()
  // The warning is left out of the second selector, so that it is not compared with itself. A
  // greater top is lower on the screen: panel first, then the warning, then the content.
  expect(await topOf('.error')).toBeGreaterThan(await topOf('.panel:not(.error)'))
  expect(await topOf('.refreshes')).toBeGreaterThan(await topOf('.error'))
  await frame.getByRole('button', { name: 'Back' }).tap()
  await expect.poll(() => phone.stack()).toEqual([])
})

it('fills the screen of an iPhone X and refreshes once for a long enough pull', async () => {
  const phone = await openPhone({
    page: PAGE,
    platform: 'ios',
    device: 'iPhone X',
    query: { color: '#2c354c' },
  })
  const frame = await phone.shows(PAGE)
  const content = frame.locator('.scroll-view')
  // The content takes what the other parts leave of the height: 1624 less 88, 100 and 40 is 1396.
  expect(await content.evaluate((element) => element.clientHeight)).toBe(1624 - 88 - 100 - 40)
  // The browser gives the colour in decimal: 2c, 35 and 4c are 44, 53 and 76.
  expect(await frame.locator('.bar').evaluate((bar) => getComputedStyle(bar).backgroundColor)).toBe(
    'rgb(44, 53, 76)',
  )

  // A pull of 80 is let go without a refresh, and one of 200 sets it off.
  await swipe(phone.page, content, { y: 80 })
  expect(await frame.locator('.refreshes').textContent()).toBe('0')
  await swipe(phone.page, content, { y: 200 })
  await expect.poll(() => frame.locator('.refreshes').textContent()).toBe('1')
  await expect.poll(() => frame.locator('.refresh').isVisible()).toBe(false)
  // Read again after the indicator has gone, to show that the same pull did not count twice.
  expect(await frame.locator('.refreshes').textContent()).toBe('1')
})
