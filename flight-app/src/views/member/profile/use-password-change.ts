/*
 * Joins two password fields in a form and keeps the rule that they differ, whichever is edited.
 * The form checks a field when it changes; the watcher repeats the check of the new password when
 * the old one changes.
 */
import type { FormEnd } from '@flight/components/member/form/use-form-end'
import { useMemberForm } from '@flight/components/member/form/use-member-form'
import { checkPasswordText } from '@flight/utils/tools/validationTool'
import { computed, watch } from 'vue'

/** The old and the new password, which must differ. `warning` is a catalogue key. */
export function usePasswordChange(end: Pick<FormEnd, 'isOver'>) {
  // `oldPassword` exists only after `useMemberForm` has returned, so the form must not run this
  // check while it is being set up.
  const isUsable = (text: string): boolean => checkPasswordText(text) && text !== oldPassword.text
  const form = useMemberForm({ oldPassword: checkPasswordText, newPassword: isUsable }, end)
  const { oldPassword, newPassword } = form.fields

  watch(
    () => oldPassword.text,
    () => {
      // A new password that is unusable by itself stays so whatever the old one is.
      if (!checkPasswordText(newPassword.text)) return
      newPassword.isValid = isUsable(newPassword.text)
      newPassword.isWrong = !newPassword.isValid
    },
  )

  const warning = computed(() => {
    // The old password's fault comes first, even if both are wrong.
    if (oldPassword.isWrong) return 'pwd_warning'
    if (!newPassword.isWrong) return ''
    return newPassword.text === oldPassword.text ? 'pwd_same_warning' : 'pwd_warning'
  })

  return { ...form, warning }
}
