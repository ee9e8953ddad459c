/*
 * Books sample flights through the HTTP routes of a gateway that is started once and shared by the
 * tests below. A product goes into openForm, which asks for a form and ties its session id to the
 * calls that verify, list coupons and order. The order number that comes back is then used to read
 * the detail, pay or abandon. Orders stay in the running gateway between tests, so the member in
 * guid is renewed before each one, and coupons, cashback and clashes start afresh.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { passenger, sampleFare } from '../sample-trips'
import { startGateway } from '../testing'
import { BOOKING_TIME } from '../world/bookings'
import { cashbackPromises } from '../world/cashback'
import { FULFILMENT_TIME, takeFlightPayment } from '../world/fulfilment'
import { addSampleMember } from '../world/members'
import type { orderDetail } from '../world/order-records'
import { ordersOf } from '../world/orders'
import type { Product } from '../world/products'
import { priceOf } from '../world/trips'

const OPEN = '/api-combo-selling-public/booking'
const AUTH = '/api-combo-selling-auth/booking'
const ORDER = '/api-meta-booker-auth/order'

const abroad = sampleFare('BJS-SIN-BJS')
const home = sampleFare('BJS-SHA')

let gateway: Awaited<ReturnType<typeof startGateway>>
let guid: string

beforeAll(async () => void (gateway = await startGateway()))
afterAll(() => gateway.stop())
beforeEach(() => void (guid = addSampleMember().guid))
// Runs after a failed test too, so a faked clock cannot leak into the next test and its requests.
afterEach(() => vi.useRealTimers())

/**
 * The caller's fields are spread last and so override the combo code and language. Without a body
 * nothing is added, and undefined is passed on.
 */
const ask = (path: string, body?: object) =>
  gateway.askAs(guid, path, body && { comboCode: 'FLIGHTS-DEFAULT', lang: 'EN', ...body })

async function openForm({ productId }: Product) {
  const { majorProduct } = await ask(`${OPEN}/generateForm`, { productId })
  const { sessionId } = majorProduct
  // The smallest order that is accepted: one adult and a mobile number. A test replaces whole
  // fields, not parts of them, so a contact of {} takes the number away.
  const usual = { sessionId, contact: { mobileNum: '13800138000' }, passengers: [passenger('E1')] }
  return {
    sessionId,
    verify: (fields = {}) => ask(`${OPEN}/priceVerification`, { sessionId, adultCount: 1, ...fields }),
    order: (fields = {}) => ask(`${AUTH}/createOrder`, { ...usual, ...fields }),
    coupons: (price: number) => ask(`${AUTH}/listCoupons`, { sessionId, price }),
  }
}

const balance = async () => (await ask('/api-cashback/balance', { memberId: guid })).balance

type Detail = ReturnType<typeof orderDetail>
const detail = async (comboOrderId: string): Promise<Detail> =>
  (await ask(`${ORDER}/orderDetail`, { comboOrderId })).result

/** What the rows of the price detail come to. */
function rowsTotal({ majorProduct, minorProducts, couponDiscount, cashBackUsed }: Detail) {
  const { totalFare, totalTax, totalBaggageFee } = majorProduct
  // An order without insurances falls back to NONE and a fee of 0, so the sum below stays a
  // number.
  const { summaryStatus = 'NONE', insuranceTotalPaymentFee = 0 } = minorProducts.insurances ?? {}
  // Insurance in one of these three states adds nothing, whatever fee the detail still carries.
  const insurance = ['CANCELLED', 'NONE', 'REFUNDED'].includes(summaryStatus) ? 0 : insuranceTotalPaymentFee
  return (
    totalFare + totalTax + Number(totalBaggageFee) + insurance - Number(couponDiscount) - Number(cashBackUsed)
  )
}

const ids = (coupons: { couponId: string }[]) => coupons.map(({ couponId }) => couponId)

