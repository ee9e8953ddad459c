/*
 * Follows orders through a simulated phone: paying, viewing, changing and refunding them, and what
 * happens when a call fails or the member changes. A test opens a page, acts inside its frame, and
 * checks the frame, the stack of pages or the calls that reached the host. Answers of the server
 * are replaced by routes, those of the host by `phone.answer`, and both have to be in place before
 * the action that needs them. Several tests wait with `phone.settled` before they check that
 * something did not happen, as the check could otherwise pass too early.
 */
import { expect, it } from 'vitest'
import { confirm, openForm, pick, requestsTo, submit } from './support/booking'
import { loginRecords, newMember, returnWith } from './support/members'
import {
  FAMILY_TRIP,
  openOrderPage,
  PAID_ABROAD,
  UNPAID,
  WITH_PAST_CHANGES,
  WITH_REFUNDS,
} from './support/orders'
import { openPage, type Phone } from './support/phone'
import { button, flawsOf, hears, sees, tapButton, tapText } from './support/screen'

const PAY = '支付 · Pay'

/** Where a page's bundle has another name than the page. */
const BUNDLES: Record<string, string> = { booking: 'flightBooking', riceExchange: 'riceCarnival/exchange' }

/**
 * Strips the path and the query: 'member/orderDetails?comboOrderId=5' becomes 'orderDetails'.
 */
const names = async (phone: Phone) => (await phone.pages()).map((page) => page.replace(/^.*\/|\?.*/g, ''))
/**
 * Searches the outer page and not a frame, since payment and alerts are drawn by the host.
 */
const hostButton = (phone: Phone, name: string) => phone.page.getByRole('button', { name, exact: true })

it.each(['android', 'ios'])(
  'on %s a booking whose payment was cancelled is paid from the list of orders',
  async (platform) => {
    const { phone, form } = await openForm({ app: 'vumi', platform, hasClock: true })
    await pick(phone, form, 'ZHANG WEI')
    await submit(phone, form)
    await hostButton(phone, '取消 · Cancel').tap()
    const unpaid = await phone.shows('orderDetails')
    await sees(unpaid, '订单已生成，请在')
    // Kept to prove further down that the list leads to this very order.
    const comboOrderId = new URL(unpaid.url()).searchParams.get('comboOrderId')!

    await phone.start('member')
    const home = await phone.shows('memberHome')
    await home.getByText('待支付', { exact: true }).first().tap()
    await phone.settled()
    // Lists of tabs that aren't shown are inert, and may hold the same order. The filter keeps to
    // the tab that was tapped, which is why the page has to settle first.
    await home.getByText('新加坡').and(home.locator(':not([inert] *)')).first().tap()
    await tapButton(await phone.shows(`orderDetails?comboOrderId=${comboOrderId}`), '去支付')
    await hostButton(phone, PAY).tap()

    const result = await phone.shows('paymentSuccess')
    expect(await names(phone)).toEqual(['memberHome', 'orderDetails', 'paymentSuccess'])
    await tapButton(result, '订单详情')
    const details = await phone.shows('orderDetails')
    await sees(details, '支付成功，等待出票')
    expect(await flawsOf(details)).toEqual([])

    await tapText(details, 'ZHANG/WEI')
    await sees(await phone.shows('passengerDetails'), '1988-05-12')
    await phone.back()
    await details.getByText('行李/退改签规则').tap()
    await sees(await phone.shows('flightOtaRuleNew'), '退票')
  },
)

