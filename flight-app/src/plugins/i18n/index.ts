import { shallowRef } from 'vue'
import EN from './en'
import ZH from './zh'

export type Language = 'ZH' | 'EN'
export type Messages = Readonly<Record<string, string>>
export type MessageValues = Readonly<Record<string, unknown>> | readonly unknown[]

type Values = MessageValues | string | number | boolean

const PLACEHOLDER = /\{([^}]*)\}/

export const messages: { readonly ZH: Messages; readonly EN: Messages } = { ZH, EN }

const locale = shallowRef<string>('ZH')
const parsedTexts = new Map<string, string[]>()

/** The texts of this page. Every text that a rendering looks up follows `locale`. */
export const i18n = {
  get locale() {
    return locale.value
  },
  set locale(language: string) {
    locale.value = language
  },
  messages,
  t,
  tc,
}

/** The text of a key in the page's language, or null: neither the key nor the other language fills in. */
export function t(key: unknown, values?: Values | null): string | null {
  if (!key) return ''
  const text = find(key)
  if (text === null || !values) return text
  return format(text, values)
}

/** As `t`, for texts with two forms, "one | many": the choice 1 takes the first. */
export function tc(key: unknown, choice = 1, values?: Values | null): string | null {
  const text = t(key, values)
  if (text === null) return null
  const form = text.split('|')[choice === 1 ? 0 : 1]
  return form ? form.trim() : text
}

function find(key: unknown): string | null {
  const catalogue = own(messages, locale.value)
  return (catalogue && own(catalogue, key)) ?? null
}

/** Keys can come from outside: "constructor" must not find what every object inherits. */
function own<T>(record: Readonly<Record<string, T>>, key: unknown): T | undefined {
  return typeof key === 'string' && Object.hasOwn(record, key) ? record[key] : undefined
}

function format(text: string, values: Values): string {
  if (typeof values !== 'object') return ''
  return parse(text)
    .map((part, index) => (index % 2 === 0 ? part : valueText(values, part)))
    .join('')
}

/** Plain text at the even places, the names of the placeholders at the odd ones. */
function parse(text: string): string[] {
  const known = parsedTexts.get(text)
  if (known) return known
  const parts = text.split(PLACEHOLDER)
  parsedTexts.set(text, parts)
  return parts
}

/** A list fills the placeholders named by a number, a record those named by a word. */
function valueText(values: MessageValues, name: string): string {
  if (Array.isArray(values)) return /^\d/.test(name) ? String(values[parseInt(name)] ?? '') : ''
  return /^[a-z_]/i.test(name) ? String((values as Record<string, unknown>)[name] ?? '') : ''
}
