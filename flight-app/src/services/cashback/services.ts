import { cashback, otaRule } from '@flight/api'
import { get, post } from '../common/services'

export interface CashbackEntry {
  operation: 'CONSUME' | 'CANCEL' | 'REFUND' | 'CASHBACK' | 'HUMAN_INTERVENTION'
  summaryZH: string
  summaryEN: string
  createdDate: string
  /** Below 0 for what was spent. */
  amount: number
  orderId: string
  source: 'flights' | 'hotel'
}

export const listcash = (guid: string) => get<CashbackEntry[]>(cashback.listcash(guid))

export const balance = (req: { memberId: string }) => post<{ balance: number }>(cashback.balance, req)

/** Suppliers tell their rules in several forms, which the rule screens sort out. */
export const getRule = (req: { fsuk: string; lang: string; source: string }) => post(otaRule.getRule, req)
