/*
 * Checks the basic parts of a page on a test screen that writes each event into a text element:
 * presses, the notice of being shown again, header and bottom room, and pictures. The tests act on
 * the screen and then read that text or measure elements. Since the text only grows, each expected
 * list includes everything that happened before.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { openPhone } from './support/phone'

const PAGE = 'tests/kit-frame'

const events = async (frame: Frame) => ((await frame.locator('.events').textContent()) ?? '').split(' ')
const heightOf = (frame: Frame, selector: string) =>
  frame.locator(selector).evaluate((element) => element.getBoundingClientRect().height)

it('reports a press once, by the innermost part that someone listens to', async () => {
  const phone = await openPhone({ page: PAGE })
  const frame = await phone.shows(PAGE)
  // Leaves out the events of the page opening itself. Order and repeats stay, so a press that two
  // nested parts both reported would show as an extra entry.
  const told = async () => (await events(frame)).filter((event) => !['viewappear', 'load'].includes(event))

  await frame.locator('.silent').tap()
  expect(await told()).toEqual(['row'])
  await frame.getByRole('button', { name: '关闭' }).tap()
  await frame.locator('.own-image').press('Enter')
  await frame.getByRole('button', { name: '返回' }).tap()
  await frame.getByRole('button', { name: '确定' }).press('Enter')
  await frame.getByRole('heading').first().tap()
  expect(await told()).toEqual(['row', 'icon', 'image', 'leftClick', 'rightClick', 'centerClick'])
})

it('tells the screen at each return that it is shown again', async () => {
  const phone = await openPhone({ page: PAGE })
  const frame = await phone.shows(PAGE)
  await frame.getByText('next').tap()
  await phone.shows('views/home')
  // The frame of the covered page can still be read. One event from the opening must stand here,
  // or the two after the return would prove nothing.
  expect((await events(frame)).filter((event) => event === 'viewappear')).toHaveLength(1)
  await phone.back()
  await phone.shows(PAGE)
  await expect
    .poll(async () => (await events(frame)).filter((event) => event === 'viewappear'))
    .toHaveLength(2)
})

it.each([
  // With `ios` the header keeps room for the status bar itself; the root has done so already.
  ['android', '', 88, 88, 0],
  ['web', '', 88, 88, 0],
  ['ios', '', 88, 128, 40],
  ['ios', 'iPhone X', 122, 162, 40],
])('keeps the right room on %s %s', async (platform, device, plain, withStatusBar, top) => {
  const phone = await openPhone({ page: PAGE, platform, device })
  const frame = await phone.shows(PAGE)
  // Only this height is waited for, and the other measures are read once it is right. On the
  // iPhone X the first header is 122 high, the second 162, and the 40 between them is also where
  // the first one starts.
  await expect.poll(() => heightOf(frame, 'header >> nth=0')).toBe(plain)
  expect(await heightOf(frame, 'header >> nth=1')).toBe(withStatusBar)
  expect(
    await frame
      .locator('header')
      .first()
      .evaluate((header) => header.getBoundingClientRect().top),
  ).toBe(top)
  const bottom = await frame
    .locator('main')
    .evaluate((main) => innerHeight - main.getBoundingClientRect().bottom)
  expect(bottom).toBe(device ? 66 : 0)
})

it('shows packaged pictures, and the placeholder of one that does not come', async () => {
  const phone = await openPhone({ page: PAGE, platform: 'ios' })
  const frame = await phone.shows(PAGE)
  const source = (selector: string) => frame.locator(selector).getAttribute('src')
  await expect.poll(() => source('.sized')).toMatch(/\/flight-app\/pages\/images\/default\.png$/)
  // Null means that the attribute is absent, so the browser has no address to load.
  expect(await source('.empty')).toBeNull()
  // A picture that has finished without a width is one that failed to load. Those still loading
  // are not counted.
  const broken = () =>
    frame.evaluate(() => [...document.images].filter((image) => image.complete && !image.naturalWidth).length)
  await expect.poll(broken).toBe(0)
})
