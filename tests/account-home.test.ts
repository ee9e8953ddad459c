/*
 * Drives the member's home, its order list and the pages reached from it in a browser. A test
 * typically opens a phone with a member logged in, acts on the frame that `phone.shows` returns,
 * and polls for the result, because the pages go on loading after a tap has returned. Stored login
 * records, host events and intercepted requests bring about states that taps cannot reach, such as
 * an expired token or a lost network. Listeners, routes and host answers have to be in place
 * before the action that needs them.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import type { OrderList } from '../flight-app/src/services/order/records'
import { freeNumber, holdRequests, HOME, prove, sees, typePassword, VISITOR_HOME } from './support/account'
import { swipe } from './support/gestures'
import { loginRecords, newMember, openPhoneAsMember } from './support/members'
import { openPage, openPhone } from './support/phone'
import { button, fill, flawsOf, hears, tapButton } from './support/screen'

const ORDER_LIST = '/api-meta-booker-auth/order/orderList'
const OFFLINE = '网络已失联，请检查网络设置'
/**
 * Each tab's title, by which the tests tap it, with the filter by which the server is asked for
 * the same orders.
 */
const TABS = { 全部订单: 'ALL', 待支付: 'CAN_PAY', 待出行: 'NOT_SERVICED_YET', 退改签: 'REFUNDED_OR_CHANGED' }

/**
 * Pages of the slider marked `inert` are left out, so that cards are counted in the tab on view
 * and not in its neighbours.
 */
const shownList = (frame: Frame) => frame.locator('.page-slider-page:not([inert]) .list')
const cardsOf = (frame: Frame) => shownList(frame).locator('.order')

/**
 * The caller's options are spread last and so replace the app or the page given here. It waits for
 * the home page but not for its orders, which is why the tests poll for the number of cards.
 */
async function openHome(options: Parameters<typeof openPhoneAsMember>[0] = {}) {
  const { phone, member } = await openPhoneAsMember({ app: 'vumi', page: 'member', ...options })
  return { phone, member, frame: await phone.shows(HOME) }
}

it.each(['zyvra', 'vumi'])("the start screen of %s leads to the member's home", async (app) => {
  const phone = await openPhone({ app, member: '1' })
  await phone.page.getByRole('button', { name: '我的' }).tap()
  const frame = await phone.shows(HOME)
  await sees(frame, '云上旅人')
  await cardsOf(frame).first().tap()
  await phone.shows('orderDetails?comboOrderId=')
})

it("a script that starts the home finds the host's member logged in", async () => {
  const { frame } = await openPage('member', { member: '1' })
  await sees(frame, '云上旅人')
})

it('a visitor of the main app who logs in here is the member of the host as well', async () => {
  const member = await newMember()
  const phone = await openPhone()
  await phone.page.getByRole('button', { name: '我的' }).tap()
  await tapButton(await phone.shows(VISITOR_HOME), '登录')
  const login = await phone.shows('memberLogin')
  await typePassword(login, member.email, member.password)
  await tapButton(login, '登录')
  await expect.poll(phone.pages).toEqual([HOME])
  // The wait begins before the tap and is awaited only after it; begun later, it could miss a
  // quick answer.
  const details = phone.page.waitForResponse('**/order/orderDetail')
  await cardsOf(await phone.shows(HOME))
    .first()
    .tap()
  expect(await (await details).json()).toMatchObject({ resultCode: 200 })
})

