import { hostModule } from '@engine/host-module'
import { onPageClosed, onViewAppear } from '@engine/page'
import { letSwipeBack } from '@toolkit/overlay'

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
  onPageClosed(() => events.baiduMobViewDidDisappearWithTitle?.(title))
}
