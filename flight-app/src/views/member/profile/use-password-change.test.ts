// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { nextTick } from 'vue'
import { usePasswordChange } from './use-password-change'

// Walks through one form in order, so each step builds on the texts before it. An equal new
// password is invalid as soon as it is typed.
it('wants a new password that differs from the old one, whichever box is edited', async () => {
  const { fields, isValid, warning } = usePasswordChange({ isOver: () => false })
  const { oldPassword, newPassword } = fields
  const after = async (step: () => void) => {
    step()
    // The watcher on the old password runs only after this tick.
    await nextTick()
    return [isValid.value, warning.value]
  }

  await after(() => oldPassword.type('clouds-2030'))
  expect(await after(() => newPassword.type('clouds-2030'))).toEqual([false, ''])
  // The warning waits for the commit.
  expect(await after(newPassword.commit)).toEqual([false, 'pwd_same_warning'])
  expect(await after(() => oldPassword.type('clouds-2031'))).toEqual([true, ''])
  // Here it appears without a commit, because the watcher marks the new password itself.
  expect(await after(() => oldPassword.type('clouds-2030'))).toEqual([false, 'pwd_same_warning'])
  await after(() => oldPassword.type('short'))
  expect(await after(oldPassword.commit)).toEqual([false, 'pwd_warning'])
})
