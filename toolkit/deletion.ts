import type { FetchResponse } from '@engine/stream'
import { isRecord } from './shapes'

const NO_CONTENT = 204

/** The answer to a deletion, which may leave out its code, or be empty. */
export function deletionAnswer({ status, data }: FetchResponse): unknown {
  const answer = status === NO_CONTENT ? {} : data
  return isRecord(answer) && !answer.resultCode ? { ...answer, resultCode: 200 } : answer
}
