import type { DocumentField } from '@flight/components/booking/passengers/passenger-bodies'
import { identityFacts, type PersonField } from '@flight/components/booking/passengers/passenger-checks'
import type { DocumentCategory } from '@flight/services/booking/records'
import { useStore, type Traveller } from '@flight/store'
import { plainCopy } from '@toolkit/plain-copy'
import { computed, ref, shallowRef } from 'vue'

/** The passenger whom the screen before has left in the store, with the document for this trip. */
export function useEditedPassenger(supportCards: readonly string[], frombooking: boolean) {
  const store = useStore()
  /** As it was when the screen opened; nothing before that, and without a passenger to edit. */
  const copyPassenger = shallowRef<Traveller>()
  const checkedCategory = ref<DocumentCategory>(supportCards.includes('ID') ? 'ID' : 'PP')

  /** The one for this trip comes before others of its kind. */
  const savedDocuments = computed(() =>
    copyPassenger.value ? [copyPassenger.value.credential, ...copyPassenger.value.credentials] : [],
  )
  const passenger = computed(() => (copyPassenger.value ? store.passenger! : undefined))
  /** Also after a first attempt to save has given them a guid. */
  const isNew = computed(() => !copyPassenger.value?.guid)

  async function open() {
    void store.syncSelectedPassengers()
    if (!frombooking) void store.syncSelectedTravellers()
    await store.syncPassenger()
    if (!store.passenger) return
    copyPassenger.value = plainCopy(store.passenger) as Traveller
    if (!isNew.value) checkedCategory.value = store.passenger.credential.category
  }

  function setField(proprity: PersonField | 'guid', value: string) {
    store.modifyPassenger({ passenger: passenger.value!, proprity, value })
  }

  function setDocumentField(subProprity: DocumentField | 'guid', value: string) {
    const edited = passenger.value!
    // The store follows an identity number only until the passenger has a guid.
    if (isNew.value && subProprity === 'number' && edited.credential.category === 'ID')
      Object.assign(edited, identityFacts(value))
    store.modifyPassenger({ passenger: edited, proprity: 'credential', subProprity, value })
  }

  function chooseDocument(category: DocumentCategory) {
    checkedCategory.value = category
    const guid = savedDocuments.value.find((document) => document.category === category)?.guid
    store.modifyPassengerCredential({ passenger: passenger.value!, category, guid })
  }

  function togglePrimary() {
    passenger.value!.primary = !passenger.value!.primary
  }

  void open()

  return {
    passenger,
    savedDocuments,
    isNew,
    checkedCategory,
    setField,
    setDocumentField,
    chooseDocument,
    togglePrimary,
  }
}

export type EditedPassenger = ReturnType<typeof useEditedPassenger>
