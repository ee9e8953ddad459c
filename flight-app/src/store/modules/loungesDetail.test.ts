// @vitest-environment happy-dom
import { loungeDetail, loungeDetailList, type LoungePass } from '@flight/services/lounge/services'
import type { AwardRecord, AwardsRequest } from '@flight/services/riceCarnival/services'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { useLoungesDetail } from './loungesDetail'

vi.mock('@flight/services/lounge/services')

const request = {} as AwardsRequest

/**
 * Turns each character of `ids` into the `recordId` of one pass, so "ab" makes a list of two.
 */
const answerList = (ids: string) =>
  vi.mocked(loungeDetailList).mockResolvedValue({
    resultCode: 200,
    totalSize: ids.length,
    data: [...ids].map((recordId) => ({ recordId }) as AwardRecord),
  })

beforeEach(() => {
  // A fresh Pinia gives every test a store in its first state, without passes from the test
  // before.
  setActivePinia(createPinia())
  // The reset also drops the recorded calls, which the table below compares. After it the answer
  // echoes the id that was asked for.
  vi.mocked(loungeDetail)
    .mockReset()
    .mockImplementation(async ({ recordId }) => ({
      resultCode: 200,
      data: { recordId, cardCode: `card ${recordId}` } as LoungePass,
    }))
})

// The columns are the ids of the list, the id that is shown, the ids fetched with the previous one
// first, and the place counted from 1. At the ends the ring closes: with "a" shown in "abcde" the
// neighbours are "e" and "b". Two passes fetch the other one once, and a single pass fetches
// nothing.
it.each([
  ['abcde', 'a', 'eb', 1],
  ['abcde', 'e', 'da', 5],
  ['abcde', 'c', 'bd', 3],
  ['ab', 'b', 'a', 2],
  ['a', 'a', '', 1],
  ['a', 'x', '', 1],
])('of the passes %s with %s shown fetches "%s"', async (ids, shown, fetched, position) => {
  answerList(ids)
  const lounges = useLoungesDetail()
  // The key has to be set before the list comes, because the neighbours are worked out from it on
  // arrival.
  lounges.setCurrentKey(shown)
  lounges.getLoungeList(request)
  await vi.waitFor(() => expect(lounges.status).toBe(200))
  // The fetches start in the same step that sets the status, so they are all recorded by now.
  expect(
    vi
      .mocked(loungeDetail)
      .mock.calls.map(([{ recordId }]) => recordId)
      .join(''),
  ).toBe(fetched)
  // The unknown "x" is found nowhere, which gives -1 + 1 = 0, and the lower bound lifts it to
  // place 1.
  expect([lounges.current, lounges.totalSize]).toEqual([position, ids.length])
})

it('skips the gaps of a list', async () => {
  const data = [null, { recordId: 'a' }] as AwardRecord[]
  vi.mocked(loungeDetailList).mockResolvedValue({ resultCode: 200, totalSize: 1, data })
  const lounges = useLoungesDetail()
  await lounges.getLoungeList(request)
  expect(lounges.loungeIds).toEqual([{ recordId: 'a' }])
})

it('keeps the passes that have come and shows the current one', async () => {
  const lounges = useLoungesDetail()
  expect([lounges.current, lounges.totalSize, lounges.status, lounges.statusDetail]).toEqual([1, 0, -1, -1])
  // An answer with a code other than 200 is dropped whole, so the status below is still -1 and not
  // 500.
  lounges.setDetail({ resultCode: 500 })
  expect(lounges.statusDetail).toBe(-1)

  lounges.getloungeDetail({ recordId: 'a' })
  await vi.waitFor(() => expect(lounges.statusDetail).toBe(200))
  expect(lounges.loungeState).toHaveProperty('a')
  // The pass has come, but no key points to it yet.
  expect(lounges.currentDetail).toEqual({})
  lounges.setCurrentKey('a')
  expect(lounges.currentDetail.cardCode).toBe('card a')
})

it('finds a pass whose `recordId` comes as a number', async () => {
  // The list and the detail both bring numbers here, while the key is text. Both have to be turned
  // into text, or neither the place nor the pass would be found.
  const data = [7, 8].map((recordId) => ({ recordId }) as unknown as AwardRecord)
  vi.mocked(loungeDetailList).mockResolvedValue({ resultCode: 200, totalSize: 2, data })
  vi.mocked(loungeDetail).mockImplementation(async ({ recordId }) => ({
    resultCode: 200,
    data: { recordId: Number(recordId), cardCode: `card ${recordId}` } as unknown as LoungePass,
  }))
  const lounges = useLoungesDetail()
  lounges.setCurrentKey('8')
  await Promise.all([lounges.getloungeDetail({ recordId: '8' }), lounges.getLoungeList(request)])
  expect([lounges.current, lounges.currentDetail.cardCode]).toEqual([2, 'card 8'])
})

it('goes on waiting when a request fails or brings no list', async () => {
  const lounges = useLoungesDetail()
  // The first call fails and the second gets an answer without a `data` array. Neither may touch
  // the status.
  vi.mocked(loungeDetailList).mockRejectedValueOnce('network_err').mockResolvedValueOnce({ status: 401 })
  lounges.getLoungeList(request)
  lounges.getLoungeList(request)
  // A timer runs only after the waiting promise callbacks, so both answers have been dealt with by
  // then.
  await new Promise((resolve) => setTimeout(resolve))
  expect(lounges.status).toBe(-1)
})
