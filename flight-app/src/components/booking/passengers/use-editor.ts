import { closeForNextMember } from '@flight/components/member/use-member-login'
import { usePage } from '@flight/mixins'
import type { Outcome } from '@flight/services/common/services'
import { useSheet } from '@toolkit/sheet'
import { useLeaveOnce, useTapLock } from '@toolkit/tap-lock'
import { useTimer } from '@toolkit/timers'
import { useToast } from '@toolkit/toast'
import { computed, readonly, ref } from 'vue'

const TOAST_MILLISECONDS = 1500

/** Catalogue keys. Without `confirm` the alert only informs. */
export interface EditorAlert {
  text: string
  confirm?: { text: string; act(): unknown }
}

/** What the editors of all saved records have in common; `editor-frame` shows it. */
export function useEditor() {
  const { router, t } = usePage()
  const { toast, showToast } = useToast(TOAST_MILLISECONDS)
  const alert = useSheet<EditorAlert>()
  const lock = useTapLock()
  const exit = useLeaveOnce()
  const exitTimer = useTimer()
  const isChanged = ref(false)
  const isSaving = computed(() => lock.isLocked.value || exit.isLeaving.value)
  const closeIfNext = closeForNextMember(leave)

  /** Runs one save or delete at a time. When it throws, the toast shows the text of the key that `explain` gives. */
  async function operate(task: () => Promise<unknown>, explain: (failure: Outcome) => string) {
    if (isSaving.value) return
    const operation = async () => (await closeIfNext()) || task()
    await lock.run(operation).catch((failure) => showToast(t(explain(failure ?? {}))))
  }

  function leave(milliseconds = 0, close: () => void = router.pop) {
    exit.leave(() => (milliseconds ? exitTimer.start(milliseconds, close) : close()))
  }

  /** For `operate`: closes the question that led to it, and explains every failure with this text. */
  const backToForm = (key: string) => () => {
    alert.close()
    return key
  }

  return {
    isChanged: readonly(isChanged),
    touch: () => void (isChanged.value = true),
    isSaving,
    operate,
    backToForm,
    leave,
    alert,
    toast,
    showToast,
  }
}

export type Editor = ReturnType<typeof useEditor>
