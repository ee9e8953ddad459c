import type { Answer } from '@flight/services/common/services'
import { recordsOf } from '@flight/utils/records'
import { useNewest } from '@toolkit/newest'
import { ref, shallowRef } from 'vue'
import { useLoginCheck } from './use-login-check'

/** One of the member's lists. Loads overlap when a page comes back into view; only the newest one counts. */
export function useSavedRecords<Item extends object>(ask: () => Promise<Answer<{ result: Item[] }>>) {
  const isExpired = useLoginCheck()
  const requests = useNewest()
  const records = shallowRef<Item[]>([])
  /** The gateway has said so; a list that is only loading or has failed doesn't count. */
  const hasNone = ref(false)
  const hasFailed = ref(false)

  /** Leaves the list as it is until the answer. Gives the records, or nothing after a failure. */
  async function refresh() {
    const isNewest = requests.begin()
    hasFailed.value = false
    const answer = await ask().catch(() => undefined)
    if (!answer || isExpired(answer) || !Array.isArray(answer.result)) {
      if (isNewest()) hasFailed.value = true
      return undefined
    }
    const result = recordsOf<Item>(answer.result)
    if (isNewest()) {
      records.value = result
      hasNone.value = !result.length
    }
    return result
  }

  function load() {
    records.value = []
    return refresh()
  }

  return { records, hasNone, hasFailed, load, refresh }
}

/** The default record first. Of several that are flagged only the last one shows. */
export function defaultFirst<Item extends { guid?: string; primary?: unknown }>(
  records: Item[],
  order?: (one: Item, other: Item) => number,
) {
  const chosen = records.findLast(({ primary }) => primary)
  const others = records.filter(({ primary }) => !primary)
  return [...(chosen?.guid ? [chosen] : []), ...(order ? others.sort(order) : others)]
}
