/*
 * Checks a contact for duplicates, writes or deletes it through the gateway, and mirrors the
 * result into the contact held in local storage. Both returned functions run inside
 * `editor.operate`, so a second tap during a running task does nothing, and whatever a task throws
 * ends as a toast. An expired login stops the task quietly, because the check itself has already
 * sent the member away.
 */
import { t } from '@flight/plugins/i18n'
import type { Contact } from '@flight/services/booking/records'
import { addContact, deleteContact, verifyContact } from '@flight/services/booking/services'
import type { Outcome } from '@flight/services/common/services'
import {
  getFlightContact,
  parseStored,
  removeFlightContact,
  setFlightContact,
} from '@flight/services/localstorage'
import { contactBody, verificationBody, type ContactEntry } from './contact-rules'
import type { Editor } from './use-editor'
import { useLoginCheck } from './use-login-check'

const LEAVE_MILLISECONDS = 300

/** Saves and deletes a contact, and keeps the contact of the open booking in step. */
export function useContactSaving(editor: Editor, frombooking: boolean) {
  const isExpired = useLoginCheck()

  // Only code 200 lets the save go on. A rejected call is turned into an answer here, so the toast
  // is chosen in one place: with a code it names a contact that exists, without one a failed save.
  async function isUnique(entry: ContactEntry) {
    const answer: Outcome = await verifyContact(verificationBody(entry)).catch((failure) => ({
      resultCode: failure?.resultCode,
    }))
    if (answer.resultCode === 200) return true
    if (!isExpired(answer)) editor.showToast(t(answer.resultCode ? 'contact_exist_error_tips' : 'save_error'))
    return false
  }

  async function handToBooking(saved: Contact, isDefault: boolean) {
    const stored = parseStored(await getFlightContact())
    // A save from the booking always replaces the stored contact. Otherwise a stored contact is
    // replaced only by its own newer state, and an empty store takes the contact only if it is the
    // default.
    if (frombooking || (stored ? stored.guid === saved.guid : isDefault)) setFlightContact(saved)
  }

  async function save(entry: ContactEntry, isDefault: boolean) {
    if (!(await isUnique(entry))) return
    // An untouched form leaves without a write, though only after the check above has passed.
    if (!editor.isChanged.value) return editor.leave()
    const answer = await addContact(contactBody(entry, isDefault))
    if (isExpired(answer)) return
    // Thrown so that `operate` catches it and explains it by its code.
    if (!answer.result?.guid) throw answer
    await handToBooking(answer.result, isDefault)
    editor.leave()
  }

  async function remove(guid: string) {
    const answer = await deleteContact(guid)
    if (isExpired(answer)) return editor.alert.close()
    if (answer.resultCode !== 200) throw answer
    // Another contact may be the stored one, and that one has to stay.
    if (parseStored(await getFlightContact())?.guid === guid) removeFlightContact()
    editor.leave(LEAVE_MILLISECONDS)
  }

  return {
    // The copy is made when the task starts, so later changes to the form's entry don't reach the
    // requests that follow.
    saveContact: (entry: ContactEntry, isDefault: boolean) =>
      editor.operate(
        () => save({ ...entry }, isDefault),
        ({ resultCode }) => (resultCode === 400 ? 'mobile_err' : 'save_error'),
      ),
    deleteContact: (guid: string) => editor.operate(() => remove(guid), editor.backToForm('operate_error')),
  }
}
