import { inject, onScopeDispose, provide, type InjectionKey } from 'vue'

/** "down" when the reader moves on to later rows, "up" when back to earlier ones. */
export type ScrollDirection = 'down' | 'up'

type RowListener = (isVisible: boolean, direction: ScrollDirection) => void
type WatchRow = (row: Element, listener: RowListener) => () => void

const watchRowKey: InjectionKey<WatchRow> = Symbol('watchRow')

/** Tells the rows of a scroller when they come into view and when they leave it. */
export function provideVisibleRows(
  scroller: () => HTMLElement | undefined,
  direction: () => ScrollDirection,
) {
  const listeners = new Map<Element, RowListener>()
  let observer: IntersectionObserver | undefined

  function tell(entries: IntersectionObserverEntry[]) {
    for (const { target, isIntersecting } of entries) listeners.get(target)?.(isIntersecting, direction())
  }

  provide(watchRowKey, (row, listener) => {
    observer ??= new IntersectionObserver(tell, { root: scroller() })
    listeners.set(row, listener)
    observer.observe(row)
    return () => {
      listeners.delete(row)
      observer?.unobserve(row)
    }
  })
  onScopeDispose(() => observer?.disconnect())
}

export const useRowWatch = () => inject(watchRowKey, undefined)
