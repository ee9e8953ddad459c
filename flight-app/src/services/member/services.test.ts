// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { answerRequest } from '../../../../gateway'
import { startGateway } from '../../../../gateway/testing'
import { SAMPLE_CODE } from '../../../../gateway/world/members'

const MOBILE = '13800138000'
const PASSWORD = 'clouds-2030'

type Listener = NonNullable<Parameters<typeof startGateway>[0]>

let gateway: Awaited<ReturnType<typeof startGateway>>
/** Stands before the sample gateway: it can hold a request back or answer in its place. */
let intercept: (path: string) => unknown
let paths: string[]

const listener: Listener = async (request, response) => {
  const path = request.url!.split('/').slice(-2).join('/')
  paths.push(path)
  const own = await intercept(path)
  if (own === undefined) return answerRequest(request, response)
  const { status = 200, ...body } = own as { status?: number }
  response.writeHead(status, { 'Content-Type': 'application/json' }).end(JSON.stringify(body))
}

const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null') as unknown
const session = () => ['token', 'guid', 'refresh_token', 'memberLogined'].map(stored)

/** Each page has modules of its own, but all share the storage. */
async function openPage() {
  vi.resetModules()
  return import('./services')
}

/** Holds the requests of one path back until they are released. */
function hold(path: string) {
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  intercept = (current) => (current === path ? released : undefined)
  return { release, isAsked: () => vi.waitFor(() => expect(paths).toContain(path)) }
}

beforeEach(async () => {
  localStorage.clear()
  startHost({})
  intercept = () => undefined
  paths = []
  gateway = await startGateway(listener)
})

