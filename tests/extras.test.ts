/*
 * Drives the booking side pages, and the rows of a test page, in a browser phone, and judges them
 * by what they show, store and report. A side page is opened by openSidePage on top of an empty
 * page. It hands its result over through the phone's storage and then closes, so a test first
 * waits for the empty page to be alone again and then reads the record. The returned open brings
 * the same page up once more on the same phone, where earlier records still lie. Rows are opened
 * as the first page instead and report in the text of an events element.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import {
  asQuery,
  baggageFlights,
  coupons,
  delayInsurance,
  grandfather,
  na,
  parcels,
  travelInsurance,
  wei,
} from './support/extras'
import { flightMaker } from './support/flights'
import { openPhoneAsMember } from './support/members'
import { openPhone, type Phone, type PhoneOptions } from './support/phone'
import { button, fill, flawsOf, hears, tapButton, tapText, toastAfter } from './support/screen'

/** On top of another page, so that it has somewhere to go back to. */
async function openSidePage(page: string, query?: Record<string, unknown>, options: PhoneOptions = {}) {
  // The options are spread last, so a page given in them would replace the empty one, and isClosed
  // would then never hold.
  const phone = await openPhone({ page: 'tests/empty', ...options })
  // Handed to the tests because a closed page takes its frame with it: each further visit needs
  // the frame that this returns, while the query stays that of the first visit.
  async function open() {
    await phone.open(page, query)
    return phone.shows('views/booking/')
  }
  return { phone, frame: await open(), open }
}

/**
 * No page lies beneath this one, so isClosed does not fit tests that start here.
 */
async function openRows(rows: Record<string, unknown>, options: PhoneOptions = {}) {
  const { phone } = await openPhoneAsMember({ page: 'tests/extras', query: asQuery(rows), ...options })
  return { phone, frame: await phone.shows('tests/extras') }
}

/**
 * Closing takes a moment after the tap, so the page stack is polled until only the empty page is
 * left.
 */
const isClosed = (phone: Phone) => expect.poll(() => phone.pages()).toEqual(['tests/empty'])
/**
 * Reads the raw text, which keeps two cases apart: null for a key that was never written, and the
 * four letters "null" for a stored JSON null.
 */
const storedText = (phone: Phone, key: string) => phone.page.evaluate((key) => localStorage.getItem(key), key)

describe('the insurances', () => {
  const storage = { searchCondition: { tripType: 'OW', depDate: '2030-01-01' } }
  const card = (frame: Frame, name: string) => frame.getByRole('region', { name })

  it('are stored with delay, payout and the insured, and not at all after the back key', async () => {
    const query = asQuery({ passengers: [wei, na], insurances: [delayInsurance, travelInsurance] })
    const { phone, frame: first, open } = await openSidePage('insurancesSelection', query, { storage })
    // This choice is made only to be dropped. Were it saved on the way, the record would exist
    // after the back key, and ZHANG/WEI would turn up among the insured below.
    await card(first, '航班延误险').getByText('ZHANG/WEI').tap()
    await phone.back()
    await isClosed(phone)
    expect(await phone.stored('insurance')).toBeNull()

    const frame = await open()
    // The frame is a new one, and only ZHANG/NA is tapped in it, so the single name in the stored
    // record proves that the first visit left nothing behind.
    await card(frame, '航班延误险').getByText('ZHANG/NA').tap()
    await tapButton(frame, '60分钟')
    // The price for the flight has to follow the delay that was just chosen before the next tags
    // are tapped.
    await frame.getByText('航段CA975 ¥12/人').waitFor()
    // The tags are tapped one after the other, and only the last state counts: the record holds
    // one product, index 5 with code S5 and a total of 58.
    for (const tag of ['1000元', '500元', '30分钟']) await tapButton(frame, tag)
    await tapText(frame, '4-6天')
    await tapButton(frame, '确定')
    await isClosed(phone)
    // Both insurances are stored, also the travel insurance, which has a chosen tile but nobody
    // insured. toMatchObject ignores further fields, yet the lists must agree in length, so an
    // extra passenger would fail.
    expect(await phone.stored('insurance')).toMatchObject([
      { passenger: [na], insuranceSubCode: 'S5', selectedBookingSubProductIndex: 5, totalPrice: 58 },
      { passenger: [], insuranceSubCode: 'S1', totalPrice: 41 },
    ])
  })

  it('let an ineligible passenger off, but not on again', async () => {
    // The passenger is insured from the start although he does not qualify, since the page itself
    // would not let him be added.
    const insurances = [{ ...delayInsurance, passenger: [grandfather] }]
    const query = asQuery({ passengers: [grandfather], insurances })
    const { phone, frame } = await openSidePage('insurancesSelection', query, { storage })
    await tapText(frame, '不符合投保要求')
    // The locator waits for an unchecked box, so this second tap cannot come before the first has
    // taken him off. It must have no effect: the stored list of passengers is still empty.
    await frame.getByRole('checkbox', { checked: false }).tap()
    await tapButton(frame, '确定')
    await expect.poll(() => phone.stored('insurance')).toMatchObject([{ passenger: [] }])
  })

  it('bring a late tile that was chosen into view', async () => {
    // Exactly one tile is selected, the seventh, which lies far enough along the row to start out
    // of view.
    const bookingSubProducts = travelInsurance.bookingSubProducts.map((one, index) => ({
      ...one,
      selected: index === 6,
    }))
    const query = asQuery({
      passengers: [wei],
      insurances: [{ ...travelInsurance, bookingSubProducts, passenger: [wei] }],
    })
    const { frame } = await openSidePage('insurancesSelection', query, { storage })
    const tile = frame.getByRole('button', { pressed: true })
    // Nothing in the test scrolls, so the page has to bring the tile in by itself. The edge is
    // polled because such a movement can take time.
    await expect.poll(() => tile.evaluate((tile) => tile.getBoundingClientRect().right)).toBeLessThan(750)
  })
})

