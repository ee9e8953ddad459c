import type { Subject } from '@flight/services/flight/records'
import type { SelectedPassenger } from '@flight/utils/class'
import { reactive } from 'vue'

/** One that was read back from the storage has the fields of the class, but not the class itself. */
export type Traveller = SelectedPassenger & { canSelected?: boolean }

export type ChosenSubject = Subject & { active: boolean }

export interface State {
  /** The travellers of the booking, in order. */
  selectedPassengers: Traveller[]
  /** The travellers of the passenger picker; those that are ticked are `selected`. */
  selectedTravellers: Traveller[]
  /** The traveller that the passenger editor works on. */
  passenger: Traveller | null
  subjects: ChosenSubject[]
}

export const createState = () =>
  reactive<State>({ selectedPassengers: [], selectedTravellers: [], passenger: null, subjects: [] })
