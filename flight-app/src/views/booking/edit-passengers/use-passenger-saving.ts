/*
 * Carries the edited passenger to the gateway and writes the result back to the store. Saving
 * takes two requests, the person first and then the document, since the second needs the guid that
 * the first returns; the selections follow, and then the editor is left. Removal sends one request
 * and drops the guid from both selections. Both run inside `editor.operate`, which is where a
 * thrown answer ends up.
 */
import { documentBody, passengerBody } from '@flight/components/booking/passengers/passenger-bodies'
import type { Editor } from '@flight/components/booking/passengers/use-editor'
import { useLoginCheck } from '@flight/components/booking/passengers/use-login-check'
import { deletePassenger, saveCredential, savePassenger } from '@flight/services/booking/services'
import type { Outcome } from '@flight/services/common/services'
import { useStore, type Traveller } from '@flight/store'
import { SelectedPassenger } from '@flight/utils/class'
import { model } from '@flight/utils/modules/model'
import { calOutDate } from '@flight/utils/service/passengers'
import { useSheet } from '@toolkit/sheet'
import type { Trip } from '../passengers/trip-query'
import type { EditedPassenger } from './use-edited-passenger'

/** Saves or deletes the passenger at the gateway, and then in the selections of the booking. */
export function usePassengerSaving(
  editor: Editor,
  edited: EditedPassenger,
  { lastTripTime, remainSeat, frombooking }: Trip & { frombooking: boolean },
) {
  const store = useStore()
  const isExpired = useLoginCheck()
  const summary = useSheet()

  /**
   * The guid of what was saved. A refusal is told by the phone's own toast, which outlives the page. An answer that
   * says neither is as good as none: the form stays for another try.
   */
  function guidOf(answer: Outcome & { result?: { guid: string } }, message: string) {
    if (isExpired(answer)) return undefined
    // A missing or zero code counts as 200, so such an answer still needs a guid to pass.
    const resultCode = answer.resultCode || 200
    if (resultCode === 200 && answer.result?.guid) return answer.result.guid
    if (resultCode === 200) throw answer
    void model.toast({ message })
    return undefined
  }

  async function updateSelections(passenger: Traveller) {
    // Taken from the copy made at opening, so the guid set during this save doesn't turn a new
    // passenger into a known one.
    const isNew = edited.isNew.value
    if (frombooking)
      return store.addSelectedPassengers({ passenger: new SelectedPassenger(passenger), isNew })
    // With no seat left, a new passenger is still stored among the travellers, but unticked and
    // with `isNew` false.
    const isTicked =
      isNew && remainSeat > 0 && !calOutDate(passenger.credential, lastTripTime, passenger.nationality)
    if (isTicked) passenger.selected = true
    await store.addSelectedTravellers({ passenger: new SelectedPassenger(passenger), isNew: isTicked })
    if (!isNew) await store.addSelectedPassengers({ passenger: new SelectedPassenger(passenger), isNew })
  }

  /** The booking gets what was saved, not what was typed. */
  async function save(passenger: Traveller) {
    const person = passengerBody(passenger, passenger.primary)
    const guid = guidOf(await savePassenger(person), '保存失败')
    if (!guid) return editor.leave()
    Object.assign(passenger, person)
    edited.setField('guid', guid)

    const document = documentBody(passenger.credential, edited.savedDocuments.value)
    const documentGuid = guidOf(await saveCredential(document, guid), '证件保存失败')
    // Also runs without a document guid, as after a refusal: the selections are then updated all
    // the same.
    Object.assign(passenger.credential, document)
    if (documentGuid) edited.setDocumentField('guid', documentGuid)
    await updateSelections(passenger)
    editor.leave()
  }

  async function remove({ guid }: Traveller) {
    const answer = await deletePassenger(guid)
    // Stricter than `guidOf`: under a valid login a missing code throws too.
    if (!isExpired(answer) && answer.resultCode !== 200) throw answer
    store.DELETE_SELECTEDPASSENGERS({ guid })
    store.DELETE_SELECTEDTRAVELLERS({ guid })
    editor.leave()
  }

  function closeSummary() {
    summary.close()
    return 'save_error'
  }

  return {
    summary,
    // The passenger is read at the call, as there is none until the store has been synced.
    save: () => editor.operate(() => save(edited.passenger.value!), closeSummary),
    remove: () => editor.operate(() => remove(edited.passenger.value!), editor.backToForm('save_error')),
  }
}
