import { messages, t } from '@flight/plugins/i18n'

const SUMMARIES = ['WAITING_PAY', 'CANCELLED', 'REFUND_FAIL', 'REFUNDED', 'INSURING', 'INSURED']

const keyOf = (status: unknown) => `insurances_${String(status).toLowerCase()}`

/** The state of an order's insurance as a whole, which is told in Chinese only. */
export function summaryText(status: string | undefined, textForNone: string) {
  if (status === 'NONE') return textForNone
  return status && SUMMARIES.includes(status) ? messages.ZH[keyOf(status)] : ''
}

/** A policy's number, and its state where there are words for it. */
export function policyText({ proposalNo, orderStatus }: { proposalNo?: string; orderStatus?: string }) {
  const state = t(keyOf(orderStatus))
  return `${proposalNo ?? ''}${state ? `(${state})` : ''}`
}
