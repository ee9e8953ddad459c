/*
 * Entries that open the refund and change pages on fixed sample orders. Each goes through
 * forMembers, with a page name and the query that picks the order.
 */
import type { HostEntry } from '../more-pages'
import { forMembers } from './orders'

const entry = (label: string, page: string, query: Record<string, string>) =>
  forMembers(label, (phone) => phone.open(page, query))

/**
 * Entries that share a page differ only in their label and order number.
 */
export const entries: HostEntry[] = [
  entry('申请退票 · Apply for a refund', 'refundTickets', { orderNo: '30010006' }),
  entry('申请病退 · Apply for a sick refund', 'refundTickets', { orderNo: '30010002' }),
  entry('退票申请列表 · Refunds of an order', 'refundList', { orderNo: '30010010' }),
  entry('已完成的退票 · A finished refund', 'refundDetails', { refundTicketNo: 'TP300100111' }),
  entry('改签记录 · Changes under way', 'changeTickets', { comboOrderId: '30010006' }),
  entry('历史改签 · Past changes', 'changeTickets', { comboOrderId: '30010012' }),
]
