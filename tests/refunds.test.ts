/*
 * Takes refunds through their life, from choosing passengers and a reason over pictures and fees
 * to cancelling or the money's return. The pages talk to the gateway through the host's proxy or
 * without it, so a test can change an answer on the network, set the host's own answer or withhold
 * a host method. The calls recorded by the host then show what was sent and how often. Orders are
 * made afresh for most cases by the order helpers, and the small helpers here cover the steps that
 * recur in the form.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { openPhoneAsMember } from './support/members'
import { FAMILY_TRIP, openOrderPage, PAID_ABROAD, WITH_REFUNDS } from './support/orders'
import { openPhone, type Phone } from './support/phone'
import { button, fill, flawsOf, hears, sees, tapButton, tapText } from './support/screen'

const REQUESTS = [
  'QuerySubOrder',
  'SubmitTicket',
  'QueryTicketDetail',
  'QueryTicketList',
  'ConfirmFee',
  'CancelTicket',
]

/**
 * Answers one request only. A later one goes on to the gateway again, so a refusal can be followed
 * by a real success.
 */
const answerNext = (phone: Phone, name: string, json: object) =>
  phone.page.route(`**/refund/${name}`, (route) => route.fulfill({ json }), { times: 1 })

/**
 * Takes these methods from the host, so the pages have to reach the gateway on their own.
 */
async function withholdProxy(phone: Phone) {
  for (const request of REQUESTS) await phone.withhold('apiModule', `scriptRefund${request}`)
}

/**
 * The form must stand at the choice of passengers with a valid choice made, because the first tap
 * leaves that step.
 */
async function chooseReason(frame: Frame, name: string) {
  await tapButton(frame, '下一步')
  await frame.getByRole('button', { name: /^退票原因/ }).tap()
  await frame.getByRole('radio', { name }).tap()
}

/**
 * The first tap is in the page and the second on the host's sheet. After a failed upload the
 * button has another name, which is why it can be given.
 */
async function pickPhoto(phone: Phone, frame: Frame, name = '上传附件') {
  await tapButton(frame, name)
  await phone.page.getByText('选择照片').tap()
}

it.each([
  ['through the host', true],
  ['without its proxy', false],
])('a sick refund goes out %s after a failed upload, and its fee is confirmed', async (_, hasProxy) => {
  const { phone, comboOrderId } = await openOrderPage('refundList', PAID_ABROAD)
  if (!hasProxy) await withholdProxy(phone)
  await phone.open('refundTickets', { orderNo: comboOrderId })
  const form = await phone.shows('refundTickets')
  await chooseReason(form, '病退')
  await tapButton(form, '病退申请提示')
  await tapButton(form, '关闭')

  await phone.page.route('**/refund/uploadImage', (route) => route.abort(), { times: 1 })
  await pickPhoto(phone, form)
  await hears(form, '上传失败，请检查您的网络设置')
  await tapButton(form, '提交申请')
  // The failed picture must not count as an attachment, so the form still refuses to go out.
  await hears(form, '请先上传附件')

  // The promise runs its function at once, so finishUpload holds the real resolve before the route
  // can need it.
  let finishUpload = () => {}
  const upload = new Promise<void>((resolve) => (finishUpload = resolve))
  await phone.page.route('**/refund/uploadImage', (route) => upload.then(() => route.continue()))
  await pickPhoto(phone, form, '重试')
  // All bytes are sent but the answer is held back, so 100% does not yet mean done. The form has
  // to refuse until finishUpload lets the answer come.
  await sees(form, '100%')
  await tapButton(form, '提交申请')
  await hears(form, '请等待附件上传完成')
  finishUpload()
  await sees(form, '最多上传三张')
  await tapButton(form, '提交申请')

  const details = await phone.shows('refundDetails')
  // The countdown starts at 24 hours or just below, such as 23:59:58, depending on how soon it is
  // read.
  expect(await details.getByRole('timer').innerText()).toMatch(/^2[34]:\d\d:\d\d$/)
  await tapButton(details, '确认费用')
  await tapButton(details, '确认')
  await sees(details, '已确认退票费用')
  await tapButton(details, '上传附件')
  expect(await phone.calls('nativeModule', 'imageViewer')).toEqual([[[expect.stringMatching(/^http/)]]])
  expect(await flawsOf(details)).toEqual([])
  // With the proxy, handing in and confirming the fee are each reported to the host. Without it no
  // report is made.
  expect(await phone.calls('nativeModule', 'onOrderStatusChange')).toHaveLength(hasProxy ? 2 : 0)

  await phone.back()
  await phone.back()
  await sees(await phone.shows('refundList'), '退票号：')
  await phone.open('orderDetails', { comboOrderId })
  await sees(await phone.shows('orderDetails'), '退款中')
})

