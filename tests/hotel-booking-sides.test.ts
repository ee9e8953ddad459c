/*
 * The pages around the booking form are exercised here: the contact list with its editor, the
 * receipt title, and the cashback wallet with its statement and questions. A contact travels from
 * the editor through the /contact request to the list and on to the form, and the tests check it
 * at each of these stations. Values left in the phone's storage, such as BOOKINGCONTACT, link
 * pages that are opened on their own. Some tests run on the web platform, where the back key and
 * the questions page take another path than in the app.
 */
import { expect, it } from 'vitest'
import {
  confirmOrder,
  emailField,
  listenToRequests,
  nameGuest,
  openHotelForm,
  payOrder,
  phoneField,
} from './support/hotel-booking'
import { openPhoneAsMember } from './support/members'
import { openPage, type Phone } from './support/phone'
import { button, fill, flawsOf, hears, tapButton, tapText } from './support/screen'

/**
 * Expects the contact list on top. The editor counts as ready only when its phone field is filled;
 * text typed earlier could be overwritten by the contact still loading.
 */
async function editContact(phone: Phone, name: string) {
  const list = await phone.shows('HotelSelectContact')
  await list.getByRole('listitem').filter({ hasText: name }).getByText('编辑').tap()
  const editor = await phone.shows('HotelEditContact')
  await expect.poll(() => phoneField(editor).inputValue()).not.toBe('')
  return editor
}

it('brings a corrected contact to the order, and keeps its middle name', async () => {
  const { phone, member, form, sent } = await openHotelForm()
  await tapButton(form, '选择联系人')
  await tapText(await phone.shows('HotelSelectContact'), 'TAYLOR/EMMA')
  await expect.poll(() => emailField(form).inputValue()).toBe('emma@example.com')

  await tapButton(form, '选择联系人')
  const editor = await editContact(phone, 'TAYLOR')
  await emailField(editor).fill('taylor@example.com')
  // A double click must save once only: the one-element list below fails on a second /contact
  // request.
  await button(editor, '完成').dblclick()
  await (await phone.shows('HotelSelectContact')).getByText('taylor@example.com').waitFor()
  // Neither value was touched in the editor, so a save that sent just the edited fields would lose
  // them.
  expect(sent('/contact')).toMatchObject([{ middleName: 'ROSE', areaCode: '44' }])
  await phone.back()

  // The contact was not picked a second time. The form has to follow the correction of the contact
  // it already holds.
  await expect.poll(() => emailField(form).inputValue()).toBe('taylor@example.com')
  await nameGuest(form, 0, 'LIN', 'NAN')
  await confirmOrder(form)
  await payOrder(phone, member)
  expect(sent('createOrder')).toMatchObject([
    { contactPerson: 'EMMA/TAYLOR', contactMail: 'taylor@example.com', contactMobileCountry: '44' },
  ])
})

it('fills the form with the same contact again, and leaves typed texts alone when none is picked', async () => {
  const { phone, form, sent } = await openHotelForm()
  const toList = async () => {
    await tapButton(form, '选择联系人')
    return phone.shows('HotelSelectContact')
  }
  // The second round picks the contact that is already chosen. A form that reacted only to a
  // changed choice would keep 13700137000.
  for (const typed of ['13900139000', '13700137000']) {
    await phoneField(form).fill(typed)
    await tapText(await toList(), 'ZHANG/WEI')
    await expect.poll(() => phoneField(form).inputValue()).toBe('13800138000')
    await phone.settled()
  }
  // Coupons depend on the phone number, so the last round asks twice: for the typed 13700137000,
  // then for the picked 13800138000.
  expect(
    sent('listCoupons')
      .map(({ contact }) => contact)
      .slice(-2),
  ).toEqual(['13700137000', '13800138000'])

  await phoneField(form).fill('13900139000')
  await toList()
  await phone.back()
  await phone.shows('HotelBooking')
  // Nothing is expected to change here, so the page must come to rest first; an early look would
  // pass even if the text were replaced a moment later.
  await phone.settled()
  expect(await phoneField(form).inputValue()).toBe('13900139000')
})

