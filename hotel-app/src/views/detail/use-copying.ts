/*
 * Keeps which text currently offers to be copied. The offer ends after three seconds or with the
 * copying itself, which also shows a short toast.
 */
import { clipboard } from '@engine/clipboard'
import { modal } from '@engine/modal'
import { useTimers } from '@toolkit/timers'
import { readonly, ref } from 'vue'

export type Copyable = 'name' | 'nameEn' | 'address'

const OFFER_TIME = 3000

/** A long press on a text offers to copy it, for a while. */
export function useCopying() {
  const timers = useTimers()
  const copying = ref<Copyable>()

  function copyAction(type: Copyable) {
    copying.value = type
    // An offer for another text may have replaced this one meanwhile, and must not be ended by
    // this timer.
    timers.start(OFFER_TIME, () => copying.value === type && (copying.value = undefined))
  }

  function copyContent(text: string) {
    copying.value = undefined
    clipboard.setString(text)
    modal.toast({ message: '复制成功', duration: 1 })
  }

  return { copying: readonly(copying), copyAction, copyContent }
}
