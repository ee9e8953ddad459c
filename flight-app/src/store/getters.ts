/*
 * Derives two live counts from the state: the ticked travellers of the picker and the active
 * subjects.
 */
import { computed } from 'vue'
import type { State } from './state'

export const createGetters = (state: State) => ({
  selectedTravellersCount: computed(() => state.selectedTravellers.filter(({ selected }) => selected).length),
  activeSubjectsCount: computed(() => state.subjects.filter(({ active }) => active).length),
})
