/*
 * Works out which parts of a receipt request apply to a booking and what the postage costs, and
 * keeps the stored request in line with both. The rules read the ticked types together with the
 * offer; the sections, the fee and the data that may stay follow from them. A change of insurances
 * passes through refreshedTypes, withTypes and storeVoucher in that order, so the fee comes from
 * the new types before sections that don't apply are blanked and the result is stored. The request
 * handed in is left unchanged, so callers must go on with the returned one.
 */
import { roundToCents } from '@flight/filters/amounts'
import type { PostalAddress, ReceiptOffer, ReceiptTitle } from '@flight/services/booking/records'
import {
  removeReimbursementVoucherInfo,
  removeTempSelectedAddress,
  removeTempSelectedInvoice,
  setReimbursementVoucherInfo,
  type ReimbursementVoucher,
  type VoucherType,
} from '@flight/services/localstorage'
import { recordsOf, textsOf } from '@flight/utils/records'

/** What can be issued for a booking or an order, and the insurances that it has. */
export type VoucherOffer = Partial<ReceiptOffer> & { selectedInsuranceCodes?: string[] }

/**
 * The request may be partial: withTypes hands over a bare pageState to ask about types that no
 * request holds yet.
 */
type Rule = (request: Partial<ReimbursementVoucher> | null | undefined, offer: VoucherOffer) => boolean

const ITINERARIES = ['TravelItinerary', 'AirportTravelItinerary']
/**
 * Keyed by the type of a tick box; the values are the words that invoiceChosen holds, so a ticked
 * Flight becomes FLIGHTS there.
 */
const KINDS = { Flight: 'FLIGHTS', Insurance: 'INSURANCE', Hotel: 'HOTEL' } as const

/**
 * Has the same keys as the result of titleFields, so assigning it over a filled request in
 * getValidData clears whatever titleFields had set.
 */
const NO_TITLE = {
  isSelectInvoice: false,
  invoiceType: '',
  invoiceTitle: '',
  taxpayer: '',
  taxId: '',
  companyAddress: '',
  companyPhone: '',
  bankAddress: '',
  bankAccount: '',
}

const NO_ADDRESS = {
  isSelectAddress: false,
  name: '',
  postalCode: '',
  province: '',
  city: '',
  county: '',
  address: '',
  phone: '',
}

/**
 * A function and not a constant, so that two requests never share the arrays inside.
 */
export const emptyVoucher = (): ReimbursementVoucher => ({
  ...NO_TITLE,
  email: '',
  ...NO_ADDRESS,
  payType: '',
  postFee: 0,
  invoiceChosen: [],
  pageState: { voucherTypeCheckBoxList: [], postageRadioList: [] },
})

/** `invoiceTitle` is the kind of the title once more; its wording is the `taxpayer`. */
export const titleFields = (title: Partial<ReceiptTitle>): typeof NO_TITLE => ({
  isSelectInvoice: true,
  invoiceType: title.invoiceType ?? '',
  invoiceTitle: title.invoiceType ?? '',
  taxpayer: title.title ?? '',
  taxId: title.tin ?? '',
  companyAddress: title.companyAddress ?? '',
  companyPhone: title.companyTel ?? '',
  bankAddress: title.bankName ?? '',
  bankAccount: title.bankAccount ?? '',
})

export const addressFields = (address: Partial<PostalAddress>): typeof NO_ADDRESS => ({
  isSelectAddress: true,
  name: address.name ?? '',
  postalCode: address.postcode ?? '',
  province: address.province ?? '',
  city: address.city ?? '',
  county: address.district ?? '',
  address: address.address ?? '',
  phone: address.mobile ?? '',
})

export const hasTaxId = (invoiceType?: string) => invoiceType === 'ENTERPRISE' || invoiceType === 'GOVDEPTS'

/**
 * join turns a missing part into an empty text, so a half-filled address never shows the word
 * undefined.
 */
export const fullAddress = ({ province, city, county, address }: Partial<ReimbursementVoucher>) =>
  [province, city, county, address].join('')

export const voucherTypes = (request: Parameters<Rule>[0]) =>
  recordsOf(request?.pageState?.voucherTypeCheckBoxList)

