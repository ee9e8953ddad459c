/*
 * Keeps the form state of a receipt title and its rules, from filling it out of a record to
 * building the request body. `fieldsOf` decides which rows a kind of payee has, and `withType`
 * clears by that same list, so a field added there is both shown and emptied.
 */
import { t } from '@flight/plugins/i18n'
import type { ReceiptTitle } from '@flight/services/booking/records'

export type InvoiceType = ReceiptTitle['invoiceType']
export type InvoiceEntry = Required<ReceiptTitle> & { primary: boolean }
export type InvoiceField = ReturnType<typeof fieldsOf>[number]

export const INVOICE_TYPES: readonly InvoiceType[] = ['PERSONS', 'ENTERPRISE', 'GOVDEPTS']

const COMPANY_FIELDS = ['tin', 'companyAddress', 'companyTel', 'bankName', 'bankAccount'] as const

/** What the form asks of this kind of payee. */
export const fieldsOf = (type: InvoiceType) => [
  'title' as const,
  ...(type === 'PERSONS' ? [] : COMPANY_FIELDS),
]

/**
 * An empty kind falls back to PERSONS as well, not just an absent one.
 */
export const invoiceEntry = (record: Partial<ReceiptTitle> = {}): InvoiceEntry => ({
  invoiceType: record.invoiceType || 'PERSONS',
  title: record.title ?? '',
  primary: Boolean(record.primary),
  companyAddress: record.companyAddress ?? '',
  companyTel: record.companyTel ?? '',
  bankName: record.bankName ?? '',
  bankAccount: record.bankAccount ?? '',
  tin: record.tin ?? '',
  guid: record.guid ?? '',
})

/** Choosing a kind empties the rows that were shown. */
export const withType = (entry: InvoiceEntry, invoiceType: InvoiceType): InvoiceEntry => ({
  ...entry,
  ...Object.fromEntries(fieldsOf(entry.invoiceType).map((field) => [field, ''])),
  invoiceType,
})

export function findInvoiceFault({ invoiceType, title, tin }: InvoiceEntry) {
  if (!title) return t('please_input_title')
  if (invoiceType === 'PERSONS') return undefined
  // ENTERPRISE must give a tax number, GOVDEPTS may leave it out. Once given, it needs 15 to 20
  // characters for both: 14 and 21 fail.
  if (!tin) return invoiceType === 'ENTERPRISE' ? t('please_input_taxid') : undefined
  return tin.length < 15 || tin.length > 20 ? t('please_input_correct', { m: t('invoice_tin2') }) : undefined
}

/**
 * An entry filled from a record can hold a tax number that a personal form doesn't show, so it is
 * blanked here.
 */
export const invoiceBody = (entry: InvoiceEntry): ReceiptTitle => ({
  ...entry,
  primary: `${entry.primary}`,
  tin: entry.invoiceType === 'PERSONS' ? '' : entry.tin,
  guid: entry.guid || undefined,
})
