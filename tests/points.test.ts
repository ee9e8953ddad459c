/*
 * Spends a member's points on lounge passes and awards, and checks what the pages show, what the
 * host was asked to do and what the balance is afterwards. A case opens the phone as a member,
 * reaches a page through the host's menu or starts it directly, and then works in the page's
 * frame. The balance is read from the gateway and not from the screen, so a purchase made twice
 * cannot hide. Routes that hold, change or abort an answer have to stand before the tap or page
 * that sends the request.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { sampleHolder } from '../gateway/world/points'
import { holdRequests, sees } from './support/account'
import { swipe } from './support/gestures'
import { loginRecords, newMember, openPhoneAsMember, type OwnMember } from './support/members'
import type { Phone } from './support/phone'
import { button, fill, flawsOf, tapButton, tapText, toastAfter } from './support/screen'

const JOIN = '**/exchange/lounge/join'

/**
 * Looks on the host's own screen, outside the frames of the pages that it opens.
 */
const tapHost = (phone: Phone, name: string) => phone.page.getByRole('button', { name }).tap()
const values = (frame: Frame) => frame.locator('dd').allTextContents()

const balanceOf = async (member: OwnMember) =>
  (await member.ask<{ balance: number }>('/sample-points')).balance

async function openEntry(name: string, options: Parameters<typeof openPhoneAsMember>[0] = {}) {
  const { phone, member } = await openPhoneAsMember(options)
  await tapHost(phone, options.lang === 'EN' ? 'More pages' : '更多页面')
  await tapHost(phone, name)
  // The balance is a function, so each call asks the gateway anew and can be compared with an
  // earlier answer.
  return { phone, balance: () => balanceOf(member) }
}

/**
 * A negative x leads to the next card and a positive one to the card before. Waiting for the
 * position, such as "3/3", keeps the next swipe from starting before this one has counted.
 */
async function turnCards(phone: Phone, frame: Frame, x: number, position: string) {
  await phone.drawn()
  await swipe(phone.page, frame.locator('.cards'), { x })
  await sees(frame, position)
}

it('points buy a lounge pass, and a double tap buys one', async () => {
  const { phone, balance } = await openEntry('Points', { lang: 'EN' })
  const before = await balance()
  await tapHost(phone, 'Lounge pass')
  const offer = await phone.shows('flyExchangeLounge')
  await sees(offer, '1. 200 Glimo can redeem 1 single lounge service pass.')
  await tapButton(offer, 'Redeem now')

  const form = await phone.shows('/exchangeLounge?')
  // Raises the number from one pass to two, so at 200 points each the purchase costs 400.
  await tapButton(form, '加数')
  await sees(form, `Glimo left:${before - 400}`)
  await fill(form, 'Last Name', 'l1')
  expect(await toastAfter(button(form, 'Redeem now'))).toContain('Please enter your last name in English.')
  // The old message has to go first, or it would still stand there when the corrected name is
  // handed in.
  await form.getByText('Please enter your last name in English.').waitFor({ state: 'hidden' })
  await fill(form, 'Last Name', 'li')
  await tapButton(form, 'Redeem now')

  const confirmation = await phone.shows('comfirmOrder')
  // Takes out the two values at places 3 and 4, which are left unchecked, and compares the other
  // four. The name entered as "li" has to arrive in capitals.
  expect((await values(confirmation)).toSpliced(3, 2)).toEqual(['LI', 'WEI', '2', '400'])
  await button(confirmation, 'Confirm').dblclick()
  await tapButton(await phone.shows('exchangeSucess'), 'View my lounge pass')
  const pass = await phone.shows('exchangeLoungePass')
  await sees(pass, '1/4')
  // The first value is the code of the pass and differs from run to run, so only its type is
  // checked here. The image below must carry that same code.
  await expect.poll(() => values(pass)).toEqual([expect.any(String), 'LI WEI', 'Lounge Network', '2'])
  expect(await pass.locator('img.code').getAttribute('src')).toContain(`codeStr=${(await values(pass))[0]}`)
  // A second purchase from the double tap could still be under way, so the balance is read only
  // after everything is at rest. Two purchases would have left 800 points less instead of 400.
  await phone.settled()
  expect([await flawsOf(pass), await balance()]).toEqual([[], before - 400])

  await phone.back()
  await phone.page.getByText(`My points: ${before - 400}`).waitFor()
  expect(await phone.pages()).toEqual([])
}, 60_000)

