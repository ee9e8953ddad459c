/*
 * Wraps the engine's callback storage in promises: ask resolves with the data on 'success' and
 * otherwise rejects with the text given for that call. Methods that take a key refuse an empty one
 * before the engine is reached.
 */
import { storage as engineStorage, type StorageAnswer } from '@engine/storage'

type Call<Data> = (callback: (answer: StorageAnswer<Data>) => void) => void

const EMPTY_KEY = 'key is empty ！！！'

function ask<Data>(call: Call<Data>, failure?: string): Promise<Data> {
  return new Promise((resolve, reject) =>
    call(({ result, data }) => (result === 'success' ? resolve(data as Data) : reject(failure))),
  )
}

/** The phone's storage of texts by key. */
export const storage = {
  setItem(key: string, value: string): Promise<void> {
    if (!key) return Promise.reject(EMPTY_KEY)
    return ask((answer) => engineStorage.setItem(key, value, answer))
  },

  /** The empty text when nothing is stored. */
  getItem(key: string): Promise<string> {
    if (!key) return Promise.reject(EMPTY_KEY)
    // A failed read also gives the empty text, so callers can't tell it from a missing entry. The
    // empty key still rejects, being checked before this catch.
    return ask<string>((answer) => engineStorage.getItem(key, answer)).catch(() => '')
  },

  removeItem(key: string): Promise<void> {
    if (!key) return Promise.reject(EMPTY_KEY)
    return ask((answer) => engineStorage.removeItem(key, answer), '删除失败~')
  },

  length: (): Promise<number> => ask(engineStorage.length, '获取长度失败~'),

  getAllKeys: async (): Promise<string> =>
    `props: ${(await ask(engineStorage.getAllKeys, '获取所有key失败~')).join(', ')}`,
}
