/*
 * Presses the parts of rows and cells on a test page and reads back, from the `.events` text,
 * which handler answered. Presses on one page add up in that text, so a later check cuts off what
 * came before.
 */
import { describe, expect, it } from 'vitest'
import { openPhone } from './support/phone'

const PAGE = 'tests/lists-rows'

async function openRows() {
  const phone = await openPhone({ page: PAGE, lang: 'EN' })
  const frame = await phone.shows(PAGE)
  const events = async () => ((await frame.locator('.events').textContent()) ?? '').split(', ')
  return { frame, events }
}

describe('a list row', () => {
  it('reports each press by the part that was pressed', async () => {
    const { frame, events } = await openRows()
    const contact = frame.locator('.contact').first()
    await contact.getByText('LI/LEI').click()
    await contact.getByText('Edit').click()
    await contact.locator('.icon').click()
    await contact.getByRole('button', { name: 'LI/LEI' }).press('Enter')
    // Four presses give four entries, so a press on the icon or on Edit isn't reported by the row
    // as well.
    expect(await events()).toEqual(['row', 'right', 'left', 'row'])

    // Its owner listens to the whole row only.
    for (const part of ['coupon', '-¥50']) await frame.locator('.coupon').getByText(part).click()
    expect((await events()).slice(4)).toEqual(['coupon', 'coupon'])
  })

  it('keeps the look that it begins with', async () => {
    const { frame } = await openRows()
    const height = async () => (await frame.locator('.coupon').boundingBox())!.height
    const before = await height()
    await frame.getByText('restyle').click()
    expect(await height()).toBe(before)
  })
})

describe('a cell', () => {
  it('is a link for everyone, when its owner listens', async () => {
    const { frame, events } = await openRows()
    const cell = frame.getByRole('button', { name: 'Terms,Lounge pass,Valid at all airports of the network' })
    await cell.getByText('Terms').click()
    await cell.press('Enter')
    expect(await events()).toEqual(['cell click', 'cell keydown'])
    // Without a listener the cell is a group, not a button. Its name joins the parts with commas,
    // and empty parts keep theirs.
    await frame.getByRole('group', { name: ',only a title,' }).waitFor()
  })
})
