import { hostModule } from '@engine/host-module'
import { onViewAppear } from '@engine/page'
import { letSwipeBack } from '@toolkit/overlay'
import { onScopeDispose } from 'vue'

/** True asks for dark signs in the phone's status bar, false for white ones. */
export const setStatusBarColor = (isDark: boolean) => hostModule('nativeModule').setStatusBarColor?.(isDark)

/** Dark signs in the status bar and the back gesture, now and whenever the page shows again. */
export function useLightScreen() {
  function tellHost() {
    setStatusBarColor(true)
    letSwipeBack(true)
  }
  tellHost()
  onViewAppear(tellHost)
}

/** Reports a page view that lasts as long as the page. */
export function usePageView(title: string) {
  const events = hostModule('eventModule')
  if (!events.baiduMobViewDidAppearWithTitle) return
  events.baiduMobViewDidAppearWithTitle(title)

  const end = () => events.baiduMobViewDidDisappearWithTitle?.(title)
  // A page that closes takes its components along without unmounting them.
  addEventListener('pagehide', end, { once: true })
  onScopeDispose(() => {
    removeEventListener('pagehide', end)
    end()
  })
}
