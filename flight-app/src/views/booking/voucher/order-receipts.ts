/*
 * Asks the gateway which receipts an order can still have, and requests them. askReceipts folds
 * every failure into undefined, while reissue answers with a text to show, where the empty text
 * means success. The order comes from the host, the buyer and the delivery from the voucher
 * request.
 */
import { lang } from '@flight/mixins/host-values'
import { t } from '@flight/plugins/i18n'
import type { ReceiptRequest } from '@flight/services/booking/records'
import { queryInvoice, reopenInvoice } from '@flight/services/booking/services'
import type { Outcome } from '@flight/services/common/services'
import type { ReimbursementVoucher } from '@flight/services/localstorage'
import { askHost } from '@toolkit/ask-host'

/** What the host's order detail tells of its order. Further keys are for the gateway. */
export interface HostOrder {
  /**
   * Overwritten with undefined before the order goes to the gateway.
   */
  fromPage?: string
  /**
   * When missing, a reissue sends the empty text, as it does for the operator.
   */
  orderId?: string
  operator?: string
  insuranceCodes?: string[]
}

export const ORDER_DETAIL = 'nativeOrderDetail'

/** The receipts that the order can still have; nothing when the gateway doesn't tell. */
export async function askReceipts(order: HostOrder) {
  // The language that the host tells wins; without one the page's own is used.
  const hostLanguage = (await askHost('langModule', 'getLang'))?.lang
  const request = { ...order, fromPage: undefined, lang: hostLanguage || lang.value }
  // A rejection becomes undefined, so it ends like any answer whose code isn't 200.
  const answer = await queryInvoice(request).catch(() => undefined)
  return answer?.resultCode === 200 ? answer : undefined
}

function reissueRequest(
  { orderId = '', operator }: HostOrder,
  request: ReimbursementVoucher,
): ReceiptRequest {
  // The buyer's phone is the company's, while the delivery gets the recipient's. The email goes
  // into both parts.
  const { invoiceTitle, taxpayer, taxId, companyPhone, bankAddress, bankAccount, companyAddress } = request
  const { name, phone, postalCode, province, city, address, email, invoiceChosen } = request
  return {
    orderId,
    buyer: {
      invoiceTitle,
      taxpayer,
      taxId,
      phone: companyPhone,
      email,
      bankAddress,
      bankAccount,
      companyAddress,
    },
    deliveryMessage: { name, phone, postalCode, province, city, address, email },
    invoiceChosen,
    operator: operator ?? '',
  }
}

/** Asks for the receipts, and answers why that failed, or with the empty text. */
export async function reissue(order: HostOrder, request: ReimbursementVoucher) {
  // The catch makes a failure an ordinary value: an outcome with texts, or the bare text
  // 'network_err', which is dealt with first because it is itself the key of its message.
  const answer: Outcome | 'network_err' | undefined = await reopenInvoice(
    reissueRequest(order, request),
  ).catch((failure) => failure)
  if (answer === 'network_err') return t(answer)!
  if (answer?.resultCode === 200) return ''
  // The texts count only when there is a result code; otherwise the general error is shown. The
  // first that is a non-empty string wins: an empty promptMessage gives way to errorDescription.
  const { resultCode, promptMessage, errorDescription, generalDescription, message, msg } = answer ?? {}
  const texts = resultCode ? [promptMessage, errorDescription, generalDescription, message, msg] : []
  return texts.find((text) => text && typeof text === 'string') ?? t('operate_error')!
}
