/*
 * Tests the receipt pages, once for a booking still being made and once for an order already
 * placed. Titles and addresses are not typed in: they are picked elsewhere, left in storage under
 * two temporary keys and announced by the notifyPop event. For a booking, the confirmed choice is
 * stored and shown in the row that opened the page. For an order it is sent to reopenInvoice, and
 * the page closes only when the gateway accepts. In both cases the temporary picks must be gone
 * afterwards.
 */
import type { Page } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { requestsTo } from './support/booking'
import { asQuery, receiptOffer } from './support/extras'
import { newMember, openPhoneAsMember, type OwnMember } from './support/members'
import type { Phone } from './support/phone'
import { button, fill, hears, tapButton, tick, toastAfter } from './support/screen'
import { failOnce } from './support/travellers'

const FLIGHTS = 'reimbursementVoucher'
const HOTELS = 'reimbursementVoucherForHotel'

async function savedRecords(member: OwnMember) {
  const list = async (name: string) =>
    (
      await member.ask<{ result: { guid: string }[] }>(
        `/api-member-service-auth-v2/api/v1/member/${member.guid}/${name}`,
      )
    ).result
  const [titles, addresses] = [await list('invoices'), await list('addresses')]
  // The second title is the company's, which the expected tax number and ENTERPRISE below rely on.
  return { tempSelectedInvoice: titles[1]!, tempSelectedAddress: addresses[0]! }
}

/** As the member's lists hand their picks over. */
async function pick(phone: Phone, picks: Record<string, unknown>) {
  // The records must be stored before the event, since it is the event that makes the open page
  // look for them.
  await phone.store(picks)
  await phone.emit('notifyPop')
  await phone.settled()
}

/**
 * One page always lies beneath the receipts, so a count of one means that they have closed.
 */
const isClosed = (phone: Phone) => expect.poll(async () => (await phone.pages()).length).toBe(1)
const picksLeft = async (phone: Phone) =>
  [await phone.stored('tempSelectedInvoice'), await phone.stored('tempSelectedAddress')].filter(Boolean)

describe('the receipts of a booking', () => {
  async function openRow() {
    const receipt = {
      priceVerification: receiptOffer('EmailAndExpress'),
      selectedInsuranceCodes: ['ACCIDENT'],
      prefillContact: { lastName: '张 + 100%', email: 'wei@example.com' },
    }
    const { phone, member } = await openPhoneAsMember({ page: 'tests/extras', query: asQuery({ receipt }) })
    const row = await phone.shows('tests/extras')
    async function openVoucher() {
      await button(row, '报销凭证').tap()
      return phone.shows(FLIGHTS)
    }
    return { phone, row, openVoucher, picks: await savedRecords(member) }
  }

  it('are asked for, shown in the row, and given up again', async () => {
    const { phone, row, openVoucher, picks } = await openRow()
    let voucher = await openVoucher()
    await tick(voucher, '机票')
    await tick(voucher, '保险: 意外险发票')
    expect(await toastAfter(button(voucher, '确定'))).toBe('请选择抬头信息')

    await pick(phone, picks)
    await tapButton(voucher, '使用联系人邮箱')
    await voucher.getByText('普通快递: ￥30').waitFor()
    await tapButton(voucher, '确定')
    await row.getByText('张伟/13800138000/wei@example.com').waitFor()
    await row.getByText('凭证范围：机票, 保险').waitFor()
    // The postage agrees with the 30 yuan shown for normal express delivery on the page before.
    expect(await phone.stored('reimbursementVoucherInfo')).toMatchObject({
      invoiceChosen: ['FLIGHTS', 'INSURANCE'],
      taxId: '91110105MA0000001X',
      county: '朝阳区',
      payType: 'CASH',
      postFee: 30,
    })

    voucher = await openVoucher()
    // The page opens with the earlier choice, so these taps untick both boxes. Confirming with
    // nothing ticked is allowed and means giving the receipts up.
    await tick(voucher, '机票')
    await tick(voucher, '保险')
    await tapButton(voucher, '确定')
    await row.getByText('您未选择报销凭证').waitFor()
    expect(await picksLeft(phone)).toEqual([])
  })

  it('ask before a change is lost, but not for picks that they began with', async () => {
    const { phone, openVoucher, picks } = await openRow()
    await phone.store(picks)
    let voucher = await openVoucher()
    await tick(voucher, '机票')
    await voucher.getByText('云途样品科技有限公司').waitFor()
    await voucher.getByText('13800138000').waitFor()
    // The second tap undoes the first. The page is then as it began, picks included, and the back
    // key must close it without a question.
    await tick(voucher, '机票')
    await phone.back()
    await isClosed(phone)

    voucher = await openVoucher()
    await tick(voucher, '机票')
    await phone.back()
    // The question is raised by the back key and by the page's own button alike. Declining keeps
    // the page open, and only the second answer leaves it.
    await tapButton(voucher, '我点错了')
    await tapButton(voucher, '返回')
    await tapButton(voucher, '确定退出')
    await isClosed(phone)
    // The null is the booking's record, which was never stored. Any pick left over would follow it
    // and fail the comparison.
    expect([await phone.stored('reimbursementVoucherInfo'), ...(await picksLeft(phone))]).toEqual([null])
  })
})

