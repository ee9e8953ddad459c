import type { ChangeTicket } from '@flight/services/order/records'
import { recordsOf } from '@flight/utils/records'

export interface Fees {
  changeFee: number | string
  upgradeFee: number | string
  total: number
}

/** To the cent. What is no amount counts as nothing. */
const sum = (amounts: string[]) =>
  Math.round(amounts.reduce((total, amount) => total + (parseFloat(amount) || 0), 0) * 100) / 100

export const feesOf = ({ changeFee, upgradeFee }: ChangeTicket): Fees => ({
  changeFee,
  upgradeFee,
  total: sum([changeFee, upgradeFee]),
})

/** What has been paid for a change so far. */
export function changeTicketHistory({ paymentRecords }: ChangeTicket): Fees {
  const payments = recordsOf(paymentRecords)
  return {
    changeFee: sum(payments.map(({ changeFeeStr }) => changeFeeStr)),
    upgradeFee: sum(payments.map(({ upgradeFeeStr }) => upgradeFeeStr)),
    total: sum(payments.map(({ payAmount }) => payAmount)),
  }
}
