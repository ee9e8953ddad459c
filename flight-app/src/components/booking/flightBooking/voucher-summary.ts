/*
 * Turns a receipt request into the lines shown for it: what the receipt covers, whom it is made
 * out to and where it goes. The voucher helpers decide from the request and the offer which parts
 * apply, and a part that doesn't apply comes out as an empty string or an empty list.
 */
import { t } from '@flight/plugins/i18n'
import type { ReimbursementVoucher } from '@flight/services/localstorage'
import {
  fullAddress,
  hasTaxId,
  isShowReimbursementVoucherAddress,
  isShowReimbursementVoucherEmail,
  isShowReimbursementVoucherInvoice,
  type VoucherOffer,
} from '@flight/utils/service/voucher'

const line = (label: string, value?: string | null) => `${t(`reimbursementVoucher_${label}`)}：${value ?? ''}`

function rangeLine({ invoiceChosen }: ReimbursementVoucher) {
  // Both choices together give the key word `FlightAndInsurance`. With neither, the empty string
  // is returned without a label.
  const range = [
    invoiceChosen.includes('FLIGHTS') && 'Flight',
    invoiceChosen.includes('INSURANCE') && 'Insurance',
  ]
    .filter(Boolean)
    .join('And')
  return range && line('Range', t(`reimbursementVoucher_${range}`))
}

function titleLines({ invoiceType, taxpayer, taxId }: ReimbursementVoucher) {
  if (!invoiceType) return []
  const lines = [line('ReceiptType', t(invoiceType)), line('ReceiptPayeeTitle', taxpayer)]
  return hasTaxId(invoiceType) ? [...lines, line('TaxID', taxId || t('reimbursementVoucher_Null'))] : lines
}

function recipientLine({ name, phone, email }: ReimbursementVoucher) {
  if (!phone) return name || email
  // The email needs a name beside it: a phone and an email alone give only "/" and the phone.
  return name && email ? `${name}/${phone}/${email}` : `${name ?? ''}/${phone}`
}

/** What the booking form tells of a request for receipts. */
export function voucherSummary(request: ReimbursementVoucher, offer: VoucherOffer) {
  const isPosted = isShowReimbursementVoucherAddress(request, offer)
  const isDelivered = isPosted || isShowReimbursementVoucherEmail(request, offer)
  return {
    range: rangeLine(request),
    title: isShowReimbursementVoucherInvoice(request, offer) ? titleLines(request) : [],
    delivery: [isDelivered ? recipientLine(request) : '', isPosted ? fullAddress(request) : ''].filter(
      Boolean,
    ),
  }
}
