import { isRecord, isText, listOf, recordWith, type Shape } from '@toolkit/shapes'
import { storedRecord } from '@toolkit/stored-record'
import { PREFIX_NAME } from './config'
import { createState, type State } from './state'

const isDocument = recordWith({ category: isText })
const isTraveller = recordWith({ credential: isDocument, credentials: listOf(isDocument) })

const SHAPES: Record<keyof State, Shape> = {
  selectedPassengers: listOf(isTraveller),
  selectedTravellers: listOf(isTraveller),
  passenger: isTraveller,
  subjects: listOf(isRecord),
}

/** Pages share no memory: they hand the fields of their states to each other through the phone's storage. */
export function createStorage(state: State) {
  const writes = { selectedPassengers: 0, selectedTravellers: 0, passenger: 0, subjects: 0 }

  function save(field: keyof State) {
    writes[field]++
    storedRecord(PREFIX_NAME + field).set(state[field])
  }

  /** Nothing when the field was never stored, or is damaged. A change made while the storage was being asked counts. */
  async function load<Field extends keyof State>(field: Field): Promise<State[Field] | undefined> {
    const writesBefore = writes[field]
    const text = await storedRecord<State[Field]>(PREFIX_NAME + field, SHAPES[field]).get()
    if (writes[field] !== writesBefore) return load(field)
    return text ? (JSON.parse(text) as State[Field]) : undefined
  }

  return { save, load }
}

/** Also pages that are still open find nobody when they sync. */
export function forgetTravellers() {
  const { save } = createStorage(createState())
  for (const field of ['selectedPassengers', 'selectedTravellers', 'passenger'] as const) save(field)
}

export type StateStorage = ReturnType<typeof createStorage>
