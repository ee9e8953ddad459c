import { i18n, t, tc } from '@flight/plugins/i18n'
import { createApp, watchEffect, type Component } from 'vue'
import { followHost, startHostValues } from './host-values'
import '@toolkit/page.css'

declare module 'vue' {
  interface ComponentCustomProperties {
    $t: typeof t
    $tc: typeof tc
    $i18n: typeof i18n
  }
}

/** Every page bundle begins here. */
export function startPage(screen: Component) {
  startHostValues()
  watchEffect(() => (document.documentElement.lang = i18n.locale === 'EN' ? 'en' : 'zh'))
  const app = createApp(screen)
  app.mixin({ beforeCreate: followHost })
  Object.assign(app.config.globalProperties, { $t: t, $tc: tc, $i18n: i18n })
  app.mount('#root')
}
