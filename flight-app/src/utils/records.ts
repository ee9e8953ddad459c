/** The records of a list from outside, which can be missing, no list at all or have gaps. */
export const recordsOf = <Entry extends object>(list: readonly Entry[] | null | undefined): Entry[] =>
  Array.isArray(list) ? list.filter((entry) => typeof entry === 'object' && entry !== null) : []

/** The same for a list of texts. */
export const textsOf = <Text extends string>(list: readonly Text[] | null | undefined): Text[] =>
  Array.isArray(list) ? list.filter((entry): boolean => typeof entry === 'string') : []

/** The record in a JSON text from outside; an empty one for any other text. */
export function recordIn<Value extends object>(text: string | undefined): Partial<Value> {
  try {
    const value: unknown = JSON.parse(text ?? '')
    return typeof value === 'object' && value !== null ? value : {}
  } catch {
    return {}
  }
}

/** A text or a number from outside as a text; the empty text for anything else. */
export const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : ''
