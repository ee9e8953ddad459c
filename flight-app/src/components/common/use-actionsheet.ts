import { nextTick, useTemplateRef, watch } from 'vue'
import type IActionsheet from './i-actionsheet.vue'

/** Lets the `i-actionsheet` of this reference slide in and out as its state says, however it is closed. */
export function useActionsheet(reference: string, isShown: () => boolean) {
  const sheet = useTemplateRef<InstanceType<typeof IActionsheet>>(reference)
  watch(isShown, (show) => (show ? nextTick(() => sheet.value?.open()) : sheet.value?.layoutClick()), {
    immediate: true,
  })
}