it('adds a default contact after its checks, keeps it from a Latin-only supplier, and deletes it', async () => {
  const { phone } = await openPhoneAsMember({ page: 'hotel/hotelSelectContact' })
  const sent = listenToRequests(phone)
  // The reply of the native country picker is laid ready before the step that taps 中国(+86) opens
  // it.
  await phone.answer('nativeModule', 'openAreaCodeSelector', {
    countryCode: 61,
    cnName: '澳大利亚',
    enName: 'Australia',
  })
  await tapButton(await phone.shows('HotelSelectContact'), '新增联系人')
  const editor = await phone.shows('HotelEditContact')
  // Each step mends what the one before was refused for and so uncovers the next objection; the
  // order cannot be changed. 张a fails for mixing scripts, 林 passes. 412345678 fails under +86 but
  // passes once the picker has returned 61, which leaves the missing e-mail address, then one that
  // is well formed but unknown.
  const steps: [() => Promise<unknown>, string][] = [
    [() => fill(editor, '姓', '张a'), '请输入正确格式的姓'],
    [() => fill(editor, '姓', '林'), '请输入正确格式的名'],
    [
      () => fill(editor, '名', 'nan ').then(() => phoneField(editor).fill('412345678')),
      '请填写正确的手机号码',
    ],
    [() => tapText(editor, '中国(+86)'), '请填写正确的邮箱'],
    [() => emailField(editor).fill('nobody@example.com'), '该邮箱不存在'],
  ]
  for (const [step, objection] of steps) {
    await step()
    await tapButton(editor, '完成')
    await hears(editor, objection)
  }
  await emailField(editor).fill('lin@example.com')
  await editor.getByRole('switch').tap()
  // The supplier must be stored before the list shows again, as it decides whether a name in
  // Chinese characters can be picked.
  await phone.store({ formData: { otaCode: 'agoda' } })
  await tapButton(editor, '完成')

  const list = await phone.shows('HotelSelectContact')
  expect(await list.getByRole('button', { name: '林/NAN 默认' }).getAttribute('aria-disabled')).toBe('true')
  // An empty guid marks a new contact. The single entry also shows that the five refused attempts
  // sent nothing to this address.
  expect(sent('/contact')).toMatchObject([
    { guid: '', areaCode: '61', address: { country: '澳大利亚,Australia' } },
  ])
  // The name was typed as "nan " and is kept trimmed and in capitals.
  expect(await phone.stored('BOOKINGCONTACT')).toMatchObject({ firstName: 'NAN', phone: '412345678' })

  const again = await editContact(phone, '林/NAN')
  // The back key raises a question first. 我点错了 withdraws it, and the editor stays open for the
  // deletion.
  await phone.back()
  for (const name of ['我点错了', '删除', '确定删除']) await tapButton(again, name)
  await (await phone.shows('HotelSelectContact')).getByText('ZHANG/WEI').waitFor()
  // Deleting the default contact has to clear the stored copy too, or later pages would go on
  // using it.
  expect([await list.getByText('林/NAN').count(), await phone.stored('BOOKINGCONTACT')]).toEqual([0, null])
})

it.each([
  ['deletion', 'DELETE', ['删除', '确定删除']],
  ['save', 'POST', ['完成']],
])('stays in the editor and says so after a refused %s', async (_, method, taps) => {
  const { phone } = await openPhoneAsMember({ page: 'hotel/hotelSelectContact' })
  const editor = await editContact(phone, 'ZHANG/WEI')
  // The pattern takes /contact and /contact/<guid> but not /contacts, so the list keeps working.
  // The refusal sits in the body: the HTTP status is still 200, and only resultCode tells of the
  // failure.
  await phone.page.route(/\/contact(\/|$)/, (route) =>
    route.request().method() === method ? route.fulfill({ json: { resultCode: 500 } }) : route.fallback(),
  )
  for (const name of taps) await tapButton(editor, name)
  await hears(editor, '系统开小差了')
  // Two pages are the list and the editor on top of it, so the typed changes are not lost.
  expect(await phone.stack()).toHaveLength(2)
})

