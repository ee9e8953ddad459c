import { member } from '@flight/api'
import { get, post, type Answer } from '../common/services'
import type { UserBasicInfo } from '../localstorage'
import type { MemberAnswer, MemberCallName } from './calls'
import { judge, rejected, transmit, type MemberRequest, type RejectedCall } from './request'
import { beginInformation, beginLogin, type Session } from './session'

export { refreshToken } from './refresh'
export type { RejectedCall } from './request'
export { logout } from './session'

export interface OutsideAccount {
  type: 'qq' | 'wechat'
  nickName: string
  avatar: string
  openId: string
}

export interface CouponsRequest {
  memberId: string
  status?: MemberCoupon['status']
  order: 'ISSUE_DAY'
  lang: string
  /** The size of a page. */
  number: number
  /** From 0. */
  page: number
}

export interface MemberCoupon {
  couponId: string
  /** Tells copies of one coupon apart. */
  couponAssignmentId?: string
  displayName: string
  discountValue: number
  /** Lines with "|" between them. */
  displayDescription: string
  effectiveDate: string
  effectiveEnd: string
  status: 'READY' | 'LOCKED' | 'USED' | 'EXPIRED'
}

export interface MemberCoupons {
  couponList: MemberCoupon[]
  totalNumber: number
}

interface OutsideSession {
  access_token: string
  user_guid: string
  expires_in: number
  refresh_token: string
}

const areaCode = '86'

const call = (name: MemberCallName, request: MemberRequest) =>
  transmit(name, request, (response) => judge<MemberAnswer>(name, response))

/** Stores the session that the call brings, also when it comes too late for the screen. */
function logIn<Data>(
  name: MemberCallName,
  request: MemberRequest,
  sessionOf: (answer: Data) => Session | undefined,
) {
  const storeSession = beginLogin()
  return transmit(name, request, async (response) => {
    const answer = judge<Data>(name, response)
    const session = sessionOf(answer)
    if (!session?.token) throw rejected('server_error')
    await storeSession(session)
    return answer
  })
}

/** In the member's name. An expired login completes the call, and the answer's `status` tells of it. */
const callAsMember = <Data = MemberAnswer>(
  name: MemberCallName,
  request: MemberRequest,
  take = async (answer: unknown) => answer as Data,
) =>
  transmit(name, request, async (response) => {
    const answer = response.status === 401 ? response : await take(judge(name, response))
    return answer as Answer<Data>
  })

function loadInformation(name: MemberCallName, request: MemberRequest) {
  const storeInformation = beginInformation()
  return callAsMember<UserBasicInfo>(name, request, async (answer) => {
    const { result } = answer as { result?: UserBasicInfo }
    if (!result) throw rejected('server_error')
    const information = { ...result, token: request.token }
    await storeInformation(information)
    return information
  })
}

export const mobileAuthenticate = ({ phone }: { phone: string }) =>
  call('mobileAuthenticate', {
    url: member.mobileAuthenticate(),
    body: { areaCode, mobile: phone, booing: false },
  })

export const mobileVerifyAuthenticatePost = async ({ mobile, code }: { mobile: string; code: string }) => {
  const body = { areaCode, mobile, code, channel: 'pelo', booing: true }
  const { data } = await logIn<{ data: Session & { newFlag?: boolean } }>(
    'mobileVerifyAuthenticatePost',
    { url: member.mobileVerifyAuthenticatePost, body },
    (answer) => answer.data,
  )
  return data
}

export const authenticatePost = async ({
  accountName,
  password,
}: {
  accountName: string
  password: string
}) => {
  const body = { areaCode, accountName, password }
  const { data } = await logIn<{ data: Session }>(
    'authenticatePost',
    { url: member.authenticatePost, body },
    (answer) => answer.data,
  )
  return data
}

export const thirdPartyLogin = (account: OutsideAccount) =>
  logIn<OutsideSession>(
    'thirdPartyLogin',
    { url: member.thirdPartyLogin(account.type), body: account },
    ({ access_token, user_guid, ...rest }) => ({ token: access_token, guid: user_guid, ...rest }),
  )

