import type IFormItem from '@flight/components/common/i-form-item.vue'
import type { Fault } from './passenger-checks'

/** The typed rows of a form, so that a fault can mark its own. */
export function useRows(onerror: (message: string) => void) {
  const rows = new Map<string, InstanceType<typeof IFormItem> | null>()

  /** For the `ref` of a row. */
  const row = (field: string) => (item: unknown) =>
    void rows.set(field, item as InstanceType<typeof IFormItem>)

  /** Reports the fault, if there is one, and tells whether the form is in order. */
  function passes(fault: Fault | undefined) {
    if (!fault) return true
    if (fault.row) rows.get(fault.row)?.setErr()
    onerror(fault.message)
    return false
  }

  return { row, passes }
}