/** What the ticked types are called in `invoiceChosen`. */
export const chosenKinds = (types: VoucherType[]) =>
  types.filter(({ selected }) => selected).map(({ type }) => KINDS[type])

const isTicked = (request: Parameters<Rule>[0], wanted: VoucherType['type']) =>
  voucherTypes(request).some(({ type, selected }) => type === wanted && selected)

/**
 * The tick alone is not enough: once the booking has no insurance codes left, it no longer calls
 * for a title, an address or postage.
 */
const wantsInsurance: Rule = (request, offer) =>
  isTicked(request, 'Insurance') && Boolean(offer.selectedInsuranceCodes?.length)

/**
 * Builds a rule that holds when the flight is ticked and its receipt travels in one of the given
 * ways. An offer without a transport type counts as '', which none of the rules built here lists.
 */
const flightGoesBy =
  (...transports: string[]): Rule =>
  (request, offer) =>
    isTicked(request, 'Flight') && transports.includes(offer.supplierInvoiceMsg?.transportType ?? '')

const flightHasPostage = flightGoesBy('Express', 'EmailAndExpress')
/**
 * Unknown asks for an address but costs no postage. With just a flight ticked, the address and the
 * email are both kept, while getValidData sets FREE and a fee of 0.
 */
const flightNeedsAddress = flightGoesBy('Express', 'EmailAndExpress', 'Unknown')

/** An itinerary is made out to the traveller, so it needs no title. */
export const isShowReimbursementVoucherInvoice: Rule = (request, offer) => {
  const documents = offer.supplierInvoiceMsg?.invoiceMsg?.invoiceItems ?? []
  // An itinerary beside another document still needs a title, and so does a flight without any
  // documents, because the length must be exactly 1.
  const isItineraryAlone = documents.length === 1 && ITINERARIES.includes(documents[0]?.invoiceType ?? '')
  return wantsInsurance(request, offer) || (isTicked(request, 'Flight') && !isItineraryAlone)
}

/**
 * The insurances play no part here, unlike in the other sections: a request with nothing but those
 * ticked loses its email in getValidData.
 */
export const isShowReimbursementVoucherEmail = flightGoesBy('Email', 'EmailAndExpress', 'Unknown')

export const isShowReimbursementVoucherAddress: Rule = (request, offer) =>
  wantsInsurance(request, offer) || flightNeedsAddress(request, offer)

export const isShowReimbursementVoucherPostAge: Rule = (request, offer) =>
  wantsInsurance(request, offer) || flightHasPostage(request, offer)

export function getReimbursementVoucherPostAge(request: Parameters<Rule>[0], offer: VoucherOffer) {
  // The flight and the insurances add a fee of their own: 10 and 5.5 make 15.5, and without the
  // tick at the flight 5.5 remains.
  const flight = flightHasPostage(request, offer) ? offer.invoiceExpressFee : 0
  const insurance = wantsInsurance(request, offer) ? offer.insuranceInvoiceExpressFee : 0
  // Number makes NaN of a missing fee, which would spoil the whole sum; || 0 lets it count as
  // nothing.
  return roundToCents((Number(flight) || 0) + (Number(insurance) || 0))
}

/** The receipts of the insurances that the booking has, in the order of the offer. */
export const insuranceReceipts = ({ insuranceInvoiceMsgs, selectedInsuranceCodes }: VoucherOffer) =>
  recordsOf(insuranceInvoiceMsgs).filter(({ type }) => textsOf(selectedInsuranceCodes).includes(type))

/** The request with these types, and with the postage that they cost. */
export function withTypes(request: ReimbursementVoucher, types: VoucherType[], offer: VoucherOffer) {
  // The fee is taken from the new types and not from those still in the request, so a tick that
  // has just changed counts at once.
  const postFee = getReimbursementVoucherPostAge({ pageState: { voucherTypeCheckBoxList: types } }, offer)
  const postageRadioList = request.pageState?.postageRadioList?.map((item) => ({ ...item, value: postFee }))
  return { ...request, postFee, pageState: { voucherTypeCheckBoxList: types, postageRadioList } }
}

