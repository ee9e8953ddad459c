/** Tells whether a value from outside has the form that its readers rely on. */
export type Shape = (value: unknown) => boolean

export const isText = (value: unknown): value is string => typeof value === 'string'

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** A text or a number: something that can be printed. */
export const isPlain: Shape = (value) => isText(value) || typeof value === 'number'

/** A text or a number as a text; the empty text for anything else. */
export const textOf = (value: unknown) => (isPlain(value) ? String(value) : '')

/** "YYYY-MM-DD" of a day that exists. */
export const isDay = (value: unknown): value is string =>
  isText(value) && new Date(`${value}T00:00Z`).toJSON()?.slice(0, 10) === value

/** Missing, null and the empty text all stand for "not given". */
export const optional =
  (shape: Shape): Shape =>
  (value) =>
    value === undefined || value === null || value === '' || shape(value)

export const listOf =
  (shape: Shape): Shape =>
  (value) =>
    Array.isArray(value) && value.every((entry) => shape(entry))

/** A record with at least these fields. */
export const recordWith =
  (fields: Record<string, Shape>): Shape =>
  (value) =>
    isRecord(value) && Object.entries(fields).every(([name, shape]) => shape(value[name]))

/** What is left of a list from outside without its bad entries. */
export const soundEntries = <Entry>(list: readonly Entry[] | null | undefined, shape: Shape): Entry[] =>
  Array.isArray(list) ? list.filter((entry) => shape(entry)) : []
