/*
 * Sends odd requests through a running gateway and checks that they end in a definite status. One
 * gateway serves the whole table, while each row gets its own search session and sample member.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { startGateway } from './testing'
import { dateText, homeToday } from './world/clock'
import { addSampleMember } from './world/members'
import { readSearch, startSession } from './world/searches'

const POLLING = '/api-flight-polling-data-hub'
const leg = { from: { c: 'BJS', t: 'C' }, to: { c: 'SIN', t: 'C' }, date: dateText(homeToday() + 30) }

let gateway: Awaited<ReturnType<typeof startGateway>>
beforeAll(async () => void (gateway = await startGateway()))
afterAll(() => gateway.stop())

// A null entry or a field of the wrong type may be refused with 400, but a key such as __proto__
// has to count as an unknown name and still get 200.
it.each([
  [`${POLLING}/singlePolling`, { filters: [null] }, 400],
  [`${POLLING}/singlePolling`, { filters: [{ key: '__proto__', values: ['true'] }] }, 200],
  [`${POLLING}/singlePolling`, { sorters: [{ sortType: '__proto__' }] }, 200],
  [`${POLLING}/singleByFuk`, { voyageInfo: [null] }, 400],
  ['/api-flight-intelligent-data-hub-open/ai-recommend/get-flights', { version: 'A', subjects: 5 }, 400],
  ['/api-flight-change-service/change/orderChangeDetail', { orderIdList: '30010006' }, 400],
  ['/api-appapi-new-open/V4/signup/email/verifycode', { email: 5 }, 200],
  ['/api-meta-booker-auth/order/orderList', { filter: '__proto__' }, 200],
  ['/static/%00.png', undefined, 404],
])('%s answers %j with status %i', async (path, fields, status) => {
  // The session is made directly, so the polling rows get past the session lookup and reach the
  // code that reads their fields.
  const sessionId = startSession(readSearch({ tripType: 'OW', cabinType: 'Economy', item: [leg] })!)
  // A row without fields becomes a GET without a body.
  const response = await fetch(`${gateway.origin}/gateway${path}`, {
    method: fields ? 'POST' : 'GET',
    headers: { authorization: `token host-session-${addSampleMember().guid}-1` },
    body: fields && JSON.stringify({ sessionId, currency: 'CNY', ...fields }),
  })
  expect(response.status).toBe(status)
})