afterEach(() => {
  gateway.stop()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

describe('a login', () => {
  it('by password stores the session, which then opens the member data', async () => {
    const { authenticatePost, getBasicMemberInfo, logout } = await openPage()
    const before = Date.now()
    const { token, guid, refresh_token } = await authenticatePost({ accountName: MOBILE, password: PASSWORD })
    expect(session()).toEqual([token, 'G-100001', refresh_token, 'true'])
    expect(stored('expires_in')).toBeGreaterThanOrEqual(before + 7_200_000)

    const information = await getBasicMemberInfo(guid, token)
    expect(information).toMatchObject({ token, mobile: MOBILE, basicAuthSupport: true })
    expect(stored('userBasicInfo')).toEqual(information)

    logout()
    expect(session()).toEqual(['', '', '', 'false'])
    expect(stored('userBasicInfo')).toBe('')
    expect(stored('expires_in')).toBeLessThanOrEqual(Date.now())
  })

  it('leaves the travellers to an open booking when it expires, and takes them along at a logout', async () => {
    const { authenticatePost, refreshToken, logout } = await openPage()
    const { refresh_token } = await authenticatePost({ accountName: MOBILE, password: PASSWORD })
    const travellers = [{ guid: 'P1', credential: { number: 'E12345678' } }]
    const stores = ['selectedPassengers', 'selectedTravellers', 'passenger'].map(
      (name) => `zyvra_store_${name}`,
    )
    const keys = [...stores, 'createdPassengers']
    for (const key of keys) localStorage.setItem(key, JSON.stringify(travellers))

    intercept = () => ({ status: 401 })
    await refreshToken(refresh_token)
    expect(keys.map(stored)).toEqual(keys.map(() => travellers))
    logout()
    expect(keys.map(stored)).toEqual([[], [], null, null])
  })

  it('of an outside account makes a new member without a number', async () => {
    const { thirdPartyLogin, getBasicMemberInfo } = await openPage()
    const account = {
      type: 'wechat' as const,
      nickName: '小明',
      avatar: 'https://pictures/1.png',
      openId: 'o1',
    }
    const { access_token, user_guid } = await thirdPartyLogin(account)
    expect(session()).toMatchObject([access_token, user_guid, expect.any(String), 'true'])
    expect(await getBasicMemberInfo(user_guid, access_token)).toMatchObject({
      tpNickName: '小明',
      mobile: '',
    })
  })

  it.each([
    ['13000000000', PASSWORD, 'phone-email', 'sign_in_not_account'],
    [MOBILE, 'wrong-password', 'password', 'sign_in_password_wrong'],
    ['13600136000', 'locked-2030', '', 'sign_in_account_lock'],
    ['13700137000', PASSWORD, 'password', 'sign_in_not_password'],
  ])('of %s with %s is refused', async (accountName, password, obj, msg) => {
    const { authenticatePost } = await openPage()
    await expect(authenticatePost({ accountName, password })).rejects.toEqual({ obj, msg })
    expect(session()).toEqual([null, null, null, null])
  })

  it('removes what is known of another member, but not of the same one', async () => {
    const { authenticatePost } = await openPage()
    const information = { nickName: '云上旅人' }
    localStorage.setItem('userBasicInfo', JSON.stringify(information))
    localStorage.setItem('guid', '"G-100001"')
    await authenticatePost({ accountName: MOBILE, password: PASSWORD })
    expect(stored('userBasicInfo')).toEqual(information)
    await authenticatePost({ accountName: 'ada@example.com', password: 'rivers-2030' })
    expect(stored('userBasicInfo')).toBe('')
  })

  it('that takes too long fails, yet its session is stored when it comes', async () => {
    const { authenticatePost } = await openPage()
    const { release, isAsked } = hold('authenticate/basic')
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    const login = authenticatePost({ accountName: MOBILE, password: PASSWORD }).catch(
      (failure: unknown) => failure,
    )
    await isAsked()
    vi.advanceTimersByTime(15_000)
    expect(await login).toEqual({ obj: '', msg: 'member_timeout' })
    expect(stored('memberLogined')).toBeNull()
    release()
    await vi.waitFor(() => expect(stored('memberLogined')).toBe('true'))
  })

  it.each(['the same page', 'another page'])('does not replace a later one from %s', async (place) => {
    const first = await openPage()
    const second = place === 'the same page' ? first : await openPage()
    const { release, isAsked } = hold('authenticate/basic')
    const slow = first.authenticatePost({ accountName: MOBILE, password: PASSWORD })
    await isAsked()
    const account = { type: 'qq' as const, nickName: 'B', avatar: '', openId: 'o2' }
    const { user_guid } = await second.thirdPartyLogin(account)
    release()
    await slow
    expect(stored('guid')).toBe(user_guid)

    second.logout()
    expect(session()).toEqual(['', '', '', 'false'])
  })
})

describe('a refresh', () => {
  const logIn = async () => {
    const page = await openPage()
    const { refresh_token } = await page.authenticatePost({ accountName: MOBILE, password: PASSWORD })
    paths = []
    return { ...page, refresh_token }
  }

  it('is shared by all who ask at the same moment', async () => {
    const { refreshToken, refresh_token, getBasicMemberInfo } = await logIn()
    const [one, other] = await Promise.all([refreshToken(refresh_token), refreshToken(refresh_token)])
    expect(one).toEqual(other)
    expect(paths).toHaveLength(1)
    expect(session()).toEqual([one.token, 'G-100001', one.refresh_token, 'true'])
    expect(await getBasicMemberInfo('G-100001', one.token!)).toMatchObject({ mobile: MOBILE })
  })

  it('is shared by pages where they can take turns', async () => {
    let last: Promise<unknown> = Promise.resolve()
    const request = (_name: string, work: () => Promise<unknown>) => (last = last.then(work))
    vi.stubGlobal('navigator', { locks: { request } })
    const { refreshToken, refresh_token } = await logIn()
    const otherPage = await openPage()
    const [one, other] = await Promise.all([
      refreshToken(refresh_token),
      otherPage.refreshToken(refresh_token),
    ])
    expect(other.token).toBe(one.token)
    expect(paths).toHaveLength(1)
  })

  it.each([
    [{ resultCode: 500 }, 'false', { obj: '', msg: 'network_err' }],
    [{ status: 503 }, 'false', { obj: '', msg: 'network_err' }],
    [{ status: 401 }, 'false', expect.objectContaining({ status: 401 })],
  ])('answered with %o logs the member out', async (answer, logined, outcome) => {
    const { refreshToken, refresh_token } = await logIn()
    const before = session()
    intercept = () => answer
    expect(await refreshToken(refresh_token).catch((failure: unknown) => failure)).toEqual(outcome)
    expect(session()).toEqual([...before.slice(0, 3), logined])
  })

  it('that a logout follows at once is not sent', async () => {
    const { refreshToken, refresh_token, logout } = await logIn()
    const refresh = refreshToken(refresh_token)
    logout()
    expect(await refresh).toEqual({ status: 401 })
    expect([paths, session()]).toEqual([[], ['', '', '', 'false']])
  })

  it('that is answered after a logout writes nothing', async () => {
    const { refreshToken, refresh_token, logout } = await logIn()
    const { release, isAsked } = hold('V4/refreshtoken')
    const refresh = refreshToken(refresh_token)
    await isAsked()
    logout()
    release()
    await refresh
    expect(session()).toEqual(['', '', '', 'false'])
  })

  it('leaves the login alone when the gateway cannot be reached', async () => {
    const { refreshToken, refresh_token } = await logIn()
    gateway.stop()
    await expect(refreshToken(refresh_token)).rejects.toEqual({ obj: '', msg: 'network_err' })
    expect(stored('memberLogined')).toBe('true')
  })

  it.each(['a success', 'a refusal'])(
    'that ends with %s after another login changes nothing',
    async (end) => {
      const { refreshToken, refresh_token, thirdPartyLogin } = await logIn()
      const { release, isAsked } = hold('V4/refreshtoken')
      const held = intercept
      if (end === 'a refusal')
        intercept = async (path) =>
          (await held(path)) ?? (path.startsWith('V4') ? { resultCode: 401 } : undefined)
      const refresh = refreshToken(refresh_token).catch(() => undefined)
      await isAsked()
      await thirdPartyLogin({ type: 'qq', nickName: 'D', avatar: '', openId: 'o4' })
      const later = session()
      release()
      await refresh
      expect(session()).toEqual(later)
      expect(later.at(-1)).toBe('true')
    },
  )
})

it('signs a new member up with one code for the login and the first password', async () => {
  const { sendRegCodeByPhone, verifyRegCodeByPhone, resetPwdByMobile, authenticatePost } = await openPage()
  const mobile = '13100131000'
  await sendRegCodeByPhone({ phone: mobile })
  await expect(verifyRegCodeByPhone({ mobile, code: '0000' })).rejects.toEqual({
    obj: 'code',
    msg: 'sign_in_code_wrong',
  })
  const { guid } = await verifyRegCodeByPhone({ mobile, code: SAMPLE_CODE })
  const reset = { account: mobile, code: SAMPLE_CODE }
  await expect(resetPwdByMobile({ ...reset, password: 'short' })).rejects.toMatchObject({ obj: 'password' })
  await resetPwdByMobile({ ...reset, password: 'long-enough' })
  expect(await authenticatePost({ accountName: mobile, password: 'long-enough' })).toMatchObject({ guid })
  await expect(sendRegCodeByPhone({ phone: mobile })).rejects.toEqual({
    obj: '',
    msg: 'sign_up_have_account',
  })
})

it('binds a number to the member after its code', async () => {
  const page = await openPage()
  const account = { type: 'qq' as const, nickName: 'C', avatar: '', openId: 'o3' }
  const { user_guid: guid, access_token: token } = await page.thirdPartyLogin(account)
  const mobile = '13200132000'
  await expect(page.sendGeneralCode({ guid, mobile: MOBILE }, token)).rejects.toMatchObject({ obj: 'phone' })
  await page.sendGeneralCode({ guid, mobile }, token)
  await expect(page.updateAccount({ guid, mobile }, token)).rejects.toMatchObject({ obj: 'code' })
  await page.generalVerifyCode({ account: mobile, code: SAMPLE_CODE }, token)
  await page.updateAccount({ guid, mobile }, token)
  expect(await page.getBasicMemberInfo(guid, token)).toMatchObject({ mobile })
  expect(await page.setNewPassword({ newPassword: 'first-2030' }, guid, token)).toMatchObject({
    resultCode: 200,
  })
  await expect(page.setNewPassword({ newPassword: 'second-2030' }, guid, token)).rejects.toMatchObject({
    msg: 'set_new_pwd_error',
  })
})

describe('a refusal', () => {
  const login = { mobile: MOBILE, code: '1' }

  it.each([
    ['mobileAuthenticate', { resultCode: '400' }, 'phone', 'sign_in_not_account'],
    ['mobileAuthenticate', { resultCode: 403, promptMessage: '稍后再试' }, '', '稍后再试'],
    ['mobileAuthenticate', { resultCode: '200', promptMessage: '稍后再试' }, '', 'repeat_error'],
    ['mobileAuthenticate', { status: 401 }, '', 'network_err'],
    ['mobileVerifyAuthenticatePost', { resultCode: 406 }, 'phone', 'account_manage_auth_reach_limit'],
    ['mobileVerifyAuthenticatePost', { resultCode: 403, promptMessage: 'x' }, '', 'server_error'],
    ['mobileVerifyAuthenticatePost', { resultCode: 200 }, '', 'server_error'],
  ] as const)('of %s by %o marks the field "%s"', async (name, answer, obj, msg) => {
    const page = await openPage()
    intercept = () => answer
    const call = name === 'mobileAuthenticate' ? page[name]({ phone: MOBILE }) : page[name](login)
    await expect(call).rejects.toEqual({ obj, msg })
  })

  it('of an expired login completes the calls in the member’s name', async () => {
    const { changePassword, getMemberCoupons, getQrcode } = await openPage()
    const passwords = { currentPassword: PASSWORD, newPassword: 'never-taken' }
    const coupons = { memberId: 'G-100001', order: 'ISSUE_DAY', lang: 'ZH', number: 5, page: 0 } as const
    expect(await changePassword(passwords, 'G-100001', 'expired')).toMatchObject({ status: 401 })
    expect(await getMemberCoupons(coupons, 'G-100001', 'expired')).toMatchObject({ status: 401 })
    await expect(getQrcode()).rejects.toBe('get_error')
  })
})

it('takes the refusal of a member without coupons for an empty list, and no other one', async () => {
  const { authenticatePost, getMemberCoupons } = await openPage()
  const { guid, token } = await authenticatePost({ accountName: 'ada@example.com', password: 'rivers-2030' })
  const request = { memberId: guid, order: 'ISSUE_DAY', lang: 'ZH', number: 5, page: 0 } as const
  expect(await getMemberCoupons(request, guid, token)).toEqual({ couponList: [], totalNumber: 0 })
  await expect(getMemberCoupons({ ...request, page: -1 }, guid, token)).rejects.toEqual({
    obj: '',
    msg: 'ILLEGAL_INPUT',
  })
})

it('has the request token made over the record or its text, and lets the host’s headers win', async () => {
  const calls = startHost({
    'nativeModule.getHeaderInfo': { authorization: 'token host-session-G-100001-1' },
    'nativeModule.getWToken': 'w',
  })
  const { changePassword, getBasicMemberInfo, verifyResetCode } = await openPage()
  await verifyResetCode({ account: MOBILE, code: '0000' }).catch(() => undefined)
  const passwords = { currentPassword: 'wrong', newPassword: 'never-taken' }
  await expect(changePassword(passwords, 'G-100001', 'expired')).rejects.toEqual({
    obj: 'oldPassword',
    msg: 'pwd_error',
  })
  await getBasicMemberInfo('G-100001', 'expired')
  expect(calls).toEqual([
    ['nativeModule.getHeaderInfo'],
    ['nativeModule.getWToken', { areaCode: '86', accountName: MOBILE, code: '0000' }],
    ['nativeModule.getWToken', JSON.stringify(passwords)],
    ['nativeModule.getWToken', ''],
  ])
})
