import { t } from '@flight/plugins/i18n'
import { getMemberGuid, parseStored } from '@flight/services/localstorage'
import type { ChangeTicket } from '@flight/services/order/records'
import { cancleFhangeTicket, getchangeTicketInfo } from '@flight/services/order/services'
import { recordsOf } from '@flight/utils/records'
import { useSheet } from '@toolkit/sheet'
import type { ShowToast } from '@toolkit/toast'
import { readonly, ref, shallowReadonly, shallowRef } from 'vue'

/** The changes of flights that were asked for in an order. */
export function useChanges(comboOrderId: string, showToast: ShowToast) {
  const changes = shallowRef<ChangeTicket[]>()
  const hasFailed = ref(false)
  /** Opened with the number of the change. It stays open when the gateway does not cancel. */
  const cancelQuestion = useSheet<string>()

  void load()

  return {
    changes: shallowReadonly(changes),
    hasFailed: readonly(hasFailed),
    load,
    cancelQuestion,
    cancelChange,
  }

  async function load() {
    hasFailed.value = false
    const answer = await getchangeTicketInfo({ lang: 'zh', orderIdList: [comboOrderId] }).catch(
      () => undefined,
    )
    hasFailed.value = !answer?.orderItems
    if (answer?.orderItems) changes.value = recordsOf(recordsOf(answer.orderItems)[0]?.changeSupportTickets)
  }

  async function cancelChange() {
    const memberId = parseStored(await getMemberGuid()) ?? ''
    const request = { changeSupportTicketNo: cancelQuestion.content!, memberId }
    const answer = await cancleFhangeTicket(request).catch(() => undefined)
    if (Number(answer?.resultCode) === 200) {
      cancelQuestion.close()
      return load()
    }
    // The second of two taps is refused, because the first has cancelled the change.
    if (cancelQuestion.isOpen) showToast(t('server_error'))
  }
}
