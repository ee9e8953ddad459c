import { onHostEvent, onViewAppear } from '@engine/page'
import { darkenStatusBar } from '@flight/utils/status-bar'

/** Calls back when the page shows, whether the engine or the host tells of it. For work that can be done twice. */
export function onShown(listener: () => void) {
  onViewAppear(listener)
  onHostEvent('notifyPop', listener)
}

/** The page that lay on top can have given the status bar another colour. */
export const keepStatusBarColor = () => onShown(darkenStatusBar)