it('lists the orders of all four tabs page by page', async () => {
  const { phone, member, frame } = await openHome()
  // Asks the server for the expected number with the member's own login, so the test holds no
  // fixed counts. The flag leaves out orders older than a year.
  const totalOf = async (filter: string, excludeOlderThanOneYear = false) =>
    (await member.ask<OrderList>(ORDER_LIST, { filter, excludeOlderThanOneYear })).totalRows

  // Reversed, the loop ends on 全部订单, the tab whose list the steps after it go on with.
  for (const [title, filter] of Object.entries(TABS).reverse()) {
    await frame.getByRole('tab', { name: title }).tap()
    const total = await totalOf(filter, filter === 'ALL')
    // The list grows by five cards for each scroll to its end. With 12 orders the loop waits for
    // 5, scrolls, waits for 10 and scrolls again, and the poll after it expects 12. With 5 or
    // fewer it never scrolls.
    for (let count = 5; count < total; count += 5) {
      await expect.poll(() => cardsOf(frame).count()).toBeGreaterThanOrEqual(count)
      await shownList(frame).evaluate((list) => list.scrollTo(0, list.scrollHeight))
    }
    await expect.poll(() => cardsOf(frame).count(), { message: title }).toBe(total)
  }
  // This button adds the orders older than a year, so the total is now asked for without leaving
  // them out.
  await tapButton(frame, '一年前订单')
  await expect.poll(() => cardsOf(frame).count()).toBe(await totalOf('ALL'))
  expect(await flawsOf(frame)).toEqual([])

  // Pulling down refreshes only from the top of the list, so it is scrolled back and drawn before
  // the swipe. The refreshed list starts again with its first page of five.
  await shownList(frame).evaluate((list) => list.scrollTo(0, 0))
  await phone.drawn()
  await swipe(phone.page, cardsOf(frame).first(), { y: 250 })
  await expect.poll(() => cardsOf(frame).count()).toBe(5)
})

it('turns from tab to tab under the finger, and opens no order on the way', async () => {
  const { phone, frame } = await openHome()
  const selected = () => frame.getByRole('tab', { selected: true }).innerText()
  // A swipe to the left leads to the next tab, and one to the right leads back.
  for (const [x, title] of [
    [-160, '待支付'],
    [160, '全部订单'],
  ] as const) {
    // A trial tap checks that the card could be tapped without tapping it. It thereby waits until
    // the card has stopped moving, so that the swipe starts on it.
    await cardsOf(frame).first().tap({ trial: true })
    await swipe(phone.page, cardsOf(frame).first(), { x })
    await expect.poll(selected).toBe(title)
  }
  // Both swipes began on a card; had either counted as a tap, an order page would be open as well.
  expect(await phone.pages()).toEqual([HOME])
})

it('starts without a network and with an old token, and loads when the network returns', async () => {
  const { phone, member } = await openPhoneAsMember({ app: 'vumi', storage: { expires_in: 1 } })
  // The network is gone before the page starts, so its very first load already fails.
  await phone.emit('networkStatusDidChange', { status: 'NONE' })
  await phone.start('member')
  const frame = await phone.shows(HOME)
  await phone.settled()
  await expect.poll(() => shownList(frame).innerText()).toBe(OFFLINE)
  // A failed load must not look like an empty list, so the text for no orders has to be absent.
  expect(await frame.getByText('当前没有订单').count()).toBe(0)

  await phone.emit('networkStatusDidChange', { status: 'WIFI' })
  await sees(frame, member.nickName)
  await expect.poll(() => cardsOf(frame).count()).toBe(5)
  expect([await phone.stored('memberLogined'), await phone.pages()]).toEqual(['true', [HOME]])
})

it('renews a token that has expired meanwhile, and sends nothing without a login', async () => {
  const { phone, member, frame } = await openHome()
  await sees(frame, member.nickName)
  // Requests still under way from the start have to end first, or the listener below would count
  // them.
  await phone.settled()
  const tokens: unknown[] = []
  phone.page.on(
    'request',
    (request) => request.url().endsWith('/info') && tokens.push(request.headers().authorization),
  )

  // The first return to the foreground meets an expired token and asks for the member once. The
  // second comes after the login is marked as ended and must add no request, so one token stays in
  // the list.
  await phone.store({ expires_in: 1 })
  await phone.emit('AppWillEnterForeground')
  await expect.poll(() => tokens).toHaveLength(1)
  await phone.settled()
  await phone.store({ memberLogined: 'false' })
  await phone.emit('AppWillEnterForeground')
  await phone.settled()
  // The one request carried the token that is stored now, and that is not the one the member began
  // with: the renewal came before the request.
  expect(tokens).toEqual([`token ${await phone.stored('token')}`])
  expect(await phone.stored('token')).not.toBe(member.session.token)
})