it.each([
  ['RT', abroad],
  ['OW', home],
  ['CT', sampleFare('BJS-HKG-SIN')],
])('offers a trip of type %s at the price of the search, and verifies it', async (tripType, fare) => {
  const { items, queryObj } = await ask('/api-flight-polling-data-hub/find-flights-price', { fsk: fare.fsk })
  expect(queryObj.tripType).toBe(tripType)
  // The first item must cost what the default product of the fare costs. It need not be bookable,
  // which is why the offer to open is looked up separately.
  expect(items[0].price).toBe(priceOf(fare.product().trip))
  const offer = items.find(({ enableBooking }: { enableBooking: boolean }) => enableBooking)
  const verified = await (await openForm(offer)).verify({ adultCount: 2 })
  expect(verified).toMatchObject({ totalPrice: offer.price * 2, priceChangedAmount: 0 })
})

it('charges every extra, and keeps coupon and cashback only while the order stands', async () => {
  const product = abroad.products.find(({ supplier }) => supplier.code === 'tailwind')!
  const form = await openForm(product)
  // With the default of one adult this prices two people, matching the adult E1 and the child E2
  // who are ordered below.
  const { totalPrice, baggageInfos } = await form.verify({ childCount: 1 })
  const { subOrderId, baggageOptions } = baggageInfos[0]
  const { parcels } = await ask(`${AUTH}/listParcels`, { sessionId: form.sessionId })
  const { couponList, couponListUnusable } = await form.coupons(totalPrice)
  expect([ids(couponList), ids(couponListUnusable)]).toEqual([['C1003', 'C1004', 'C1001'], ['C1002']])

  const insurances = [
    { insuranceCode: '10002156889_51270344' },
    { insuranceCode: '10002156889_51270346', insuranceSubCode: 'DELAY-9' },
  ]
  const created = await form.order({
    passengers: [
      passenger('E1', { insurances, baggageOptions: [{ subOrderId, baggage: baggageOptions[2] }] }),
      passenger('E2', { type: 1 }),
    ],
    couponId: 'C1003',
    cashBackUsed: 86.5,
    parcels: [{ id: parcels[0].extra }, { id: parcels[1].parcelId }],
    invoiceInfo: { invoiceChosen: ['FLIGHTS', 'INSURANCE'] },
  })
  // Apart from the baggage fee, the extras come to 340.4, and the coupon (120) and the cashback
  // (86.5) take off 206.5. The order therefore costs 133.9 plus the baggage fee more than the
  // verified price.
  const total = totalPrice + baggageOptions[2].fee - 120 - 86.5 + 2 * 88 + 9.9 + 6.5 + 10 + 2 * (30 + 39)
  const order = await detail(created.orderNo)
  expect(order.priceToPay).toBeCloseTo(total)
  // The second check adds up the rows of the detail independently, so a row that is missing or
  // counted twice shows even when priceToPay is right. Both compare loosely because sums of
  // decimal fractions are not exact.
  expect(rowsTotal(order)).toBeCloseTo(total)
  // The map is two levels deep. Flattening it by one level leaves a list of policies for each of
  // the two insurances chosen, with one policy in each.
  const policies = Object.values(order.minorProducts.insurances!.insuranceOrderItemMap).flatMap(Object.values)
  expect(policies).toEqual([[expect.anything()], [expect.anything()]])
  expect((await ask(`${ORDER}/topay`, created.result)).result.priceToPay).toBe(total.toFixed(2))
  // The member started with 86.5 and used it in full.
  expect(await balance()).toBe(0)
  expect(ids((await form.coupons(totalPrice)).couponList)).not.toContain('C1003')

  // The result of createOrder holds the comboOrderId, so it can serve as the body here. The route
  // does no more than set the status to EXPIRED, yet balance and coupon must both come back.
  await ask(`${ORDER}/abandon`, created.result)
  expect(await balance()).toBe(86.5)
  // The newest entry comes first: the return of the 86.5, then its use. Older entries of the
  // sample member are cut off.
  expect((await ask(`/api-cashback/listcash?memberId=${guid}`)).slice(0, 2)).toMatchObject([
    { operation: 'CANCEL', amount: 86.5, orderId: created.orderNo },
    { operation: 'CONSUME', amount: -86.5 },
  ])
  expect(ids((await form.coupons(totalPrice)).couponList)).toContain('C1003')
  // An abandoned order is no longer NOT_PAID, so paying is refused and the answer has no result.
  expect((await ask(`${ORDER}/topay`, created.result)).result).toBeUndefined()
  expect((await detail(created.orderNo)).comboOrderStatus).toBe('EXPIRED')
})