/** An exchange whose answer is held back. */
async function beginExchange(page: string, confirm: string, address: string) {
  const { phone } = await openPhoneAsMember({ lang: 'EN' })
  // The hold has to be in place before the page starts, because riceExchange sends its join
  // without a tap.
  const { bodies, release } = await holdRequests(phone.page, address)
  await phone.start(page, { aliasId: 'HOTEL', cost: 300 })
  const frame = await phone.shows('')
  if (confirm) await tapButton(frame, confirm)
  // From here on exactly one request is under way and unanswered. The caller decides when release
  // lets the answer through.
  await expect.poll(() => bodies.length).toBe(1)
  return { phone, frame, bodies, release }
}

it('a purchase that runs keeps its lock while the member reads the terms', async () => {
  const { phone, frame, bodies, release } = await beginExchange('comfirmOrder', 'Confirm', JOIN)
  await tapText(frame, 'I agree to the Terms and Conditions')
  await phone.shows('exchangeNotice')
  await phone.back()
  await phone.shows('comfirmOrder')
  // This tap comes while the first purchase is still held back. If the lock were lost on the way
  // to the terms and back, a second body would be recorded.
  await tapButton(frame, 'Confirm')
  release()
  await tapButton(frame, 'Ok')
  await phone.settled()
  expect(bodies).toHaveLength(1)
})

it.each([
  ['comfirmOrder', 'Confirm', JOIN],
  ['riceExchange', '', '**/game/join'],
  ['riceExchange', '提 交', '**/game/confirm'],
])('tells whoever leaves %s after "%s" that the end is not known', async (page, confirm, address) => {
  const { phone, release } = await beginExchange(page, confirm, address)
  await phone.back()
  await phone.page.getByText("We couldn't confirm the exchange.").waitFor()
  // The page closes although the answer is still out, and the host gives the message in its place.
  // The answer is released only after both have been checked.
  expect(await phone.pages()).toEqual([])
  release()
})

it('tells the same when the time for an award runs out during its confirmation', async () => {
  const { phone } = await openPhoneAsMember({ lang: 'EN', hasClock: true })
  await phone.page.route('**/game/join', async (route) => {
    // The gateway really makes the exchange, and only the time left is changed in its answer. With
    // 10 seconds left, the jump of the clock below reaches the end at once.
    const response = await route.fetch()
    const json = await response.json()
    json.data.gainTrophies[0].remainTime = 10_000
    await route.fulfill({ response, json })
  })
  const { bodies, release } = await holdRequests(phone.page, '**/game/confirm')
  await phone.start('riceExchange', { aliasId: 'HOTEL', cost: 300 })
  const frame = await phone.shows('exchange')
  await tapButton(frame, '提 交')
  // The confirmation must be on its way before the clock jumps, or the time would run out on an
  // award that nobody had tried to confirm.
  await expect.poll(() => bodies.length).toBe(1)
  await phone.page.clock.fastForward(10_000)
  await tapButton(frame, '确认')
  await phone.page.getByText("We couldn't confirm the exchange.").waitFor()
  release()
})

it.each([
  ['comfirmOrder', 'Confirm', JOIN],
  ['riceExchange', '', '**/game/join'],
])('%s does not offer a purchase again whose answer was lost', async (page, confirm, address) => {
  const { phone } = await openPhoneAsMember({
    page,
    lang: 'EN',
    // The route goes in through prepare because the page is opened together with the phone, and
    // riceExchange would otherwise send its join before the test could step in.
    prepare: (page) => page.route(address, (route) => route.abort()),
  })
  const frame = await phone.shows('')
  if (confirm) await tapButton(frame, confirm)
  await sees(frame, "We couldn't confirm the exchange. Please check your exchanges first.")
  // An aborted request tells the page nothing about the outcome, so a button for another try could
  // spend the points twice. The way on is the list of exchanges.
  expect(await frame.getByRole('button', { name: /Confirm|刷新/ }).count()).toBe(0)
  await tapButton(frame, 'My exchanges')
  await phone.shows('awardList')
})

