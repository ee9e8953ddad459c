/*
 * Drives the app with real key presses and checks where the keyboard goes: through a whole flight
 * booking, around a covering page or panel, and back to its opener. The helpers build on one
 * string, the page title and the control name, which is read after each Tab. Walking to a control
 * matches that string against a pattern, and walking around collects the strings into a list. The
 * tests move from wherever the keyboard stands, so the order of their steps matters.
 */
import { expect, it } from 'vitest'
import { verified } from './support/booking'
import { dateIn } from './support/dates'
import { openPhoneAsMember } from './support/members'
import { openPage, openPhone, type Phone } from './support/phone'
import { sees } from './support/screen'
import { search } from './support/searches'

/** The name of the control that visibly has the keyboard, behind the page that it is in. */
const focused = ({ page }: Phone) =>
  page.evaluate(() => {
    // When the keyboard is inside a page, the host document only reports the iframe as active, so
    // the control has to be read from the document within it.
    const frame = document.activeElement instanceof HTMLIFrameElement ? document.activeElement : undefined
    const control = frame ? frame.contentDocument!.activeElement! : document.activeElement!
    const name = control.getAttribute('aria-label') ?? control.textContent!.trim()
    // An empty string means that the active element shows no focus ring, even if it does have the
    // focus. A visible one reads like "host: 机票" or "flightsIndex.html: 新加坡", which is the form
    // that the patterns below match.
    return control.matches(':focus-visible') ? `${frame?.title ?? 'host'}: ${name}` : ''
  })

async function walkTo(phone: Phone, control: RegExp, key: 'Tab' | 'Shift+Tab' = 'Tab') {
  // The key goes down before the first check, so a control that already has the keyboard does not
  // count until the walk comes round to it again. The limit turns an endless round into an error.
  for (let steps = 0; steps < 150; steps += 1) {
    await phone.page.keyboard.press(key)
    if (control.test(await focused(phone))) return
  }
  throw new Error(`The ${key} key never reaches ${control}`)
}

async function press(phone: Phone, control: RegExp, key = 'Enter') {
  await walkTo(phone, control)
  await phone.page.keyboard.press(key)
}

it('books and pays a flight by keyboard alone', async () => {
  // The saved search supplies the dates, 30 and 35 days ahead, so that the first page has a date
  // button to walk to later.
  const lastSearch = search({ depDate: dateIn(30), returnDate: dateIn(35) })
  const { phone } = await openPhoneAsMember({ hasClock: true, storage: { searchHistory: [lastSearch] } })
  const { keyboard } = phone.page
  await press(phone, /^host: 机票$/)
  await phone.shows('flightsIndex')
  await phone.settled()

  await press(phone, /^flightsIndex.html: 新加坡$/)
  const city = await phone.shows('flightCity')
  await walkTo(phone, /城市\/机场名/)
  await keyboard.type('东京')
  await sees(city, '羽田机场')
  await press(phone, /东京/)
  await phone.shows('flightsIndex')

  await press(phone, /月\d+日/)
  await phone.shows('flightCalendar')
  await phone.settled()
  // In the evening the last flights of the first day have left.
  await walkTo(phone, /^flightCalendar.html: .*¥/)
  // The walk before this one stopped at the first day with a price. This one presses Tab before it
  // looks, so it goes on to the next such day and chooses that.
  await press(phone, /^flightCalendar.html: .*¥/)
  // The confirm button is reached backwards here. The press helper only walks forward, so the walk
  // and the Enter are separate steps.
  await walkTo(phone, /: 确定$/, 'Shift+Tab')
  await keyboard.press('Enter')
  await phone.shows('flightsIndex')
  await press(phone, /: 搜索机票$/)

  await sees(await phone.shows('timelineStepOne'), '含税')
  // The name is the raw text of a whole flight row, which may hold line breaks. The s flag lets
  // the dot run across them from the departure time to the end.
  await press(phone, /: \d\d:\d\d.*含税$/s)
  await phone.shows('flights/summary')
  await phone.settled()
  await press(phone, /: 帮我买$/)
  await verified(phone, await phone.shows('flightBooking'))
  await press(phone, /: LI\s*NA$/, 'Space')
  await phone.settled()
  await press(phone, /: 预订$/)
  await press(phone, /: 暂不需要$/)
  await press(phone, /: 确认$/)
  await phone.pass(10_000)
  await press(phone, /^host: 支付 · Pay$/)
  await sees(await phone.shows('orderDetails'), '支付成功')
}, 90_000)

