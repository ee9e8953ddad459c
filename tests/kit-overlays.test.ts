/*
 * Checks the boxes that lie over a page: toasts, alerts, dialogs, sheets, panels, popups and the
 * picker. A test screen opens them by its buttons and adds each event to one text, while the phone
 * records the calls that switch the back gesture off and on. The tests open a box, wait until it
 * has slid into place, close it in some way and compare both records. Both records grow through a
 * test, so later expectations contain the earlier entries.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openPhone, type Phone } from './support/phone'

const PAGE = 'tests/kit-overlays'

async function openOverlays(options: Parameters<typeof openPhone>[0] = {}) {
  const phone = await openPhone({ page: PAGE, ...options })
  const frame = await phone.shows(PAGE)
  // The exact match is needed, because by default a name also matches as a part of another without
  // regard to case, and "alert" would find "longAlert" too.
  const tap = (name: string) => frame.getByRole('button', { name, exact: true }).tap()
  return { phone, frame, tap }
}

const events = async (frame: Frame) => (await frame.locator('.events').textContent()) ?? ''
/**
 * Each call is recorded as a list of its arguments. Flattened, one call with false and one with
 * true read as [false, true].
 */
const swipeBack = async (phone: Phone) => (await phone.calls('nativeModule', 'enableSwipeBack')).flat()
const rect = (frame: Frame, selector: string) =>
  frame.locator(selector).evaluate((element) => {
    const { top, bottom, left } = element.getBoundingClientRect()
    // The distance from the lower edge is 0 for a box that rests on it and negative for one below
    // the screen.
    return { top, left, fromBottom: Math.round(innerHeight - bottom) }
  })
/** The dimmed edge beside every box. */
const tapMask = (phone: Phone) => phone.page.touchscreen.tap(10, 60)

describe('toasts, alerts and dialogs', () => {
  it.each(['toast', 'toastSub'])('%s lets the page be used and rests the back gesture', async (name) => {
    const { phone, frame, tap } = await openOverlays()
    await tap(name)
    await frame.locator('.toast').waitFor()
    expect(await swipeBack(phone)).toEqual([false])
    // The second tap goes to the button while the toast is up. It would fail if the toast lay over
    // the page and caught the touch.
    await tap(name)
    await expect.poll(() => frame.locator('.toast').count()).toBe(0)
    expect(await swipeBack(phone)).toEqual([false, true])
  })

  it('an alert tells the tapped button and the tap beside it, and nothing else', async () => {
    const { phone, frame, tap } = await openOverlays()
    await tap('alert')
    await frame.getByRole('alertdialog').getByText('预订成功').tap()
    expect(await events(frame)).toBe('')
    await tap('确定退出')
    // The close comes before the button's own event. A screen that reacts to both sees them in
    // this order.
    await expect.poll(() => events(frame)).toBe('alert close, 确定退出')
    expect(await swipeBack(phone)).toEqual([false, true])

    await tap('alert')
    await tapMask(phone)
    // The tap beside the box adds a close and no button name to the text from the first round.
    await expect.poll(() => events(frame)).toBe('alert close, 确定退出, alert close')
  })

  it('an alert scrolls a long message between its smallest and its greatest height', async () => {
    const { frame, tap } = await openOverlays()
    const message = frame.locator('.message')
    const height = () => message.evaluate((element) => element.getBoundingClientRect().height)
    await tap('longAlert')
    await message.waitFor()
    // The box is still growing into its place.
    await expect.poll(height).toBe(800)
    // More content than visible height means that the message has stopped growing at 800 and
    // scrolls inside the box.
    expect(await message.evaluate((element) => element.scrollHeight > element.clientHeight)).toBe(true)
    expect(await message.evaluate((element) => getComputedStyle(element.parentElement!).padding)).toBe(
      '20px 20px 50px 40px',
    )
  })

  it('a dialog is as high as its content when it may be', async () => {
    const { phone, frame, tap } = await openOverlays()
    await tap('dialog')
    // Passes over dialogs that are marked inert, so the measures belong to the one in use.
    const box = '[role=dialog]:not([inert])'
    await expect.poll(() => rect(frame, box)).toMatchObject({ top: 400, left: 75 })
    // Box and content end at the same height, so no empty room is left under the content.
    expect((await rect(frame, box)).fromBottom).toBe((await rect(frame, `${box} .content`)).fromBottom)
    await tapMask(phone)
    await expect.poll(() => events(frame)).toBe('dialog close')
  })
})

