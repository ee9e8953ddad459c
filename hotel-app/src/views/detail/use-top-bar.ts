/*
 * Turns the scroll distance into the look of the top bar, and tells the host to recolour the
 * status bar on iOS. The look is handed out read-only and changes only in scrollEvent.
 */
import type { ScrollEvent } from '@engine/elements/ScrollView.vue'
import { setStatusBarColor } from '@hotel/mixins/host-screen'
import { useDetailStore } from '@hotel/store/hotel-detail'
import { isIOS } from '@hotel/utils/instance'
import { reactive, readonly } from 'vue'

/** The bar fades in over ten steps. Half-way its buttons have faded out, and come back dark. */
const STEP = 50
const STEPS = 10
const MIDDLE = STEPS / 2
const FILTER_DISTANCE = 1350
const LABELS_HEIGHT = 80

export type TopBarLook = ReturnType<typeof useTopBar>['look']

/** How the top bar and the floating buttons follow the scrolling. */
export function useTopBar() {
  const store = useDetailStore()
  const look = reactive({
    topFixOpacity: 0,
    backIconOpacity: 1,
    backIconColor: 'white',
    filterOptionTopFix: false,
    backTopFlag: false,
  })
  let isStatusBarDark = false

  const showStatusBar = () => void (isIOS() && setStatusBarColor(isStatusBarDark))
  showStatusBar()

  function scrollEvent({ contentOffset }: ScrollEvent) {
    // The offset is negative once the content has moved up, so the distance is positive.
    const distance = -contentOffset.y
    // A distance of 50 still gives step 0, 51 gives 1, 300 gives 5, and anything above 500 stays
    // at 10.
    const step = Math.min(STEPS, Math.max(0, Math.ceil(distance / STEP) - 1))
    look.topFixOpacity = step / STEPS
    // Opacity is 1 at steps 0 and 10 and 0 at step 5, so the colour changes while the buttons can
    // hardly be seen.
    look.backIconOpacity = Math.abs(step - MIDDLE) / MIDDLE
    look.backIconColor = step > MIDDLE ? 'black' : 'white'
    look.filterOptionTopFix =
      distance > FILTER_DISTANCE + (store.hotelDetail.tags?.length ? LABELS_HEIGHT : 0)
    if (step >= STEPS - 1) look.backTopFlag = step === STEPS

    // The host is called only when the scrolling crosses the middle, not on each event.
    if (isStatusBarDark === step >= MIDDLE) return
    isStatusBarDark = !isStatusBarDark
    showStatusBar()
  }

  return { look: readonly(look), scrollEvent, showStatusBar }
}
