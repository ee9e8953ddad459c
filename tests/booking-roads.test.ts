/*
 * Drives the booking form from offer to order, and compares the total it shows with the price the
 * order service later reports. The helpers at the top split the road: one opens the start screen,
 * one picks a flight, one books the first offer and returns the form's frame. The form hands an
 * order over by calling the native payment function, so the tests read the order id from that
 * recorded call and ask for the order as the signed-in member. Request recorders and routes have
 * to be set before the tap that sends the request. The remaining tests change one condition each:
 * extras, a sold-out supplier, a risen price, a lost network or an unpaid order.
 */
import type { OrderRequest } from '@flight/services/booking/records'
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import {
  amountIn,
  openForm,
  passTicks,
  pick,
  requestsTo,
  shownTotal,
  startForm,
  submit,
  verified,
} from './support/booking'
import { dateIn } from './support/dates'
import { openPhoneAsMember, type OwnMember } from './support/members'
import type { Phone } from './support/phone'
import { button, flawsOf, tapButton } from './support/screen'
import { search } from './support/searches'

const LONG = 90_000

const payPanel = (phone: Phone) => phone.page.getByRole('button', { name: '支付 · Pay', exact: true })
const dialog = (form: Frame) => form.getByRole('alertdialog')

async function orderOf(member: OwnMember, comboOrderId: unknown) {
  const answer = await member.ask<{ result: { priceToPay: number; comboOrderStatus: string } }>(
    '/api-meta-booker-auth/order/orderDetail',
    { comboOrderId },
  )
  return answer.result
}

/** The order that the main app's payment panel is asking money for. */
async function handedOver(phone: Phone, member: OwnMember) {
  // The panel has to be up before the calls are read, since an empty call list has no last entry
  // and the index would throw. The last call counts, and its first argument is the order id.
  await payPanel(phone).waitFor()
  return orderOf(member, (await phone.calls('nativeModule', 'openFlightPayment')).at(-1)![0])
}

function openStartScreen(app: string, lang: string) {
  // The stored search gives the start screen its cities and dates, so no test has to fill them in.
  // The dates are counted from today and so stay in the future.
  const lastSearch = search({ lang, depDate: dateIn(30), returnDate: dateIn(35) })
  return openPhoneAsMember({ app, lang, hasClock: true, storage: { searchHistory: [lastSearch] } })
}

async function searchAndPickFlight(phone: Phone) {
  await phone.page.getByRole('button', { name: /^(机票|Flights)$/ }).tap()
  const home = await phone.shows('flightsIndex')
  await phone.settled()
  await home
    .getByRole('button', { name: /^(搜索机票|Search)/ })
    .last()
    .tap()
  const results = await phone.shows('timelineStepOne')
  // Cards that carry a mark are passed over, and the airline is matched by its Chinese or its
  // English name, because the same helper serves both languages.
  await results
    .locator('.card:not(:has(.mark)) .pick', { hasNotText: /春秋|Spring/ })
    .first()
    .click()
}

async function bookFirstOffer(phone: Phone) {
  const summary = await phone.shows('flights/summary')
  await phone.settled()
  await summary
    .getByRole('button', { name: /^(帮我买|Book)$/ })
    .first()
    .tap()
  const form = await phone.shows('flightBooking')
  await verified(phone, form)
  return form
}

it.each([
  { app: 'zyvra', lang: 'ZH', end: 'orderDetails' },
  { app: 'zyvra', lang: 'EN', end: 'orderDetails' },
  { app: 'vumi', lang: 'ZH', end: 'paymentSuccess' },
  { app: 'vumi', lang: 'EN', end: 'paymentSuccess' },
])(
  'leads from the start screen to a paid order: $app, $lang',
  async ({ app, lang, end }) => {
    const { phone, member } = await openStartScreen(app, lang)
    const orders = requestsTo<OrderRequest>(phone.page, '/createOrder')
    const singlePrices = requestsTo(phone.page, '/find-single-price')
    await searchAndPickFlight(phone)
    const form = await bookFirstOffer(phone)
    await pick(phone, form, 'ZHANG WEI')
    expect(await flawsOf(form)).toEqual([])
    const total = await shownTotal(form)
    await submit(phone, form)
    await payPanel(phone).tap()

    await phone.shows(end)
    // The page on top of the stack carries the order id in its address, so the order is looked up
    // by what the app itself passed on.
    const comboOrderId = new URL((await phone.stack()).at(-1)!).searchParams.get('comboOrderId')
    const order = await orderOf(member, comboOrderId)
    expect(Number(order.priceToPay)).toBe(total)
    expect(order.comboOrderStatus).toBe('PAID')
    // An array pattern also fixes the length, so this demands exactly one price request and the
    // next line exactly one order.
    expect(singlePrices).toMatchObject([{ lang }])
    expect(orders).toMatchObject([{ lang, userId: member.guid, source: expect.stringContaining(app) }])
    // In this app the form must be gone from the open pages once the order details are shown.
    if (app === 'zyvra') expect((await phone.pages()).join()).not.toContain('flightBooking')
  },
  LONG,
)

