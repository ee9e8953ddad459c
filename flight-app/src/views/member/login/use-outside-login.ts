/*
 * Signs a member in with a QQ or WeChat account. The host is asked for the account, its details go
 * to the login service, and the guid and token that come back are handed to `loggedIn`. Refusals
 * and failed requests all surface in the catch of the returned function, which shows them as one
 * alert. `end` is asked again after the waits for the host, so a form that is over sends no
 * account on and shows no alert.
 */
import type { FormEnd } from '@flight/components/member/form/use-form-end'
import { failureText } from '@flight/components/member/form/use-member-form'
import type { Login } from '@flight/components/member/use-member-login'
import { t } from '@flight/plugins/i18n'
import { validNetwork } from '@flight/services/common/network'
import { thirdPartyLogin, type OutsideAccount } from '@flight/services/member/services'
import { qqLogin, wxLogin } from '@flight/services/native/services'
import UmengService from '@flight/services/umeng/service'
import { model } from '@toolkit/dialogs'
import { useTapLock } from '@toolkit/tap-lock'

type Way = OutsideAccount['type']

const ways = {
  qq: { event: 'qq_btn', ask: qqLogin },
  wechat: { event: 'wexin_btn', ask: wxLogin },
}

/**
 * For `qq` a status of NOT_AVAILABLE gives `not_available_qq`; a missing status ends as
 * `login_failed`.
 */
function refusalOf(status: string | undefined, type: Way) {
  if (status === 'LOGIN_CANCEL') return 'login_cancel'
  return status === 'NOT_AVAILABLE' ? `not_available_${type}` : 'login_failed'
}

/** Logs in with the QQ or WeChat account that the host knows. */
export function useOutsideLogin(end: FormEnd, loggedIn: (login: Login) => Promise<void>) {
  // A double tap fails twice.
  const telling = useTapLock()

  async function signIn(type: Way) {
    // A rejected call becomes undefined and so takes the same way as a refusal below.
    const answer = await ways[type].ask().catch(() => undefined)
    if (answer?.loginStatus !== 'LOGIN_SUCCESS') throw { msg: refusalOf(answer?.loginStatus, type) }
    if (end.isOver()) return
    const { nickname: nickName = '', figureurl: avatar = '', openid: openId = '' } = answer
    const session = await thirdPartyLogin({ type, nickName, avatar, openId })
    // Awaited, so that a failure in the caller's step reaches the alert too.
    await loggedIn({ guid: session.user_guid, token: session.access_token })
  }

  return async function logInWith(type: Way) {
    if (end.isOver() || !(await validNetwork(true))) return
    UmengService.mobEventClick(ways[type].event)
    try {
      await signIn(type)
    } catch (failure) {
      if (!end.isOver())
        await telling.run(() => model.alert({ message: failureText(failure), okTitle: t('confirm')! }))
    }
  }
}
