/** A number from 0 up to 1 that is always the same for the same key. */
export function chance(...key: (string | number)[]) {
  let hash = 2166136261
  for (const character of key.join('|')) hash = Math.imul(hash ^ character.codePointAt(0)!, 16777619)
  hash ^= hash >>> 16
  hash = Math.imul(hash, 0x45d9f3b)
  hash ^= hash >>> 15
  return (hash >>> 0) / 2 ** 32
}

/** A whole number from `low` to `high`, both included. */
export const between = (low: number, high: number, ...key: (string | number)[]) =>
  low + Math.floor(chance(...key) * (high - low + 1))

export const pick = <Item>(items: readonly Item[], ...key: (string | number)[]) =>
  items[Math.floor(chance(...key) * items.length)]!
