// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'

const gateway = { join: vi.fn(), confirm: vi.fn() }
/**
 * Tests add host methods to this object. It is emptied in place before each test, because
 * startHost was given this very object.
 */
const host: Record<string, unknown> = {}
startHost(host)
vi.doMock('@flight/services/riceCarnival/services', () => ({
  exchangeAward: gateway.join,
  exchangeConfirm: gateway.confirm,
}))
/**
 * Both modules are imported after vi.doMock, which is not hoisted, so that they get the mocked
 * gateway.
 */
const { useAwardContact } = await import('./use-award-contact')
const { useRedemption } = await import('./use-redemption')

const contactInfo = { contactName: '张伟', phoneNum: '123', address: '' }
/**
 * The award is held for two seconds, which the tests of the countdown rely on.
 */
const won = (type = 'HOTEL') => ({
  resultCode: 200,
  data: { contactInfo, gainTrophies: [{ id: '7', type, remainTime: 2000 }] },
})

/**
 * The join starts as soon as the redemption is created; advancing by 0 milliseconds lets its
 * promises settle. closeIfNext answers false, so nothing leads away from the screen.
 */
async function open() {
  const contact = useAwardContact()
  const redemption = effectScope().run(() => useRedemption('alias', contact, async () => false))!
  await vi.advanceTimersByTimeAsync(0)
  return { ...redemption, contact }
}

beforeEach(() => {
  vi.useFakeTimers()
  gateway.join.mockReset().mockResolvedValue(won())
  gateway.confirm.mockReset().mockResolvedValue({ resultCode: 200 })
  for (const method of Object.keys(host)) delete host[method]
})
afterEach(() => vi.useRealTimers())

// No host method is set here, so the failures come from the client. A status of 0 and a timeout
// leave open whether the award was taken, unlike the two plain network failures.
it.each([
  ['network_err', 'offline'],
  [{ resultCode: 4101 }, 'refused'],
  [{ resultCode: 500 }, 'empty'],
  [{ ok: false, status: 0 }, 'unconfirmed'],
  [{ obj: '', msg: 'timeout' }, 'unconfirmed'],
])("the client's failure %o ends as %s", async (failure, phase) => {
  gateway.join.mockRejectedValue(failure)
  expect((await open()).state.value.phase).toBe(phase)
})

// The proxy hands over its answer as JSON text beside a status. A coupon is redeemed without being
// held. Status 401 counts as an answer without an award, while 500 and 800 leave the outcome open.
it.each([
  [200, won('COUPON'), 'redeemed'],
  [200, { resultCode: 4000 }, 'refused'],
  [200, { resultCode: 200, data: { gainTrophies: [] } }, 'empty'],
  [401, {}, 'empty'],
  [500, {}, 'unconfirmed'],
  [800, {}, 'unconfirmed'],
])("the proxy's status %s with %o ends as %s", async (status, answer, phase) => {
  host['apiModule.carnivalJoinGame'] = { status, result: JSON.stringify(answer) }
  expect((await open()).state.value.phase).toBe(phase)
})

it('a phone that knows that it is offline can join again', async () => {
  // Status 800 alone would end as unconfirmed, as the table above shows; the network check has to
  // win over it.
  host['nativeModule.checkNetWorkStatus'] = { status: 'NONE' }
  host['apiModule.carnivalJoinGame'] = { status: 800, result: '' }
  expect((await open()).state.value.phase).toBe('offline')
})

// The first join made the award known. A later join whose answer is lost therefore ends as offline
// and not as unconfirmed, and the next one holds the award again.
it("an award that is held comes again after another join's answer is lost", async () => {
  gateway.confirm.mockRejectedValue('network_err')
  const { state, submit, reload } = await open()
  await submit()
  gateway.join.mockRejectedValueOnce({ ok: false, status: 0 })
  await reload()
  expect(state.value.phase).toBe('offline')
  await reload()
  expect(state.value.phase).toBe('held')
})

// A failed proxy status shows the fixed text, while a refusal inside a good answer shows the
// gateway's own. The phase stays held in both cases, so the member can submit again.
it.each([
  [{ status: 500, result: '' }, '服务出错'],
  [{ status: 200, result: '{"resultCode":411,"errorDescription":"不行"}' }, '不行'],
])('a confirmation that the proxy answers with %o keeps the form', async (answer, text) => {
  host['apiModule.carnivalGameConfirm'] = answer
  const { state, dialogs, submit } = await open()
  await submit()
  expect([state.value.phase, dialogs.error.content]).toEqual(['held', text])
})

// The countdown ends at 2000 milliseconds and the answer comes at 3000, so at 2500 the dialog is
// open while the confirmation still runs. The lock drops the second submit, which leaves one call.
it('confirms once, and a late success closes the expiry dialog', async () => {
  gateway.confirm.mockReturnValue(new Promise((resolve) => setTimeout(resolve, 3000, { resultCode: 200 })))
  const { state, dialogs, submit } = await open()
  void submit()
  void submit()
  await vi.advanceTimersByTimeAsync(2500)
  expect(dialogs.expiry.isOpen).toBe(true)
  await vi.advanceTimersByTimeAsync(500)
  expect([state.value.phase, dialogs.expiry.isOpen]).toEqual(['redeemed', false])
  expect(gateway.confirm.mock.calls).toEqual([[{ recordId: '7', ...contactInfo, cancel: false }]])
})

it('a new join forgets the old award and its countdown', async () => {
  gateway.confirm.mockRejectedValue('network_err')
  const { state, dialogs, submit, reload } = await open()
  await submit()
  expect(state.value.phase).toBe('offline')
  gateway.join.mockRejectedValue({ resultCode: 4000 })
  await reload()
  // Well past the two seconds of the first award, whose dialog would be open by now if its
  // countdown had gone on.
  await vi.advanceTimersByTimeAsync(5000)
  expect([state.value, dialogs.expiry.isOpen]).toEqual([{ phase: 'refused', refusal: 4000 }, false])
})

// The gateway sends the contact on file again with the second join; it must not overwrite the
// typed name, because the award id is the same.
it('keeps what was typed when the same award comes again', async () => {
  gateway.confirm.mockRejectedValue('network_err')
  const { contact, submit, reload } = await open()
  contact.edit('contactName', '李娜')
  await submit()
  await reload()
  expect(contact.entries.contactName).toBe('李娜')
})

// Each case begins with a good address and then edits one field, so for the address the second
// edit counts. The short phone number on file does not stand in the way, because it is not checked
// until it is edited.
it.each([
  ['address', '', false],
  ['address', '花园路 1 号', true],
  ['address', '花园路🏠', false],
  ['phoneNum', '+8613800138000', false],
  ['contactName', 'Li Na', false],
  ['contactName', '  LiNa', true],
] as const)('a gift with the %s "%s" can be submitted: %s', async (field, text, expected) => {
  gateway.join.mockResolvedValue(won('GIFT'))
  const { contact, canSubmit } = await open()
  contact.edit('address', '花园路')
  contact.edit(field, text)
  expect(canSubmit.value).toBe(expected)
})