it('a box has the keyboard until it closes, and the button that opened it has it then', async () => {
  const { phone, frame } = await openOverlays()
  const { keyboard } = phone.page
  const focused = () => frame.evaluate(() => document.activeElement?.textContent?.trim())
  // The press focuses this button before it sends Enter, which gives the alert a place to hand the
  // keyboard back to.
  const opener = frame.getByRole('button', { name: 'alert', exact: true })
  await opener.press('Enter')
  await frame.getByRole('alertdialog').waitFor()
  // Two buttons and three Tabs: the third must come round to the first button instead of leaving
  // the box. Shift+Tab then goes round the other way.
  for (const name of ['我点错了', '确定退出', '我点错了']) {
    await keyboard.press('Tab')
    expect(await focused()).toBe(name)
  }
  await keyboard.press('Shift+Tab')
  expect(await focused()).toBe('确定退出')
  await keyboard.press('Escape')
  await expect.poll(focused).toBe('alert')
  expect(await events(frame)).toBe('alert close')
})

describe('the sheet', () => {
  it.each([
    ['android', '', 0],
    ['ios', 'iPhone X', 66],
  ])('slides up from the edge of %s %s and out again', async (platform, device, room) => {
    const { phone, frame, tap } = await openOverlays({ platform, device })
    await tap('sheet')
    await expect.poll(() => rect(frame, '.sheet >> nth=0')).toMatchObject({ fromBottom: room })
    expect(await swipeBack(phone)).toEqual([false])
    await tap('choice')
    // A choice does not close the sheet by itself. The tap beside it below is what adds the close.
    expect(await events(frame)).toBe('choice')

    await tapMask(phone)
    expect(await events(frame)).toBe('choice, sheet close')
    expect(await swipeBack(phone)).toEqual([false, true])
    // The close is reported at once, but the content stays in the document until the sheet has
    // slid out, so its removal is waited for.
    await expect.poll(() => frame.getByText('choice', { exact: true }).count()).toBe(0)
  })
})

