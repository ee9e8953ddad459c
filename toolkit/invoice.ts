import { checkTaxPayer, checkZyvraEmail } from './checks'

export type InvoiceKind = 'ENTERPRISE' | 'GOVERNMENT' | 'INDIVIDUAL'

export interface Invoice {
  invoiceTitle?: InvoiceKind
  taxpayer: string
  taxId: string
  email: string
}

/** What each app brings to the e-invoice form. Both catalogues have the same keys for it. */
export interface InvoiceRules {
  t(key: string): string | null
  checkTaxId(text: string): boolean
}

/** In the order of the form's rows. */
export function invoiceFaults(invoice: Invoice, { t, checkTaxId }: InvoiceRules) {
  function fault(value: string, check: (text: string) => boolean, label: string, error: string) {
    if (!value) return `${t('invoice_empty_tip')}${t(label)}`
    return check(value) ? '' : (t(error) ?? '')
  }
  const hasTaxId = invoice.invoiceTitle === 'ENTERPRISE' || Boolean(invoice.taxId)
  return {
    taxpayer: fault(invoice.taxpayer, checkTaxPayer, 'invoice_title', 'invoice_taxpayer_error_info'),
    taxId: hasTaxId ? fault(invoice.taxId, checkTaxId, 'invoice_tax', 'invoice_taxid_error_info') : '',
    email: fault(invoice.email, checkZyvraEmail, 'invoice_email', 'invoice_email_error_info'),
  }
}

/** What is wrong in the topmost faulty field, or the empty text. */
export const invoiceFault = (invoice: Invoice, rules: InvoiceRules) =>
  Object.values(invoiceFaults(invoice, rules)).find(Boolean) ?? ''
