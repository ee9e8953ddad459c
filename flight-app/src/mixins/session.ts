import { hostModule } from '@engine/host-module'
import { isPageVisible } from '@engine/page'
import { t } from '@flight/plugins/i18n'
import { routerPage } from '@flight/router/page'
import { validNetwork } from '@flight/services/common/network'
import { isMainApp } from '@flight/services/common/session'
import {
  getMemberExpires,
  getMemberLogined,
  getMemberRefreshToken,
  getMemberToken,
  setMemberGuid,
  setMemberLogined,
  setUserBasicInfo,
} from '@flight/services/localstorage/session'
import { refreshToken } from '@flight/services/member/refresh'
import { model } from '@flight/utils/modules/model'
import { parseStored } from '@toolkit/stored-record'
import { lang } from './host-values'
import type { PageRouter } from './router'

const NOTICE_MILLISECONDS = 1000

let isReturning = false
/** Many pages ask again when they show again. Covering them anew each time would leave no way back. */
let hasPushedHome = false

/** The member's token, renewed when it has expired; nothing for a visitor. */
async function getToken(): Promise<string | undefined> {
  const expires = parseStored(await getMemberExpires())
  if (expires !== null && Date.now() < expires) return parseStored(await getMemberToken()) ?? undefined
  if (!(await validNetwork())) throw { msg: 'network_err' }
  const token = parseStored(await getMemberRefreshToken())
  return token === null ? undefined : (await refreshToken(token)).token
}

const goToHostsFlightHome = () => hostModule('mynavigator').goToFlightHome?.(true)

/** What the member's pages share: whether there is a login, and where to go without one. */
export function createSessionChecks(router: PageRouter) {
  return {
    getToken,
    validNetwork,
    /** As it is stored: JSON text, or the empty text. */
    getLogined: getMemberLogined,

    async checkLogin() {
      if (parseStored(await getMemberLogined()) === 'true') return
      router.resetTo([{ page: routerPage.memberHomeNoLogin }])
    },

    /** `err` is a catalogue key. */
    async alertToLogin(err?: string) {
      // The visitor's home sends whoever counts as logged in straight back.
      setMemberLogined('false')
      await model.alert({ message: t(err) || t('member_relogin_tip')!, okTitle: t('confirm')! })
      router.resetTo([{ page: routerPage.memberHomeNoLogin }, { page: routerPage.memberLogin }])
    },

    /** For answers that tell of an expired login. They can reach several pages at once: the visible one leaves. */
    toFlightHome() {
      setMemberLogined('false')
      if (!isPageVisible() || isReturning) return
      isReturning = true
      const message =
        lang.value === 'ZH' ? '登录已失效，请重新登录' : 'The Account has expired, please log in again'
      void model.toast({ message })
      setTimeout(() => {
        isReturning = false
        if (isMainApp()) return goToHostsFlightHome()
        if (!hasPushedHome) router.push({ page: routerPage.flights })
        hasPushedHome = true
      }, NOTICE_MILLISECONDS)
    },

    toLogin(loginChannel?: string) {
      if (!isMainApp()) return router.push({ page: routerPage.memberLogin, query: { loginChannel } })
      hostModule('nativeModule').openLoginPage?.((answer) => {
        if (answer !== 'SUCCESS') return goToHostsFlightHome()
        hostModule('memberModule').isLogin?.((login) => {
          setUserBasicInfo({ ...login })
          setMemberGuid(login.guid)
        })
      })
    },
  }
}
