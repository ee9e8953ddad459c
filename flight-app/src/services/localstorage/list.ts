import { insertArray, removeArrayItem } from '@flight/utils/tools/util'
import { storedList } from '@toolkit/stored-record'

export { storedList }

type Test<Entry> = (stored: Entry) => boolean

/** Puts the entry first, once, in a list that holds the newest `maximum`. */
export const insertArrayStorageItem = <Entry>(
  entry: Entry,
  key: string,
  maximum: number,
  isSame: Test<Entry>,
) => storedList<Entry>(key).update((list) => insertArray(list, entry, isSame, maximum))

export const removeArrayStorageItem = <Entry>(entry: Entry, key: string, isSame: Test<Entry>) =>
  storedList<Entry>(key).update((list) => removeArrayItem(list, entry, isSame))
