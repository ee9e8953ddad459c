import { t } from '@hotel/plugins/i18n'
import { readRecord, type InvoiceInfo, type InvoiceKind } from '@hotel/services/hotel-data'
import { textsOf } from '@hotel/services/hotel-data/booking-readers'
import { checkTaxId, checkTaxPayer, checkZyvraEmail } from '@hotel/utils/validationTool'

export const KINDS: { kind: InvoiceKind; label: string; titleHint: string; taxHint?: string }[] = [
  {
    kind: 'ENTERPRISE',
    label: t('invoice_enterprise'),
    titleHint: t('invoice_title_placholder1'),
    taxHint: t('invoice_tax_placholder2'),
  },
  {
    kind: 'GOVERNMENT',
    label: '政府机关事业单位',
    titleHint: t('invoice_title_placholder2'),
    taxHint: t('invoice_tax_placholder1'),
  },
  { kind: 'INDIVIDUAL', label: t('invoice_individual'), titleHint: t('invoice_title_placholder3') },
]

/** Fields that the form doesn't know travel on with the record. */
export function startRecord(
  query: string,
): Partial<InvoiceInfo> & Omit<InvoiceInfo, 'invoiceTitle' | 'phone'> {
  const given = readRecord(query)
  if (!given) return { invoiceTitle: 'ENTERPRISE', taxpayer: '', taxId: '', phone: '', email: '' }
  return { ...given, ...textsOf(given, 'taxpayer', 'taxId', 'email') }
}

/** What is wrong with the topmost field that is; the empty text when none is. */
export function objectionTo({ invoiceTitle, taxpayer, taxId, email }: ReturnType<typeof startRecord>) {
  const missing = (labelKey: string) => t('invoice_empty_tip') + t(labelKey)
  if (!taxpayer) return missing('invoice_title')
  if (!checkTaxPayer(taxpayer)) return t('invoice_taxpayer_error_info')
  if (!taxId && invoiceTitle === 'ENTERPRISE') return missing('invoice_tax')
  if (taxId && !checkTaxId(taxId)) return t('invoice_taxid_error_info')
  if (!email) return missing('invoice_email')
  return checkZyvraEmail(email) ? '' : t('invoice_email_error_info')
}
