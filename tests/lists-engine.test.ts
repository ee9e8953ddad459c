/*
 * Moves the lists, chips and slider of a test page with finger and mouse, and checks how they move
 * and what they report. The page writes its reports into `.events` as text joined by ', ', so a
 * test acts, then reads that text through `events` or counts one entry with `told`. Positions that
 * may go on moving after a gesture are polled. The tests share no state, since each opens a page
 * of its own through `openList`.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openPhone } from './support/phone'
import { drag, swipe } from './support/gestures'

const PAGE = 'tests/lists-engine'

async function openList(query: Record<string, unknown> = {}) {
  const phone = await openPhone({ page: PAGE, query, hasClock: Boolean(query.play) })
  const frame = await phone.shows(PAGE)
  await frame.getByText('Row 1', { exact: true }).waitFor()
  return { phone, page: phone.page, frame, list: frame.locator('.list') }
}

/**
 * An empty text gives [''] and not [], so count entries by name and not by length.
 */
const events = async (frame: Frame) => ((await frame.locator('.events').textContent()) ?? '').split(', ')
const told = async (frame: Frame, event: string) =>
  (await events(frame)).filter((each) => each === event).length

const gestures = { finger: swipe, mouse: drag }

describe.each(['finger', 'mouse'] as const)('a list moved by the %s', (hand) => {
  const move = gestures[hand]

  it('asks for a refresh only when it is pulled far enough, and shows the header until it is done', async () => {
    const { page, frame, list } = await openList()
    const top = async () => (await frame.getByText('Row 1', { exact: true }).boundingBox())!.y
    const atRest = await top()

    // The limit lies between the two pulls: 80 springs back without a report, 150 reports one
    // refresh.
    await move(page, list, { y: 80 })
    await expect.poll(top).toBe(atRest)
    expect(await told(frame, 'refresh')).toBe(0)

    await move(page, list, { y: 150 })
    expect(await told(frame, 'refresh')).toBe(1)
    // The open header pushes the first row down by 50. This has to be caught before the header
    // closes, so the order of the two polls matters.
    await expect.poll(top).toBe(atRest + 50)
    await expect.poll(top).toBe(atRest)
  })

  it('closes the header when its owner does not refresh', async () => {
    const { page, frame, list } = await openList({ offline: true })
    await move(page, list, { y: 150 })
    expect(await told(frame, 'refresh')).toBe(1)
    await expect.poll(() => frame.locator('.refresh').isVisible()).toBe(false)
  })

  it('scrolls without pressing the row under it', async () => {
    const { page, frame, list } = await openList()
    await move(page, list, { y: -200 })
    // The offset runs negative as the list goes up, and a gesture of 200 has to carry it beyond
    // 300.
    await expect.poll(async () => Number(await frame.locator('.offset').textContent())).toBeLessThan(-300)
    expect((await events(frame)).join()).not.toContain('row')
    await frame.getByText('Row 8').click()
    expect(await told(frame, 'row 8')).toBe(1)
  })

  it('turns the slider, around its ends, and keeps the press for a tap', async () => {
    const { page, frame } = await openList()
    const slider = frame.locator('.slider')
    // From slide 0 a pull to the right goes round to 2, the next to the left comes round to 0, and
    // the last one reaches 1 although it strays 30 downwards.
    await move(page, slider, { x: 120 })
    await move(page, slider, { x: -120 })
    await move(page, slider, { x: -120, y: 30 })
    expect((await events(frame)).filter((event) => event.startsWith('slide'))).toEqual([
      'slide 2',
      'slide 0',
      'slide 1',
    ])
    await slider.getByText('1').click()
    expect((await events(frame)).filter((event) => event.startsWith('tap'))).toEqual(['tap 1'])
  })
})

describe('a list', () => {
  it('asks for more each time its end is reached', async () => {
    const { frame, list } = await openList()
    const toEnd = () => list.evaluate((element) => element.scrollTo(0, element.scrollHeight))
    await toEnd()
    // The new rows must exist before the second scroll. Until then `scrollHeight` is that of the
    // old end, where the list already stands.
    await frame.getByText('Row 40').waitFor({ state: 'attached' })
    expect(await told(frame, 'loadMore')).toBe(1)
    await toEnd()
    await expect.poll(() => told(frame, 'loadMore')).toBe(2)
  })

  it('that ends on the screen asks for more when it is pulled up', async () => {
    const { page, frame, list } = await openList({ rows: 3 })
    await swipe(page, list, { y: 40 })
    expect(await told(frame, 'loadMore')).toBe(0)
    await swipe(page, list, { y: -40 })
    expect(await told(frame, 'loadMore')).toBe(1)
    await drag(page, list, { y: -40 })
    expect(await told(frame, 'loadMore')).toBe(2)
  })

  it('tells which rows come and go, and which way', async () => {
    const { frame, list } = await openList({ rows: 40 })
    await expect.poll(() => told(frame, 'appear 10 down')).toBe(1)
    await list.evaluate((element) => (element.scrollTop = 1500))
    await expect.poll(() => events(frame)).toContain('disappear 10 down')
    // Read without a poll: row 20 has to be reported by the time row 10 is.
    expect(await events(frame)).toContain('appear 20 down')
    await list.evaluate((element) => (element.scrollTop = 0))
    await expect.poll(() => events(frame)).toContain('appear 10 up')
    expect(await events(frame)).toContain('disappear 20 up')
  })

  it('scrolls its neighbour sideways only', async () => {
    const { page, frame } = await openList()
    const chips = frame.locator('.chips')
    const left = () => chips.evaluate((element) => element.scrollLeft)
    await drag(page, chips, { x: -100 })
    expect(await left()).toBe(200)
    await swipe(page, chips, { x: -100 })
    await expect.poll(left).toBeGreaterThan(300)
    expect((await events(frame)).join()).not.toMatch(/chip|slide/)
  })
})

describe('a slider', () => {
  it('stops at its ends unless it is endless', async () => {
    const { page, frame } = await openList({ ends: true })
    const slider = frame.locator('.slider')
    await swipe(page, slider, { x: 120 })
    expect((await events(frame)).join()).not.toContain('slide')
    // If this didn't lead to the end, the two swipes would report 'slide 1' and 'slide 0'. The
    // swipe against the end and the jump itself report nothing.
    await frame.getByText('last slide').click()
    await swipe(page, slider, { x: -120 })
    await swipe(page, slider, { x: 120 })
    expect((await events(frame)).filter((event) => event.startsWith('slide'))).toEqual(['slide 1'])
  })

  it('turns by itself, but not under a finger or another page', async () => {
    const { phone, page, frame } = await openList({ play: true })
    const turns = async () => (await events(frame)).filter((event) => event.startsWith('slide')).length
    await expect.poll(turns).toBe(1)
    // Moves by 20, too little to turn the slider by hand, and lets 1500 ms go by during the
    // gesture.
    await swipe(page, frame.locator('.slider'), { x: 20 }, () => phone.pass(1500))
    expect(await turns()).toBe(1)
    await phone.open('home')
    await phone.pass(1500)
    expect(await turns()).toBe(1)
    await phone.back()
    await expect.poll(turns).toBe(2)
  })
})
