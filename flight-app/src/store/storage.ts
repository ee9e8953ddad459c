import { storedRecord } from '@flight/services/localstorage/record'
import { PREFIX_NAME } from './config'
import type { State } from './state'

/** Pages share no memory: they hand the fields of their states to each other through the phone's storage. */
export function createStorage(state: State) {
  const writes = { selectedPassengers: 0, selectedTravellers: 0, passenger: 0, subjects: 0 }

  function save(field: keyof State) {
    writes[field]++
    storedRecord(PREFIX_NAME + field).set(state[field])
  }

  /** Nothing when the field was never stored. A change made while the storage was being asked counts. */
  async function load<Field extends keyof State>(field: Field): Promise<State[Field] | undefined> {
    const writesBefore = writes[field]
    const text = await storedRecord<State[Field]>(PREFIX_NAME + field).get()
    if (writes[field] !== writesBefore) return load(field)
    return text ? (JSON.parse(text) as State[Field]) : undefined
  }

  return { save, load }
}

export type StateStorage = ReturnType<typeof createStorage>