it('a coupon is chosen or declined, and an unusable one only tells why', async () => {
  const storage = { flightscouponlist: coupons }
  const { phone, frame, open } = await openSidePage(
    'availablecoupons',
    { couponAssignmentId: 'A-1' },
    { storage },
  )
  // One coupon is already pressed when the page opens, so the later steps change a choice and do
  // not make the first one.
  expect(await frame.getByRole('button', { pressed: true }).innerText()).toContain('机票立减券')
  // A usable coupon closes the page at a tap, as the next visit shows. Here the page must stay
  // open, or the button for the reason could not be tapped.
  await tapText(frame, '酒店立减券')
  await tapButton(frame, '不可用原因')
  await frame.getByText('2.金额不足').waitFor()
  await phone.back()
  await isClosed(phone)
  expect(await storedText(phone, 'selectedCoupon')).toBeNull()

  // Choosing needs no confirmation: the tap alone stores the whole coupon and closes the page.
  await tapText(await open(), '会员折扣券')
  await isClosed(phone)
  expect(await phone.stored('selectedCoupon')).toEqual(coupons.couponList[1])

  await tapButton(await open(), '不使用优惠券')
  await isClosed(phone)
  // Declining is a choice of its own and is written down as "null", unlike leaving by the back
  // key, which writes nothing.
  expect(await storedText(phone, 'selectedCoupon')).toBe('null')
})

describe('the cashback row', () => {
  // Without the insurances the price is 31.5 - 30 = 1.5, so a coupon of 50 covers more than all of
  // it, while without a coupon a little remains.
  const cashback = { canUseCashback: true, cashbackBalance: 80, currentPrice: 31.5, insurancesFare: 30 }

  it('refuses cashback where a coupon has left nothing to deduct', async () => {
    const { frame } = await openRows({ cashback: { ...cashback, coupon: { discountValue: 50 } } })
    await frame.getByRole('switch').tap()
    await hears(frame, '订单已享受最高优惠')
    // An empty text means that the row reported no change at all, not even one that it took back.
    expect(await frame.locator('.events').textContent()).toBe('')
  })

  it('reports its switch, and leads to the hotel gift', async () => {
    const flightToHotelCoupon = {
      resultCode: 200,
      activityId: 'FLY-AND-STAY',
      packageIds: ['STAY-60', 'STAY-200'],
    }
    const { phone, frame } = await openRows({ cashback: { ...cashback, flightToHotelCoupon } })
    await frame.getByRole('switch').tap()
    // Looking for the checked switch makes the second tap wait until the first has shown its
    // effect. Otherwise both could fall on the same state.
    await frame.getByRole('switch', { checked: true }).tap()
    expect(await frame.locator('.events').textContent()).toBe('setDefault true, setDefault false')
    await tapText(frame, '酒店券')
    const gift = await phone.shows('flightToHotelCoupon')
    await gift.getByText('礼包2').waitFor()
    await tapButton(gift, '关闭')
    // Closing the gift must uncover the rows again and not leave them as well.
    await phone.shows('tests/extras')
  })
})

