/*
 * Checks how the rows of a form treat text: which characters they keep, when they report a change
 * and how they show an error. openForm opens one page of sample rows and returns field, which
 * finds the input of a row by its class, along with the list of events. Buttons on that page, such
 * as setErr, fill and clear, stand in for what a form does to its rows from outside. One further
 * group of cases opens real pages to try the same kind of phone field there.
 */
import { describe, expect, it } from 'vitest'
import { openPage, openPhone } from './support/phone'
import { eventsOf } from './support/screen'

const PAGE = 'tests/forms-rows'

async function openForm(platform = 'ios') {
  const phone = await openPhone({ page: PAGE, platform, lang: 'EN' })
  const frame = await phone.shows(PAGE)
  return { frame, events: eventsOf(frame), field: (row: string) => frame.locator(`.${row} input`) }
}

describe('a row of a form', () => {
  it('joins a name typed with spaces and leaves the cursor where it was', async () => {
    const { frame, events, field } = await openForm()
    const name = field('name')
    expect(await name.inputValue()).toBe(' Li Lei ')
    await name.fill('MaryAnn')
    await name.press('Home')
    // Four steps from the start put the cursor between Mary and Ann. The typed blanks are dropped,
    // but each drop rewrites the value. If that sent the cursor to the end, the first blank would
    // be enough to turn the result into MaryAnnJo.
    for (let step = 0; step < 4; step++) await name.press('ArrowRight')
    await frame.page().keyboard.type(' Jo ')
    expect(await name.inputValue()).toBe('MaryJoAnn')
    expect((await events()).at(-1)).toBe('input:MaryJoAnn:Last Name')
  })

  it('waits for the characters while Chinese is composed, whatever else it draws', async () => {
    const { frame, events, field } = await openForm('android')
    const name = field('name')
    await name.fill('')
    await frame.getByText('setErr').click()
    // Ordinary key presses can't start a composition, so the test speaks to Chromium over its
    // debugging protocol. imeSetComposition puts in unfinished text, and insertText later replaces
    // it with the final characters.
    const session = await frame.page().context().newCDPSession(frame.page())
    await session.send('Input.imeSetComposition', { text: 'li lei', selectionStart: 6, selectionEnd: 6 })
    // setErr has marked the row, and the mark goes while the composition is still open. The row is
    // drawn anew for that, and the unfinished text must keep its blank all the same.
    await expect.poll(() => name.getAttribute('aria-invalid')).toBe('false')
    expect(await name.inputValue()).toBe('li lei')
    await session.send('Input.insertText', { text: '李雷' })
    expect(await name.inputValue()).toBe('李雷')
    // The first report comes from emptying the field. The unfinished li lei is not reported, only
    // the characters that replace it.
    expect((await events()).filter((event) => event.startsWith('input'))).toEqual([
      'input::Last Name',
      'input:李雷:Last Name',
    ])
  })

  it('shows what its form sets, without the spaces around it', async () => {
    const { frame, field } = await openForm()
    await frame.getByText('fill').click()
    await expect.poll(() => field('name').inputValue()).toBe('139')
  })

  it('takes as many characters as its kind allows', async () => {
    const { frame, field } = await openForm()
    for (const [row, taken] of [
      ['phone', '12345678901'],
      ['number', '123456'],
    ] as const) {
      await field(row).click()
      // Thirteen digits are typed key by key, so the limit has to act on each of them: the first
      // 11 stay in one row and the first 6 in the other.
      await frame.page().keyboard.type('1234567890123')
      expect(await field(row).inputValue()).toBe(taken)
    }
    // A full field takes nothing more, wherever it is typed.
    await field('phone').press('Home')
    await field('phone').press('0')
    expect(await field('phone').inputValue()).toBe('12345678901')
    // What was saved before it had a limit loses nothing, and can be corrected.
    await field('company').press('Home')
    await field('company').press('x')
    expect(await field('company').inputValue()).toBe('Clouds Limited')
    // The text has 14 characters and refuses the x. Delete takes away the C, which leaves 13, and
    // so there is room for the c.
    await field('company').press('Delete')
    await field('company').press('c')
    expect(await field('company').inputValue()).toBe('clouds Limited')
    expect(await frame.locator('.unknown input').count()).toBe(0)
    expect(await frame.locator('.unknown').textContent()).toContain('middle')
  })

  it.each([
    { platform: 'ios', afterEdit: 'rgb(70, 70, 70)' },
    { platform: 'android', afterEdit: 'rgb(255, 140, 0)' },
  ])('marks an error until it is edited on $platform', async ({ platform, afterEdit }) => {
    const { frame, field } = await openForm(platform)
    const name = field('name')
    const colour = () => name.evaluate((element) => getComputedStyle(element).color)
    await frame.getByText('setErr').click()
    await expect.poll(colour).toBe('rgb(255, 140, 0)')
    // Setting an error also moves the focus to the field, so the keys that follow go there.
    expect(await name.evaluate((element) => element === document.activeElement)).toBe(true)
    await name.press('End')
    await name.press('x')
    // This is one immediate look, with no polling. On iOS the colour is already back to normal,
    // while on Android it is still orange and changes a little later, which the poll below waits
    // for.
    expect(await colour()).toBe(afterEdit)
    await expect.poll(colour).toBe('rgb(70, 70, 70)')
  })

  it('clears its text on request and for its right button', async () => {
    const { frame, events, field } = await openForm('android')
    const name = field('name')
    await frame.getByText('clear', { exact: true }).click()
    expect(await events()).toEqual(['input::Last Name'])
    await expect.poll(() => name.inputValue()).toBe('')
    // The right button exists only while there is text to clear; it comes back once Li is filled
    // in.
    expect(await frame.locator('.name button').count()).toBe(0)

    await name.fill('Li')
    await frame.locator('.name button').click()
    expect(await name.inputValue()).toBe('')
    // The button lies inside the row, so its press could be reported a second time as a press of
    // the row. The filter would let such an event through and the comparison would fail.
    expect((await events()).filter((event) => /right|row/.test(event))).toEqual(['right:Last Name'])
  })

  it('reports a press once, by the part that was pressed', async () => {
    const { frame, events, field } = await openForm()
    const country = frame.locator('.country')
    await country.getByText('+86').click()
    await country.getByText('Country Code').click()
    await country.getByRole('button').click()
    expect(await events()).toEqual(['country', 'country', 'chevron'])

    await field('name').click()
    await frame.getByText('blur').click()
    // slice leaves out the three presses from above. The blur reports the value with its outer
    // blanks, so leaving the field untouched doesn't trim it.
    expect((await events()).slice(3)).toEqual(['focus:Last Name', 'blur: Li Lei :Last Name'])
  })
})

