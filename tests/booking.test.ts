/*
 * Checks how the booking form behaves around the price: the back key and swipes, its side pages, a
 * second form above it, expiry, layout, lost logins, analytics and failing services. The tests
 * open the form through shared helpers, act on its frame, and then read what the phone recorded:
 * native calls, storage and open pages. Locators are evaluated anew at each use, so one constant
 * can be asked before and after a change. Counts do not wait, however, and so come after a step
 * that lets the screen settle. Tests that need an odd answer from a service replace its route,
 * either through the prepare option or before the tap that sends the request.
 */
import type { Request, Route } from 'playwright-core'
import { expect, it } from 'vitest'
import type { Product } from '../gateway/world/products'
import { openForm, pick, startForm, submit, verified } from './support/booking'
import { swipe } from './support/gestures'
import { button, flawsOf, tapButton } from './support/screen'

const LEAVE = '您尚未完成订单填写，确定要离开？'

it('gives the back key to the price detail and the cashback rules, and else asks before it closes', async () => {
  const { phone, form } = await openForm()
  const question = form.getByText(LEAVE)
  await tapButton(form, '明细')
  await form.getByText('机票税费').waitFor()
  await phone.back()
  // Each sheet must be gone before the next back key, or that press could go to a sheet that is
  // still closing.
  await form.getByText('机票税费').waitFor({ state: 'detached' })
  await form.locator('.savings').getByRole('button', { name: '说明' }).tap()
  await phone.back()
  await form.getByText('返现使用规则').waitFor({ state: 'detached' })
  expect(await question.count()).toBe(0)
  // After both sheets have closed, the last word to the host must still be that its own swipe back
  // is off, because the form has to ask before it closes.
  expect((await phone.calls('nativeModule', 'enableSwipeBack')).at(-1)).toEqual([false])

  await phone.back()
  await question.waitFor()
  // With the question open, the back key takes the question away and leaves the form.
  await phone.back()
  expect(await question.count()).toBe(0)

  // A swipe that begins on the form itself raises the same question as the back key, and agreeing
  // to it closes the page and removes the stored contact.
  await swipe(phone.page, form.getByText('优惠券', { exact: true }), { x: 120 })
  await tapButton(form, '确定')
  await expect.poll(phone.pages).toEqual([])
  await expect.poll(() => phone.stored('flightContact')).toBeNull()
})

it('leaves a swipe to the sheet that it begins in, and the back gesture off when that closes', async () => {
  const { phone, form } = await openForm()
  const explain = (parcel: string) =>
    form.getByRole('article').filter({ hasText: parcel }).getByRole('button', { name: '说明' }).tap()
  await explain('休息室')
  const sheet = form.getByRole('dialog').filter({ hasText: '休息室' })
  await swipe(phone.page, sheet.locator('.close'), { x: 120 })
  // Wait for the next drawing before counting, or a question that is about to appear would be
  // missed.
  await phone.drawn()
  expect(await form.getByText(LEAVE).count()).toBe(0)
  await tapButton(form, '我知道了')

  await explain('酒店券礼包')
  await tapButton(form, '我知道了')
  await form.getByText('礼包详情').waitFor({ state: 'detached' })
  // This looks at the calls of the whole visit, so turning the gesture on for a moment would fail
  // too.
  expect((await phone.calls('nativeModule', 'enableSwipeBack')).flat()).not.toContain(true)
})

it('opens the pages around it, and takes back a passenger and a contact', async () => {
  const { phone, form } = await openForm()
  async function visit(name: string | RegExp, bundle: string) {
    await form.getByRole('button', { name }).first().tap()
    const page = await phone.shows(bundle)
    await phone.settled()
    expect(await flawsOf(page)).toEqual([])
    return page
  }
  // The comma runs the back key to its end first and then returns the wait for the form.
  const goBack = async () => (await phone.back(), phone.shows('flightBooking'))

  await visit('行李/退改签规则', 'flightOtaRuleNew')
  // The rule page must be asked for the product that the form keeps in storage, so the id is read
  // from there and compared with the page's query.
  const { productId } = (await phone.stored('bookingItem')) as { productId: string }
  expect(await phone.query()).toMatchObject({ productId, source: 'verify' })
  await goBack()
  await (await visit('单程', 'flightBookingDetail')).getByText('*航班起降时间为当地时间').waitFor()
  await goBack()
  await visit('预订须知', 'bookingNotice')
  await goBack()

  const list = await visit('更多', 'booking/passengers')
  expect(await phone.query()).toMatchObject({
    frombooking: 'true',
    domestic: 'false',
    supportAdult: 'true',
  })
  await list.getByText('LI/NA').tap()
  await list.getByRole('button', { name: /^确[定认]/ }).tap()
  await form.getByText('护照 E30067890').waitFor()

  await (await visit(/^联系人/, 'booking/contacts')).getByText('7700900123').tap()
  await form.getByRole('button', { name: '/7700900123' }).waitFor()
})

