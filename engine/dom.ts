/*
 * Registers fonts, and measures or scrolls to a target that may be an element or a component.
 * `elementOf` first reduces the target to an HTML element or null; for null, measuring reports
 * `result: false` and scrolling does nothing. Scrolling then moves the nearest ancestor that
 * `scrollerOf` finds able to scroll.
 */
import type { ComponentPublicInstance } from 'vue'

export type Target = Element | ComponentPublicInstance | null | undefined

export interface ComponentRect {
  result: boolean
  size?: Record<'width' | 'height' | 'top' | 'right' | 'bottom' | 'left', number>
}

export interface ScrollOptions {
  offset?: number | string
  animated?: boolean
}

export function elementOf(target: Target): HTMLElement | null {
  const element = target && '$el' in target ? target.$el : target
  // A component with several roots, or with nothing rendered, has a text or comment node as its
  // `$el`, which has no box to measure.
  return element instanceof HTMLElement ? element : null
}

function scrollerOf(element: HTMLElement) {
  for (let box = element.parentElement; box; box = box.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(box)
    const scrolls = (overflow: string) => overflow === 'auto' || overflow === 'scroll'
    // The style alone isn't enough: a box whose content fits can't move, so the search goes on
    // outwards.
    if (scrolls(overflowY) && box.scrollHeight > box.clientHeight) return box
    if (scrolls(overflowX) && box.scrollWidth > box.clientWidth) return box
  }
  return document.scrollingElement
}

const fonts = new Map<string, FontFace>()

export const dom = {
  /** Registers a font. A family with the same source is registered once. */
  addRule(_kind: 'fontFace', { fontFamily, src }: { fontFamily: string; src: string }) {
    const name = `${fontFamily} ${src}`
    if (fonts.has(name) || typeof FontFace === 'undefined') return
    // No other font has these icons: it would show empty boxes meanwhile.
    const font = new FontFace(fontFamily, src, { display: 'block' })
    fonts.set(name, font)
    document.fonts.add(font)
    // Forgetting a failed font lets a later call try again.
    font.load().catch(() => fonts.delete(name))
  },

  getComponentRect(target: Target, callback: (rect: ComponentRect) => void) {
    const element = elementOf(target)
    requestAnimationFrame(() => {
      // The target was resolved a frame earlier and may have left the document since.
      if (!element?.isConnected) return callback({ result: false })
      const { width, height, top, right, bottom, left } = element.getBoundingClientRect()
      callback({ result: true, size: { width, height, top, right, bottom, left } })
    })
  },

  scrollToElement(target: Target, { offset = 0, animated = true }: ScrollOptions = {}) {
    const element = elementOf(target)
    const scroller = element && scrollerOf(element)
    if (!scroller) return
    const place = element.getBoundingClientRect()
    // The document's scroller has a rectangle that moves with the page, while its visible area
    // starts at 0, 0.
    const frame =
      scroller === document.scrollingElement ? { top: 0, left: 0 } : scroller.getBoundingClientRect()
    const distance = parseFloat(String(offset)) || 0
    const isSideways =
      scroller.scrollWidth > scroller.clientWidth && scroller.scrollHeight <= scroller.clientHeight
    // Relative to the present position: an element at 500 in a scroller at 100, with an offset of
    // -20, moves it by 380.
    scroller.scrollBy({
      left: isSideways ? place.left - frame.left + distance : 0,
      top: isSideways ? 0 : place.top - frame.top + distance,
      behavior: animated ? 'smooth' : 'instant',
    })
  },
}
