import type { Frame, Locator } from 'playwright-core'

export const button = (frame: Frame, name: string) => frame.getByRole('button', { name, exact: true })

export const tapButton = (frame: Frame, name: string) => button(frame, name).tap()

export const tapText = (frame: Frame, text: string) => frame.getByText(text, { exact: true }).click()

export const tick = (frame: Frame, name: string) => frame.getByRole('checkbox', { name }).tap()

export const fill = (frame: Frame, label: string, text: string) =>
  frame.getByLabel(label, { exact: true }).fill(text)

export const sees = (frame: Frame, text: string) => frame.getByText(text).first().waitFor()

/** Waits for a toast that says all these texts. */
export async function hears(frame: Frame, ...texts: string[]) {
  for (const text of texts) await frame.locator('[role=status]').getByText(text).waitFor()
}

/** Taps a control that only answers with a toast, too short for a busy machine to catch, and tells its text. */
export const toastAfter = (control: Locator) =>
  control.evaluate(async (element: HTMLElement) => {
    element.click()
    await new Promise((resolve) => setTimeout(resolve))
    return document.querySelector('[role=status]')?.textContent
  })

/** What nobody should ever see on a screen, an empty one included. */
export const flawsOf = (frame: Frame) =>
  frame.evaluate(() => {
    const pictures = [...document.images]
      .filter((image) => image.src && image.complete && !image.naturalWidth)
      .map((image) => `broken picture ${image.src}`)
    const texts = document.body.innerText.match(/.*(\bundefined\b|\bNaN\b|\[object Object\]).*/g) ?? []
    const overflow = document.documentElement.scrollWidth > innerWidth ? ['wider than the screen'] : []
    const isEmpty = !/[\p{L}\d]/u.test(document.body.innerText) && !document.querySelector('iframe')
    const emptiness = isEmpty ? ['nothing to see'] : []
    const notice = document.querySelector('main code') ? ['the notice of a page that did not start'] : []
    return [...pictures, ...texts, ...overflow, ...emptiness, ...notice]
  })

/** For `expect.poll`: the events that a page of `tests/pages` has listed so far. */
export const eventsOf = (frame: Frame) => async () => {
  const text = (await frame.locator('.events').textContent()) ?? ''
  return text ? text.split(', ') : []
}

/** From now on the phone has no room for what this page stores. */
export const fillStorage = (frame: Frame) =>
  frame.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException('full', 'QuotaExceededError')
    }
  })
