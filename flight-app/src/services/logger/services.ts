import { logger } from '@flight/api'
import { post } from '../common/services'

/** Tells the gateway what became of a recommended flight. */
export function sendEventLog(event?: string, eventLog: Record<string, unknown> = {}) {
  const sending = post(logger.EVENTLOG, { event: event || 'undefined', eventLog }, true)
  // Screens do not wait for it, and a lost event must not count as an error of theirs.
  sending.catch(() => {})
  return sending
}
