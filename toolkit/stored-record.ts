import { storage } from '@engine/storage'
import { isRecord, soundEntries, type Shape } from './shapes'

declare const content: unique symbol

/** JSON text as it is stored, or the empty text for nothing; the type remembers which record it holds. */
export type StoredText<Value> = string & { readonly [content]?: Value }

const readText = (key: string) =>
  new Promise<string>((resolve) => storage.getItem(key, ({ data }) => resolve(data ?? '')))

/**
 * The ways to one stored record. Writing and removing take effect at once, and nobody needs to wait for them.
 * A record that lacks its shape reads as nothing stored.
 */
export const storedRecord = <Value>(key: string, shape?: Shape) => ({
  set: (value: Value): void => storage.setItem(key, JSON.stringify(value ?? null)),
  get: (): Promise<StoredText<Value>> =>
    shape ? readText(key).then((text) => (shape(parseStored(text)) ? text : '')) : readText(key),
  remove: (): void => storage.removeItem(key),
  /** Whether just this is stored. A full storage keeps what it had. */
  async holds(value: Value) {
    const text = JSON.stringify(value)
    return (await readText(key)) === text
  },
})

/**
 * A record that the next page goes on with. One that finds no room takes the old one with it, which would pass for it
 * there. Not for what can't be had again, such as a login.
 */
export function handOverRecord<Value>(key: string, shape?: Shape) {
  const record = storedRecord<Value>(key, shape)
  return {
    ...record,
    set(value: Value) {
      record.remove()
      record.set(value)
    },
  }
}

/** A stored list whose entries can be changed one by one. Entries that lack their shape are skipped. */
export function storedList<Entry>(key: string, shape: Shape = isRecord) {
  const entriesIn = (text: StoredText<Entry[]>) => soundEntries(parseStored(text), shape)
  return {
    ...storedRecord<Entry[]>(key),
    async get(): Promise<StoredText<Entry[]>> {
      const text = await readText(key)
      return Array.isArray(parseStored(text)) ? JSON.stringify(entriesIn(text)) : ''
    },
    /** Changes follow one another, also those of other pages, each on the list that the one before left. */
    update: (change: (list: Entry[]) => void) =>
      storage.updateItem(key, (text) => {
        const list = entriesIn(text)
        change(list)
        return JSON.stringify(list)
      }),
  }
}

/** The record behind a stored text; `null` when nothing is stored or no record can be read from it. */
export function parseStored<Value>(text: StoredText<Value>): Value | null {
  try {
    return JSON.parse(text) as Value
  } catch {
    return null
  }
}
