import { onHostEvent } from '@engine/page'
import type { Sheet } from './sheet'

/** A sheet, or a function that closes whatever it has open and tells whether there was anything. */
export type Layer = Pick<Sheet, 'isOpen' | 'close'> | (() => boolean | undefined)

function closes(layer: Layer) {
  if (typeof layer === 'function') return Boolean(layer())
  if (!layer.isOpen) return false
  layer.close()
  return true
}

/**
 * The back key closes the first of these layers that is open, and leaves when none is. Layers that aren't named
 * go with their page. Returns the same step for the header's button.
 */
export function useBackKey(leave: () => unknown, layers: Layer[] = []) {
  function goBack() {
    if (!layers.some(closes)) leave()
  }
  onHostEvent('popBack', goBack)
  return goBack
}