/** The controls that the Tab key leads to within so many steps. Between the last one and the first one there is none. */
async function walkAround(phone: Phone, steps: number) {
  // A set keeps the order of first arrival and drops repeats, so several rounds give the same list
  // as one.
  const controls = new Set<string>()
  for (let step = 0; step < steps; step += 1) {
    await phone.page.keyboard.press('Tab')
    controls.add(await focused(phone))
  }
  controls.delete('')
  return [...controls]
}

/**
 * Keeps what stands before the first colon, once for each place: "flightCalendar.html: 确定" becomes
 * "flightCalendar.html".
 */
const placesOf = (controls: string[]) => [...new Set(controls.map((control) => control.split(':')[0]))]

it('leaves the keyboard to the page or the panel on top, and then returns it to where it was', async () => {
  const phone = await openPhone()
  await press(phone, /^host: 机票$/)
  const home = await phone.shows('flightsIndex')
  await phone.settled()
  await press(phone, /月\d+日/)
  await phone.shows('flightCalendar')
  expect(placesOf(await walkAround(phone, 20))).toEqual(['flightCalendar.html'])

  // A covered page can still open a dialog, which takes the keyboard there.
  await home.getByRole('button', { name: '经济舱' }).evaluate((button) => button.focus())
  expect(placesOf(await walkAround(phone, 5))).toEqual(['flightCalendar.html'])
  await phone.back()
  // The keyboard returns to the control that was focused last under the calendar, not to the date
  // button that opened it.
  await expect.poll(() => focused(phone)).toBe('flightsIndex.html: 经济舱')
  await phone.back()

  await press(phone, /^host: 更多页面$/)
  await walkTo(phone, /^host: 关闭/)
  expect(placesOf(await walkAround(phone, 5))).toEqual(['host'])
  await phone.page.keyboard.press('Escape')
  await expect.poll(() => focused(phone)).toBe('host: 更多页面')
})

it('leaves the keyboard to a field in the middle of a word when a covered page opens a dialog', async () => {
  const { phone, frame: home } = await openPage('flights')
  await phone.open('city')
  const field = (await phone.shows('flightCity')).getByRole('textbox')
  await field.tap()
  await phone.page.keyboard.type('to')
  await home.getByRole('button', { name: '经济舱' }).evaluate((button) => button.focus())
  await phone.page.keyboard.type('kyo')
  // Had the focus call moved the keyboard, "kyo" would have gone elsewhere and the field would
  // still hold "to".
  expect(await field.inputValue()).toBe('tokyo')
})

it('leaves the keyboard to the controls beside the phone, so that "Back" can be pressed again', async () => {
  const phone = await openPhone({ page: 'flights' }, { width: 1200, height: 900 })
  const home = await phone.shows('flightsIndex')
  await home.getByText(/成人 1/).click()
  await home.getByRole('dialog').waitFor()
  await phone.open('calendar')
  await phone.shows('flightCalendar')
  await phone.settled()

  await phone.page.getByRole('button', { name: 'Back', exact: true }).press('Enter')
  await phone.shows('flightsIndex')
  await phone.settled()
  // Unlike the press on the button above, this one does not focus anything first. It closes the
  // dialog only if "Back" has kept the keyboard while the calendar went away.
  await phone.page.keyboard.press('Enter')
  await home.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.page.keyboard.press('Enter')
  await expect.poll(() => phone.stack()).toEqual([])
})

it('leaves the keyboard to the date picker, which Escape closes', async () => {
  const { phone } = await openPage('memberEditPassengers')
  await press(phone, /: 证件有效期/)
  const names = (await walkAround(phone, 7)).map((control) => control.split(': ')[1])
  // Seven steps are enough to go past all three controls and begin again, so a control of the page
  // behind would show up here.
  expect(names).toEqual(['取消', '确定', '日期'])
  await walkTo(phone, /: 日期$/)
  await phone.page.keyboard.press('Escape')
  await expect.poll(() => focused(phone)).toMatch(/: 证件有效期/)
})

it('shows no ring to those who tap', async () => {
  const { phone, frame } = await openPage('flights')
  const dates = frame.getByRole('button', { name: /月\d+日/ })
  await dates.tap()
  await phone.shows('flightCalendar')
  await phone.back()
  await expect.poll(() => dates.evaluate((button) => button.matches(':focus'))).toBe(true)
  // The button has the focus again, as the line above proves, but without the visible ring, and so
  // the name is empty.
  expect(await focused(phone)).toBe('')
})
