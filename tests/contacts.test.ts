/*
 * Tests the member's contacts and the list of area codes, from the form to the gateway and back to
 * the booking. Each contacts test starts with a member of its own, opens the list or the booking
 * form, and moves on to the editor. Results are checked in two places that must agree: the records
 * kept for the member and the flightContact in the phone's storage, which the booking uses.
 * Failures are set up by failOnce just before the step they should hit, so a second try goes
 * through.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openForm, requestsTo } from './support/booking'
import { openPhoneAsMember } from './support/members'
import { openPage } from './support/phone'
import { button, fill, hears, tapButton, tapText } from './support/screen'
import { arrivesAt, edit, failOnce, kept, remove, rowOf } from './support/travellers'

async function openContacts() {
  const opened = await openPhoneAsMember({ page: 'contacts' })
  return { ...opened, list: await arrivesAt(opened.phone, 'contacts') }
}

describe('contacts', () => {
  it('adds one with another area code, edits and deletes them, with the booking in step', async () => {
    const { phone, member, list } = await openContacts()
    // The member has other contacts from the start, such as TAYLOR, so only the one added here is
    // looked at.
    const own = async () => (await kept(member, 'contacts')).filter(({ lastName }) => lastName === 'TAN')
    await tapButton(list, '新增联系人')
    let editor = await arrivesAt(phone, 'editContacts')
    const entries = { 姓: 'Tan', 名: 'Mei Ling', 手机: '81234567', 邮箱: 'mei@example.com' }
    for (const [label, text] of Object.entries(entries)) await fill(editor, label, text)
    await tapText(editor, '国家代码')
    // The back key has to close the list of codes and leave the editor open with its entries,
    // since the next step taps the same field again.
    await phone.back()
    await tapText(editor, '国家代码')
    await button(editor, '(SG) 新加坡 +65').first().tap()
    await editor.getByRole('switch').tap()
    await tapButton(editor, '保存')
    await arrivesAt(phone, 'contacts')
    // The given name typed as Mei Ling is kept in capitals and without its space.
    expect(await phone.stored('flightContact')).toMatchObject({ firstName: 'MEILING', areaCode: '65' })

    editor = await edit(phone, list, 'TAN/MEILING', 'editContacts')
    await fill(editor, '手机', '87654321')
    await tapButton(editor, '保存')
    await arrivesAt(phone, 'contacts')
    expect(await own()).toMatchObject([{ mobile: '87654321', address: { country: '新加坡,Singapore' } }])
    expect(await phone.stored('flightContact')).toMatchObject({ mobile: '87654321' })

    editor = await edit(phone, list, 'TAN/MEILING', 'editContacts')
    // The first deletion fails, and the stored contact must outlive it. Only the second, which the
    // gateway accepts, may remove both the member's record and the booking's copy.
    await failOnce(phone, 'DELETE', /\/contact\//)
    await remove(editor)
    await hears(editor, '操作失败')
    expect(await phone.stored('flightContact')).not.toBeNull()
    await remove(editor)
    await arrivesAt(phone, 'contacts')
    expect([await own(), await phone.stored('flightContact')]).toEqual([[], null])
  })

  // Saving asks verifyContact and then the contact address, and the message depends on which of
  // them refuses: 400 means a known contact from the first and a wrong number from the second. A
  // 200 without a usable result counts as a failure too.
  it.each([
    [/verifyContact$/, undefined, '保存失败'],
    [/verifyContact$/, { resultCode: 400 }, '该联系人已存在'],
    [/\/contact$/, { resultCode: 400 }, '请输入正确的手机号码'],
    [/\/contact$/, { resultCode: 418 }, '保存失败'],
    [/\/contact$/, { resultCode: 200, result: {} }, '保存失败'],
  ])('keeps the form when %s answers %j, and says %s', async (address, answer, message) => {
    const { phone, list } = await openContacts()
    const editor = await edit(phone, list, 'TAYLOR', 'editContacts')
    await fill(editor, '名', 'Emmy')
    await failOnce(phone, 'POST', address, answer)
    await tapButton(editor, '保存')
    await hears(editor, message)
    // The form is not filled again, so this save succeeds only if the entries survived the
    // refusal.
    await tapButton(editor, '保存')
    await rowOf(list, 'TAYLOR/EMMY').waitFor()
  })

  it.each([undefined, { result: {} }])(
    'neither saves nor deletes a contact who came as %j',
    async (answer) => {
      const { phone, list } = await openContacts()
      await failOnce(phone, 'GET', /\/contact\//, answer)
      const editor = await edit(phone, list, 'TAYLOR', 'editContacts')
      await editor.getByText('服务错误').waitFor()
      await phone.settled()
      // Recording starts once the failed loading is over, so its own requests are not counted. The
      // wait after the two taps gives a late request time to show up.
      const sent = requestsTo(phone.page, '')
      await tapButton(editor, '保存')
      await remove(editor)
      await phone.settled()
      expect(sent).toEqual([])
    },
  )

  it('begins with the editor for a member who has none, and hands the first one to the form', async () => {
    const { phone, form } = await openForm({
      // The list of contacts is answered with null, so the row leads straight to the editor. After
      // saving, the way goes back to the booking form without a stop at an empty list.
      prepare: (page) =>
        page.route(/\/contacts$/, (route) => route.fulfill({ json: { resultCode: 200, result: null } })),
    })
    await tapText(form, '联系人')
    const editor = await arrivesAt(phone, 'editContacts')
    const entries = { 姓: 'Tan', 名: 'Mei', 手机: '13812345678', 邮箱: 'mei@example.com' }
    for (const [label, text] of Object.entries(entries)) await fill(editor, label, text)
    await tapButton(editor, '保存')
    await arrivesAt(phone, 'flightBooking')
    await form.getByText(/13812345678/).waitFor()
  })

  it.each(['android', 'web'])('hands the tapped contact to the open booking form on %s', async (platform) => {
    const { phone, form } = await openForm({ platform })
    await tapText(form, '联系人')
    await tapButton(await arrivesAt(phone, 'contacts'), 'TAYLOR/EMMA')
    await arrivesAt(phone, 'flightBooking')
    await form.getByText(/7700900123/).waitFor()
  })
})

describe('the list of area codes', () => {
  const litLetter = (frame: Frame) => frame.locator('[aria-current=true]').innerText()

  it('jumps to a letter, follows the scrolling, and hands the country to the host', async () => {
    const { phone, frame } = await openPage('areaCode')
    await phone.settled()
    await tapButton(frame, 'Z')
    await phone.drawn()
    expect(await litLetter(frame)).toBe('Z')
    // Scrolling without a tap must move the mark as well, from Z to the letter of the group now in
    // view.
    await frame.getByText('(MX) 墨西哥').evaluate((row) => row.scrollIntoView())
    await expect.poll(() => litLetter(frame)).toBe('M')

    await tapText(frame, '(MX) 墨西哥')
    // An empty stack means that the page closed itself after the choice.
    await expect.poll(phone.stack).toEqual([])
    const mexico = { code: 'MX', cnName: '墨西哥', enName: 'Mexico', countryCode: '52' }
    // The host gets one text, not an object, so the order of the keys counts: code, cnName,
    // enName, countryCode.
    expect(await phone.calls('nativeModule', 'onCountrySelected')).toEqual([[JSON.stringify(mexico)]])
  })

  it('stands without the gateway, and lists no country that has no calling code', async () => {
    const { frame } = await openPage('areaCode', {
      prepare: (page) => page.route('**/byAlphabet/countries', (route) => route.abort()),
    })
    await tapButton(frame, 'Y')
    await frame.getByText('(YE) 也门').waitFor()
    // The list must come up although the request for countries is cut off, and YU is left out of
    // it for want of a calling code.
    expect(await frame.getByText('(YU)').count()).toBe(0)
  })
})
