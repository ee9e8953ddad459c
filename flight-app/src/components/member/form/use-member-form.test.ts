// @vitest-environment happy-dom
import { startHost } from '@engine/testing'
import { checkCodeNum, checkPasswordText, checkPhoneNum } from '@flight/utils/tools/validationTool'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCodeRequest } from './use-code-request'
import { useMemberForm } from './use-member-form'

/**
 * The forms read this through a closure, so a test can end the page in the middle of a request.
 */
let isOver: boolean

function filledForm() {
  const form = useMemberForm({ phone: checkPhoneNum, code: checkCodeNum }, { isOver: () => isOver })
  form.fields.phone.type('13800138000')
  form.fields.code.type('1234')
  return { form, ...form.fields }
}

/**
 * Rejects only when the form calls it, so no rejection is left unhandled before.
 */
const refusal = (obj: string, msg: string) => () => Promise.reject({ obj, msg })

beforeEach(() => {
  isOver = false
  startHost({})
})

it('holds a refused box back until it is edited itself', async () => {
  const { form, phone, code } = filledForm()
  await form.submit(refusal('code', 'sign_in_code_wrong'))
  phone.type('13900139000')
  // Editing the phone leaves the failure in place, because it points at `code`. That box stays
  // invalid and keeps the whole form invalid, although its text passes the rule.
  expect([code.isMarked, form.isValid.value, form.message.value]).toEqual([true, false, '验证码错误'])
  // The same digits again count as an edit here; only password boxes ignore an unchanged text.
  code.type('1234')
  expect([code.isMarked, form.isValid.value, form.message.value]).toEqual([false, true, undefined])
})

it('holds a refused password back until its text really changes', async () => {
  const { fields, submit } = useMemberForm({ password: checkPasswordText }, { isOver: () => false })
  fields.password.type('clouds-2030')
  await submit(refusal('password', 'sign_in_password_wrong'))
  // A phone may report this text anew without an edit, so the mark has to stay.
  fields.password.type('clouds-2030')
  expect(fields.password.isMarked).toBe(true)
  fields.password.type('clouds-2031')
  expect(fields.password.isMarked).toBe(false)
})

it('shows the words of the gateway as they are', async () => {
  const { form } = filledForm()
  await form.submit(refusal('', '系统维护中'))
  // An empty `obj` names no box, so none is marked and the form can be submitted again at once.
  // The catalogue has no such key, and the text shows as it came.
  expect([form.message.value, form.isValid.value]).toEqual(['系统维护中', true])
})

it('ignores taps and answers after its end', async () => {
  const { form } = filledForm()
  await form.submit(async () => {
    // The page ends while the request is under way, so its failure is dropped.
    isOver = true
    throw { obj: 'code', msg: 'sign_in_code_wrong' }
  })
  const request = vi.fn()
  await form.submit(request)
  expect([form.message.value, request.mock.calls]).toEqual([undefined, []])
})

it('asks for one code at a time, and for the next one at once after a failure', async () => {
  const { form, phone, code } = filledForm()
  const send = vi.fn().mockImplementationOnce(refusal('', 'repeat_error')).mockResolvedValue({})
  const scope = effectScope()
  const request = scope.run(() => useCodeRequest(form, phone, send))!
  await request.ask()
  // The failed request has ended the hold, so the button is ready at once. The code box was
  // emptied before sending and stays empty.
  expect([request.isReady, code.text, form.message.value]).toEqual([true, '', '请求过于频繁'])
  await Promise.all([request.ask(), request.ask()])
  // Two calls in all: the failed one and one of the pair. The second tap is checked after the
  // first has taken hold of the button, and finds it not ready.
  expect([request.isReady, send.mock.calls.length, form.message.value]).toEqual([false, 2, undefined])
  scope.stop()
})