it('tells of a login that is refused a new token, and keeps nothing of its member for the next one', async () => {
  const { phone, frame } = await openHome()
  await expect.poll(() => cardsOf(frame).count()).toBe(5)
  await phone.settled()
  // The server refuses this refresh token, which ends the login. A renewal without any answer is
  // another case and keeps it.
  await phone.store({ expires_in: 1, refresh_token: 'used' })
  await phone.emit('AppWillEnterForeground')
  await hears(frame, '登录已失效，请重新登录')
  await phone.shows('flightsIndex')
  expect(await frame.getByText(OFFLINE).count()).toBe(0)

  // The list requests are held back so that the page can be examined while it waits. It must
  // already ask for the new member and show none of the five cards of the old one; they could hide
  // behind the new answer otherwise.
  const { bodies, release } = await holdRequests(phone.page, `**${ORDER_LIST}`)
  const next = await newMember()
  await phone.store(loginRecords(next, 'vumi'))
  await phone.back()
  await phone.shows(HOME)
  await expect.poll(() => bodies.length).toBeGreaterThan(0)
  expect(bodies).toContainEqual(expect.objectContaining({ memberId: next.guid }))
  expect(await cardsOf(frame).count()).toBe(0)
  release()
  await expect.poll(() => cardsOf(frame).count()).toBe(5)
})

it('shows a visitor nothing of the member who has logged out on the web', async () => {
  const { phone, member, frame } = await openHome({ platform: 'web' })
  await tapButton(frame, member.nickName)
  const profile = await phone.shows('memberProfile')
  await sees(profile, member.mobile)
  await tapButton(profile, '退出登录')
  await tapButton(profile, '确定')
  await phone.shows(VISITOR_HOME)
  // Going back on the web leads to pages that were opened during the login, first the profile and
  // then the home. Each must have dropped the member's data by then.
  await phone.back()
  await profile.getByText(member.mobile).waitFor({ state: 'detached' })
  await phone.back()
  await button(frame, member.nickName).waitFor({ state: 'detached' })
  expect(await cardsOf(frame).count()).toBe(0)
})

it('keeps the login and the form when the renewal of the token gets no answer', async () => {
  const { phone, member } = await openPhoneAsMember({ app: 'vumi', storage: { expires_in: 1 } })
  await phone.page.route('**/refreshtoken', (route) => route.abort())
  await phone.start('memberChangePhone', { guid: member.guid, type: 'phone_bind' })
  const frame = await phone.shows('memberChangePhone')
  await fill(frame, '手机号码', freeNumber())
  await tapButton(frame, '获取验证码')
  await sees(frame, OFFLINE)
  expect(await phone.stored('memberLogined')).toBe('true')

  // The number is not typed again: the second tap succeeds only if the form has kept it. The focus
  // on the code field shows that the code was sent.
  await phone.page.unroute('**/refreshtoken')
  await tapButton(frame, '获取验证码')
  await frame.locator('input[aria-label="短信验证码"]:focus').waitFor()
})

it('does not call a list empty that could not be loaded', async () => {
  const { frame } = await openHome({
    // Only the unpaid orders fail to load; the other tabs get a true empty list. The first tab
    // therefore offers the flight search, while the failed one must show the network message.
    prepare: (page) =>
      page.route(`**${ORDER_LIST}`, (route) =>
        route.request().postDataJSON().filter === 'CAN_PAY'
          ? route.abort()
          : route.fulfill({ json: { resultCode: 200, totalRows: 0, result: [] } }),
      ),
  })
  await button(frame, '搜索机票').waitFor()
  await frame.getByRole('tab', { name: '待支付' }).tap()
  await expect.poll(() => shownList(frame).innerText()).toBe(OFFLINE)
})