it('keeps its choices when another form was open above it, also at its side pages', async () => {
  // A receipt by e-mail asks for the most.
  const offer = ({ isInApp, isDirect, trouble }: Product) => isInApp && !isDirect && !trouble
  const { phone, form } = await openForm({ offer })
  await pick(phone, form, 'LI NA')
  await form.getByRole('button', { name: /^联系人/ }).tap()
  await (await phone.shows('booking/contacts')).getByText('7700900123').tap()
  await button(form, '报销凭证').tap()
  const voucher = await phone.shows('reimbursementVoucher')
  await voucher.getByRole('checkbox', { name: '机票' }).tap()
  await voucher.getByText('抬头信息').tap()
  await (await phone.shows('memberPassengers')).getByText('张伟').first().tap()
  await tapButton(voucher, '使用联系人邮箱')
  await tapButton(voucher, '确定')
  await form.getByText('凭证范围：机票').waitFor()
  await verified(phone, form)
  // The whole text is kept only after the price is verified, because later it has to match to the
  // letter.
  const shown = await form.locator('main').innerText()
  // A deduction must be on the screen. The upper form refuses the coupon, and without a deduction
  // here a leak of that choice could go unnoticed.
  expect(shown).toMatch(/-¥\d/)

  await phone.open('booking', { above: 1 })
  const upper = await phone.shows('above=1')
  await verified(phone, upper)
  await pick(phone, upper, 'ZHANG WEI')
  await upper.getByText('优惠券', { exact: true }).tap()
  await tapButton(await phone.shows('coupons'), '不使用优惠券')
  await upper.getByText('不使用', { exact: true }).waitFor()
  await phone.back()
  await tapButton(upper, '确定')
  // The first round has no name and checks the form right after the upper one closed. The other
  // three visit a side page and come back before the same check.
  for (const name of [undefined, '更多', /^联系人/, '报销凭证']) {
    if (name) {
      await form.getByRole('button', { name }).first().tap()
      await expect.poll(async () => (await phone.pages()).length).toBe(2)
      await phone.settled()
      await phone.back()
    }
    // The page has to be closed before the form is read, since the texts are compared once and not
    // polled.
    await expect.poll(async () => (await phone.pages()).length).toBe(1)
    await verified(phone, form)
    expect(await form.locator('main').innerText()).toBe(shown)
  }
}, 90_000)

it('hides the price of passengers who can not fly, and says why', async () => {
  const { phone, form } = await openForm()
  await tapButton(form, 'ZHANG XIAOYU')
  await form.getByText('暂不支持儿童单独购票').waitFor()
  expect(await button(form, '明细').count()).toBe(0)
  await pick(phone, form, 'ZHANG WEI')
  await form.getByText('经济舱 , 1成人 , 1儿童').waitFor()
  expect(await form.getByText('暂不支持儿童单独购票').count()).toBe(0)
})

it('ticks off leg and passenger, and expires over whatever is open', async () => {
  const { phone, form } = await openForm({ lang: 'EN', hasClock: true })
  // The handler neither answers nor aborts, so the order stays pending and the waiting screen
  // remains open for the ticks and the expiry.
  await phone.page.route('**/createOrder', () => {})
  await pick(phone, form, 'TAYLOR EMMA')
  await tapButton(form, 'Book')
  expect(await form.getByRole('alertdialog').getByRole('definition').allInnerTexts()).toEqual([
    'TAYLOR/EMMA ROSE',
    'FEMALE',
    'United Kingdom',
    '1985-11-27',
    '512345678',
  ])
  await tapButton(form, 'Done')
  await form.getByText('Please wait while submitting').waitFor()
  await phone.pass(3200)
  await expect.poll(() => form.locator('.line .tick').count()).toBe(4)

  // Fifteen more minutes pass while the order is still pending, so the expiry notice has to come
  // over the waiting screen.
  await phone.pass(900_000)
  await tapButton(form, 'I got it')
  await phone.shows('timelineStepOne')
})

it('stacks price detail, rate note and price bar above the home indicator', async () => {
  const { phone, form } = await openForm({ currency: 'JPY', platform: 'ios', device: 'iPhone X' })
  await tapButton(form, '明细')
  await form.getByText('结算货币（估算价）').waitFor()
  const gaps = () =>
    form.evaluate(() => {
      const boxes = ['[role=dialog]:has(.totals)', '.rate-note', 'footer.bar'].map((part) =>
        document.querySelector(part)!.getBoundingClientRect(),
      )
      // A hair of overlap would round to -0, which is not 0 for the comparison.
      return boxes.map(
        ({ bottom }, index) => Math.round((boxes[index + 1]?.top ?? innerHeight) - bottom) || 0,
      )
    })
  await expect.poll(gaps).toEqual([0, 0, 66])
  await phone.page.touchscreen.tap(180, 150)
  await form.getByText('结算货币').waitFor({ state: 'detached' })
})