it.each([
  ['vumi', 'exchangeLounge', 'LOUNGE', 'Redeem now'],
  ['vumi', 'comfirmOrder', 'LOUNGE', 'Confirm'],
  ['zyvra', 'riceExchange', 'HOTEL', '提 交'],
])(
  'in %s, %s spends no points of a member who has logged in in another window',
  async (app, page, aliasId, spend) => {
    // One query serves the three pages, so the award and the holder appear both at the top level
    // and inside loungeInfo.
    const query = { ...sampleHolder, aliasId, amount: 1, loungeInfo: { aliasId, contactInfo: sampleHolder } }
    const { phone } = await openPhoneAsMember({ app, page, query, lang: 'EN' })
    const next = await newMember()
    const before = await balanceOf(next)
    const frame = await phone.shows('')
    await button(frame, spend).waitFor()
    await phone.settled()
    // Replaces the stored login while the page still stands as the first member left it. The page
    // has to notice this at the tap and close instead of spending.
    await phone.store(loginRecords(next, app))
    await tapButton(frame, spend)
    await expect.poll(phone.pages).toEqual([])
    // The page may close before a request has ended, so the balance of the second member is read
    // only after a rest.
    await phone.settled()
    expect(await balanceOf(next)).toBe(before)
  },
)

it('a confirmation can be repeated after a refusal, but not when the offer is sold out', async () => {
  const { phone } = await openPhoneAsMember({ page: 'comfirmOrder', platform: 'ios', lang: 'EN' })
  const frame = await phone.shows('comfirmOrder')
  await phone.page.route(JOIN, (route) => route.fulfill({ json: { resultCode: 500 } }))
  await tapButton(frame, 'Confirm')
  await tapButton(frame, 'Ok')
  // Of two routes that match, Playwright takes the one added last, so this answer replaces the
  // refusal with code 500.
  await phone.page.route(JOIN, (route) => route.fulfill({ json: { resultCode: 4000 } }))
  await tapButton(frame, 'Confirm')
  await tapButton(frame, '再逛逛')
  // One call with no arguments gives a list that holds one empty list.
  expect(await phone.calls('nativeModule', 'backToExchangePageTrue')).toEqual([[]])
})

it('the awards lead to a ring of passes, whose language switch holds', async () => {
  const { phone } = await openPhoneAsMember({ page: 'riceAwardList' })
  const awards = await phone.shows('awardList')
  await awards.getByText('行李牌').tap()
  await sees(awards, '奖品不可转让，不可折现。')
  await phone.back()
  await awards.getByRole('tab', { name: '休息室' }).tap()
  // The second award is opened on purpose: the pass then has to start at "2/3" and not at the
  // first card.
  await button(awards, '查看详情').nth(1).tap()
  await tapButton(await phone.shows('exchangeLoungeDetails'), '查看休息室凭证')

  const pass = await phone.shows('exchangeLoungePass')
  await sees(pass, '2/3')
  await tapButton(pass, 'English')
  await turnCards(phone, pass, -150, '3/3')
  // The cards beside the visible one are inert, so this finds the English picture only on the card
  // that was turned to after the switch.
  await pass.locator('.page-slider-page:not([inert]) [src*="guoqi_EN"]').waitFor()
  // The ring closes on itself: from 3/3 the next card is 1/3, and the swipe back leads from 1/3 to
  // 3/3 again.
  await turnCards(phone, pass, -150, '1/3')
  await turnCards(phone, pass, 150, '3/3')
  await turnCards(phone, pass, 150, '2/3')
  expect((await values(pass)).slice(1)).toEqual(['LI NA', 'Lounge Network', '1'])
  await tapButton(pass, 'Domestic Lounge')
  expect(await phone.calls('nativeModule', 'openWebView')).toEqual([
    [expect.stringMatching(/\/airport\/jn$/), '龙腾出行-休息室服务机场列表', false],
  ])
})

it('an award that is given up costs nothing, and one that is confirmed is listed', async () => {
  const { phone, balance } = await openEntry('Points')
  const before = await balance()
  await tapHost(phone, '旅行颈枕')
  const first = await phone.shows('/exchange?')
  await sees(first, '恭喜抢得！')
  await phone.back()
  await tapButton(first, '退出')
  await expect.poll(phone.pages).toEqual([])
  expect(await balance()).toBe(before)

  await phone.start('riceExchange', { aliasId: 'PILLOW', cost: 300 })
  const second = await phone.shows('/exchange?')
  await second.getByLabel('手机号码').fill('0086 138 0013 8000')
  // The blank between the words has to survive the typing, while the one at the end must be
  // missing from the request.
  await second.getByPlaceholder('邮寄地址').pressSequentially('1 Garden Road ')
  await tapButton(second, '提 交')
  await tapButton(second, '我的兑换')
  await sees(await phone.shows('awardList'), '旅行颈枕')
  // Takes the last confirmation, since the award that was given up earlier belongs to the same
  // record of calls.
  const [request] = (await phone.calls('apiModule', 'carnivalGameConfirm')).at(-1)!
  expect(JSON.parse(String(request))).toMatchObject({
    phoneNum: '008613800138000',
    address: '1 Garden Road',
    cancel: false,
  })
  expect(await balance()).toBe(before - 300)
})

