/*
 * Tests the refund routes by calling their handlers directly, without a server. Each test starts
 * with a new sample member, and ask, apply and listed read the shared guid and order when they are
 * called, so a test can put another order in place first. Refunds and tickets move on with timers,
 * which the tests advance by STEP_TIME and FULFILMENT_TIME instead of waiting.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { passenger, sampleFare } from '../sample-trips'
import { pricesOf } from '../world/bookings'
import { balanceOf } from '../world/cashback'
import { FULFILMENT_TIME, takeFlightPayment } from '../world/fulfilment'
import { addSampleMember } from '../world/members'
import { sum } from '../world/numbers'
import { orderProduct } from '../world/ordering'
import { orderDetail } from '../world/order-records'
import { ordersOf, type Order } from '../world/orders'
import type { refundableOrder, refundDetail, refundEntry } from '../world/refund-records'
import { STEP_TIME } from '../world/refunds'
import { routes } from './refunds'

/**
 * The answers of all routes in one type, so that a test can read any field without narrowing. Only
 * the fields of the route that was asked are really there.
 */
type Answer = {
  resultCode: number
  refundTicketNo: string
  refundTicketList: ReturnType<typeof refundEntry>[]
} & ReturnType<typeof refundableOrder> &
  ReturnType<typeof refundDetail>

let guid: string
/** An issued round trip at home for two adults and a child, partly paid with cashback. */
let order: Order

beforeEach(() => {
  // The fake clock has to be in place before the member is added, so that timers and times that
  // arise from then on follow it.
  vi.useFakeTimers()
  guid = addSampleMember().guid
  order = ordersOf(guid).find(({ supplier }) => supplier === 'HU')!
})
afterEach(() => vi.useRealTimers())

/**
 * orderNo goes along with every request, and body is spread after it so that a test can replace
 * it.
 */
const ask = (name: string, body: object) =>
  routes[`POST /api-flight-order-refund/refund/${name}`]!({
    params: {},
    query: new URLSearchParams(),
    headers: {},
    body: { orderNo: order.comboOrderId, ...body },
  }) as Answer

/**
 * Applies for all passengers of one leg, with the ids that querySubOrder has just given. The extra
 * fields come last and replace the defaults, which is how the tests make an application invalid.
 */
function apply(leg: number, fields = {}) {
  const { subOrderId, passengerVoList } = ask('querySubOrder', {}).subOrderList[leg]!
  return ask('submitTicket', {
    orderId: order.comboOrderId,
    subOrderId,
    passengerVoList: passengerVoList.map(({ passengerId }) => passengerId),
    refundReasonTypeCode: 'VOLUNTARY',
    token: `host-session-${guid}-1`,
    ...fields,
  })
}

const listed = () => ask('queryTicketList', {}).refundTicketList.map((refund) => refund.workingStatusCode)

it('takes a refund to its end, and the order and the cashback with it', () => {
  const balance = balanceOf(guid)
  // An amount that doesn't halve evenly in tenths: the two legs must give back 10.2 and 10.3,
  // together exactly 20.5.
  order.cashBackUsed = 20.5
  for (const leg of [0, 1]) {
    const { refundTicketNo } = apply(leg)
    expect([listed()[0], order.status]).toEqual(['PENDING', 'REFUNDING'])
    // Until the first step has passed there is no fee to confirm, hence the conflict.
    expect(ask('confirmFee', { refundTicketNo, operator: guid }).resultCode).toBe(409)

    vi.advanceTimersByTime(STEP_TIME)
    // The amount paid back is the price less the fee and the cashback: 3000 - 282 - 10.2 = 2707.8
    // for the first leg and 3000 - 282 - 10.3 = 2707.7 for the second.
    expect(ask('queryTicketDetail', { refundTicketNo }).ticketDetailResponse).toMatchObject({
      customerRefundPrice: 3000,
      customerRefundFee: 282,
      transAmount: leg ? 2707.7 : 2707.8,
      cashbackRefund: leg ? 10.3 : 10.2,
    })
    ask('confirmFee', { refundTicketNo, operator: guid })
    // Once the fee is confirmed, even the member who applied can't cancel.
    expect(ask('cancelTicket', { refundTicketNo, userId: guid }).resultCode).toBe(409)

    vi.advanceTimersByTime(2 * STEP_TIME)
    // After the first leg the order returns to SUCCESS, since the other leg is still valid. Only
    // the second refund makes the whole order REFUNDED.
    expect([listed()[0], order.status]).toEqual(['REFUNDED', leg ? 'REFUNDED' : 'SUCCESS'])
  }
  expect(balanceOf(guid)).toBe(balance + 20.5)
  expect(ask('querySubOrder', {}).canRefund).toBe(false)

  const detail = orderDetail(order, 'ZH')
  // The refund of the flights leaves the insurance and the recorded total fare as they were.
  expect(detail.minorProducts.insurances?.summaryStatus).toBe('INSURED')
  expect(detail.majorProduct.totalFare).toBe(order.fare)
  expect(detail).not.toHaveProperty('expectedCashBack')
})