it('goes from the start screen to the refunded ticket by taps alone', async () => {
  const { phone, member } = await openPhoneAsMember()
  const choose = async (name: string) => {
    await phone.page.getByRole('button', { name: '更多页面' }).tap()
    await phone.page.getByRole('button', { name }).tap()
  }
  const { result } = await member.ask<{ result: { comboOrderId: string }[] }>(
    '/api-meta-booker-auth/order/orderList',
    { filter: 'NOT_SERVICED_YET' },
  )
  const orderNo = result[0]!.comboOrderId
  await choose('Refund the latest booking')
  // The order number in the address shows that the host picked the same booking that the gateway
  // lists first.
  const form = await phone.shows(`refundTickets?orderNo=${orderNo}`)
  await chooseReason(form, '自愿退票')
  await tapButton(form, '提交申请')
  await sees(await phone.shows('refundDetails'), '确认费用')
  await phone.back()

  await choose('Follow the latest refund')
  const details = await phone.shows('refundDetails')
  await tapButton(details, '确认费用')
  await tapButton(details, '确认')
  await sees(details, '已确认退票费用')
  await phone.back()

  // The supplier takes its time, which no clock of the phone can shorten.
  const status = async () => {
    const { refundTicketList } = await member.ask<{ refundTicketList: { workingStatusCode: string }[] }>(
      '/api-flight-order-refund/refund/queryTicketList',
      { orderNo },
    )
    return refundTicketList[0]!.workingStatusCode
  }
  // Asks the gateway directly, and for up to a minute, which is why the whole test is given two
  // minutes. The page is opened only when the refund has ended.
  await expect.poll(status, { timeout: 60_000, interval: 500 }).toBe('REFUNDED')
  await choose('Follow the latest refund')
  await sees(await phone.shows('refundDetails'), '退款金额已退回您的支付账户')
}, 120_000)

it('keeps what was entered over steps and refusals, and shows the gateway’s message as it is', async () => {
  const { phone, frame, member, comboOrderId } = await openOrderPage('refundTickets', FAMILY_TRIP)
  // A host without this method must not keep the application from being handed in.
  await phone.withhold('nativeModule', 'onOrderStatusChange')
  await tapText(frame, '子订单2')
  for (const name of ['LI/NA', 'ZHANG/WEI']) await frame.getByRole('checkbox', { name }).tap()
  await tapButton(frame, '下一步')
  // With both adults chosen the child cannot stay behind, so the step is refused until the child
  // is ticked too.
  await hears(frame, '则儿童也需申请退票')
  await frame.getByRole('checkbox', { name: '儿童' }).tap()
  // Leaves the suborder and enters it again. No box is ticked a second time, so the three
  // passengers in the request below prove that the choice was kept.
  await phone.back()
  await tapText(frame, '子订单2')

  await chooseReason(frame, '航班延误或取消')
  await fill(frame, '详细说明', '延误 ©')
  await sees(frame, '请勿输入emoji表情')
  // The character 𠮷 is no emoji but takes two UTF-16 units, so the text must be accepted. Without
  // the two blanks in front it is four units long, which together with the 296 left makes 300.
  await fill(frame, '详细说明', '  延误𠮷')
  await sees(frame, '还可以输入296字')
  await answerNext(phone, 'submitTicket', { resultCode: 510, promptMessage: '请稍后再试' })
  await tapButton(frame, '提交申请')
  await hears(frame, '请稍后再试')

  // Each of these signs would change if the text were decoded once too often on its way to the
  // next page: %41 would turn into A, and a plus could turn into a blank.
  const promptMessage = '100% + a&b=%41'
  await answerNext(phone, 'submitTicket', {
    resultCode: 200,
    channel: 'NORMAL',
    refundTicketNo: 'T1',
    promptMessage,
  })
  await tapButton(frame, '提交申请')
  const submitted = await phone.shows('refundTicketsSuccess')
  await sees(submitted, promptMessage)
  const [[refused], [accepted]] = (await phone.calls('apiModule', 'scriptRefundSubmitTicket')) as [
    [string],
    [string],
  ]
  // The two requests are compared as strings, so the refusal may not have changed a single entry
  // of the form.
  expect(accepted).toBe(refused)
  expect(JSON.parse(accepted)).toMatchObject({
    subOrderId: `${comboOrderId}-2`,
    passengerVoList: [1, 2, 3].map((place) => `${comboOrderId}-P${place}`),
    refundReasonDes: '延误𠮷',
    userId: member.guid,
  })

  await tapButton(submitted, '查看退票详情')
  // The form and the page of success have both gone, so going back from the details cannot lead
  // into a finished application.
  await expect.poll(phone.pages).toEqual(['views/member/refund/refundDetails?refundTicketNo=T1'])
})

