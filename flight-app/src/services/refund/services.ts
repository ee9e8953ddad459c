/*
 * Posts each step of a refund to its own gateway address: finding what can be refunded, applying,
 * listing the tickets, then following, cancelling or confirming one. The last three need the
 * ticket number that `submitTicket` answers with or the list shows as `supportTicketNo`.
 */
import { refund } from '@flight/api'
import { post } from '../common/services'
import type {
  RefundableOrder,
  RefundApplication,
  RefundDetails,
  RefundSubmission,
  RefundTicket,
} from './records'

interface OrderRequest {
  orderNo: string
  lang: string
  currency: string
}

export const queryRefundSubOrder = (req: OrderRequest) =>
  post<RefundableOrder>(refund.queryRefundSubOrder, req)

export const submitTicket = (req: RefundApplication) => post<RefundSubmission>(refund.submitTicket, req)

export const queryRefundList = (req: OrderRequest) =>
  post<{ refundTicketList: RefundTicket[] }>(refund.refundList, req)

export const cancelRefund = (req: { refundTicketNo: string; lang: string; userId: string }) =>
  post(refund.cancel, req)

export const refundDetails = (req: { refundTicketNo: string; lang: string }) =>
  post<RefundDetails>(refund.details, req)

export const comfirmRefund = (req: { refundTicketNo: string; lang: string; operator: string }) =>
  post(refund.comfirm, req)