it(
  'charges what the rows of the price detail add up to, with every extra',
  async () => {
    const { phone, member, form } = await openForm({ hasClock: true })
    await pick(phone, form, 'ZHANG WEI')
    await pick(phone, form, 'ZHANG XIAOYU')
    for (const name of ['航班延误险', '境外旅行险']) await form.getByRole('checkbox', { name }).tap()
    await form.getByRole('article').filter({ hasText: '酒店券礼包' }).getByRole('checkbox').tap()
    await tapButton(form, '60分钟')
    await form.getByRole('button', { name: '4-7天' }).tap()
    await tapButton(form, '立即添加')
    await form.getByRole('group', { name: 'ZHANG/WEI' }).getByRole('button').nth(1).tap()
    await form.getByRole('button', { name: '共计' }).tap()
    await form.getByRole('switch').tap()

    const saved = (name: string) =>
      member.ask<{ result: object[] }>(`/api-member-service-auth-v2/api/v1/member/${member.guid}/${name}`)
    // The two awaits in the list run one after the other, the invoices first.
    const [titles, addresses] = [await saved('invoices'), await saved('addresses')]
    // The first saved title and address are put in storage before the voucher page opens, as if
    // they had been picked on their own pages.
    await phone.store({ tempSelectedInvoice: titles.result[0], tempSelectedAddress: addresses.result[0] })
    await form.getByRole('heading', { name: '报销凭证' }).tap()
    const voucher = await phone.shows('reimbursementVoucher')
    for (const name of ['机票', '保险']) await voucher.getByRole('checkbox', { name }).tap()
    const ownEmail = button(voucher, '使用联系人邮箱')
    // The count does not wait, so the button is tapped if it is there and skipped otherwise.
    if (await ownEmail.count()) await ownEmail.tap()
    await tapButton(voucher, '确定')
    await form.getByText('凭证范围：机票, 保险').waitFor()
    await verified(phone, form)

    await tapButton(form, '明细')
    const sheet = form.getByRole('dialog').filter({ hasText: '票价' })
    // Each extra must have its row before the amounts are read, because reading all the texts at
    // once does not wait for late rows.
    for (const row of ['快递费', '行李费', '保险费', '酒店礼包', '优惠', '返现抵扣'])
      await sheet.getByText(row, { exact: true }).waitFor()
    const amounts = (await sheet.getByRole('definition').allInnerTexts()).map(amountIn)
    const total = await shownTotal(form)
    // The sum is compared to within half a cent, since adding decimals such as 0.1 and 0.2 is not
    // exact. Without a start value the reduce throws on an empty list, so a sheet without amounts
    // can not pass.
    expect(amounts.reduce((sum, amount) => sum + amount)).toBeCloseTo(total, 2)

    await submit(phone, form)
    expect(Number((await handedOver(phone, member)).priceToPay)).toBe(total)
  },
  LONG,
)

it('books with another supplier when the first is sold out', async () => {
  const { phone, member, form } = await startForm({ trouble: 'sold out', hasClock: true })
  await dialog(form).getByText('蓝价网的余票不足啦').waitFor()
  await phone.settled()
  // This taps near the left edge, away from the buttons. The next step still needs the dialog, so
  // the tap must not close it.
  await phone.page.touchscreen.tap(10, 100)
  await dialog(form)
    .getByRole('button', { name: /帮我\s*买票/ })
    .first()
    .tap()
  await pick(phone, form, 'LI NA')
  const total = await shownTotal(form)
  await submit(phone, form)
  expect(Number((await handedOver(phone, member)).priceToPay)).toBe(total)
})

it('asks before an order is paid at a higher price', async () => {
  const { phone, member, form } = await openForm({ trouble: 'dearer when ordered', hasClock: true })
  await pick(phone, form, 'LI NA')
  // The order comes back 120 dearer than the form showed: a total of 1000 must be asked about as
  // 1120.00 and later be the price to pay.
  const risen = (await shownTotal(form)) + 120
  await submit(phone, form)
  await dialog(form)
    .getByText(`您的订单价格上升¥ 120.00，最新订单价格为¥ ${risen.toFixed(2)}`)
    .waitFor()
  // The question has to come before the payment, so no payment call may exist until the user
  // agrees.
  expect(await phone.calls('nativeModule', 'openFlightPayment')).toEqual([])
  await tapButton(form, '继续预订')
  expect(Number((await handedOver(phone, member)).priceToPay)).toBe(risen)
})

it('sends one order for a double tap, and nothing more when the network is lost', async () => {
  const { phone, form } = await openForm({ lang: 'EN', hasClock: true })
  await pick(phone, form, 'LI NA')
  const orders = requestsTo(phone.page, '/createOrder')
  await phone.page.route('**/createOrder', (route) => route.abort())
  await tapButton(form, 'Book')
  await button(form, 'Done').dblclick()
  await passTicks(phone, form)
  await dialog(form).getByText('The connection is timed out').waitFor()
  // Two more minutes on the clock give a delayed second attempt time to appear before the orders
  // are counted.
  await phone.pass(120_000)
  expect(orders).toHaveLength(1)
  expect(await phone.calls('nativeModule', 'openFlightPayment')).toEqual([])
})

it('names an unpaid order for the same flight, and replaces it', async () => {
  const { phone, member, form } = await openForm({ hasClock: true })
  await phone.answer('nativeModule', 'openFlightPayment', null)
  // Each call is a list of arguments holding one order id, so the flattened list has one id per
  // payment, oldest first.
  const payments = async () => (await phone.calls('nativeModule', 'openFlightPayment')).flat()
  await pick(phone, form, 'LI NA')
  await submit(phone, form)
  // The first order must have reached the payment before the second is sent, or there would be no
  // unpaid order to name.
  await expect.poll(payments).toHaveLength(1)

  await submit(phone, form)
  await dialog(form)
    .getByText(/乘机人 .+ 已预订过相同的航班/)
    .waitFor()
  await tapButton(form, '继续预订')
  await passTicks(phone, form)
  await expect.poll(payments).toHaveLength(2)
  // The answers keep the order of the ids, whichever arrives first, so the replaced order stands
  // before the new one.
  const orders = await Promise.all((await payments()).map((id) => orderOf(member, id)))
  expect(orders.map(({ comboOrderStatus }) => comboOrderStatus)).toEqual(['EXPIRED', 'NOT_PAID'])
})
