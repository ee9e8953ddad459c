/*
 * Finds out which sections of a voucher request apply and what is still missing in them.
 * sectionsOf asks the voucher rules about the request and the offer, and checkForm walks through
 * those sections from the top and gives the first message. Each fault function answers with the
 * empty text when its section is complete, which lets the chain go on to the next.
 */
import { t } from '@flight/plugins/i18n'
import type { ReimbursementVoucher } from '@flight/services/localstorage'
import {
  isShowReimbursementVoucherAddress,
  isShowReimbursementVoucherEmail,
  isShowReimbursementVoucherInvoice,
  isShowReimbursementVoucherPostAge,
  type VoucherOffer,
} from '@flight/utils/service/voucher'
import { checkZyvraEmail } from '@flight/utils/tools/validationTool'

/** The sections of a request that apply. */
export type Sections = Partial<Record<'title' | 'email' | 'postage' | 'address', boolean>>

export function sectionsOf(request: ReimbursementVoucher, offer: VoucherOffer): Sections {
  // With nothing ticked no section applies, so checkForm finds no fault.
  if (!request.invoiceChosen.length) return {}
  return {
    title: isShowReimbursementVoucherInvoice(request, offer),
    email: isShowReimbursementVoucherEmail(request, offer),
    postage: isShowReimbursementVoucherPostAge(request, offer),
    address: isShowReimbursementVoucherAddress(request, offer),
  }
}

/**
 * text('Email') looks up 'reimbursementVoucher_Email'; the next two helpers put "please select" or
 * "please enter" in front of such a text.
 */
const text = (name: string) => t(`reimbursementVoucher_${name}`)
const select = (what: string | null) => `${text('PleaseSelect')}${what}`
const enter = (what: string | null) => `${text('PleaseInput')}${what}`

/**
 * An empty address counts as missing, not as wrong; emailFault has a message of its own for that.
 */
export const isWrongEmail = (email: string) => email !== '' && !checkZyvraEmail(email)

function titleFault({ isSelectInvoice, invoiceTitle, invoiceType, taxpayer, taxId }: ReimbursementVoucher) {
  // Without a picked title the fields below aren't looked at, so the member is told to pick one
  // first.
  if (!isSelectInvoice) return select(text('ReceiptTitle'))
  if (!invoiceTitle) return select(text('ReceiptType'))
  if (!taxpayer) return enter(text('ReceiptPayeeTitle'))
  // Only an 'ENTERPRISE' has to give a tax id.
  return !taxId && invoiceType === 'ENTERPRISE' ? enter(text('TaxID')) : ''
}

function emailFault({ email }: ReimbursementVoucher) {
  if (!email) return enter(text('Email'))
  return isWrongEmail(email) ? enter(text('CorrectEmail')) : ''
}

const postageFault = ({ payType }: ReimbursementVoucher) => (payType ? '' : select(text('PayWay')))

function addressFault({ isSelectAddress, name, phone, postalCode, address }: ReimbursementVoucher) {
  // As with the title, picking comes first, and the fields follow one message at a time.
  if (!isSelectAddress) return select(text('Address'))
  if (!name) return enter(text('ReceiptName'))
  if (!phone) return enter(text('Phone'))
  // This key lacks the common prefix, so it goes to t directly.
  if (!postalCode) return enter(t('address_postcode'))
  return address ? '' : enter(text('Address'))
}

/** What is missing in the topmost section that lacks something, or the empty text. */
export const checkForm = (request: ReimbursementVoucher, sections: Sections) =>
  (sections.title && titleFault(request)) ||
  (sections.email && emailFault(request)) ||
  (sections.postage && postageFault(request)) ||
  (sections.address && addressFault(request)) ||
  ''
