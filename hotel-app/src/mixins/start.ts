/*
 * Prepares what the screens share, then mounts the given one: device measures are requested first,
 * and the icon font and the `$t` and `$tc` helpers are in place before rendering.
 */
import { dom } from '@engine/dom'
import { t, tc } from '@hotel/plugins/i18n'
import { getBaseUrl } from '@toolkit/addresses'
import { createApp, type Component } from 'vue'
import { askDevice } from './device'
import '@toolkit/page.css'

/** Every page bundle begins here. */
export function startPage(screen: Component) {
  askDevice()
  dom.addRule('fontFace', { fontFamily: 'iconfont', src: `url('${getBaseUrl()}font/iconfont.ttf')` })
  const app = createApp(screen)
  Object.assign(app.config.globalProperties, { $t: t, $tc: tc })
  app.mount('#root')
}