it('hands the application in with a valid token when the stored one has ended since the form opened', async () => {
  const { phone, frame } = await openOrderPage('refundTickets', PAID_ABROAD, {
    app: 'vumi',
    storage: { token: 'ended' },
  })
  await chooseReason(frame, '自愿退票')
  // Sets the end of the token to the present moment, after the form has opened. By the time of the
  // tap it has passed, and the page has to get a valid token first.
  await phone.store({ expires_in: Date.now() })
  await tapButton(frame, '提交申请')
  await sees(await phone.shows('refundDetails'), '确认费用')
})

it('asks the host anew who hands the application in', async () => {
  const { phone, frame, member } = await openOrderPage('refundTickets', PAID_ABROAD)
  await chooseReason(frame, '自愿退票')
  const { guid, session } = member
  // This answer is set while the form is already open, so the application can carry it only if the
  // login is asked for at the moment of handing in.
  await phone.answer('memberModule', 'isLogin', { login: true, guid, token: session.token })
  await tapButton(frame, '提交申请')
  await sees(await phone.shows('refundDetails'), '确认费用')
  const [[application]] = (await phone.calls('apiModule', 'scriptRefundSubmitTicket')) as [[string]]
  expect(JSON.parse(application)).toMatchObject({ userId: guid, token: session.token })
})

it('deletes a picture on request, and the others once when the member leaves', async () => {
  const { phone, frame } = await openOrderPage('refundTickets', PAID_ABROAD)
  await chooseReason(frame, '病退')
  for (const place of [0, 1, 2]) {
    await pickPhoto(phone, frame)
    // One delete button stands for each finished picture, so the button at place 0 marks the first
    // upload as done before the next one starts.
    await button(frame, '删除').nth(place).waitFor()
  }
  await sees(frame, '已到达附件上限。')
  await button(frame, '删除').first().tap()
  await frame.getByRole('alertdialog').getByText('删除', { exact: true }).tap()
  await sees(frame, '最多上传三张')

  // This upload fails, which leaves a picture in the form that has no address at the gateway and
  // must not turn up among the deletions.
  await phone.withhold('apiModule', 'scriptUploadImage')
  await pickPhoto(phone, frame)
  await sees(frame, '上传失败，请重新选择。')

  // Three steps back in one script run give the page no pause in between, which would show a
  // clean-up that is sent more than once.
  await phone.page.evaluate(() => [1, 2, 3].forEach(() => window.host.back()))
  await expect.poll(phone.pages).toEqual([])
  const deletions = await phone.calls('apiModule', 'scriptRefundDeletePictureAttachments')
  const counts = deletions.map(
    ([request]) => Object.keys(JSON.parse(String(request)).attachmentUrlList).length,
  )
  // The first call removes the one picture deleted by hand, and the second removes the remaining
  // two together.
  expect(counts).toEqual([1, 2])
})

it('cancels from the list, and keeps the red dot while a fee waits', async () => {
  const { phone, frame } = await openOrderPage('refundList', WITH_REFUNDS)
  await tapButton(frame, '去确认')
  await sees(await phone.shows('refundDetails'), '-CNY 496.00')
  // Nothing may hide the dot while the details with the waiting fee are open. Only after the
  // return to the list is the call expected.
  expect(await phone.calls('nativeModule', 'hideRefundRedDot')).toEqual([])
  await phone.back()
  await expect.poll(() => phone.calls('nativeModule', 'hideRefundRedDot')).not.toEqual([])

  await answerNext(phone, 'cancelTicket', { resultCode: 500 })
  await tapButton(frame, '取消申请')
  await tapButton(frame, '确定')
  await hears(frame, '取消退票申请失败')
  // The refused attempt must leave the button usable, and the second one reaches the gateway
  // because the prepared answer was for one request only.
  await tapButton(frame, '取消申请')
  await tapButton(frame, '确定')
  await button(frame, '取消申请').waitFor({ state: 'detached' })
  expect(await phone.calls('nativeModule', 'onOrderStatusChange')).toHaveLength(2)
})