it('the hotel gift says that it did not load, and tries again', async () => {
  const DETAIL = '**/couponPacketDetail'
  const query = asQuery({ activityId: 'FLY-AND-STAY', packageIds: ['STAY-60'] })
  const { phone, frame } = await openSidePage('flightToHotelCoupon', query, {
    // The answer arrives, but is empty, so this covers a reply without content and not a broken
    // connection.
    prepare: (page) => page.route(DETAIL, (route) => route.fulfill({ json: {} })),
  })
  await button(frame, '重试').waitFor()
  // The route has to go before the second try, which would otherwise get the same empty answer.
  await phone.page.unroute(DETAIL)
  await tapButton(frame, '重试')
  await frame.getByText('支付即送').waitFor()
})

describe('the gift packages', () => {
  const lounge = (frame: Frame) => frame.getByRole('checkbox').first()

  it('tell about a lounge at its first choice, and give it up with the last passenger', async () => {
    const { frame } = await openRows({ parcels, passengersNum: 3 })
    // The first choice opens the guide, which covers the rows until it is dismissed. The two taps
    // after it take the lounge off and put it on again, and that second choice must open no
    // dialog.
    await lounge(frame).tap()
    await frame.getByText('使用指南').waitFor()
    await tapButton(frame, '我知道了')
    await lounge(frame).tap()
    await lounge(frame).tap()
    // The total is for all three passengers, 3 × 80 = 240. The \D* lets a currency sign or a space
    // stand before the number.
    expect(await lounge(frame).innerText()).toMatch(/3位，共\D*240/)
    expect(await frame.getByRole('dialog').count()).toBe(0)

    // A second package is ticked so that the loss of the passengers can be seen to affect the
    // lounge alone: the one priced 9.9 stays checked.
    await frame.getByRole('checkbox').last().tap()
    await tapButton(frame, 'nobody')
    expect(await toastAfter(lounge(frame))).toBe('请先选择乘机人')
    expect(await frame.getByRole('checkbox', { checked: true }).allInnerTexts()).toEqual([
      expect.stringContaining('9.9'),
    ])
  })

  it('ask for a text until it has come once', async () => {
    // The double backslash puts a backslash and an n into the answer, not a line break. The page
    // has to turn the two characters into one, as the expected texts show.
    const answers = [{ resultCode: 500 }, { resultCode: 200, detail: '三张券\\n90天有效' }]
    let requests = 0
    const { phone, frame } = await openRows(
      { parcels },
      {
        prepare: (page) =>
          page.route('**/parcelDetail', (route) => route.fulfill({ json: answers[requests++] })),
      },
    )
    // The dialog is opened three times: the failure is shown but not kept, the second try brings
    // the text, and the third shows it without asking. That makes two requests.
    for (const text of ['服务错误', '三张券\n90天有效', '三张券\n90天有效']) {
      await button(frame, '说明').last().tap()
      await phone.settled()
      await expect.poll(() => frame.getByRole('dialog').locator('.content').innerText()).toBe(text)
      await tapButton(frame, '我知道了')
      // The second and third texts are equal, so a dialog still on its way out could pass for the
      // next one.
      await frame.getByRole('dialog').waitFor({ state: 'detached' })
    }
    expect(requests).toBe(2)
  })
})

