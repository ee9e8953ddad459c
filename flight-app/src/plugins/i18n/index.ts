import {
  fillPlaceholders,
  own,
  pickForm,
  type Messages,
  type MessageValues,
  type Values,
} from '@toolkit/messages'
import { shallowRef } from 'vue'

export type Language = 'ZH' | 'EN'
export type { Messages, MessageValues }

const groups = Object.values(
  import.meta.glob<Record<Language, Messages>>('./texts/*.ts', { eager: true, import: 'default' }),
)

// Every page pays for this: `{ ...first, ...second }` over all groups takes several times as long.
const catalogueOf = (language: Language): Messages =>
  Object.assign({}, ...groups.map((group) => group[language]))

export const messages = { ZH: catalogueOf('ZH'), EN: catalogueOf('EN') } as const

const locale = shallowRef<string>('ZH')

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
  return fillPlaceholders(text, values)
}

/** As `t`, for texts with two forms, "one | many": the choice 1 takes the first. */
export function tc(key: unknown, choice = 1, values?: Values | null): string | null {
  const text = t(key, values)
  return text === null ? null : pickForm(text, choice)
}

function find(key: unknown): string | null {
  const catalogue = own(messages, locale.value)
  return (catalogue && own(catalogue, key)) ?? null
}