it('asks before it cancels or confirms, and leaves the refund alone after a "No"', async () => {
  const { phone, frame } = await openOrderPage('refundList', WITH_REFUNDS)
  await tapButton(frame, '去确认')
  const details = await phone.shows('refundDetails')
  // Collects both kinds of request, so a wrong one is noticed as well as a surplus one.
  const decisions = async () => [
    ...(await phone.calls('apiModule', 'scriptRefundCancelTicket')),
    ...(await phone.calls('apiModule', 'scriptRefundConfirmFee')),
  ]
  for (const [wish, no] of [
    ['取消申请', '我再想想'],
    ['确认费用', '我再看看'],
  ] as const) {
    await tapButton(details, wish)
    await tapButton(details, no)
    // Waits until the question has closed, since a request sent by the "No" would not be there any
    // earlier.
    await button(details, no).waitFor({ state: 'detached' })
    expect(await decisions()).toEqual([])
  }
  await tapButton(details, '确认费用')
  await tapButton(details, '确认申请退票')
  await sees(details, '已确认退票费用')
  expect(await decisions()).toHaveLength(1)
})

it('asks in the language of a host that takes its time from the first request on', async () => {
  const { phone, comboOrderId } = await openOrderPage('refundList', WITH_REFUNDS)
  // The delayed answer is a function and cannot be passed into the page from outside, so it is set
  // up by a script that runs there.
  await phone.page.evaluate(() =>
    window.host.answer(
      'langModule',
      'getLang',
      () => new Promise((resolve) => setTimeout(() => resolve({ lang: 'EN' }), 30)),
    ),
  )
  const before = await phone.calls('apiModule', 'scriptRefundQueryTicketList')
  await phone.start('refundList', { orderNo: comboOrderId })
  await sees(await phone.shows('refundList'), 'Refund:')
  await phone.settled()
  const requests = await phone.calls('apiModule', 'scriptRefundQueryTicketList')
  // Leaves out the requests made before the host's language changed. The set must hold EN alone,
  // so a first request sent before the host had answered would fail the test, and so would no
  // request at all.
  const languages = requests.slice(before.length).map(([request]) => JSON.parse(String(request)).lang)
  expect(new Set(languages)).toEqual(new Set(['EN']))
})

it('does not take a refused list for an empty one', async () => {
  const phone = await openPhone()
  const answer = (body: object) =>
    phone.answer('apiModule', 'scriptRefundQueryTicketList', { status: 200, result: JSON.stringify(body) })
  // The outer status is 200 and only the code inside the result tells of the refusal, so the page
  // has to look at both.
  await answer({ resultCode: 500 })
  await phone.start('refundList', { orderNo: '1' })
  const frame = await phone.shows('refundList')
  await sees(frame, '服务错误')
  await answer({ resultCode: 200 })
  // Coming to the foreground makes the list load again. The new answer succeeds without any
  // refunds in it, and only this may read as empty.
  await phone.emit('AppWillEnterForeground')
  await sees(frame, '暂无退票申请')
})

it('ends the wait for a refund that does not load, and keeps one that has', async () => {
  const phone = await openPhone()
  const answer = (status: number, body = {}) =>
    phone.answer('apiModule', 'scriptRefundQueryTicketDetail', { status, result: JSON.stringify(body) })
  await answer(800)
  await phone.start('refundDetails', { refundTicketNo: 'T1' })
  const frame = await phone.shows('refundDetails')
  await sees(frame, '服务错误')
  await phone.settled()
  // The empty log entry must not keep the page from showing the state of the refund.
  await answer(200, { resultCode: 200, refundStatusCode: 'PENDING', log: [null] })
  await tapButton(frame, '重试')
  await sees(frame, '等待供应商审核')

  // Neither a failure nor a success without a refund state may replace the details already shown,
  // and neither may bring back the button for another try.
  for (const status of [500, 200]) {
    await answer(status, { resultCode: 200 })
    await phone.emit('AppWillEnterForeground')
    await phone.settled()
    await sees(frame, '等待供应商审核')
  }
  expect(await button(frame, '重试').count()).toBe(0)
})

it.each([
  ['申请退票 · Apply for a refund', 'refundTickets', '选择旅客'],
  ['退票申请列表 · Refunds of an order', 'refundList', '退票失败'],
  ['已完成的退票 · A finished refund', 'refundDetails', '退款金额已退回您的支付账户'],
  ['改签记录 · Changes under way', 'changeTickets', '目标改签航班'],
  ['休息室订单 · Lounge orders', 'order/lounge', '白云机场休息室'],
])('the host leads to "%s"', async (label, page, text) => {
  const phone = await openPhone({ member: '1' })
  await phone.page.getByRole('button', { name: '更多页面' }).tap()
  await phone.page.getByRole('button', { name: label }).tap()
  await sees(await phone.shows(page), text)
})
