import { isText, soundEntries } from '@toolkit/shapes'

/** The records of a list from outside, which can be missing, no list at all or have gaps. */
export const recordsOf = <Entry extends object>(list: readonly Entry[] | null | undefined): Entry[] =>
  soundEntries(list, (entry) => typeof entry === 'object' && entry !== null)

/** The same for a list of texts. */
export const textsOf = <Text extends string>(list: readonly Text[] | null | undefined): Text[] =>
  soundEntries(list, isText)

/** One page of a longer list. An answer that has no list and doesn't count 0 either must not pass for an empty one. */
export function pageOf<Row extends object>(rows: readonly Row[] | null | undefined, total: unknown) {
  if (!Array.isArray(rows) && total !== 0) throw new Error('The answer has no list.')
  return { rows: recordsOf<Row>(rows), total: Number(total) || 0 }
}

/** The record in a JSON text from outside; an empty one for any other text. */
export function recordIn<Value extends object>(text: string | undefined): Partial<Value> {
  try {
    const value: unknown = JSON.parse(text ?? '')
    return typeof value === 'object' && value !== null ? value : {}
  } catch {
    return {}
  }
}
