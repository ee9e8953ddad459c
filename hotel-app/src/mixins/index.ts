import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { modal } from '@engine/modal'
import { onHostEvent } from '@engine/page'
import { baseUrl, getSource } from '@hotel/constants/constants'
import { LANGUAGE, t, tc } from '@hotel/plugins/i18n'
import { popHomePage } from '@hotel/router/navigator'
import { routerPage } from '@hotel/router/page'
import { format } from '@hotel/utils/dateTool'
import { getQueryStringByName } from '@toolkit/addresses'
import { askHost } from '@toolkit/ask-host'
import { developerTools } from '@toolkit/developer-tools'
import { model } from '@toolkit/dialogs'
import { byDevice, isIphoneX, screenHeight } from './device'
import { router } from './router'

const VERSION = '0.0.21'
const EXPIRED_LOGIN_PAUSE = 1000

const env = environment()

/** The way out for a member whose login has expired. */
function resetLogin() {
  if (!hostModule('pageModule').openPage) return
  modal.toast({ message: '登录已失效，请重新登录' })
  setTimeout(popHomePage, EXPIRED_LOGIN_PAUSE)
}

const members = {
  ...developerTools,
  t,
  tc,
  model,
  router,
  routerPage,
  env,
  platform: env.platform.toLowerCase() as 'android' | 'ios' | 'web',
  lang: LANGUAGE,
  version: VERSION,
  staticBaseUrl: baseUrl,
  screenHeight,
  isIphoneX,
  getSource,
  getQuery: getQueryStringByName,
  /** The host's language. The catalogue doesn't follow it. */
  getLang: async () => (await askHost('langModule', 'getLang'))?.lang || LANGUAGE,
  formatDate: format,
  resetLogin,
  jumpBack: router.pop,
  /** For pages without anything that the back key should close first. */
  addPopBackListener: () => onHostEvent('popBack', router.pop),
  getIPhoneModelType: () => ({
    headerHeight: byDevice({ notched: 170, ios: 140, other: 140 }),
    bottomHeight: byDevice({ notched: 160, ios: 100, other: 100 }),
  }),
}

/** What every component of a hotel page can use. */
export const usePage = () => members
