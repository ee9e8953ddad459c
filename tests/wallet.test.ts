/*
 * Plays a member's visits to the cashback wallet, its statement and the coupon list on a simulated
 * phone, and checks what the pages show, ask of the server and hand to the host. A test gets a
 * frame from `phone.shows`, taps or swipes in it, then reads its texts. Failures come from routes
 * laid over the requests, ended logins from the stored records. Routes, network states and waits
 * for a request have to be in place before the step that sets off the request, or it slips past
 * them.
 */
import type { Frame } from 'playwright-core'
import { expect, it } from 'vitest'
import { HOME, prove, sees } from './support/account'
import { requestsTo } from './support/booking'
import { swipe } from './support/gestures'
import { loginRecords, newMember, openPhoneAsMember, returnWith } from './support/members'
import { button, hears, tapButton, tapText } from './support/screen'

const COUPONS = '**/api-coupon-system/member/list'

/**
 * Gives back an unfinished poll, so a caller has to add a matcher and await it. Asking again for
 * up to ten seconds matters because coupons arrive after their page is shown.
 */
const couponCount = (frame: Frame) => expect.poll(() => frame.locator('.coupon').count(), { timeout: 10_000 })

/**
 * The options are spread last and replace whole values: a test that passes its own `query` has to
 * put the member's guid into it again.
 */
async function openAsMember(page: string, options: Parameters<typeof openPhoneAsMember>[0] = {}) {
  const member = await newMember()
  return openPhoneAsMember({ app: 'vumi', page, query: { guid: member.guid }, ...options }, member)
}

it('the member home leads to the cashback, its statement and an order', async () => {
  const { phone } = await openAsMember('member')
  await (await phone.shows(HOME)).getByText('86.5').tap()
  const wallet = await phone.shows('memberCashback')
  await sees(wallet, '86.50')
  await tapButton(wallet, '分享')
  // With the empty default, a share that never reached the host fails the comparison below with
  // undefined values instead of throwing here.
  const [[kind, , title] = []] = await phone.calls('nativeModule', 'openShare')
  expect([kind, title]).toEqual([2, '我在Zyvra获得返现共86.5元！'])
  await phone.back()

  await wallet.getByText('返现明细').tap()
  const statement = await phone.shows('cashbackDetail')
  await sees(statement, '返现支出 （订单抵扣）')
  // The entries add up to the balance: 12 + 20 + 18 + 8.5 + 48 = 106.5, less 20 is 86.5. Changing
  // one sample amount means changing the totals above too.
  expect(await statement.locator('strong').allTextContents()).toEqual([
    '-20',
    '+12',
    '+20',
    '+18',
    '+8.5',
    '+48',
  ])
  // Waiting begins before the tap and is awaited after it, since the answer could otherwise arrive
  // unnoticed.
  const order = phone.page.waitForResponse('**/order/orderDetail')
  await statement.getByText('-20', { exact: true }).tap()
  expect(await (await order).json()).toMatchObject({ resultCode: 200 })
})

it('the statement offers another try when it could not be loaded', async () => {
  const { phone, member } = await openAsMember('')
  // Only the first request gets an object where a list is expected. The retry passes the spent
  // route and receives the real sample list.
  await phone.page.route('**/listcash?*', (route) => route.fulfill({ json: {} }), { times: 1 })
  await phone.start('cashbackDetail', { guid: member.guid })
  const statement = await phone.shows('cashbackDetail')
  await tapButton(statement, '重试')
  await sees(statement, '返现支出 （订单抵扣）')
  // `count()` doesn't wait, so this line relies on the loaded statement having been seen first.
  expect(await button(statement, '重试').count()).toBe(0)
})

it('the statement has the host show the order of a hotel booking', async () => {
  const entry = { operation: 'CASHBACK', summaryZH: '酒店预订', amount: 8, orderId: 'H1', source: 'hotel' }
  const { phone } = await openAsMember('cashbackDetail', {
    prepare: (page) => page.route('**/listcash?*', (route) => route.fulfill({ json: [entry] })),
  })
  await tapText(await phone.shows('cashbackDetail'), '返现收入 （酒店预订）')
  expect(await phone.calls('nativeModule', 'openHotelDetail')).toEqual([['H1']])
  // No second page was opened in the app: showing a hotel order is left to the host alone.
  expect(await phone.pages()).toHaveLength(1)
})

