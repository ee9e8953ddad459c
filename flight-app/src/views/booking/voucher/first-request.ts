import type { ReimbursementVoucher, VoucherType } from '@flight/services/localstorage'
import {
  emptyVoucher,
  insuranceReceipts,
  voucherTypes,
  type VoucherOffer,
} from '@flight/utils/service/voucher'

function insuranceItems(offer: VoucherOffer): VoucherType[] {
  if (!offer.selectedInsuranceCodes?.length) return []
  const receipts = insuranceReceipts(offer)
  const name = receipts.find(({ name }) => name)?.name ?? ''
  return [{ selected: false, type: 'Insurance', name, value: receipts.map(({ type }) => type) }]
}

/** A request in which nothing is ticked yet. */
export function newRequest(offer: VoucherOffer): ReimbursementVoucher {
  const supplier = offer.supplierInvoiceMsg
  const flightItems: VoucherType[] = supplier
    ? [{ selected: false, type: 'Flight', name: supplier.name ?? '', value: supplier }]
    : []
  return {
    ...emptyVoucher(),
    payType: 'CASH',
    pageState: {
      voucherTypeCheckBoxList: [...flightItems, ...insuranceItems(offer)],
      postageRadioList: [{ selected: true, type: 'CASH', name: 'CASH', value: 0 }],
    },
  }
}

/** The request that the booking already has, if any. An insurance receipt that it doesn't ask for follows the booking. */
export function resumedRequest(stored: Partial<ReimbursementVoucher>, offer: VoucherOffer) {
  const types = voucherTypes(stored)
  if (!Array.isArray(stored.invoiceChosen) || !Array.isArray(types) || !types.length) return newRequest(offer)
  const request = { ...emptyVoucher(), ...stored }
  if (stored.invoiceChosen.includes('INSURANCE')) return request
  const voucherTypeCheckBoxList = [
    ...types.filter(({ type }) => type !== 'Insurance'),
    ...insuranceItems(offer),
  ]
  return { ...request, pageState: { ...request.pageState, voucherTypeCheckBoxList } }
}
