/*
 * Holds the state behind the passenger form: the person, the documents, and what has to be known
 * about them for saving. An id starts `load`, an empty one starts with a blank passport, and both
 * ways end in `begin` when they succeed. The form then changes the state through the returned
 * functions, which also fill in or correct facts from the identity card. `savedDocuments` and
 * `deletedCredentials` keep the difference from the gateway's state for whoever stores the
 * passenger.
 */
import type { DocumentField, EditedDocument } from '@flight/components/booking/passengers/passenger-bodies'
import {
  identityFacts,
  nameTypeOf,
  type NameType,
  type PersonField,
} from '@flight/components/booking/passengers/passenger-checks'
import { useLoginCheck } from '@flight/components/booking/passengers/use-login-check'
import type { DocumentCategory, Passenger } from '@flight/services/booking/records'
import { getPassenger } from '@flight/services/booking/services'
import type { LoadPhase } from '@flight/utils/load-phase'
import { recordsOf } from '@flight/utils/records'
import { plainCopy } from '@toolkit/plain-copy'
import { computed, ref, shallowRef } from 'vue'

/**
 * The order here is the order in which the missing categories are offered.
 */
const CATEGORIES: readonly DocumentCategory[] = ['PP', 'ID', 'GA', 'HX', 'TW', 'TB', 'HM']

const emptyDocument = (category: DocumentCategory): EditedDocument => ({
  category,
  number: '',
  issueAt: '',
  expiredAt: '',
  issueDate: '',
})

/** A passenger with all their documents while they are edited: a new one for an empty id. */
export function useSavedPassenger(passengerid: string, isDefault: boolean) {
  const isExpired = useLoginCheck()
  const passenger = ref<Partial<Passenger>>({ primary: isDefault })
  const documents = ref<EditedDocument[]>([])
  /** As they were before any change. */
  const savedDocuments = shallowRef<readonly EditedDocument[]>([])
  /** The guids of the saved documents that are still to be removed at the gateway. */
  const deletedCredentials = new Set<string>()
  const phase = ref<LoadPhase>('loading')
  // Kept by hand and not derived from `identityCard`: a newly added card doesn't set it until its
  // number yields facts as the only document. Removing the card clears it.
  const hasID = ref(false)

  // Takes the first one if there are several.
  const identityCard = computed(() => documents.value.find(({ category }) => category === 'ID'))
  // Without any document the name rows stay as they were.
  const nameType = computed<NameType>((last) =>
    documents.value.length ? nameTypeOf(documents.value) : (last ?? 'BOTH'),
  )
  const missingCategories = computed(() =>
    CATEGORIES.filter((category) => !documents.value.some((document) => document.category === category)),
  )

  function begin(saved: EditedDocument[]) {
    // The form starts with at least one document. The empty guid is falsy, so removing this blank
    // passport leaves nothing to delete at the gateway.
    documents.value = saved.length ? saved : [{ guid: '', ...emptyDocument('PP') }]
    hasID.value = Boolean(identityCard.value)
    phase.value = 'done'
  }

  async function load() {
    phase.value = 'loading'
    const answer = await getPassenger(passengerid).catch(() => undefined)
    // All failures end in the same phase and leave the passenger and documents as they were, so
    // `load` can be called again.
    if (!answer || isExpired(answer) || !answer.result?.guid) return void (phase.value = 'failed')
    passenger.value = answer.result
    // A separate copy, because the form writes into the loaded documents themselves; without it
    // the saved state would change along with every edit.
    savedDocuments.value = plainCopy(recordsOf(answer.result.credentials))
    begin(recordsOf(answer.result.credentials))
  }

  /** An identity card that is the only document tells what the form then hides. */
  function autoInput() {
    // With a passport beside the card this is false and nothing is filled in. A number that yields
    // no facts stops here as well.
    const facts = documents.value.length === 1 && identityFacts(identityCard.value?.number)
    if (!facts) return
    Object.assign(passenger.value, facts)
    hasID.value = true
  }

  /** Tells whether the birthday or the gender contradicted the identity card. */
  function correctFromIdentityCard() {
    // Works with any number of documents, unlike `autoInput`, and touches only the birthday and
    // the gender. Without facts there is nothing to contradict, so the answer is false.
    const facts = identityFacts(identityCard.value?.number)
    const { birthday, gender } = passenger.value
    if (!facts || (facts.birthday === birthday && facts.gender === gender)) return false
    Object.assign(passenger.value, { birthday: facts.birthday, gender: facts.gender })
    return true
  }

  function setDocumentField(document: EditedDocument, field: DocumentField, value: string) {
    document[field] = value
    // Only the number can yield facts, so changes to other fields don't overwrite what was typed
    // for the person.
    if (field === 'number') autoInput()
  }

  function removeDocument(document: EditedDocument) {
    // A document without a guid was not saved, so dropping it from the list is enough.
    if (document.guid) deletedCredentials.add(document.guid)
    if (document.category === 'ID') hasID.value = false
    // Compared by identity, so callers must pass the very object taken from `documents`; an equal
    // copy would remove nothing.
    documents.value = documents.value.filter((other) => other !== document)
  }

  // Stands after all state is set up, since both ways write to it at once.
  if (passengerid) void load()
  else begin([])

  return {
    passenger,
    documents,
    savedDocuments,
    deletedCredentials,
    phase,
    load,
    hasID,
    nameType,
    missingCategories,
    setField: (field: PersonField, value: string) => void (passenger.value[field] = value),
    togglePrimary: () => void (passenger.value.primary = !passenger.value.primary),
    setDocumentField,
    addDocument: (category: DocumentCategory) => void documents.value.push(emptyDocument(category)),
    removeDocument,
    autoInput,
    correctFromIdentityCard,
  }
}

export type SavedPassenger = ReturnType<typeof useSavedPassenger>
