// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { startGateway } from '../../../../gateway/testing'
import type { OrderLeg, OrderListRequest, OrderSegment } from './records'
import * as orders from './services'

/**
 * The member whom the host reports as logged in and in whose name the requests are made.
 * "G-100002" below plays another member.
 */
const GUID = 'G-100001'

/**
 * `fields` is spread last, so a test names just what differs from this valid first page.
 */
const request = (fields: Partial<OrderListRequest> = {}): OrderListRequest => ({
  token: 'host-session-G-100001-1',
  lang: 'EN',
  memberId: GUID,
  filter: 'ALL',
  excludeOlderThanOneYear: true,
  page: 1,
  size: 5,
  comboCodes: ['FLIGHTS-DEFAULT'],
  ...fields,
})

/**
 * Shared by all tests. Each test, or the `beforeEach` of its group, has to start a gateway,
 * because `afterEach` stops whatever stands here.
 */
let gateway: Awaited<ReturnType<typeof startGateway>>

// Restores the real timers here rather than in the test that fakes them, so they come back even if
// that test fails halfway.
afterEach(() => {
  gateway.stop()
  vi.useRealTimers()
})

describe('with the sample gateway', () => {
  beforeEach(async () => {
    // The host's token and guid equal those in `request`, so both sides speak of one login.
    startHost(
      {
        'memberModule.getToken': { token: 'host-session-G-100001-1' },
        'memberModule.isLogin': { guid: GUID },
      },
      { appName: 'zyvra' },
    )
    gateway = await startGateway()
  })

  it('lists the orders of a year page by page, and the older ones on request', async () => {
    const first = await orders.getOrderList(request())
    const last = await orders.getOrderList(request({ page: 3 }))
    // Twelve orders at 5 a page make pages of 5, 5 and 2, while `totalRows` stays 12 on each page
    // asked for.
    expect([first.result?.length, last.result?.length, first.totalRows]).toEqual([5, 2, 12])
    expect(first.hasBeforeOneYear).toBe(true)
    const all = await orders.getOrderList(request({ excludeOlderThanOneYear: false }))
    expect(all.totalRows).toBeGreaterThan(12)
    expect(all.hasBeforeOneYear).toBe(false)
  })

  // The call must complete here, not fail: the caller learns of the lost login from `status`.
  it('tells of an expired login by the status', async () => {
    expect(await orders.getOrderList(request({ token: 'expired' }))).toMatchObject({ status: 401 })
  })

  it('shows an order with its stops', async () => {
    // A page of 20 has room for all 12 orders, so the search below does not depend on which page
    // holds the London order.
    const { result = [] } = await orders.getOrderList(request({ size: 20 }))
    const { comboOrderId } = result.find(({ majorProduct }) => majorProduct.dst === 'London')!
    const answer = await orders.getOrderDetails({ lang: 'EN', memberId: GUID, comboOrderId })
    const [leg] = orders.stepsAdapter(answer.result?.majorProduct.steps)!
    // Two segments become three items. The stop of 225 minutes is 3 hours 45, and `toMatchObject`
    // leaves the fields not named here unchecked.
    expect(leg!.segments).toMatchObject([
      { type: 'flight', fromCity: 'Beijing' },
      { type: 'stop', ctName: 'Doha', changeAirport: false, ft: 225 },
      { type: 'flight', toCity: 'London', codeShare: 'true', carAl: 'QR' },
    ])
  })

  it('calls a change off for the member who asked for it', async () => {
    const { result = [] } = await orders.getOrderList(request({ filter: 'REFUNDED_OR_CHANGED' }))
    // Asks the gateway again at each call, so a status read after calling off is the stored one
    // and not an earlier answer.
    const changes = async () => {
      const ids = result.map(({ comboOrderId }) => comboOrderId)
      const { orderItems = [] } = await orders.getchangeTicketInfo({ lang: 'zh', orderIdList: ids })
      return orderItems.flatMap(({ changeSupportTickets }) => changeSupportTickets)
    }
    const statusOf = async (number: string) =>
      (await changes()).find(({ changeSupportTicketNo }) => changeSupportTicketNo === number)?.workingStatus
    const { changeSupportTicketNo } = (await changes()).find(
      ({ workingStatus }) => workingStatus === 'PAYING',
    )!

    // The ticket is real but the member is not its owner. The call completes with `resultCode` 400
    // instead of failing, so the status has to be read again to show that nothing changed.
    const byOthers = { changeSupportTicketNo, memberId: 'G-100002' }
    expect(await orders.cancleFhangeTicket(byOthers)).toMatchObject({ resultCode: 400 })
    expect(await statusOf(changeSupportTicketNo)).toBe('PAYING')
    await orders.cancleFhangeTicket({ ...byOthers, memberId: GUID })
    expect(await statusOf(changeSupportTicketNo)).toBe('CANCEL')
  })
})

