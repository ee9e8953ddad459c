import pinYinTable from '@flight/source/pinyin_table'

export { env } from './env'
export { gifPath } from '@toolkit/addresses'

type AnyRecord = Record<string, unknown>

export const isEmptyObject = (record: object) =>
  Object.keys(record).length === 0 && record.constructor === Object

/** A value that tests false comes back as it is. */
export const isObject = (value: unknown): value is AnyRecord =>
  (value && typeof value === 'object' && !Array.isArray(value)) as boolean

/** Merges records into the target, level by level. Lists are replaced whole. */
export function mergeDeep<Target>(target: Target, ...sources: unknown[]): Target {
  for (const source of sources) if (isObject(target) && isObject(source)) mergeRecord(target, source)
  return target
}

function mergeRecord(target: AnyRecord, source: AnyRecord) {
  for (const [name, value] of Object.entries(source)) {
    if (!isObject(value)) {
      target[name] = value
      continue
    }
    if (!Object.hasOwn(target, name) || !target[name]) target[name] = {}
    mergeDeep(target[name], value)
  }
}

const syllables = new Set(pinYinTable)
const LONGEST_SYLLABLE = 6

/** Whether the text is one pinyin syllable, in capitals. */
export const isIn = (text: string) => syllables.has(text)

/** Whether a name in capitals can be cut into pinyin syllables from its first letter to its last. */
export function checkPinyJustifiable(name: string) {
  const isReachable = [true]
  for (let start = 0; start < name.length; start++) {
    if (!isReachable[start]) continue
    const farthest = Math.min(start + LONGEST_SYLLABLE, name.length)
    for (let end = start + 1; end <= farthest; end++)
      if (isIn(name.slice(start, end))) isReachable[end] = true
  }
  return !!isReachable[name.length]
}

const characters = {
  emoji: /[\u{1f300}-\u{1f3ff}\u{1f400}-\u{1f64f}\u{1f680}-\u{1f6ff}]/u,
}

/** Whether a text holds a character of this kind. */
export const verifityString = (text: unknown, kind: keyof typeof characters = 'emoji') =>
  typeof text === 'string' && characters[kind].test(text)