it('has a price detail that adds up for every order', async () => {
  for (const { comboOrderId } of ordersOf(guid)) {
    const order = await detail(comboOrderId)
    // The status is passed as the message, so a failure tells which kind of order does not add up.
    expect(rowsTotal(order), order.comboOrderStatus).toBeCloseTo(order.priceToPay)
  }
})

it('issues the tickets of a paid order, and credits once what the form has promised', async () => {
  const earns = ({ isInApp, trouble, cashback }: Product) => isInApp && !trouble && cashback > 0
  // Asking for a fare with at least one earning offer is what makes the find on the next line
  // certain to succeed.
  const { products } = sampleFare('BJS-SHA', { where: (offers) => offers.some(earns) })
  const form = await openForm(products.find(earns)!)
  const { expectedCashBack, routineRice } = await form.verify()
  const { orderNo } = await form.order()
  const points = async () => (await ask('/sample-points')).balance
  const pointsBefore = await points()

  // The clock must be faked before the payment: timers set on the real clock would not move when
  // the time is advanced.
  vi.useFakeTimers()
  // The second payment of the same order must be turned down, or cashback and points could be
  // credited twice.
  expect([takeFlightPayment(orderNo), takeFlightPayment(orderNo)]).toEqual([true, false])
  vi.advanceTimersByTime(3 * FULFILMENT_TIME)
  // Real timers return before the next request, which needs them to get through.
  vi.useRealTimers()

  expect(await detail(orderNo)).toMatchObject({
    comboOrderStatus: 'SUCCESS',
    cashBackToast: 'Already in your wallet',
    majorProduct: { passengerInfos: [{ ticketNo: expect.stringMatching(/^999-/) }] },
  })
  // The promise is added to the 86.5 that a sample member starts with.
  expect(await balance()).toBe(86.5 + expectedCashBack)
  // The form counts in units of a hundred millionth of a point, so a routineRice of 500,000,000
  // adds 5 points.
  expect(await points()).toBe(pointsBefore + routineRice / 100_000_000)
})

it('has offers that are sold out or become dearer', async () => {
  const soldOut = await openForm(abroad.product('sold out'))
  // Verification still answers for a sold out offer and reports no seats; the refusal comes with
  // the order.
  expect((await soldOut.verify()).remainSeat).toBe(0)
  expect((await soldOut.order()).errorCode).toMatch(/11$/)

  const early = abroad.product('dearer when verified')
  // One adult is verified, so the rise for an adult equals the rise of the total.
  expect(await (await openForm(early)).verify()).toMatchObject({
    totalPrice: early.price + 60,
    adtPriceChangedAmount: 60,
  })

  const late = abroad.product('dearer when ordered')
  // No verification comes first, so the rise is found while ordering. The order is still made, at
  // the higher price, and the answer names the difference.
  expect(await (await openForm(late)).order()).toMatchObject({
    totalPrice: late.price + 120,
    priceChangedAmount: 120,
  })
})

