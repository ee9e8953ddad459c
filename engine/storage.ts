export interface StorageAnswer<Data = string> {
  result: string
  data?: Data
}

type Callback<Data = string> = (answer: StorageAnswer<Data>) => void

/** The host keeps its own records under this prefix in the same browser storage. */
const HOST_PREFIX = 'host:'

const keys = () => Object.keys(localStorage).filter((key) => !key.startsWith(HOST_PREFIX))

/** The work is done at once, so calls keep their order also across pages; only the answer comes later. */
function carryOut<Data>(work: () => Data | null, callback?: Callback<Data>) {
  let answer: StorageAnswer<Data>
  try {
    const data = work()
    answer = data === null ? { result: 'failed' } : { result: 'success', data }
  } catch {
    answer = { result: 'failed' }
  }
  if (callback) queueMicrotask(() => callback(answer))
}

/** Texts by key, shared by all pages and kept after they close. */
export const storage = {
  setItem: (key: string, value: string, callback?: Callback<undefined>) =>
    carryOut(() => localStorage.setItem(key, value) as undefined, callback),
  getItem: (key: string, callback: Callback) => carryOut(() => localStorage.getItem(key), callback),
  /**
   * Replaces a text by what is made of it, the empty text when there was none. Several pages may change a record
   * in the same moment; nothing can come between this reading and writing.
   */
  updateItem: (key: string, change: (text: string) => string, callback?: Callback<undefined>) =>
    carryOut(() => localStorage.setItem(key, change(localStorage.getItem(key) ?? '')) as undefined, callback),
  removeItem: (key: string, callback?: Callback<undefined>) =>
    carryOut(() => localStorage.removeItem(key) as undefined, callback),
  length: (callback: Callback<number>) => carryOut(() => keys().length, callback),
  getAllKeys: (callback: Callback<string[]>) => carryOut(keys, callback),
}
