import type { LoungeContact } from '@flight/services/lounge/services'
import { checkChinaPhoneNum, checkEnName, checkOtherPhone } from '@flight/utils/tools/validationTool'
import { textOf } from '@toolkit/shapes'
import { reactive, readonly } from 'vue'

const MAINLAND = '86'

/** In the order of their checks, with their names in the catalogue. */
const FIELDS = { lastName: 'lastname', firstName: 'firstname', phoneNum: 'phone' }

export type HolderField = keyof typeof FIELDS

const fields = Object.keys(FIELDS) as HolderField[]

/** Whom a pass is for. What the gateway has filled in is trusted until the member edits it. */
export function usePassHolder(onFile?: Partial<LoungeContact> | null) {
  const holder = reactive<LoungeContact>({
    lastName: textOf(onFile?.lastName),
    firstName: textOf(onFile?.firstName),
    phoneNum: textOf(onFile?.phoneNum),
    countryCode: textOf(onFile?.countryCode) || MAINLAND,
  })
  const errors = reactive({ lastName: false, firstName: false, phoneNum: false })

  function edit(field: HolderField, value: string) {
    const checkPhone = holder.countryCode === MAINLAND ? checkChinaPhoneNum : checkOtherPhone
    holder[field] = value
    errors[field] = !(field === 'phoneNum' ? checkPhone : checkEnName)(value)
  }

  function setAreaCode(countryCode: string) {
    holder.countryCode = countryCode || MAINLAND
    if (holder.phoneNum) edit('phoneNum', holder.phoneNum)
  }

  /** The catalogue key of the first thing that is missing or wrong. */
  function firstProblem() {
    const missing = fields.find((field) => !holder[field])
    if (missing) return `glimo_user_${FIELDS[missing]}_need`
    const wrong = fields.find((field) => errors[field])
    return wrong && `glimo_user_${FIELDS[wrong]}_invalid`
  }

  return { holder: readonly(holder), errors: readonly(errors), edit, setAreaCode, firstProblem }
}
