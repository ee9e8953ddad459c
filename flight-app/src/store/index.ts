import { defineStore } from '@toolkit/store'
import { toRefs } from 'vue'
import { createActions } from './actions'
import { createGetters } from './getters'
import { createMutations } from './mutations'
import { createState } from './state'
import { createStorage } from './storage'

export type { ChosenSubject, Traveller } from './state'

/**
 * What the passenger screens and the lists of results hand to each other. Every page starts with an empty state;
 * the `sync` actions bring in what the pages before it have left.
 */
export const useStore = defineStore('flight', () => {
  const state = createState()
  const storage = createStorage(state)
  const mutations = createMutations(state, storage)
  return {
    ...toRefs(state),
    ...createGetters(state),
    ...mutations,
    ...createActions(state, storage, mutations),
  }
})
