// @vitest-environment happy-dom
import { modal } from '@engine/modal'
import { hostedPage } from '@engine/testing'
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import CashbackDetail from '../cashback/cashbackDetail.vue'
import MemberCashback from '../cashback/memberCashback.vue'
import HotelBooking from './HotelBooking.vue'
import HotelEditContact from './HotelEditContact.vue'
import HotelSelectContact from './HotelSelectContact.vue'

// Hoisted above the imports, so that the host with its signed-in member is running before the
// screens' modules are loaded.
await vi.hoisted(async () =>
  (await import('@engine/testing')).startHost({
    'memberModule.isLogin': { guid: 'A' },
    'memberModule.getToken': { token: 'T' },
  }),
)

const FAILURE = '系统开小差了，请重试'

enableAutoUnmount(afterEach)
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

// The answer has the code of a success but carries no result. These screens must report that as a
// failure instead of showing an empty state.
it.each([
  ['contact editor', HotelEditContact],
  ['wallet', MemberCashback],
  ['statement', CashbackDetail],
])('the %s does not pass an answer without data off as "nothing saved"', async (_, screen) => {
  history.replaceState(null, '', '/pages/views/page.html?contactid=C1')
  vi.stubGlobal('fetch', async () => Response.json({ resultCode: 200 }))
  // Set up before mounting, so that even an early message is caught; the promise resolves with
  // what the first toast was given.
  const told = new Promise((resolve) => vi.spyOn(modal, 'toast').mockImplementation(resolve))
  mount(screen)
  hostedPage().receive('notifyPop', undefined)
  expect(await told).toEqual({ message: FAILURE })
})

// Two answers in turn: the first, accepted but without data, must stay silent, the second, a
// refusal, must not.
it('the contact list takes such an answer for an empty list, and only a refusal for a failure', async () => {
  const toast = vi.spyOn(modal, 'toast')
  const answers = [{ resultCode: 200 }, { resultCode: 500 }]
  vi.stubGlobal('fetch', async () => Response.json(answers.shift()))
  mount(HotelSelectContact)
  // One answer left means that the first request has been made; flushing then lets the screen
  // finish with it, without which the check for no toast could pass too early.
  await vi.waitFor(() => expect(answers).toHaveLength(1))
  await flushPromises()
  expect(toast).not.toHaveBeenCalled()
  // Coming back to the page makes the list load again and take the second answer.
  hostedPage().receive('notifyPop', undefined)
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith({ message: FAILURE }))
})

it('the form says so when the verification has brought no order', async () => {
  localStorage.setItem('hotelBooking', '{"resultCode":200}')
  const form = mount(HotelBooking)
  // The message must not be there right after mounting; it appears only after a while, hence the
  // polling for up to four seconds.
  expect(form.text()).not.toContain(FAILURE)
  await expect.poll(() => form.text(), { timeout: 4000 }).toContain(FAILURE)
})
