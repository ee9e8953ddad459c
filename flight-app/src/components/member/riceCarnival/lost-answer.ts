import { lang } from '@flight/mixins/host-values'
import { model } from '@toolkit/dialogs'

export const UNCONFIRMED = {
  ZH: '未能确认兑换结果，请先到“我的兑换”查看',
  EN: "We couldn't confirm the exchange. Please check your exchanges first.",
}

/** Whoever leaves while an exchange runs won't see how it ends, and may think that it never happened. */
export const tellUnconfirmed = () =>
  void model.toast({ message: UNCONFIRMED[lang.value === 'ZH' ? 'ZH' : 'EN'] })

interface Failure {
  resultCode?: unknown
  status?: number
}

/**
 * Whether an exchange may have happened although no answer tells of it. A text stands for a request that never went
 * out, and a status of the 400s for one that was turned away.
 */
export function isAnswerLost(outcome: unknown): boolean {
  if (typeof outcome === 'string') return false
  const { resultCode, status = 0 } = (outcome ?? {}) as Failure
  return !resultCode && (status < 400 || status >= 500)
}
