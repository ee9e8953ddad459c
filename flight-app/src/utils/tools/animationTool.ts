/*
 * Plays entrances, exits and signals on an element as chains of style transitions. Most effects
 * first put the element into a starting state with transitionNow and then await one or more
 * transitions, so a caller who awaits the effect goes on when the last step is done. No state is
 * kept here between calls, and nothing stops two effects from running on the same element at once.
 */
import { animation, type TransitionOptions, type TransitionStyles } from '@engine/animation'
import type { Target } from '@engine/dom'

/**
 * Serves both as the duration of a transition and as the delay of a timer, where it amounts to the
 * shortest wait there is.
 */
const INSTANT = 0.0001
const INWARDS = 'cubic-bezier(0.550, 0.055, 0.675, 0.190)'
const OUTWARDS = 'cubic-bezier(0.175, 0.885, 0.320, 1)'

/** Moves an element to new styles; done when it has them, and at once without an element. */
export function transition(element: Target, options: TransitionOptions): Promise<void> {
  if (!element) return Promise.resolve()
  // The given options are spread last, so a step may name just its styles and gets 400 ms with
  // ease, while flash and shake bring their own 100 ms.
  return new Promise((resolve) =>
    animation.transition(element, { duration: 400, timingFunction: 'ease', delay: 0, ...options }, resolve),
  )
}

export function transitionNow(element: Target, styles: TransitionStyles): Promise<void> {
  animation.transition(element, { styles, duration: INSTANT })
  // Done from a timer and not at once, so the transition that follows begins in a later task than
  // the one that set the starting styles.
  return new Promise((resolve) => setTimeout(resolve, INSTANT))
}

/**
 * Awaits one step before it starts the next; started together, they would compete for the same
 * styles.
 */
async function steps(element: Target, ...all: TransitionOptions[]) {
  for (const options of all) await transition(element, options)
}

const moved = (x: number) => ({ transform: `translateX(${x}px)` })

export async function fadeOut(element: Target, styles?: TransitionStyles) {
  await transitionNow(element, { opacity: 1 })
  // Extra styles come after the default and win over it, here as in the other fades and zooms. A
  // transform given to zoomOut or zoomIn therefore replaces the scale.
  await transition(element, { styles: { opacity: 0, ...styles } })
}

export async function fadeIn(element: Target, styles?: TransitionStyles) {
  await transitionNow(element, { opacity: 0 })
  await transition(element, { styles: { opacity: 1, ...styles } })
}

export async function zoomOut(element: Target, styles?: TransitionStyles) {
  await transitionNow(element, { opacity: 1, transform: 'scale(1)' })
  await transition(element, { styles: { opacity: 0, transform: 'scale(0)', ...styles } })
}

export async function zoomIn(element: Target, styles?: TransitionStyles) {
  await transitionNow(element, { opacity: 0, transform: 'scale(0)' })
  await transition(element, { styles: { opacity: 1, transform: 'scale(1)', ...styles } })
}

export const zoomOutDown = (element: Target) =>
  steps(
    element,
    { styles: { opacity: 1, transform: 'scale(0.475) translateY(-60px)' }, timingFunction: INWARDS },
    {
      styles: { opacity: 0, transform: 'scale(.1) translateY(2000px)', transformOrigin: 'center bottom' },
      timingFunction: OUTWARDS,
    },
  )

/** Comes from far outside, passes the middle a little and settles. */
const zoomInFrom = (axis: 'X' | 'Y', start: number, beyond: number) => async (element: Target) => {
  // The shift stands after the scale and is shrunk by it: -1000px at a scale of 0.1 is 100px on
  // the screen, and the 60px beyond the middle at 0.475 are 28.5px.
  await transitionNow(element, { opacity: 0, transform: `scale(0.1) translate${axis}(${start}px)` })
  await steps(
    element,
    {
      styles: { opacity: 1, transform: `scale(0.475) translate${axis}(${beyond}px)` },
      timingFunction: INWARDS,
    },
    { styles: { transform: `scale(1) translate${axis}(0px)` }, timingFunction: OUTWARDS },
  )
}

/**
 * The sign of the start tells the side it comes from, and the second number has the opposite sign
 * because it lies past the middle: from above at -1000 to 60 below, then to 0.
 */
export const zoomInDown = zoomInFrom('Y', -1000, 60)
export const zoomInLeft = zoomInFrom('X', -1000, 10)
export const zoomInRight = zoomInFrom('X', 1000, -10)
export const zoomInUp = zoomInFrom('Y', 1000, -60)

/**
 * Ends visible after four steps, 400 ms in all.
 */
export const flash = (element: Target) =>
  steps(element, ...[0, 1, 0, 1].map((opacity) => ({ styles: { opacity }, duration: 100 })))

export async function pulse(element: Target) {
  await transitionNow(element, { transform: 'scale(1)' })
  await steps(element, { styles: { transform: 'scale(1.05)' } }, { styles: { transform: 'scale(1)' } })
}

/** Tells of a wrong entry. */
export async function shake(element: Target) {
  await steps(element, ...[-10, 10, -10, 10, -10, 10].map((x) => ({ styles: moved(x), duration: 100 })))
  // The last step leaves the element at 10px, so it has to be put back.
  await transitionNow(element, moved(0))
}

/** Moves to a place by way of a point close beside it; `direction` is "l" or anything else. */
export const moveXShake = (element: Target, x: number, direction: string) =>
  steps(
    element,
    { styles: moved(direction === 'l' ? x + 5 : x - 5), duration: 200, timingFunction: 'ease-in-out' },
    { styles: moved(x), duration: 200 },
  )
