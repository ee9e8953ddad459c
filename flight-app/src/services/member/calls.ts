/** The input field that the screen marks. */
export type InputField =
  'account' | 'code' | 'newPassword' | 'oldPassword' | 'password' | 'phone' | 'phone-email'

export interface MemberAnswer {
  /** A number or its text. */
  resultCode?: number | string
  promptMessage?: string
  generalDescription?: string
}

interface MemberCall {
  contentType?: string
  /** What the host makes the request token over: the body's record or its text. */
  tokenOver: 'record' | 'text'
  /** A success with a `promptMessage` means that a code was asked for again too soon. */
  isCodeRequest?: true
  /** By result code: the field at fault, if any, and a catalogue key. */
  refusals?: Record<number, readonly [field: InputField | '', key: string]>
  /** What the screen shows for all other codes. */
  otherwise: (answer: MemberAnswer) => string | undefined
}

const JSON_TYPE = 'application/json'
const JSON_UTF8 = 'application/json;charset=UTF-8'

const serverError = () => 'server_error'
const prompt = ({ promptMessage }: MemberAnswer) => promptMessage

const SERVER_ERROR = ['', 'server_error'] as const
const LOCKED = ['', 'sign_in_account_lock'] as const
const WRONG_CODE = ['code', 'sign_in_code_wrong'] as const
const LIMIT_REACHED = 'account_manage_auth_reach_limit'

const signUpCode = {
  contentType: JSON_UTF8,
  tokenOver: 'record',
  refusals: {
    400: ['account', 'sign_in_not_phone'],
    403: ['account', 'server_error'],
    406: ['account', LIMIT_REACHED],
    500: SERVER_ERROR,
    601: ['', 'sign_up_have_account'],
  },
  otherwise: prompt,
} as const satisfies MemberCall

const resetPassword = {
  contentType: JSON_TYPE,
  tokenOver: 'record',
  refusals: {
    400: ['password', 'pwd_invalid_warning'],
    401: ['', 'sign_in_code_wrong'],
    500: SERVER_ERROR,
  },
  otherwise: serverError,
} as const satisfies MemberCall

/** How the calls to the member service differ. */
export const memberCalls = {
  mobileAuthenticate: {
    contentType: JSON_TYPE,
    tokenOver: 'record',
    isCodeRequest: true,
    refusals: {
      400: ['phone', 'sign_in_not_account'],
      402: ['phone', 'sign_in_not_password'],
      406: ['phone', LIMIT_REACHED],
      500: SERVER_ERROR,
    },
    otherwise: prompt,
  },
  mobileVerifyAuthenticatePost: {
    contentType: JSON_TYPE,
    tokenOver: 'record',
    refusals: {
      400: ['phone', 'sign_in_not_phone'],
      401: WRONG_CODE,
      402: LOCKED,
      405: LOCKED,
      406: ['phone', LIMIT_REACHED],
    },
    otherwise: serverError,
  },
  authenticatePost: {
    contentType: JSON_TYPE,
    tokenOver: 'record',
    refusals: {
      400: ['phone-email', 'sign_in_not_account'],
      401: ['password', 'sign_in_password_wrong'],
      402: LOCKED,
      403: ['password', 'sign_in_not_password'],
      405: LOCKED,
    },
    otherwise: serverError,
  },
  thirdPartyLogin: { contentType: JSON_UTF8, tokenOver: 'text', otherwise: prompt },
  sendRegCodeByPhone: { ...signUpCode, isCodeRequest: true },
  sendRegCodeByEmail: signUpCode,
  verifyRegCodeByPhone: {
    contentType: JSON_TYPE,
    tokenOver: 'record',
    refusals: { 400: ['account', 'sign_in_not_phone'], 401: WRONG_CODE },
    otherwise: serverError,
  },
  resetPwdByMobile: resetPassword,
  resetPwdByEmail: resetPassword,
  sendResetCode: {
    contentType: JSON_TYPE,
    tokenOver: 'record',
    isCodeRequest: true,
    refusals: {
      400: ['account', 'reset_pwd_not_account'],
      406: ['account', LIMIT_REACHED],
      500: SERVER_ERROR,
    },
    otherwise: prompt,
  },
  verifyResetCode: {
    contentType: JSON_TYPE,
    tokenOver: 'record',
    refusals: { 400: ['account', 'reset_pwd_not_account'], 401: WRONG_CODE },
    otherwise: serverError,
  },
  getBasicMemberInfo: { tokenOver: 'text', otherwise: serverError },
  updateProfile: { contentType: JSON_UTF8, tokenOver: 'text', otherwise: serverError },
  changePassword: {
    contentType: JSON_UTF8,
    tokenOver: 'text',
    refusals: { 400: ['newPassword', 'pwd_invalid_warning'], 401: ['oldPassword', 'pwd_error'] },
    otherwise: serverError,
  },
  sendGeneralCode: {
    contentType: JSON_UTF8,
    tokenOver: 'record',
    isCodeRequest: true,
    refusals: {
      400: ['phone', 'invalid_phone_err'],
      406: ['phone', LIMIT_REACHED],
      500: SERVER_ERROR,
    },
    otherwise: prompt,
  },
  generalVerifyCode: {
    contentType: JSON_UTF8,
    tokenOver: 'record',
    refusals: { 400: ['phone', 'sign_in_not_phone'], 403: WRONG_CODE, 500: SERVER_ERROR },
    otherwise: prompt,
  },
  updateAccount: {
    contentType: JSON_TYPE,
    tokenOver: 'record',
    refusals: { 400: ['phone', 'invalid_phone_err'], 403: WRONG_CODE },
    otherwise: serverError,
  },
  setNewPassword: {
    contentType: JSON_UTF8,
    tokenOver: 'text',
    refusals: { 400: ['password', 'set_new_pwd_error'] },
    otherwise: serverError,
  },
  getMemberCoupons: {
    contentType: JSON_UTF8,
    tokenOver: 'text',
    refusals: {
      411: ['', 'ILLEGAL_INPUT'],
      412: ['', 'DATABASE_ERROR'],
      413: ['', 'EMPTY_RESULT'],
      500: ['', 'UNKNOWN_SERVER_ERROR'],
    },
    otherwise: ({ generalDescription }) => generalDescription,
  },
  refreshToken: { contentType: JSON_TYPE, tokenOver: 'record', otherwise: () => 'network_err' },
} satisfies Record<string, MemberCall>

export type MemberCallName = keyof typeof memberCalls

export const memberCall = (name: MemberCallName): MemberCall => memberCalls[name]