it('a member without a phone is asked for one; a balance that is missing can be asked for again', async () => {
  const { phone, member } = await openAsMember('', { lang: 'EN' })
  await phone.page.route(`**/${member.guid}/info`, (route) =>
    route.fulfill({ json: { resultCode: 200, result: { mobile: '' } } }),
  )
  await phone.page.route('**/api-cashback/balance', (route) => route.fulfill({ json: { resultCode: 200 } }), {
    times: 1,
  })
  await phone.start('memberCashback', { guid: member.guid })
  const wallet = await phone.shows('memberCashback')
  await phone.settled()
  // `textContent()` reads just once, hence the wait for the page to settle. An answer without a
  // result leaves the balance at 0.
  expect(await wallet.locator('.balance').textContent()).toBe('0')
  await wallet.getByRole('alert').getByRole('button').tap()
  await sees(wallet, '86.50')
  await tapButton(wallet, 'Bind phone number to enjoy Cashback')
  await phone.shows('type=phone_bind')
})

it('the coupons come page by page, also after a page has failed and after a refresh', async () => {
  const { phone } = await openAsMember('member')
  await (await phone.shows(HOME)).locator('.coupons').tap()
  const frame = await phone.shows('memberCoupon')
  const list = frame.locator('.list')
  await couponCount(frame).toBe(5)
  await button(frame, '使用规则').first().tap()
  await frame.locator('.face:not([inert])').getByText('· 每单限用一张').waitFor()

  // Pages count from 0, so the first one recorded here, 1, is the second page of coupons.
  const pages: number[] = []
  // `push` returns the new length, which is 1 for the first request only: that one is aborted,
  // later ones go through, and all leave their page number in `pages`.
  await phone.page.route(COUPONS, (route) =>
    pages.push(route.request().postDataJSON().page) === 1 ? route.abort() : route.continue(),
  )
  // Each round swipes again before it counts, because a single swipe may come too early to load
  // anything. A negative `y` asks for the next page, a positive one for a refresh.
  const pullUntil = (count: number, y: number) =>
    expect
      .poll(
        async () => {
          await swipe(phone.page, list, { y })
          return frame.locator('.coupon').count()
        },
        { timeout: 20_000 },
      )
      .toBe(count)
  // The comma expression swipes first and then yields `pages`, so the poll goes on until a request
  // for page 1 has been recorded.
  await expect.poll(async () => (await swipe(phone.page, list, { y: -300 }), pages)).toContain(1)
  await hears(frame, '网络已失联，请检查网络设置')
  await pullUntil(8, -300)
  // The failed page is asked for again rather than skipped: 1 was aborted, 1 then brought three
  // coupons to the five.
  expect(pages).toEqual([1, 1])
  expect(await frame.locator('.state').allTextContents()).toEqual(['已锁定', '已使用', '已过期', '已过期'])

  // A refresh drops the list back to the five coupons of the first page. Settling before the next
  // pull keeps a refresh that is still running from mixing with it.
  await pullUntil(5, 300)
  await phone.settled()
  await pullUntil(8, -300)
  // A second pull can have begun another refresh.
  expect(new Set(pages.slice(2))).toEqual(new Set([0, 1]))
})

it('coupons that were opened offline with an old token load when the network is back', async () => {
  const { phone, member } = await openAsMember('', { storage: { expires_in: 1 } })
  // The network has to be gone before the page starts, so that its first load already fails.
  await phone.emit('networkStatusDidChange', { status: 'NONE' })
  await phone.start('memberCoupon', { guid: member.guid })
  const frame = await phone.shows('memberCoupon')
  await sees(frame, '网络已失联，请检查网络设置')
  await phone.emit('networkStatusDidChange', { status: 'WIFI' })
  await couponCount(frame).toBe(5)
  // An old token met while offline must not count as a logout.
  expect(await phone.stored('memberLogined')).toBe('true')
})

it('coupons that are pulled while they load again do not tell of an ended login', async () => {
  const { phone, member } = await openAsMember('', { storage: { expires_in: 1 } })
  await phone.emit('networkStatusDidChange', { status: 'NONE' })
  await phone.start('memberCoupon', { guid: member.guid })
  const frame = await phone.shows('memberCoupon')
  await sees(frame, '网络已失联，请检查网络设置')

  // A promise runs its executor at once, so `answer` is already the resolver when it is called
  // below. Until then the route holds the response back.
  let answer = () => {}
  const isPulled = new Promise<void>((resolve) => (answer = resolve))
  await phone.page.route(COUPONS, async (route) => {
    await isPulled
    await route.fulfill({ json: { resultCode: 413 } })
  })
  const request = phone.page.waitForRequest(COUPONS)
  await phone.emit('networkStatusDidChange', { status: 'WIFI' })
  // The pull must fall between request and answer, so the swipe waits for the request to be on its
  // way.
  await request
  await swipe(phone.page, frame.locator('.list'), { y: 300 })
  answer()
  await sees(frame, '当前没有优惠券')
})

/**
 * The token has expired and its refresh token is unknown to the server, so the login can't be
 * renewed. The app moves to `flightsIndex`, and going back uncovers the coupon page with its
 * notice.
 */
