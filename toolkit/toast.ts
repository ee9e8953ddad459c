import { reactive, readonly } from 'vue'
import { useTimer } from './timers'

/** A toast's text and time. `toast` holds the properties of the toast components: `<IToast v-bind="toast" />`. */
export function useToast(usualMilliseconds = 2000) {
  const toast = reactive({ show: false, content: '' })
  const timer = useTimer()

  function hideToast() {
    timer.stop()
    toast.show = false
  }

  /** A toast that follows another one gets its whole time. */
  function showToast(text: string | null | undefined, milliseconds = usualMilliseconds) {
    Object.assign(toast, { show: true, content: text ?? '' })
    timer.start(milliseconds, hideToast)
  }

  return { toast: readonly(toast), showToast, hideToast }
}

export type ShowToast = ReturnType<typeof useToast>['showToast']
