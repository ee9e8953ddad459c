/*
 * The booking form is tested here on its own, above all for the promise that an order costs what
 * the form showed. openHotelForm supplies the phone, the member, the form and its undiscounted
 * price; the tests then change coupon, cashback, guests or contact and compare the paid order and
 * the recorded requests with the screen. Many of them hold a request in a list and release it
 * later, which fixes the order of events that would otherwise be a race. Others replace an answer
 * to play a failure, an expired login or a member without coupons.
 */
import type { Frame, Route } from 'playwright-core'
import { describe, expect, it, vi } from 'vitest'
import {
  confirmOrder,
  emailField,
  guestNames,
  nameGuest,
  openHotelForm,
  payOrder,
  phoneField,
  shownAmount,
} from './support/hotel-booking'
import { newMember, type OwnMember } from './support/members'
import type { Phone } from './support/phone'
import { button, flawsOf, hears, tapButton, tapText } from './support/screen'

/**
 * This is a successful answer with nothing in it, which the form must treat as "no coupon is
 * valid" and not as a failed request.
 */
const NO_COUPONS = { resultCode: 200, totalCount: 0, usableNumber: 0, couponList: [] }

const dialogOf = (form: Frame) => form.getByRole('alertdialog')
/**
 * The form itself counts: two means the form above one other page, one means that it has been
 * left.
 */
const pages = async (phone: Phone) => (await phone.stack()).length

/**
 * The answer holds from this call on. Playwright asks the route registered last first, so a later
 * call for the same ending replaces an earlier one.
 */
const answer = (phone: Phone, end: string, json: object) =>
  phone.page.route(`**/${end}`, (route) => route.fulfill({ json }))

/**
 * The path is for saving one contact. The list needs a plural s after it, a deletion a slash and
 * the guid.
 */
const contactsPath = ({ guid }: OwnMember) => `/api-member-service-auth-v2/api/v1/member/${guid}/contact`
const contactsOf = async (member: OwnMember) =>
  (await member.ask<{ result: { guid: string }[] }>(`${contactsPath(member)}s`)).result

it('charges what the form showed, with a coupon, cashback and a receipt title from the flight app', async () => {
  const { phone, member, form, price, sent } = await openHotelForm()
  expect(await shownAmount(form)).toBe(price)
  await nameGuest(form, 0, 'LIN', 'NAN')

  await tapText(form, '优惠券')
  await tapText(await phone.shows('coupons'), '酒店立减券')
  await form.getByText('-¥80').waitFor()
  await form.getByRole('switch', { name: '现金抵扣' }).tap()
  await form.getByText('已抵¥86.5').waitFor()
  await form.getByRole('switch', { name: '报销凭证' }).tap()
  // With the receipt switched on but no title chosen, the order must stop here.
  await tapButton(form, '去支付')
  await hears(form, '请填写报销凭证')

  const { result: titles } = await member.ask<{ result: { title: string }[] }>(
    `/api-member-service-auth-v2/api/v1/member/${member.guid}/invoices`,
  )
  const { title } = titles[0]!
  await tapText(form, '发票抬头:')
  await (await phone.shows('receiptSelect')).getByText(title).first().tap()
  await form.getByText(title).waitFor()
  // The spaces around the address are deliberate: createOrder is expected to carry it without
  // them.
  await form.getByPlaceholder('请填写接收邮箱').fill(' lin@example.com ')
  await form.getByRole('radio').last().click()
  const shown = await shownAmount(form)
  // Coupon and cashback add up: a room at 1000 would be shown at 1000 - 80 - 86.5 = 833.5.
  expect(shown).toBe(price - 80 - 86.5)
  expect(await flawsOf(form)).toEqual([])

  await confirmOrder(form)
  expect(await payOrder(phone, member)).toMatchObject({ state: 'paid', toPay: shown, receiptTitle: title })
  expect(sent('createOrder')).toMatchObject([
    { contactPerson: 'WEI/ZHANG', roomTypeRemarkCn: '双床', invoiceInfo: { email: 'lin@example.com' } },
  ])
  // Only the last question counts, since earlier ones went out before the coupon and the cashback
  // were both chosen.
  expect(sent('searchCashBack').at(-1)).toMatchObject({
    userId: member.guid,
    couponId: 'C1002',
    cashBackUsed: 86.5,
  })
  // The host is told once, and by exactly this spelling of the event; correcting it would break
  // the match.
  expect(await phone.calls('nativeModule', 'onHotelEvent')).toEqual([['creatOrder']])
}, 90_000)