it('refunds to each passenger what they have paid, and to all of them the whole order', () => {
  const product = sampleFare('BJS-SHA-BJS').product()
  const passengers = ([0, 1, 2] as const).map((type) => passenger(`E${type}`, { type, cardType: 'ID' }))
  order = orderProduct(guid, product, { contact: { mobileNum: '13800138000' }, passengers }).order
  // Set before the payment, so that the order is paid with both deductions in place.
  Object.assign(order, { couponDiscount: 50, cashBackUsed: 20 })
  takeFlightPayment(order.comboOrderId)

  // One application for each passenger and leg, six in all, so that the shares can be added up by
  // passenger and over the whole order.
  const tickets = passengers.map((_, place) =>
    [0, 1].map((leg) => {
      const { refundTicketNo } = apply(leg, { passengerVoList: [`${order.comboOrderId}-P${place + 1}`] })
      vi.advanceTimersByTime(STEP_TIME)
      return ask('queryTicketDetail', { refundTicketNo }).ticketDetailResponse
    }),
  )
  type Amount = 'customerRefundPrice' | 'customerRefundFee' | 'couponDiscount' | 'cashbackRefund'
  const total = (field: Amount, refunds = tickets.flat()) => sum(refunds.map((refund) => refund[field]))
  const { adult, child, infant } = pricesOf(product, { adults: 1, children: 1, infants: 1 }).asked
  for (const [place, { fare, tax }] of [adult, child, infant].entries()) {
    expect(total('customerRefundPrice', tickets[place])).toBe(fare + tax)
    // The fee is a tenth of the fare. One digit of precision allows for the rounding of the two
    // legs.
    expect(total('customerRefundFee', tickets[place])).toBeCloseTo(fare * 0.1, 1)
  }
  expect(total('couponDiscount')).toBeCloseTo(50)
  expect(total('cashbackRefund')).toBeCloseTo(20)
})

it('refunds a ticket once, and frees it when its own member cancels', () => {
  const { refundTicketNo } = apply(0)
  // The first application still stands, so its tickets can't be applied for again.
  expect(apply(0).resultCode).toBe(510)
  expect(ask('cancelTicket', { refundTicketNo, userId: 'G-100002' }).resultCode).toBe(409)

  ask('cancelTicket', { refundTicketNo, userId: guid })
  // Time moves on after the cancellation to show that the step already due no longer changes the
  // refund.
  vi.advanceTimersByTime(STEP_TIME)
  expect([listed(), order.status]).toEqual([['CANCEL'], 'SUCCESS'])
  expect(apply(0).resultCode).toBe(200)
})

it('holds the tickets of a paid order back while its refund stands', () => {
  order = ordersOf(guid).find(({ status }) => status === 'NOT_PAID')!
  takeFlightPayment(order.comboOrderId)
  // The application is made after the payment but before the tickets are issued. FULFILMENT_TIME
  // then passes without turning the order to SUCCESS.
  const { refundTicketNo } = apply(0)
  vi.advanceTimersByTime(FULFILMENT_TIME)
  expect(order.status).toBe('REFUNDING')

  ask('cancelTicket', { refundTicketNo, userId: guid })
  // The cancellation lets the issue of the tickets go on, and it needs its time again.
  vi.advanceTimersByTime(FULFILMENT_TIME)
  expect(order.status).toBe('SUCCESS')
})

// The fields replace those of an otherwise valid application, so each row fails for the one reason
// it names.
it.each([
  ['a visitor', { token: '' }, 403],
  ['another member', { token: 'host-session-G-100002-1' }, 404],
  ['nobody to refund', { passengerVoList: [] }, 400],
  ['a missing description', { refundReasonTypeCode: 'SCHEDULE' }, 400],
  ['a picture that was never uploaded', { refundReasonTypeCode: 'SICK', attachmentUrlList: { a: 'b' } }, 400],
])('refuses %s', (_, fields, resultCode) => {
  expect(apply(0, fields).resultCode).toBe(resultCode)
  // A refused application must leave no refund behind.
  expect(listed()).toEqual([])
})
