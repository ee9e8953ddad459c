import { insertArray, removeArrayItem } from '../../utils/tools/util'
import { parseStored, storedRecord } from './record'

type Test<Entry> = (stored: Entry) => boolean

/**
 * Several pages may change a list in the same moment. Asking the phone's storage would leave a gap between
 * reading and writing, in which one change could undo another; here nothing can come between.
 */
function updateStoredList<Entry>(key: string, change: (list: Entry[]) => void) {
  const stored = parseStored<Entry[]>(localStorage.getItem(key) ?? '')
  const list = Array.isArray(stored) ? stored : []
  change(list)
  storedRecord<Entry[]>(key).set(list)
}

/** Puts the entry first, once, in a list that holds the newest `maximum`. */
export const insertArrayStorageItem = <Entry>(
  entry: Entry,
  key: string,
  maximum: number,
  isSame: Test<Entry>,
) => updateStoredList<Entry>(key, (list) => insertArray(list, entry, isSame, maximum))

export const removeArrayStorageItem = <Entry>(entry: Entry, key: string, isSame: Test<Entry>) =>
  updateStoredList<Entry>(key, (list) => removeArrayItem(list, entry, isSame))

/** A stored list whose entries can be changed one by one. */
export const storedList = <Entry>(key: string) => ({
  ...storedRecord<Entry[]>(key),
  update: (change: (list: Entry[]) => void) => updateStoredList(key, change),
})