describe('the panel over the fading overlay', () => {
  // A closing counts only when both events follow each other in this order. With no match the
  // result is null, which counts as 0.
  const closings = async (frame: Frame) => (await events(frame)).match(/panel close, bottom/g)?.length ?? 0

  it('says nothing when it begins closed, and reports each closing once', async () => {
    const { phone, frame, tap } = await openOverlays({ hasClock: true })
    await phone.pass(500)
    expect(await events(frame)).toBe('')

    const ways = [
      () => tap('hide panel'),
      () => tap('details'),
      () => tapMask(phone),
      // The screen turns the panel off without a word.
      () => frame.evaluate(() => dispatchEvent(new Event('turn-off'))),
    ]
    // Each round opens the panel and closes it in another way, so after the round with index 2
    // exactly three closings must be on record.
    for (const [index, close] of ways.entries()) {
      await tap('details')
      await expect.poll(() => rect(frame, '.panel')).toMatchObject({ fromBottom: 121 })
      await close()
      await expect.poll(() => closings(frame)).toBe(index + 1)
      // Lets more time pass, so that a second report at the end of the fading would be noticed.
      await phone.pass(500)
      expect(await closings(frame)).toBe(index + 1)
    }
    // Unlike the toast, alert and sheet, the panel leaves the back gesture alone.
    expect(await swipeBack(phone)).toEqual([])
  })

  it('stays away when it is turned off at once', async () => {
    const { phone, frame } = await openOverlays({ hasClock: true })
    // The place of the closed panel is measured first, since the panel must be found there again
    // afterwards.
    const rest = await rect(frame, '.panel')
    await frame.evaluate(() => dispatchEvent(new Event('turn-on-and-off')))
    await phone.pass(500)
    expect(await rect(frame, '.panel')).toEqual(rest)
    expect(await events(frame)).toBe('')
  })

  it('follows a height that its screen measures late', async () => {
    const { frame, tap } = await openOverlays()
    await tap('details')
    await expect.poll(() => rect(frame, '.panel')).toMatchObject({ fromBottom: 121 })
    await frame.evaluate(() => dispatchEvent(new Event('measure')))
    // On a screen 1624 high, a panel of 700 that ends 121 above the edge starts at 803. The lower
    // edge stays and the panel grows upwards.
    await expect.poll(() => rect(frame, '.panel')).toMatchObject({ top: 1624 - 121 - 700, fromBottom: 121 })
  })

  it('carries the popup, which opens by itself and tells only of taps beside it', async () => {
    const { phone, frame, tap } = await openOverlays()
    const top = async () => (await rect(frame, '.panel >> nth=1')).fromBottom
    await tap('popup')
    await expect.poll(top).toBe(0)
    await tap('hide popup')
    // The closed popup stays in the document, 1000 below the edge. Hiding it by its button reports
    // nothing.
    await expect.poll(top).toBe(-1000)
    expect(await events(frame)).toBe('')

    await tap('popup')
    await tap('popup')
    await expect.poll(top).toBe(0)
    await tapMask(phone)
    await expect.poll(() => events(frame)).toBe('popup close')
  })
})

describe('the picker', () => {
  it('slides in and out for its owner, also where the host can not rest the back gesture', async () => {
    const { phone, frame, tap } = await openOverlays()
    // Takes the host function away before the picker opens, so both opening and closing have to
    // manage without it.
    await phone.withhold('nativeModule', 'enableSwipeBack')
    const left = async () => (await rect(frame, '[aria-label=请选择区号]')).left
    // The screen is 750 wide, so a left edge at 750 is just out of sight on the right.
    expect(await left()).toBe(750)
    await tap('picker')
    await expect.poll(left).toBe(0)
    await tap('返回')
    await expect.poll(left).toBe(750)
    expect(await events(frame)).toBe('picker close')
  })

  // The first swipe starts at 80, moves 220 across and drifts 100, and it closes the picker. Each
  // other row changes one thing too far: a start at 120, a drift of 150 or a way of only 150.
  it.each([
    ['from the edge', { x: 80, y: 400 }, { x: 300, y: 500 }, 'picker close'],
    ['from further in', { x: 120, y: 400 }, { x: 400, y: 400 }, ''],
    ['that drifts', { x: 80, y: 400 }, { x: 300, y: 550 }, ''],
    ['that is too short', { x: 80, y: 400 }, { x: 230, y: 400 }, ''],
  ])('closes for a swipe %s: %j to %j', async (_, from, to, expected) => {
    const { phone, frame, tap } = await openOverlays()
    await tap('picker')
    await expect.poll(async () => (await rect(frame, '[aria-label=请选择区号]')).left).toBe(0)
    // Playwright's touchscreen can only tap, so the swipe is sent as single touch events through
    // the browser's debugging protocol.
    const session = await phone.page.context().newCDPSession(phone.page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', points: { x: number; y: number }[]) =>
      session.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: points.map(({ x, y }) => ({ x: x / 2, y: y / 2 })),
      })
    // The points are in page units and are halved on sending: 80, 400 goes out as 40, 200. The end
    // of a touch carries no points.
    await touch('touchStart', [from])
    await touch('touchMove', [to])
    await touch('touchEnd', [])
    await phone.drawn()
    expect(await events(frame)).toBe(expected)
  })
})
