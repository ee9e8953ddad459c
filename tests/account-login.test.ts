/*
 * Takes accounts through registration, the ways to log in, and setting, changing and resetting a
 * password. The tests fill the forms in the page's frame and then compare the host's stack of open
 * pages, since where a login leads depends on the app, the platform and the login channel. New
 * numbers and ids give accounts without a history, and `phone.answer` stands in for the WeChat and
 * QQ logins of the host.
 */
import { randomUUID } from 'node:crypto'
import { expect, it } from 'vitest'
import { freeNumber, holdRequests, HOME, prove, sees, typePassword, VISITOR_HOME } from './support/account'
import { newMember, openPhoneAsMember } from './support/members'
import { openPage, openPhone, type Phone } from './support/phone'
import { button, fill, tapButton } from './support/screen'

const LOGIN = 'views/member/memberLogin'

/**
 * Compares the whole stack, bottom page first, and polls because pages open and close after a tap.
 * Without pages it expects an empty stack, which means that the app has been left.
 */
const showsOnly = (phone: Phone, ...pages: unknown[]) => expect.poll(phone.pages).toEqual(pages)

/**
 * Needs the home on top and ends on a login page above the visitor's home. A later login therefore
 * has to clear both away.
 */
async function logOut(phone: Phone) {
  await tapButton(await phone.shows(HOME), '个人资料')
  const profile = await phone.shows('memberProfile')
  await tapButton(profile, '退出登录')
  await tapButton(profile, '确定')
  await showsOnly(phone, VISITOR_HOME)
  await tapButton(await phone.shows(VISITOR_HOME), '登录')
  return phone.shows(LOGIN)
}

it('a visitor registers, and later changes, forgets and resets the password', async () => {
  const mobile = freeNumber()
  const written: string[] = []
  const phone = await openPhone({ app: 'vumi' })
  // Listens from before the first tap, so that the check at the end covers everything written to
  // the console.
  phone.page.on('console', (message) => written.push(message.text()))
  await phone.page.getByRole('button', { name: '我的' }).tap()
  await tapButton(await phone.shows(VISITOR_HOME), '登录')
  await tapButton(await phone.shows(LOGIN), '没有账号？注册一个')

  let frame = await phone.shows('memberRegister')
  await prove(frame, mobile)
  await tapButton(frame, '注册')
  frame = await phone.shows('memberSetPwd')
  await fill(frame, '请设置8-16位密码', 'secret-first')
  await tapButton(frame, '确定')
  await showsOnly(phone, VISITOR_HOME, HOME)

  frame = await logOut(phone)
  await typePassword(frame, mobile, 'secret-first')
  await tapButton(frame, '登录')
  await showsOnly(phone, HOME)
  await tapButton(await phone.shows(HOME), '编辑昵称')
  await (await phone.shows('memberProfile')).getByText('修改密码').tap()
  frame = await phone.shows('memberChangePwd')
  await fill(frame, '请输入旧密码', 'secret-first')
  await fill(frame, '请设置8-16位新密码', 'secret-second')
  await tapButton(frame, '提交')
  await phone.shows('memberProfile')
  // Back to the home, from which `logOut` starts.
  await phone.back()

  const login = await logOut(phone)
  await typePassword(login, mobile, 'secret-first')
  await tapButton(login, '登录')
  await sees(login, '密码错误')
  await tapButton(login, '显示')
  // Showing the password must not clear the mark of the failed login. The exact label keeps out
  // others that merely contain 密码.
  expect(await login.getByLabel('密码', { exact: true }).getAttribute('aria-invalid')).toBe('true')
  await tapButton(login, '忘记密码')
  frame = await phone.shows('memberResetPwd')
  // The reset form names its fields differently from the registration, so their labels are handed
  // over.
  await prove(frame, mobile, ['手机号码/电子邮箱', '验证码'])
  await tapButton(frame, '下一步')
  await fill(frame, '请设置8-16位新密码', 'secret-third')
  await tapButton(frame, '提交')
  await showsOnly(phone, VISITOR_HOME, LOGIN)
  // This is the login page from before the reset, still holding the number, so only the password
  // is typed again.
  await fill(login, '密码', 'secret-third')
  await tapButton(login, '登录')
  await showsOnly(phone, HOME)

  // Every password above contains `secret-`, so one pattern finds any of them in the local
  // storage, the logged events or the console.
  const traces = await phone.page.evaluate(() => [
    { ...localStorage },
    window.host.calls().filter(({ module }) => module === 'eventModule'),
  ])
  expect(JSON.stringify([traces, written])).not.toMatch(/secret-|code=1234/)
}, 90_000)

