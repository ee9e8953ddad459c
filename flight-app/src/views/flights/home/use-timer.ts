import { onScopeDispose } from 'vue'

/** A timer that ends with the calling component. A new start takes the place of the one that is running. */
export function useTimer() {
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  return (milliseconds: number, task: () => void) => {
    clearTimeout(timer)
    timer = setTimeout(task, milliseconds)
  }
}
