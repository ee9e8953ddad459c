import { onHostEvent, onViewAppear, onViewDisappear } from '@engine/page'
import type { ReimbursementVoucher } from '@flight/services/localstorage'
import { isObject } from '@flight/utils'
import { emptyVoucher } from '@flight/utils/service/voucher'
import { shallowReadonly, shallowRef } from 'vue'

export type Fields = Partial<ReimbursementVoucher>

const byKey = ([one]: [string, unknown], [other]: [string, unknown]) => (one < other ? -1 : 1)

/** The same text for the same content, in whichever order its fields came. */
const contentOf = (request: ReimbursementVoucher) =>
  JSON.stringify(request, (_, value) =>
    isObject(value) ? Object.fromEntries(Object.entries(value).sort(byKey)) : value,
  )

/** The request that is being edited. `sources` give what other pages have left for it. */
export function useVoucherDraft(sources: (() => Promise<Fields>)[]) {
  const request = shallowRef(emptyVoucher())
  let snapshot = request.value
  let wasCovered = false

  onViewDisappear(() => (wasCovered = true))
  onViewAppear(() => wasCovered && takeOver(change))
  onHostEvent('notifyPop', () => takeOver(change))

  function change(fields: Fields) {
    request.value = { ...request.value, ...fields }
  }

  function takeOver(take: (fields: Fields) => void) {
    sources.forEach((source) => source().then(take))
  }

  /** Picks that the request began with are no change, however late the gateway answers. */
  function begin(first: ReimbursementVoucher) {
    request.value = snapshot = first
    takeOver((fields) => {
      snapshot = { ...snapshot, ...fields }
      change(fields)
    })
  }

  return {
    request: shallowReadonly(request),
    begin,
    change,
    isChanged: () => contentOf(request.value) !== contentOf(snapshot),
  }
}

export type VoucherDraft = ReturnType<typeof useVoucherDraft>