it('replaces an unpaid order for the same flight only when asked to and when nobody loses a seat', async () => {
  const form = await openForm(home.product())
  const first = await form.order()
  const both = { passengers: [passenger('E1'), passenger('E2')] }
  // E1 already holds an unpaid order for this flight and E2 does not, so the clash names E1 alone.
  expect(await form.order(both)).toMatchObject({
    errorCode: expect.stringMatching(/30$/),
    duplicateOrderNo: first.orderNo,
    passengerNames: ['LIN/E1'],
    flight: { tripType: 'OW', orgCityName: 'Beijing' },
  })
  // The new order covers E1 and E2, so replacing the first one takes a seat from nobody, and the
  // first expires.
  expect((await form.order({ ...both, orderAction: 'CANCEL_AND_CREATE' })).resultCode).toBe(200)
  expect((await detail(first.orderNo)).comboOrderStatus).toBe('EXPIRED')
  // This order holds E1 alone. Replacing the order for two would cost E2 the seat, so it is
  // refused even though replacement was asked for.
  expect((await form.order({ orderAction: 'CANCEL_AND_CREATE' })).errorCode).toMatch(/20$/)
})

// Each row breaks one rule of an order that is otherwise accepted: a child alone, the same
// passenger twice, no mobile number, or cashback of 87 against a balance of 86.5. The codes are
// the last two digits of errorCode.
it.each([
  ['36', { passengers: [passenger('E1', { type: 1 })] }],
  ['37', { passengers: [passenger('E1'), passenger('E1')] }],
  ['37', { passengers: [passenger('E1', { cardType: 'GA' })] }],
  ['38', { contact: {} }],
  ['39', { couponId: 'C1003' }],
  ['40', { cashBackUsed: 87 }],
  ['40', { cashBackUsed: -5 }],
  ['41', { parcels: [{ id: 'other' }] }],
  ['41', { passengers: [passenger('E1', { baggageOptions: [{ baggage: { code: 'other-20KG' } }] })] }],
])('refuses a wrong order with code %s: %j', async (code, fields) => {
  const form = await openForm(home.product())
  expect((await form.order(fields)).errorCode.slice(-2)).toBe(code)
  // The same session then takes a correct order without a clash, which shows that the refused one
  // left no order behind.
  expect((await form.order()).resultCode).toBe(200)
})

it('refuses a form that is too old', async () => {
  const form = await openForm(home.product())
  // Just the Date is faked, so the timers that the request relies on keep running. One millisecond
  // past BOOKING_TIME is enough to lose the session.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + BOOKING_TIME + 1 })
  expect(await form.order()).toEqual({ resultCode: 400, promptMessage: expect.any(String) })
})

it('tells the rules of each insurance in English too', async () => {
  const { minorProducts } = await ask(`${OPEN}/generateForm`, { productId: abroad.product().productId })
  const rules = minorProducts.insurances.map(async ({ url }: { url: string }) => (await fetch(url)).text())
  // A paragraph has to begin with a Latin capital and end with a full stop, which Chinese rules
  // would not do.
  const sentence = expect.stringMatching(/<p>\s*[A-Z][^<]+\.\s*<\/p>/)
  expect(await Promise.all(rules)).toEqual([sentence, sentence, sentence])
})

it('promises cashback only for what is paid in money, in whole tenths of a yuan', async () => {
  // The promise is stored directly under a made-up session id, so no form is needed and the
  // numbers are fixed. With the coupon and 20 of cashback, the 50 promised on 1100 comes down to
  // 45.4.
  cashbackPromises.set('stay', { price: 1100, cashback: 50 })
  const request = { sessionId: 'stay', userId: guid, couponId: 'C1002', cashBackUsed: 20 }
  expect((await ask(`${OPEN}/searchCashBack`, request)).expectedCashBack).toBe(45.4)
})

it("shows what the supplier's page was handed as text", async () => {
  // Three of the closing brackets fall into one group of three bytes, which Base64 writes as
  // "Pj4+". The plus sign goes into the address unescaped, so the test also covers its being read
  // as a blank.
  const handed = Buffer.from(JSON.stringify({ fid: '<script>>>>' })).toString('base64')
  const address = `${gateway.origin}/gateway/api-meta-booker-open/redirectBooking?jsonFlightsRequest=${handed}`
  expect(await (await fetch(address)).text()).toContain('&#60;script&#62;&#62;&#62;&#62;')
})
