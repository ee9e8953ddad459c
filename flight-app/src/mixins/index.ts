import { environment } from '@engine/environment'
import { hostModule } from '@engine/host-module'
import { onHostEvent } from '@engine/page'
import { webRouter } from '@engine/web-router'
import { airlineLogoSrc, baseUrl, getSource, otaLogoSrc, shareOrderSrc } from '@flight/constants/constants'
import { featureConfig } from '@flight/constants/featureConfig'
import { i18n, t, tc } from '@flight/plugins/i18n'
import { routerPage } from '@flight/router/page'
import { getBaseUrl } from '@flight/utils/modules/navigator'
import { getQueryStringByName } from '@flight/utils/tools/string'
import { askHost } from '@toolkit/ask-host'
import { getCurrentInstance, getCurrentScope, ref, type Ref } from 'vue'
import { developerTools } from './developer-tools'
import { currency, isIphoneX, lang } from './host-values'
import { createRouter } from './router'
import { createSessionChecks } from './session'
import { createWebViews } from './web-views'

const env = environment()
const isWeb = env.platform === 'Web'

/** A value of the page's query. On the phone a missing one is the empty text. */
function getQuery(key: string): string {
  return isWeb ? webRouter.query[key]! : getQueryStringByName(key)
}

/** The host's currency at this moment. */
async function getCurrency2(): Promise<string | undefined> {
  if (isWeb || !hostModule('nativeModule').getCurrency) return 'CNY'
  return (await askHost('nativeModule', 'getCurrency'))?.currency
}

/** A height of the 750 by 1334 design on the screen at hand. */
function calculateHeight(height: number) {
  const { deviceWidth, deviceHeight } = environment()
  return height - (1334 - (750 / deviceWidth) * deviceHeight)
}

/** Compares two records by one field for sorting; `isAscending` false turns the order round. */
function _sortBy<Key extends string>(attr: Key, isAscending: unknown = true) {
  const direction = isAscending ? 1 : -1
  return (one: Record<Key, string | number>, other: Record<Key, string | number>) => {
    if (one[attr] < other[attr]) return -direction
    if (one[attr] > other[attr]) return direction
    return 0
  }
}

/** The same for all components of a page. */
const shared = {
  ...developerTools,
  i18n,
  t,
  tc,
  routerPage,
  platform: env.platform.toLowerCase() as 'android' | 'ios' | 'web',
  env,
  isWeb,
  lang,
  currency,
  isIphoneX,
  featureConfig,
  staticBaseUrl: baseUrl,
  getBaseUrl,
  getQuery,
  getLang: () => lang.value,
  /** The sign before coupon amounts, which are always in yuan. `currency` and `getCurrency2` tell the phone's. */
  getCurrency: () => '¥',
  getCurrency2,
  calculateHeight,
  _sortBy,
  getSource,
  airlineLogoSrc,
  otaLogoSrc,
  shareOrderSrc,
}

const firstAppearances = new WeakMap<object, Ref<boolean>>()

/** One flag for a component and all the composables that it calls. */
function useFirstAppear() {
  const owner = getCurrentInstance() ?? getCurrentScope() ?? {}
  if (!firstAppearances.has(owner)) firstAppearances.set(owner, ref(true))
  return firstAppearances.get(owner)!
}

/** What every component of a flight or member page can use. */
export function usePage() {
  const isFirstAppear = useFirstAppear()
  const router = createRouter(isFirstAppear)
  return {
    ...shared,
    ...createWebViews(router),
    ...createSessionChecks(router),
    isFirstAppear,
    router,
    jumpBack: router.pop,
    /** For pages without anything that the back key should close first. */
    addPopBackListener: () => onHostEvent('popBack', router.pop),
  }
}
