// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import type { OrderListRequest } from '@flight/services/order/records'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import type { OrderLists } from './use-order-lists'

/**
 * `vi.mock` is moved above the imports, so the object its factory returns has to be hoisted with
 * it.
 */
const gateway = vi.hoisted(() => ({ getOrderList: vi.fn() }))
vi.mock('@flight/services/order/services', () => gateway)

const LOGIN = { guid: 'G-7', token: 'first' }
/**
 * With five rows to a page, 12 recent orders fill pages of 5, 5 and 2. The two older ones bring
 * the total to 14, which three pages still hold.
 */
const RECENT = 12
const OLDER = 2

let orders: OrderLists
let hostCalls: unknown[][]
let requests: OrderListRequest[]
/** Answers in place of the gateway, unless it gives nothing. */
let intercept: (request: OrderListRequest) => unknown

/**
 * The other filters have 6 orders each, just enough for a second page. An undefined
 * `excludeOlderThanOneYear` counts as false here.
 */
function listed({ filter, excludeOlderThanOneYear, page, size }: OrderListRequest) {
  const totalRows = filter === 'ALL' ? RECENT + (excludeOlderThanOneYear ? 0 : OLDER) : 6
  const all = Array.from({ length: totalRows }, (_, index) => ({ comboOrderId: `${index + 1}` }))
  return {
    totalRows,
    // There are some, whether or not they are in this answer.
    hasBeforeOneYear: true,
    result: all.slice((page - 1) * size, page * size),
  }
}

const store = (records: object) =>
  Object.entries(records).forEach(([key, value]) => localStorage.setItem(key, JSON.stringify(value)))
/**
 * Even 0 milliseconds let promise callbacks that are waiting run.
 */
const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds)
/**
 * Reading empties the record, so each call tells just of the requests since the last one.
 */
const asked = () =>
  requests.splice(0).map((one) => [one.filter, one.excludeOlderThanOneYear, one.page, one.size])
const numbers = () => orders.all.rows.map((order) => Number(order.comboOrderId))
const upTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1)

beforeEach(async () => {
  hostCalls = startHost({ 'mynavigator.push': undefined })
  store({ ...LOGIN, memberLogined: 'true', expires_in: Date.now() + 3_600_000 })
  requests = []
  intercept = () => undefined
  gateway.getOrderList.mockImplementation(async (request: OrderListRequest) => {
    requests.push(request)
    return (await intercept(request)) ?? listed(request)
  })
  // A fresh import gives each test its own module state. The import at the top is of a type and
  // loads nothing.
  vi.resetModules()
  const { useOrderLists } = await import('./use-order-lists')
  vi.useFakeTimers()
  // The composable runs outside a component, so a scope takes in its effects.
  orders = effectScope().run(useOrderLists)!
  await orders.refreshAllOrderList(LOGIN)
  await pass()
})

afterEach(() => vi.useRealTimers())

it('pages to the end, and comes back from another page as long as it was', async () => {
  expect(asked()).toEqual([
    ['ALL', true, 1, 5],
    ['CAN_PAY', false, 1, 5],
    ['NOT_SERVICED_YET', false, 1, 5],
    ['REFUNDED_OR_CHANGED', false, 1, 5],
  ])
  // The two calls for the same list share one request, since the second finds the first still
  // loading. The upcoming list has no `excludesOlder`, hence the undefined in its request.
  await Promise.all([orders.all.loadMore(), orders.all.loadMore(), orders.upcoming.loadMore()])
  await orders.all.loadMore()
  // All 12 rows are there by now, so this call just shows the footer and sends nothing.
  await orders.all.loadMore()
  expect(asked()).toEqual([
    ['ALL', true, 2, 5],
    ['NOT_SERVICED_YET', undefined, 2, 5],
    ['ALL', true, 3, 5],
  ])
  expect([numbers(), orders.all.footerText]).toEqual([upTo(RECENT), 'list_loading_no_more'])
  await pass(500)
  expect(orders.all.footerText).toBe('')

  await Promise.all([orders.refreshAllOrderList(LOGIN), orders.refreshAllOrderList(LOGIN)])
  // One request brings back each list at its length: three pages make 15, two make 10. The second
  // refresh meets the lock and adds none.
  expect(asked().map((request) => request.at(-1))).toEqual([15, 5, 10, 5])
})

