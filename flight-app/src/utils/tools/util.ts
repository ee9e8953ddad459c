type Predicate<Entry> = (entry: Entry, index: number, list: Entry[]) => boolean

/** The place of the first entry that matches; -1 when none does. */
export const iFindIndex = <Entry>(list: Entry[], matches: Predicate<Entry>) => list.findIndex(matches)

/**
 * Puts a value first in a list with one entry for each thing. An equal entry further down gives way to it;
 * one that stands first already stays as it is. Past its maximum the list loses its last entry.
 */
export function insertArray<Entry>(
  list: Entry[],
  value: Entry,
  matches: Predicate<Entry>,
  maxLength?: number,
) {
  const index = list.findIndex(matches)
  if (index === 0) return
  if (index > 0) list.splice(index, 1)
  list.unshift(value)
  if (maxLength && list.length > maxLength) list.pop()
}

/** Removes the first entry that matches; the value is not looked at. */
export function removeArrayItem<Entry>(list: Entry[], _value: unknown, matches: Predicate<Entry>) {
  const index = list.findIndex(matches)
  if (index >= 0) list.splice(index, 1)
}

/** Follows the names from the record on; null for anything on the way, or at its end, that tests false. */
export const getProps = (path: readonly string[], record: unknown) =>
  path.reduce<unknown>(
    (value, name) => (value as Record<string, unknown> | null)?.[name] || null,
    record || null,
  )

/** Runs the handler once the calls have paused for `delay` milliseconds, with the arguments of the last one. */
export const debounce = <Args extends unknown[]>(handler: (...args: Args) => void, delay: number) =>
  throttle(handler, delay, Infinity)

/** As `debounce`, but calls that never pause get their run after `longestDelay` milliseconds all the same. */
export function throttle<Args extends unknown[]>(
  handler: (...args: Args) => void,
  delay: number,
  longestDelay: number,
) {
  let timer: ReturnType<typeof setTimeout>
  let waitingSince: number | undefined

  return (...args: Args) => {
    clearTimeout(timer)
    const now = performance.now()
    waitingSince ??= now
    timer = setTimeout(
      () => {
        waitingSince = undefined
        handler(...args)
      },
      Math.min(delay, waitingSince + longestDelay - now),
    )
  }
}