it('names what is missing in turn, and takes a text that is still being typed', async () => {
  const { phone, form } = await openHotelForm({}, { member: '0' })
  // As on iOS, where a tap on a button leaves the focus in the field.
  const pay = () => button(form, '去支付').dispatchEvent('click')
  // The form names one gap at a time, so each step fills the gap just reported. The first click
  // takes the consent away, yet its objection comes last, after guests and contact are in order.
  // An address without a phone number changes the message from a missing contact to an incomplete
  // one.
  const steps: [() => Promise<unknown>, string][] = [
    [() => form.getByRole('checkbox').click(), '请输入旅客信息'],
    [() => nameGuest(form, 0, '林', 'NAN'), '请检查旅客信息'],
    [() => nameGuest(form, 0, 'LIN', 'NAN'), '请输入联系人信息'],
    [() => emailField(form).fill('lin@example.com'), '请检查联系人信息'],
    [() => phoneField(form).fill('13900139000'), '请同意预订条款'],
  ]
  for (const [step, objection] of steps) {
    await step()
    await pay()
    await form.getByText(objection).waitFor()
  }
  await tapButton(form, '好的')
  await form.getByRole('checkbox').click()
  await pay()
  // The single call proves that none of the five refused attempts got as far as the login, which
  // receives the typed number.
  await expect
    .poll(() => phone.calls('pageModule', 'openPage'))
    .toEqual([['', 'login', { mobileNum: '13900139000' }]])
})

it('takes the price of a coupon back when a new phone number drops it', async () => {
  const { phone, form, price } = await openHotelForm()
  await tapText(form, '优惠券')
  await tapText(await phone.shows('coupons'), '酒店立减券')
  await expect.poll(() => shownAmount(form)).toBe(price - 80)

  // The coupon is already chosen when the answer changes, so the form has to give back a discount
  // it has shown.
  await answer(phone, 'listCoupons', NO_COUPONS)
  await phoneField(form).fill('13900139000')
  await phoneField(form).blur()
  await form.getByText('无可用').waitFor()
  // The stored COUPON must go as well as the shown discount; otherwise a page that reads it would
  // still find the dropped coupon.
  expect([await shownAmount(form), await phone.stored('COUPON')]).toEqual([price, null])
})

it('keeps its coupon and its receipt title when another form above it takes others', async () => {
  const { phone, form, price } = await openHotelForm()
  // Two booking forms can be open at once, so the frame to work on is passed in. Waiting for
  // HotelBooking in between makes sure that the coupon page has closed.
  async function choose(on: Frame, coupon: string, title: string) {
    await tapText(on, '优惠券')
    await tapText(await phone.shows('coupons'), coupon)
    await phone.shows('HotelBooking')
    await on.getByRole('switch', { name: '报销凭证' }).tap()
    await tapText(on, '发票抬头:')
    await (await phone.shows('receiptSelect')).getByText(title).first().tap()
    await on.getByText(title).waitFor()
  }
  await choose(form, '酒店立减券', '云途样品科技有限公司')

  // The extra parameter above means nothing to the test but a mark in the address, by which the
  // upper form is told from the lower one.
  await phone.open('hotel/hotelBooking', { otaCode: 'ean', above: 1 })
  const upper = await phone.shows('above=1')
  await upper.getByText('明细').waitFor()
  await phone.settled()
  await choose(upper, '不使用优惠券', '张伟')
  await phone.back()
  await tapButton(upper, '确定')
  await expect.poll(() => pages(phone)).toBe(2)
  await phone.settled()
  expect([await shownAmount(form), await form.getByText('云途样品科技有限公司').count()]).toEqual([
    price - 80,
    1,
  ])

  // Emptying the shared list shows that the lower form opens the coupon page with its own coupons,
  // not with whatever was stored last.
  await phone.store({ couponlist: NO_COUPONS })
  await tapText(form, '优惠券')
  await (await phone.shows('coupons')).getByText('酒店立减券').waitFor()
}, 60_000)

