import { i18n, t, tc } from '@flight/plugins/i18n'
import { createApp, defineAsyncComponent, watchEffect, type Component } from 'vue'
import { followHost, hostValuesKnown, startHostValues } from './host-values'
import '@toolkit/page.css'

declare module 'vue' {
  interface ComponentCustomProperties {
    $t: typeof t
    $tc: typeof tc
    $i18n: typeof i18n
  }
}

const MOST_WAIT = 100

/** Every page bundle begins here. */
export function startPage(screen: Component) {
  startHostValues()
  watchEffect(() => (document.documentElement.lang = i18n.locale === 'EN' ? 'en' : 'zh'))
  // The first requests carry the language and the currency. A host that keeps them back must not keep the page back.
  const known = Promise.race([hostValuesKnown(), new Promise((resolve) => setTimeout(resolve, MOST_WAIT))])
  const app = createApp(defineAsyncComponent(() => known.then(() => screen)))
  app.mixin({ beforeCreate: followHost })
  Object.assign(app.config.globalProperties, { $t: t, $tc: tc, $i18n: i18n })
  app.mount('#root')
}
