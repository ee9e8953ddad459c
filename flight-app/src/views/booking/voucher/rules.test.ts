// @vitest-environment happy-dom
import { voucherSummary } from '@flight/components/booking/flightBooking/voucher-summary'
import type { ReimbursementVoucher } from '@flight/services/localstorage'
import * as voucher from '@flight/utils/service/voucher'
import { beforeEach, describe, expect, it } from 'vitest'
import { receiptOffer } from '../../../../../tests/support/extras'
import { checkForm } from './checks'
import { newRequest, resumedRequest } from './first-request'

/**
 * Undefined documents are passed on to receiptOffer as they are. Both insurances are selected
 * unless a case gives its own codes; an empty list makes an uninsured booking.
 */
const offerBy = (
  transport: string,
  documents?: string[],
  selectedInsuranceCodes = ['ACCIDENT', 'DELAY'],
) => ({
  ...receiptOffer(transport, documents),
  selectedInsuranceCodes,
})

/**
 * A complete title, address and email, so a case can blank one field and see that fault alone. The
 * values go through the same mappers as saved records, which turn mobile into phone, for example.
 */
const filled = {
  ...voucher.titleFields({ invoiceType: 'ENTERPRISE', title: '样品公司', tin: 'T1' }),
  ...voucher.addressFields({
    name: '张伟',
    mobile: '138',
    postcode: '100020',
    city: '北京',
    address: '光华路',
  }),
  email: 'wei@example.com',
}

/**
 * Builds a request as if the member had ticked these kinds and filled in the form. The kinds are
 * one text that is searched for each type: 'Flight Insurance' ticks both, the empty text none.
 */
function asking(kinds: string, offer: voucher.VoucherOffer): ReimbursementVoucher {
  const request = newRequest(offer)
  const types = voucher
    .voucherTypes(request)
    .map((item) => ({ ...item, selected: kinds.includes(item.type) }))
  // The filled fields are spread after withTypes, so they are present even where their section
  // doesn't apply.
  return { ...voucher.withTypes(request, types, offer), ...filled, invoiceChosen: voucher.chosenKinds(types) }
}

// The cases below write to localStorage, and one compares its whole list of keys, so nothing may
// be left over.
beforeEach(() => localStorage.clear())

// Each case gives the ticked kinds, the transport, the documents, the sections expected and the
// postage. The flight's receipt costs 20 by express and nothing by email, the insurance's costs
// 10, so both together make 30 or 10.
it.each([
  ['', 'Express', undefined, '', 0],
  ['Flight', 'Express', ['TravelItinerary'], 'address postage', 20],
  ['Flight', 'Email', ['AirportTravelItinerary'], 'email', 0],
  ['Flight', 'EmailAndExpress', ['TravelItinerary', 'Invoice'], 'title email address postage', 20],
  ['Flight', 'Unknown', undefined, 'title email address', 0],
  ['Insurance', 'Email', ['TravelItinerary'], 'title address postage', 10],
  ['Flight Insurance', 'Email', undefined, 'title email address postage', 10],
  ['Flight Insurance', 'Express', undefined, 'title address postage', 30],
])('"%s" by %s with %j needs: %s', (kinds, transport, documents, sections, postage) => {
  const offer = offerBy(transport, documents)
  const request = asking(kinds, offer)
  // The keys stand in the order in which the cases name the sections, because the names that apply
  // are joined in this order.
  const rules = {
    title: voucher.isShowReimbursementVoucherInvoice,
    email: voucher.isShowReimbursementVoucherEmail,
    address: voucher.isShowReimbursementVoucherAddress,
    postage: voucher.isShowReimbursementVoucherPostAge,
  }
  const applying = Object.entries(rules).flatMap(([name, applies]) => (applies(request, offer) ? name : []))
  expect([applying.join(' '), request.postFee]).toEqual([sections, postage])
})

// Where a case has two faults, only the upper one is told: a wrong email hides the missing name.
// 'GOVDEPTS' passes without a tax id.
it.each([
  [{}, ''],
  [{ isSelectInvoice: false, email: '', isSelectAddress: false }, '请选择抬头信息'],
  [{ taxpayer: '', taxId: '' }, '请填写发票抬头'],
  [{ taxId: '' }, '请填写企业税号'],
  [{ taxId: '', invoiceType: 'GOVDEPTS' }, ''],
  [{ email: 'wei@', name: '' }, '请填写正确的邮箱地址'],
  [{ payType: '' as const, name: '' }, '请选择支付方式'],
  [{ phone: '', postalCode: '' }, '请填写手机号码'],
  [{ postalCode: '' }, '请填写邮政编码'],
])('a request with %j is told "%s"', (fields, message) => {
  const request = { ...asking('Flight', offerBy('EmailAndExpress')), ...fields }
  // All sections are switched on by hand, so the result depends on the fields alone and not on the
  // rules of the offer.
  expect(checkForm(request, { title: true, email: true, postage: true, address: true })).toBe(message)
})