it('an electronic invoice is checked, kept through a doubt, and stored with what it came with', async () => {
  const invoiceInfo = {
    invoiceTitle: 'ENTERPRISE',
    taxpayer: '',
    taxId: '',
    phone: '138',
    email: 'wei@example.com',
  }
  const { phone, frame, open } = await openSidePage('bookingInvoice', asQuery({ invoiceInfo }))
  const title = frame.getByLabel('发票抬头', { exact: true })
  // Typed key by key with a correction in between, the field ends as " Clouds Travel Ltd ". The
  // stored name has lost the spaces at both ends, but kept those between the words.
  await title.pressSequentially(' Clouds Travel B')
  await title.press('Backspace')
  await title.pressSequentially('Ltd ')
  await tapButton(frame, '保存')
  await hears(frame, '请填写税号')
  await fill(frame, '税号', '9111')
  // The number is too short and its field is now hidden, yet it still counts when the page is
  // saved.
  await frame.getByRole('radio', { name: '个人' }).tap()
  await frame.getByLabel('税号').waitFor({ state: 'detached' })
  // The number that stops the save comes back into view.
  await tapButton(frame, '保存')
  // The lower-case letters are deliberate: the record must hold them as capitals.
  await fill(frame, '税号', '91110105ma00001')
  // With unsaved changes the back key asks first. Continuing must keep every entry, because the
  // save that follows stores them without anything being filled in again.
  await phone.back()
  await tapButton(frame, '继续编辑')
  await tapButton(frame, '保存')
  await isClosed(phone)
  expect(await phone.stored('invoiceInfo')).toEqual({
    ...invoiceInfo,
    invoiceTitle: 'INDIVIDUAL',
    taxpayer: 'Clouds Travel Ltd',
    taxId: '91110105MA00001',
  })

  const again = await open()
  await tapButton(again, '不需要发票')
  await tapButton(again, '保存')
  // Going without an invoice stores the word "clear" over the old record and does not remove it.
  await expect.poll(() => phone.stored('invoiceInfo')).toBe('clear')
})

it('the baggage page stores one choice for each flight', async () => {
  const query = asQuery({ passenger: { ...wei, baggageOptions: baggageFlights }, baggages: baggageFlights })
  const { phone, frame } = await openSidePage('baggage', query)
  // The same weight is offered for both flights, and last() picks the one of the second.
  await frame.getByText('2件，共重40kg').last().tap()
  await tapButton(frame, '保存')
  // Builds the three options of a flight with just one selected. Expected are place 0 for the
  // untouched first flight and place 2 for the second, so a tap on one must not move the other.
  const chosen = (place: number) => ({
    baggageOptions: [0, 1, 2].map((index) => ({ selected: index === place })),
  })
  await expect
    .poll(() => phone.stored('passengerBaggages'))
    .toMatchObject({ baggageOptions: [chosen(0), chosen(2)] })
})

it('the flight detail shows both legs, the remarks and the note on local times', async () => {
  const { flight, segment, moment } = flightMaker('ZH')
  const step = (no: string, from: 'PEK' | 'SIN', to: 'PEK' | 'SIN') => ({
    selectedItem: flight(no, [segment(no, from, to, moment('08:00'), moment('14:00'))]),
  })
  const bookDetailQueryData = {
    stepList: [step('CA975', 'PEK', 'SIN'), step('CA976', 'SIN', 'PEK')],
    comments: [{ id: '1', title: '签证', description: '请确认签证要求。' }],
    isBelongChina: false,
  }
  // The page gets its flights from storage, which is why its query is empty.
  const storage = { bookDetailQueryData, searchCondition: { tripType: 'RT' } }
  const { frame } = await openSidePage('flightBookingDetail', {}, { storage })
  for (const text of ['*航班起降时间为当地时间', 'CA975', 'CA976', '[签证]'])
    await frame.getByText(text).waitFor()
  expect(await flawsOf(frame)).toEqual([])
})

it('the introduction of an insurance leads to its legal notice', async () => {
  const { phone, frame } = await openSidePage('insurancesIntroduce', { type: 'yanwuxian' })
  await tapText(frame, '延误险详细规则')
  // Each inner list holds the arguments of one call, so this also proves that the notice was
  // opened exactly once.
  expect(await phone.calls('nativeModule', 'openWebView')).toEqual([
    [expect.stringContaining('LegalNotices_YW002'), '安翎保险航班延误险', false],
  ])
})