describe('an order costs what the form shows', () => {
  // Call it after the confirmation. The amount is read before paying and returned, so a test can
  // check both that form and order agree and that the amount is the right one.
  async function payConfirmed(phone: Phone, member: OwnMember, form: Frame) {
    const shown = await shownAmount(form)
    expect(await payOrder(phone, member)).toMatchObject({ toPay: shown })
    return shown
  }

  it('when its coupons come after the confirmation', async () => {
    // This first form serves to prepare the phone and learn the price. The form under test is
    // opened after the route is set, so that its very first coupon request is caught.
    const { phone, member, price } = await openHotelForm()
    const held: Route[] = []
    await phone.page.route('**/listCoupons', (route) => held.push(route))
    await phone.open('hotel/hotelBooking', { otaCode: 'ean', couponId: 'C1002' })
    const form = await phone.shows('couponId')
    await emailField(form).waitFor()
    await expect.poll(() => phoneField(form).inputValue()).not.toBe('')
    await nameGuest(form, 0, 'LIN', 'NAN')
    await confirmOrder(form)
    // Until now the form showed the full price. The coupon of the query takes effect only here,
    // after the guest has confirmed.
    for (const route of held) await route.continue()
    expect(await payConfirmed(phone, member, form)).toBe(price - 80)
  })

  it('when a new phone number drops its coupon', async () => {
    const { phone, member, form, price } = await openHotelForm()
    await nameGuest(form, 0, 'LIN', 'NAN')
    await tapText(form, '优惠券')
    await tapText(await phone.shows('coupons'), '酒店立减券')
    await form.getByText('-¥80').waitFor()
    await answer(phone, 'listCoupons', NO_COUPONS)
    await phoneField(form).fill('13900139000')
    // The field still has the focus, so the tap on 去支付 also ends the typing. The lost coupon
    // becomes known while the confirmation is already under way.
    await tapButton(form, '去支付')
    await form.getByText('无可用').waitFor()
    await tapButton(form, '确认')
    expect(await payConfirmed(phone, member, form)).toBe(price)
  })

  it('when cashback is switched on during its validation', async () => {
    // This label makes the form validate the order before the confirmation, which gives the test a
    // request to hold.
    const { phone, member, form, price } = await openHotelForm({
      ratePlan: { specialOfferLabel: 'FLIGHTS-X' },
    })
    await nameGuest(form, 0, 'LIN', 'NAN')
    const held: Route[] = []
    await phone.page.route('**/validateOrder', (route) => held.push(route))
    for (const name of ['去支付', '确定']) await tapButton(form, name)
    const validation = await vi.waitUntil(() => held[0])
    // The switch is turned while the validation waits, so an amount fixed when 去支付 was tapped
    // would be 86.5 too high.
    await form.getByRole('switch', { name: '现金抵扣' }).tap()
    await validation.continue()
    await tapButton(form, '确认')
    expect(await payConfirmed(phone, member, form)).toBe(price - 86.5)
  })
})

it('preselects the coupon of the query, until none is wanted', async () => {
  const { phone, form, price } = await openHotelForm({}, { query: { couponId: 'C1002' } })
  expect(await shownAmount(form)).toBe(price - 80)
  await tapText(form, '优惠券')
  const coupons = await phone.shows('coupons')
  expect(await coupons.getByRole('button', { pressed: true }).innerText()).toContain('酒店立减券')
  // A dispatched click reaches the coupon without Playwright's check that it is enabled. The
  // coupon is not usable, and the page must stay open.
  await coupons.getByText('国际机票券').dispatchEvent('click')
  await coupons.getByText('不可用原因').first().click()
  await coupons.getByText('仅限国际机票订单使用').waitFor()
  await tapButton(coupons, '不使用优惠券')
  // 不使用 is the guest's own choice and differs from 无可用, which appears when no coupon is valid.
  await form.getByText('不使用').waitFor()
  expect(await shownAmount(form)).toBe(price)
})

