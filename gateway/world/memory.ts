/** Keeps the results of the latest questions; the oldest ones have to be worked out again. */
export function createMemory<Value>(size: number) {
  const values = new Map<string, Value>()
  return (key: string, find: () => Value) => {
    const value = values.has(key) ? values.get(key)! : find()
    values.delete(key)
    values.set(key, value)
    if (values.size > size) values.delete(values.keys().next().value!)
    return value
  }
}