export function removeVoucherPicks() {
  removeTempSelectedInvoice()
  removeTempSelectedAddress()
}

/** Nothing of a request may reach the next booking. */
export function forgetVoucher() {
  removeReimbursementVoucherInfo()
  removeVoucherPicks()
}

/** The request without the sections that don't apply. Their picks go too, or they would fill them again. */
export function getValidData(request: ReimbursementVoucher, offer: VoucherOffer): ReimbursementVoucher {
  // The rules below go on reading the untouched request, so blanking one section can't change the
  // verdict on the next.
  const valid = { ...request }
  if (!isShowReimbursementVoucherAddress(request, offer)) {
    Object.assign(valid, NO_ADDRESS)
    removeTempSelectedAddress()
  }
  if (!isShowReimbursementVoucherPostAge(request, offer))
    Object.assign(valid, { payType: 'FREE', postFee: 0 })
  if (!isShowReimbursementVoucherEmail(request, offer)) valid.email = ''
  if (!isShowReimbursementVoucherInvoice(request, offer)) {
    Object.assign(valid, NO_TITLE)
    removeTempSelectedInvoice()
  }
  return valid
}

/**
 * Returns what was stored, which differs from the request wherever a section had to be blanked.
 */
export function storeVoucher(request: ReimbursementVoucher, offer: VoucherOffer) {
  const valid = getValidData(request, offer)
  setReimbursementVoucherInfo(valid)
  return valid
}

function refreshedTypes(request: ReimbursementVoucher, offer: VoucherOffer) {
  const receipts = insuranceReceipts(offer)
  // Receipts of the types A and B give the name of A and the value ['A', 'B']. Without receipts
  // the value is empty, which the deletion below takes as the sign that no insurance is left.
  const covered = { name: receipts[0]?.name ?? '', value: receipts.map(({ type }) => type) }
  const types = voucherTypes(request).map((item) =>
    item.type === 'Insurance' ? { ...item, ...covered } : item,
  )
  return { types, covered }
}

/** After an insurance was added to the booking. Stores the request and returns it. */
export function updateVoucherTypeCheckBoxListForAdd(request: ReimbursementVoucher, offer: VoucherOffer) {
  const { types, covered } = refreshedTypes(request, offer)
  // The list was newly built by refreshedTypes, so the push doesn't reach the request. The entry
  // starts unticked and therefore adds no postage until the user ticks it.
  if (!types.some(({ type }) => type === 'Insurance'))
    types.push({ selected: false, type: 'Insurance', ...covered })
  return storeVoucher(withTypes(request, types, offer), offer)
}

/** After an insurance was taken off the booking. Stores the request and returns it. */
export function updateVoucherTypeCheckBoxListForDelete(request: ReimbursementVoucher, offer: VoucherOffer) {
  const { types, covered } = refreshedTypes(request, offer)
  // Other insurances with receipts remain, so their entry keeps its tick and merely holds fewer
  // codes.
  if (covered.value.length) return storeVoucher(withTypes(request, types, offer), offer)
  // The kind has to go along with the tick box, since orderInvoiceInfo sends invoiceChosen as it
  // stands and would still ask for the insurance receipt.
  const invoiceChosen = request.invoiceChosen.filter((kind) => kind !== KINDS.Insurance)
  const others = types.filter(({ type }) => type !== 'Insurance')
  return storeVoucher(withTypes({ ...request, invoiceChosen }, others, offer), offer)
}

/** The request as it goes with the order. */
export function orderInvoiceInfo(request: ReimbursementVoucher, offer: VoucherOffer) {
  // A copy, so the deletions below leave the caller's request whole. The fee is worked out again
  // from the ticks instead of relying on the postFee in the request.
  const info: Partial<ReimbursementVoucher> & Pick<ReimbursementVoucher, 'invoiceChosen'> = {
    ...request,
    invoiceChosen: [...request.invoiceChosen],
    payType: isShowReimbursementVoucherPostAge(request, offer) ? 'CASH' : 'FREE',
    postFee: getReimbursementVoucherPostAge(request, offer),
  }
  delete info.pageState
  delete info.isSelectInvoice
  delete info.isSelectAddress
  return info
}