describe('the receipts of an order', () => {
  async function openOrder(page: string, order: object, prepare?: (page: Page) => Promise<unknown>) {
    const member = await newMember()
    const picks = await savedRecords(member)
    // Starts on an empty page, so that the prepared answers and both recorders are in place before
    // the receipts send their first request.
    const { phone } = await openPhoneAsMember({ page: 'tests/empty', storage: picks, prepare }, member)
    const [asked, sent] = [requestsTo(phone.page, 'queryInvoice'), requestsTo(phone.page, 'reopenInvoice')]
    await phone.open(page, asQuery({ nativeQueryData: { fromPage: 'nativeOrderDetail', ...order } }))
    return { phone, frame: await phone.shows(page), picks, asked, sent }
  }

  it('stay open with their entries until the gateway accepts, and are sent once for two taps', async () => {
    const order = { orderId: '7', insuranceCodes: ['ACCIDENT'], channel: 'app' }
    const { phone, frame, picks, asked, sent } = await openOrder(FLIGHTS, order, (page) =>
      page.route('**/queryInvoice', (route) =>
        route.fulfill({ json: { resultCode: 200, ...receiptOffer('Email') } }),
      ),
    )
    await tick(frame, '保险: 意外险发票')
    // The comparison is exact: the order's number and channel go to the gateway with the language,
    // while the insurance codes stay on the page.
    expect(asked).toEqual([{ orderId: '7', channel: 'app', lang: expect.stringMatching(/^zh$/i) }])
    // A title and an address lay in storage before the page opened. Being told to choose a title
    // shows that an order does not take over such old picks.
    expect(await toastAfter(button(frame, '确定'))).toBe('请选择抬头信息')
    await pick(phone, picks)
    // The offer is for e-mail alone, so no postage may be mentioned.
    expect(await frame.getByText('邮寄费用').count()).toBe(0)

    const refusals = [
      [{ json: { resultCode: 500, promptMessage: '已超过申请期限' } }, '已超过申请期限'],
      [{ status: 401, json: { status: 401 } }, '操作失败'],
    ] as const
    for (const [answer, text] of refusals) {
      // Playwright asks the newest matching route first, so each round overrides the answer of the
      // one before. A message from the gateway is shown as it is, and the 401 without one gets the
      // general text.
      await phone.page.route('**/reopenInvoice', (route) => route.fulfill(answer))
      await tapButton(frame, '确定')
      await hears(frame, text)
    }

    // The answer is held back until accept is called. Both taps therefore fall while the first
    // request is still open, which is when a second one could slip out.
    let accept = () => {}
    const accepted = new Promise<void>((resolve) => (accept = resolve))
    await phone.page.route('**/reopenInvoice', (route) =>
      accepted.then(() => route.fulfill({ json: { resultCode: 200 } })),
    )
    // The array is emptied in place because the recorder goes on adding to this same one. The
    // refused attempts above would otherwise count as well.
    sent.length = 0
    await button(frame, '确定').dblclick()
    accept()
    await isClosed(phone)
    expect(sent).toMatchObject([
      {
        orderId: '7',
        operator: '',
        invoiceChosen: ['INSURANCE'],
        buyer: { invoiceTitle: 'ENTERPRISE', phone: '010-00000000' },
        deliveryMessage: { name: '张伟', phone: '13800138000' },
      },
    ])
    await expect.poll(() => picksLeft(phone)).toEqual([])
  })

  it.each([
    [{}, '服务错误'],
    [{ resultCode: 200, insuranceInvoiceMsgs: [null, { type: 'DELAY', name: '发票' }] }, '保险: 发票'],
  ])('can be left after the answer %j', async (json, text) => {
    const { phone, frame } = await openOrder(FLIGHTS, { orderId: '7', insuranceCodes: ['DELAY'] }, (page) =>
      page.route('**/queryInvoice', (route) => route.fulfill({ json })),
    )
    await frame.getByText(text).waitFor()
    await phone.back()
    await isClosed(phone)
  })

  it('of a hotel start without an old title and go by e-mail', async () => {
    const { phone, frame, picks, sent } = await openOrder(HOTELS, { orderId: 'H1', operator: 'app' })
    await tick(frame, '酒店')
    // The entries are checked in order: a missing title is reported before the incomplete address,
    // which comes up only after a title is there.
    await fill(frame, '接收邮箱', 'wei @example')
    expect(await toastAfter(button(frame, '确定'))).toBe('请选择抬头信息')
    // The title's details are fetched when the pick is announced. This one request fails, and
    // announcing the pick again must load them.
    await failOnce(phone, 'GET', /\/invoice\//)
    await phone.store(picks)
    await phone.emit('notifyPop')
    await hears(frame, '服务错误')
    await pick(phone, picks)
    expect(await toastAfter(button(frame, '确定'))).toBe('请填写正确的邮箱地址')
    await fill(frame, '接收邮箱', 'wei @example.com')
    await tapButton(frame, '确定')
    await isClosed(phone)
    const email = 'wei@example.com'
    expect(sent).toMatchObject([
      { operator: 'app', invoiceChosen: ['HOTEL'], buyer: { email }, deliveryMessage: { email, name: '' } },
    ])
  })

  it.each([FLIGHTS, HOTELS])('on %s can be left while the gateway is silent', async (page) => {
    const { phone } = await openOrder(page, { orderId: '7' }, (page) =>
      page.route('**/queryInvoice', () => {}),
    )
    await phone.back()
    await isClosed(phone)
  })
})

it('a title picked in the web build returns to the order that asked for it', async () => {
  const query = asQuery({ nativeQueryData: { fromPage: 'nativeOrderDetail', orderId: 'H1' } })
  const { phone } = await openPhoneAsMember({ platform: 'web', page: HOTELS, query })
  const voucher = await phone.shows(HOTELS)
  await tick(voucher, '酒店')
  // In the web build the titles are listed on a page of the phone itself, so the choice is made by
  // a tap and not put into storage by the test.
  await tapButton(voucher, '抬头信息')
  await (await phone.shows('memberPassengers')).getByText('云途样品科技有限公司').tap()
  await voucher.getByText('91110105MA0000001X').waitFor()
})
