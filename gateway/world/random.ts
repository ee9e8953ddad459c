type Key = (string | number)[]

/** A whole number of 32 bits that is always the same for the same key. */
export function hashOf(...key: Key) {
  let hash = 2166136261
  for (const part of key) {
    const text = String(part)
    for (let index = 0; index < text.length; index++) {
      hash = Math.imul(hash ^ text.charCodeAt(index), 16777619)
    }
    hash = Math.imul(hash ^ 124, 16777619)
  }
  hash ^= hash >>> 16
  hash = Math.imul(hash, 0x45d9f3b)
  hash ^= hash >>> 15
  return hash >>> 0
}

/** A number from 0 up to 1. */
export const chance = (...key: Key) => hashOf(...key) / 2 ** 32

/** A whole number from `low` to `high`, both included. */
export const between = (low: number, high: number, ...key: Key) =>
  low + Math.floor(chance(...key) * (high - low + 1))

export const pick = <Item>(items: readonly Item[], ...key: Key) =>
  items[Math.floor(chance(...key) * items.length)]!
