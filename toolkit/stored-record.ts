import { storage } from '@engine/storage'

declare const content: unique symbol

/** JSON text as it is stored, or the empty text for nothing; the type remembers which record it holds. */
export type StoredText<Value> = string & { readonly [content]?: Value }

/** The ways to one stored record. Writing and removing take effect at once, and nobody waits for them. */
export const storedRecord = <Value>(key: string) => ({
  set: (value: Value): void => storage.setItem(key, JSON.stringify(value ?? null)),
  get: () =>
    new Promise<StoredText<Value>>((resolve) => storage.getItem(key, ({ data }) => resolve(data ?? ''))),
  remove: (): void => storage.removeItem(key),
})

/** The record behind a stored text; `null` when nothing is stored or no record can be read from it. */
export function parseStored<Value>(text: StoredText<Value>): Value | null {
  try {
    return JSON.parse(text) as Value
  } catch {
    return null
  }
}