describe('when the insurances of the booking change', () => {
  // The empty list has to be given, as leaving it out would bring back the two default insurances.
  const uninsured = (transport: string) => offerBy(transport, ['TravelItinerary'], [])

  it('the last one takes its receipt, title, address and picks with it', () => {
    // Both picks exist beforehand, so the list of keys at the end shows that they were removed.
    localStorage.setItem('tempSelectedInvoice', '{}')
    localStorage.setItem('tempSelectedAddress', '{}')
    const before = asking('Flight Insurance', offerBy('Email'))
    const after = voucher.updateVoucherTypeCheckBoxListForDelete(before, uninsured('Email'))
    // Only the flight's itinerary by email remains. It needs neither title nor address and costs
    // no postage, hence 'FREE'.
    expect(after).toMatchObject({ invoiceChosen: ['FLIGHTS'], taxpayer: '', name: '', payType: 'FREE' })
    // The email belongs to the receipt that stays, so it has to survive.
    expect(after.email).toBe(filled.email)
    // Both picks are gone, and the request itself has been stored.
    expect(Object.keys(localStorage)).toEqual(['reimbursementVoucherInfo'])
  })

  it('the postage that the screen shows is the one that the order pays', () => {
    // Flight and insurance by express cost 30 together; without the insurance 20 remain, on the
    // screen as well as in the order.
    const offer = uninsured('Express')
    const after = voucher.updateVoucherTypeCheckBoxListForDelete(
      asking('Flight Insurance', offerBy('Express')),
      offer,
    )
    expect(resumedRequest(after, offer).pageState.postageRadioList).toMatchObject([{ value: 20 }])
    const sent = voucher.orderInvoiceInfo(after, offer)
    expect(sent).toMatchObject({ payType: 'CASH', postFee: 20 })
    // What only the screen needs, its page state and the isSelect flags, must not go out with the
    // order.
    expect(Object.keys(sent).filter((key) => /^(pageState|isSelect)/.test(key))).toEqual([])
  })

  it('the first one is offered unticked, and a further one keeps the tick', () => {
    // The flight's item comes first in the list, so the insurance's is at index 1.
    const insuranceItem = (request: ReimbursementVoucher) =>
      voucher.voucherTypes(voucher.updateVoucherTypeCheckBoxListForAdd(request, offerBy('Email')))[1]
    // Arrays are compared in order, and here 'DELAY' comes first although the booking lists
    // 'ACCIDENT' first.
    const covered = { name: '延误险发票', value: ['DELAY', 'ACCIDENT'] }
    expect(insuranceItem(asking('Flight', uninsured('Email')))).toMatchObject({ ...covered, selected: false })
    // Starts with one insurance that is already ticked; the second joins the same item, which
    // keeps its tick.
    const ticked = asking('Insurance', offerBy('Email', undefined, ['ACCIDENT']))
    expect(insuranceItem(ticked)).toMatchObject({ ...covered, selected: true })
  })
})

// Name, phone and email are joined with slashes. Without a phone just the name is left, and
// without a name the slash stays, unless the phone is empty too: then the email stands alone.
it.each([
  [{}, '张伟/138/wei@example.com'],
  [{ email: '' }, '张伟/138'],
  [{ phone: '' }, '张伟'],
  [{ name: '' }, '/138'],
  [{ name: '', phone: '' }, 'wei@example.com'],
])('the booking form names the recipient of %j as %s', (fields, line) => {
  // An itinerary needs no title, so the summary's title is empty in all these cases.
  const offer = offerBy('Email', ['TravelItinerary'])
  expect(voucherSummary({ ...asking('Flight', offer), ...fields }, offer)).toEqual({
    range: '凭证范围：机票',
    title: [],
    delivery: [line],
  })
})

it("a request takes a new supplier's receipt and postage, and keeps its tick", () => {
  const next = offerBy('Express')
  // resumedRequest compares the stored supplier with the offer's as JSON, so a changed name is
  // enough to renew the item.
  next.supplierInvoiceMsg.name = '行程单'
  // Going from email to express raises the flight's postage from 0 to 20, and the radio list must
  // show the same amount as postFee.
  expect(resumedRequest(asking('Flight', offerBy('Email')), next)).toMatchObject({
    postFee: 20,
    pageState: {
      voucherTypeCheckBoxList: [{ name: '行程单', selected: true }, { type: 'Insurance' }],
      postageRadioList: [{ value: 20 }],
    },
  })
})
