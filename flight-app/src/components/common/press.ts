import { getCurrentInstance } from 'vue'
import { hasListener } from './listener'

/**
 * Presses of a part that can lie in a row, a card or a field. A press is reported once, by the innermost part
 * that its owner listens to; a part without a listener leaves it to what lies around.
 */
export function usePress() {
  const instance = getCurrentInstance()!
  const isPressable = hasListener('onclick')

  /** Reports the press with the payload, or with its event. */
  function press(event: Event, ...payload: unknown[]) {
    if (!isPressable) return
    event.stopPropagation()
    instance.emit('onclick', ...(payload.length ? payload : [event]))
  }

  return { isPressable, press }
}
