/*
 * Changes the shared state and, unless the caller declines, has the changed field stored for other
 * pages. The state is always changed before the save, because the storage writes what the state
 * holds at that moment. Travellers are matched by `guid`. Replacing a list accepts plain records
 * and merely logs them, whereas adding a single traveller refuses anything that the class did not
 * build.
 */
import type { Passenger } from '@flight/services/booking/records'
import { SelectedPassenger } from '@flight/utils/class'
import type { ChosenSubject, State, Traveller } from './state'
import type { StateStorage } from './storage'

interface Save {
  /** Whether other pages are to find the change; they are by default. */
  save?: boolean
}

interface Addition extends Save {
  value: Traveller
  /** Puts the traveller first. */
  isPrimary?: Traveller['primary']
}

/**
 * Holds for a reactive proxy of an instance too, since the proxy passes on the prototype of its
 * target.
 */
const isConstructed = (traveller: Traveller) => traveller instanceof SelectedPassenger

/** The changes of the state. All take effect at once. */
export function createMutations(state: State, storage: StateStorage) {
  return {
    SET_SELECTEDPASSENGERS({ value, save = true }: Save & { value: Traveller[] }) {
      // Lists that were read back from the storage consist of plain records, so a mismatch is
      // logged and the list is still taken.
      for (const traveller of value)
        if (!isConstructed(traveller)) console.log('SET_SELECTEDPASSENGERS结构不对')
      // The caller may hand in the very array that the state holds, after changing it in place;
      // the call then serves to store it.
      state.selectedPassengers = value
      if (save) storage.save('selectedPassengers')
    },

    ADD_SELECTEDPASSENGERS({ value, save = true, isPrimary = false }: Addition) {
      if (!isConstructed(value)) return console.log('ADD_SELECTEDPASSENGERS结构不对')
      value.selected = true
      // No duplicates are looked for here. `addSelectedPassengers` tries to replace an entry with
      // the same `guid` before it adds one.
      if (isPrimary) state.selectedPassengers.unshift(value)
      else state.selectedPassengers.push(value)
      if (save) storage.save('selectedPassengers')
    },

    DELETE_SELECTEDPASSENGERS({ guid, save = true }: Save & { guid: string }) {
      const index = state.selectedPassengers.findIndex((passenger) => passenger.guid === guid)
      // Without this return, `splice(-1, 1)` would remove the last passenger for an unknown
      // `guid`.
      if (index < 0) return
      state.selectedPassengers.splice(index, 1)
      if (save) storage.save('selectedPassengers')
    },

    /** Who is the member in person can change after the choice; the saved passengers tell. */
    SET_PRIMARY({ saved, save = true }: Save & { saved: Passenger[] }) {
      for (const field of ['selectedPassengers', 'selectedTravellers'] as const)
        for (const traveller of state[field]) {
          // A traveller whom the saved passengers do not list keeps the present flag. With `||` in
          // place of `??`, a saved flag that is empty or false could never clear a set one.
          const primary = saved.find(({ guid }) => guid === traveller.guid)?.primary ?? traveller.primary
          // Leaves the storage alone when nothing has changed.
          if (primary === traveller.primary) continue
          traveller.primary = primary
          if (save) storage.save(field)
        }
    },

    SET_SELECTEDTRAVELLERS({ value, save = true }: Save & { value: Traveller[] }) {
      for (const traveller of value)
        if (!isConstructed(traveller)) console.log('SET_SELECTEDTRAVELLERS结构不对')
      state.selectedTravellers = value
      if (save) storage.save('selectedTravellers')
    },

    /** A traveller who is in the list already is only ticked. */
    ADD_SELECTEDTRAVELLERS({
      value,
      save = true,
      isPrimary = false,
      selected = true,
    }: Addition & { selected?: boolean }) {
      if (!isConstructed(value)) return console.log('ADD_SELECTEDTRAVELLERS结构不对')
      value.selected = selected
      const known = state.selectedTravellers.find(({ guid }) => guid === value.guid)
      // The entry of the list stays and the other fields of `value` are dropped. A caller with
      // newer fields has to replace the entry first, as `addSelectedTravellers` does.
      if (known) known.selected = true
      else if (isPrimary) state.selectedTravellers.unshift(value)
      else state.selectedTravellers.push(value)
      if (save) storage.save('selectedTravellers')
    },

    /** Unticks the traveller, who stays in the list. */
    DELETE_SELECTEDTRAVELLERS({ guid, save = true }: Save & { guid: string }) {
      // The entry keeps its place and its documents, so ticking it again later brings it back as
      // it was.
      const traveller = state.selectedTravellers.find((traveller) => traveller.guid === guid)
      if (!traveller) return
      traveller.selected = false
      if (save) storage.save('selectedTravellers')
    },

    SET_PASSENGER({ value, save = true }: Save & { value: Traveller | null }) {
      state.passenger = value
      if (save) storage.save('passenger')
    },

    SET_SUBJECTS({ value, save = true }: Save & { value: ChosenSubject[] }) {
      // `upDateSubjects` flips a subject in place and passes the same array, mainly for the save
      // below.
      state.subjects = value
      console.log('SET_SUBJECTS', value)
      if (save) storage.save('subjects')
    },
  }
}

export type Mutations = ReturnType<typeof createMutations>
