const EDGE = 100
const DISTANCE = 150

/**
 * A swipe from the left edge, in place of the host's own, which would close the form unasked. A sheet or dialog that is
 * open in the form has the touches for itself.
 */
export function useEdgeSwipe(swiped: () => void) {
  let start: Touch | undefined

  function onTouchstart({ changedTouches, currentTarget }: TouchEvent) {
    const isCovered = (currentTarget as Element).querySelector('[role=dialog]:not([inert])')
    start = isCovered ? undefined : changedTouches[0]
  }

  function onTouchend({ changedTouches }: TouchEvent) {
    const end = changedTouches[0]
    if (!start || !end || start.clientX >= EDGE) return
    const [across, down] = [end.clientX - start.clientX, end.clientY - start.clientY]
    if (Math.abs(across) > DISTANCE && Math.abs(down) < DISTANCE) swiped()
  }

  return { onTouchstart, onTouchend }
}
