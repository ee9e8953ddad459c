import { reactive } from 'vue'
import type { DocumentCategory } from '@flight/services/booking/records'
import { Credential, SelectedPassenger, type PassengerDocument } from '@flight/utils/class'
import { findDocument } from '@flight/utils/service/passengers'
import { checkID } from '@flight/utils/tools/validationTool'
import type { Mutations } from './mutations'
import type { ChosenSubject, State, Traveller } from './state'
import type { StateStorage } from './storage'

interface EditedTraveller {
  passenger: Traveller
  isNew: boolean
}

interface FieldChange {
  passenger: Traveller
  value: string | boolean
  proprity: keyof Traveller
  /** With `proprity` "credential": the field of the document for this trip. */
  subProprity?: keyof PassengerDocument | ''
}

const find = (travellers: Traveller[], { guid }: Traveller) =>
  travellers.find((traveller) => traveller.guid === guid)

/** Marks this document and no other. */
function selectDocument({ credentials }: Traveller, wanted: Partial<PassengerDocument>) {
  for (const document of credentials) document.selected = false
  const chosen = findDocument(credentials, wanted)
  if (chosen) chosen.selected = true
  return chosen
}

/** The document for this trip takes the place of its earlier form. */
function mergeDocument({ credential, credentials }: Traveller) {
  const earlier = findDocument(credentials, credential)
  if (earlier) credentials[credentials.indexOf(earlier)] = credential
  else credentials.push(credential)
}

/** The number of an identity card also tells who a new traveller is. */
function followIdentityNumber(traveller: Traveller) {
  const { category, number } = traveller.credential
  const holder = traveller.guid === '' && category === 'ID' && checkID(number)
  if (!holder) return
  traveller.birthday = holder.birthday
  traveller.gender = holder.gender
  traveller.nationality = 'CN'
}

/** What the passenger screens do with the state. The travellers that they hand in are changed themselves. */
export function createActions(state: State, storage: StateStorage, mutations: Mutations) {
  /** Puts a traveller who was edited in the old one's place, if the list has it. */
  function replace(list: 'selectedPassengers' | 'selectedTravellers', traveller: Traveller) {
    mergeDocument(traveller)
    const index = state[list].findIndex(({ guid }) => guid === traveller.guid)
    console.log(`state.${list}`, index)
    if (index >= 0) state[list][index] = traveller
    return index >= 0
  }

  return {
    initSelectedPassengers() {
      mutations.SET_SELECTEDPASSENGERS({ value: [] })
    },

    async syncSelectedPassengers() {
      const value = await storage.load('selectedPassengers')
      if (value) mutations.SET_SELECTEDPASSENGERS({ value })
    },

    /** Takes a traveller back from the editor, who joins the booking only when new. */
    async addSelectedPassengers({ passenger, isNew }: EditedTraveller) {
      if (replace('selectedPassengers', passenger))
        mutations.SET_SELECTEDPASSENGERS({ value: state.selectedPassengers })
      else if (isNew) mutations.ADD_SELECTEDPASSENGERS({ value: passenger })
    },

    /** The travellers that are ticked in the picker become those of the booking. */
    updateSelectedPassengers() {
      mutations.SET_SELECTEDPASSENGERS({ value: state.selectedTravellers.filter(({ selected }) => selected) })
    },

    /** The picker starts from the travellers of the booking. */
    async initSelectedTravellers() {
      const value = await storage.load('selectedPassengers')
      if (!value) return
      for (const traveller of value) {
        traveller.canSelected = true
        traveller.selected = true
        selectDocument(traveller, traveller.credential)
      }
      mutations.SET_SELECTEDTRAVELLERS({ value })
    },

    async syncSelectedTravellers() {
      const value = await storage.load('selectedTravellers')
      if (value) mutations.SET_SELECTEDTRAVELLERS({ value })
    },

    /** Takes a traveller back from the editor; one who is new to the list is ticked if `isNew`. */
    async addSelectedTravellers({ passenger, isNew }: EditedTraveller) {
      if (replace('selectedTravellers', passenger))
        mutations.SET_SELECTEDTRAVELLERS({ value: state.selectedTravellers })
      else mutations.ADD_SELECTEDTRAVELLERS({ value: new SelectedPassenger(passenger), selected: isNew })
    },

    /** Takes over the document that the picker chose for a traveller. */
    async addSelectedTraveller(traveller: Traveller) {
      if (!find(state.selectedTravellers, traveller))
        mutations.ADD_SELECTEDTRAVELLERS({ value: new SelectedPassenger(traveller), selected: false })
      const entry = find(state.selectedTravellers, traveller)!
      // The chosen one may be newer than the entry.
      entry.credentials = traveller.credentials
      selectDocument(entry, traveller.credential)
      entry.credential = traveller.credential
      mutations.SET_SELECTEDTRAVELLERS({ value: state.selectedTravellers })
    },

    async syncPassenger() {
      const value = await storage.load('passenger')
      if (value !== undefined) mutations.SET_PASSENGER({ value })
    },

    /** The traveller flies with the document of this category, with an empty one if there is none yet. */
    modifyPassengerCredential(change: { passenger: Traveller; category: DocumentCategory; guid?: string }) {
      const { passenger, category, guid } = reactive(change)
      passenger.credential =
        selectDocument(passenger, { category, guid }) ?? new Credential({ category, selected: true })
      mutations.SET_PASSENGER({ value: passenger })
    },

    modifyPassenger({ passenger: record, value, proprity, subProprity = '' }: FieldChange) {
      // A change of the plain record would pass the screens by.
      const passenger = reactive(record)
      if (proprity === 'credential') {
        Object.assign(passenger.credential, { [subProprity]: value })
        if (subProprity === 'number') followIdentityNumber(passenger)
      } else Object.assign(passenger, { [proprity]: value })
      mutations.SET_PASSENGER({ value: passenger })
    },

    async syncSubjects() {
      const value = await storage.load('subjects')
      if (value) mutations.SET_SUBJECTS({ value })
    },

    upDateSubjects({ subject, save }: { subject: Pick<ChosenSubject, 'id'>; save?: boolean }) {
      const known = state.subjects.find(({ id }) => id === subject.id)
      if (known) known.active = !known.active
      mutations.SET_SUBJECTS({ value: state.subjects, save })
    },
  }
}
