/*
 * Checks what surrounds an order: receipts, hotel gifts and hotel coupons. One sample member is
 * made on loading and signs the requests of all tests, and its ready-made orders supply the ids
 * for the receipts.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { startGateway } from '../testing'
import { addSampleMember } from '../world/members'
import { ordersOf } from '../world/orders'

const { guid } = addSampleMember()
let gateway: Awaited<ReturnType<typeof startGateway>>

beforeAll(async () => void (gateway = await startGateway()))
afterAll(() => gateway.stop())

const ask = (path: string, body?: object) => gateway.askAs(guid, path, body)

/**
 * Relies on the sample member having an insured order in the wanted status; without one the test
 * fails here.
 */
const orderOf = (member: string, status: string) =>
  ordersOf(member).find((order) => order.status === status && order.insurance)!.comboOrderId

it.each([
  ['tailwind', 'Email'],
  ['HU', 'Express'],
])('offers the receipts of an order from %s by %s', async (supplier, transportType) => {
  const order = ordersOf(guid).find((order) => order.status === 'SUCCESS' && order.supplier === supplier)!
  expect(
    await ask('/api-invoice-service/invoice/queryInvoice', { orderId: order.comboOrderId }),
  ).toMatchObject({
    supplierInvoiceMsg: { transportType },
    insuranceInvoiceMsgs: expect.arrayContaining([expect.objectContaining({ name: '保险发票' })]),
  })
})

it('issues receipts for ticketed orders of the member only', async () => {
  const orderId = orderOf(guid, 'SUCCESS')
  const reopen = async (orderId: string) =>
    (await ask('/api-invoice-service/invoice/reopenInvoice', { orderId, invoiceChosen: ['FLIGHTS'] }))
      .resultCode
  // The member's own ticketed order, an unpaid one and one of another member, in the order of the
  // expected codes. The last gets 404, as if it did not exist.
  const orders = [orderId, orderOf(guid, 'NOT_PAID'), orderOf(addSampleMember().guid, 'SUCCESS')]
  expect(await Promise.all(orders.map(reopen))).toEqual([200, 400, 404])
})

it('promises hotel gifts on the summary, of which a booking earns one', async () => {
  const gift = (call: string, body: object) => ask(`/api-coupon-system/coupon/payment/${call}`, body)
  const trips = ['SIN', 'BJS']
  // The destination decides what the summary promises: 200 for a trip to Singapore, 60 for one
  // within China.
  expect(await gift('summaryShow', { trips })).toMatchObject({ price: 200, twoMore: true })
  expect(await gift('summaryShow', { trips: ['SHA', 'BJS'] })).toMatchObject({ price: 60, twoMore: false })
  // The price decides which gift is earned: 1999 still gives 60, while 2000 reaches 200.
  expect(await gift('bookingShow', { trips, price: 1999 })).toMatchObject({ price: 60 })
  // The answer of bookingShow is sent on whole as the next request, so it must carry what
  // couponPacketDetail needs to find the packet.
  const { data } = await gift('couponPacketDetail', await gift('bookingShow', { trips, price: 2000 }))
  expect(data).toMatchObject([{ packageCopy: expect.stringContaining('200元酒店礼包') }])
})

it('counts the coupons that a hotel takes', async () => {
  const counts = { discountTotal: 80, cashCouponNum: 1, percentageCouponNum: 1 }
  // Compared in full, so an additional field in the answer would fail as well.
  expect(await ask('/api-coupon-system/hotel/coupon/static')).toEqual(counts)
})
