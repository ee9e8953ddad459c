/*
 * Checks the text fields of an invoice, each giving a message or the empty text. `invoiceFault`
 * joins them with `||`, so a field without fault passes on to the next.
 */
import { t } from '@flight/plugins/i18n'
import type { ElectronicInvoice } from '@flight/services/localstorage'
import { checkTaxId, checkTaxPayer, checkZyvraEmail } from '@flight/utils/tools/validationTool'

function fault(value: string, check: (text: string) => boolean, label: string, error: string) {
  if (!value) return `${t('invoice_empty_tip')}${t(label)}`
  return check(value) ? '' : (t(error) ?? '')
}

export function taxIdFault({ invoiceTitle, taxId }: ElectronicInvoice) {
  // Other titles may go without a tax id, but one that is filled in is still checked.
  if (!taxId && invoiceTitle !== 'ENTERPRISE') return ''
  return fault(taxId, checkTaxId, 'invoice_tax', 'invoice_taxid_error_info')
}

/** What is wrong in the topmost faulty field, or the empty text. */
export const invoiceFault = (invoice: ElectronicInvoice) =>
  fault(invoice.taxpayer, checkTaxPayer, 'invoice_title', 'invoice_taxpayer_error_info') ||
  taxIdFault(invoice) ||
  fault(invoice.email, checkZyvraEmail, 'invoice_email', 'invoice_email_error_info')
