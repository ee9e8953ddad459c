import { getCurrentInstance, toHandlerKey } from 'vue'
import './press.css'

/**
 * Presses of a part that can lie in a row, a card or a field. A press is reported once, by the innermost part
 * that its owner listens to; a part without a listener leaves it to what lies around.
 */
export function usePress(name = 'onclick') {
  const instance = getCurrentInstance()!
  const isPressable = Boolean(instance.vnode.props?.[toHandlerKey(name)])

  /** Reports the press with the payload, or with its event. */
  function press(event: Event, payload: unknown[] = [event]) {
    if (!isPressable) return
    event.stopPropagation()
    instance.emit(name, ...payload)
  }

  return { isPressable, press }
}