it('on the web the back key leads out of a contact whose time is over', async () => {
  // 900,000 milliseconds are fifteen minutes. With no page beneath the editor, back has to open
  // the hotel's detail page, and a second back leaves nothing.
  const { phone, frame } = await openPage('hotel/hotelEditContact', {
    platform: 'web',
    storage: { timeOut: 900_000 },
  })
  await button(frame, '返回上一页').waitFor()
  await phone.back()
  await phone.shows('HotelResultDetail')
  await phone.back()
  await expect.poll(phone.pages).toEqual([])
})

it('stores a receipt title, with the e-mail address of the booking’s contact', async () => {
  const { phone, frame } = await openPage('hotel/invoice', {
    query: { invoiceInfo: JSON.stringify({ invoiceTitle: 'ENTERPRISE', note: 'kept' }) },
    storage: { BOOKINGCONTACT: { email: 'lin@example.com' } },
  })
  const title = frame.getByLabel('发票抬头', { exact: true })
  // After the Backspace the field holds " Clouds Travel ", and "Ltd " completes it. Only the outer
  // spaces may go, and not before saving: trimming during typing would give "Clouds TravelLtd".
  await title.pressSequentially(' Clouds Travel B')
  await title.press('Backspace')
  await title.pressSequentially('Ltd ')
  await fill(frame, '税号', '91440101ma5abcde1x')
  // Unsaved input makes the back key ask, and 继续编辑 returns to the texts as they were.
  await phone.back()
  await tapButton(frame, '继续编辑')
  await tapButton(frame, '保存')
  await expect.poll(phone.stack).toEqual([])
  // The unknown field note passes through unchanged, the tax number is put in capitals, and the
  // address comes from the stored contact.
  expect(await phone.stored('zyvra_hotel_invoice')).toEqual({
    invoiceTitle: 'ENTERPRISE',
    note: 'kept',
    taxpayer: 'Clouds Travel Ltd',
    taxId: '91440101MA5ABCDE1X',
    email: 'lin@example.com',
  })
})

it('leads from the wallet to its questions, its statement and an order, in the host’s language', async () => {
  const { phone } = await openPhoneAsMember({ page: 'hotel/memberCashback', lang: 'EN' })
  const wallet = await phone.shows('memberCashback')
  await wallet.getByText('86.5').waitFor()
  await tapButton(wallet, 'Cashback Q&A')
  // In the app the host shows the questions in its own web view, outside the frames of the hotel
  // pages, so they are looked up from phone.page.
  await phone.page.frameLocator('.web-view-page').getByText('How do I earn it?').waitFor()
  await phone.back()

  await tapButton(wallet, 'Bill')
  const statement = await phone.shows('cashbackDetail')
  await statement.getByText('+8.5').waitFor()
  expect(await flawsOf(statement)).toEqual([])
  await tapText(statement, 'Balance Spending （Spent on an order）')
  await phone.shows('orderDetails')
})

it('shows the wallet’s questions in a page of its own on the web', async () => {
  const { phone, frame } = await openPage('hotel/memberCashback', { platform: 'web' })
  await tapButton(frame, '常见问题')
  const page = await phone.shows('webview')
  // The path ends in the language, here ZH because none was asked for.
  expect(await page.locator('iframe').getAttribute('src')).toMatch(/\/terms\/cashback-faq\/ZH$/)
})

it('shows web addresses only', async () => {
  const { frame } = await openPage('hotel/webview', { query: { url: 'javascript:alert(1)' } })
  // An address with another scheme leaves the iframe in place without a src, so nothing is loaded.
  expect(await frame.locator('iframe').getAttribute('src')).toBeNull()
})
