import { onScopeDispose } from 'vue'

/**
 * Only the newest answer counts, and none after its owner's end:
 * `const isNewest = requests.begin(); const answer = await ask(); if (!isNewest()) return`.
 */
export function useNewest() {
  let newest = 0
  onScopeDispose(drop)

  /** For work that belongs to the running request and ends with it, such as a further page of a list. */
  function join() {
    const own = newest
    return () => own === newest
  }

  /** No answer that is on its way counts any more. */
  function drop() {
    newest += 1
  }

  function begin() {
    drop()
    return join()
  }

  return { begin, join, drop }
}
