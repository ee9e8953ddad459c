/*
 * Tests booking a hotel from the verified price to the order, its payment and its cashback. Each
 * test verifies a price first and gets a session with it, which createOrder then uses up. Requests
 * go through the gateway, while payment and flight data are set directly in the modules that it
 * shares with the tests.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { startGateway } from '../testing'
import { dateText, homeToday } from '../world/clock'
import { FULFILMENT_TIME, takeHotelPayment } from '../world/fulfilment'
import { verifiedOffers } from '../world/hotel-offers'
import { findHotelOrder, OFFER_TIME } from '../world/hotel-orders'
import { addSampleMember } from '../world/members'
import { ordersOf, PAYMENT_TIME, type Order } from '../world/orders'

const AUTH = '/api-combo-selling-auth/booking'

let gateway: Awaited<ReturnType<typeof startGateway>>
let guid: string

beforeAll(async () => void (gateway = await startGateway()))
afterAll(() => gateway.stop())
// A new member for each test, so that balances start at 86.5 and orders do not mix.
beforeEach(() => void (guid = addSampleMember().guid))
afterEach(() => vi.useRealTimers())

const ask = (path: string, body?: object) =>
  gateway.askAs(guid, path, body && { comboCode: 'HOTEL-DEFAULT', ...body })

async function verified() {
  // Arrival in 20 days and departure in 22, so a stay of two nights that does not age with the
  // calendar.
  const [checkInDate, checkOutDate] = [20, 22].map((days) => dateText(homeToday() + days))
  const stay = {
    hotelId: '32873461001',
    rateCode: '32873461001-zyvra-queen-flex',
    roomCount: 1,
    checkInDate,
    checkOutDate,
  }
  const { sessionId, message, firstPayRice, routineRice } = await ask(
    '/api-combo-selling-public/booking/priceVerification',
    stay,
  )
  const order = {
    ...stay,
    sessionId,
    userId: guid,
    roomRegisters: [{ guestInfos: [{ lastName: 'lin', firstName: 'nan' }] }],
    contactPerson: 'NAN/LIN',
    contactNumber: '13800138000',
    contactMail: 'lin@example.com',
  }
  return { order, price: JSON.parse(message).totalAmount, points: (firstPayRice + routineRice) / 100_000_000 }
}

const balance = async () => (await ask('/api-cashback/balance', { memberId: guid })).balance
/**
 * Moves Date alone and leaves timers real, so requests still work afterwards.
 */
const later = (milliseconds: number) => vi.useFakeTimers({ now: Date.now() + milliseconds, toFake: ['Date'] })

it.each([
  { userId: '' },
  { roomCount: 2 },
  { checkOutDate: '2020-01-01' },
  { roomRegisters: [{ guestInfos: [] }] },
  { roomRegisters: 'none' },
  { contactPerson: '/' },
  { invoiceInfo: { taxpayer: '云' } },
  { couponId: 'C1001' },
  { cashBackUsed: -0.4 },
  { cashBackUsed: 86.6 },
])('refuses an order with %j', async (fault) => {
  const { order } = await verified()
  expect((await ask(`${AUTH}/createOrder`, { ...order, ...fault })).resultCode).toBe(500)
  // The same session must still be good, so a refusal may not use it up. The last fault asks for
  // 0.1 more than the balance of 86.5.
  expect((await ask(`${AUTH}/createOrder`, order)).resultCode).toBe(200)
})

it('orders a verified price once, and only while it holds', async () => {
  // Both prices are verified before the clock moves, so the second fails by its age alone.
  const [first, second] = [await verified(), await verified()]
  await ask(`${AUTH}/createOrder`, first.order)
  expect((await ask(`${AUTH}/createOrder`, first.order)).resultCode).toBe(400)
  later(OFFER_TIME + 1)
  expect((await ask(`${AUTH}/createOrder`, second.order)).resultCode).toBe(400)
})

it('credits once the cashback and the points that were promised for a paid order', async () => {
  const { order, points } = await verified()
  const request = { ...order, couponId: 'C1002' }
  const { expectedCashBack } = await ask('/api-combo-selling-public/booking/searchCashBack', request)
  const placed = findHotelOrder((await ask(`${AUTH}/createOrder`, request)).result.comboOrderId)!
  const before = await ask('/sample-points')

  // Here the timers are faked too, so that the fulfilment can be run by hand. No request is made
  // until the real ones are back.
  vi.useFakeTimers()
  takeHotelPayment(placed)
  // Paying a second time must not credit anything again.
  takeHotelPayment(placed)
  vi.advanceTimersByTime(FULFILMENT_TIME)
  vi.useRealTimers()

  expect(expectedCashBack).toBeGreaterThan(0)
  // Compared loosely, as the sum of two fractions may be off by a rounding error.
  expect(await balance()).toBeCloseTo(86.5 + expectedCashBack)
  expect((await ask('/sample-points')).balance).toBe(before.balance + points)
})

it('gives the cashback of an order back when it was not paid in time', async () => {
  const { order, price } = await verified()
  const { result } = await ask(`${AUTH}/createOrder`, { ...order, couponId: 'C1002', cashBackUsed: 86.5 })
  expect(await balance()).toBe(0)
  later(PAYMENT_TIME + 1)
  // No timer fires, since only Date has moved: the order shows as void when it is asked for. The
  // 166.5 taken off are 86.5 of cashback and 80 for the coupon.
  expect(await ask(`/sample-hotel-order/${result.comboOrderId}`, {})).toMatchObject({
    state: 'void',
    toPay: price - 166.5,
  })
  expect(await balance()).toBe(86.5)
})

// The guest is registered in small letters, so LIN must match whatever the case, while LI, a mere
// part of the name, must not.
it.each([
  ['SUCCESS', 'LIN', 200],
  ['PAID', 'LIN', 201],
  ['SUCCESS', 'LI', 202],
  ['CANCELLED', 'LIN', 420],
])('validates a price for flyers: flight %s, passenger %s', async (status, familyName, resultCode) => {
  const { order } = await verified()
  const flight = { ...ordersOf(guid)[0], status, passengers: [{ familyName, givenName: 'NAN' }] }
  // Puts the flight order straight into the stored offer, under the session that validateOrder is
  // asked about.
  verifiedOffers.get(order.sessionId)!.flightOrder = flight as Order
  expect((await ask(`${AUTH}/validateOrder`, order)).resultCode).toBe(resultCode)
})
