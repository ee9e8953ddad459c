import { expect, it } from 'vitest'
import { swipe } from './support/gestures'
import { openPhone } from './support/phone'

it('a double tap on the way back leaves the banner below alone', async () => {
  const phone = await openPhone({ page: 'flights' })
  const home = await phone.shows('flightsIndex')
  await phone.open('city')
  const city = await phone.shows('flightCity')
  await phone.settled()
  const { x, y, width, height } = (await city.getByRole('button', { name: '关闭' }).boundingBox())!
  const tap = () => phone.page.touchscreen.tap(x + width / 2, y + height / 2)

  // A busy machine would let the second tap come too late.
  const session = await phone.page.context().newCDPSession(phone.page)
  await session.send('Animation.enable')
  await session.send('Animation.setPlaybackRate', { playbackRate: 0.01 })
  await tap()
  await expect.poll(() => phone.pages()).toHaveLength(1)
  await tap()
  await session.send('Animation.setPlaybackRate', { playbackRate: 1 })
  await phone.settled()
  expect(await phone.pages()).toEqual(['views/flights/flightsIndex'])

  await home.getByRole('button', { name: /月\d+日/ }).tap()
  await phone.shows('flightCalendar')
})

it("the browser's back key closes a panel over the start screen, and stays on the site", async () => {
  const { page } = await openPhone()
  await page.getByRole('button', { name: '更多页面' }).tap()
  const panel = page.getByRole('dialog')
  await panel.waitFor()
  await page.evaluate(() => history.back())
  await panel.waitFor({ state: 'detached' })
  await page.getByRole('button', { name: '更多页面' }).tap()
  await panel.waitFor()
})

it('the clock in the status bar goes on', async () => {
  const phone = await openPhone({ platform: 'ios', hasClock: true })
  const clock = phone.page.getByText(/^\d\d:\d\d$/)
  const before = await clock.innerText()
  await phone.pass(60_000)
  expect(await clock.innerText()).not.toBe(before)
})

it('one swipe from the edge closes one page', async () => {
  const phone = await openPhone({ page: 'flights' })
  await phone.open('calendar')
  await phone.open('city')
  await phone.shows('flightCity')
  await phone.settled()
  await swipe(phone.page, { x: 5, y: 400 }, { x: 280 })
  await expect.poll(() => phone.pages()).toHaveLength(2)
  await phone.settled()
  expect(await phone.pages()).toHaveLength(2)
})
