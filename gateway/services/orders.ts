/*
 * Lists a member's orders by tab, opens one in detail and takes the report that one is paid. The
 * list is narrowed by tab and then by age before it is counted and cut into pages, so the total
 * matches what can be paged through.
 */
import type { Routes } from '../service'
import { changesOf } from '../world/changes'
import { takeFlightPayment } from '../world/fulfilment'
import { orderDetail, orderEntry } from '../world/order-records'
import { findOrder, ordersOf, type Order } from '../world/orders'
import { standingRefundsOf } from '../world/refunds'
import { chosenFrom, languageOf } from '../world/request'
import { forMember } from '../world/sessions'

const YEAR = 365 * 86_400_000

const success = { resultCode: 200 }

/** The orders behind each tab of the member's home. */
const filters: Record<string, (order: Order) => boolean> = {
  ALL: () => true,
  CAN_PAY: ({ status }) => status === 'NOT_PAID',
  // Looks at the last flight of the last leg, so a return trip stays here until its way back
  // departs. The time carries no zone, so +08:00 is added to make the result independent of the
  // server's own zone.
  NOT_SERVICED_YET: ({ status, legs }) =>
    ['PAID', 'BOOKING', 'PENDING', 'SUCCESS'].includes(status) &&
    Date.parse(`${legs.at(-1)!.at(-1)!.departTime}+08:00`) > Date.now(),
  REFUNDED_OR_CHANGED: (order) =>
    standingRefundsOf(order).length > 0 || changesOf(order.comboOrderId).length > 0,
}

interface ListRequest {
  lang?: string
  filter?: string
  excludeOlderThanOneYear?: boolean
  page?: number
  size?: number
}

export const routes: Routes = {
  'POST /api-meta-booker-auth/order/orderList': forMember<ListRequest>(({ guid }, request) => {
    // Pages count from 1: page 2 of size 5 holds the sixth to tenth orders.
    const { filter = 'ALL', excludeOlderThanOneYear, page = 1, size = 5 } = request.body
    // A tab without a filter gives an empty list, not every order.
    const all = ordersOf(guid).filter(chosenFrom(filters, filter) ?? (() => false))
    // Worked out even when old orders are wanted, as comparing both lengths shows whether any were
    // left out.
    const recent = all.filter(({ orderedAt }) => orderedAt > Date.now() - YEAR)
    const language = languageOf(request)
    const listed = excludeOlderThanOneYear ? recent : all
    return {
      ...success,
      totalRows: listed.length,
      hasBeforeOneYear: !!excludeOlderThanOneYear && all.length > recent.length,
      result: listed.slice((page - 1) * size, page * size).map((order) => orderEntry(order, language)),
    }
  }),

  'POST /api-meta-booker-auth/order/orderDetail': forMember(({ guid }, request) => {
    const order = findOrder(request.body.comboOrderId)
    // Another member's order gets the same answer as one that doesn't exist.
    if (order?.guid !== guid) return { resultCode: 404, promptMessage: '订单不存在' }
    return { ...success, result: orderDetail(order, languageOf(request)) }
  }),

  /** Where the phone's payment page reports that an order is paid. */
  'POST /sample-payment/{comboOrderId}': ({ params }) =>
    takeFlightPayment(params.comboOrderId) ? success : { resultCode: 400 },
}
