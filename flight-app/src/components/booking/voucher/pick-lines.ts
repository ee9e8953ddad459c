/*
 * Turns a stored reimbursement request into labelled lines, one function for the receipt title and
 * one for the postal address. Both give an empty list when nothing has been filled in, so a caller
 * can tell that from a partly filled request.
 */
import { t } from '@flight/plugins/i18n'
import type { ReimbursementVoucher } from '@flight/services/localstorage'
import { fullAddress, hasTaxId } from '@flight/utils/service/voucher'

export interface PickLine {
  label: string | null
  value: string | null
}

/**
 * The keys double as the ends of catalogue keys and set the order of the lines: `Phone` gets the
 * label `reimbursementVoucher_Phone`. Null and empty values both become `whenEmpty`.
 */
const linesOf = (values: Record<string, string | null>, whenEmpty: string | null = ''): PickLine[] =>
  Object.entries(values).map(([name, value]) => ({
    label: t(`reimbursementVoucher_${name}`),
    value: value || whenEmpty,
  }))

export function titleLines(request: ReimbursementVoucher) {
  const company = {
    TaxID: request.taxId,
    Addr: request.companyAddress,
    Phone: request.companyPhone,
    Bank: request.bankAddress,
    AcctNo: request.bankAccount,
  }
  // The receipt type isn't looked at, so a request that holds only a type still gives no lines.
  if (![request.invoiceTitle, request.taxpayer, ...Object.values(company)].some(Boolean)) return []
  return [
    ...linesOf({ ReceiptType: t(request.invoiceType), ReceiptPayeeTitle: request.taxpayer }),
    ...(hasTaxId(request.invoiceType) ? linesOf(company, t('reimbursementVoucher_Null')) : []),
  ]
}

export function addressLines(request: ReimbursementVoucher) {
  const { name, postalCode, province, city, address, phone } = request
  if (![name, postalCode, province, city, address, phone].some(Boolean)) return []
  return linesOf({ ReceiptName: name, Phone: phone, Address: fullAddress(request) })
}
