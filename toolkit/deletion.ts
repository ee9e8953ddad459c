import type { FetchResponse } from '@engine/stream'
import { isRecord } from './shapes'

/** The answer to a deletion, which may leave out its code, or be empty. */
export function deletionAnswer({ data }: FetchResponse): unknown {
  const answer = data === null ? {} : data
  return isRecord(answer) && !answer.resultCode ? { ...answer, resultCode: 200 } : answer
}
