import { environment } from '@engine/environment'
import pinYinTable from '../source/pinyin_table'
import { getBaseUrl } from './modules/navigator'

type AnyRecord = Record<string, unknown>

const LONGEST_SYLLABLE = 6
const syllables = new Set(pinYinTable)

/** Of the pictures that tell feelings, weather, animals, places and traffic. */
const patterns = {
  emoji: /[\u{1f300}-\u{1f3ff}\u{1f400}-\u{1f64f}\u{1f680}-\u{1f6ff}]/u,
}

export const isEmptyObject = (record: object) =>
  Object.keys(record).length === 0 && record.constructor === Object

/** A false-like value comes back as it is. */
export const isObject = (value: unknown) =>
  (value && typeof value === 'object' && !Array.isArray(value)) as value is AnyRecord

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
