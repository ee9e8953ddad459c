// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import * as booking from './booking/services'
import * as flight from './flight/services'
import { setMemberExpires, setMemberGuid, setMemberToken } from './localstorage'
import { sendEventLog } from './logger/services'
import getStepListMockData from './mock/services'
import { queryRecord } from './riceCarnival/services'

/**
 * The parts of a request that the expectations look at, with the address cut down to its path.
 */
interface Sent {
  url: string
  method: string
  body?: string
  headers: Record<string, string>
}

/**
 * Makes a new response for each call, because the body of a response can be read only once.
 */
const fetched = vi.fn(async (_url: string, _request: Omit<Sent, 'url'>) => Response.json({ resultCode: 200 }))
vi.stubGlobal('fetch', fetched)

/** The one request that a call sends. */
async function sentBy(call: () => Promise<unknown>): Promise<Sent> {
  // Forgets earlier calls, so that a test can use this helper several times and still count
  // exactly one request.
  fetched.mockClear()
  await call()
  expect(fetched).toHaveBeenCalledOnce()
  const [url, request] = fetched.mock.calls[0]!
  // Cuts everything up to and including `/gateway`, which keeps the expected paths free of the
  // host in the settings.
  return { ...request, url: url.replace(/^.*\/gateway/, '') }
}

// A login that has not run out. With an expired one the client would renew it first, and that
// extra request would break the count in `sentBy`.
beforeEach(() => {
  setMemberToken('secret')
  setMemberExpires(3600)
  setMemberGuid('me')
})

// The search text and language travel encoded, so `>` and `?` cannot disturb the query, while the
// timestamp stays readable. The second case shows that `zh` is raised to `ZH` in the path.
it.each([
  [
    () => flight.getHotFlights('北京>?', 'ZH', 5),
    '/api-data-service/data/find-airport?lang=Wkg=&text=5YyX5LqsPj8=&timestamp=5',
  ],
  [() => flight.findLangAirport('BJS', 'zh'), '/api-data-service/find-lang-airport/BJS/ZH'],
  [() => queryRecord(2, 20), '/api-bookkeeper-auth/transactions?pageNumber=2&pageSize=20'],
])('asks for %s', async (call, url) => {
  expect((await sentBy(call)).url).toBe(url)
})

it('names the app to the booking services, unless the booking names it otherwise', async () => {
  const order = (headers?: Record<string, string>) => sentBy(() => booking.createOrder({}, headers))
  expect((await order()).headers).toMatchObject({ source: 'pelora', 'User-Agent': 'pelora', guid: 'me' })
  expect((await order({ source: 'other' })).headers).toMatchObject({
    source: 'other',
    'User-Agent': 'pelora',
  })
  // A header without a value is sent as an empty text and not dropped.
  expect((await sentBy(() => flight.getTextBanner('ZH'))).headers).toMatchObject({ 'Version-Name': '' })
})

it('makes a traveller the first one with an empty record', async () => {
  // The member's guid `me` and the passenger's id `p1` both end up in the path, and the body is
  // the empty record.
  expect(await sentBy(() => booking.setPrimaryPassenger('p1'))).toMatchObject({
    url: '/api-member-service-auth-v2/api/v1/member/me/passenger/p1/primary',
    method: 'POST',
    body: '{}',
  })
})

it('tells the event log an event without a name', async () => {
  const { body, headers } = await sentBy(() => sendEventLog())
  expect(JSON.parse(body!)).toEqual({ event: 'undefined', eventLog: {} })
  expect(headers.authorization).toBe('token secret')
})

it('shows the service of the fixtures nothing of the member', async () => {
  // A request with the login goes first, to show that none of its headers linger for the next one.
  await sentBy(() => booking.getContacts())
  const { headers } = await sentBy(() => getStepListMockData())
  expect(headers).toEqual({})
})