it('shows a new nickname, picture and phone number on the home', async () => {
  const { phone, frame: login } = await openPage('memberLogin', { app: 'vumi' })
  // A new `openid` makes this an account the server does not know yet, so the login leads to
  // binding a phone number.
  const account = { loginStatus: 'LOGIN_SUCCESS', openid: freeNumber(), nickname: '微信昵称' }
  await phone.answer('nativeModule', 'wxLogin', JSON.stringify(account))
  await tapButton(login, '微信')
  await phone.shows('memberChangePhone')
  await phone.back()
  const home = await phone.shows(HOME)
  await button(home, '绑定手机').waitFor()
  await tapButton(home, '微信昵称')

  const profile = await phone.shows('memberProfile')
  await profile.getByText('微信昵称').tap()
  let frame = await phone.shows('memberSetNickname')
  await expect.poll(() => frame.getByLabel('起个名字吧').inputValue()).toBe('微信昵称')
  await fill(frame, '起个名字吧', '远方★')
  await tapButton(frame, '保存')
  await sees(profile, '远方★')

  await profile.getByText('头像').tap()
  await tapButton(profile, '从相册选取')
  await phone.page.getByRole('button', { name: '选择照片' }).tap()
  await profile.locator('img[src*="/avatar/"]').waitFor()

  const checked = freeNumber()
  await profile.getByText('去绑定').tap()
  frame = await phone.shows('memberChangePhone')
  await prove(frame, checked)
  // The confirmation is held while another number is typed into the field. The profile must then
  // show the number that was confirmed, not the one standing in the form when the answer comes.
  const { bodies, release } = await holdRequests(phone.page, '**/generalverifycode')
  await tapButton(frame, '确认')
  await expect.poll(() => bodies).toHaveLength(1)
  await fill(frame, '手机号码', freeNumber())
  release()
  await sees(profile, checked)

  await phone.back()
  await sees(home, '远方★')
  await home.locator('img[src*="/avatar/"]').waitFor()
  await button(home, '绑定手机').waitFor({ state: 'detached' })
  await tapButton(home, '搜索机票')
  await phone.shows('flightsIndex')
}, 60_000)

it('offers customer service to a member who has logged out, and the back key closes its sheet first', async () => {
  const { phone, frame } = await openPage('memberHomeNoLogin', { storage: { userBasicInfo: '' } })
  await tapButton(frame, '联系客服')
  await phone.answer('nativeModule', 'openCustomerPage', undefined)
  await tapButton(frame, '在线客服')
  await expect
    .poll(() => phone.calls('nativeModule', 'openCustomerPage'))
    .toEqual([[{ token: '', nickename: '', cellphone: '', email: '' }]])
  // The first back only closes the sheet and leaves the page open; the second closes the page, and
  // no page remains.
  await phone.back()
  await button(frame, '在线客服').waitFor({ state: 'detached' })
  expect(await phone.pages()).toEqual([VISITOR_HOME])
  await phone.back()
  await expect.poll(phone.pages).toEqual([])
})

it('a member turns the WeChat notices on', async () => {
  const { phone } = await openPhoneAsMember({ hasClock: true })
  await phone.page.getByRole('button', { name: '更多页面' }).tap()
  await phone.page.getByRole('button', { name: '微信通知' }).tap()
  await tapButton(await phone.shows('memberWechatMainPage'), '立即开通')

  const guide = await phone.shows('memberWechatGuide')
  await guide.locator('img[src*="qr-code"]').waitFor()
  // The host's answer changes between two taps on the same button: `denied` brings the hint about
  // the settings, and `success` lets the guide go on.
  await phone.answer('nativeModule', 'qRCodeUrl', 'denied')
  await tapButton(guide, '保存二维码到相册')
  await hears(guide, '请前往设置开启照片写入权限')
  await phone.answer('nativeModule', 'qRCodeUrl', 'success')
  await tapButton(guide, '保存二维码到相册')
  await phone.pass(2000)
  await tapButton(guide, '我知道了，打开微信')
  await phone.page.getByRole('button', { name: '关注公众号' }).tap()
  // The guide has closed itself, so the page below it is on top again and must show the new state.
  await expect.poll(phone.pages).toEqual(['views/member/memberWechatMainPage'])
  await sees(await phone.top(), '服务已开通')
})

it('asks for a phone number before the WeChat notices, also in English', async () => {
  const { phone } = await openPhoneAsMember({ lang: 'EN', page: 'memberWechatMainPage' })
  const frame = await phone.shows('memberWechatMainPage')
  await tapButton(frame, '立即开通')
  // The button needs no name because the dialog has just one; with several, Playwright would
  // refuse the tap.
  await frame.getByRole('alertdialog').getByRole('button').tap()
  await frame.getByRole('alertdialog').waitFor({ state: 'detached' })
  expect(await phone.pages()).toHaveLength(1)
})
