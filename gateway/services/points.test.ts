/*
 * Checks how points are spent on passes, awards and coupons, by calling the route handlers
 * directly without a server. Each test starts with a fresh sample member, its balance and a faked
 * Date. The helpers read the shared guid when they are called, so a test that assigns a new one
 * acts as another member from then on.
 */
import QRCode from 'qrcode'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { HttpAnswer } from '../service'
import { couponsOf } from '../world/member-coupons'
import { addMember, addSampleMember } from '../world/members'
import { accountOf, HOLD_TIME, pointsOf, sampleHolder } from '../world/points'
import { routes } from './points'

interface Answer {
  resultCode: number
  data: {
    recordId: string
    qrCodeUrl: string
    cardCode: string
    resume: boolean
    gainTrophies: { id: string }[]
  }
}

let guid: string
let points: number

beforeEach(() => {
  // Faking only Date lets a hold run out without waiting, while real timers still serve
  // asynchronous work.
  vi.useFakeTimers({ toFake: ['Date'] })
  guid = addSampleMember().guid
  points = pointsOf(guid)
})
afterEach(() => vi.useRealTimers())

/**
 * Takes the handler by its exact route key. No path is matched, so params stays empty.
 */
const call = (route: string, body: object, query = '') =>
  routes[route]!({
    params: {},
    query: new URLSearchParams(query),
    headers: { authorization: `token host-session-${guid}-1` },
    body,
  })
const ask = (path: string, body: object) => call(`POST /api-rice-carnival-auth/${path}`, body) as Answer
/**
 * A valid order for two passes, in which a test replaces single fields to spoil it.
 */
const buy = (fields = {}) =>
  ask('exchange/lounge/join', { ...sampleHolder, aliasId: 'LOUNGE', amount: '2', ...fields })
const join = (aliasId: string) => ask('game/join', { aliasId })
/**
 * Needs the answer of a join that succeeded, since it reads the id of the first trophy. Passing
 * true for cancel gives the award up.
 */
const confirm = ({ data }: Answer, cancel = false) =>
  ask('game/confirm', { recordId: data.gainTrophies[0]!.id, contactName: '李娜', phoneNum: '123', cancel })
    .resultCode

it('a pass costs points, is listed and has a picture of its own code', async () => {
  const { recordId } = buy().data
  // Two passes cost 400, so one costs 200. The transaction list shows the same amount multiplied
  // by 1e8.
  expect(pointsOf(guid)).toBe(points - 400)
  expect(call('GET /api-bookkeeper-auth/transactions', {}, 'pageSize=1')).toMatchObject({
    count: 46,
    transactions: [{ amount: -400e8 }],
  })
  expect(ask('join/queryRecord', { trophyType: ['LOUNGE'], length: 1 })).toMatchObject({
    totalSize: 4,
    data: [{ recordId }],
  })
  const { qrCodeUrl, cardCode } = ask('exchange/lounge/record', { recordId }).data
  // The link holds path and query together, but call wants them apart.
  const [path, query] = qrCodeUrl.split('?')
  const picture = (await call(`GET /api-rice-carnival-open${path}`, {}, query)) as HttpAnswer
  expect(picture.body).toEqual(await QRCode.toBuffer(cardCode, { width: 480, margin: 2 }))

  // From here another member is asking, and the pass of the first isn't found.
  guid = addSampleMember().guid
  expect(ask('exchange/lounge/record', { recordId }).resultCode).toBe(404)
})

it.each([
  [{ amount: '0' }, 411],
  [{ amount: '-1' }, 411],
  [{ lastName: '' }, 411],
  [{ amount: '17' }, 4000],
  [{ aliasId: 'other' }, 404],
])('refuses a pass with %o', (fields, code) => {
  // Comparing the balance as well shows that a refusal costs nothing.
  expect([buy(fields).resultCode, pointsOf(guid)]).toEqual([code, points])
})

it('gives nothing without points', () => {
  guid = addMember({}).guid
  expect([buy().resultCode, join('PILLOW').resultCode, pointsOf(guid)]).toEqual([4102, 4102, 0])
})

it('an award is paid once, however often its exchange is resumed', () => {
  const first = join('PILLOW')
  // The second join resumes the open exchange, so 300 points are taken once, not twice.
  expect([first.data.resume, join('PILLOW').data.resume]).toEqual([false, true])
  // The entries run from left to right, and the order counts: after the confirmation it is too
  // late to cancel, and a new join is refused.
  expect([confirm(first), confirm(first, true), join('PILLOW').resultCode]).toEqual([200, 404, 4101])
  expect(pointsOf(guid)).toBe(points - 300)
  expect(accountOf(guid).awards[0]).toMatchObject({ name: '旅行颈枕', contactName: '李娜' })
  expect(call('GET /api-bookkeeper-auth/transactions', {}, 'lang=EN&pageSize=1')).toMatchObject({
    transactions: [{ description: 'Redeemed: Travel pillow' }],
  })
})

it('the points come back when an award is given up or left too long', () => {
  confirm(join('FLIGHT'), true)
  // The cancelled flight has already returned its points, so the 1200 missing below belong to this
  // award alone.
  const left = join('HOTEL')
  expect(pointsOf(guid)).toBe(points - 1200)
  // One millisecond past the hold. Confirming then fails, and the full balance is back.
  vi.advanceTimersByTime(HOLD_TIME + 1)
  expect([confirm(left), pointsOf(guid)]).toEqual([404, points])
})

it('a coupon is in the wallet at once', () => {
  // No confirmation follows, unlike with the awards above.
  join('COUPON')
  expect(couponsOf(guid)[0]).toMatchObject({ value: 20, status: 'READY' })
})