it('fills the rooms abroad from the saved travellers, each of whom sleeps in one room', async () => {
  const { phone, form } = await openHotelForm({ where: 'abroad', room: 2 })
  const tick = async (...names: string[]) => {
    for (const name of names) await form.getByRole('checkbox', { name }).dispatchEvent('click')
  }
  await button(form, '选择入住人').first().click()
  // Three are ticked for a room with two places. WANG LEI comes last and is not in the result.
  await tick('LI NA', 'ZHANG WEI', 'WANG LEI')
  await tapButton(form, '确定')
  await button(form, '选择入住人').last().click()
  await tick('WANG LEI')
  // Leaving with the back key must discard the tick; only 确定 takes it over.
  await phone.back()
  await button(form, '选择入住人').last().click()
  await tick('LI NA', 'TAYLOR EMMA')
  await tapButton(form, '确定')
  // Two rooms with two guests of two name fields each make eight values. LI NA stays in the first
  // room although ticked again for the second, where TAYLOR EMMA is alone and the last two fields
  // remain empty.
  expect(await guestNames(form)).toEqual(['ZHANG', 'WEI', 'LI', 'NA', 'TAYLOR', 'EMMA', '', ''])
})

// A list that failed to load does not prove that the member has no contact, so saving then could
// add a second one. The last column is what the member should own afterwards.
it.each([
  ['an empty list', false, [{ lastName: 'LIN', firstName: 'NAN', mobile: '13900139000', primary: true }]],
  ['a failed one', true, []],
])('saves the typed contact only for a member known to have none: %s', async (_, fails, saved) => {
  // The new member comes with contacts, which are removed one by one to reach the empty state.
  const member = await newMember()
  for (const { guid } of await contactsOf(member))
    await member.ask(`${contactsPath(member)}/${guid}`, undefined, 'DELETE')
  const { phone, form } = await openHotelForm(
    {},
    { prepare: async (page) => fails && page.route('**/contacts', (route) => route.abort()) },
    member,
  )
  await nameGuest(form, 0, 'lin', 'nan')
  await phoneField(form).fill('13900139000')
  await emailField(form).fill('lin@example.com')
  await confirmOrder(form)
  await payOrder(phone, member)
  expect(await contactsOf(member)).toMatchObject(saved)
})

it('keeps a typed contact when the saved ones come late', async () => {
  const { phone } = await openHotelForm()
  const held: Route[] = []
  await phone.page.route('**/contacts', (route) => held.push(route))
  // The route catches the contacts of this second form only; the parameter again serves to find
  // it.
  await phone.open('hotel/hotelBooking', { otaCode: 'ean', again: 1 })
  const form = await phone.shows('again=1')
  await emailField(form).fill('lin@example.com')
  await (await vi.waitUntil(() => held[0])).continue()
  await button(form, '选择联系人').waitFor()
  // The phone field stays empty on purpose: once a guest has begun to type, a saved contact must
  // not fill the rest, or two people would be mixed.
  expect([await phoneField(form).inputValue(), await emailField(form).inputValue()]).toEqual([
    '',
    'lin@example.com',
  ])
})

it.each(['listCoupons', 'validateOrder', 'createOrder'])(
  'returns to the hotel home when %s finds the login expired',
  async (call) => {
    const { phone, form } = await openHotelForm({ ratePlan: { specialOfferLabel: 'FLIGHTS-X' } })
    await phone.page.route(`**/${call}`, (route) =>
      route.fulfill({ status: 401, json: { error: 'invalid_token' } }),
    )
    await nameGuest(form, 0, 'LIN', 'NAN')
    // Each call is provoked where it occurs: the coupons by leaving the phone field, the
    // validation by 去支付 and 确定, the creation by one more 确认.
    if (call === 'listCoupons')
      await phoneField(form)
        .fill('13900139000')
        .then(() => phoneField(form).blur())
    else for (const name of ['去支付', '确定']) await tapButton(form, name)
    if (call === 'createOrder') await tapButton(form, '确认')
    await phone.shows('HotelIndex')
    expect(await pages(phone)).toBe(1)
  },
)

