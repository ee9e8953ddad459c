import type { Answer } from '@flight/services/common/services'
import { useTimer } from '@toolkit/timers'
import { computed, ref } from 'vue'
import { useLoginCheck } from './use-login-check'

const OPENING_MILLISECONDS = 50

interface RecordSource<Item> {
  get(id: string): Promise<Answer<{ result: Item }>>
  /** Catalogue keys. */
  titles: { add: string; edit: string }
  loaded(record: Item): void
  failed?(): void
}

/** Opens an editor: a new record for an empty id, else the saved one. */
export function useEditedRecord<Item extends { guid?: string }>(
  id: string,
  { get, titles, loaded, failed }: RecordSource<Item>,
) {
  const isExpired = useLoginCheck()
  const isOpened = ref(false)
  /** A form that is saved before its record has come would make a second record. */
  const isReady = ref(!id)

  async function open() {
    isOpened.value = true
    if (!id) return
    const answer = await get(id).catch(() => undefined)
    if (answer && isExpired(answer)) return
    if (!answer?.result?.guid) return failed?.()
    loaded(answer.result)
    isReady.value = true
  }

  useTimer().start(OPENING_MILLISECONDS, open)

  return { isReady, headTitle: computed(() => (isOpened.value ? titles[id ? 'edit' : 'add'] : '')) }
}
