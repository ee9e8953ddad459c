/*
 * Answers sign-in, sign-up, password, profile and avatar requests. Most flows take two requests:
 * one sends a code to an account, and a later one checks it before opening a session or changing
 * the member. Refusals are mostly result codes in the body, and the same number can mean different
 * things on different routes. Handlers wrapped in forMember receive the signed-in member and write
 * to that shared object directly, while uploaded pictures and proven numbers live in this module's
 * memory.
 */
import privacyPolicy from '../content/static/terms/privacy-policy-zh.html?raw'
import { HttpAnswer, type GatewayRequest, type Routes } from '../service'
import {
  addMember,
  findAccount,
  isRightCode,
  memberOfOutsideAccount,
  sendCode,
  type Member,
} from '../world/members'
import { rasterTypeOf } from '../world/raster'
import { languageOf, pictureAddress } from '../world/request'
import { forMember, openSession, renewSession } from '../world/sessions'

type Texts = Record<string, string | undefined>

const OPEN = '/api-appapi-new-open'
/**
 * Serves both as a route pattern and, with the guid filled in, as the path stored for an uploaded
 * picture.
 */
const AVATAR = `${OPEN}/V3/avatar/{guid}`
const MEMBER = '/api-member-service-auth-v2/api/v1/member/{guid}'

const success = { resultCode: 200 }
const refusal = (resultCode: number) => ({ resultCode })

/**
 * Eleven digits, of which the first is 1 and the second 3 to 9. A missing value turns into the
 * text undefined and fails.
 */
const isMobile = (text: unknown) => /^1[3-9]\d{9}$/.test(String(text))
/**
 * Eight to sixteen characters without blanks or Chinese characters, so abc 12345 fails for its
 * blank.
 */
const isPassword = (text: unknown): text is string => /^[^\s\u4e00-\u9fa5]{8,16}$/.test(String(text))

/** Sends a code to a number or an address, unless its account is an example of a refusal. */
function answerCodeRequest(request: GatewayRequest<Texts>, account: string) {
  // Both examples return before sendCode. The second still reports success, so only its filled
  // promptMessage tells the screen that no code is on its way. A number that is just signing up
  // has no account, hence no example.
  const example = findAccount(account)?.example
  if (example === 'out of codes') return refusal(406)
  if (example === 'code asked too soon') {
    const isChinese = languageOf(request) === 'ZH'
    return {
      ...success,
      promptMessage: isChinese ? '请稍后再获取验证码' : 'Please wait before you ask again',
    }
  }
  sendCode(account)
  return { ...success, promptMessage: '' }
}

function informationOf(
  request: Pick<GatewayRequest, 'headers'>,
  { nickName, tpNickName, avatar, mobile, email, password }: Member,
) {
  // An uploaded picture is stored as a relative path and needs the gateway's address in front; one
  // from an outside account is already a full address. No avatar stays as it is.
  const isOwnPicture = avatar && !/^https?:/.test(avatar)
  return {
    nickName,
    tpNickName,
    avatar: isOwnPicture ? pictureAddress(request, avatar) : avatar,
    mobile,
    email,
    basicAuthSupport: !!password,
  }
}

/**
 * The code is checked here even if the verify route has already accepted it, because that route
 * leaves no mark of its success. An unknown account and a wrong code get the same 401.
 */
function resetPassword(account: string | undefined, { code, password }: Texts) {
  const member = findAccount(account)
  if (!member || !isRightCode(account!, code)) return refusal(401)
  if (!isPassword(password)) return refusal(400)
  member.password = password
  return success
}

/**
 * Keyed by the picture's name. Nothing here removes an entry, and upload relies on that: it names
 * a picture by the map's size plus one, which would repeat a name after a removal.
 */
const pictures = new Map<string, HttpAnswer>()

/** The numbers that members have shown to be theirs. */
const ownNumbers = new WeakMap<Member, string>()

/**
 * Also true for text that isn't a mobile number. A number without an account passes, as does the
 * member's own.
 */
const isOthersNumber = (member: Member, mobile: unknown) => {
  const owner = findAccount(mobile)
  return !isMobile(mobile) || (owner && owner !== member)
}

