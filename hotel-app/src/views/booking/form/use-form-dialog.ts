import type { PopData } from '@hotel/components/common/pop-data'
import { computed, reactive, ref } from 'vue'
import { DIALOGS, type DialogType } from './dialogs'

type Button = 'left' | 'right' | 'only'

/** What follows once the dialog has closed: by one of its buttons, or by the back key. */
type Reactions = Partial<Record<Button | 'back', () => unknown>>

export type FormDialog = ReturnType<typeof useFormDialog>

/** The form has one dialog; each opening takes the place of the one before. */
export function useFormDialog() {
  const popData = ref<PopData | null>(null)
  let reactions: Reactions = {}

  function open(popType: DialogType, { text = '', ...given }: Reactions & { text?: string } = {}) {
    popData.value = { ...DIALOGS[popType](text), popType }
    reactions = given
  }

  function close(by?: keyof Reactions) {
    // A second tap can still hit a button that has just given way to a notice.
    if (popData.value?.isSelfPopBtn && by && by !== 'back') return
    const reaction = by && reactions[by]
    popData.value = null
    reactions = {}
    reaction?.()
  }

  return reactive({
    popData,
    type: computed(() => popData.value?.popType as DialogType | undefined),
    open,
    close,
  })
}