it('pays once for two taps, and can pay again after every failure', async () => {
  const { phone, frame } = await openOrderPage('orderDetails', UNPAID)
  const requests = requestsTo(phone.page, '/topay')
  // A cancelled payment leaves the order unpaid, so the test can go on paying.
  await phone.answer('nativeModule', 'openPayment', 'cancel')
  for (const failure of [{ status: 500 }, { json: { resultCode: 200 } }]) {
    await phone.page.route('**/topay', (route) => route.fulfill(failure), { times: 1 })
    await tapButton(frame, '去支付')
    await phone.settled()
  }
  expect(await phone.calls('nativeModule', 'openPayment')).toEqual([])

  // Both clicks happen in one script call, so nothing asynchronous in the page can run between
  // them. Two taps from outside would leave it time to react.
  await button(frame, '去支付').evaluate((pay: HTMLElement) => [pay, pay].forEach((same) => same.click()))
  await phone.settled()
  await tapButton(frame, '去支付')
  await expect.poll(() => phone.calls('nativeModule', 'openPayment')).toHaveLength(2)
  // Two failures, one for the double click and one for the last tap.
  expect(requests).toHaveLength(4)
  expect(await names(phone)).toEqual(['orderDetails'])
})

it.each([
  ['ios', 'paid', 'sample-payment/{id}', '支付成功，等待出票'],
  ['android', 'given up', 'api-meta-booker-auth/order/abandon', '订单过期'],
])('on %s no longer asks for money when the order is %s meanwhile', async (platform, _, call, text) => {
  // Opens a new order at each call, because settling one uses it up. `settle` changes the order on
  // the server alone, without telling the page. The payment call takes the order from its path,
  // while the abandon path has no `{id}` and relies on the body.
  const open = async () => {
    const { member, comboOrderId, ...opened } = await openOrderPage('orderDetails', UNPAID, { platform })
    await button(opened.frame, '去支付').waitFor()
    return { ...opened, settle: () => member.ask(`/${call.replace('{id}', comboOrderId)}`, { comboOrderId }) }
  }
  const early = await open()
  await early.settle()
  await tapButton(early.frame, '去支付')
  await sees(early.frame, text)

  // Here the order is settled while the payment is already open, and the page has to notice it
  // after the payment was confirmed.
  const late = await open()
  await tapButton(late.frame, '去支付')
  await hostButton(late.phone, PAY).waitFor()
  await late.settle()
  await hostButton(late.phone, PAY).tap()
  await sees(late.frame, text)
  expect(await names(late.phone)).toEqual(['orderDetails'])
})

it('on iOS closes the payment page once when the order was paid in another app', async () => {
  const { phone, frame, member, comboOrderId } = await openOrderPage('orderDetails', UNPAID, {
    platform: 'ios',
  })
  await tapButton(frame, '去支付')
  await hostButton(phone, PAY).waitFor()
  await member.ask(`/sample-payment/${comboOrderId}`, {})
  // Coming back to the front is what makes the page ask for the order and find it paid.
  await phone.emit('AppWillEnterForeground')
  await hostButton(phone, PAY).waitFor({ state: 'detached' })
  // A second `pop` would come late, so the count waits until nothing is going on.
  await phone.settled()
  expect(await phone.calls('mynavigator', 'pop')).toHaveLength(1)
  await sees(frame, '支付成功，等待出票')
})

it('closes its prices and its sheet with the back key, and then leads home past the payment', async () => {
  const { phone, frame } = await openOrderPage('orderDetails', UNPAID, { query: { source: 'payRes' } })
  await frame.getByText('总额：').tap()
  // The amounts add up: 3,160 + 842 + 60 − 50 = 4,012. The `s` flag lets `.` cross line breaks,
  // and `$` demands that the total comes last.
  expect(await frame.getByRole('dialog').innerText()).toMatch(
    /3,160\.00.*842\.00.*60\.00.*- .*50\.00.*4,012$/s,
  )
  await phone.back()
  await tapButton(frame, '客服')
  await tapButton(frame, '热线电话')
  expect(await phone.calls('nativeModule', 'makeCall')).toEqual([[4_000_000_000]])
  await hostButton(phone, 'OK').tap()
  await phone.back()
  await frame.getByRole('dialog').waitFor({ state: 'detached' })
  // Two back keys have closed two sheets so far. The third one is free to leave, and skips to the
  // flights because of `source: 'payRes'`.
  expect(await phone.calls('mynavigator', 'popToUrl')).toEqual([])
  await phone.back()
  expect(await phone.calls('mynavigator', 'popToUrl')).toEqual([[expect.stringContaining('flightsIndex')]])
})

