/*
 * Checks which message invoiceFault gives when a few fields of a valid invoice are overridden.
 * With several faults at once the title is told before the tax id.
 */
import { t } from '@flight/plugins/i18n'
import { checkTaxId } from '@flight/utils/tools/validationTool'
import { invoiceFault } from '@toolkit/invoice'
import { expect, it } from 'vitest'

/**
 * The single Chinese character passes the minimum length of 2 that the letter 'A' fails, and the
 * tax id has 15 characters, the shortest length allowed.
 */
const invoice = {
  invoiceTitle: 'ENTERPRISE',
  taxpayer: '店',
  taxId: '91110105MA00001',
  email: 'ab@c.cn',
} as const

it.each([
  [{}, ''],
  [{ taxpayer: '', taxId: '', email: '' }, '请填写发票抬头'],
  [{ taxpayer: 'A' }, '发票抬头至少2位'],
  [{ taxId: '', email: '' }, '请填写税号'],
  [{ taxId: '', invoiceTitle: 'GOVERNMENT' }, ''],
  [{ taxId: '1', invoiceTitle: 'GOVERNMENT' }, '纳税人识别号仅支持数字或英文，长度为15、18、20位'],
  [{ email: 'a@c.cn' }, '请输入正确的邮箱'],
] as const)('an invoice with %j is told "%s"', (fields, message) => {
  expect(invoiceFault({ ...invoice, ...fields }, { t, checkTaxId })).toBe(message)
})
