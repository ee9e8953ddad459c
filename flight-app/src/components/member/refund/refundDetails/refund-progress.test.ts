import type { RefundDetails, RefundStatus } from '@flight/services/refund/records'
import { expect, it } from 'vitest'
import { showRefundExpense, timelineList } from './refund-progress'

const log = (...statuses: RefundStatus[]) =>
  statuses.map((workingStatus, index) => ({ workingStatus, time: index + 1 }))

// From the top: "[...]" is the active step, "(...)" one to come, and "@" leads the time.
it.each<[string, number, string]>([
  ['PENDING', 1, '(wait_done) (wait_ticket) (wait_confirm) [wait_approve] submit@1'],
  ['TICKETREFUNDING', 3, '(wait_done) (wait_ticket) [confirmed]@3 approved@2 submit@1'],
  ['REFUNDING', 4, '(wait_done) [refunding]@4 confirmed@3 approved@2 submit@1'],
  ['REFUNDED', 5, '[done]@5 refunding@4 confirmed@3 approved@2 submit@1'],
  ['REFUNDFAILED', 2, '[failed]@2 submit@1'],
  ['REFUNDFAILED', 3, '[failed] confirmed@3 approved@2 submit@1'],
  ['CANCEL', 3, '[cancel]@3 approved@2 submit@1'],
  ['CANCEL', 4, '[cancel]@2 submit@1'],
  ['OTHER', 2, ''],
])('%s with %d entries in its log', (status, length, expected) => {
  const steps = timelineList({
    refundStatusCode: status as RefundStatus,
    log: log(...Array(length).fill('PENDING')),
  })
  const texts = steps.map(({ text, status, timestamp }) => {
    const name = text.replace('refund_timeline_', '')
    return (
      { passed: name, active: `[${name}]`, inactive: `(${name})` }[status] +
      (timestamp ? `@${timestamp}` : '')
    )
  })
  expect(texts.join(' ')).toBe(expected)
})

it.each([
  [log('PENDING', 'WAITUSERCONFIRM'), { refundTotal: 0 }, true],
  [log('PENDING', 'CANCEL'), { refundTotal: 0 }, false],
  [log('PENDING'), { customerRefundFee: 50 }, true],
  [undefined, undefined, false],
])('shows amounts once there are any: %#', (log, ticketDetailResponse, expected) => {
  expect(showRefundExpense({ log, ticketDetailResponse } as RefundDetails)).toBe(expected)
})
