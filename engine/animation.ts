import { elementOf, type Target } from './dom'

export interface TransitionStyles {
  transform?: string
  transformOrigin?: string
  opacity?: number | string
  width?: string
  height?: string
  backgroundColor?: string
}

export interface TransitionOptions {
  styles: TransitionStyles
  /** In milliseconds, as the delay. */
  duration?: number
  delay?: number
  timingFunction?: string
}

interface Movement {
  timer: ReturnType<typeof setTimeout>
  callback?: () => void
}

const movements = new WeakMap<HTMLElement, Movement>()

export const animation = {
  /** Moves an element to new styles, which it keeps. The callback runs once: when they are reached, or when the next movement of the element begins. */
  transition(target: Target, options: TransitionOptions, callback?: () => void) {
    const element = elementOf(target)
    if (!element) return callback?.()

    const { styles, duration = 0, delay = 0, timingFunction = 'linear' } = options
    const overtaken = movements.get(element)
    clearTimeout(overtaken?.timer)

    // The styles of this moment must have been drawn, or there is nothing to move from.
    void element.offsetWidth
    element.style.transition = duration ? `all ${duration}ms ${timingFunction} ${delay}ms` : 'none'
    Object.assign(element.style, styles)

    const timer = setTimeout(() => {
      movements.delete(element)
      element.style.transition = ''
      callback?.()
    }, duration + delay)
    movements.set(element, { timer, callback })
    overtaken?.callback?.()
  },
}