describe('an order list', () => {
  // A refusal inside a good exchange fails with an empty message, while a failed exchange gives
  // "network_err".
  it.each([
    [200, { resultCode: 500 }, ''],
    [503, {}, 'network_err'],
  ])('fails with status %i and the answer %o', async (status, body, msg) => {
    gateway = await startGateway((_, response) => response.writeHead(status).end(JSON.stringify(body)))
    await expect(orders.getOrderList(request())).rejects.toEqual({ obj: '', msg })
  })

  it('fails after fifteen seconds', async () => {
    // Fakes just these two, so the time limit can be moved by hand while `Date` and the other
    // timers stay real.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
    // Records the request but never answers it, which leaves the time limit as the only end.
    const asked = vi.fn()
    gateway = await startGateway(asked)
    // The failure is caught at once and turned into a value; otherwise it could come up unhandled
    // before the test awaits it.
    const list = orders.getOrderList(request()).catch((failure: unknown) => failure)
    await vi.waitFor(() => expect(asked).toHaveBeenCalled())
    vi.advanceTimersByTime(15_000)
    expect(await list).toEqual({ obj: '', msg: 'member_timeout' })
  })
})

describe('the stops between flights', () => {
  // The adapter needs no gateway, but the shared `afterEach` stops one after each test.
  beforeEach(async () => {
    gateway = await startGateway()
  })

  // Lets a test give just the fields that matter for a stop.
  const segment = (fields: Partial<OrderSegment>) => fields as OrderSegment
  const arrival = segment({
    to: 'PVG',
    toName: 'Pudong',
    toCity: 'Shanghai',
    dstCountryName: 'China',
    reachTime: '2031-05-10 10:30',
  })

  // From 10:30 to 12:05 is 95 minutes. From 10:30 to 00:30 on the next day is 14 hours, or 840
  // minutes, so the date has to count too.
  it.each([
    [
      segment({ from: 'PVG', fromName: 'Pudong', fromCity: 'Shanghai', departTime: '2031-05-10 12:05' }),
      { name: 'Pudong', ctName: 'Shanghai', code: 'PVG', changeAirport: false, ft: 95, country: 'China' },
    ],
    [
      segment({
        from: 'NRT',
        fromName: 'Narita',
        fromCity: 'Tokyo',
        orgCountryName: 'Japan',
        departTime: '2031-05-11 00:30',
        isOvernight: true,
      }),
      {
        name: 'Pudong/Narita',
        ctName: 'Shanghai/Tokyo',
        code: 'PVG/NRT',
        changeAirport: true,
        ft: 840,
        country: 'Japan',
      },
    ],
  ])('before %o', (departure, stop) => {
    const legs = [{ segments: [arrival, departure] }] as OrderLeg[]
    const shown = orders.stepsAdapter(legs)
    // `toBe` demands the very same array, which fixes that the legs are changed in place and not
    // copied.
    expect(shown).toBe(legs)
    expect(shown![0]!.segments[1]).toEqual({ type: 'stop', isOvernight: !!departure.isOvernight, ...stop })
  })

  it('are missing from a leg of one flight, and from no legs', () => {
    expect(orders.stepsAdapter([{ segments: [arrival] } as OrderLeg])![0]!.segments).toHaveLength(1)
    expect(orders.stepsAdapter(undefined)).toBeUndefined()
  })
})