it('reports what is done on the form', async () => {
  const { phone, form } = await openHotelForm()
  await tapText(form, '住客偏好')
  await tapText(form, '婴儿床')
  await form.getByRole('switch', { name: '现金抵扣' }).click()
  await tapText(form, '优惠券')
  await tapButton(await phone.shows('coupons'), '不使用优惠券')
  await form.getByText('不使用').waitFor()
  await tapButton(form, '去支付')
  await phone.back()
  await tapButton(form, '确定')
  await expect.poll(() => pages(phone)).toBe(1)

  // Arguments are joined to one text per event and repeats dropped, with the first occurrence
  // keeping its place. The prefix is cut in the spelling that the app really sends.
  const reported = async (method: string) => [
    ...new Set(
      (await phone.calls('eventModule', method)).map((args) =>
        args.join(' ').replace('APP_Hotel_booikng_', ''),
      ),
    ),
  ]
  const hotelName = 'hotelName 广州珠江新城梧桐酒店'
  // The comparison is exact, including the order. pay_click is expected although no guest was
  // named, so the tap is reported whether or not it leads to an order.
  expect(await reported('mobEventMapClick')).toEqual([
    ...['city 广州', 'internal 1', hotelName].map((pair) => `view ${pair}`),
    'demand_click demand 婴儿床',
    'balances_click isbalances 1',
    'coupons_click iscoupons 0',
    ...['internal 1', 'city 广州', hotelName].map((pair) => `pay_click ${pair}`),
  ])
  // Here presence is enough; other events and another order are allowed.
  expect(await reported('mobEventClick')).toEqual(
    expect.arrayContaining([
      'hotel_order_fill_imp',
      'contact_input_click',
      'hotel_order_fill_coupon_click',
      'leave_view',
      'back_click',
    ]),
  )
  // The form reports its disappearance only while it is being left, so the check is repeated until
  // the second title has arrived.
  await expect
    .poll(() => reported('baiduMobViewDidDisappearWithTitle'))
    .toEqual(['hotelBookingCoupon', 'hotelBooking'])
})

it('stays for an order that is on its way when the time runs out', async () => {
  const { phone, member, form } = await openHotelForm({}, { hasClock: true })
  const held: Route[] = []
  await phone.page.route('**/createOrder', (route) => held.push(route))
  await nameGuest(form, 0, 'LIN', 'NAN')
  // The jump of the clock must not end the request.
  await form.evaluate(() => void (AbortSignal.timeout = () => new AbortController().signal))
  await confirmOrder(form)
  // The order must really be on its way before the clock jumps, or the time limit would apply as
  // usual.
  const creation = await vi.waitUntil(() => held[0])
  await phone.pass(15 * 60_000)
  // After fifteen minutes this tap would normally leave the form. With a creation pending it must
  // not, since the order could then be made without anyone there to pay it.
  await tapButton(form, '返回上一页')
  await creation.continue()
  expect(await payOrder(phone, member)).toMatchObject({ state: 'paid' })
})

it('validates a price for flyers until its warning is accepted', async () => {
  const { phone, form, sent } = await openHotelForm({ ratePlan: { specialOfferLabel: 'FLIGHTS-X' } })
  // Code 202 is a warning, not a refusal: the guest may go on after accepting it.
  await answer(phone, 'validateOrder', { resultCode: 202, warningMessage: '入住人不是乘机人' })
  await nameGuest(form, 0, 'LIN', 'NAN')
  // Three attempts are made. The first is validated and withdrawn with 修改, the second is validated
  // and accepted with 确认无误, then left at the confirmation with 去修改. The third goes straight to the
  // confirmation, which is why two validations are counted and not three.
  for (const name of ['去支付', '确定', '修改', '去支付', '确定', '确认无误', '去修改', '去支付', '确定'])
    await tapButton(form, name)
  await dialogOf(form).getByText('LIN NAN').waitFor()
  expect(sent('validateOrder')).toHaveLength(2)
})

