// @vitest-environment happy-dom
import { hotelData } from '@hotel/services/hotel-data'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import { emailError, nameError, phoneError } from './hotel-input-rules'
import HotelInput from './hotel-input.vue'
import type { PopData } from './pop-data'
import PopConfirm from './pop-confirm.vue'

// The bad texts lie just past a limit. For emails these are a single character before the "@", two
// dots in a row, a second hyphen in one part of the domain, and 26 + 5 = 31 characters where 30
// are allowed.
it.each([
  {
    // Latin names pass in the Chinese mode too, but a mixture of both scripts fits neither
    // pattern.
    rule: (text: string) => nameError(text, 'zh'),
    good: ['张'.repeat(20), 'van der'],
    bad: ['', '张'.repeat(21), '张a', 'a1'],
  },
  { rule: (text: string) => nameError(text, 'en'), good: ['a'.repeat(40)], bad: ['a'.repeat(41), '张'] },
  {
    rule: emailError,
    good: ['a|b@c-d.travel'],
    bad: ['', 'a@b.cn', 'a..b@c.cn', 'ab@c-d-e.cn', `${'a'.repeat(26)}@b.cn`],
  },
  {
    // The second digit must be 3 to 9, and there must be eleven digits in all.
    rule: (text: string) => phoneError(text, '86'),
    good: ['19900000000'],
    bad: ['12900000000', '1990000000'],
  },
  {
    // The leading 0 is optional. An area code without a pattern of its own, such as 852 below,
    // takes any 7 to 11 digits.
    rule: (text: string) => phoneError(text, '61'),
    good: ['40000000', '0400000000'],
    bad: ['400000000000', '50000000'],
  },
  { rule: (text: string) => phoneError(text, '852'), good: ['1234567'], bad: ['123456', '123456a'] },
])('a field takes $good', ({ rule, good, bad }) => {
  // One comparison covers both sides: a good text that is refused or a bad one that passes changes
  // the list.
  expect([...good, ...bad].filter((text) => !rule(text))).toEqual(good)
})

it("shows the gateway's verdict on a number, unless the number has changed since", async () => {
  vi.spyOn(hotelData, 'mobileVerification').mockResolvedValue({ resultCode: 401 })
  // The row writes into this array, which is why the test can read the typed number from it.
  const value = [{ name: 'phone', value: '13800138000' }]
  const row = mount(HotelInput, { props: { num: '1', editTitle: '手机', placeholder: [''], value } })
  const field = row.get('input')

  // Neither event is awaited, so the number changes while the question about the old one is still
  // open. Its 401 must then have no effect.
  void field.trigger('blur')
  void field.setValue('13800138001')
  await flushPromises()
  expect([row.vm.getErrorInfo(), value[0]!.value]).toEqual([false, '13800138001'])

  await field.trigger('blur')
  await flushPromises()
  expect(row.text()).toContain('该手机号不存在')
  // Focus hides the message, but the field still counts as wrong until it is checked again or
  // emptied.
  await field.trigger('focus')
  expect([row.text(), row.vm.getErrorInfo()]).toEqual(['手机', true])

  row.vm.setValueEmpty()
  expect([row.vm.getErrorInfo(), value[0]!.value]).toEqual([false, ''])
})

it('a dialog prefers its single button, names itself, and follows its record', async () => {
  const popData = reactive<PopData>({
    popType: 'terms',
    showOnlyBtn: true,
    showDoubleBtn: true,
    popBtnText_only: '好的',
  })
  const dialog = mount(PopConfirm, { props: { popData }, slots: { popBottom: '请稍候' } })
  await dialog.get('button.blue').trigger('click')
  // Both kinds of buttons were asked for, and the single one wins. Its event carries the `popType`
  // of the record.
  expect([dialog.findAll('button').length, dialog.emitted('popClickOnly')]).toEqual([1, [['terms']]])

  // The record changes after mounting, so this also shows that the dialog does not work from a
  // copy made at the start.
  popData.isSelfPopBtn = true
  await flushPromises()
  expect(dialog.text()).toBe('请稍候')
})
