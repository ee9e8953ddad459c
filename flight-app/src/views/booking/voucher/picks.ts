import { t } from '@flight/plugins/i18n'
import { getAddress, getInvoice } from '@flight/services/booking/services'
import type { Outcome } from '@flight/services/common/services'
import { getTempSelectedAddress, getTempSelectedInvoice } from '@flight/services/localstorage'
import { model } from '@flight/utils/modules/model'
import { recordIn } from '@flight/utils/records'
import { addressFields, titleFields } from '@flight/utils/service/voucher'

/** The saved record may have been edited since it was picked, so only its id counts. */
async function fetchPick<Saved>(
  read: () => Promise<string>,
  ask: (id: string) => Promise<{ result?: Saved }>,
) {
  const pickedId = async () => recordIn<{ guid: string }>(await read()).guid
  const id = await pickedId()
  if (!id) return undefined
  const answer: Outcome & { result?: Saved } = await ask(id).catch((failure) => failure ?? {})
  // Meanwhile the member may have picked another one, or given it up.
  if (id !== (await pickedId())) return undefined
  // The request keeps the record that it had, which must not pass for the new one.
  if (!answer.result) void model.toast({ message: t(answer.resultCode ? 'get_detail_err' : 'server_error')! })
  return answer.result
}

export async function pickedTitle() {
  const title = await fetchPick(getTempSelectedInvoice, getInvoice)
  return title ? titleFields(title) : {}
}

export async function pickedAddress() {
  const address = await fetchPick(getTempSelectedAddress, getAddress)
  return address ? addressFields(address) : {}
}
