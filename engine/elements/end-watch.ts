const END_DISTANCE = 60
/** A list that has grown by less shows only that it is loading. */
const FOOTER_HEIGHT = 150
const WHEEL_PAUSE_MS = 200

/** Reports the end of a scroller once for each gesture, and again when the rows have grown. */
export function watchEnd(scroller: () => HTMLElement | undefined, reached: () => void) {
  let toldHeight = 0
  let lastWheel = 0

  function newGesture() {
    toldHeight = 0
  }

  function wayToEnd() {
    const { clientHeight, scrollHeight, scrollTop } = scroller()!
    return scrollHeight - clientHeight - scrollTop
  }

  /** To be called at each movement towards the end. */
  function look() {
    const { scrollHeight } = scroller()!
    if (wayToEnd() >= END_DISTANCE || Math.abs(scrollHeight - toldHeight) < FOOTER_HEIGHT) return
    toldHeight = scrollHeight
    reached()
  }

  /** At the end a wheel has nothing left to scroll, but it can ask once more. */
  function wheel({ deltaY, timeStamp }: WheelEvent) {
    if (timeStamp - lastWheel > WHEEL_PAUSE_MS) newGesture()
    lastWheel = timeStamp
    if (deltaY > 0) look()
  }

  /** What has just been put below the last row stands out of sight, also for those who wait there. */
  function showFooter() {
    if (wayToEnd() < END_DISTANCE + FOOTER_HEIGHT)
      scroller()!.scrollTo({ top: scroller()!.scrollHeight, behavior: 'smooth' })
  }

  return { newGesture, look, wheel, showFooter }
}
