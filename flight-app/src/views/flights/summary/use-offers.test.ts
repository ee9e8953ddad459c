// @vitest-environment happy-dom
import { hostedPage, startHost } from '@engine/testing'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, type EffectScope } from 'vue'
import { BEIJING, flight, SINGAPORE } from '../../../../../tests/support/searches'
import { readRoute } from './summary-route'

/**
 * `vi.mock` is hoisted above the imports, so the mocks that its factory uses must be made in
 * `vi.hoisted`.
 */
const { findFlightsPrice, getTicketNotification } = vi.hoisted(() => ({
  findFlightsPrice: vi.fn(),
  getTicketNotification: vi.fn(),
}))

vi.mock('@flight/services/flight/services', () => ({ findFlightsPrice, getTicketNotification }))

// The host must be there before the tested module loads. A static import would be hoisted above
// this call, so the next line imports dynamically.
startHost({})
const { useOffers } = await import('./use-offers')

const answerWith = (...items: object[]) => ({
  resultCode: 200,
  items,
  queryObj: {
    tripType: 'OW',
    cabinType: 'Economy',
    item: [{ from: BEIJING, to: SINGAPORE, date: '20310510' }],
  },
  steps: [flight(0)],
})

const stored = (key: string) => JSON.parse(localStorage.getItem(key) ?? 'null')
const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

let scope: EffectScope

/**
 * Runs in the scope so that `afterEach` can end what the composable started. Advancing by zero
 * flushes the storing, which `load` doesn't wait for.
 */
async function open() {
  const offers = scope.run(() => useOffers(readRoute((key) => (key === 'fsk' ? 'FSK' : ''))))!
  await offers.load()
  await pass(0)
  return offers
}

beforeEach(() => {
  // With the clock at 0, `Date.now() / 1000` gives the seconds since the test began.
  vi.useFakeTimers({ now: 0 })
  localStorage.clear()
  scope = effectScope()
  findFlightsPrice.mockReset().mockResolvedValue(answerWith({ price: 900 }))
  getTicketNotification.mockReset()
})

afterEach(() => {
  scope.stop()
  vi.useRealTimers()
})

it('asks eight more times, counted from the last return to the screen', async () => {
  const seconds: number[] = []
  findFlightsPrice.mockImplementation(async () => {
    seconds.push(Date.now() / 1000)
    return answerWith({ price: 900 })
  })
  const { refresh, summary } = await open()
  await pass(10)
  refresh()
  expect(summary.value!.bookingItems).toEqual([])
  await pass(100)
  // The load asks at 0, the first plan at 3 and 8. The return at 10 asks at once and starts the
  // plan anew, from 10 + 3 = 13 to 10 + 60 = 70, so the old question due at 15 never comes.
  expect(seconds).toEqual([0, 3, 8, 10, 13, 18, 25, 33, 40, 50, 60, 70])
})

it('keeps storing good answers after a failed one, but offers nothing any more', async () => {
  const { noResult } = await open()
  const multiCabinList = [{ cabinType: 'Economy' }, { cabinType: 'Business' }]
  findFlightsPrice
    .mockRejectedValueOnce('network_err')
    .mockResolvedValue(answerWith({ price: 800, multiCabinList }))
  // Eight seconds cover two refreshes: the one at 3 fails, the one at 8 brings the price of 800.
  await pass(8)
  expect(noResult.value).toBe(true)
  expect(stored('bookingItems')).toMatchObject([{ price: 800, cabinTypeNew: '经济舱+商务舱' }])
  expect(stored('searchHistory')).toBeNull()
})

it('leaves the records of another summary alone, above it or in another window, until it shows again', async () => {
  const { refresh } = await open()
  const others = { searchCondition: '{}', bookingItems: '[]' }
  const storedByOthers = () => Object.keys(others).map((key) => localStorage.getItem(key))
  hostedPage().disappear()
  Object.assign(localStorage, others)
  // The refreshes at 3 and 8 seconds fall while the page is hidden, so neither may store.
  await pass(10)
  expect(storedByOthers()).toEqual(['{}', '[]'])

  hostedPage().appear()
  // This forgets the search stored before, so the next answer may replace the records of the
  // others.
  refresh()
  await pass(0)
  expect(stored('bookingItems')).toMatchObject([{ price: 900 }])
  Object.assign(localStorage, others)
  // The page is visible now, but the stored search is no longer its own, which holds the later
  // refreshes back.
  await pass(100)
  expect(storedByOthers()).toEqual(['{}', '[]'])
})

// The second row answers with code 200 but yields no summary, so it counts as expired. Only a
// rejected request counts as failed.
it.each([
  ['expired', () => Promise.resolve({ resultCode: 418 })],
  ['expired', () => Promise.resolve({ ...answerWith(), steps: [{ segments: [] }] })],
  ['failed', () => Promise.reject({ resultCode: 500 })],
])('is %s after a bad first answer, and asks no more', async (expected, answer) => {
  findFlightsPrice.mockImplementation(answer)
  const { phase, refresh } = await open()
  refresh()
  await pass(100)
  // The single call is the load: no plan was started, and `refresh` does nothing unless the phase
  // is `shown`.
  expect([phase.value, findFlightsPrice.mock.calls.length]).toEqual([expected, 1])
  expect(stored('searchCondition')).toBeNull()
})

it('asks for the notices of self-connected offers until it has some', async () => {
  findFlightsPrice.mockResolvedValue(answerWith({ productId: 'A', magic: true }, { productId: 'B' }))
  const notices = [{ code: 'trans_notify', name: '中转', desc: '自行中转' }]
  getTicketNotification.mockRejectedValueOnce('timeout').mockResolvedValue({ resultCode: 200, data: notices })
  await open()
  await pass(100)
  // Only A has `magic`, so B is not asked about. The first question fails, the next refresh
  // repeats it, and the stored notices then end the asking.
  expect(getTicketNotification.mock.calls).toEqual(Array(2).fill([{ fsuk: 'A', lang: 'ZH' }]))
  expect(stored('ticketNotification')).toEqual(notices)
})
