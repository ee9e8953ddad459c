/*
 * Tracks the opening and loading of one record for an editor page. A short timer opens the editor,
 * which sets the title and, when there is an id, starts the load. `phase` moves from loading to
 * done or failed, and the outcome goes to the caller through `loaded` or `failed`; `load` is also
 * returned for another attempt.
 */
import type { Answer } from '@flight/services/common/services'
import type { LoadPhase } from '@flight/utils/load-phase'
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
  const phase = ref<LoadPhase>(id ? 'loading' : 'done')

  async function load() {
    phase.value = 'loading'
    const answer = await get(id).catch(() => undefined)
    // An answer without a guid counts as failed, just like a rejected call.
    phase.value = answer?.result?.guid ? 'done' : 'failed'
    // The phase is already failed here, but `failed` is skipped because the member is on the way
    // to the flight home.
    if (answer && isExpired(answer)) return
    if (answer?.result?.guid) loaded(answer.result)
    else failed?.()
  }

  function open() {
    isOpened.value = true
    if (id) void load()
  }

  useTimer().start(OPENING_MILLISECONDS, open)

  // The title stays empty until the timer has fired.
  return { phase, load, headTitle: computed(() => (isOpened.value ? titles[id ? 'edit' : 'add'] : '')) }
}
