import { setPrimaryPassenger } from '@flight/services/booking/services'
import { useTimers } from '@toolkit/timers'
import { useLoginCheck } from './use-login-check'

const REAPPEAR_MILLISECONDS = 500

/** Marks a passenger as the member in person. The list is read again soon, and once more when the answer comes. */
export function usePrimaryPassenger(reappear: () => unknown, refetch: () => unknown) {
  const isExpired = useLoginCheck()
  const timers = useTimers()

  return async function setPrimary(guid: string) {
    timers.start(REAPPEAR_MILLISECONDS, reappear)
    const answer = await setPrimaryPassenger(guid).catch(() => undefined)
    if (answer && !isExpired(answer)) refetch()
  }
}
