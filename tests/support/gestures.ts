import type { Locator, Page } from 'playwright-core'

interface Way {
  /** In pixels of the window, from the middle of the element. */
  x?: number
  y?: number
}

const STEPS = 8

async function middleOf(element: Locator) {
  const { x, y, width, height } = (await element.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

function* way(from: { x: number; y: number }, { x = 0, y = 0 }: Way) {
  for (let step = 1; step <= STEPS; step++)
    yield { x: from.x + (x * step) / STEPS, y: from.y + (y * step) / STEPS }
}

/** Puts a finger on an element or a point, moves it and lifts it, or calls back before it does. */
export async function swipe(
  page: Page,
  start: Locator | { x: number; y: number },
  by: Way,
  beforeLift?: () => Promise<unknown>,
) {
  const from = 'x' in start ? start : await middleOf(start)
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints })
  await touch('touchStart', [from])
  for (const point of way(from, by)) {
    await touch('touchMove', [point])
    await page.evaluate(() => new Promise(requestAnimationFrame))
  }
  await beforeLift?.()
  await touch('touchEnd', [])
  await session.detach()
}

/** The same with the mouse. */
export async function drag(page: Page, element: Locator, by: Way) {
  const from = await middleOf(element)
  await page.mouse.move(from.x, from.y)
  await page.mouse.down()
  for (const point of way(from, by)) await page.mouse.move(point.x, point.y)
  await page.mouse.up()
}