it('takes in the older orders at once, and offers them again when that fails', async () => {
  await orders.all.loadMore()
  // Ten of 12 recent orders are listed, and the offer waits until there are no more to page
  // through.
  expect(orders.offersOlder).toBe(false)
  await orders.all.loadMore()
  intercept = () => Promise.reject({ msg: 'network_err' })
  await orders.beforeOrder()
  expect([numbers(), orders.offersOlder]).toEqual([upTo(RECENT), true])

  intercept = () => undefined
  await orders.beforeOrder()
  // Twelve rows give floor(12 / 5) + 1 = 3 pages, so a size of 15 covers all 14 orders.
  expect(asked().at(-1)).toEqual(['ALL', false, 1, 15])
  expect([numbers(), orders.offersOlder]).toEqual([upTo(RECENT + OLDER), false])
})

it('pulls with the token of the moment and starts the list anew, also at its end', async () => {
  for (let pull = 1; pull <= 3; pull++) await orders.all.loadMore()
  asked()
  store({ token: 'second' })
  void orders.all.pull()
  // The request leaves after 500 ms, so nothing has been sent at 499.
  await pass(499)
  expect([requests, orders.all.isRefreshing]).toEqual([[], true])
  await pass(300)
  expect(requests.map(({ token }) => token)).toEqual(Array(4).fill('second'))
  // At 799 ms the answer is in but held back for 300 ms from the request, so the old rows still
  // stand. They give way at 800.
  expect(numbers()).toEqual(upTo(RECENT))
  await pass(1)
  expect([numbers(), orders.all.isRefreshing]).toEqual([upTo(5), false])

  expect(orders.all.isBusy).toBe(false)
  // The pull has set the list back to one page, so this asks for the second and not for a fourth.
  await orders.all.loadMore()
  expect(numbers()).toEqual(upTo(10))
})

it('marks the list that has failed, and lets it be pulled again', async () => {
  intercept = ({ filter }) => (filter === 'CAN_PAY' ? Promise.reject({ msg: '' }) : undefined)
  await orders.refreshAllOrderList(LOGIN)
  void orders.unpaid.pull()
  // A failed request is held for the same 300 ms, so the pull is over at 800 and the header closes
  // despite the failure.
  await pass(800)
  expect([orders.unpaid.hasFailed, orders.unpaid.isRefreshing, orders.all.hasFailed]).toEqual([
    true,
    false,
    false,
  ])
})

it('tells of its end when a pull overtakes the first load and fails', async () => {
  const { useOrderLists } = await import('./use-order-lists')
  orders = effectScope().run(useOrderLists)!
  // The first load would be answered at 600 ms, after the pull has sent its own request at 500.
  // That late answer is dropped, and the failed pull alone has to make `loaded` true.
  intercept = () => new Promise((resolve) => setTimeout(resolve, 600))
  void orders.refreshAllOrderList(LOGIN)
  void orders.all.pull()
  await pass(499)
  intercept = () => Promise.reject({ msg: 'network_err' })
  await pass(301)
  expect([orders.all.rows.length, orders.all.hasFailed, orders.loaded]).toEqual([0, true, true])
})

it.each([
  ['first', 'false', 1],
  ['newer', 'true', 0],
])(
  'refusals of the first token, with the %s one stored, leave the login %s',
  async (token, flag, leavings) => {
    store({ token })
    intercept = () => ({ status: 401 })
    await orders.refreshAllOrderList(LOGIN)
    await pass(2000)
    expect(JSON.parse(localStorage.memberLogined)).toBe(flag)
    // All four lists are refused at once, yet the host is called a single time.
    expect(hostCalls).toHaveLength(leavings)
    expect(numbers()).toEqual(upTo(5))
  },
)

it('keeps its rows and tells of a failure when an answer has no list, or there is no token', async () => {
  intercept = () => ({ resultCode: 200 })
  await orders.refreshAllOrderList(LOGIN)
  expect([numbers(), orders.networkAccess]).toEqual([upTo(5), false])

  store({ token: '' })
  intercept = () => undefined
  // `reload` uses the login it is handed, whereas `loadMore` asks for the stored one, so the
  // missing token stops just the latter.
  await orders.refunds.reload(LOGIN, false)
  expect(orders.refunds.hasFailed).toBe(false)
  await orders.refunds.loadMore()
  expect([orders.refunds.rows.length, orders.refunds.hasFailed]).toEqual([5, true])
})
