import { storage } from '@engine/storage'
import { insertArray, removeArrayItem } from '@flight/utils/tools/util'
import { parseStored, storedRecord } from './record'

type Test<Entry> = (stored: Entry) => boolean

/** Changes follow one another, also those of other pages, each on the list that the one before left. */
function updateStoredList<Entry>(key: string, change: (list: Entry[]) => void) {
  storage.updateItem(key, (text) => {
    const stored = parseStored<Entry[]>(text)
    const list = Array.isArray(stored) ? stored : []
    change(list)
    return JSON.stringify(list)
  })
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