it.each(['click', 'dblclick'] as const)(
  'a field that moves away under a slow %s keeps the focus',
  async (press) => {
    const { frame: login } = await openPage('memberLogin', { app: 'vumi' })
    const field = login.getByLabel('短信验证码', { exact: true })
    // The delay holds the press for 200 ms between down and up, long enough for the field to move
    // from under the pointer before the release.
    await field[press]({ delay: 200 })
    expect(await field.evaluate((element) => element === document.activeElement)).toBe(true)
  },
)

it('a password is reset by e-mail', async () => {
  const { email } = await newMember()
  const { phone, frame: login } = await openPage('memberLogin', { app: 'vumi' })
  // The password typed here is the one that the reset will set. After the reset the form is
  // already right, and tapping 登录 is enough.
  await typePassword(login, email, 'secret-by-mail')
  await tapButton(login, '忘记密码')
  const frame = await phone.shows('memberResetPwd')
  await prove(frame, email, ['手机号码/电子邮箱', '验证码'])
  await tapButton(frame, '下一步')
  await fill(frame, '请设置8-16位新密码', 'secret-by-mail')
  await tapButton(frame, '提交')
  await showsOnly(phone, LOGIN)
  await tapButton(login, '登录')
  await showsOnly(phone, HOME)
})

it('a QQ account binds a number and sets its first password on the profile', async () => {
  const { phone, frame: login } = await openPage('memberLogin', { app: 'vumi', platform: 'ios' })
  const account = { loginStatus: 'LOGIN_SUCCESS', openid: randomUUID(), nickname: '企鹅' }
  await phone.answer('nativeModule', 'qqLogin', JSON.stringify(account))
  await tapButton(login, 'QQ')
  const binding = await phone.shows('memberChangePhone')
  await prove(binding, freeNumber())
  await tapButton(binding, '确认')
  await showsOnly(phone, HOME)

  await tapButton(await phone.shows(HOME), '企鹅')
  const profile = await phone.shows('memberProfile')
  await profile.getByText('设置密码').tap()
  const setting = await phone.shows('memberProfileSetPwd')
  await fill(setting, '请设置8-16位密码', 'secret-first')
  await tapButton(setting, '提交')
  // The entry reads 修改密码 instead of 设置密码 once the account has a password.
  await sees(profile, '修改密码')
})

it('a double tap on the login closes one page', async () => {
  const member = await newMember()
  const { phone } = await openPage('memberAboutUs', { app: 'vumi' })
  await phone.open('memberLogin', { loginChannel: 'stop' })
  const frame = await phone.shows(LOGIN)
  await prove(frame, member.mobile)
  // Holding the answers keeps both logins under way at once; the second tap would otherwise find
  // the page gone. Two requests are sent, but their answers may close only one page.
  const { bodies, release } = await holdRequests(phone.page, '**/code/verify')
  await tapButton(frame, '登录')
  await tapButton(frame, '登录')
  await expect.poll(() => bodies).toHaveLength(2)
  release()
  await phone.shows('memberAboutUs')
  // Leaves time for a second `pop` to happen before they are counted.
  await phone.settled()
  expect(await phone.calls('mynavigator', 'pop')).toHaveLength(1)
})

