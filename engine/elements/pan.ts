import { watch } from 'vue'
import { elementOf, type Target } from '../dom'

/** Where the finger or the mouse is, in design units. */
export interface PanPoint {
  x: number
  y: number
  /** The way since the pan began, positive to the right and downwards. */
  distanceX: number
  distanceY: number
}

export type SwipeDirection = 'left' | 'right' | 'up' | 'down'

export interface PanListeners {
  start?(point: PanPoint): void
  move?(point: PanPoint): void
  /** A pan that was quick or long enough, just before its `end`. */
  swipe?(direction: SwipeDirection): void
  end?(point: PanPoint): void
}

export interface PanOptions {
  /** The way that counts, sideways by default; movements along the other one stay with the scrollers. */
  axis?: 'x' | 'y'
  /** Leaves a movement to others, for instance to the scroller itself. */
  accepts?(point: PanPoint, isTouch: boolean): boolean
}

/** A mouse trembles during a click. */
const MOUSE_SLOP = 8
const SWIPE_DISTANCE = 120
const FLICK_DISTANCE = 30
/** In units per millisecond. */
const FLICK_SPEED = 0.5

/** One gesture moves one thing: the innermost that takes it. */
let owner: symbol | undefined

/** Follows a finger or the mouse over an element, as long as the calling component lives. */
export function usePan(
  target: () => Target,
  listeners: PanListeners,
  { axis = 'x', accepts = () => true }: PanOptions = {},
) {
  const self = Symbol('pan')
  let element: HTMLElement | null = null
  let origin: { x: number; y: number; time: number; from: EventTarget | null } | undefined
  let point: PanPoint

  function press({ clientX: x, clientY: y }: Touch | MouseEvent, from: EventTarget | null) {
    origin = { x, y, time: performance.now(), from }
  }

  function move(event: TouchEvent | MouseEvent, { clientX: x, clientY: y }: Touch | MouseEvent) {
    if (!origin) return
    point = { x, y, distanceX: x - origin.x, distanceY: y - origin.y }
    if (owner !== self && !take('touches' in event)) return
    if (event.cancelable) event.preventDefault()
    listeners.move?.(point)
  }

  function take(isTouch: boolean) {
    const [along, across] = [point.distanceX, point.distanceY].map(Math.abs) as [number, number]
    if (Math.max(along, across) < (isTouch ? 1 : MOUSE_SLOP)) return false
    const isOurWay = axis === 'x' ? along > across : across > along
    if (owner || !isOurWay || !accepts(point, isTouch) || scrollsWithin()) {
      origin = undefined
      return false
    }
    owner = self
    listeners.start?.(point)
    return true
  }

  function scrollsWithin() {
    const from = origin?.from instanceof Element ? origin.from : null
    for (let box = from; box && box !== element; box = box.parentElement)
      if (scrollsAlong(box, axis)) return true
    return false
  }

  function release() {
    const start = origin
    origin = undefined
    if (owner !== self || !start) return
    owner = undefined
    const distance = axis === 'x' ? point.distanceX : point.distanceY
    const speed = Math.abs(distance) / (performance.now() - start.time)
    const isFlick = Math.abs(distance) > FLICK_DISTANCE && speed > FLICK_SPEED
    if (isFlick || Math.abs(distance) > SWIPE_DISTANCE) listeners.swipe?.(directionOf(distance))
    listeners.end?.(point)
  }

  function directionOf(distance: number): SwipeDirection {
    if (axis === 'x') return distance < 0 ? 'left' : 'right'
    return distance < 0 ? 'up' : 'down'
  }

  const touchstart = (event: TouchEvent) => {
    if (event.touches.length === 1) press(event.touches[0]!, event.target)
  }
  const touchmove = (event: TouchEvent) => move(event, event.touches[0]!)

  const mousedown = (event: MouseEvent) => {
    if (event.button !== 0 || isField(event.target)) return
    press(event, event.target)
    window.addEventListener('mousemove', mousemove)
    window.addEventListener('mouseup', mouseup, { once: true })
  }
  const mousemove = (event: MouseEvent) => move(event, event)
  const mouseup = () => {
    window.removeEventListener('mousemove', mousemove)
    if (owner === self) swallowClick()
    release()
  }

  const preventDrag = (event: Event) => event.preventDefault()

  watch(
    () => elementOf(target()),
    (current, _, onCleanup) => {
      element = current
      if (!current) return
      const events = new AbortController()
      const { signal } = events
      current.addEventListener('touchstart', touchstart, { passive: true, signal })
      current.addEventListener('touchmove', touchmove, { passive: false, signal })
      current.addEventListener('touchend', release, { signal })
      current.addEventListener('touchcancel', release, { signal })
      current.addEventListener('mousedown', mousedown, { signal })
      current.addEventListener('dragstart', preventDrag, { signal })
      onCleanup(() => {
        events.abort()
        window.removeEventListener('mousemove', mousemove)
        if (owner === self) owner = undefined
      })
    },
    { flush: 'post', immediate: true },
  )
}

function scrollsAlong(box: Element, axis: 'x' | 'y') {
  const isLonger = axis === 'x' ? box.scrollWidth > box.clientWidth : box.scrollHeight > box.clientHeight
  if (!isLonger) return false
  const { overflowX, overflowY } = getComputedStyle(box)
  return /auto|scroll/.test(axis === 'x' ? overflowX : overflowY)
}

const isField = (target: EventTarget | null) =>
  target instanceof Element && Boolean(target.closest('input, textarea'))

/** A mouse clicks on whatever lies under it when a pan ends. */
function swallowClick() {
  const stop = (event: Event) => event.stopPropagation()
  window.addEventListener('click', stop, { capture: true })
  setTimeout(() => window.removeEventListener('click', stop, { capture: true }))
}