async function openWithEndedLogin() {
  const { phone, member } = await openAsMember('memberCoupon', {
    storage: { expires_in: 1, refresh_token: 'unknown' },
  })
  await phone.shows('flightsIndex')
  await phone.back()
  const frame = await phone.shows('memberCoupon')
  await sees(frame, '您的账号信息已过期，请重新登录')
  return { phone, member, frame }
}

it('coupons whose login has ended say so when they show again, and load after the next login', async () => {
  const { phone, member, frame } = await openWithEndedLogin()

  await returnWith(phone, loginRecords(member, 'vumi'))
  await couponCount(frame).toBe(5)
})

it('coupons whose login has ended tell that there are none when they are pulled after a login in another window', async () => {
  const { phone, member, frame } = await openWithEndedLogin()
  // Lets earlier requests finish, so that the route below answers the one the pull makes.
  await phone.settled()

  await phone.page.route(COUPONS, (route) => route.fulfill({ json: { resultCode: 413 } }))
  await phone.store(loginRecords(member, 'vumi'))
  // The new records alone are not enough for this test: the pull is what makes the list ask again.
  await swipe(phone.page, frame.locator('.list'), { y: 300 })
  await sees(frame, '当前没有优惠券')
})

it('the statement whose login has ended leads to the next one, and belongs to that member', async () => {
  const { phone } = await openAsMember('cashbackDetail', {
    storage: { expires_in: 1, refresh_token: 'unknown' },
  })
  await phone.shows('flightsIndex')
  await phone.back()
  const frame = await phone.shows('cashbackDetail')
  await tapButton(frame, '重试')
  const login = await phone.shows('memberLogin')
  const next = await newMember()
  await prove(login, next.mobile)
  const request = phone.page.waitForRequest(/memberId/)
  await tapButton(login, '登录')
  // The page was opened with the first member's guid in its query. The request after the login has
  // to carry the new member's instead.
  expect((await request).url()).toContain(next.guid)
  await frame.locator('.entry').first().waitFor()
})

it('an answer without its list does not pass for an empty one', async () => {
  const { phone, member } = await openPhoneAsMember({
    // One pattern covers the lists of all three pages below. Each answer reports success but lacks
    // its list, which has to show as an error and not as an empty page.
    prepare: (page) =>
      page.route(/member\/list|queryRecord|\/transactions\?/, (route) =>
        route.fulfill({ json: { resultCode: 200 } }),
      ),
  })
  const notices = {
    memberCoupon: '网络已失联，请检查网络设置',
    riceAwardList: '服务错误',
    riceRecordList: '服务错误',
  }
  for (const [page, notice] of Object.entries(notices)) {
    await phone.start(page, { guid: member.guid })
    await sees(await phone.shows(''), notice)
  }
})

it('the back key leads out of the wallet after its login has expired', async () => {
  const { phone, member } = await openPhoneAsMember({ app: 'vumi', page: 'memberAboutUs', hasClock: true })
  await phone.page.route('**/member/*/info*', (route) =>
    route.fulfill({ status: 401, json: { status: 401 } }),
  )
  // `memberAboutUs` stays underneath the wallet, which gives the last back key a page to return
  // to.
  await phone.open('memberCashback', { guid: member.guid })
  await phone.shows('flightsIndex')
  await phone.settled()

  await phone.back()
  const wallet = await phone.shows('memberCashback')
  await sees(wallet, '登录已失效，请重新登录')
  // Only the member's info is refused with 401, so the balance still loads beside the notice.
  await sees(wallet, '86.50')
  await phone.settled()
  await phone.pass(2000)
  // The first back key left `flightsIndex`; this one has to leave the wallet itself and not end up
  // at the login notice again.
  await phone.back()
  await phone.shows('memberAboutUs')
})

it('the wallet asks for nobody once the login that followed its first member has ended too, and leads to the next', async () => {
  const { phone } = await openAsMember('memberCashback')
  const asked = requestsTo<{ memberId: string }>(phone.page, '/api-cashback/balance')
  const wallet = await phone.shows('memberCashback')
  const next = await newMember()
  await returnWith(phone, loginRecords(next, 'vumi'))
  await sees(wallet, '86.50')
  await returnWith(phone, { memberLogined: 'false' })
  expect(await wallet.locator('.balance').textContent()).toBe('0')
  // The newest balance request still names the second member, so the logout was not followed by
  // one for the first member of the page's query.
  expect(asked.at(-1)?.memberId).toBe(next.guid)
  await sees(wallet, '您的账号信息已过期，请重新登录')
  await tapButton(wallet, '重试')
  await phone.shows('memberLogin')
})
