// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { beforeEach, expect, it, vi } from 'vitest'
import { removeFavorRemoveListItem } from '../localstorage'
import { asyncFavor, favorStyle, toggleFavor } from './services'

const flight = (fsk: string) => ({ cheapestPrices: [{ fsk, price: 1280 }] })
const removal = (fsk: string, userId = 'me') => ({ userId, fsk })

/**
 * A missing key reads as an empty list here, so only `localStorage` itself can show that a key is
 * gone.
 */
const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? '[]')
const waiting = () => ({
  additions: stored('favorAddList').map(({ fsk }: { fsk: string }) => fsk),
  removals: stored('favorRemoveList').map(({ fsk }: { fsk: string }) => fsk),
})

/** The favourites service: notes what it is sent and answers with `code`, or not at all. */
const working = () => ({
  code: 200 as number | 'offline',
  /** Of the next answers, where they are not 200. */
  statuses: [] as number[],
  sent: [] as string[],
  meanwhile: () => {},
})
const service = working()

// Notes each attempt before it can fail. A queued status of 0 throws like 'offline'; with nothing
// queued, `status` is undefined and the response gets the default 200.
vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
  const { fsk } = JSON.parse(body)
  service.sent.push(`${url.split('/').at(-1)} ${fsk}`)
  service.meanwhile()
  const status = service.statuses.shift()
  if (service.code === 'offline' || status === 0) throw new TypeError('offline')
  return Response.json({ resultCode: service.code, status: 'DONE', msg: 'done' }, { status })
})

const toggle = (fsk: string, list: string[]) => toggleFavor(flight(fsk), list, 'me', 'ZH', 'CNY', { leg: 1 })

beforeEach(() => {
  localStorage.clear()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  // The fetch stub reads this very object, so it is refilled, not replaced.
  Object.assign(service, working())
  startHost({})
})

it('adds a flight, draws its star and removes it again', async () => {
  const list = ['old']
  // The toggle changes `list` itself, which is why the second one finds 'new' there and removes
  // it.
  expect((await toggle('new', list)).resultCode).toBe(1)
  expect(stored('favorFlights')).toEqual(['new', 'old'])
  expect(favorStyle(flight('new'), list)).toMatchObject({ name: 'icon-flights-star-block', color: '#fac832' })

  expect((await toggle('new', list)).resultCode).toBe(2)
  expect(stored('favorFlights')).toEqual(['old'])
  expect(favorStyle(flight('new'), list, '#fff')).toMatchObject({ content_ZH: '收藏', color: '#fff' })
  expect(service.sent).toEqual(['add new', 'remove new'])
})

it('refuses an eleventh flight, by its own count or by that of the service', async () => {
  const ten = [...'abcdefghij']
  expect((await toggle('new', ten)).resultCode).toBe(-1)
  expect(service.sent).toEqual([])

  // One entry is below the limit of ten, so this request does go out, and the 601 keeps the flight
  // out of the list and the queues.
  service.code = 601
  const list = ['a']
  expect((await toggle('new', list)).resultCode).toBe(-1)
  expect(list).toEqual(['a'])
  expect(waiting()).toEqual({ additions: [], removals: [] })
})

it('keeps choices that did not reach the service until a newer one does', async () => {
  const list = ['b']
  service.code = 'offline'
  expect((await toggle('a', list)).resultCode).toBe(1)
  expect((await toggle('b', list)).resultCode).toBe(-2)
  expect(list).toEqual(['a', 'b'])
  expect(stored('favorAddList')).toEqual([
    { userId: 'me', fsk: 'a', lang: 'ZH', currency: 'CNY', originPrice: 1280, queryParam: { leg: 1 } },
  ])
  expect(stored('favorRemoveList')).toEqual([removal('b')])

  service.code = 200
  // By now 'a' is in the list, so both toggles remove. Each success also drops the older choice
  // waiting for that flight.
  await toggle('a', list)
  await toggle('b', list)
  expect(list).toEqual([])
  expect(waiting()).toEqual({ additions: [], removals: [] })
})

// The 401 leads to a renewal and a second attempt, whose failure comes back as an answer instead
// of being thrown. It must not pass for a success.
it.each([503, 0])('takes the status %i after an expired login for no answer', async (status) => {
  startHost({ 'memberModule.refreshToken': undefined }, { appName: 'zyvra' })
  service.statuses = [401, status]
  expect((await toggle('a', ['a'])).resultCode).toBe(-2)
  expect(service.sent).toEqual(['remove a', 'remove a'])
  expect(stored('favorRemoveList')).toEqual([removal('a')])
})

it('sends what waits once more, but nothing of another member and nothing that was chosen anew', async () => {
  // The first entry decides for the whole queue: 'x' belongs to another member, so 'y' is
  // discarded unsent with it.
  localStorage.setItem('favorAddList', JSON.stringify([removal('x', 'other'), removal('y')]))
  localStorage.setItem('favorRemoveList', JSON.stringify([removal('a'), removal('b'), removal('c')]))
  service.code = 'offline'
  // Takes 'b' out while 'a' is being sent, so the replay skips it when its turn comes.
  service.meanwhile = () => removeFavorRemoveListItem({ fsk: 'b' })

  asyncFavor('')
  asyncFavor('me')
  // Ignored, since the replay begun by the call before is still running.
  asyncFavor('me')

  // Failed sends leave the queue too. Additions are replayed first, so their key is already gone
  // when the removals reach '[]'.
  await vi.waitFor(() => expect(localStorage.getItem('favorRemoveList')).toBe('[]'))
  expect(service.sent).toEqual(['remove a', 'remove c'])
  expect(localStorage.getItem('favorAddList')).toBeNull()
})
