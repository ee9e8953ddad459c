import { homeToday } from './clock'

/**
 * Keeps the results of the latest questions; the oldest ones have to be worked out again, and all of them on the next
 * day, when fares have changed.
 */
export function createMemory<Value>(size: number) {
  const values = new Map<string, Value>()
  return (question: string, find: () => Value) => {
    const key = `${homeToday()} ${question}`
    const value = values.has(key) ? values.get(key)! : find()
    values.delete(key)
    values.set(key, value)
    if (values.size > size) values.delete(values.keys().next().value!)
    return value
  }
}