// A case without a third entry runs in zyvra, by the default of app.
it.each([
  ['memberLogin', '手机号码', 'vumi'],
  ['exchangeLounge', '手机'],
  ['editContacts', '手机'],
  ['hotel/hotelEditContact', '电话号码'],
])('%s keeps the last digits of a number that is pasted with blanks', async (page, label, app = 'zyvra') => {
  const { phone, frame } = await openPage(page, { app, member: '1' })
  const field = frame.getByLabel(label, { exact: true })
  await field.fill('')
  // insertText puts in the whole text at once, as pasting does. It has 13 characters for 11
  // digits: cut to 11 before the blanks are removed, it would be 138 0013 80 and lose the last two
  // digits.
  await phone.page.keyboard.insertText('138 0013 8000')
  expect(await field.inputValue()).toBe('13800138000')
})

describe('an input row', () => {
  it('turns Latin names into capitals and lets a second name be typed', async () => {
    const { frame, events, field } = await openForm()
    const name = field('latin')
    await name.click()
    await frame.page().keyboard.type(' mary ann ')
    // The last three keys are n, n and the blank. The closing blank changes nothing in the report,
    // but the field must keep a blank while typing goes on, or the second name would be joined to
    // the first as MARYANN.
    expect((await events()).slice(-3)).toEqual(['input:MARY AN', 'input:MARY ANN', 'input:MARY ANN'])
    await name.press('Enter')
    await expect.poll(() => name.inputValue()).toBe('MARY ANN')
    expect((await events()).at(-1)).toBe('change:MARY ANN')
  })

  it('reports other texts as they were typed', async () => {
    const { events, field } = await openForm()
    await field('free').fill(' Li ')
    expect(await events()).toEqual(['input: Li '])
    // The report above still has the blanks; they are taken out of the field only when it loses
    // the focus.
    await field('free').blur()
    expect(await field('free').inputValue()).toBe('Li')
  })

  it('shows its error in place of the extra text', async () => {
    const { frame, events } = await openForm()
    const row = frame.locator('.latin')
    await row.getByText('A-Z').waitFor()
    await frame.getByText('setErr').click()
    await row.getByRole('button').click()
    // The button of the row is there once the error shows, so after its click the extra text must
    // already be gone. Filling the form removes the error and brings the text back.
    expect(await row.getByText('A-Z').count()).toBe(0)
    expect(await events()).toContain('mark')
    await frame.getByText('fill').click()
    await row.getByText('A-Z').waitFor()
  })
})
