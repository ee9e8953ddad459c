/*
 * Drives an emulated phone with taps, swipes and the browser's back key, and checks which pages
 * are left open or what the screen shows then. The double tap cases share one helper that slows
 * the page down between two taps on the same spot. Waits come before the gestures and again before
 * a final look at the pages, since a surplus close would come late and could be missed.
 */
import type { Locator } from 'playwright-core'
import { expect, it } from 'vitest'
import { swipe } from './support/gestures'
import { FAMILY_TRIP, openOrderPage } from './support/orders'
import { openPhone, type Phone } from './support/phone'

/** On a busy machine the second tap would come too late, so the pages move slowly in between. */
async function doubleTap(phone: Phone, control: Locator) {
  await phone.settled()
  // The centre is kept as plain numbers, because the second tap must hit the same spot of the
  // screen even when the control has gone and another page lies there.
  const { x, y, width, height } = (await control.boundingBox())!
  const tap = () => phone.page.touchscreen.tap(x + width / 2, y + height / 2)
  const session = await phone.page.context().newCDPSession(phone.page)
  await session.send('Animation.enable')
  await session.send('Animation.setPlaybackRate', { playbackRate: 0.01 })
  await phone.page.evaluate(() => {
    // The native function is taken out first, so that the replacement calls it and not itself. A
    // wait of 300 ms becomes 6000, while a wait of 0 stays 0.
    const { setTimeout } = window
    Object.assign(window, { setTimeout: (run: () => void, wait = 0) => setTimeout(run, wait * 20) })
  })
  await tap()
  const home = await phone.shows('flightsIndex')
  // The page below must be loaded before the second tap, or the tap would meet nothing that could
  // react to it.
  await home.waitForFunction(() => document.readyState === 'complete')
  await tap()
  // At a rate of 0.01 an animation takes a hundred times as long, so full speed has to return
  // before the wait for rest.
  await session.send('Animation.setPlaybackRate', { playbackRate: 1 })
  await phone.settled()
  expect(await phone.pages()).toEqual(['views/flights/flightsIndex'])
  return home
}

it('a double tap on the way back leaves the banner below alone', async () => {
  const phone = await openPhone({ page: 'flights' })
  await phone.shows('flightsIndex')
  await phone.open('city')
  const city = await phone.shows('flightCity')
  const home = await doubleTap(phone, city.getByRole('button', { name: '关闭' }))
  // Had the second tap opened something from the banner, the check of the pages in doubleTap would
  // have failed. This tap shows that the banner still reacts to a wanted one.
  await home.getByRole('button', { name: /月\d+日/ }).tap()
  await phone.shows('flightCalendar')
})

it('so does a double tap on the way home after a payment on the web', async () => {
  const { phone, frame } = await openOrderPage('paymentSuccess', FAMILY_TRIP, { platform: 'web' })
  await doubleTap(phone, frame.locator('header').getByRole('button').first())
})

it('a tap does not wait for a second one', async () => {
  const { page: first } = await openPhone()
  const context = await first
    .context()
    .browser()!
    .newContext({
      viewport: { width: 375, height: 812 },
      hasTouch: true,
      isMobile: true,
    })
  const page = await context.newPage()
  await page.goto(new URL('/?page=flights', first.url()).href)
  const frame = page.frameLocator('iframe')
  const tab = frame.getByRole('tab').first()
  const { x, y } = (await tab.boundingBox())!
  // The page itself takes the time from touchend to click and leaves it in the title, so the delay
  // of the test's connection to the browser does not count.
  await tab.evaluate((element: HTMLElement) => {
    let end = 0
    element.addEventListener('touchend', () => (end = performance.now()))
    element.addEventListener('click', () => (element.title = String(performance.now() - end)))
  })
  const session = await context.newCDPSession(page)
  await session.send('Emulation.setEmitTouchEventsForMouse', { enabled: true, configuration: 'mobile' })
  await expect
    .poll(async () => {
      // The browser answers only to some of the mouse's events that it turns into touches.
      page.mouse.click(x + 20, y + 10).catch(() => undefined)
      // Without a title the value is Infinity, which fails the limit and makes the poll click
      // again.
      return Number((await tab.getAttribute('title')) || Infinity)
    })
    .toBeLessThan(200)
  await context.close()
})

it("the browser's back key closes a panel over the start screen, and stays on the site", async () => {
  const { page } = await openPhone()
  await page.getByRole('button', { name: '更多页面' }).tap()
  const panel = page.getByRole('dialog')
  await panel.waitFor()
  await page.evaluate(() => history.back())
  await panel.waitFor({ state: 'detached' })
  // The button is there again only if going back closed the panel without leaving the site.
  await page.getByRole('button', { name: '更多页面' }).tap()
  await panel.waitFor()
})

it('the clock in the status bar goes on', async () => {
  const phone = await openPhone({ platform: 'ios', hasClock: true })
  const clock = phone.page.getByText(/^\d\d:\d\d$/)
  const before = await clock.innerText()
  // The clock shows hours and minutes only, so a full minute has to pass before its text must
  // differ.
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
  // The poll ends as soon as two of the three pages are left. A second close from the same swipe
  // would show only after everything has come to rest.
  await phone.settled()
  expect(await phone.pages()).toHaveLength(2)
})
