import { t } from '@flight/plugins/i18n'
import { validNetwork } from '@flight/services/common/network'
import type { RejectedCall } from '@flight/services/member/services'
import { computed, reactive, readonly, ref } from 'vue'
import type { FormEnd } from './use-form-end'

type Rule = (text: string) => boolean

/** A phone may report the text of these boxes anew when their eye is tapped. */
const PASSWORDS = ['password', 'oldPassword', 'newPassword']

export interface Field {
  text: string
  /** It passes its rule, and the gateway has not refused it since it was edited. */
  isValid: boolean
  /** It broke its rule when its editing ended. */
  isWrong: boolean
  readonly isMarked: boolean
  /** Counts how often it was found at fault. */
  faults: number
  type(text: string): void
  commit(): void
}

/** Whatever a request throws, as something to tell. */
function failureOf(thrown: unknown): RejectedCall {
  const { obj = '', msg } = (thrown ?? {}) as Partial<RejectedCall>
  return { obj, msg: typeof msg === 'string' && msg ? msg : 'server_error' }
}

/** The catalogue text of a failure; the gateway's own words show as they are. */
export function failureText(thrown: unknown) {
  const { msg } = failureOf(thrown)
  return t(msg) || msg
}

/** The boxes of a form and its last failure. A box has the name by which the member client's failures point at it. */
export function useMemberForm<Name extends string>(rules: Record<Name, Rule>, end: Pick<FormEnd, 'isOver'>) {
  const failure = ref<RejectedCall>()
  const fields = Object.fromEntries(
    Object.entries<Rule>(rules).map(([name, rule]) => [name, createField(name, rule)]),
  ) as Record<Name, Field>
  const isValid = computed(() => Object.values<Field>(fields).every((field) => field.isValid))
  const message = computed(() => failure.value && failureText(failure.value))

  function createField(name: string, rule: Rule) {
    const isRefused = () => failure.value?.obj === name
    const field: Field = reactive({
      text: '',
      isValid: false,
      isWrong: false,
      get isMarked(): boolean {
        return field.isWrong || isRefused()
      },
      faults: 0,
      type(text: string) {
        if (text === field.text && PASSWORDS.includes(name)) return
        Object.assign(field, { text, isValid: rule(text), isWrong: false })
        if (isRefused()) forget()
      },
      commit() {
        field.isWrong = !rule(field.text)
        if (field.isWrong) field.faults += 1
      },
    })
    return field
  }

  function forget() {
    failure.value = undefined
  }

  function refuse(thrown: unknown) {
    failure.value = failureOf(thrown)
    const field: Field | undefined = fields[failure.value.obj as Name]
    if (!field) return
    field.isValid = false
    field.faults += 1
  }

  /** Without a network it only says so. What `request` throws becomes the form's failure. */
  async function submit(request: () => Promise<unknown>, isAllowed = () => isValid.value) {
    if (end.isOver() || !(await validNetwork(true)) || !isAllowed()) return
    forget()
    try {
      await request()
    } catch (thrown) {
      if (!end.isOver()) refuse(thrown)
    }
  }

  return { fields, isValid, failure: readonly(failure), message, forget, submit }
}

export type MemberForm<Name extends string> = ReturnType<typeof useMemberForm<Name>>