export const sendRegCodeByPhone = ({ phone }: { phone: string }) =>
  call('sendRegCodeByPhone', { url: member.sendRegCodeByPhone(), body: { areaCode, mobile: phone } })

export const sendRegCodeByEmail = ({ email }: { email: string }) =>
  call('sendRegCodeByEmail', { url: member.sendRegCodeByEmail(), body: { email } })

export const verifyRegCodeByPhone = ({ mobile, code }: { mobile: string; code: string }) =>
  logIn<Session>(
    'verifyRegCodeByPhone',
    { url: member.verifyRegCodeByPhone, body: { areaCode, mobile, code } },
    (answer) => answer,
  )

interface PasswordReset {
  account: string
  code: string
  password: string
}

export const resetPwdByMobile = ({ account, code, password }: PasswordReset) =>
  call('resetPwdByMobile', {
    url: member.resetPwdByMobile,
    body: { areaCode, mobile: account, code, password },
  })

export const resetPwdByEmail = ({ account, code, password }: PasswordReset) =>
  call('resetPwdByEmail', { url: member.resetPwdByEmail, body: { email: account, code, password } })

export const sendResetCode = ({ account }: { account: string }) =>
  call('sendResetCode', { url: member.sendResetCode(), body: { areaCode, accountName: account } })

export const verifyResetCode = ({ account, code }: { account: string; code: string }) =>
  call('verifyResetCode', { url: member.verifyResetCode(), body: { areaCode, accountName: account, code } })

export const getBasicMemberInfo = (guid: string, token: string) =>
  loadInformation('getBasicMemberInfo', { url: member.getBasicMemberInfo(guid), guid, token })

export const updateProfile = (profile: { nickName?: string }, guid: string, token: string) =>
  loadInformation('updateProfile', { url: member.updateProfile(guid), body: profile, guid, token })

export const changePassword = (
  passwords: { currentPassword: string; newPassword: string },
  guid: string,
  token: string,
) => callAsMember('changePassword', { url: member.changePassword(guid), body: passwords, guid, token })

export const setNewPassword = (password: { newPassword: string }, guid: string, token: string) =>
  callAsMember('setNewPassword', { url: member.setNewPassword(guid), body: password, guid, token })

interface PhoneBinding {
  guid: string
  mobile: string
}

export const sendGeneralCode = ({ guid, mobile }: PhoneBinding, token: string) =>
  callAsMember('sendGeneralCode', {
    url: member.sendGeneralCode(),
    body: { guid, email: '', areaCode, mobile },
    token,
  })

export const generalVerifyCode = ({ account, code }: { account: string; code: string }, token: string) =>
  callAsMember('generalVerifyCode', {
    url: member.generalVerifyCode(),
    body: { areaCode, accountName: account, code },
    token,
  })

export const updateAccount = ({ guid, mobile }: PhoneBinding, token: string) =>
  callAsMember('updateAccount', {
    url: member.updateAccount,
    body: { guid, email: '', areaCode, mobile },
    token,
  })

/**
 * The guid stands in the request record; callers hand it over once more. The gateway refuses a member without coupons,
 * who has an empty list all the same.
 */
export const getMemberCoupons = (request: CouponsRequest, _guid: string, token: string) =>
  callAsMember<MemberCoupons>('getMemberCoupons', {
    url: member.getMemberCoupons,
    body: request,
    token,
  }).catch((failure: RejectedCall): Answer<MemberCoupons> => {
    if (failure.msg !== 'EMPTY_RESULT') throw failure
    return { couponList: [], totalNumber: 0 }
  })

/** The address of a picture. */
export const getQrcode = () => get<{ data: string }>(member.getQrcode, true)

export const getUserPageInfo = (request: { guid: string; lang: string }) =>
  post<{ data: { wechatNotification: boolean } }>(member.getUserPageInfo, request, true)
