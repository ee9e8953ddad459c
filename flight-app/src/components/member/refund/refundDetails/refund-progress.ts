import type { RefundDetails } from '@flight/services/refund/records'
import { recordsOf } from '@flight/utils/records'

export interface TimelineStep {
  /** From 1. */
  index: number
  /** A catalogue key. */
  text: string
  /** The member's own action. */
  strongText: boolean
  status: 'passed' | 'active' | 'inactive'
  /** 0 without a time. */
  timestamp: number
}

const CONFIRMED = ['submit', 'approved', 'confirmed']

/** The steps up to the active one, and those that are still to come. */
function stepNames(status: string | undefined, logLength: number): [reached: string[], coming: string[]] {
  switch (status) {
    case 'PENDING':
      return [
        ['submit', 'wait_approve'],
        ['wait_confirm', 'wait_ticket', 'wait_done'],
      ]
    case 'TICKETREFUNDING':
      return [CONFIRMED, ['wait_ticket', 'wait_done']]
    case 'REFUNDING':
      return [[...CONFIRMED, 'refunding'], ['wait_done']]
    case 'REFUNDED':
      return [[...CONFIRMED, 'refunding', 'done'], []]
    case 'REFUNDFAILED':
      return [logLength === 2 ? ['submit', 'failed'] : [...CONFIRMED, 'failed'], []]
    case 'CANCEL':
      return [logLength === 3 ? ['submit', 'approved', 'cancel'] : ['submit', 'cancel'], []]
    default:
      return [[], []]
  }
}

/** The latest step first. Each takes the time at its own place in the log. */
export function timelineList({ refundStatusCode, log }: Partial<RefundDetails>): TimelineStep[] {
  const entries = recordsOf(log)
  const [reached, coming] = stepNames(refundStatusCode, entries.length)
  const active = reached.length - 1
  return [...reached, ...coming]
    .map((name, place): TimelineStep => ({
      index: place + 1,
      text: `refund_timeline_${name}`,
      strongText: name === 'submit' || name === 'confirmed',
      status: place < active ? 'passed' : place === active ? 'active' : 'inactive',
      timestamp: Number(entries[place]?.time) || 0,
    }))
    .reverse()
}

/** There are amounts to show once the supplier has named its fee. */
export function showRefundExpense({ log, ticketDetailResponse: ticket }: Partial<RefundDetails>) {
  if (log?.[1]?.workingStatus === 'WAITUSERCONFIRM') return true
  return [ticket?.customerRefundPrice, ticket?.customerRefundFee, ticket?.refundTotal].some(Number)
}