it.each([
  [PAY, 'paymentSuccess'],
  ['取消 · Cancel', 'orderDetails'],
])('on the web the back key leads home after "%s", and from there out', async (answer, end) => {
  const { phone, form } = await openForm({ app: 'vumi', platform: 'web', hasClock: true })
  await pick(phone, form, 'ZHANG WEI')
  await submit(phone, form)
  await hostButton(phone, answer).tap()
  // After either answer the back key meets the same two steps: the end page, then the flights.
  // Nothing of the booking form may lie between them.
  for (const page of [end, 'flightsIndex']) {
    await phone.shows(page)
    await phone.back()
  }
  await expect.poll(phone.pages).toEqual([])
})

it('asks for the order in the language of the host, and gives each English note one dot', async () => {
  let requests: { lang: string }[] = []
  const { phone, frame } = await openOrderPage('orderDetails', UNPAID, {
    lang: 'EN',
    // Recording starts in `prepare`, so that the request made while the page opens is caught too.
    prepare: async (page) => (requests = requestsTo(page, '/orderDetail')),
  })
  await sees(frame, 'We will keep the order for')
  await phone.settled()
  await frame.getByRole('img', { name: 'Air China' }).waitFor()
  // Any number of requests may go out, but in no other language, and an empty list fails as well.
  expect(new Set(requests.map(({ lang }) => lang))).toEqual(new Set(['EN']))
  expect(await frame.getByRole('listitem').first().textContent()).toBe('· 由供应商/航司直接出票；')
})

it('sends no request without a stored member', async () => {
  let requests: unknown[] = []
  const { phone, frame } = await openPage('orderDetails', {
    member: '1',
    query: { comboOrderId: '1' },
    storage: { memberLogined: 'true' },
    prepare: async (page) => (requests = requestsTo(page, '/orderDetail')),
  })
  await sees(frame, '您的账号信息已过期，请重新登录')
  await phone.emit('AppWillEnterForeground')
  await phone.settled()
  expect(requests).toEqual([])
})

it('leads from a booking’s result to its order over the member home, and shares once a second', async () => {
  const { phone, frame } = await openOrderPage('paymentSuccess', FAMILY_TRIP, {
    query: { source: 'booking' },
  })
  await sees(frame, '本单可返现36元')
  await phone.answer('nativeModule', 'openShare', 'share_success')
  await button(frame, '分享给好友').evaluate((share: HTMLElement) =>
    [share, share].forEach((same) => same.click()),
  )
  // Both clicks fall within one second, so one share counts.
  expect(await phone.calls('nativeModule', 'openShare')).toHaveLength(1)

  await tapButton(frame, '订单详情')
  const details = await phone.shows('orderDetails')
  expect(await names(phone)).toEqual(['memberHome', 'orderDetails'])
  await tapText(details, '已出保')
  await (await phone.shows('insurancesDetails')).getByRole('button', { name: '说明' }).last().tap()
  await phone.shows('insurancesIntroduce?type=yanwuxian')
})

it('cancels a change that waits for its payment, and tells why another one failed', async () => {
  const { phone, frame } = await openOrderPage('changeTickets', FAMILY_TRIP)
  await sees(frame, '¥ 380.50')
  await phone.page.route('**/change/cancel', (route) => route.fulfill({ json: { resultCode: 400 } }), {
    times: 1,
  })
  await tapButton(frame, '取消')
  await tapButton(frame, '确定取消')
  await hears(frame, '服务错误')
  // The refused cancellation left the dialog open, and the route was good for one request, so the
  // same button now gets through.
  await tapButton(frame, '确定取消')
  await sees(frame, '改签失败')
  expect(await frame.getByRole('dialog').count()).toBe(0)

  const past = await openOrderPage('changeTickets', WITH_PAST_CHANGES)
  await past.frame.getByText('查看原因').tap()
  await sees(past.frame, '改签费用将原路退回')
})

