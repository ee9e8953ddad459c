/*
 * Exercises buttons and steppers on one page of controls and judges them by the events that page
 * lists and by their computed styles. openControls opens a fresh phone for each test, so the list
 * starts empty and can be compared as a whole. openStepper narrows this down to one stepper, found
 * by its class, and adds functions to press it and to read which icons are grey. Only the test of
 * the long press asks for a phone with a clock, because it moves time forward itself.
 */
import { describe, expect, it } from 'vitest'
import { openPhone } from './support/phone'
import { eventsOf } from './support/screen'

const PAGE = 'tests/forms-controls'

async function openControls({ hasClock = false } = {}) {
  const phone = await openPhone({ page: PAGE, lang: 'EN', hasClock })
  const frame = await phone.shows(PAGE)
  return { page: phone.page, frame, events: eventsOf(frame) }
}

describe('a button', () => {
  it('reports its press once, whatever lies around it', async () => {
    const { frame, events } = await openControls()
    // exact keeps outline from also matching a longer name that contains it, which would make the
    // locator ambiguous.
    for (const name of ['outline', 'orange2-disabled'])
      await frame.getByRole('button', { name, exact: true }).click()
    const search = frame.getByRole('button', { name: 'Search Flights' })
    await search.focus()
    await search.press('Enter')
    expect(await events()).toEqual(['outline', 'orange2-disabled', 'press'])
  })

  it('reports nothing while it is disabled', async () => {
    const { frame, events } = await openControls()
    const button = frame.locator('.off button')
    // Without force, Playwright would wait for the button to become enabled until the test ran out
    // of time.
    await button.click({ force: true })
    expect(await events()).toEqual([])
    expect(await button.evaluate((element) => getComputedStyle(element).opacity)).toBe('0.5')
  })

  it('tells a long press from a press', async () => {
    const { page, frame, events } = await openControls({ hasClock: true })
    const search = frame.getByRole('button', { name: 'Search Flights' })
    await search.click({ delay: 700 })
    expect(await events()).toEqual(['long'])
    await search.click()
    expect(await events()).toEqual(['long', 'press'])

    const { x, y } = (await search.boundingBox())!
    await page.mouse.move(x + 20, y + 20)
    await page.mouse.down()
    // The pointer slides 40 pixels sideways while it is held down, and only then do 700 ms pass.
    // That must not count as a long press, so the single long from the first click stays the only
    // one.
    await page.mouse.move(x + 60, y + 20)
    await page.clock.runFor(700)
    await page.mouse.up()
    expect((await events()).filter((event) => event === 'long')).toHaveLength(1)
  })
})

describe('a stepper', () => {
  const GREY = 'rgb(210, 210, 210)'

  async function openStepper(name: string) {
    const { frame, events } = await openControls()
    const stepper = frame.locator(`.${name}`)
    const control = (label: string) => stepper.getByRole('button', { name: label })
    return {
      events,
      number: stepper.locator('.number'),
      // Each click is chained to the one before, so the presses arrive in the order of the labels.
      // An empty list resolves at once. force lets a click go ahead on a control that Playwright
      // would not take as enabled.
      press: (...labels: string[]) =>
        labels.reduce(
          (before, label) => before.then(() => control(label).click({ force: true })),
          Promise.resolve(),
        ),
      // Gives one boolean per icon, in document order. GREY is written in the rgb form that
      // getComputedStyle returns, since the two are compared as strings.
      grey: async () => {
        const colours = await stepper
          .locator('.icon')
          .evaluateAll((icons) => icons.map((icon) => getComputedStyle(icon).color))
        return colours.map((colour) => colour === GREY)
      },
    }
  }

  // told lists the value reported for each press. For plain, three presses give 2, 1 and again 1:
  // a press at the lower bound reports the unchanged number. The one called still reports nothing,
  // and both of its icons are grey.
  it.each([
    { name: 'plain', presses: ['加数', '减数', '减数'], told: [2, 1, 1], grey: [true, false] },
    { name: 'coarse', presses: ['减数'], told: [1], grey: [true, false] },
    { name: 'broke', presses: ['加数'], told: [0], grey: [true, true] },
    { name: 'broke', presses: ['加数', '减数'], told: [0, 1], grey: [true, true] },
    { name: 'still', presses: ['加数', '减数'], told: [], grey: [true, true] },
  ])('$name after $presses', async ({ name, presses, told, grey }) => {
    const stepper = await openStepper(name)
    await stepper.press(...presses)
    expect(await stepper.events()).toEqual(told.map((value) => `value ${value}`))
    expect(await stepper.grey()).toEqual(grey)
  })

  it('takes a typed number within its bounds only', async () => {
    const { events, number } = await openStepper('plain')
    for (const text of ['7', '07', '0', 'x', '101']) await number.fill(text)
    await number.blur()
    // Five fills and the blur make six reports. 7 is taken and 07 reads as 7; 0, x and 101 are
    // turned down, so each of them reports the 7 that was there before.
    expect(await events()).toEqual(Array(6).fill('value 7'))
    expect(await number.inputValue()).toBe('7')
  })
})
