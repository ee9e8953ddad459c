/*
 * Checks logging in through the page tests/login, first in the main app and then with app set to
 * vumi. openGate opens that page, taps a button on it and hands back events, which reads the text
 * of .events afresh on each call, so expect.poll can repeat it until the answer has arrived. The
 * tests then compare what the phone has stored with the event that was reported. In the main app
 * the host is asked to log the visitor in; in the other edition the visitor types a number and a
 * code inside the frame.
 */
import type { Frame } from 'playwright-core'
import { describe, expect, it } from 'vitest'
import { openPhone } from './support/phone'
import { fill, tapButton } from './support/screen'

const PAGE = 'tests/login'
const SAMPLE_CODE = '1234'

/**
 * The options are spread after page, so an option named page would win over PAGE. The tap is
 * already done when this returns, so anything that must be in place before it has to go into the
 * options.
 */
async function openGate(options: Parameters<typeof openPhone>[0], opener = 'gate') {
  const phone = await openPhone({ page: PAGE, ...options })
  const frame = await phone.shows(PAGE)
  await frame.getByRole('button', { name: opener }).tap()
  return { phone, frame, events: () => frame.locator('.events').textContent() }
}

async function askForCode(frame: Frame, mobile: string) {
  await fill(frame, '手机号码', mobile)
  await tapButton(frame, '获取验证码')
}

describe('in the main app', () => {
  it('a member passes at once', async () => {
    const { phone, events } = await openGate({ member: '1' })
    await expect.poll(events).toBe('success G-100001')
    expect(await phone.stored('guid')).toBe('G-100001')
    expect(await phone.stored('userBasicInfo')).toMatchObject({ login: true, guid: 'G-100001' })
    expect(await phone.calls('nativeModule', 'openLoginPage')).toEqual([])
  })

  it('a visitor logs in on the page of the host', async () => {
    const { phone, events } = await openGate({})
    // The button is looked up on phone.page and not in the frame, because the login page belongs
    // to the host and lies outside the frame of the page under test.
    await phone.page.getByRole('button', { name: '登录 · Log in' }).tap()
    await expect.poll(events).toBe('success G-100001')
    expect(await phone.stored('userBasicInfo')).toMatchObject({ guid: 'G-100001' })
  })

  it.each(['CANCEL', 'SUCCESS'])('the answer %s alone makes nobody a member', async (answer) => {
    const phone = await openPhone({ page: PAGE })
    // The answer has to be set before the gate is tapped. That is why this case opens the phone
    // itself: openGate would already have tapped.
    await phone.answer('nativeModule', 'openLoginPage', answer)
    const frame = await phone.shows(PAGE)
    await tapButton(frame, 'gate')
    await expect.poll(() => frame.locator('.events').textContent()).toBe('fail')
    expect([await phone.stored('userBasicInfo'), await phone.stored('guid')]).toEqual([null, null])
  })
})

describe('in the flight edition', () => {
  it.each([
    [{ memberLogined: 'true', guid: 'G-7' }, 'success G-7'],
    [{ memberLogined: 'true' }, 'fail'],
  ])('%j is enough to answer', async (storage, event) => {
    const { frame, events } = await openGate({ app: 'vumi', storage })
    await expect.poll(events).toBe(event)
    // count doesn't wait, so it is read after the event has arrived; earlier, a zero could just
    // mean that the dialog had not opened yet.
    expect(await frame.getByRole('dialog').count()).toBe(0)
  })

  it('a visitor logs in with a phone number and a code', async () => {
    const { phone, frame, events } = await openGate({ app: 'vumi', storage: { memberLogined: 'false' } })
    await fill(frame, '手机号码', '1390013900x')
    await tapButton(frame, '获取验证码')
    await frame.getByText('该号码无效，请重新输入').waitFor()

    // Blanks inside the number are accepted: the button changes to 60s, whereas the eleven
    // characters ending in x were refused above.
    await askForCode(frame, '139 0013 9000')
    await frame.getByRole('button', { name: '60s' }).waitFor()
    await fill(frame, '短信验证码', '0000')
    await tapButton(frame, '确认')
    await frame.getByText('验证码错误').waitFor()
    expect(await phone.stored('token')).toBeNull()

    await fill(frame, '短信验证码', SAMPLE_CODE)
    // Typing a new code has to remove the old message at once, before the code is confirmed, since
    // count takes a single look.
    expect(await frame.getByText('验证码错误').count()).toBe(0)
    await tapButton(frame, '确认')
    // The panel closes before it reports; a screen takes the failure as the order to close the gate.
    await expect.poll(events).toBe('fail, success G-100002')
    expect([await phone.stored('guid'), await phone.stored('memberLogined')]).toEqual(['G-100002', 'true'])
  })

  it.each([
    ['13000130000', '该账号还未注册，去注册 >'],
    ['13500135000', '请求过于频繁'],
    ['13400134000', '当天发送次数已达上限，请明天再试'],
  ])('%s gets no code and hears why', async (mobile, message) => {
    const { frame } = await openGate({ app: 'vumi' })
    await askForCode(frame, mobile)
    await frame.getByText(message).waitFor()
    // The button still has its first name and shows no seconds, so a refused request starts no
    // countdown.
    await frame.getByRole('button', { name: '获取验证码' }).waitFor()
  })

  it('a further code is there after a minute that was spent in another app', async () => {
    const { phone, frame } = await openGate({ app: 'vumi' })
    const leaving = Date.now()
    // A fixed time stops Date.now while timers go on running, so the seconds left depend on the
    // times set here and not on how long the test takes.
    await phone.page.clock.setFixedTime(leaving)
    await askForCode(frame, '13900139000')
    await frame.getByRole('button', { name: /^\d+s$/ }).waitFor()
    // The minute begins with the answer.
    await phone.settled()

    await phone.emit('iosAppViewDisappear')
    // Hardly any real time passes between leaving and coming back. A countdown that took off one
    // second per tick would still stand near 60; only one that compares times finds the minute
    // over.
    await phone.page.clock.setFixedTime(leaving + 60_000)
    await phone.emit('AppWillEnterForeground')
    await frame.getByRole('button', { name: '获取验证码' }).waitFor()
  })

  it.each([
    ['gate', 'fail', 'stop'],
    ['panel', 'otherLogin', 'summary'],
  ])('the %s leads to the other ways to log in', async (opener, event, loginChannel) => {
    const { phone, frame, events } = await openGate({ app: 'vumi' }, opener)
    await tapButton(frame, '其他登录方式')
    await expect.poll(phone.pages).toEqual([PAGE, `views/member/memberLogin?loginChannel=${loginChannel}`])
    expect(await events()).toBe(event)
  })
})