it('keeps the button below a long reason in view', async () => {
  const { phone, frame } = await openOrderPage('changeTickets', WITH_PAST_CHANGES, {
    prepare: (page) =>
      page.route('**/change/*', async (route) => {
        // Takes the server's own answer and makes its reason 30 times as long, which could push
        // the button out of the dialog.
        const body = await (await route.fetch()).text()
        await route.fulfill({ body: body.replace('改签费用将原路退回', (reason) => reason.repeat(30)) })
      }),
  })
  await frame.getByText('查看原因').tap()
  await phone.drawn()
  const foot = (selector: string) =>
    frame.locator(selector).evaluate((element) => element.getBoundingClientRect().bottom)
  expect(await foot('[role=dialog] button')).toBeLessThan(await foot('[role=dialog]'))
})

it.each([
  ['orderDetails', FAMILY_TRIP, 'orderDetail', { status: 500 }, '出票成功'],
  ['orderDetails', FAMILY_TRIP, 'orderDetail', { json: { resultCode: 200, result: {} } }, '出票成功'],
  ['changeTickets', FAMILY_TRIP, 'change/*', { json: {} }, '目标改签航班'],
  ['refundTickets', PAID_ABROAD, 'querySubOrder', { body: 'no JSON' }, '选择旅客'],
  ['refundTickets', PAID_ABROAD, 'querySubOrder', { json: { resultCode: 200 } }, '选择旅客'],
  ['refundList', WITH_REFUNDS, 'queryTicketList', { status: 500 }, '退票号：'],
  ['refundList', WITH_REFUNDS, 'queryTicketList', { json: {} }, '退票号：'],
])(
  '%s (%s) says that its %s has failed with %j, and tries again',
  async (page, flight, call, failure, text) => {
    const { phone, frame } = await openOrderPage(page, flight, {
      prepare: (browser) => browser.route(`**/gateway/**/${call}`, (route) => route.fulfill(failure)),
    })
    await button(frame, '重试').waitFor()
    await phone.settled()
    await sees(frame, '服务错误')
    // The failure holds for any number of requests until here. The pattern has to be the same as
    // in `prepare`, or the route would stay.
    await phone.page.unroute(`**/gateway/**/${call}`)
    await tapButton(frame, '重试')
    await sees(frame, text)
    expect(await button(frame, '重试').count()).toBe(0)
  },
)

it('is no longer loading when the member comes back after an expired login', async () => {
  const { phone, frame } = await openOrderPage('orderDetails', UNPAID, {
    app: 'vumi',
    prepare: (page) => page.route('**/orderDetail', (route) => route.fulfill({ status: 401, json: {} })),
  })
  await phone.shows('flightsIndex')
  await phone.back()
  await phone.shows('orderDetails')
  await button(frame, '重试').waitFor()
})

it.each([
  ['orderDetails', undefined, 'memberMore'],
  ['orderDetails', 'payRes', 'flightsIndex'],
  ['memberCoupon', undefined, 'memberMore'],
  ['memberChangePhone', undefined, 'memberMore'],
])('%s from %s stays for its member, and closes for the next one', async (page, source, below) => {
  const { phone, member, comboOrderId } = await openOrderPage('orderDetails', UNPAID, { app: 'vumi' })
  // Builds the stack flights, memberMore, page. A page opened with 'payRes' then closes down to
  // the flights and takes memberMore along, the others stop at memberMore.
  await phone.start('flights')
  await phone.open('memberMore')
  await phone.open(page, { comboOrderId, source })
  const returnAs = async (next: typeof member) => {
    await phone.shows(page)
    await returnWith(phone, loginRecords(next, 'vumi'))
    return (await names(phone)).at(-1)
  }
  // The same member has to come first, as the page is gone after the other one.
  expect(await returnAs(member)).toBe(page)
  expect(await returnAs(await newMember())).toBe(below)
})

