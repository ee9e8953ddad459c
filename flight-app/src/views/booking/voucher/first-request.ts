import type { ReimbursementVoucher, VoucherType } from '@flight/services/localstorage'
import {
  emptyVoucher,
  insuranceReceipts,
  voucherTypes,
  withTypes,
  type VoucherOffer,
} from '@flight/utils/service/voucher'

function insuranceItems(offer: VoucherOffer): VoucherType[] {
  if (!offer.selectedInsuranceCodes?.length) return []
  const receipts = insuranceReceipts(offer)
  const name = receipts.find(({ name }) => name)?.name ?? ''
  return [{ selected: false, type: 'Insurance', name, value: receipts.map(({ type }) => type) }]
}

const flightItems = ({ supplierInvoiceMsg: supplier }: VoucherOffer): VoucherType[] =>
  supplier ? [{ selected: false, type: 'Flight', name: supplier.name ?? '', value: supplier }] : []

/** After a change of supplier the flight's receipt has another name and may cost another postage. */
function withSupplier(request: ReimbursementVoucher, offer: VoucherOffer) {
  const [current] = flightItems(offer)
  const types = voucherTypes(request)
  const stored = types.find(({ type }) => type === 'Flight')
  if (!current || !stored || JSON.stringify(stored.value) === JSON.stringify(current.value)) return request
  const renewed = types.map((item) => (item === stored ? { ...current, selected: item.selected } : item))
  return withTypes(request, renewed, offer)
}

/** A request in which nothing is ticked yet. */
export function newRequest(offer: VoucherOffer): ReimbursementVoucher {
  return {
    ...emptyVoucher(),
    payType: 'CASH',
    pageState: {
      voucherTypeCheckBoxList: [...flightItems(offer), ...insuranceItems(offer)],
      postageRadioList: [{ selected: true, type: 'CASH', name: 'CASH', value: 0 }],
    },
  }
}

/** The request that the booking already has, if any. An insurance receipt that it doesn't ask for follows the booking. */
export function resumedRequest(stored: Partial<ReimbursementVoucher>, offer: VoucherOffer) {
  if (!Array.isArray(stored.invoiceChosen) || !voucherTypes(stored).length) return newRequest(offer)
  const request = withSupplier({ ...emptyVoucher(), ...stored }, offer)
  if (stored.invoiceChosen.includes('INSURANCE')) return request
  const voucherTypeCheckBoxList = [
    ...voucherTypes(request).filter(({ type }) => type !== 'Insurance'),
    ...insuranceItems(offer),
  ]
  return { ...request, pageState: { ...request.pageState, voucherTypeCheckBoxList } }
}