it('holds the back key during the creation, and lets go when that fails', async () => {
  const { phone, form, sent } = await openHotelForm()
  await nameGuest(form, 0, 'LIN', 'NAN')
  const held: Route[] = []
  await phone.page.route('**/createOrder', (route) => held.push(route))
  await confirmOrder(form)
  // The key is pressed while the creation hangs, and the progress message has to be there still.
  await phone.back()
  await form.getByText('正在生成订单，请稍候...').waitFor()
  await (await vi.waitUntil(() => held[0])).abort()
  await hears(form, '系统错误,请稍后重试')
  // The failure must close the dialog and must not send the order again by itself, as that could
  // create it twice.
  expect([await dialogOf(form).count(), sent('createOrder').length]).toEqual([0, 1])

  // The second failure is an answer with an error code instead of a broken connection. This route
  // goes before the holding one, so nothing is held any more.
  await answer(phone, 'createOrder', { resultCode: 400 })
  await confirmOrder(form)
  await tapButton(form, '返回上一页')
  await expect.poll(() => pages(phone)).toBe(1)
})

it('closes what is open with the back key or Escape, then asks, and leaves one page', async () => {
  const { phone, form } = await openHotelForm({ ratePlan: { remains: 3 } })
  await nameGuest(form, 0, 'LIN', 'NAN')
  const escape = () => phone.page.keyboard.press('Escape')
  // Every opener is tried with both ways of closing, twelve rounds in all. Each round waits until
  // the layer is gone, as the next tap could otherwise hit it.
  for (const close of [phone.back, escape])
    for (const opener of ['规则', '现金抵扣', '报销凭证', '明细', '去支付', '去支付']) {
      await tapText(form, opener)
      await form.locator('[aria-modal]').waitFor()
      // Number turns the comparison into the expected count: 1 for 现金抵扣, 0 for the others.
      expect(await form.getByText('返现使用规则').count()).toBe(Number(opener === '现金抵扣'))
      await close()
      await form.locator('[aria-modal]').waitFor({ state: 'detached' })
    }
  // With nothing open the same key asks before leaving, and three remaining rooms are few enough
  // for the warning about scarcity.
  await phone.back()
  await dialogOf(form).getByText('剩余房间不多啦，您真的不考虑了吗？').waitFor()
  await tapButton(form, '确定')
  await expect.poll(() => pages(phone)).toBe(1)
})

// The second row has the success code but the wrong shapes, such as a text where the list of
// coupons belongs. A form that trusted the code alone would break on it.
it.each([
  ['fails', { status: 500, body: 'down' }],
  ['answers nonsense', { json: { resultCode: 200, result: [null, 7], couponList: 'x', balance: {} } }],
])('can still be filled in and ordered when everything but the creation %s', async (_, response) => {
  const { phone, member, form, price } = await openHotelForm(
    {},
    {
      // The route is set before the form opens, so its first requests are hit too. Only
      // createOrder reaches the gateway.
      prepare: (page) =>
        page.route('**/gateway/api-*/**', (route) =>
          route.request().url().endsWith('createOrder') ? route.continue() : route.fulfill(response),
        ),
    },
  )
  await nameGuest(form, 0, 'LIN', 'NAN')
  // The saved contacts cannot be loaded here, so phone number and address have to be typed.
  await phoneField(form).fill('13900139000')
  await emailField(form).fill('lin@example.com')
  expect(await flawsOf(form)).toEqual([])
  await confirmOrder(form)
  // Without coupons or cashback the full price applies.
  expect(await payOrder(phone, member)).toMatchObject({ toPay: price })
})
