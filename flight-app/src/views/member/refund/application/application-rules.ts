import { hasEmoji } from '@flight/components/member/refund/application/emoji'
import type { RefundableOrder, RefundPassenger, RefundReason } from '@flight/services/refund/records'

const CHILDREN_PER_ADULT = 2

/** The catalogue key of what is wrong with those who would stay on the booking, or nothing. */
export function passengerFault(passengers: RefundPassenger[], chosenIds: readonly string[]) {
  if (!chosenIds.length) return 'refund_tickets_select_passenger_first'
  const staying = passengers.filter(
    ({ canRefund, passengerId }) => canRefund && !chosenIds.includes(passengerId),
  )
  const adults = staying.filter(({ type }) => type === 'Adult').length
  const children = staying.filter(({ type }) => type === 'Child').length
  if (!adults && children) return 'refund_tickets_select_adult'
  if (adults * CHILDREN_PER_ADULT < children) return 'refund_tickets_select_adult_more'
  return undefined
}

export interface Grounds {
  reason: RefundReason | undefined
  description: string
  isUploading: boolean
  attachments: Record<string, string>
}

/** The catalogue key of the first thing that keeps an application from going out, or nothing. */
export function groundsFault({ reason, description, isUploading, attachments }: Grounds) {
  if (!reason?.key) return 'refund_tickets_select_reason'
  if (hasEmoji(description)) return 'refund_tickets_fill_des_error'
  if (reason.mustRefundReason && !description) return 'refund_tickets_fill_des'
  if (isUploading) return 'refund_tickets_uploading'
  if (reason.mustAttachments && !Object.keys(attachments).length) return 'refund_tickets_upload'
  return undefined
}

/** This airline has rules of its own for refunds on health grounds. */
export const isSickAndMUApi = (
  order: Partial<RefundableOrder> | undefined,
  reason: RefundReason | undefined,
) =>
  /^mu$/i.test(order?.supplierCode ?? '') &&
  /^(api|al)$/i.test(order?.supplierType ?? '') &&
  ['病退', 'sick refund'].includes(reason?.des ?? '')
