/*
 * Turns the query of the receipt title screen into a record to edit, and bundles the two helpers
 * that the shared invoice rules take as arguments.
 */
import { t } from '@hotel/plugins/i18n'
import { readRecord, type InvoiceInfo } from '@hotel/services/hotel-data'
import { textsOf } from '@hotel/services/hotel-data/booking-readers'
import { checkTaxId } from '@hotel/utils/validationTool'

export const INVOICE_RULES = { t, checkTaxId }

/** Fields that the form doesn't know travel on with the record. */
export function startRecord(
  query: string,
): Partial<InvoiceInfo> & Omit<InvoiceInfo, 'invoiceTitle' | 'phone'> {
  const given = readRecord(query)
  if (!given) return { invoiceTitle: 'ENTERPRISE', taxpayer: '', taxId: '', phone: '', email: '' }
  // Spread last, so these three texts win over the raw values.
  return { ...given, ...textsOf(given, 'taxpayer', 'taxId', 'email') }
}
