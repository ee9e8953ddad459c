import { usePage } from '@flight/mixins'
import type { Outcome } from '@flight/services/common/services'

/** Tells whether an answer means an expired login, and then sends the member to the flight home. */
export function useLoginCheck() {
  const { toFlightHome } = usePage()

  return function isExpired({ status }: Outcome) {
    if (status === 401) toFlightHome()
    return status === 401
  }
}