export const routes: Routes = {
  [`POST ${OPEN}/V4/mobile/authenticate/code`]: (request: GatewayRequest<Texts>) => {
    const { mobile } = request.body
    return findAccount(mobile) ? answerCodeRequest(request, mobile!) : refusal(400)
  },

  [`POST ${OPEN}/V4/mobile/authenticate/code/verify`]: ({
    body: { mobile, code },
  }: GatewayRequest<Texts>) => {
    const member = findAccount(mobile)
    if (!member) return refusal(400)
    // Tested before the code, so a locked account gets 402 even with the right one.
    if (member.example === 'locked') return refusal(402)
    if (!isRightCode(mobile!, code)) return refusal(401)
    // The flag tells the client that this member has no password yet, as after signing up by
    // mobile.
    return { ...success, data: { ...openSession(member), newFlag: !member.password } }
  },

  [`POST ${OPEN}/V4/authenticate/basic`]: ({ body: { accountName, password } }: GatewayRequest<Texts>) => {
    const member = findAccount(accountName)
    if (!member) return refusal(400)
    if (member.example === 'locked') return refusal(402)
    // Must come before the comparison, or a password that was never set would be compared with
    // what was sent.
    if (!member.password) return refusal(403)
    if (member.password !== password) return refusal(401)
    return { ...success, data: openSession(member) }
  },

  [`POST ${OPEN}/V3/thirdParty/{type}/signin`]: ({ params, body }: GatewayRequest<Texts>) => {
    const { openId, nickName = '', avatar = '' } = body
    if (!openId) return { ...refusal(400), promptMessage: '第三方登录失败' }
    // The type is part of the key, so equal ids from two outside services remain two accounts.
    const member = memberOfOutsideAccount(`${params.type} ${openId}`, { tpNickName: nickName, avatar })
    // This route has its own names for the token and guid, and puts the session's fields at the
    // top level instead of under data.
    const { token, guid, ...rest } = openSession(member)
    return { ...success, access_token: token, user_guid: guid, ...rest }
  },

  [`POST ${OPEN}/V4/refreshtoken`]: ({ body }: GatewayRequest<Texts>) => {
    // A token that was already used yields the same session again until that session is itself
    // renewed; after that it gets 401.
    const data = renewSession(body.refreshToken ?? '')
    return data ? { ...success, data } : refusal(401)
  },

  [`POST ${OPEN}/V4/signup/mobile/verifycode`]: (request: GatewayRequest<Texts>) => {
    const { mobile } = request.body
    if (!isMobile(mobile)) return refusal(400)
    // The reverse of signing in: here an existing account is the reason to refuse, with 601.
    return findAccount(mobile) ? refusal(601) : answerCodeRequest(request, mobile!)
  },

  [`POST ${OPEN}/V4/signup/email/verifycode`]: (request: GatewayRequest<Texts>) => {
    const { email } = request.body
    if (typeof email !== 'string' || !email.includes('@')) return refusal(400)
    return findAccount(email) ? refusal(601) : answerCodeRequest(request, email)
  },

  [`POST ${OPEN}/V4/signup/mobile/validate`]: ({ body: { mobile, code } }: GatewayRequest<Texts>) => {
    if (!isMobile(mobile)) return refusal(400)
    if (!isRightCode(mobile!, code)) return refusal(401)
    // A number that already has an account is signed in to it, so no second member is added for
    // it.
    return { ...success, ...openSession(findAccount(mobile) ?? addMember({ mobile })) }
  },

  [`POST ${OPEN}/V4/resetpassword/code`]: (request: GatewayRequest<Texts>) => {
    const { accountName } = request.body
    return findAccount(accountName) ? answerCodeRequest(request, accountName!) : refusal(400)
  },

  [`POST ${OPEN}/V4/resetpassword/code/verify`]: ({ body: { accountName, code } }: GatewayRequest<Texts>) => {
    if (!findAccount(accountName)) return refusal(400)
    return isRightCode(accountName!, code) ? success : refusal(401)
  },

  [`POST ${OPEN}/V4/mobile/resetPassword`]: ({ body }: GatewayRequest<Texts>) =>
    resetPassword(body.mobile, body),
  [`POST ${OPEN}/V4/email/resetPassword`]: ({ body }: GatewayRequest<Texts>) =>
    resetPassword(body.email, body),

  [`POST ${OPEN}/V3/generalverify`]: forMember<Texts>((member, request) => {
    const { mobile } = request.body
    // First of three steps to change a number: send a code, prove it through generalverifycode,
    // then save it through profile.
    return isOthersNumber(member, mobile) ? refusal(400) : answerCodeRequest(request, mobile!)
  }),

  [`POST ${OPEN}/V3/generalverifycode`]: forMember<Texts>((member, { body: { accountName, code } }) => {
    if (!isMobile(accountName)) return refusal(400)
    if (!isRightCode(accountName!, code)) return refusal(403)
    // Remembers the number for the profile route. Proving another one replaces it.
    ownNumbers.set(member, accountName!)
    return success
  }),

  [`POST ${OPEN}/V3/profile`]: forMember<Texts>((member, { body: { mobile } }) => {
    // Ownership is tested again, since another member may have taken the number after it was
    // proven.
    if (isOthersNumber(member, mobile)) return refusal(400)
    if (ownNumbers.get(member) !== mobile) return refusal(403)
    member.mobile = mobile!
    return success
  }),

  [`GET ${MEMBER}/info`]: forMember((member, request) => ({
    ...success,
    result: informationOf(request, member),
  })),

  [`POST ${MEMBER}/updateProfile`]: forMember<Texts>((member, request) => {
    // Only a missing name keeps the old one; an empty text replaces it.
    member.nickName = request.body.nickName ?? member.nickName
    return { ...success, result: informationOf(request, member) }
  }),

  [`POST ${MEMBER}/changePassword`]: forMember<Texts>(
    (member, { body: { currentPassword, newPassword } }) => {
      if (member.password !== currentPassword) return refusal(401)
      if (!isPassword(newPassword)) return refusal(400)
      member.password = newPassword
      return success
    },
  ),

  [`POST ${MEMBER}/setNewPassword`]: forMember<Texts>((member, { body: { newPassword } }) => {
    // Sets a first password only. A member who has one must use changePassword, which asks for the
    // current one.
    if (member.password || !isPassword(newPassword)) return refusal(400)
    member.password = newPassword
    return success
  }),

  [`POST ${AVATAR}/upload`]: forMember<Buffer>((member, { body }) => {
    // The type is read from the bytes and the sender's header is ignored, so a file that isn't a
    // known raster picture is refused.
    const contentType = rasterTypeOf(body)
    if (!contentType) return refusal(400)
    const name = `${pictures.size + 1}`
    pictures.set(name, new HttpAnswer(200, body, contentType))
    // The slice drops the leading slash, leaving the relative path that informationOf expects. The
    // first picture's path ends in /1, which the GET route below looks up.
    member.avatar = `${AVATAR.slice(1).replace('{guid}', member.guid)}/${name}`
    return success
  }),

  // Hands out the stored answer with the content type found at upload.
  [`GET ${AVATAR}/{name}`]: ({ params }) => pictures.get(params.name!) ?? new HttpAnswer(404, {}),

  'GET /api-appapi-new-auth/V4/wechat/qrcode/url': forMember((_, request) => ({
    ...success,
    data: pictureAddress(request, 'static/wechat/qr-code.png'),
  })),

  /** Where the phone reports that its member follows the service account. */
  'POST /sample-wechat/follow': forMember((member) => {
    // Read back by the user/page route, which the client can ask whether the member now follows.
    member.hasWeChatNotices = true
    return success
  }),

  'GET /terms/lumai/privacy-policy/ZH': () => new HttpAnswer(200, privacyPolicy, 'text/html; charset=utf-8'),

  'POST /api-data-cache/user/page': forMember(({ hasWeChatNotices }) => ({
    ...success,
    data: { wechatNotification: hasWeChatNotices },
  })),
}