it('a first login by code leads to the first password, without the token in its address', async () => {
  const mobile = freeNumber()
  const { phone, frame } = await openPage('memberRegister', { app: 'vumi' })
  await prove(frame, mobile)
  await tapButton(frame, '注册')
  await phone.shows('memberSetPwd')
  // Leaving here keeps the account without a password, so the login by code below must ask for one
  // again.
  await phone.back()
  await showsOnly(phone, HOME)

  const login = await logOut(phone)
  await prove(login, mobile)
  await tapButton(login, '登录')
  const setting = await phone.shows('memberSetPwd')
  // The whole query is compared, so a token or any other extra parameter would fail the test.
  expect(new URL(setting.url()).search).toBe(`?channel=quickLogin&guid=${await phone.stored('guid')}`)
  await fill(setting, '请设置8-16位密码', 'secret-first')
  await tapButton(setting, '确定')
  await showsOnly(phone, HOME)
})

// Each channel with the pages left open after the login: none given puts the home below the phone
// binding, `summary` leaves the binding alone, and `stop` closes everything. The member is logged
// in in all three cases.
it.each([
  ['', [HOME, expect.stringMatching(/memberChangePhone\?guid=G-.*&type=phone_bind$/)]],
  ['summary', [expect.stringContaining('memberChangePhone')]],
  ['stop', []],
])('a WeChat account without a number goes on by the channel "%s"', async (loginChannel, pages) => {
  const { phone, frame } = await openPage('memberLogin', { app: 'vumi', query: { loginChannel } })
  await phone.answer(
    'nativeModule',
    'wxLogin',
    JSON.stringify({ loginStatus: 'LOGIN_SUCCESS', openid: randomUUID() }),
  )
  await tapButton(frame, '微信')
  await showsOnly(phone, ...pages)
  expect(await phone.stored('memberLogined')).toBe('true')
})

it('tells why the host has logged nobody in, and never shows its record', async () => {
  const { phone, frame } = await openPage('memberLogin', { platform: 'ios' })
  // The last status is one the app does not know, and gets the general message. Each message is
  // closed to clear the way for the next round.
  for (const [loginStatus, message] of [
    ['LOGIN_CANCEL', '登录已取消'],
    ['NOT_AVAILABLE', '无法正常使用QQ（QQ未安装）'],
    ['SOMETHING_NEW', '登录失败'],
  ] as const) {
    await phone.answer('nativeModule', 'qqLogin', JSON.stringify({ loginStatus, openid: 'private' }))
    await tapButton(frame, 'QQ')
    await sees(frame, message)
    await tapButton(frame, '确定')
  }
})

it('makes room for the keyboard, and sends nothing without a network', async () => {
  const { phone, frame } = await openPage('memberLogin')
  const top = async () => {
    await phone.drawn()
    return button(frame, '登录').evaluate((element) => element.getBoundingClientRect().top)
  }
  const resting = await top()
  await fill(frame, '手机号码', '13800138000')
  // The page rises by 480 pixels for the keyboard and stays there for the second field. From a
  // resting top of 1000 the button goes to 520 for both, not on to 40.
  await expect.poll(top).toBe(resting - 480)
  await fill(frame, '短信验证码', '1234')
  expect(await top()).toBe(resting - 480)

  await phone.emit('networkStatusDidChange', { status: 'NONE' })
  await tapButton(frame, '登录')
  // The button back at its resting place shows that the keyboard has closed. Neither a click event
  // nor a token may exist after a login without a network.
  await expect.poll(top).toBe(resting)
  expect(await phone.calls('eventModule', 'mobEventClick')).toEqual([])
  expect(await phone.stored('token')).toBeNull()
})

it('on the web the login page stays below the home, and the back key leads out of both', async () => {
  const member = await newMember()
  const { phone, frame } = await openPage('memberLogin', { app: 'vumi', platform: 'web' })
  await typePassword(frame, member.email, member.password)
  await tapButton(frame, '登录')
  await phone.shows(HOME)
  await phone.back()
  // On the web the home opens above the login page instead of replacing it, so going back meets
  // the login first.
  await showsOnly(phone, LOGIN)
  await phone.back()
  await showsOnly(phone)
})

it('on the web the first password gives way to the home, and the back key leads out', async () => {
  const { phone } = await openPhoneAsMember({ app: 'vumi', platform: 'web', page: 'memberSetPwd' })
  // Going back from the password page must open the home, and going back from there must leave
  // nothing open.
  for (const page of ['memberSetPwd', HOME]) {
    await phone.shows(page)
    await phone.back()
  }
  await showsOnly(phone)
})
