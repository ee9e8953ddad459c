import { getMemberGuid, parseStored } from '@flight/services/localstorage'
import type { ChangeTicket } from '@flight/services/order/records'
import { cancleFhangeTicket, getchangeTicketInfo } from '@flight/services/order/services'
import { recordsOf } from '@flight/utils/records'
import { useSheet } from '@toolkit/sheet'
import { shallowReadonly, shallowRef } from 'vue'

/** The changes of flights that were asked for in an order. */
export function useChanges(comboOrderId: string) {
  const changes = shallowRef<ChangeTicket[]>([])
  /** Opened with the number of the change. It stays open when the gateway does not cancel. */
  const cancelQuestion = useSheet<string>()

  void load()

  return { changes: shallowReadonly(changes), cancelQuestion, cancelChange }

  async function load() {
    const answer = await getchangeTicketInfo({ lang: 'zh', orderIdList: [comboOrderId] }).catch(
      () => undefined,
    )
    const order = answer?.orderItems?.[0]
    if (order) changes.value = recordsOf(order.changeSupportTickets)
  }

  async function cancelChange() {
    const memberId = parseStored(await getMemberGuid()) ?? ''
    const request = { changeSupportTicketNo: cancelQuestion.content!, memberId }
    const answer = await cancleFhangeTicket(request).catch(() => undefined)
    if (answer?.resultCode !== 200) return
    cancelQuestion.close()
    await load()
  }
}
