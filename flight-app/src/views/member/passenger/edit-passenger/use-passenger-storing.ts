/*
 * Stores an edited passenger at the gateway and brings the local lists in line. `save` works in
 * strict order: the person first, because the documents need the owner's guid, then the removals,
 * then the remaining documents, and the local lists last. Each step stops the rest when it fails.
 * Progress is written into the shared state of the editor, as guids on the passenger and the
 * documents and as entries taken out of `deletedCredentials`, and a retry starts from there.
 */
import {
  documentBody,
  passengerBody,
  type EditedDocument,
} from '@flight/components/booking/passengers/passenger-bodies'
import type { Editor } from '@flight/components/booking/passengers/use-editor'
import { useLoginCheck } from '@flight/components/booking/passengers/use-login-check'
import { usePage } from '@flight/mixins'
import type { Passenger } from '@flight/services/booking/records'
import {
  deleteCredential,
  deletePassenger,
  getPassenger,
  saveCredential,
  savePassenger,
} from '@flight/services/booking/services'
import type { Outcome } from '@flight/services/common/services'
import { updateCreatedPassengers } from '@flight/services/localstorage'
import { removeFromBooking, replaceInBooking } from './booking-list'
import type { SavedPassenger } from './use-saved-passenger'

const LEAVE_MILLISECONDS = 300

/**
 * A rejection without a value becomes an empty object, whose missing `resultCode` counts as a
 * failure.
 */
const asOutcome = (failure: unknown) => (failure ?? {}) as Outcome

/** Saves the passenger, removes documents, then saves the others. What went through is not done again by a retry. */
export function usePassengerStoring(
  editor: Editor,
  {
    passenger,
    documents,
    savedDocuments,
    deletedCredentials,
  }: Pick<SavedPassenger, 'passenger' | 'documents' | 'savedDocuments' | 'deletedCredentials'>,
  frombooking: boolean,
) {
  const { router, routerPage } = usePage()
  const isExpired = useLoginCheck()

  /** Waits for all requests, and tells whether all went through. */
  async function allDone(requests: Promise<Outcome>[]) {
    // Each request is caught on its own, because `Promise.all` would otherwise reject at the first
    // failure while others are still running.
    const answers = await Promise.all(requests.map((request) => request.catch(asOutcome)))
    // Checked first, so that an expired login ends without the toast about documents.
    if (answers.some(isExpired)) return false
    if (answers.every(({ resultCode }) => resultCode === 200)) return true
    editor.showToast('证件保存失败')
    return false
  }

  async function isGone(owner: string, guid: string) {
    // A failed lookup gives undefined and not an empty list, so it can't pass for proof that the
    // document is gone.
    const saved = (await getPassenger(owner).catch(() => undefined))?.result?.credentials
    return Array.isArray(saved) && !saved.some((document) => document.guid === guid)
  }

  /** When the answer was lost, the gateway may have removed the document, and refuses to do so again. */
  async function removeDocument(owner: string, guid: string): Promise<Outcome> {
    const answer = await deleteCredential(owner, guid).catch(asOutcome)
    // A 401 skips the lookup and goes back as it is, for the login check in `allDone`.
    const isRemoved = answer.resultCode === 200 || (answer.status !== 401 && (await isGone(owner, guid)))
    if (!isRemoved) return answer
    deletedCredentials.delete(guid)
    return { resultCode: 200 }
  }

  async function saveDocument(owner: string, document: EditedDocument): Promise<Outcome> {
    const body = documentBody(document, savedDocuments.value)
    const answer = await saveCredential(body, owner)
    // Set after any answer, even a refusal, so the document shows the issue date that was sent.
    document.issueDate = body.issueDate
    if (!answer.result?.guid) return answer
    // Noted at once, so that the document already carries its guid if another one fails and `save`
    // runs again.
    document.guid = answer.result.guid
    // An answer with a guid but no code, or a code of 0, counts as 200; any other code stays and
    // can still fail the save.
    return { ...answer, resultCode: answer.resultCode || 200 }
  }

  // Gives the guid, or undefined when the save must stop. An expired login stops it without the
  // toast.
  async function savePerson() {
    const body = passengerBody(passenger.value, Boolean(passenger.value.primary))
    const answer = await savePassenger(body).catch(() => undefined)
    if (answer && isExpired(answer)) return undefined
    const guid = answer?.result?.guid
    if (guid) passenger.value.guid = guid
    else editor.showToast('保存失败')
    return guid
  }

  async function save() {
    if (!editor.isChanged.value) return editor.leave()
    // Must be read before `savePerson`, which writes the guid into the passenger.
    const isNew = !passenger.value.guid
    const guid = await savePerson()
    if (!guid) return
    // The set is copied first, because `removeDocument` takes guids out of it while the requests
    // run.
    if (!(await allDone([...deletedCredentials].map((id) => removeDocument(guid, id))))) return
    if (!(await allDone(documents.value.map((document) => saveDocument(guid, document))))) return

    const saved = { ...passenger.value, credentials: documents.value } as Passenger
    if (isNew) updateCreatedPassengers((list) => list.unshift(saved))
    // A passenger created during a booking leads on to the passenger page instead of just leaving
    // the editor.
    if (isNew && frombooking)
      return editor.leave(LEAVE_MILLISECONDS, () => router.replace({ page: routerPage.passengers }))
    await replaceInBooking(saved)
    editor.leave(LEAVE_MILLISECONDS)
  }

  async function remove(guid: string) {
    const answer = await deletePassenger(guid)
    if (isExpired(answer)) return editor.alert.close()
    // Thrown so that `editor.operate` meets a refusal in the same way as a rejected request. The
    // booking list is touched only after a 200.
    if (answer.resultCode !== 200) throw answer
    await removeFromBooking(guid)
    editor.leave(LEAVE_MILLISECONDS)
  }

  return {
    savePassengerInfo: () => editor.operate(save, () => 'save_error'),
    deletePassengerInfo() {
      const { guid } = passenger.value
      // Without a guid the gateway has nothing to delete, so no request goes out.
      if (guid) void editor.operate(() => remove(guid), editor.backToForm('operate_error'))
    },
  }
}
