// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import type { PageStack } from '../page-stack'
import { closePanel, openPanel } from '../panel'
import { payFlightOrder } from './flight-payment'
import { payHotelOrder, showHotelOrder } from './hotel-order'
import { chooseHotelCity } from './hotel-pages'
import { nativeModule } from './native'

/**
 * The cast hides that only two members exist: code under test that calls another one, such as
 * `push`, throws.
 */
const stack = { addresses: [], resetTo: vi.fn() } as unknown as PageStack
const order = { hotelName: '珀悦酒店', roomName: '大床房', guests: [['LIN NAN']], toPay: 640 }
const stay = { checkInDate: '2099-03-05', checkOutDate: '2099-03-06' }
const paid = { ...order, ...stay, state: 'paid' }

/** Answers the requests to the gateway one by one. What has no answer is held until the host gives up. */
function answerWith(...answers: unknown[]) {
  // The signal has already aborted, so a request with a time limit gives up at once and the tests
  // never wait for the real limit.
  vi.spyOn(AbortSignal, 'timeout').mockImplementation(() => AbortSignal.abort())
  vi.stubGlobal('fetch', (_: string, { signal }: RequestInit = {}) => {
    // An `undefined` in the list uses up a turn: `[undefined, undefined, paid]` loses two requests
    // and answers the third.
    const answer = answers.shift()
    if (answer) return Promise.resolve({ ok: true, json: () => Promise.resolve(answer) })
    // A request without an aborted signal stays pending for good.
    return signal?.aborted ? Promise.reject(signal.reason) : new Promise(() => undefined)
  })
}

/** Waits for the panel with that title and taps its first button. */
async function accept(title: string) {
  // The condition returns the panel itself, which `waitUntil` hands on as soon as it is truthy. If
  // no such title comes up the wait runs out and the test fails, so the title is checked here too.
  const { text, buttons, answer } = await vi.waitUntil(
    () => openPanel.value?.title.startsWith(title) && openPanel.value,
  )
  answer({ button: buttons[0]!.value, values: {} })
  return text
}

it.each([
  ['success', { resultCode: 200 }],
  ['fail', { resultCode: 400 }],
  ['fail', ['no record']],
  ['fail', undefined],
])('reports "%s" of a flight when the gateway answers %j', async (outcome, answer) => {
  // The array is a response with a body of the wrong shape; `undefined` is a request that gets no
  // response at all.
  answerWith(answer)
  const report = vi.fn()
  nativeModule(stack, window).openPayment({ comboOrderId: '7', priceToPay: '640.00' }, report)
  expect(await accept('支付')).toBe('7\n¥640.00')
  await vi.waitFor(() => expect(report).toHaveBeenCalledWith(outcome))
})

it('covers the form until a payment has its answer, so that nothing else is ordered meanwhile', async () => {
  let answer!: (response: unknown) => void
  vi.stubGlobal('fetch', () => new Promise((resolve) => (answer = resolve)))
  const report = vi.fn()
  nativeModule(stack, window).openPayment({ comboOrderId: '7' }, report)
  // The prefix with its dot matches the question, but neither "支付成功" nor "支付失败", nor the waiting
  // panel, whose title begins with "正在".
  await accept('支付 ·')
  await vi.waitFor(() => expect(openPanel.value).toBeDefined())
  // The waiting panel ignores this, because the `answer` that `askToWait` gives it does nothing.
  // The title must therefore still be there, with nothing reported.
  closePanel()
  expect([openPanel.value?.title, report.mock.calls]).toEqual(['正在支付 · Paying', []])
  answer({ ok: true, json: () => Promise.resolve({ resultCode: 200 }) })
  await vi.waitFor(() => expect(report).toHaveBeenCalledWith('success'))
  expect(openPanel.value).toBeUndefined()
})

it.each([
  ['pays a hotel order', () => payHotelOrder(stack, { orderId: 'H7' })],
  ['shows a hotel order', () => showHotelOrder('H7')],
  ['offers the hotel cities', () => chooseHotelCity(vi.fn())],
])('covers the page from the start when it %s', async (_, open) => {
  let answer!: (response: unknown) => void
  vi.stubGlobal('fetch', () => new Promise((resolve) => (answer = resolve)))
  // Not awaited, since the gateway has yet to answer. As nothing below waits before `answer` is
  // called, both the panel and the request must come about within this very call.
  void open()
  closePanel()
  // No buttons is the mark of a panel from `askToWait`.
  expect(openPanel.value?.buttons).toEqual([])
  answer({ ok: true, json: () => Promise.resolve(undefined) })
  await vi.waitFor(() => expect(openPanel.value?.buttons).not.toEqual([]))
  // The open panel is shared by all tests in the file. It is emptied without an answer, so the
  // flow behind it does not go on.
  openPanel.value = undefined
})

it('adds the amount of a flight to the open panel, and pays without it', async () => {
  answerWith({ resultCode: 200, result: { priceToPay: '640.00' } })
  nativeModule(stack, window).openFlightPayment('7')
  await vi.waitFor(() => expect(openPanel.value!.text).toBe('7\n¥640.00'))

  // Answers go out in the order of the requests: the 404 meets the question for the amount, which
  // leaves the bare "8" as text, and the 200 meets the payment.
  answerWith({ resultCode: 404 }, { resultCode: 200 })
  const outcome = payFlightOrder('8')
  expect(await accept('支付')).toBe('8')
  expect(await outcome).toBe('success')
})

// The last case shows that `state: 'paid'` alone is not enough when the rest of the order is
// missing, while a wrong first answer does no harm if a full paid order follows.
it.each([
  ['支付成功', 'in order', [{ ...paid, state: 'unpaid' }, paid]],
  ['支付成功', 'wrong at first', [{}, paid]],
  ['支付成功', 'lost until the order is asked for again', [undefined, undefined, paid]],
  ['支付失败', 'wrong', [{ state: 'unpaid', guests: null }, { state: 'paid' }]],
])('the payment of a hotel ends with "%s" when the answers are %s', async (title, _, answers) => {
  answerWith(...answers)
  const payment = payHotelOrder(stack, { orderId: 'H7' })
  expect(await accept('支付 ·')).toMatch(/^H7/)
  await accept(title)
  await payment
})