it.each(['vumi', 'zyvra'])('%s closes all pages of a member for the next one', async (app) => {
  const { phone, member, comboOrderId } = await openOrderPage('memberMore', UNPAID, { app })
  const pages = [
    'memberPassengers',
    'memberEditAddresses',
    'booking',
    'passengers',
    'editPassengers',
    'contacts',
    'insurancesSelection',
    'passengerDetails',
    'insurancesDetails',
    'changeTickets',
    'refundList',
    'refundTicketsSuccess',
    'riceExchange',
    'exchangeLounge',
    'comfirmOrder',
  ]
  for (const page of pages) {
    // The pages pile up on memberMore, so one change of member has to close 15 of them.
    await phone.open(page, { comboOrderId, orderNo: comboOrderId })
    // `shows` goes by the name of the bundle, `names` by that of the page.
    await phone.shows(BUNDLES[page] ?? page)
  }
  await returnWith(phone, loginRecords(member, app))
  expect((await names(phone)).at(-1)).toBe(pages.at(-1))
  await returnWith(phone, loginRecords(await newMember(), app))
  await expect.poll(() => names(phone)).toEqual(['memberMore'])
})

it('orders nothing for a next member who has logged in in another window', async () => {
  const { phone, form } = await openForm({ app: 'vumi' })
  await pick(phone, form, 'ZHANG WEI')
  const orders = requestsTo(phone.page, '/createOrder')
  // Puts the next member into storage while the form still holds a passenger of the first.
  // Confirming must close the form instead of ordering.
  await phone.store(loginRecords(await newMember(), 'vumi'))
  await confirm(form)
  await expect.poll(phone.pages).toEqual([])
  expect(orders).toEqual([])
})

it("closes a member's page alone when a slow host tells twice of the next member", async () => {
  const { phone } = await openOrderPage('memberMore', UNPAID)
  await phone.open('refundList')
  await phone.shows('refundList')
  await phone.settled()
  // Replaces the answer to `isLogin` by a promise that stays open, and hands its resolver to the
  // test. `tell` is set in time, because a promise runs its executor at once.
  const tellMember = await phone.page.evaluateHandle(() => {
    let tell!: (login: object) => void
    const login = new Promise<object>((resolve) => (tell = resolve))
    window.host.answer('memberModule', 'isLogin', () => login)
    return tell
  })
  for (const records of [{}, {}]) await returnWith(phone, records)
  // Answers both waiting returns together. If each of them closed a page, memberMore would go as
  // well.
  await tellMember.evaluate((tell) => tell({ login: true, guid: 'next' }))
  await phone.settled()
  expect(await names(phone)).toEqual(['memberMore'])
})

it('asks again when the app comes back, but not while another page covers it', async () => {
  const { phone } = await openOrderPage('orderDetails', UNPAID)
  await phone.settled()
  // Recording begins after the first load, so that the list holds nothing but later requests.
  const requests = requestsTo(phone.page, '/orderDetail')
  await phone.emit('AppWillEnterForeground')
  await expect.poll(() => requests).toHaveLength(1)
  await phone.open('memberAboutUs')
  await phone.shows('memberAboutUs')
  await phone.emit('AppWillEnterForeground')
  await phone.settled()
  expect(requests).toHaveLength(1)
})

it('opens a passenger once for two taps', async () => {
  const { phone, frame } = await openOrderPage('orderDetails', FAMILY_TRIP)
  await frame
    .getByRole('button', { name: 'LI/NA' })
    .evaluate((row: HTMLElement) => [row, row].forEach((same) => same.click()))
  await phone.shows('passengerDetails')
  expect(await names(phone)).toEqual(['orderDetails', 'passengerDetails'])
})
