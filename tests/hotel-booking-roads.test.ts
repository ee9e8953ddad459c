/*
 * Whole journeys through the hotel booking run here in a browser, from the first tap to a paid
 * order or back to the page below the form. The tests find each page by name through the phone
 * helper, then compare the order, the requests sent and the page stack. bookFirstRate is the
 * shared step from the hotel's detail page to the form. The time limit is tested by moving the
 * phone's clock, which the test asks for with hasClock.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { openForm, pick, submit } from './support/booking'
import { dateIn } from './support/dates'
import {
  emailField,
  listenToRequests,
  nameGuest,
  openHotelForm,
  payOrder,
  phoneField,
  shownAmount,
} from './support/hotel-booking'
import { openPhoneAsMember } from './support/members'
import type { Phone } from './support/phone'
import { button, flawsOf, tapButton, tapText } from './support/screen'

const NOTICE = '由于您长时间未操作，房间价格可能发生改变，请返回上一页重新搜索'
const MINUTE = 60_000

/**
 * Needs the detail page on top. It returns the form once 明细 is there, so callers can read amounts
 * at once.
 */
async function bookFirstRate(phone: Phone, detail: Frame) {
  const group = detail.getByRole('button', { name: '标准大床房' }).first()
  await group.waitFor()
  // Waiting for hidden also succeeds when the text is not there at all, so a page that has
  // finished querying passes straight on.
  await detail.getByText('正在查询最新房型及价格').waitFor({ state: 'hidden' })
  // On a second visit the group can still be open, and a click would then fold it and hide the 预订
  // buttons.
  if ((await group.getAttribute('aria-expanded')) !== 'true') await group.click()
  await button(detail, '预订').first().click()
  const form = await phone.shows('HotelBooking')
  await form.getByText('明细').waitFor()
  return form
}

it('takes a visitor from the start screen to a paid order of two rooms with a wish', async () => {
  const { phone, member } = await openPhoneAsMember({ member: '0' })
  // Listening has to begin before the journey, or the createOrder request checked at its end could
  // be missed.
  const sent = listenToRequests(phone)
  await phone.page.getByRole('button', { name: '酒店' }).tap()
  const home = await phone.shows('HotelIndex')
  await phone.settled()
  await tapText(home, '房间数')
  await tapButton(home, '增加房间数')
  await tapButton(home, '确定')
  await tapButton(home, '搜索酒店')
  await (
    await phone.shows('HotelResult')
  )
    .getByRole('article')
    .filter({ hasText: '起' })
    .first()
    .click({ timeout: 30_000 })
  const form = await bookFirstRate(phone, await phone.shows('HotelResultDetail'))

  await nameGuest(form, 0, 'LIN', 'NAN')
  await nameGuest(form, 1, 'LI', 'NA')
  await phoneField(form).fill('13900139000')
  await emailField(form).fill('lin@example.com')
  await tapText(form, '住客偏好')
  await tapText(form, '相邻房')
  // Cashback is absent before the login. Its appearance further down is therefore the sign that
  // the form has taken in the new member.
  expect([await form.getByText('现金抵扣').count(), await flawsOf(form)]).toEqual([0, []])
  const toPay = await shownAmount(form)
  // Left behind by another hotel that the host has opened above the form.
  await phone.store({ hotelDetail: { data: { nameChn: '另一家酒店' } } })

  await tapButton(form, '去支付')
  await phone.page.getByRole('button', { name: '登录 · Log in' }).tap()
  await form.getByText('现金抵扣').waitFor()
  await phone.settled()
  // The number typed as a visitor must survive the login instead of giving way to a saved contact.
  expect(await phoneField(form).inputValue()).toBe('13900139000')
  expect(await form.getByText('另一家酒店').count()).toBe(0)
  await tapButton(form, '确认')

  const guests = [['LIN NAN'], ['LI NA']]
  expect(await payOrder(phone, member)).toMatchObject({ state: 'paid', toPay, guests, wishes: '相邻房' })
  // No contact name was typed: NAN/LIN is the guest of the first room, first name in front. The
  // one-element list also demands that exactly one order was created.
  expect(sent('createOrder')).toMatchObject([{ userId: member.guid, contactPerson: 'NAN/LIN' }])
  expect(await phone.stack()).toHaveLength(1)
}, 90_000)

const bookingInfo = { city: '3287346', cityName: '广州', checkIn: dateIn(20), checkOut: dateIn(22) }
const hotelId = '32873461001'

it.each([
  ['hotel/hotelResultDetail', { cityId: '3287346', hotelId, checkin: dateIn(20), checkout: dateIn(22) }],
  ['hotel/views/HotelResultDetail2', { value: JSON.stringify({ bookingInfo, hotelId }) }],
])(
  'leads back to %s after fifteen minutes, from the form and from its side pages',
  async (page, query) => {
    const { phone } = await openPhoneAsMember({ page, query, hasClock: true })
    const detail = await phone.shows('HotelResultDetail')
    // Taken before the form opens, this stack is what both ways out have to restore.
    const below = await phone.stack()

    const form = await bookFirstRate(phone, detail)
    await phone.pass(10 * MINUTE)
    await tapButton(form, '选择联系人')
    const list = await phone.shows('HotelSelectContact')
    await tapButton(list, '新增联系人')
    const editor = await phone.shows('HotelEditContact')
    expect(await editor.getByText(NOTICE).count()).toBe(0)
    // 10 + 5 minutes make the fifteen, although two side pages were opened in between: opening
    // them does not restart the count.
    await phone.pass(5 * MINUTE)
    // Form and list lie under the editor, so the test asks only for the notice to be attached, not
    // visible.
    for (const frame of [form, list]) await frame.getByText(NOTICE).waitFor({ state: 'attached' })
    // The two rows share out the ways back: the key for the address ending in 2, the button for
    // the other.
    if (page.endsWith('2')) await phone.back()
    else await tapButton(editor, '返回上一页')
    await expect.poll(phone.stack).toEqual(below)

    // A new form starts its own count, so the old notice must be gone.
    const again = await bookFirstRate(phone, detail)
    expect(await again.getByText(NOTICE).count()).toBe(0)
    await phone.pass(15 * MINUTE)
    await tapButton(again, '返回上一页')
    await expect.poll(phone.stack).toEqual(below)
  },
  90_000,
)

it('books the price for flyers after a paid flight, with a warning for guests who are not on it', async () => {
  const flight = await openForm({ route: 'BJS-SIN' })
  await pick(flight.phone, flight.form, 'ZHANG WEI')
  await submit(flight.phone, flight.form)
  await flight.phone.page.getByRole('button', { name: '支付 · Pay', exact: true }).tap()
  await flight.phone.shows('orderDetails')

  const stay = { where: 'abroad', rate: 'zyvra-deluxe-flyer', otaCode: 'eanx' } as const
  // The flight's member is handed on, because the paid flight is what the rate for flyers depends
  // on.
  const { phone, member, form, price } = await openHotelForm(stay, {}, flight.member)
  // LIN NAN is not the passenger ZHANG WEI, hence the extra 确认无误 among the taps that follow.
  await nameGuest(form, 0, 'LIN', 'NAN')
  for (const name of ['去支付', '确定', '确认无误', '确认']) await tapButton(form, name)
  expect(await payOrder(phone, member)).toMatchObject({ state: 'paid', toPay: price })
}, 90_000)