it('the list of awards says when one costs more than is left, and leads on to one that is paid', async () => {
  const { phone, member } = await openPhoneAsMember({ lang: 'EN' })
  // Both exchanges are begun at the gateway and not on the phone, so the host has to learn of them
  // from there. The one for HOTEL is the one that is led on to below.
  for (const aliasId of ['FLIGHT', 'HOTEL'])
    await member.ask('/api-rice-carnival-auth/game/join', { aliasId })
  const choose = async (award: string) => {
    for (const name of ['More pages', 'Points', award]) await tapHost(phone, name)
  }
  await choose('Cabin case')
  await phone.page.getByRole('dialog', { name: 'Not enough points' }).waitFor()
  await tapHost(phone, 'OK')
  expect(await phone.pages()).toEqual([])
  await choose('A night by the sea')
  await sees(await phone.shows('/exchange?'), '兑换进行中...')
})

it('the transactions tell of a refusal, and grow to their end', async () => {
  const { phone } = await openPhoneAsMember()
  await phone.page.route('**/transactions?*', (route) => route.fulfill({ json: { resultCode: 500 } }), {
    times: 1,
  })
  await phone.start('riceRecordList')
  const frame = await phone.shows('recordList')
  await sees(frame, '服务错误')
  await tapButton(frame, '重试')
  // Each scroll to the end asks for more, until 45 records are there and the closing line appears.
  for (const count of [20, 40, 45]) {
    await expect.poll(() => frame.locator('.record').count()).toBe(count)
    await frame.locator('.list').evaluate((list) => list.scrollTo(0, list.scrollHeight))
  }
  await sees(frame, '暂无更多交易记录了')
  // The page number stays 0 and the size grows instead. The first 20 is the refused request and
  // the second its repetition, then 40 and 60 follow, and the answer to 60 holds just 45 records.
  expect((await phone.calls('apiModule', 'bookkeeperGetTransactions')).flat()).toEqual(
    [20, 20, 40, 60].map((size) => `?lang=ZH&pageNumber=0&pageSize=${size}`),
  )
})

it('a booked lounge leads to its passes, which are shared once at a time', async () => {
  const { phone } = await openEntry('A booked lounge', { platform: 'ios', device: 'iPhone X' })
  const detail = await phone.shows('loungeDetail')
  await sees(detail, '2. 标准服务时间：3小时')
  await detail.getByRole('tab', { name: '星海贵宾厅' }).tap()
  await detail.getByRole('heading', { name: '星海贵宾厅' }).waitFor()
  await tapButton(detail, '查看休息室凭证')
  const pass = await phone.shows('loungePass')
  await turnCards(phone, pass, -150, '2/3')
  expect(await pass.locator('img.code').getAttribute('src')).toMatch(
    /qrCode\?codeStr=LOUNGE-8800310020010002$/,
  )
  // Both clicks happen inside one script run, closer together than two taps from outside could be,
  // so nothing that needs a later turn of the page can block the second.
  await button(pass, '分享').evaluate((icon: HTMLElement) => [icon.click(), icon.click()])
  await expect.poll(() => phone.calls('nativeModule', 'openShareSummary')).toHaveLength(1)
})

it('the status bar can be read over a pass, and over the page that follows it', async () => {
  const { phone } = await openEntry('A booked lounge', { platform: 'ios' })
  await tapButton(await phone.shows('loungeDetail'), '查看休息室凭证')
  await phone.shows('loungePass')
  await phone.page.locator('.status-bar:not(.dark)').waitFor()
  await phone.back()
  await phone.page.locator('.status-bar.dark').waitFor()
})

it.each([
  'flyExchangeLounge',
  'riceAwardList',
  'exchangeLoungeDetails',
  'exchangeLoungePass',
  'loungeDetails',
])('%s offers another try when its first load fails', async (page) => {
  const { phone } = await openPhoneAsMember()
  // Set only after the member is logged in, so that the failure hits the page's own first load.
  await phone.page.route('**/gateway/api-*/**', (route) => route.abort())
  await phone.start(page)
  await button(await phone.shows(''), '重试').waitFor()
  await phone.back()
  await expect.poll(phone.pages).toEqual([])
})
