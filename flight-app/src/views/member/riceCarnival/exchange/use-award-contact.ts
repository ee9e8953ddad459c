/*
 * Holds the contact details of a winner together with an error text for each field. fill takes
 * what is on file and clears the errors without a check, while edit checks the field it changes.
 * isComplete and toSend then read entries and errors together.
 */
import type { AwardContact } from '@flight/services/riceCarnival/services'
import { verifityString } from '@flight/utils'
import { checkName, checkPhoneNum2 } from '@flight/utils/tools/validationTool'
import { textOf } from '@toolkit/shapes'
import { reactive, readonly } from 'vue'

export type ContactField = keyof AwardContact

/** Each answers with the text of its error. */
const CHECKS: Record<ContactField, (entry: string) => string> = {
  phoneNum(entry) {
    if (!entry) return '请输入您的手机号码'
    return checkPhoneNum2(entry) ? '' : '请输入正确的手机号码'
  },
  contactName(entry) {
    if (!entry) return '请输入您的称呼'
    return checkName(entry) ? '' : '长度为1-16个字符，且不支持特殊符号或空格！'
  },
  address: (entry) => (!entry || verifityString(entry, 'emoji') ? '邮寄地址不能为空且不支持表情！' : ''),
}

/** How the winner can be reached. What the gateway has on file is trusted until the member edits it. */
export function useAwardContact() {
  const entries = reactive<AwardContact>({ contactName: '', phoneNum: '', address: '' })
  const errors = reactive({ ...entries })

  function fill(onFile?: Partial<AwardContact> | null) {
    // The record type makes CHECKS name every contact field, so its keys serve as the list of
    // fields.
    for (const field of Object.keys(CHECKS) as ContactField[]) {
      entries[field] = textOf(onFile?.[field])
      errors[field] = ''
    }
  }

  function edit(field: ContactField, text: string) {
    // Leading spaces go before the check, so "  LiNa" passes as "LiNa".
    entries[field] = text.trimStart()
    errors[field] = CHECKS[field](entries[field])
  }

  // A field with an error counts as empty.
  const passed = (field: ContactField) => (errors[field] ? '' : entries[field])

  // Details on file were not checked, so the trim keeps an address of mere spaces from passing.
  const isComplete = (needsAddress: boolean) =>
    Boolean(passed('contactName') && passed('phoneNum') && (!needsAddress || passed('address').trim()))

  // The address goes out as it stands, since isComplete looks at it only when the award needs one.
  const toSend = (): AwardContact => ({
    contactName: passed('contactName'),
    phoneNum: passed('phoneNum'),
    address: entries.address,
  })

  return { entries: readonly(entries), errors: readonly(errors), fill, edit, isComplete, toSend }
}

export type AwardContactForm = ReturnType<typeof useAwardContact>
