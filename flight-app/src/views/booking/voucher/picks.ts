import { getAddress, getInvoice } from '@flight/services/booking/services'
import { getTempSelectedAddress, getTempSelectedInvoice } from '@flight/services/localstorage'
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
  const answer = await ask(id).catch(() => undefined)
  // Meanwhile the member may have picked another one, or given it up.
  return id === (await pickedId()) ? answer?.result : undefined
}

export async function pickedTitle() {
  const title = await fetchPick(getTempSelectedInvoice, getInvoice)
  return title ? titleFields(title) : {}
}

export async function pickedAddress() {
  const address = await fetchPick(getTempSelectedAddress, getAddress)
  return address ? addressFields(address) : {}
}
