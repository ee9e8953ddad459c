/*
 * Checks that fee texts add up as exact cents and that missing ones count as nothing: 0.10 and
 * 0.20 must give 0.3, not 0.30000000000000004.
 */
import type { ChangeTicket } from '@flight/services/order/records'
import { expect, it } from 'vitest'
import { changeTicketHistory, feesOf } from './change-fees'

it.each([
  ['120.50', '10', 130.5],
  ['0.10', '0.20', 0.3],
  ['80', undefined, 80],
])('adds %s and %s to the cent', (changeFee, upgradeFee, total) => {
  expect(feesOf({ changeFee, upgradeFee } as ChangeTicket).total).toBe(total)
})

it('adds up the payments', () => {
  const paymentRecords = [
    { changeFeeStr: '100.25', upgradeFeeStr: '0.00', payAmount: '100.25' },
    { changeFeeStr: '20.50', upgradeFeeStr: '29.50', payAmount: '50.00' },
  ]
  // The total adds up `payAmount`, 100.25 + 50.00, independently of the two fees.
  expect(changeTicketHistory({ paymentRecords } as ChangeTicket)).toEqual({
    changeFee: 120.75,
    upgradeFee: 29.5,
    total: 150.25,
  })
})