it.each(['wise', 'favor'])('leaves once for the flight home when it came from %s', async (fromPage) => {
  const { phone, form } = await startForm({ trouble: 'sold out', query: { fromPage } })
  await phone.answer('mynavigator', 'goToFlightHome', null)
  // Both clicks happen in one go inside the page, leaving no time for an answer in between. Two
  // separate taps from the test would not be that close.
  await button(form, '搜索其他航班').evaluate((exit: HTMLElement) => (exit.click(), exit.click()))
  await phone.settled()
  expect(await phone.calls('mynavigator', 'goToFlightHome')).toEqual([[true]])
})

it.each(['contacts', 'passengers', 'listCoupons', 'createOrder', 'topay'])(
  'leads to the flight home when the login has run out at %s',
  async (call) => {
    const { phone, form } = await startForm({
      app: 'vumi',
      hasClock: true,
      // The refusal must be in place before the form loads, since some of these calls are made
      // while it opens.
      prepare: (page) =>
        page.route(`**/api-*/**/${call}`, (route) => route.fulfill({ status: 401, json: {} })),
    })
    // Only these two calls need a submitted form. The other three already fail without one.
    if (call === 'createOrder' || call === 'topay') {
      await pick(phone, form, 'LI NA')
      await submit(phone, form)
    }
    await phone.shows('flightsIndex')
    expect(await phone.calls('nativeModule', 'openPayment')).toEqual([])
  },
)

it('tells the analytics and the gateway of a booking that the AI helper began', async () => {
  const { phone, form, member } = await openForm({
    hasClock: true,
    query: { fromPage: 'ai1.5' },
    storage: { tempAiPickData: { pickId: 'pick-7' } },
  })
  // Requests are kept from here on, so those made while the form opened are not in the list.
  const requests: Request[] = []
  phone.page.on('request', (request) => requests.push(request))
  await pick(phone, form, 'LI NA')
  await pick(phone, form, 'ZHANG WEI')
  await submit(phone, form)

  // The flattened names are compared as a whole, so an additional event or another order fails as
  // well.
  expect((await phone.calls('eventModule', 'mobEventClick')).flat()).toEqual([
    'booking_page',
    'booking_verify_button',
    'booking_verify_button',
    'insurance_popup',
    'insurance_type',
    'popup_notbuy',
    'passengerconfirm_goon_botton',
    'Book_Btn_Click',
    'submit_btn',
    'booking_permit_botton',
  ])
  expect(await phone.calls('eventModule', 'mobEventMapClick')).toEqual([
    ['passenger_certificate', 'passenger_certificate', 'PP:PP'],
  ])
  expect((await phone.calls('nativeModule', 'onFlightEvent')).flat()).toEqual(['goBooking', 'createOrder'])
  expect(requests.find((request) => request.url().endsWith('/createOrder'))!.headers()).toMatchObject({
    'timeline-version': 'AI 1.5',
    'user-id': member.guid,
  })
  // A request without a body gives no text to search and drops out. Exactly one log may carry the
  // pick id.
  const logs = requests.filter((request) => request.postData()?.includes('pick-7'))
  expect(logs.map((request) => request.url() + request.postData())).toEqual([
    expect.stringContaining('aiPick_clickBook_mainCard'),
  ])
})

/**
 * These calls keep their normal answers, because the price itself comes from them. The pattern is
 * tested against the path alone.
 */
const VITAL = /generateForm|priceVerification/

it.each([
  ['fails', (route: Route) => route.abort()],
  ['has nothing to say', (route: Route) => route.fulfill({ json: { resultCode: 200 } })],
  [
    'talks nonsense',
    (route: Route) =>
      route.fulfill({
        json: {
          resultCode: 200,
          result: [null],
          items: 7,
          parcels: {},
          couponList: 'x',
          data: [3],
          balance: 'x',
        },
      }),
  ],
])('shows its price when every other call %s', async (_, answer) => {
  const { phone, form } = await startForm({
    prepare: (page) =>
      page.route((url) => url.pathname.includes('/api-') && !VITAL.test(url.pathname), answer),
  })
  await verified(phone, form)
  await form.getByText('无优惠券可用').waitFor()
  await button(form, '添加').waitFor()
  await form.getByText('(服务错误)').waitFor()
  expect(await flawsOf(form)).toEqual([])
  // The form must still react after all the bad answers, so the back key is tried last.
  await phone.back()
  await form.getByText(LEAVE).waitFor()
})
